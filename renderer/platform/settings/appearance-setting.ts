import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import type { AppearanceMode } from "@/packages/desktop-contract/window";
import { createLogger } from "@/packages/log/logger";
import { createEmitter, type Subscribable } from "@/renderer/platform/state/emitter";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";

/** The snapshot changes once a choice has taken effect, and not at all when it couldn't. */
export type AppearanceSetting = Observable<AppearanceMode> &
  Readonly<{
    set(mode: AppearanceMode): void;
    /** Tells of each choice that couldn't be kept. */
    failures: Subscribable;
  }>;

type AppearanceBridge = Pick<DesktopBridge, "getAppearance" | "setAppearance">;

type Keeper = Readonly<{ initial: AppearanceMode; write(mode: AppearanceMode): Promise<void> }>;

const log = createLogger("settings");

export async function createAppearanceSetting(bridge?: AppearanceBridge): Promise<AppearanceSetting> {
  const { initial, write } = bridge ? await keptByHost(bridge) : keptByPage();
  const committed = createObservableValue(initial);
  const failures = createEmitter();
  let requested = initial;

  return {
    failures,
    getSnapshot: committed.getSnapshot,
    subscribe: committed.subscribe,
    set(mode) {
      if (mode === requested) return;
      requested = mode;
      write(mode).then(
        () => committed.set(mode),
        (error: unknown) => {
          log.warning("Could not change the appearance", { error });
          // Choosing the same again is then a new attempt.
          if (requested === mode) requested = committed.getSnapshot();
          failures.emit();
        },
      );
    },
  };
}

/** The host sets the scheme of all its windows, so the page has nothing to apply. */
async function keptByHost({ getAppearance, setAppearance }: AppearanceBridge): Promise<Keeper> {
  return {
    initial: await getAppearance(),
    write: setAppearance ?? (() => Promise.reject(new Error("unavailable"))),
  };
}

/** Holds the bare word, not JSON. */
const STORAGE_KEY = "duvo.appearance";

function keptByPage(): Keeper {
  const apply = (mode: AppearanceMode) => {
    document.documentElement.style.colorScheme = mode === "system" ? "" : mode;
  };
  const initial = readStoredMode();
  apply(initial);
  return {
    initial,
    async write(mode) {
      localStorage.setItem(STORAGE_KEY, mode);
      apply(mode);
    },
  };
}

function readStoredMode(): AppearanceMode {
  try {
    const stored = localStorage.getItem(STORAGE_KEY);
    return stored === "light" || stored === "dark" ? stored : "system";
  } catch {
    // The storage is switched off.
    return "system";
  }
}
