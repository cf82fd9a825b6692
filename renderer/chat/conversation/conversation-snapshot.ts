import type { ChatState } from "@/renderer/chat/chat-state";
import type { OutgoingSend } from "@/renderer/chat/model/draft";
import type { Message } from "@/renderer/chat/model/message";
import type { TurnState, Typists } from "@/renderer/chat/model/turn";
import type { HistorySnapshot } from "./history-view";
import type { LoadedConversation } from "./loaded-conversation";
import type { ConversationStatus } from "./timeline";

export type ConversationSnapshot = Readonly<{
  status: ConversationStatus;
  isRestored: boolean;
  /** Nothing is missing up to the present. */
  isWhole: boolean;
  /** Oldest first, up to the present. */
  messages: readonly Message[];
  hasOlder: boolean;
  isLoadingOlder: boolean;
  /** Present while an older stretch is shown in place of `messages`. */
  history?: HistorySnapshot;
  sends: readonly OutgoingSend[];
  /** The first message that was unread when the conversation was opened, or that came unseen since then. */
  unreadBoundaryId?: string;
  /** What the viewer had read when the conversation was opened. Absent until its messages are up to date. */
  visitMark?: string;
  lastReadMessageId?: string;
  /** Whether the thread has other people. */
  isShared: boolean;
  /** The newest message that one of them has read. */
  readByOthersTo?: string;
  typists: Typists;
  turnState?: TurnState;
  /** Present while the service doesn't have the thread. */
  creation?: "creating" | "failed";
}>;

export function readConversation(
  threadId: string,
  { timeline, latest, history, reading }: LoadedConversation,
  { sends, typists, turns, creations, connectionStatus }: ChatState,
): ConversationSnapshot {
  return {
    status: timeline.status(),
    isRestored: timeline.status() === "restored",
    isWhole: timeline.isFresh() && connectionStatus.getSnapshot() === "live",
    messages: latest.shown(),
    hasOlder: latest.olderBeforeId !== undefined,
    isLoadingOlder: latest.olderRead !== undefined,
    history: history.snapshot(),
    sends: sends.of(threadId),
    unreadBoundaryId: reading.boundaryId(),
    visitMark: reading.visitMark(),
    lastReadMessageId: reading.ownMark(),
    isShared: reading.isShared(),
    readByOthersTo: reading.readByOthersTo(),
    typists: typists.of(threadId),
    turnState: turns.get(threadId),
    creation: creations.pendingStatus(threadId),
  };
}
