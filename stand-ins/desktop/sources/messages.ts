/*
 * Answers requests about chats in JSON: lists, pages, searches, sign-in codes, attachments and
 * sending. messagesCall() checks access, parses the request and hands it to answer(), which picks
 * the function for its op. These read the chats from the store, where messages lie oldest first,
 * and mostly give them back newest first, put into words by the describe functions. Errors thrown
 * on the way come back as "failed".
 */
import type { MessagesRequest, MessagesResult } from "@/packages/desktop-contract/messages";
import { accessTo } from "@/stand-ins/desktop/privacy";
import { recordRequest } from "@/stand-ins/desktop/system-record";
import { describeChat, describeInboxChat, describeMessage, titleOf } from "./message-records";
import { sendMessage } from "./messages-outbox";
import {
  allChats,
  type Chat,
  findChat,
  findDirectChat,
  type Message,
  newestOf,
  pathOf,
  typeOf,
} from "./messages-store";

/** The host asks for the last one when a page plays a file. */
type Request = MessagesRequest | Readonly<{ op: "inbox_attachment"; chat_id: string; attachment_id: string }>;
type RequestFor<Op> = Extract<Request, { op: Op }>;
type Answer = MessagesResult | Readonly<{ attachment: { path: string; type: string } | null }>;

const PAGE = 50;
const SHORT_TEXT = 1000;
const NEIGHBOUR_TEXT = 300;
const MATCHES = 25;
/**
 * Holds for the answers below because messagesCall() turns everybody else away before it calls
 * answer().
 */
const access = "allowed";

/** The client's own module reads the store of Messages, and has that application send. */
export const messages = {
  messagesAccess: (_ask: boolean) => JSON.stringify({ access: accessTo("messages") }),

  async messagesCall(text: string): Promise<string> {
    if (accessTo("messages") !== "allowed") return JSON.stringify({ access: "denied" });
    try {
      // The await has to stay inside the try, or a rejected answer would never reach the catch.
      return JSON.stringify(await answer(JSON.parse(text)));
    } catch (error) {
      return JSON.stringify({ failed: error instanceof Error ? error.message : String(error) });
    }
  },

  composeMessage(text: string): string {
    const { phone, text: message } = JSON.parse(text);
    // Nothing is sent or stored as a message here; the request is only put on record.
    recordRequest({ kind: "compose-message", phone, text: message });
    return JSON.stringify({ opened: true });
  },
};

async function answer(request: Request): Promise<Answer> {
  switch (request.op) {
    case "chats":
      return { access, chats: await Promise.all(newestFirst().slice(0, request.limit).map(describeChat)) };
    case "chat": {
      const chat = findChat(request.chat_id);
      return { access, chat: chat ? await describeChat(chat) : null };
    }
    case "inbox":
      return readInbox(request);
    case "inbox_find": {
      const chat = findDirectChat(request.recipient);
      return { access, found: chat ? await describeInboxChat(chat) : null };
    }
    case "read":
      return readChat(request);
    case "inbox_read":
      return readInboxChat(request);
    case "inbox_search":
      // A plain search over all chats and all times, so both ways of searching share one path.
      return search({ op: "search", query: request.query, chat_id: null, since: null, limit: MATCHES });
    case "search":
      return search(request);
    case "code":
      return { access, code: await findCode(request) };
    case "inbox_attachment": {
      // An unknown chat gives an empty list, and so the same null as an unknown attachment.
      // Attachments are known by their row, which requests carry as text.
      const files = findChat(request.chat_id)?.messages.flatMap((message) => message.files) ?? [];
      const file = files.find(({ row }) => String(row) === request.attachment_id);
      return { attachment: file ? { path: await pathOf(file), type: typeOf(file) } : null };
    }
    case "send":
    case "inbox_send":
      // An unknown chat leaves "to" undefined, which sendMessage() answers with "not_sent". The
      // spread passes on attachments where the request has them.
      return { access, status: await sendMessage({ ...request, to: findChat(request.chat_id) }) };
    case "inbox_send_new": {
      const { recipient } = request;
      // A direct chat that exists is carried on; only otherwise does the bare recipient go along,
      // for whom sendMessage() opens a new chat.
      return {
        access,
        status: await sendMessage({ ...request, to: findDirectChat(recipient) ?? recipient }),
      };
    }
    default:
      throw new Error("Unknown Messages request.");
  }
}

const newestFirst = () => allChats().toSorted((one, other) => newestOf(other) - newestOf(one));

async function readInbox({ offset, pinned = [] }: RequestFor<"inbox">): Promise<Answer> {
  // Sorting is stable, so pinned chats stay newest first among themselves, and so do the rest.
  const isPinned = ({ id }: Chat) => Number(pinned.includes(id));
  // Pinned ones lead, however old they are: whoever asks wants to find them on the first pages.
  const chats = newestFirst().toSorted((one, other) => isPinned(other) - isPinned(one));
  const describe = async (chat: Chat) => {
    const newest = chat.messages.at(-1);
    const latest = newest ? await describeMessage(chat, newest, SHORT_TEXT) : null;
    return { ...(await describeInboxChat(chat)), latest };
  };
  const inbox = await Promise.all(chats.slice(offset, offset + PAGE).map(describe));
  // With 120 chats, offset 50 shows places 50 to 99 and there are more; offset 100 shows the last
  // 20 and there are none.
  return { access, inbox, more: chats.length > offset + PAGE };
}

async function readChat({ chat_id, before, limit }: RequestFor<"read">): Promise<Answer> {
  const chat = findChat(chat_id);
  if (!chat) return { access, chat: null, messages: [], more: false };
  // "end" is the place after the last message to show. Of 80 messages with a limit of 30 and no
  // "before", places 50 to 79 are shown, and more remain.
  const end = before === null ? chat.messages.length : countBefore(chat, before);
  const start = Math.max(0, end - limit);
  const page = await describePage(chat, start, end, SHORT_TEXT);
  return { access, chat: await describeChat(chat), messages: page, more: start > 0 };
}

async function readInboxChat(request: RequestFor<"inbox_read">): Promise<Answer> {
  const chat = findChat(request.chat_id);
  // An unknown chat is an ordinary answer without messages, while an unknown message id in a known
  // chat throws in placeOf().
  if (!chat) return { access, local: true, chat: null, messages: [], more: false };
  const { start, end, more } = pageOf(chat, request);
  const page = await describePage(chat, start, end);
  return { access, local: true, chat: await describeChat(chat), messages: page, more };
}

/** "more" tells of older messages, and after a message of newer ones. */
function pageOf(chat: Chat, { before, before_id, around_id, after_id }: RequestFor<"inbox_read">) {
  const count = chat.messages.length;
  // The cursors exclude each other in this order: after_id, around_id, before_id, before. After
  // place 33 of 84 messages the page covers 34 to 83 and nothing newer is left; an end beyond the
  // last message does no harm, as slice() stops there.
  if (after_id !== undefined) {
    const start = placeOf(chat, after_id) + 1;
    return { start, end: start + PAGE, more: count > start + PAGE };
  }
  let end = count;
  // Half a page reaches from the message on towards newer ones. Around place 40 of 84 the end is
  // 65 and the start 15, which gives 25 older messages, the message itself and 24 newer. Near the
  // newest end the page fills up with older ones instead.
  if (around_id !== undefined) end = Math.min(count, placeOf(chat, around_id) + PAGE / 2);
  else if (before_id !== null) end = placeOf(chat, before_id);
  else if (before !== null) end = countBefore(chat, before);
  const start = Math.max(0, end - PAGE);
  return { start, end, more: start > 0 };
}

function placeOf({ messages: all }: Chat, id: string): number {
  const place = all.findIndex((message) => message.id === id);
  if (place < 0) throw new Error("There is no such message.");
  return place;
}

/**
 * The count serves as a place in the list, which works because messages lie oldest first. One
 * written at exactly that time is left out.
 */
const countBefore = ({ messages: all }: Chat, time: string) =>
  all.filter(({ at }) => at < readTime(time)).length;

/**
 * slice() makes a copy, so reverse() turns the page newest first without touching the order in the
 * store.
 */
const describePage = (chat: Chat, start: number, end: number, length?: number) =>
  Promise.all(
    chat.messages
      .slice(start, end)
      .reverse()
      .map((message) => describeMessage(chat, message, length)),
  );

async function search({ query, chat_id, since, limit }: RequestFor<"search">): Promise<Answer> {
  const earliest = since === null ? 0 : readTime(since);
  const wanted = query.toLowerCase();
  const found = allMessages()
    .filter(({ chat }) => chat_id === null || chat.id === chat_id)
    .filter(({ message: { at, text } }) => at >= earliest && text.toLowerCase().includes(wanted))
    .slice(0, limit);
  const matches = found.map(async ({ chat, message }) => {
    // The neighbours come from the whole chat, not from the matches, so they show what was said
    // around the message even if they lack the wanted words.
    const place = chat.messages.indexOf(message);
    const neighbour = async (other: Message | undefined) =>
      other ? describeMessage(chat, other, NEIGHBOUR_TEXT) : null;
    return {
      chat_id: chat.id,
      chat_name: titleOf(chat),
      local_chat_id: String(chat.row),
      message: await describeMessage(chat, message, SHORT_TEXT),
      before: await neighbour(place > 0 ? chat.messages[place - 1] : undefined),
      after: await neighbour(chat.messages[place + 1]),
    };
  });
  return { access, matches: await Promise.all(matches) };
}

/** The newest code, unless it names another web site as the only one that may have it. */
async function findCode({ since, message_id, host }: RequestFor<"code">) {
  // The list runs newest first, so the first hit is the newest. It has to be incoming, contain
  // "code" as a word of its own and a number of four to eight digits; "codes" or nine digits in a
  // row don't count.
  const found = allMessages().find(
    ({ message: { id, at, from, text } }) =>
      from !== null &&
      at >= readTime(since) &&
      (message_id === null || id === message_id) &&
      /\bcode\b/i.test(text) &&
      /\b\d{4,8}\b/.test(text) &&
      isMeantFor(host, text),
  );
  if (!found) return null;
  const { id, text, sender, at } = await describeMessage(found.chat, found.message, SHORT_TEXT);
  return { id, text, sender: sender && (sender.name ?? sender.handle), at };
}

function isMeantFor(host: string, text: string): boolean {
  const [, domain] = /^@(\S+) #\d+$/m.exec(text) ?? [];
  return !domain || host === domain || host.endsWith(`.${domain}`);
}

/** Newest first. */
const allMessages = () =>
  allChats()
    .flatMap((chat) => chat.messages.map((message) => ({ chat, message })))
    .sort((one, other) => other.message.at - one.message.at);

function readTime(text: string): number {
  const time = Date.parse(text);
  // Comparisons with NaN are false throughout, so without this a bad time would look like a chat
  // with nothing in it.
  if (Number.isNaN(time)) throw new Error(`“${text}” is no time.`);
  return time;
}
