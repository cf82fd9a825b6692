/*
 * Registers the handlers behind the main page's requests and passes them on to the parts that were
 * given. Where a request carries a `uid`, it is compared with the current account at the time of
 * the call, so a page left over from an earlier account changes nothing. Earlier notifications are
 * restored at registration and again whenever access turns out to be authorized.
 */
import { createOperationRegistrar } from "@/src/main/bridge/operation-registrar";
import type { PageAccess } from "@/src/main/bridge/page-access";
import type { FocusFilter } from "@/src/main/directory/focus-filter";
import type { ThreadDirectory } from "@/src/main/directory/thread-directory";
import type { JumpList } from "@/src/main/icons/jump-list";
import type { WindowStatus } from "@/src/main/icons/window-status";
import type { CurrentAccount } from "@/src/main/lifecycle/current-account";
import type { NotificationService } from "@/src/main/notifications/notification-service";

type Parts = Pick<NotificationService, "notificationAccess" | "notifications" | "push"> &
  Readonly<{
    account: Pick<CurrentAccount, "key" | "owns">;
    directory?: Pick<ThreadDirectory, "publish">;
    jumpList?: Pick<JumpList, "show">;
    focus?: Pick<FocusFilter, "get">;
    windowStatus: Pick<WindowStatus, "setBadge">;
    /** The last launch ran against another backend, and what it left in the system's lists is of no account here. */
    switched: boolean;
  }>;

/** Lets the main page say what the system shows of the account outside the client's windows. */
export function registerNativeOperations(access: PageAccess, parts: Parts): void {
  const { account, directory, jumpList, focus, notificationAccess, notifications, push } = parts;
  const handle = createOperationRegistrar(access);
  const restore = async () => {
    if (!parts.switched) await notifications?.restore();
  };

  if (directory || jumpList) {
    handle("publishNativeThreads", async (threads, uid) => {
      // The key is read at each call, since the account may change after registration.
      const { key } = account;
      if (key === undefined || !account.owns(uid)) return;
      // The jump list is updated before the wait, so it doesn't depend on whether publishing
      // succeeds.
      jumpList?.show(threads);
      await directory?.publish(threads, key);
    });
  }
  if (focus) handle("getNativeFocusFilter", focus.get);
  // This one is registered even without push, and then answers null.
  handle("registerForPush", async (uid) => (push && account.owns(uid) ? push.register() : null));

  if (notificationAccess) {
    handle("notificationAccess", async (ask) => {
      const status = await notificationAccess.access(ask);
      // The page gets its status only after the restore, and a restore that fails makes the
      // request fail.
      if (status === "authorized") await restore();
      return status;
    });
    handle("openNotificationSettings", notificationAccess.openSettings);
  }
  // What follows needs notifications, so handlers that can do without them belong above this line.
  if (!notifications) return;
  handle("configureNotifications", notifications.configure);
  handle("showNotification", async (notification, uid) =>
    account.owns(uid) ? notifications.show(notification) : "dropped",
  );
  handle("clearNotifications", notifications.clear);
  handle("removeNotifications", notifications.remove);
  handle("setBadge", (count, uid) => {
    if (account.owns(uid)) parts.windowStatus.setBadge(count);
  });
  // Registration doesn't wait for this, so the handlers are ready at once.
  void restore();
}
