import type { Notification } from "electron";
import type { MainWindow } from "@/src/main/windows/main-window";
import type { Notifications } from "./notifications";
import type { WindowsNotifications } from "./windows-notifications";

type Needs = Readonly<{
  Notification: Pick<typeof Notification, "handleActivation" | "isSupported">;
  notifications: Pick<Notifications, "holds" | "recoverReply">;
  windowsNotifications?: Pick<WindowsNotifications, "activate">;
  mainWindow: Pick<MainWindow, "showApplication">;
}>;

/** Takes what the person does with a toast, also with one that an earlier run showed. */
export function handleToastActivation({
  Notification,
  notifications,
  windowsNotifications,
  mainWindow,
}: Needs): void {
  // Only this, or a first notification, has the runtime tell Windows who answers for those of earlier runs.
  Notification.isSupported();
  Notification.handleActivation((activation) => {
    if (windowsNotifications?.activate(activation)) return;
    // It has heard of it itself.
    if (notifications.holds(activation)) return;
    const { type, reply = "" } = activation;
    if (type === "reply" && reply.trim() !== "") notifications.recoverReply(reply);
    mainWindow.showApplication();
  });
}
