import type { PinnedMessage, Thread } from "@/renderer/chat/model/thread";

/** What the screen knows of a thread beyond its conversation. */
export type TranscriptRowOptions = Readonly<{
  /** The assistant is then shown at work from the moment of a send, before its turn has begun. */
  answersEveryMessage?: boolean;
  /** Sends wait because the service can't be reached, and nobody is shown at work under one. */
  isOffline?: boolean;
  threadKind?: Thread["kind"] | undefined;
  pinnedMessages?: readonly Pick<PinnedMessage, "messageId" | "cardId">[];
  /** Replies leave only a badge on the message that they answer. */
  hideReplies?: boolean;
  /** Also those that are said to the viewer. */
  hideAllReplies?: boolean;
  /** The rows are one message and its replies, so no badge leads there. */
  isReplyChain?: boolean;
  /** The calls whose transcripts are shown line by line, and the runs of people who joined. */
  expandedCalls?: ReadonlySet<string>;
}>;

/** Options with the same key give the same rows. */
export function transcriptOptionsKey(options: TranscriptRowOptions): string {
  const {
    answersEveryMessage = false,
    isOffline = false,
    threadKind = "",
    pinnedMessages = [],
    hideReplies = false,
    hideAllReplies = false,
    isReplyChain = false,
    expandedCalls = [],
  } = options;
  const pins = pinnedMessages.map(({ messageId, cardId }) => `${messageId}/${cardId}`);
  const folding = [hideReplies, hideAllReplies, isReplyChain];
  return [answersEveryMessage, isOffline, threadKind, pins, ...folding, [...expandedCalls]].join(":");
}
