/*
 * Turns the conversation's messages, together with what the composer has under way, into rows and
 * draws them with a find bar above. A store made once per mount computes the rows from the
 * messages and from view settings such as hidden replies and expanded calls. The rows feed the
 * search, while the snapshot beside them says what can be loaded in either direction and where
 * reading left off.
 */
import { use, useMemo, useState, useSyncExternalStore } from "react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import { assistantAnswersEveryMessage, type Thread } from "@/renderer/chat/model/thread";
import type { ComposerState } from "@/renderer/composer/composer-model";
import { useDayClock } from "@/renderer/pages/chat-list/data/use-day-clock";
import { useToolCards } from "@/renderer/pages/window-context/panes/tool-cards";
import type { Observable } from "@/renderer/platform/state/observable";
import { useInSight } from "@/renderer/threads/thread-in-sight";
import type { Departures } from "@/renderer/transcript/motion/departures";
import { createTranscriptRowsStore } from "@/renderer/transcript/rows/transcript-rows-store";
import type { AskMode } from "@/renderer/transcript/selection/selection-ask";
import type { ThreadPeople } from "@/renderer/transcript/senders/thread-people";
import { Transcript } from "@/renderer/transcript/transcript";
import type { TranscriptActions } from "@/renderer/transcript/transcript-actions";
import {
  type ExpandedCalls,
  ExpandedCallsContext,
  IsOfflineContext,
} from "@/renderer/transcript/transcript-contexts";
import type { ThreadCall } from "./calls/use-thread-call";
import { FindBar } from "./find/find-bar";
import { useFindInConversation } from "./find/use-find-in-conversation";
import type { ConversationOpening } from "./opening/use-conversation-opening";
import { useReadAlong } from "./opening/use-read-along";
import { showsInSnapshot } from "./shows-in-snapshot";
import type { SidePanelState } from "./side/use-side-panel";
import { withUnderWay } from "./with-under-way";

type Props = Readonly<{
  conversation: Conversation;
  composer: Observable<ComposerState>;
  thread: Thread | undefined;
  people: ThreadPeople;
  actions: TranscriptActions;
  departures: Departures;
  opening: ConversationOpening;
  replies: Pick<SidePanelState["replies"], "areHidden" | "areAllHidden">;
  ask: AskMode | undefined;
  /** Nothing of the screen covers it. */
  isInView: boolean;
  marksRead: boolean;
  insetTop: number;
  insetBottom: Observable<number>;
  onViewChange: ThreadCall["onViewChange"];
  onLeave(): void;
}>;

/** The part of the screen that follows the messages, with the search through them. */
export function ConversationTranscript({
  conversation,
  composer,
  thread,
  opening,
  replies,
  isInView,
  marksRead,
  onViewChange,
  ...transcript
}: Props) {
  const toolCards = useToolCards();
  const { viewerId } = transcript.people;
  // Made on the first render only. Another conversation or viewer would not reach this store, so
  // it needs a new mount.
  const [store] = useState(() =>
    createTranscriptRowsStore(withUnderWay(conversation, composer), { viewerId, toolCards }),
  );
  const [expandedCalls, calls] = useExpandedCalls();
  const isOffline = use(IsOfflineContext);
  // React compares the results by identity and may call this several times for one render. The
  // store therefore has to return the same object for equal settings, although the settings are a
  // new literal each time.
  const { snapshot, rows } = useSyncExternalStore(store.subscribe, () =>
    store.getSnapshot({
      answersEveryMessage: thread !== undefined && assistantAnswersEveryMessage(thread),
      isOffline,
      threadKind: thread?.kind,
      pinnedMessages: thread?.pinnedMessages,
      hideReplies: replies.areHidden,
      hideAllReplies: replies.areAllHidden,
      expandedCalls,
    }),
  );
  // Searches the rows that are loaded, which is why the find bar is told below when there are more
  // in either direction.
  const find = useFindInConversation(rows, opening.showMatch, opening.leavePlace);

  // Set while an older stretch is open apart from the newest messages. Its own loading flags then
  // replace those of the snapshot.
  const history = snapshot.history?.status === "open" ? snapshot.history : undefined;
  // Until the newest page was read, only what has been written since is there.
  const { status } = snapshot;
  const { hasOlder } = history ?? snapshot;
  // While the first page is loading, the snapshot's status alone makes this true. With an older
  // stretch open, that status doesn't count.
  const isLoadingOlder = history ? history.isLoadingOlder : snapshot.isLoadingOlder || status === "loading";
  // Offered only after an error and with no older stretch open. The catch keeps a failed refresh
  // from becoming an unhandled rejection.
  const retryPast = () => void conversation.refresh().catch(showsInSnapshot);
  const newer = history && {
    status: history.newer.status,
    load: () => conversation.loadNewer().catch(showsInSnapshot),
    openLatest: opening.openLatest,
  };

  // Keeps its identity as long as onViewChange does, and stays unset where there is no such
  // handler.
  const onSelectionChange = useMemo(
    () => onViewChange && ((selection: string | undefined) => onViewChange({ selection })),
    [onViewChange],
  );

  const isInSight = useInSight(conversation.threadId, isInView);
  // While the opening is still seeking its place, messages that pass by don't count as read.
  const isReading = marksRead && !opening.isSeeking;
  // A function, so the place is looked up when it is asked for and not when this was drawn. No
  // place means that the view follows the newest message.
  const isFollowing = () => opening.place() === undefined;
  const { sight, leadToUnread } = opening;
  useReadAlong(conversation, { sight, isInSight, isReading, isFollowing, leadToUnread });

  // A new visit changes the key and mounts the transcript afresh, while the store, the search and
  // the expanded calls live out here and survive it. The spreads come first, so the properties
  // written after them win.
  return (
    <ExpandedCallsContext value={calls}>
      <FindBar {...find.bar} isPartial={hasOlder || newer !== undefined} />
      <Transcript
        key={opening.visit}
        {...transcript}
        {...opening.transcript}
        {...{ rows, hasOlder, isLoadingOlder, newer, isInSight, onSelectionChange }}
        unreadId={snapshot.unreadBoundaryId}
        now={useDayClock()}
        find={find.marks}
        appearance={thread?.appearance}
        onReturn={() => opening.onReturn(marksRead)}
        onLoadOlder={conversation.loadOlder}
        onRetryPast={!history && status === "error" ? retryPast : undefined}
      />
    </ExpandedCallsContext>
  );
}

/**
 * Returns the set for computing the rows, and apart from it an object of actions that never
 * changes. Those who read the actions from the context aren't drawn again when a call unfolds.
 */
function useExpandedCalls(): readonly [ReadonlySet<string>, ExpandedCalls] {
  const [expanded, setExpanded] = useState<ReadonlySet<string>>(new Set());
  const calls = useMemo(
    (): ExpandedCalls => ({
      // Copies the set, since React would take the same set, changed in place, for no change.
      expand: (callId) => setExpanded((ids) => new Set(ids).add(callId)),
      toggle: (callId) =>
        setExpanded((ids) => {
          // The result of delete tells whether the id was there. From a and b, toggling a leaves
          // b; toggling c deletes nothing, so c is added to both.
          const next = new Set(ids);
          return next.delete(callId) ? next : next.add(callId);
        }),
    }),
    [],
  );
  return [expanded, calls];
}
