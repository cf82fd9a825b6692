import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import type { Arrival } from "@/packages/desktop-contract/updates";
import { createLogger } from "@/packages/log/logger";
import type { Observable } from "@/renderer/platform/state/observable";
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

/** Whether the service no longer talks to this version. `update` never rejects. */
export type UpdateRequirement = Observable<boolean> & Readonly<{ update(): Promise<void> }>;

export function adaptUpdateRequirement(bridge: DesktopBridge): UpdateRequirement {
  const { getSnapshot, subscribe, set } = createHostValue({
    initial: false,
    read: bridge.getUpdateRequired,
    onFailure: warnOfRefusal("Could not ask whether an update is required"),
  });
  bridge.onUpdateRequiredChanged(set);
  return {
    getSnapshot,
    subscribe,
    update: () => bridge.updateNow().catch(warnOfRefusal("Could not start the update")),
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
