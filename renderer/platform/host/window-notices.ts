import type { SurfaceNotification } from "@/packages/desktop-contract/native";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { isWindowFocused } from "@/renderer/platform/page-attention";
import type { NotificationSettings } from "@/renderer/platform/settings/desktop-settings";
import { notificationsActive } from "@/renderer/platform/settings/notification-pause";
import { createEmitter, type Subscribable } from "@/renderer/platform/state/emitter";
import type { Observable } from "@/renderer/platform/state/observable";
import type { Notifications } from "./notifications";

type WorkspaceNotice = Extract<SurfaceNotification, { workspaceId: string }>;

export type WindowNotices = Readonly<{
  foregroundMessages: Subscribable<SurfaceNotification>;
  notifyWorkspaceInvitation(notice: WorkspaceNotice, uid: string): void;
  clearWorkspaceInvitations(workspaceIds: readonly string[]): void;
}>;

/** Whoever looks at the window hears of news there. Until a screen takes them, they too go to the system. */
export function createWindowNotices(system: Notifications, settings: Observable<NotificationSettings>) {
  const messages = createEmitter<SurfaceNotification>();
  const notifications: Notifications = {
    ...system,
    show(notification, uid) {
      if (isWindowFocused() && messages.listenerCount() > 0) messages.emit(notification);
      else system.show(notification, uid);
    },
  };
  const notices: WindowNotices = {
    foregroundMessages: messages,
    notifyWorkspaceInvitation(notice, uid) {
      const { sound, preview, ...activity } = settings.getSnapshot();
      if (!notificationsActive(activity, new Date())) return;
      const texts = preview ? undefined : withoutPreview();
      notifications.show({ ...notice, ...texts, silent: notice.silent || !sound }, uid);
    },
    clearWorkspaceInvitations: (ids) => notifications.clear(ids.map((id) => `workspace-${id}`)),
  };
  return { notifications, notices };
}

const withoutPreview = () => ({
  title: rendererCopy["workspace.invitation.notification_title"],
  body: rendererCopy["workspace.invitation.notification_body"],
});
