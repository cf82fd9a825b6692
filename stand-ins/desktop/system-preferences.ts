import { readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import type { SystemPreferences } from "electron";
import { folderOf } from "./app-folders";
import { isControlled, recordRequest } from "./system-record";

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
  /** Asks only about what the person hasn't settled. Where nobody could answer, they allow it. */
  async askForMediaAccess(kind: MediaKind) {
    if (systemPreferences.getMediaAccessStatus(kind) === "not-determined") {
      const allows = !isControlled() || (await new Promise<boolean>((answer) => questions.set(kind, answer)));
      questions.delete(kind);
      mediaAccess.set(kind, allows ? "granted" : "denied");
    }
    return systemPreferences.getMediaAccessStatus(kind) === "granted";
  },
};

/** What the system is asking the person about, with the way to answer. */
const questions = new Map<MediaKind, (allows: boolean) => void>();

export const mediaQuestion = (kind: MediaKind) => questions.get(kind);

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
