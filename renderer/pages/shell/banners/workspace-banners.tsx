import { useState } from "react";
import { isInAnyCall, type SessionCalls } from "@/renderer/calls/hooks/session-calls";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { RefreshIcon, WarningIcon } from "@/renderer/design/foundation/icons/icons";
import { NoticeBar, type NoticeBarContent } from "@/renderer/design/foundation/notices/notice-bar";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { useUpdateBanner } from "@/renderer/pages/session/update-banner";
import { useStillChange } from "@/renderer/pages/window-context/use-calm-change";
import { useConnectionTrouble } from "@/renderer/pages/window-context/use-connection-trouble";
import type { HostSystem } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { saveAndReload } from "@/renderer/platform/page-events";
import { useStore } from "@/renderer/platform/state/use-store";
import { useNotificationBanner } from "./use-notification-banner";
import { useStrandedBanner } from "./use-stranded-banner";
import styles from "./workspace-banners.module.css";

type Props = Readonly<{
  chat: Pick<ChatEngine, "connection" | "storage"> & Parameters<typeof useStrandedBanner>[0];
  system: Pick<HostSystem, "appUpdate" | "notificationPermission" | "notificationSettings">;
  calls: SessionCalls;
}>;

/** One banner at a time: what stands in the person's way comes before what is only offered. */
export function WorkspaceBanners({ chat, system, calls }: Props) {
  const track = useTrackAction();
  const [asksToLeave, setAsksToLeave] = useState(false);
  const isOutdated = useStore(chat.storage) !== "current";
  const trouble = useStillChange(useConnectionTrouble(chat.connection));
  const stranded = useStrandedBanner(chat);
  const update = useUpdateBanner(system.appUpdate);
  const notifications = useNotificationBanner(system.notificationPermission, system.notificationSettings);

  const outdated: NoticeBarContent | false = isOutdated && {
    tone: "accent",
    message: rendererCopy["app.banner.outdated"],
    action: {
      icon: <RefreshIcon size={14} />,
      label: rendererCopy["app.banner.reload"],
      onClick: track("reload_to_update", () => {
        if (isInAnyCall(calls)) setAsksToLeave(true);
        else void saveAndReload();
      }),
    },
  };
  const disconnected = trouble && {
    icon: <WarningIcon size={16} />,
    message: rendererCopy[`app.banner.${trouble}`],
  };
  const content = outdated || disconnected || stranded || update?.content || notifications;
  return (
    <>
      <NoticeBar open={content !== undefined} content={content} atWindowTop className={styles.banner} />
      <ConfirmDialog
        open={asksToLeave}
        onOpenChange={setAsksToLeave}
        title={rendererCopy["app.banner.reload"]}
        description={rendererCopy["group_call.switch_message"]}
        confirmLabel={rendererCopy["app.banner.reload"]}
        destructive={false}
        onConfirm={() => void saveAndReload()}
      />
    </>
  );
}
