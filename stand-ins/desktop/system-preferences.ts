import type { SystemPreferences } from "electron";
import { keptRecord } from "./kept-record";
import { type Access, accessTo, requestAccess } from "./privacy";
import { recordRequest } from "./system-record";

type MediaKind = Parameters<SystemPreferences["getMediaAccessStatus"]>[0];
type MediaStatus = ReturnType<SystemPreferences["getMediaAccessStatus"]>;

const userDefaults = keptRecord("user-defaults");

/**
 * Two kinds of access share "granted", so a caller can't tell limited from full access by the
 * status.
 */
const STATUSES: Readonly<Record<Access, MediaStatus>> = {
  undetermined: "not-determined",
  allowed: "granted",
  limited: "granted",
  denied: "denied",
};

export const systemPreferences = {
  getUserDefault: (key: string) => userDefaults.read()[key] ?? "",
  setUserDefault: (key: string, _type: string, value: unknown) => userDefaults.set({ [key]: value }),
  postNotification: (name: string) => recordRequest({ kind: "system-notice", name }),

  /** Windows lets everyone record the screen. */
  getMediaAccessStatus: (kind: MediaKind): MediaStatus =>
    kind === "screen" && process.platform === "win32" ? "granted" : STATUSES[accessTo(kind)],
  askForMediaAccess: async (kind: Exclude<MediaKind, "screen">) => (await requestAccess(kind)) === "allowed",
};
