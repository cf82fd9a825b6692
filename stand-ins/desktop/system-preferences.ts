import type { SystemPreferences } from "electron";
import { keptRecord } from "./kept-record";
import { isControlled, recordRequest } from "./system-record";

export type MediaKind = Parameters<SystemPreferences["getMediaAccessStatus"]>[0];
export type MediaAccess = ReturnType<SystemPreferences["getMediaAccessStatus"]>;

const userDefaults = keptRecord("user-defaults");
const mediaAccess = new Map<MediaKind, MediaAccess>();

export const systemPreferences = {
  getUserDefault: (key: string) => userDefaults.read()[key] ?? "",
  setUserDefault: (key: string, _type: string, value: unknown) => userDefaults.set({ [key]: value }),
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
