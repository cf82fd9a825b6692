/*
 * Works out whether to ask for permission to notify, and with which words and button. Three things
 * meet here: the permission that the system reports, the saved answer to the last banner, and a
 * flag in memory that a notification was held back since mounting. A held-back notification raises
 * the flag and has the permission read again; a permission that is sure clears both the flag and
 * the saved answer. The result is undefined whenever there is nothing to ask.
 */
import { useEffect, useState } from "react";
import * as z from "zod/mini";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { currentPlatform } from "@/renderer/design/foundation/current-platform";
import { useHasBeenTrue } from "@/renderer/design/foundation/hooks/use-has-been-true";
import { NotificationsIcon } from "@/renderer/design/foundation/icons/icons";
import type { NoticeBarContent } from "@/renderer/design/foundation/notices/notice-bar";
import { useNotificationPermission } from "@/renderer/pages/window-context/use-notification-permission";
import type { HostSystem } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { pageSetting } from "@/renderer/platform/settings/local-setting";
import { useOptionalStore, useStore } from "@/renderer/platform/state/use-store";

/** What the person last turned away. The permission is the computer's, and so is this answer, whoever signs in. */
const dismissalSetting = () =>
  pageSetting("duvo.notification-banner-dismissal", z.enum(["none", "request", "missed"]), "none");

/**
 * Asks for leave to notify. Dismissed, it comes back once: when the first notification is held back. After that, only a
 * permission that was given and is gone again brings it back.
 */
export function useNotificationBanner(
  permission: HostSystem["notificationPermission"],
  settings: HostSystem["notificationSettings"],
): NoticeBarContent | undefined {
  const track = useTrackAction();
  // Only an explicit false hides the banner. Without a settings store the value is undefined, and
  // the banner may show.
  const isSwitchedOff = useOptionalStore(settings)?.enabled === false;
  const { status, change } = useNotificationPermission(permission);
  // Not saved, so after a new mount it takes another held-back notification to raise it.
  const [missed, setMissed] = useState(false);
  // The function itself is the initial state, so the setting is created once for each mount.
  const [dismissal] = useState(dismissalSetting);
  const dismissed = useStore(dismissal);

  const { refetch } = status;
  useEffect(
    () =>
      permission?.onBlocked(() => {
        // The block may be the first sign that the permission has changed, so the status is
        // fetched again as well.
        setMissed(true);
        void refetch();
      }),
    [permission, refetch],
  );

  // A failed refetch can leave the former data in place, so "authorized" counts only without an
  // error.
  const isAuthorized = status.data === "authorized" && !status.isError;
  const wasDenied = useHasBeenTrue(status.data === "denied");
  // Windows says so in each run until it has held a notification back.
  const isSurelyAuthorized = isAuthorized && (wasDenied || currentPlatform() !== "windows");
  // After a permission that is sure, a later loss is news again. On Windows the first "authorized"
  // of a run doesn't clear the answer, or the banner could return in each run.
  useEffect(() => {
    if (!isSurelyAuthorized) return;
    setMissed(false);
    dismissal.set("none");
  }, [isSurelyAuthorized, dismissal]);

  // With "request" saved, the banner stays away until something is missed. With "missed" saved it
  // stays away even then.
  const isDismissed = dismissed === "missed" || (dismissed === "request" && !missed);
  if (status.isPending || isAuthorized || isSwitchedOff || isDismissed) return undefined;

  const denied = status.data === "denied";
  const { message, label } = notificationBannerText(denied, status.isError || change.isError, missed);
  // When the status couldn't be read, the button reads it again. When the change failed, it tries
  // that same change once more.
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
      onClick: track("notification_banner_dismiss", () => dismissal.set(missed ? "missed" : "request")),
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
  // A missed message changes the wording only. The button still depends on whether the system's
  // settings have to be opened.
  const usual = denied ? "app.banner.notifications_denied" : "app.banner.notifications";
  return {
    message: rendererCopy[missed ? "app.banner.notifications_missed" : usual],
    label: rendererCopy[denied ? "common.action.open_settings" : "app.banner.notifications_enable"],
  };
}
