import { useEffect, useState } from "react";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { NotificationsIcon } from "@/renderer/design/foundation/icons/icons";
import type { NoticeBarContent } from "@/renderer/design/foundation/notices/notice-bar";
import { useNotificationPermission } from "@/renderer/pages/window-context/use-notification-permission";
import type { HostSystem } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useOptionalStore } from "@/renderer/platform/state/use-store";

/** Asks for leave to notify. Dismissed, it comes back once: when the first notification is held back. */
export function useNotificationBanner(
  permission: HostSystem["notificationPermission"],
  settings: HostSystem["notificationSettings"],
): NoticeBarContent | undefined {
  const track = useTrackAction();
  const isSwitchedOff = useOptionalStore(settings)?.enabled === false;
  const { status, change } = useNotificationPermission(permission);
  const [missed, setMissed] = useState(false);
  const [dismissedWhen, setDismissedWhen] = useState<Readonly<{ missed: boolean }>>();

  const { refetch } = status;
  useEffect(
    () =>
      permission?.onBlocked(() => {
        setMissed(true);
        void refetch();
      }),
    [permission, refetch],
  );

  const isAuthorized = status.data === "authorized" && !status.isError;
  if (status.isPending || isAuthorized || isSwitchedOff || dismissedWhen?.missed === missed) return undefined;

  const denied = status.data === "denied";
  const { message, label } = notificationBannerText(denied, status.isError || change.isError, missed);
  const act = () => (status.isError ? void refetch() : change.mutate(denied ? "settings" : "request"));
  return {
    id: "notifications",
    tone: "accent",
    icon: <NotificationsIcon size={16} />,
    message: change.isPending ? rendererCopy["app.banner.notifications_pending"] : message,
    action: change.isPending
      ? undefined
      : { label, onClick: track(denied ? "notification_settings" : "notification_enable", act) },
    dismiss: {
      label: rendererCopy["common.action.dismiss"],
      onClick: track("notification_banner_dismiss", () => setDismissedWhen({ missed })),
    },
  };
}

function notificationBannerText(denied: boolean, error: boolean, missed: boolean) {
  if (error) {
    return {
      message: rendererCopy["app.banner.notifications_error"],
      label: rendererCopy["common.action.retry"],
    };
  }
  const usual = denied ? "app.banner.notifications_denied" : "app.banner.notifications";
  return {
    message: rendererCopy[missed ? "app.banner.notifications_missed" : usual],
    label: rendererCopy[denied ? "common.action.open_settings" : "app.banner.notifications_enable"],
  };
}
