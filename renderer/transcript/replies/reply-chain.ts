/*
 * Gives one message and its replies as an observable snapshot, joined from two sources: what a
 * read from the service returned, kept in `reading`, and what the conversation holds at the
 * moment. Subscribers hear of changes in either. The join is made anew on each `getSnapshot`,
 * which returns the earlier object while nothing in the chain has changed. One abort signal
 * belongs to each read, and a newer `read` or `stop` ends it.
 */
import { createLogger } from "@/packages/log/logger";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import type { Message } from "@/renderer/chat/model/message";
import { readUntilAnswered, type ServiceReach } from "@/renderer/platform/api/retries";
import { anyOf } from "@/renderer/platform/state/emitter";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { areSameItems, haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import { branchRootOf, isSaid } from "@/renderer/transcript/rows/message-index";

type ReplyChainReading = Readonly<{
  /** Kept when a later read fails. */
  messages: readonly Message[];
  isReading: boolean;
  /**
   * True while retries go on in the background; an answer to one of them clears it.
   */
  hasFailed: boolean;
}>;

/** One message and its replies, as the conversation that a transcript's rows are made of. */
export type ReplyChain = Observable<ConversationSnapshot> &
  Readonly<{
    reading: Observable<ReplyChainReading>;
    /** Ends the read before it. */
    read(): Promise<void>;
    stop(): void;
  }>;

type Source = Pick<Conversation, "getSnapshot" | "subscribe" | "replyChain">;

const log = createLogger("conversation");

/** Joins what the service has of a chain with what the conversation hears, which may have loaded only a part of it. */
export function createReplyChain(conversation: Source, rootId: string, reach: ServiceReach): ReplyChain {
  // Says that it is reading before anything was asked, so whoever creates a chain has to call
  // `read`.
  const reading = createObservableValue<ReplyChainReading>({
    messages: [],
    isReading: true,
    hasFailed: false,
  });
  let current: AbortController | undefined;
  let last: ConversationSnapshot | undefined;

  return {
    reading,
    async read() {
      current?.abort();
      current = new AbortController();
      // Held in a constant, because `current` may belong to a newer read by the time this one is
      // answered.
      const { signal } = current;
      reading.set({ ...reading.getSnapshot(), isReading: true, hasFailed: false });
      const ask = () => conversation.replyChain(rootId, signal);
      const take = (messages: readonly Message[]) =>
        signal.aborted || reading.set({ messages, isReading: false, hasFailed: false });
      try {
        take(await ask());
      } catch (failure) {
        // A read that was ended is no failure, and `reading` may already describe the next one.
        if (signal.aborted) return;
        log.warning("Could not read a reply chain", { error: failure });
        reading.set({ ...reading.getSnapshot(), isReading: false, hasFailed: true });
        // Not awaited, so `read` settles after its first attempt. The retries share its signal,
        // and a rejection is dropped because the failure is already recorded.
        readUntilAnswered(ask, { reach, signal, failure }).then(take, () => {});
      }
    },
    stop: () => current?.abort(),
    getSnapshot() {
      const next = chainOf(conversation.getSnapshot(), reading.getSnapshot().messages);
      last = last && haveSameMembers(last, next) ? last : next;
      return last;
    },
    subscribe: anyOf(conversation, reading).subscribe,
  };

  /** While another part of the chat streams, this must give the same lists. */
  function chainOf(whole: ConversationSnapshot, read: readonly Message[]): ConversationSnapshot {
    const { history, isShared, readByOthersTo } = whole;
    // The order decides which copy of a message stays: what was heard replaces what was read, and
    // the live messages come last.
    const messages = inOrder([
      ...read,
      ...(history?.status === "open" ? history.messages.filter(isInChain) : []),
      ...whole.messages.filter(isInChain),
    ]);
    // Replies to any message of the chain count, not just those to its root.
    const sends = whole.sends.filter(({ replyTo }) => messages.some(({ id }) => id === replyTo?.messageId));
    return {
      ...NOTHING_ELSE,
      messages: last && areSameItems(last.messages, messages) ? last.messages : messages,
      sends: last && areSameItems(last.sends, sends) ? last.sends : sends,
      isShared,
      readByOthersTo,
    };
  }

  function isInChain(message: Message): boolean {
    return message.id === rootId || message.conversationBranchId === rootId;
  }
}

export function replyCountOf(messages: readonly Message[]): number {
  return messages.filter((message) => isSaid(message) && branchRootOf(message)).length;
}

/**
 * One constant, so that `typists` is the same object in each snapshot and can't make equal chains
 * look different.
 */
const NOTHING_ELSE = {
  status: "live",
  isRestored: false,
  isWhole: true,
  hasOlder: false,
  isLoadingOlder: false,
  typists: { typists: [], coversVesk: false },
} as const;

/** Each message once, as it was given last. */
function inOrder(messages: readonly Message[]): Message[] {
  // A map keeps the last value set for a key: a read 5 followed by an edited 5 leaves the edited
  // one. Ids are then compared as text.
  const byId = new Map(messages.map((message) => [message.id, message]));
  return [...byId.values()].sort((one, other) => (one.id < other.id ? -1 : 1));
}
