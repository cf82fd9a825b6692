/*
 * Shows the archived threads as a growing list of rows, and carries a request to delete from the
 * press through the confirmation to the removal itself. The threads and the sets derived from them
 * are computed from the list snapshot; the component's own state is the pending question, in
 * `confirming`. A press on delete stores targets there, the dialog asks, and `confirm` hands those
 * that are still removable to useArchivedChatActions. That hook in turn reports which ids are
 * being removed and what failed, which feeds the rows, the notice and the button for deleting all.
 */
import { useMemo, useRef, useState } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { archivedThreads } from "@/renderer/chat/model/thread-order";
import { isListSettled } from "@/renderer/chat/threads/list-reader";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { useFocusSuccessor } from "@/renderer/design/composites/fields/use-focus-successor";
import { useGrowingList } from "@/renderer/design/composites/layout/use-growing-list";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useHasBeenTrue } from "@/renderer/design/foundation/hooks/use-has-been-true";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { PageHeader } from "@/renderer/design/foundation/typography/page-header";
import { NONE, type ParticipantsByThreadId } from "@/renderer/pages/chat-list/model/participants";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useTitleAmongWorkspaces } from "@/renderer/threads/use-title-among-workspaces";
import { ArchivedChatRow } from "./archived-chat-row";
import styles from "./archived-chats-list.module.css";
import { ArchivedChatsStatus } from "./archived-chats-status";
import { ArchivedDeleteDialog, type Confirming } from "./archived-delete-dialog";
import { type RemovalTarget, threadRemovalFor } from "./thread-removal";
import {
  ARCHIVED_FAILURE_KEYS,
  type ArchivedChatOperations,
  useArchivedChatActions,
} from "./use-archived-chat-actions";

type Props = ArchivedChatOperations &
  Readonly<{
    /** The whole list, of which the archived threads are shown. */
    list: Pick<
      ThreadListSnapshot,
      "status" | "threads" | "busyIds" | "draftByThreadId" | "undeliveredByThreadId"
    >;
    /**
     * A thread without an entry here gets the shared `NONE` for its row, so the missing value
     * doesn't become a new array on each render and defeat the row's memo.
     */
    participants: ParticipantsByThreadId;
    currentUserId: string;
    onRetry(): void;
    onOpen(threadId: string): void;
    /** For loading a row's participants no sooner than it is seen. Should keep its identity. */
    onRowVisible?(threadId: string): void;
  }>;

/** The archived chats, to open, to restore or to remove for good. It fills a pane. */
export function ArchivedChatsList(props: Props) {
  const { list, participants, currentUserId, onRetry, onRowVisible } = props;
  const track = useTrackAction();
  const screen = useRef<HTMLDivElement>(null);
  // Goes to the dialog as its final focus. The button that opened the dialog may have gone with
  // its row by then, so the focus can't simply return there.
  const focusSuccessor = useFocusSuccessor(screen);
  // Caps how many rows are rendered, not how many chats are handled: with a limit of 50 and 80
  // removable chats, deleting all still covers 80. `more` is placed after the rows while some are
  // left out.
  const { limit, more } = useGrowingList();
  const { failing, failed, removingIds, restore, remove } = useArchivedChatActions(props);
  // Marks the screen for fading in only if loading was seen here. When it is false, the `||
  // undefined` below leaves the attribute out altogether.
  const wasLoading = useHasBeenTrue(list.status === "loading");
  const archived = useMemo(() => archivedThreads(list.threads), [list.threads]);
  // Keyed by thread id and built from archived threads alone, so a thread that is restored drops
  // out by itself. Its size also decides whether rows without a delete button keep an empty slot
  // for one.
  const removable = useMemo(() => removalTargets(archived, currentUserId), [archived, currentUserId]);

  const [confirming, setConfirming] = useState<Confirming>();
  // Narrows the question to what can still be removed. If three chats were asked about and one has
  // been restored meanwhile, two remain, and the dialog's count follows. Chats archived since the
  // question was asked aren't added.
  const remaining = confirming?.targets.filter(({ threadId }) => removable.has(threadId));
  // Setting state while rendering makes React render again at once, before anything is shown. It
  // can't loop, because `remaining` is undefined once `confirming` is, and undefined is not a
  // length of 0.
  if (remaining?.length === 0) setConfirming(undefined);

  // Gives the memoized rows one lasting function, even if the parent passes a new `onOpen` with
  // each render.
  const open = useStableCallback(props.onOpen);
  const titleAmongWorkspaces = useTitleAmongWorkspaces();
  const titleOf = (thread: Thread) =>
    titleAmongWorkspaces(thread, participants.get(thread.id), currentUserId);
  // Stable for the rows' sake, yet it works with the latest `removable` and titles. The title is
  // fixed at this moment, so the dialog goes on naming the chat as it was when the person pressed.
  const askToRemove = useStableCallback((thread: Thread) => {
    // The thread may have stopped being removable between the render and the press, and then no
    // question is asked.
    const target = removable.get(thread.id);
    if (target) setConfirming({ kind: "one", targets: [target], title: titleOf(thread) });
  });

  function confirm() {
    if (!remaining) return;
    // Matters for a single chat only, where it picks between having left and having deleted. The
    // message for all chats gives the count instead, whatever mix of leaving and deleting it was.
    const isLeft = remaining.every(({ removal }) => removal.kind === "leave");
    const message =
      confirming?.kind === "all"
        ? rendererCopy["archived.delete_all.done"]({ count: remaining.length })
        : rendererCopy[isLeft ? "chat.notice.left_you" : "chat.deleted"];
    // The promise can be dropped, because `remove` collects the rejections of its targets and
    // reports them itself.
    void remove(remaining, message);
  }

  // The cache may hold only some of the chats, and "all" must mean all.
  const deleteAll = list.status === "ready" && removable.size > 0 && (
    <Button
      variant="secondary"
      size="small"
      destructive
      disabled={[...removable.keys()].some((id) => list.busyIds.has(id) || removingIds.has(id))}
      focusableWhenDisabled
      onClick={track("delete_all_threads", () =>
        setConfirming({ kind: "all", targets: [...removable.values()] }),
      )}
    >
      {rendererCopy["archived.action.delete_all"]}
    </Button>
  );

  return (
    <div ref={screen} className={styles.screen} tabIndex={-1} data-fades-in={wasLoading || undefined}>
      <PageHeader actions={deleteAll}>{rendererCopy["settings.chats.archived"]}</PageHeader>
      <Reveal open={failing}>
        {failed && <Notice className={styles.notice}>{rendererCopy[ARCHIVED_FAILURE_KEYS[failed]]}</Notice>}
      </Reveal>
      {isListSettled(list) && archived.length > 0 ? (
        <div className={styles.arriving}>
          <ul className={styles.rows}>
            {archived.slice(0, limit).map((thread) => (
              <ArchivedChatRow
                key={thread.id}
                thread={thread}
                title={titleOf(thread)}
                participants={participants.get(thread.id) ?? NONE}
                draft={list.draftByThreadId.get(thread.id)}
                undelivered={list.undeliveredByThreadId.get(thread.id)}
                currentUserId={currentUserId}
                busy={list.busyIds.has(thread.id)}
                removing={removingIds.has(thread.id)}
                holdsDeleteSlot={removable.size > 0}
                onOpen={open}
                onRestore={restore}
                onDelete={removable.has(thread.id) ? askToRemove : undefined}
                onVisible={onRowVisible}
              />
            ))}
          </ul>
          {archived.length > limit && more}
        </div>
      ) : (
        <ArchivedChatsStatus key={list.status} status={list.status} onRetry={onRetry} />
      )}
      <ArchivedDeleteDialog
        confirming={confirming}
        count={remaining?.length}
        open={confirming !== undefined}
        onClose={() => setConfirming(undefined)}
        onConfirm={confirm}
        finalFocus={focusSuccessor}
      />
    </div>
  );
}

/**
 * Leaves out threads the viewer has no way to remove, so being in the map is the test for offering
 * delete. The map keeps the order of the threads.
 */
function removalTargets(threads: readonly Thread[], viewerId: string): ReadonlyMap<string, RemovalTarget> {
  const targets = new Map<string, RemovalTarget>();
  for (const thread of threads) {
    const removal = threadRemovalFor(thread, viewerId);
    if (removal) targets.set(thread.id, { threadId: thread.id, removal });
  }
  return targets;
}
