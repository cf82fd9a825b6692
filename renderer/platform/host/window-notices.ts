import type { SurfaceNotification } from "@/packages/desktop-contract/native";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { isWindowWatched } from "@/renderer/platform/page-attention";
import type { NotificationSettings } from "@/renderer/platform/settings/desktop-settings";
import { notificationsActive } from "@/renderer/platform/settings/notification-pause";
import { createEmitter, type Subscribable } from "@/renderer/platform/state/emitter";
import type { Observable } from "@/renderer/platform/state/observable";
import type { Notifications } from "./notifications";
import { type NoticeCue, type Surroundings, type Wish, wayToTell } from "./way-to-tell";

type WorkspaceNotice = Extract<SurfaceNotification, { workspaceId: string }>;

/** What reaches the person in the window. */
export type WindowNotice = Readonly<{
  notification: SurfaceNotification;
  /** Otherwise it is before them already, and is only heard. A toast that stays goes with the signal. */
  toast?: "passes" | "stays";
  cue?: NoticeCue;
  /** Ends when it is no news any more, or no longer true. */
  signal: AbortSignal;
}>;

export type WindowNotices = Readonly<{
  foregroundMessages: Subscribable<WindowNotice>;
  notifyWorkspaceInvitation(notice: WorkspaceNotice, uid: string): void;
  clearWorkspaceInvitations(workspaceIds: readonly string[]): void;
}>;

/** What the window shows and plays right now. */
export type InWindow = Readonly<{
  threadInSight: Observable<string | undefined>;
  callIn(threadId: string): Surroundings["call"];
}>;

type Shown = Readonly<{ id: string; groupId: string; wish: Wish; ending: AbortController }>;

/** Whoever looks at the window hears of news there. Until a screen takes them, they too go to the system. */
export function createWindowNotices(
  system: Notifications,
  settings: Observable<NotificationSettings>,
  { threadInSight, callIn }: InWindow,
) {
  const messages = createEmitter<WindowNotice>();
  /** By notification, until it is taken back. */
  const shown = new Map<string, Shown>();

  threadInSight.subscribe(() =>
    // A chat shows nothing of a call that was missed.
    end(({ groupId, wish }) => groupId === threadInSight.getSnapshot() && wish !== "missed call"),
  );

  const notifications: Notifications = {
    ...system,
    show(notification, uid, wish = "news") {
      const { id } = notification;
      const groupId = groupOf(notification);
      const way = wayToTell(wish, {
        isHere: isWindowWatched(),
        takesToasts: messages.listenerCount() > 0,
        isInSight: threadInSight.getSnapshot() === groupId,
        call: callIn(groupId),
        isPaused: !notificationsActive(settings.getSnapshot(), new Date()),
      });
      end((each) => each.id === id);
      if (!way) {
        // What it would have replaced is no longer true.
        system.remove([id]);
        return false;
      }
      const { banner, ...inPage } = way;
      if (banner) system.show({ ...notification, silent: notification.silent || banner === "silent" }, uid);
      if (inPage.toast || inPage.cue) {
        const ending = new AbortController();
        shown.set(id, { id, groupId, wish, ending });
        messages.emit({ notification, ...inPage, signal: ending.signal });
      }
      return true;
    },
    clear(groupIds) {
      const groups = new Set(groupIds);
      // Whoever has read a chat has answered no question by it, nor sent what failed.
      end(({ groupId, wish }) => groups.has(groupId) && (wish === "news" || wish === "call"));
      system.clear(groupIds);
    },
    remove(ids) {
      const removed = new Set(ids);
      end(({ id }) => removed.has(id));
      system.remove(ids);
    },
  };
  const notices: WindowNotices = {
    foregroundMessages: messages,
    notifyWorkspaceInvitation(notice, uid) {
      const { sound, preview } = settings.getSnapshot();
      const texts = preview ? undefined : withoutPreview();
      notifications.show({ ...notice, ...texts, silent: notice.silent || !sound }, uid);
    },
    clearWorkspaceInvitations: (ids) => notifications.clear(ids.map(workspaceGroup)),
  };
  return { notifications, notices };

  function end(isMeant: (notice: Shown) => boolean): void {
    for (const notice of shown.values()) {
      if (!isMeant(notice)) continue;
      shown.delete(notice.id);
      notice.ending.abort();
    }
  }
}

const workspaceGroup = (workspaceId: string) => `workspace-${workspaceId}`;

const groupOf = (notification: SurfaceNotification) =>
  "threadId" in notification ? notification.threadId : workspaceGroup(notification.workspaceId);

const withoutPreview = () => ({
  title: rendererCopy["workspace.invitation.notification_title"],
  body: rendererCopy["workspace.invitation.notification_body"],
});
