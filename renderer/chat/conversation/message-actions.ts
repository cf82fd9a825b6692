import type { ActionApproval, ActionEmail } from "@/renderer/chat/api/approvals-api";
import type { EditOutcome } from "@/renderer/chat/api/messages-api";
import type { ChatState } from "@/renderer/chat/chat-state";
import type { DocumentEdit } from "@/renderer/chat/model/attachment";
import type { Message } from "@/renderer/chat/model/message";
import { log } from "@/renderer/chat/store/log";
import type { Edit } from "@/renderer/chat/store/proposals";
import { isAbortError } from "@/renderer/platform/async/abort";
import { createMutex } from "@/renderer/platform/async/mutex";

export type Pinning = Readonly<{
  pinMessage(messageId: string, cardId: string): Promise<void>;
  unpinMessage(pinId: string): Promise<void>;
}>;

const MESSAGE_FAILURE = "Chat message change failed";
const REACTION_FAILURE = "Chat reaction change failed";

/** A conversation's operations on messages that the service has. Those that change one run in the order asked for. */
export function createMessageActions(threadId: string, state: ChatState) {
  const { apis, rows, turns, pool, changes, receive, viewerId, now, signal } = state;
  const lock = createMutex();
  const memes = new Map<string, Promise<Message>>();
  const inTurn = <Result>(work: () => Promise<Result>) => pool.use(threadId, () => lock(work));

  function logged(message: string) {
    return (error: unknown): never => {
      if (!isAbortError(error) && !signal.aborted) log.error(message, { error });
      throw error;
    };
  }

  async function showWhileSaving(
    messageId: string,
    edit: Edit<Message>,
    save: () => Promise<Message | undefined>,
  ) {
    const withdraw = pool.get(threadId).propose(messageId, edit);
    let answer: Message | undefined;
    try {
      answer = await inTurn(save);
    } finally {
      changes.batch(() => {
        if (answer) receive(answer);
        withdraw();
      });
    }
  }

  /** What an approval changes shows in the tool's result, which its answer doesn't bring. */
  async function thenCatchUp<Result>(work: () => Promise<Result>): Promise<Result> {
    const result = await inTurn(work);
    pool.use(threadId, (conversation) => conversation.catchUp());
    return result;
  }

  const pinning: Pinning = {
    pinMessage: (messageId, cardId) =>
      inTurn(async () => rows.update(await apis.threads.pinMessage(threadId, messageId, cardId))),
    unpinMessage: (pinId) =>
      inTurn(async () => rows.update(await apis.threads.unpinMessage(threadId, pinId))),
  };

  return {
    pinning,

    /** Nothing when the thread has no such message. */
    async getMessage(messageId: string): Promise<Message | undefined> {
      const message = await apis.messages.message(threadId, messageId);
      if (message) receive(message);
      return message;
    },

    /** The root and its replies. */
    async replyChain(rootId: string, callSignal?: AbortSignal): Promise<readonly Message[]> {
      const messages = await apis.messages.replyChain(threadId, rootId, callSignal);
      changes.batch(() => messages.forEach(receive));
      return messages;
    },

    async editMessage(messageId: string, text: string): Promise<EditOutcome["kind"]> {
      let outcome: EditOutcome = { kind: "refused" };
      await showWhileSaving(
        messageId,
        (message) => withText(message, text),
        async () => {
          outcome = await apis.messages.edit(threadId, messageId, text);
          return outcome.kind === "saved" ? outcome.message : undefined;
        },
      ).catch(logged(MESSAGE_FAILURE));
      return outcome.kind;
    },

    deleteMessage(messageId: string): Promise<void> {
      const deletedAt = new Date(now());
      return showWhileSaving(
        messageId,
        (message) => (message.deletedAt ? message : { ...message, deletedAt }),
        () => apis.messages.delete(threadId, messageId),
      ).catch(logged(MESSAGE_FAILURE));
    },

    /** Without a reaction, takes the viewer's away. */
    setReaction: (messageId: string, reaction?: string): Promise<void> =>
      showWhileSaving(
        messageId,
        (message) => withReaction(message, viewerId, reaction),
        () => apis.messages.setReaction(threadId, messageId, reaction),
      ).catch(logged(REACTION_FAILURE)),

    /** A second call for the same message shares the running one. */
    memeMessage(messageId: string, clientId: string): Promise<Message> {
      const make = async () => {
        const meme = await apis.messages.meme(threadId, messageId, clientId);
        receive(meme);
        return meme;
      };
      const running = memes.get(messageId) ?? pool.use(threadId, make).finally(() => memes.delete(messageId));
      memes.set(messageId, running);
      return running;
    },

    /** The id of the thread to open, if there is one. */
    async openReferralChat(messageId: string): Promise<string | undefined> {
      const { message, thread } = await apis.messages.openReferralChat(threadId, messageId);
      changes.batch(() => {
        receive(message);
        if (thread) rows.put(thread);
      });
      return thread?.id ?? message.blocks.find((block) => block.type === "referralChatAction")?.threadId;
    },

    document: (attachmentId: string, edit?: DocumentEdit) =>
      apis.media.document(threadId, attachmentId, edit),

    /** Answers with the request's new status word. */
    approveAction: (toolUseId: string, approval: ActionApproval = {}) =>
      thenCatchUp(() => apis.approvals.approve(threadId, toolUseId, approval, signal)),

    saveActionEmail: (toolUseId: string, email: ActionEmail) =>
      thenCatchUp(() => apis.approvals.saveEmail(threadId, toolUseId, email, signal)),

    cancelPhoneCall: (callId: string) => inTurn(() => apis.messages.cancelPhoneCall(callId)),

    /** Ends the assistant's running turn. */
    async stop(): Promise<void> {
      const turn = turns.get(threadId)?.activeTurn;
      if (turn) await apis.messages.cancelTurn(threadId, turn.turnId);
    },
  };
}

function withReaction(message: Message, userId: string, reaction: string | undefined): Message {
  if (message.reactions.find((each) => each.userId === userId)?.reaction === reaction) return message;
  const others = message.reactions.filter((each) => each.userId !== userId);
  return { ...message, reactions: reaction ? [...others, { userId, reaction }] : others };
}

function withText(message: Message, text: string): Message {
  const [first, ...others] = message.blocks.filter(({ type }) => type === "text");
  const blocks = message.blocks.flatMap((block) => {
    if (block === first) return { type: "text" as const, text };
    return others.includes(block) ? [] : block;
  });
  // The previews may stand for the old text.
  return { ...message, blocks, linkPreviews: [] };
}
