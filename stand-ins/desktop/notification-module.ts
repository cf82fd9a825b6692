import type { NotificationPermission } from "@/packages/desktop-contract/native";
import { keptRecord } from "./kept-record";
import { isControlled } from "./system-record";
import { askPerson } from "./system-sheet";

const settings = keptRecord("notification-settings");

/** Windows asks nobody. Tests begin with the answer given, as most are about other things than the question. */
const isSettled = () => process.platform === "win32" || isControlled();

export const notificationAccess = () =>
  (settings.read().access ?? (isSettled() ? "authorized" : "not-determined")) as NotificationPermission;

/** What the person chose in the system's settings. */
export const setNotificationAccess = (access: NotificationPermission) => settings.set({ access });

/** What the client's module for the permission to notify exports. */
export const notificationModule = {
  async access(ask: boolean): Promise<NotificationPermission> {
    if (ask && notificationAccess() === "not-determined") {
      const question = {
        title: "“Vesk” Would Like to Send You Notifications",
        detail: "Notifications may include alerts, sounds, and icon badges.",
        confirm: "Allow",
        cancel: "Don’t Allow",
      };
      const answer = await askPerson(question, new AbortController().signal);
      setNotificationAccess(answer === "confirm" ? "authorized" : "denied");
    }
    return notificationAccess();
  },
};
