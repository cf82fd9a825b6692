/*
 * Puts together what this run can show outside its window and ties it to the account, the quit and
 * the page. The choice of a centre comes first: without one there are no notifications, and
 * without notifications there is no push. What the person chooses travels back through the
 * intents, after which the window is shown, while a reply that may be lost goes to a dialog.
 * Handlers registered here clear the notifications and unregister push when the account ends.
 */
import { once } from "node:events";
import { join } from "node:path";
import {
  app,
  type BrowserWindow,
  clipboard,
  type MessageBoxOptions,
  Notification,
  nativeImage,
  pushNotifications,
  session,
} from "electron";
import type { NotificationCopy } from "@/packages/desktop-contract/native";
import { createLogger } from "@/packages/log/logger";
import type { CurrentAccount } from "@/src/main/lifecycle/current-account";
import type { Quit } from "@/src/main/lifecycle/quit";
import type { NativeBinding } from "@/src/main/native/native-module";
import type { IntentRelay } from "@/src/main/requests/intent-relay";
import { readWindowsIdentity } from "@/src/main/run/windows-identity";
import type { MainWindow } from "@/src/main/windows/main-window";
import { showMessage } from "@/src/main/windows/show-message";
import { systemNotificationCenter } from "./notification-center";
import { type NotificationAccess, notificationPermission } from "./notification-permission";
import { notificationPicture } from "./notification-picture";
import { createNotifications, type Notifications } from "./notifications";
import { linkToNotified, openNotified } from "./open-notified";
import { createPushRegistration, type PushRegistration } from "./push-registration";
import { createTaskbarFlash } from "./taskbar-flash";
import { createWindowsNotifications, type WindowsNotifications } from "./windows-notifications";

/** What this run shows of the account outside its window. Whatever it can't is absent. */
export type NotificationService = Readonly<{
  windowsNotifications?: WindowsNotifications;
  notificationAccess?: NotificationAccess;
  notifications?: Notifications;
  push?: PushRegistration;
}>;

type Needs = Readonly<{
  /**
   * Undefined when there is no native binding, which turns push off without the log line about the
   * entitlement.
   */
  native: Pick<NativeBinding, "pushEnvironment"> | undefined;
  apiBaseUrl: string;
  account: Pick<CurrentAccount, "settled" | "key" | "onEnding" | "onChanged">;
  quit: Pick<Quit, "leavesToNextRun" | "onSettling">;
  /** Takes to the page what the person chose. */
  intents: Pick<IntentRelay, "openThread" | "openLink" | "markRead">;
  mainWindow: Pick<MainWindow, "showWindow" | "window">;
}>;

const log = createLogger("main");

export function createNotificationService(needs: Needs): NotificationService {
  const { native, apiBaseUrl, account, quit, intents, mainWindow } = needs;
  const { platform, resourcesPath } = process;
  const { isPackaged } = app;

  // Only a packaged client on Windows gets this richer centre. An unpackaged one falls through to
  // the plain centre below.
  const windowsNotifications =
    platform === "win32" && isPackaged
      ? createWindowsNotifications({
          Notification,
          appId: readWindowsIdentity().appId,
          pictures: join(app.getPath("userData"), "notification-pictures"),
          account,
        })
      : undefined;
  if (windowsNotifications) {
    account.onChanged(windowsNotifications.follow);
    quit.onSettling(windowsNotifications.idle);
  }
  const center =
    windowsNotifications?.center ?? systemNotificationCenter({ platform, isPackaged, Notification });
  // The access goes out to the caller of the service. The rest of the permission stays here and
  // tells the notifications whether they may post.
  const { access: notificationAccess, ...permission } = notificationPermission({
    platform,
    isPackaged,
    resourcesPath,
  });
  const notifications =
    center &&
    createNotifications({
      center,
      ...permission,
      picture: platform === "win32" ? (address) => loadPicture(address, apiBaseUrl) : undefined,
      flash: platform === "win32" ? createTaskbarFlash(mainWindow) : undefined,
      onOpen(groupId, messageId) {
        // A run that leaves the link to the next one must stop here, or it would open the chat and
        // raise its window as well.
        if (quit.leavesToNextRun(linkToNotified(groupId))) return;
        openNotified(intents, groupId, messageId);
        mainWindow.showWindow(true);
      },
      onMarkRead: intents.markRead,
      // The window is looked up at the moment of the offer, as it may not exist yet when the
      // service is created.
      recoverReply: (text, copy) => offerReply(text, copy, mainWindow.window()),
    });
  if (notifications) {
    account.onEnding(notifications.clearAll);
    // A reply can start the client on a Mac, which doesn't say for which chat it was.
    app.once("ready", (_event, launchInfo) => {
      // Without launch information, or with blank text, there is nothing to recover.
      const text: string | undefined = launchInfo?.userText;
      if (text?.trim()) notifications.recoverReply(text);
    });
  }

  if (native && !native.pushEnvironment) {
    log.info("Push notifications are off", {
      metadata: { reason: "the application has no aps-environment entitlement" },
    });
  }
  // Tied to the notifications because the push listener below relies on them to take over what the
  // system shows.
  const push =
    notifications && native?.pushEnvironment ? createPushRegistration(pushNotifications) : undefined;
  if (push) {
    // Registered after clearAll, on the same ending of the account.
    account.onEnding(push.unregister);
    // The system shows a push by itself. Only what is held can be cleared with its chat.
    pushNotifications.on("received-apns-notification", () => void notifications?.restore());
  }

  return { windowsNotifications, notificationAccess, notifications, push };
}

function loadPicture(address: string, backend: string) {
  return notificationPicture(address, {
    backend,
    // Its cache has every picture that the page has shown.
    fetch: (url, options) => session.defaultSession.fetch(url, options),
    // Bytes that are no picture give an empty image here, which notificationPicture turns into an
    // error.
    decode: (bytes) => nativeImage.createFromBuffer(bytes),
    fromPixels: (pixels, side) => nativeImage.createFromBitmap(pixels, { width: side, height: side }),
  });
}

/** Lets the person copy a reply that may not have been sent. */
async function offerReply(text: string, copy: NotificationCopy, window?: BrowserWindow): Promise<void> {
  const question: MessageBoxOptions = {
    type: "warning",
    message: copy.replyUnconfirmed,
    detail: text,
    buttons: [copy.copy, copy.dismiss],
    cancelId: 1,
  };
  // Callers don't wait for the dialog, so a failure is logged here instead of becoming an
  // unhandled rejection.
  try {
    // The reply may have started the client, which would then stand still before it shows its window.
    if (window?.isVisible() === false && process.platform === "darwin") await once(window, "show");
    const { response } = await showMessage(window, question);
    // The response is the index in buttons: 0 is Copy. Closing the dialog gives cancelId, 1, and
    // counts as Dismiss.
    if (response === 0) await clipboard.writeText(text);
  } catch (error) {
    log.error("Could not show an unsent notification reply", { error });
  }
}
