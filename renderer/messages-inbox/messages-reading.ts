/*
 * Loads the pages of a conversation, searches the history and turns a typed recipient into a
 * conversation id, apart from the polled list. `read`, `search` and `compose` take the
 * connection's signal first and check it again after waiting, so an answer that outlives its
 * connection becomes an error instead of a result. Chats met on the way are taught to `known`,
 * which links local ids to native ones. A conversation composed before it has a chat lives in
 * `drafts`; `read` and `compose` look through `findChat` whether Messages has a chat for it by
 * now.
 */
import type { MessagesMessage } from "@/packages/desktop-contract/messages";
import { hasContent } from "@/renderer/chat/outbox/draft-content";
import { createMutex } from "@/renderer/platform/async/mutex";
import type { MessagesSource } from "@/renderer/platform/host/source-adapters";
import type { ArchivedMessagesChats } from "@/renderer/platform/settings/device-records";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import type { KnownChats } from "./known-chats";
import type { MessagesInboxChat } from "./messages-chat";
import type { MessagesDrafts } from "./messages-drafts";
import { withName, withNames, withReadableNumbers } from "./messages-names";
import { parseMessagesRecipient } from "./messages-recipient";

/** Newest first. */
export type MessagesPage = Readonly<{
  /**
   * Null when Messages answered without a chat. `read` leaves its `latest` null even if there are
   * messages; `readArchived` fills that in.
   */
  chat: MessagesInboxChat | null;
  messages: readonly MessagesMessage[];
  more: boolean;
}>;
export type MessagesCursor = Readonly<{ id: string; at: string }>;

/**
 * `chatId` is the local id, the kind that `read` takes, not Messages' own.
 */
export type MessagesHit = Readonly<{ chatId: string; name: string; message: MessagesMessage }>;

export type MessagesReading = Readonly<{
  read(
    chatId: string,
    before: MessagesCursor | undefined,
    signal: AbortSignal,
    around?: Readonly<{ aroundId?: string; afterId?: string }>,
  ): Promise<MessagesPage>;
  search(query: string, signal: AbortSignal): Promise<readonly MessagesHit[]>;
  /** The id of the conversation with the phone number or address that the person typed. */
  compose(recipient: string): Promise<string>;
  /** A composed conversation that has no chat yet. */
  pendingChat(id: string): MessagesInboxChat | undefined;
  readArchived(chatId: string, signal: AbortSignal): Promise<MessagesInboxChat | null>;
}>;

type Needs = Readonly<{
  source: Pick<MessagesSource, "call">;
  drafts: MessagesDrafts;
  known: KnownChats;
  /** Of the present connection, if there is one. */
  connected(): AbortSignal | undefined;
  /** The id of what was composed to one of these people. */
  composedWith(recipients: readonly string[]): string | undefined;
  /** What Messages last listed. */
  listed(): readonly MessagesInboxChat[];
  archives: LocalSetting<ArchivedMessagesChats>;
  archivedIds(): ReadonlySet<string>;
}>;

/** Messages looks for no longer text. Whatever has the start of such a one has the rest too. */
const MAX_QUERY = 200;

/** Reads single conversations, beside the list. */
export function createMessagesReading(needs: Needs): MessagesReading {
  const { source, drafts, known, connected, composedWith, listed, archives, archivedIds } = needs;
  const composing = createMutex();
  return { read, search, compose, pendingChat, readArchived };

  async function read(
    chatId: string,
    before: MessagesCursor | undefined,
    readSignal: AbortSignal,
    { aroundId, afterId }: Readonly<{ aroundId?: string; afterId?: string }> = {},
  ): Promise<MessagesPage> {
    // Taken before the first wait, so that the later checks are about the connection the read
    // began on. An aborted signal stays aborted and a new connection brings another one, so going
    // off and on again in between still ends this read.
    const connection = connectedOr("Connect Messages to read this conversation.");
    await drafts.ready();
    readSignal.throwIfAborted();
    throwIfGone(connection);
    // An id with a stored recipient was composed here and means nothing to Messages, so its chat
    // has to be found first. Other ids are sent as they are.
    const recipient = drafts.recipient(chatId);
    const id = recipient === undefined ? chatId : await findChat(recipient, connection);
    if (id === undefined) return { chat: pendingChat(chatId) ?? null, messages: [], more: false };

    const answer = await source.call({
      op: "inbox_read",
      chat_id: id,
      before: before?.at ?? null,
      before_id: before?.id ?? null,
      ...(aroundId !== undefined && { around_id: aroundId }),
      ...(afterId !== undefined && { after_id: afterId }),
    });
    readSignal.throwIfAborted();
    throwIfGone(connection);
    if (!("messages" in answer)) throw new Error("Messages could not be read.");
    const { chat, messages, more } = answer;
    // Learned under the id that was asked for, not under `chatId`, which may be a composed one.
    if (chat) known.learn(id, chat);
    // What was composed moves to its chat once nothing of the first message waits in the draft.
    const isSettled = !hasContent(drafts.draft(chatId)) && drafts.attempt(chatId)?.status !== "unknown";
    // The caller hears of the move through this id. If `draft-1` was composed and Messages has
    // chat `7` for it, text left in the draft or an attempt of status `unknown` keeps `draft-1`;
    // otherwise the page comes back as `7`.
    const shownId = recipient === undefined || isSettled ? id : chatId;
    return { chat: chat && { ...withNames(chat), id: shownId, latest: null }, messages, more };
  }

  async function search(query: string, searchSignal: AbortSignal): Promise<readonly MessagesHit[]> {
    const connection = connectedOr("Connect Messages to search history.");
    // Trimmed before it is cut, so that spaces in front don't use up the limit: three spaces and
    // 200 letters keep all 200 letters.
    const text = query.trim().slice(0, MAX_QUERY);
    const answer = await source.call({ op: "inbox_search", query: text });
    searchSignal.throwIfAborted();
    throwIfGone(connection);
    if (!("matches" in answer)) throw new Error("Messages search did not answer.");
    const archived = archivedIds();
    return answer.matches.flatMap(
      ({ chat_id: nativeId, local_chat_id: chatId, chat_name: name, message }) => {
        // Without a local id there is nothing to open the match by. Archives are compared by the
        // native id, so both ids are needed here.
        if (chatId === undefined || archived.has(nativeId)) return [];
        known.learn(chatId, { id: nativeId });
        const sender = message.sender && withName(message.sender);
        return { chatId, name: withReadableNumbers(name), message: { ...message, sender } };
      },
    );
  }

  async function compose(text: string): Promise<string> {
    const connection = connectedOr("Connect Messages first.");
    const recipient = parseMessagesRecipient(text);
    if (recipient === undefined) throw new Error("Enter one phone number or email.");
    // One after the other, so that two presses compose one conversation.
    return composing(async () => {
      await drafts.ready();
      // Checked inside the lock, since waiting for an earlier `compose` may have outlasted the
      // connection.
      throwIfGone(connection);
      // An earlier composed conversation comes before a chat in Messages, in line with `homeOf`,
      // which keeps the draft under the composed id as well.
      const id = composedWith([recipient]) ?? (await findChat(recipient, connection));
      if (id !== undefined) return id;
      const draftId = `draft-${crypto.randomUUID()}`;
      // Awaited before the id is given out: if storing fails, `compose` rejects and nobody holds
      // an id without a recipient.
      await drafts.compose(draftId, recipient);
      return draftId;
    });
  }

  // Looks through the listed chats first, which saves a request. `undefined` means that Messages
  // answered and has no such chat; an answer of another shape throws, because `compose` would
  // otherwise start a new conversation beside an existing chat.
  async function findChat(recipient: string, connection: AbortSignal): Promise<string | undefined> {
    const inList = listed().find(({ id }) => known.recipients(id).includes(recipient));
    if (inList) return inList.id;
    const answer = await source.call({ op: "inbox_find", recipient });
    throwIfGone(connection);
    if (!("found" in answer)) throw new Error("Messages could not resolve the recipient.");
    if (!answer.found) return undefined;
    const { local_id: id, ...chat } = answer.found;
    known.learn(id, chat);
    return id;
  }

  // Built from the stored recipient alone, without asking Messages, so it keeps answering for a
  // composed id even when a chat exists by now.
  function pendingChat(id: string): MessagesInboxChat | undefined {
    const recipient = drafts.recipient(id);
    if (recipient === undefined) return undefined;
    const participants = [withName({ handle: recipient, name: null })];
    return {
      id,
      name: null,
      participants,
      group: false,
      service: "",
      last_at: null,
      unread: 0,
      latest: null,
    };
  }

  // Null for a chat that isn't archived, or whose entry no longer fits. When `read` throws, as
  // after a disconnect, the entry stays.
  async function readArchived(chatId: string, readSignal: AbortSignal): Promise<MessagesInboxChat | null> {
    const entry = archives.getSnapshot().find((each) => each.chatId === chatId);
    if (!entry) return null;
    const { chat, messages } = await read(chatId, undefined, readSignal);
    // Compared after `read`, which has just taught `known` the native id that belongs to this
    // local id. If it differs from the archived one, the local id now stands for another chat, and
    // the entry is dropped.
    if (chat && known.nativeId(chatId) === entry.nativeId) return { ...chat, latest: messages[0] ?? null };
    // The snapshot is taken anew, so that what was archived during the read isn't lost.
    archives.set(archives.getSnapshot().filter((each) => each.chatId !== chatId));
    return null;
  }

  function connectedOr(message: string): AbortSignal {
    const connection = connected();
    if (!connection) throw new Error(message);
    return connection;
  }
}

function throwIfGone(connection: AbortSignal): void {
  if (connection.aborted) throw new Error("Messages was disconnected.");
}
