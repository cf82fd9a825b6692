import type { BridgeFunction, DesktopBridge } from "@/packages/desktop-contract/contract";
import { type DetectedText, textDetectionLimit } from "@/packages/desktop-contract/text-detection";
import type { Subscribable } from "@/renderer/platform/state/emitter";
import { logRefusal } from "./log-refusal";
import { offers } from "./offers";

export function adaptWake(bridge: DesktopBridge): Subscribable {
  return {
    subscribe: (listener) =>
      bridge.onSleepChanged((isAsleep) => {
        if (!isAsleep) listener();
      }),
  };
}

export function adaptRelaunch({ relaunch }: DesktopBridge): (() => Promise<void>) | undefined {
  return relaunch && (() => relaunch().catch(logRefusal("Vesk did not restart")));
}

/** The choice of another service than the build's, which counts from the next launch. */
export type DeveloperServers = Readonly<{
  /** In a production build the choice is for staff. */
  openToEveryone: boolean;
  read: BridgeFunction<"getDeveloperServer">;
  save: BridgeFunction<"setDeveloperServer">;
  /** Never rejects. */
  relaunch(): Promise<void>;
}>;

export function adaptDeveloperServers(
  bridge: DesktopBridge,
  openToEveryone: boolean,
): DeveloperServers | undefined {
  const relaunch = adaptRelaunch(bridge);
  if (!relaunch || !offers(bridge, "getDeveloperServer", "setDeveloperServer")) return undefined;
  return {
    openToEveryone,
    read: () => bridge.getDeveloperServer(),
    save: bridge.setDeveloperServer,
    relaunch,
  };
}

/** Whether the client opens at login, and whether it keeps an icon while it has no window. */
export type BackgroundSetting = Readonly<{
  read: BridgeFunction<"getBackground">;
  set: BridgeFunction<"setBackground">;
}>;

export function adaptBackground(bridge: DesktopBridge): BackgroundSetting | undefined {
  if (!offers(bridge, "getBackground", "setBackground")) return undefined;
  return { read: () => bridge.getBackground(), set: bridge.setBackground };
}

export type AppIconSetting = Readonly<{
  read: BridgeFunction<"getAppIcons">;
  set: BridgeFunction<"setAppIcon">;
}>;

export function adaptAppIcon(bridge: DesktopBridge): AppIconSetting | undefined {
  if (!offers(bridge, "getAppIcons", "setAppIcon")) return undefined;
  return { read: () => bridge.getAppIcons(), set: bridge.setAppIcon };
}

/** Finds street addresses and flights in a text, or in the beginning of a very long one. */
export type TextDetection = (text: string) => Promise<DetectedText>;

export function adaptTextDetection({ detectText }: DesktopBridge): TextDetection | undefined {
  return detectText && ((text) => detectText(text.slice(0, textDetectionLimit)));
}
