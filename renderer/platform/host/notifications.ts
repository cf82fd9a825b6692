/*
 * Hands the page's notifications and badge count to the system, and tells apart whether the system
 * allows them at all. Showing, clearing and setting the badge return before the host has answered,
 * and a failure is only logged. If the host answers that a notification was blocked, the
 * `onBlocked` callback runs; the access adapter offers the subscription to whatever source of such
 * events it is given.
 */
import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import type {
  NotificationCopy,
  NotificationPermission,
  SurfaceNotification,
} from "@/packages/desktop-contract/native";
import type { Subscribable } from "@/renderer/platform/state/emitter";
import { logRefusal } from "./log-refusal";
import { offers } from "./offers";
import type { Wish } from "./way-to-tell";

/** The system's notifications. `uid` names the account, so that none shows for one that is gone. */
export type Notifications = Readonly<{
  configure(copy: NotificationCopy): void;
  /** False if the person wants none now. */
  show(notification: SurfaceNotification, uid: string, wish?: Wish): boolean;
  clear(threadIds: readonly string[]): void;
  remove(notificationIds: readonly string[]): void;
  setBadge(count: number, uid: string): void;
}>;

/** The most ids that the host takes in one request. */
const BATCH_SIZE = 500;

export function adaptNotifications(bridge: DesktopBridge, onBlocked: () => void): Notifications | undefined {
  if (!offers(bridge, "configureNotifications", "showNotification", "clearNotifications", "setBadge")) {
    return undefined;
  }
  const failed = logRefusal("A notification operation failed");
  // With 1,200 ids the slices hold 500, 500 and 200. They go out without waiting for one another,
  // and each logs its own failure. An empty list sends nothing.
  const inBatches = (ids: readonly string[], send?: (batch: readonly string[]) => Promise<void>) => {
    for (let start = 0; start < ids.length; start += BATCH_SIZE) {
      send?.(ids.slice(start, start + BATCH_SIZE)).catch(failed);
    }
  };

  return {
    configure: (copy) => void bridge.configureNotifications(copy).catch(failed),
    show(notification, uid) {
      bridge
        .showNotification(notification, uid)
        .then((answer) => answer === "blocked" && onBlocked(), failed);
      // Returned before the host has answered, so it doesn't prove that the system showed
      // anything. A block becomes known later, through `onBlocked`.
      return true;
    },
    clear: (threadIds) => inBatches(threadIds, bridge.clearNotifications),
    // `removeNotifications` isn't among the requests checked above, so the bridge may lack it, and
    // then this does nothing.
    remove: (notificationIds) => inBatches(notificationIds, bridge.removeNotifications),
    setBadge: (count, uid) => void bridge.setBadge(count, uid).catch(failed),
  };
}

export type NotificationAccess = Readonly<{
  /** With `prompt`, the system may ask the person. */
  access(prompt: boolean): Promise<NotificationPermission>;
  openSettings(): Promise<void>;
  /** The system's settings held a notification back. */
  onBlocked(listener: () => void): () => void;
}>;

export function adaptNotificationAccess(
  bridge: DesktopBridge,
  blocked: Subscribable,
): NotificationAccess | undefined {
  // Checked apart from the requests for showing, so a window may have either adapter without the
  // other.
  if (!offers(bridge, "notificationAccess", "openNotificationSettings")) return undefined;
  return {
    access: bridge.notificationAccess,
    openSettings: () => bridge.openNotificationSettings(),
    onBlocked: blocked.subscribe,
  };
}
