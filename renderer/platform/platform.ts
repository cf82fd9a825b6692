import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import type { WindowKind } from "@/packages/desktop-contract/operation";
import { runtimeInfoSchema } from "@/packages/desktop-contract/shared-records";
import { preferredLanguages } from "./localization/app-language";
import { regionOf, setRegionalSource } from "./localization/regional-locale";

/** What the page runs on. Made once, when it starts. */
export type Platform = BrowserPlatform | DesktopPlatform;

type BrowserPlatform = Readonly<{
  kind: "browser";
  /** Where the service answers. */
  apiBaseUrl: string;
  /** Two letters, such as `US`. */
  region: string | undefined;
}>;

export type DesktopPlatform = Readonly<{
  kind: "desktop";
  bridge: DesktopBridge;
  windowKind: WindowKind;
  apiBaseUrl: string;
  region: string | undefined;
  appVersion: string;
  /** Only where the host answers device calls. */
  deviceId: string | undefined;
  /** A reading direction that the host imposes whatever the language. */
  forcedDirection: "rtl" | undefined;
  canImportChrome: boolean;
  opensMapsApp: boolean;
  hidesWindowsFromCaptures: boolean;
  asksForNotifications: boolean;
}>;

/** What the page was built for. */
type Build = Readonly<{ apiBaseUrl: string; firebaseProjectId: string }>;

export async function detectPlatform(build: Build, bridge: DesktopBridge | undefined): Promise<Platform> {
  if (!bridge) return { kind: "browser", apiBaseUrl: build.apiBaseUrl, region: browserRegion() };

  const runtime = runtimeInfoSchema.parse(await bridge.getRuntimeInfo());
  if (runtime.apiBaseUrl !== build.apiBaseUrl || runtime.firebaseProjectId !== build.firebaseProjectId) {
    throw new Error("Desktop configuration does not match the renderer");
  }
  setRegionalSource(runtime.locale);

  const isMac = runtime.platform === "darwin";
  return {
    kind: "desktop",
    bridge,
    windowKind: runtime.windowKind,
    apiBaseUrl: runtime.developerServer ? new URL(runtime.developerServer).href : build.apiBaseUrl,
    region: runtime.region ?? browserRegion(),
    appVersion: runtime.appVersion,
    deviceId: isMac ? runtime.deviceId : undefined,
    forcedDirection: runtime.direction,
    canImportChrome: isMac,
    opensMapsApp: isMac,
    hidesWindowsFromCaptures: runtime.platform !== "linux",
    asksForNotifications: isMac,
  };
}

function browserRegion(): string | undefined {
  const [language] = preferredLanguages;
  return language === undefined ? undefined : regionOf(language);
}
