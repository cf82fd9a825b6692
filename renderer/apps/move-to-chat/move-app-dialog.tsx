import { useState } from "react";
import { AppArtIcon } from "@/renderer/apps/art/app-icons";
import type { AppRecord } from "@/renderer/apps/records/app-record";
import { appDisplayTitle, canMoveApp } from "@/renderer/apps/records/app-state";
import { isAgentId } from "@/renderer/chat/model/members";
import type { Thread } from "@/renderer/chat/model/thread";
import { orderThreadsForList } from "@/renderer/chat/model/thread-order";
import type { ThreadsStore } from "@/renderer/chat/threads/threads-store";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { DialogFill, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import {
  needsThreadParticipants,
  useThreadParticipants,
} from "@/renderer/threads/members/use-thread-participants";
import { ThreadPickerList } from "@/renderer/threads/thread-picker-list";
import { useTitleAmongWorkspaces } from "@/renderer/threads/use-title-among-workspaces";
import styles from "./move-app-dialog.module.css";

export type MoveAppDialogProps = Readonly<{
  /** Open while there is one. */
  app: AppRecord | undefined;
  threads: ThreadsStore;
  viewerId: string;
  /** Settles when the move has ended, however it went. */
  onMove(app: AppRecord, threadId: string): Promise<void>;
  onClose(): void;
}>;

/** A move that takes longer goes on behind the closed dialog. */
const WAIT_MS = 3000;

export function MoveAppDialog(props: MoveAppDialogProps) {
  const app = useLastDefined(props.app);
  return (
    <Dialog size="compact" open={props.app !== undefined} onOpenChange={props.onClose}>
      <AnalyticsScreen name="WidgetMove">
        {app && <Targets key={app.id} {...props} app={app} />}
      </AnalyticsScreen>
    </Dialog>
  );
}

function Targets({
  app,
  threads,
  viewerId,
  onMove,
  onClose,
}: MoveAppDialogProps & Readonly<{ app: AppRecord }>) {
  const [pendingId, setPendingId] = useState<string>();
  const [askedId, setAskedId] = useState<string>();
  const shownId = useLastDefined(askedId);
  const track = useTrackAction();

  function pick(threadId: string): void {
    const keepers = [viewerId, ...(threads.peek(threadId)?.participantIds ?? [])];
    const isLost = threads
      .peek(app.threadId)
      ?.participantIds.some((id) => !keepers.includes(id) && !isAgentId(id));
    if (isLost && canMoveApp(app)) setAskedId(threadId);
    else void moveTo(threadId);
  }

  async function moveTo(threadId: string): Promise<void> {
    // The notice says so.
    if (!canMoveApp(app)) return;
    setPendingId(threadId);
    const hasWaited = new Promise((resolve) => setTimeout(resolve, WAIT_MS));
    await Promise.race([onMove(app, threadId), hasWaited]);
    onClose();
  }

  return (
    <>
      <DialogHeader
        title={rendererCopy["widget.move.title"]}
        description={rendererCopy["widget.move.description"]}
      >
        <span className={styles.app}>
          <AppArtIcon app={app} />
          <span dir="auto" className={textLineStyles.line}>
            {appDisplayTitle(app)}
          </span>
        </span>
        <Reveal open={!canMoveApp(app)}>
          <Notice>{rendererCopy["widget.move.unavailable"]}</Notice>
        </Reveal>
      </DialogHeader>
      <DialogFill>
        <ThreadPickerList
          fills
          picksSend
          threads={threads}
          select={(all) => threadsToMoveTo(all, app)}
          viewerId={viewerId}
          pendingId={pendingId}
          onPick={track("move_to_thread", pick)}
          onClose={() => pendingId === undefined && onClose()}
          searchLabel={rendererCopy["common.search.placeholder"]}
          emptyLabel={rendererCopy["widget.move.empty"]}
        />
      </DialogFill>
      <ConfirmDialog
        open={askedId !== undefined}
        onOpenChange={() => setAskedId(undefined)}
        title={rendererCopy["widget.move.title"]}
        description={<Consequence {...{ app, threads, viewerId }} targetId={shownId} />}
        confirmLabel={rendererCopy["widget.move.action"]}
        onConfirm={() => askedId && void moveTo(askedId)}
      />
    </>
  );
}

type ConsequenceProps = Pick<MoveAppDialogProps, "threads" | "viewerId"> &
  Readonly<{ app: AppRecord; targetId: string | undefined }>;

function Consequence({ app, threads, viewerId, targetId = "" }: ConsequenceProps) {
  const chats = [targetId, app.threadId].flatMap((id) => threads.peek(id) ?? []);
  const participants = useThreadParticipants(threads, chats.filter(needsThreadParticipants));
  const titleOf = useTitleAmongWorkspaces();
  const [target = "", chat = ""] = chats.map((each) => titleOf(each, participants.get(each.id), viewerId));
  return rendererCopy["widget.move.confirmation_message"]({ app: appDisplayTitle(app), target, chat });
}

/** The chats of the list, without those that take no apps. */
function threadsToMoveTo(threads: readonly Thread[], app: AppRecord): readonly Thread[] {
  return orderThreadsForList(threads).filter(
    ({ id, callOnly, externalChannel }) => id !== app.threadId && !callOnly && !externalChannel,
  );
}
