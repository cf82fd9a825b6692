/// <reference lib="esnext.temporal" />
import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import type { WindowKind } from "@/packages/desktop-contract/operation";
import { runtimeInfoSchema } from "@/packages/desktop-contract/shared-records";
import { preferredLanguages } from "./localization/app-language";
import { regionOf, setRegionalSource } from "./localization/regional-locale";
import { createAppearanceSetting } from "./settings/appearance-setting";
import { createDesktopSettings, type DesktopSettings } from "./settings/desktop-settings";
import { createEmojiUsage, type EmojiUsage } from "./settings/emoji-usage";
import { createPreferences, type Preferences } from "./settings/preferences";

/** What the page runs on. Made once, when it starts. */
export type Platform = BrowserPlatform | DesktopPlatform;

/**
 * Both kinds carry these, so a caller that needs nothing of the host can read them without
 * narrowing on `kind`.
 */
type AnyPlatform = Readonly<{
  /** Where the service answers. */
  apiBaseUrl: string;
  /** Two letters, such as `US`. */
  region: string | undefined;
  preferences: Preferences;
  emojiUsage: EmojiUsage;
}>;

type BrowserPlatform = AnyPlatform & Readonly<{ kind: "browser" }>;

export type DesktopPlatform = AnyPlatform &
  DesktopSettings &
  Readonly<{
    kind: "desktop";
    bridge: DesktopBridge;
    windowKind: WindowKind;
    operatingSystem: "mac" | "windows" | "linux";
    appVersion: string;
    /** Only where the host answers device calls. */
    deviceId: string | undefined;
    /** A reading direction that the host imposes whatever the language. */
    forcedDirection: "rtl" | undefined;
    canImportChrome: boolean;
    opensMapsApp: boolean;
    /**
     * True everywhere but on Linux, whereas the flags around it are true on a Mac alone.
     */
    hidesWindowsFromCaptures: boolean;
    asksForNotifications: boolean;
  }>;

/** What the page was built for. */
type Build = Readonly<{ apiBaseUrl: string; firebaseProjectId: string }>;

/**
 * The presence of a bridge decides the kind. On the desktop the promise rejects when the host's
 * answer doesn't fit the schema or names another service than the build does, so no
 * half-configured platform is ever handed out.
 */
export async function detectPlatform(build: Build, bridge: DesktopBridge | undefined): Promise<Platform> {
  // Both start at once, so the wait is as long as the slower of them. Without a bridge the first
  // entry is simply `undefined`.
  const answers = Promise.all([bridge?.getRuntimeInfo(), createAppearanceSetting(bridge)]);
  const [answer, appearance] = await answers;
  const choices = { preferences: createPreferences(appearance), emojiUsage: createEmojiUsage() };
  if (!bridge) return { kind: "browser", apiBaseUrl: build.apiBaseUrl, region: browserRegion(), ...choices };

  const runtime = runtimeInfoSchema.parse(answer);
  // Compares what the host was configured with, not its developer server, which may differ and
  // replaces the address below. It comes before the regional source is set, so a refused host
  // leaves that untouched.
  if (runtime.apiBaseUrl !== build.apiBaseUrl || runtime.firebaseProjectId !== build.firebaseProjectId) {
    throw new Error("Desktop configuration does not match the renderer");
  }
  setRegionalSource(runtime.locale);

  const isMac = runtime.platform === "darwin";
  // Whatever is neither `darwin` nor `win32` counts as Linux. A developer server goes through
  // `URL`, which normalises it: a bare origin gains a trailing slash. The build's own address
  // stays as written.
  return {
    kind: "desktop",
    bridge,
    windowKind: runtime.windowKind,
    operatingSystem: isMac ? "mac" : runtime.platform === "win32" ? "windows" : "linux",
    apiBaseUrl: runtime.developerServer ? new URL(runtime.developerServer).href : build.apiBaseUrl,
    region: runtime.region ?? browserRegion(),
    appVersion: runtime.appVersion,
    deviceId: isMac ? runtime.deviceId : undefined,
    forcedDirection: runtime.direction,
    canImportChrome: isMac,
    opensMapsApp: isMac,
    hidesWindowsFromCaptures: runtime.platform !== "linux",
    asksForNotifications: isMac,
    ...choices,
    ...createDesktopSettings(),
  };
}

/**
 * Looks at the first preferred language and no further: if that one yields no region, later ones
 * aren't tried. An empty list gives `undefined`.
 */
function browserRegion(): string | undefined {
  const [language] = preferredLanguages;
  return language === undefined ? undefined : regionOf(language);
}
