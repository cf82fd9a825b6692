import { readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import type { SystemPreferences } from "electron";
import { folderOf } from "./app-folders";
import { recordRequest } from "./system-record";

export type MediaKind = Parameters<SystemPreferences["getMediaAccessStatus"]>[0];
export type MediaAccess = ReturnType<SystemPreferences["getMediaAccessStatus"]>;

const mediaAccess = new Map<MediaKind, MediaAccess>();

export const systemPreferences = {
  getUserDefault: (key: string) => readUserDefaults()[key] ?? "",
  setUserDefault(key: string, _type: string, value: unknown) {
    writeFileSync(userDefaultsFile(), JSON.stringify({ ...readUserDefaults(), [key]: value }));
  },
  postNotification: (name: string) => recordRequest({ kind: "system-notice", name }),

  getMediaAccessStatus: (kind: MediaKind) => mediaAccess.get(kind) ?? "granted",
  /** The person allows what the system hasn't asked about yet. */
  async askForMediaAccess(kind: MediaKind) {
    if (systemPreferences.getMediaAccessStatus(kind) === "not-determined") mediaAccess.set(kind, "granted");
    return systemPreferences.getMediaAccessStatus(kind) === "granted";
  },
};

/** What the person chose in the system's privacy settings. */
export function setMediaAccess(kind: MediaKind, access: MediaAccess): void {
  mediaAccess.set(kind, access);
}

/** The defaults outlive the run, as the system's do. */
const userDefaultsFile = () => join(folderOf("userData"), "user-defaults.json");

function readUserDefaults(): Record<string, unknown> {
  try {
    return JSON.parse(readFileSync(userDefaultsFile(), "utf8"));
  } catch (error) {
    if (error instanceof Error && "code" in error && error.code === "ENOENT") return {};
    throw error;
  }
}
