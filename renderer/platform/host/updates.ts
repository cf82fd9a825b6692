import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import type { Arrival, UpdateNeed } from "@/packages/desktop-contract/updates";
import { createLogger } from "@/packages/log/logger";
import { type Observable, selectFrom } from "@/renderer/platform/state/observable";
import { createHostValue } from "./host-value";
import { warnOfRefusal } from "./log-refusal";
import { offers } from "./offers";

const log = createLogger("desktop");

/** The version that is downloaded and waits, or null. */
export type AppUpdate = Observable<string | null> & Readonly<{ install(): void }>;

export function adaptAppUpdate(bridge: DesktopBridge): AppUpdate | undefined {
  if (!offers(bridge, "getReadyUpdate", "onUpdateReady", "installUpdate")) return undefined;
  const { getSnapshot, subscribe, set } = createHostValue({
    initial: null,
    read: bridge.getReadyUpdate,
    onFailure: warnOfRefusal("Could not ask whether an update is ready"),
  });
  bridge.onUpdateReady(set);
  return {
    getSnapshot,
    subscribe,
    install: () => void bridge.installUpdate().catch(warnOfRefusal("Could not install the update")),
  };
}

/** Whether the service no longer talks to this version, and nothing keeps the client from being updated. */
export type UpdateRequirement = Observable<boolean> &
  Readonly<{
    /** The update waits for what somebody has written in an app. */
    isWaiting: Observable<boolean>;
    /** Never rejects. */
    update(): Promise<void>;
  }>;

export function adaptUpdateRequirement(bridge: DesktopBridge): UpdateRequirement {
  const need = createHostValue<UpdateNeed>({
    initial: "none",
    read: bridge.getUpdateRequired,
    onFailure: warnOfRefusal("Could not ask whether an update is required"),
  });
  bridge.onUpdateRequiredChanged(need.set);
  let running: Promise<void> | undefined;
  return {
    ...selectFrom(need, (now) => now === "due"),
    isWaiting: selectFrom(need, (now) => now === "waits"),
    update() {
      // The screen can take the banner's place meanwhile, and offers it again.
      running ??= bridge
        .updateNow()
        .catch(warnOfRefusal("Could not start the update"))
        .finally(() => {
          running = undefined;
        });
      return running;
    },
  };
}

/** Whether this start is the first after an install or an update. Always the same promise. */
export type TakeArrival = () => Promise<Arrival | null>;

export function adaptArrival({ takeArrival }: DesktopBridge): TakeArrival | undefined {
  if (!takeArrival) return undefined;
  // The host tells it only once.
  let arrival: Promise<Arrival | null> | undefined;
  return () => {
    arrival ??= takeArrival().catch((error: unknown) => {
      // All that is lost is a greeting.
      log.info("Could not ask whether Vesk was just installed or updated", { error });
      return null;
    });
    return arrival;
  };
}
