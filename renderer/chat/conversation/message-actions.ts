import { type ActionApproval, ActionChangedError, type ActionEmail } from "@/renderer/chat/api/approvals-api";
import type { EditOutcome } from "@/renderer/chat/api/messages-api";
import type { ChatState } from "@/renderer/chat/chat-state";
import type { DocumentEdit } from "@/renderer/chat/model/attachment";
import type { ContentBlock, ToolDecision, ToolResultBlock } from "@/renderer/chat/model/content-block";
import { type Message, writtenTextOf } from "@/renderer/chat/model/message";
import type { PinnedMessage, Thread } from "@/renderer/chat/model/thread";
import { holds, keepUnchanged } from "@/renderer/chat/store/keep-unchanged";
import { log } from "@/renderer/chat/store/log";
import type { Edit } from "@/renderer/chat/store/proposals";
import {
  holdQuit,
  repeatUntilSettled,
  settleChange,
  settleStep,
} from "@/renderer/platform/api/settle-change";
import { isJsonObject } from "@/renderer/platform/api/wire-schemas";
import { isAbortError } from "@/renderer/platform/async/abort";
import { createMutex } from "@/renderer/platform/async/mutex";
import { idToReword } from "./unsent-words";

export type Pinning = Readonly<{
  pinMessage(messageId: string, cardId: string): Promise<void>;
  unpinMessage(pinId: string): Promise<void>;
}>;

/** What the assistant asks for, as the person has read it. */
export type ReadAction = Readonly<{
  messageId: string;
  decision?: ToolDecision;
  /** Whether the tool's result still says the same. */
  isStill(content: unknown): boolean;
}>;

/** The message has another text by now, such as after an edit on another device. */
export class MessageChangedError extends Error {
  override readonly name = "MessageChangedError";
  constructor(readonly text: string | undefined) {
    super("The message has another text by now");
  }
}

const MESSAGE_FAILURE = "Chat message change failed";
const REACTION_FAILURE = "Chat reaction change failed";

/** A conversation's operations on messages that the service has. Those that change one run in the order asked for. */
export function createMessageActions(threadId: string, state: ChatState) {
  const { apis, rows, turns, pool, changes, receive, viewerId, now, signal } = state;
  const lock = createMutex();
  const memes = new Map<string, Promise<Message>>();
  const approvals = new Map<string, Promise<string>>();
  const inTurn = <Result>(work: () => Promise<Result>) => pool.use(threadId, () => lock(work));

  function logged(message: string) {
    return (error: unknown): never => {
      if (!isAbortError(error) && !signal.aborted) log.error(message, { error });
      throw error;
    };
  }

  /**
   * Answers with the changed message, or with nothing where the service refused the change. One that `mayRepeat` is sent
   * again if it never arrived.
   */
  async function showWhileSaving(
    messageId: string,
    edit: Edit<Message>,
    save: () => Promise<Message | undefined>,
    mayRepeat = false,
  ): Promise<Message | undefined> {
    const findChanged = async () => {
      const message = await getMessage(messageId);
      return message && keepUnchanged(message, edit(message)) === message ? { message } : undefined;
    };
    const settle = () => settleStep(async () => ({ message: await save() }), findChanged, signal);
    const withdraw = pool.get(threadId).propose(messageId, edit);
    let answer: Message | undefined;
    try {
      const saving = inTurn(mayRepeat ? () => repeatUntilSettled(settle, signal) : settle);
      answer = (await holdQuit(saving)).message;
    } finally {
      changes.batch(() => {
        if (answer) receive(answer);
        withdraw();
      });
    }
    return answer;
  }

  /** A second call for the same thing shares the running one. */
  function once<Result>(running: Map<string, Promise<Result>>, id: string, work: () => Promise<Result>) {
    const result = running.get(id) ?? pool.use(threadId, work).finally(() => running.delete(id));
    running.set(id, result);
    return result;
  }

  async function getMessage(messageId: string): Promise<Message | undefined> {
    const message = await apis.messages.message(threadId, messageId);
    if (message) receive(message);
    return message;
  }

  async function toolResult(messageId: string, toolUseId: string): Promise<ToolResultBlock | undefined> {
    const isResult = (block: ContentBlock) => block.type === "toolResult" && block.toolUseId === toolUseId;
    return (await getMessage(messageId))?.blocks.findLast(isResult) as ToolResultBlock | undefined;
  }

  async function approve(toolUseId: string, approval: ActionApproval, read: ReadAction): Promise<string> {
    const give = await apis.approvals.prepare(threadId, toolUseId, approval, signal);
    // Before, the person may still have to sign for it.
    return holdQuit(giveAsRead(toolUseId, read, give));
  }

  async function giveAsRead(toolUseId: string, read: ReadAction, give: () => Promise<string>) {
    const asked = await toolResult(read.messageId, toolUseId);
    if (!asked) throw new Error("What was to be approved is gone");
    const isNews = (decision?: ToolDecision) =>
      decision !== undefined && decision.at.getTime() !== read.decision?.at.getTime();
    // Another device may have been faster.
    if (isNews(asked.decision) || !read.isStill(asked.content)) throw new ActionChangedError();
    const findStatus = async () => {
      const latest = await toolResult(read.messageId, toolUseId);
      if (!latest) return "unknown";
      return isNews(latest.decision) ? latest.decision?.outcome : undefined;
    };
    return settleChange(() => lock(give), findStatus, signal);
  }

  /** What an approval changes shows in the tool's result, which its answer doesn't bring. */
  function catchUp(): void {
    pool.use(threadId, (conversation) => conversation.catchUp());
  }

  async function changePins(
    change: () => Promise<Thread>,
    isDone: (pins: readonly PinnedMessage[]) => boolean,
  ): Promise<void> {
    const findChanged = async () => {
      const thread = await apis.threads.thread(threadId);
      return isDone(thread.pinnedMessages ?? []) ? thread : undefined;
    };
    rows.update(await settleChange(() => inTurn(change), findChanged, signal));
  }

  const pinning: Pinning = {
    pinMessage: (messageId, cardId) =>
      changePins(
        () => apis.threads.pinMessage(threadId, messageId, cardId),
        (pins) => pins.some((pin) => pin.messageId === messageId && pin.cardId === cardId),
      ),
    unpinMessage: (pinId) =>
      changePins(
        () => apis.threads.unpinMessage(threadId, pinId),
        (pins) => pins.every(({ id }) => id !== pinId),
      ),
  };

  return {
    pinning,

    /** Nothing when the thread has no such message. */
    getMessage,

    /** The root and its replies. */
    async replyChain(rootId: string, callSignal?: AbortSignal): Promise<readonly Message[]> {
      const messages = await apis.messages.replyChain(threadId, rootId, callSignal);
      changes.batch(() => messages.forEach(receive));
      return messages;
    },

    /**
     * Fails with a `MessageChangedError` where the message doesn't say `before` any more. One that may still be on its way
     * goes by its client id.
     */
    async editMessage(id: string, text: string, before?: string): Promise<EditOutcome["kind"]> {
      const idOrWait = idToReword(threadId, id, text, state);
      const isSent = typeof idOrWait === "string";
      const messageId = isSent ? idOrWait : await idOrWait;
      if (!messageId) return "saved";
      const saved = await showWhileSaving(
        messageId,
        (message) => withText(message, text),
        async () => {
          const latest = isSent && before !== undefined ? await getMessage(messageId) : undefined;
          const present = latest && !latest.deletedAt ? writtenTextOf(latest) : before;
          if (present?.trim() !== before?.trim()) throw new MessageChangedError(present);
          const outcome = await apis.messages.edit(threadId, messageId, text);
          return outcome.kind === "saved" ? outcome.message : undefined;
        },
      ).catch(logged(MESSAGE_FAILURE));
      return saved && !saved.deletedAt ? "saved" : "refused";
    },

    async deleteMessage(messageId: string): Promise<void> {
      const deletedAt = new Date(now());
      await showWhileSaving(
        messageId,
        (message) => (message.deletedAt ? message : { ...message, deletedAt }),
        () => apis.messages.delete(threadId, messageId),
        true,
      ).catch(logged(MESSAGE_FAILURE));
    },

    /** Without a reaction, takes the viewer's away. */
    async setReaction(messageId: string, reaction?: string): Promise<void> {
      await showWhileSaving(
        messageId,
        (message) => withReaction(message, viewerId, reaction),
        () => apis.messages.setReaction(threadId, messageId, reaction),
        true,
      ).catch(logged(REACTION_FAILURE));
    },

    memeMessage: (messageId: string, clientId: string): Promise<Message> =>
      once(memes, messageId, async () => {
        const meme = await holdQuit(apis.messages.meme(threadId, messageId, clientId));
        receive(meme);
        return meme;
      }),

    /** The id of the thread to open, if there is one. */
    async openReferralChat(messageId: string): Promise<string | undefined> {
      const open = () => apis.messages.openReferralChat(threadId, messageId);
      const { message, thread } = await repeatUntilSettled(open, signal);
      changes.batch(() => {
        receive(message);
        if (thread) rows.put(thread);
      });
      return thread?.id ?? message.blocks.find((block) => block.type === "referralChatAction")?.threadId;
    },

    document(attachmentId: string, edit?: DocumentEdit) {
      const document = apis.media.document(threadId, attachmentId, edit);
      return edit ? holdQuit(document) : document;
    },

    /** Answers with the request's new status word. Only what was read is approved, or else an `ActionChangedError`. */
    approveAction: (toolUseId: string, approval: ActionApproval, read: ReadAction): Promise<string> =>
      once(approvals, toolUseId, () => approve(toolUseId, approval, read).finally(catchUp)),

    async saveActionEmail(toolUseId: string, email: ActionEmail, messageId: string): Promise<void> {
      const save = () => inTurn(() => apis.approvals.saveEmail(threadId, toolUseId, email, signal));
      // Never again: an approval that came after it would be taken back.
      const findSaved = async () => {
        const { content } = (await toolResult(messageId, toolUseId)) ?? {};
        const saved = isJsonObject(content) && content.email;
        return isJsonObject(saved) && holds(saved, email) ? "saved" : undefined;
      };
      await settleChange(save, findSaved, signal);
      catchUp();
    },

    async cancelPhoneCall(callId: string, messageId: string): Promise<void> {
      const cancel = () => inTurn(() => apis.messages.cancelPhoneCall(callId).then(() => "cancelled"));
      const findEnd = async () => {
        const state = (await getMessage(messageId))?.phoneCall?.state;
        return state && ["cancelled", "ended", "failed"].includes(state) ? state : undefined;
      };
      await settleChange(cancel, findEnd, signal);
    },

    /** Ends the assistant's running turn. */
    async stop(): Promise<void> {
      const turn = turns.get(threadId)?.activeTurn;
      if (turn) await holdQuit(apis.messages.cancelTurn(threadId, turn.turnId));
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
