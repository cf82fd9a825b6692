/*
 * Gathers every possible banner of the window, picks the first that applies and shows it in one
 * bar. The pick goes through a hook that may hold a change back for a moment, while a count of
 * dismissals lets what the person sends away go at once. The reload button can lead through two
 * questions, first about leaving a call and then about discarding unsaved input. The dialogs are
 * drawn beside the bar, so they don't depend on which banner it shows.
 */
import { useEffect, useState } from "react";
import { isInAnyCall, type SessionCalls } from "@/renderer/calls/hooks/session-calls";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import { DiscardDialog } from "@/renderer/design/composites/dialogs/discard-dialog";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { RefreshIcon, WarningIcon } from "@/renderer/design/foundation/icons/icons";
import { NoticeBar, type NoticeBarContent } from "@/renderer/design/foundation/notices/notice-bar";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { useUpdateBanner } from "@/renderer/pages/session/update-banner";
import { useUpdateRequiredBanner } from "@/renderer/pages/session/update-required-gate";
import { useHasUnsaved } from "@/renderer/pages/session/use-has-unsaved";
import { useConnectionTrouble } from "@/renderer/pages/window-context/use-connection-trouble";
import { useStillChange } from "@/renderer/pages/window-context/use-still-change";
import type { HostSystem } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { saveAndReload } from "@/renderer/platform/page-events";
import type { UnsavedForms } from "@/renderer/platform/state/unsaved-forms";
import { useOptionalStore, useStore } from "@/renderer/platform/state/use-store";
import { useNotificationBanner } from "./use-notification-banner";
import { useStrandedBanner } from "./use-stranded-banner";
import styles from "./workspace-banners.module.css";

/**
 * Applies to being offline only; other trouble with the connection isn't held back by it.
 */
const OFFLINE_AFTER_MS = 5_000;

type Props = Readonly<{
  chat: Pick<ChatEngine, "connection" | "storage"> & Parameters<typeof useStrandedBanner>[0];
  system: Pick<
    HostSystem,
    "appUpdate" | "lostWork" | "notificationPermission" | "notificationSettings" | "updateRequirement"
  >;
  calls: SessionCalls;
  unsavedForms: Pick<UnsavedForms, "count">;
}>;

/** One banner at a time: what stands in the person's way comes before what is only offered. */
export function WorkspaceBanners({ chat, system, calls, unsavedForms }: Props) {
  const track = useTrackAction();
  const [asksToLeave, setAsksToLeave] = useState(false);
  const [asksToDiscard, setAsksToDiscard] = useState(false);
  // Only a change of this number matters: it tells useStillChange that the person acted.
  const [dismissals, setDismissals] = useState(0);
  const hasUnsaved = useHasUnsaved(unsavedForms);
  const hasLost = useOptionalStore(system.lostWork);
  // Each status other than "current" asks for a reload.
  const isOutdated = useStore(chat.storage) !== "current";
  const trouble = useLongTrouble(chat.connection);
  const countDismissal = () => setDismissals((count) => count + 1);
  // A stranded draft goes only when its question is confirmed, after the click in the bar, so that
  // moment has to count as a dismissal too.
  const stranded = useStrandedBanner(chat, countDismissal);
  const update = useUpdateBanner(system.appUpdate);
  const requiredUpdate = useUpdateRequiredBanner(system.updateRequirement);
  const notifications = useNotificationBanner(system.notificationPermission, system.notificationSettings);

  // Reached directly, or after the person has agreed to leave the call. Unsaved input is asked
  // about last, right before the page would go.
  function reload(): void {
    if (hasUnsaved) setAsksToDiscard(true);
    else void saveAndReload();
  }
  // The order of the keys is the order of importance, as the search below takes the first that is
  // set. A lost connection, for example, hides a pending offer to notify. A new banner belongs
  // where its weight puts it.
  const banners: Readonly<Record<string, NoticeBarContent | false | undefined>> = {
    requiredUpdate,
    outdated: isOutdated && {
      tone: "accent",
      message: rendererCopy["app.banner.outdated"],
      action: {
        icon: <RefreshIcon size={14} />,
        label: rendererCopy["app.banner.reload"],
        onClick: track("reload_to_update", () => (isInAnyCall(calls) ? setAsksToLeave(true) : reload())),
      },
    },
    disconnected: trouble && {
      icon: <WarningIcon size={16} />,
      message: rendererCopy[`app.banner.${trouble}`],
    },
    lost: hasLost && {
      icon: <WarningIcon size={16} />,
      message: rendererCopy["app.banner.lost_work"],
      dismiss: {
        label: rendererCopy["common.action.dismiss"],
        onClick: track("lost_work_dismiss", () => system.lostWork?.forget()),
      },
    },
    stranded: stranded.content,
    update: update?.content,
    notifications,
  };
  const latest = Object.keys(banners).find((name) => banners[name]);
  // May still name the former banner while the hand moves. Only the name is delayed.
  const shown = useStillChange(latest, dismissals);
  // Looked up afresh by name, so new words within the same banner appear without a wait. If that
  // banner has ended meanwhile, there is no content, though the bar is still open.
  const content = shown !== undefined && banners[shown];
  return (
    <>
      <NoticeBar
        open={shown !== undefined}
        content={content ? { id: shown, ...content, dismiss: dismissOf(content) } : undefined}
        atWindowTop
        className={styles.banner}
      />
      <ConfirmDialog
        open={asksToLeave}
        onOpenChange={setAsksToLeave}
        title={rendererCopy["app.banner.reload"]}
        description={rendererCopy["group_call.switch_message"]}
        confirmLabel={rendererCopy["app.banner.reload"]}
        destructive={false}
        onConfirm={reload}
      />
      {stranded.question}
      <DiscardDialog
        open={asksToDiscard}
        onOpenChange={setAsksToDiscard}
        onConfirm={() => void saveAndReload()}
      />
    </>
  );

  /** What the person sends away goes at once. */
  function dismissOf({ dismiss }: NoticeBarContent): NoticeBarContent["dismiss"] {
    // A banner without a dismiss button must not gain one here.
    if (!dismiss) return undefined;
    const onClick = () => {
      // The banner's own handler comes first, and the count then lets the bar follow without
      // waiting for a still hand.
      dismiss.onClick();
      countDismissal();
    };
    return { ...dismiss, onClick };
  }
}

/** The bar moves the whole window, and most losses of the network are over in a moment. */
function useLongTrouble(connection: ChatEngine["connection"]): ReturnType<typeof useConnectionTrouble> {
  const trouble = useConnectionTrouble(connection);
  // Reduced to yes or no, so that going from one kind of trouble to another doesn't restart the
  // timer.
  const isTroubled = trouble !== undefined;
  const [isLong, setLong] = useState(false);
  useEffect(() => {
    if (!isTroubled) return;
    const timer = setTimeout(() => setLong(true), OFFLINE_AFTER_MS);
    // Runs when the trouble ends or the component goes. A loss of 4 s never reaches the limit, and
    // the next one starts again from zero.
    return () => {
      clearTimeout(timer);
      setLong(false);
    };
  }, [isTroubled]);
  return trouble === "offline" && !isLong ? undefined : trouble;
}
