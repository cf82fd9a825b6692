import * as z from "zod/mini";
import type {
  CallControl,
  CallControls,
  CallWindowClickArea,
  CallWindowSize,
} from "@/packages/desktop-contract/call-window";
import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import { createLogger } from "@/packages/log/logger";
import { followedSetting, type LocalSetting } from "@/renderer/platform/settings/local-setting";
import { anyOf } from "@/renderer/platform/state/emitter";
import { logRefusal } from "./log-refusal";
import { offers } from "./offers";

const log = createLogger("calls");

/** What the person sees of the application window. An `uncovered` one shows while they are in another. */
export type ApplicationWindowState = "focused" | "uncovered" | "covered";

/** The small window that keeps a call in sight over other applications. */
export type CallWindow = Readonly<{
  /** An empty window for this page to draw into. */
  open(): Window | undefined;
  show(visible: boolean): void;
  fit(size: CallWindowSize): void;
  takeClicks(area: CallWindowClickArea): void;
  protect(hidden: boolean): void;
  /** The person's choice, where the system can keep a window out of screen captures. */
  hiddenFromCaptures?: LocalSetting<boolean>;
  applicationState(): Promise<ApplicationWindowState>;
  showApplication(): void;
}>;

export function adaptCallWindow(
  bridge: DesktopBridge,
  hidesWindowsFromCaptures: boolean,
): CallWindow | undefined {
  const isOffered = offers(
    bridge,
    "showCallWindow",
    "fitCallWindow",
    "setCallWindowClickArea",
    "protectCallWindow",
    "getWindowActivity",
    "showApplication",
  );
  if (!isOffered) return undefined;
  const refused = logRefusal("The floating call window refused a request", log.warning);
  return {
    // The host knows the window by this name.
    open: () => window.open("about:blank", "vesk-call", "popup") ?? undefined,
    show: (visible) => void bridge.showCallWindow(visible).catch(refused),
    fit: (size) => void bridge.fitCallWindow(size).catch(refused),
    takeClicks: (area) => void bridge.setCallWindowClickArea(area).catch(refused),
    protect: (hidden) => void bridge.protectCallWindow(hidden).catch(refused),
    hiddenFromCaptures: hidesWindowsFromCaptures
      ? followedSetting("duvo.call-window-hidden-from-captures", z.boolean(), false)
      : undefined,
    async applicationState() {
      const { focused, uncovered } = await bridge.getWindowActivity();
      if (focused) return "focused";
      return uncovered ? "uncovered" : "covered";
    },
    showApplication: () => void bridge.showApplication().catch(refused),
  };
}

/** What a running call needs of the system. */
export type CallSystem = Readonly<{
  /** The person closed the application window, or their computer. */
  onClosed(listener: () => void): () => void;
  setDisplayAwake(on: boolean): void;
  controls?: Readonly<{
    show(state: CallControls): void;
    onPress(listener: (control: CallControl) => void): () => void;
  }>;
}>;

export function adaptCallSystem(bridge: DesktopBridge): CallSystem | undefined {
  if (!offers(bridge, "onWindowClosed", "setDisplayAwake")) return undefined;
  const sleepRefused = logRefusal("Could not change the display's sleep for a call", log.warning);
  const controlsRefused = logRefusal("Could not show the call to the system", log.warning);
  return {
    onClosed: anyOf(
      { subscribe: bridge.onWindowClosed },
      // A call that slept would go on by itself at the next waking, though the screen is still locked.
      { subscribe: (listener) => bridge.onSleepChanged((isAsleep) => isAsleep && listener()) },
    ).subscribe,
    setDisplayAwake: (on) => void bridge.setDisplayAwake(on).catch(sleepRefused),
    controls: offers(bridge, "setCallControls", "onCallControl")
      ? {
          show: (state) => void bridge.setCallControls(state).catch(controlsRefused),
          onPress: bridge.onCallControl,
        }
      : undefined,
  };
}
