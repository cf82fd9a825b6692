import type { Thread } from "@/renderer/chat/model/thread";
import { namesMatch } from "@/renderer/chat/model/thread-names";
import type { DraftSummary } from "@/renderer/chat/outbox/draft-content";
import {
  type MessagesInboxChat,
  messagesChatParticipants,
  messagesChatTitle,
  messagesChatToThread,
} from "@/renderer/messages-inbox/messages-chat";
import type { MessagesInbox, MessagesInboxSnapshot } from "@/renderer/messages-inbox/messages-inbox";
import type { MessagesHit } from "@/renderer/messages-inbox/messages-reading";
import { oncePer } from "@/renderer/platform/state/once-per";
import type { MessagesHitRow, MessagesRow } from "./chat-list-row";
import type { MessageSearch } from "./search-rows";

/** What the list shows of the computer's own Messages. */
export type MessagesSection = Readonly<{
  status: Exclude<MessagesInboxSnapshot["status"], "off">;
  chats: readonly MessagesInboxChat[];
  /** There are more than `chats`. */
  more: boolean;
  /** Nothing while the query is blank. */
  search?: MessagesHistorySearch;
  inbox: MessagesInbox;
}>;

export type MessagesHistorySearch = Readonly<{
  hits: readonly MessagesHit[];
  status: MessageSearch["status"];
  retry(): void;
}>;

const chatsByThread = new WeakMap<Thread, MessagesInboxChat>();
const rowsByChat = new WeakMap<MessagesInboxChat, MessagesRow>();

/** The chat as a thread, so that it is ordered, filtered and laid out with the others. The same object each time. */
export const threadOfMessagesChat = /* @__PURE__ */ oncePer((chat: MessagesInboxChat): Thread => {
  const thread = messagesChatToThread(chat);
  chatsByThread.set(thread, chat);
  return thread;
});

/** Nothing for a thread of the service. */
export function messagesRowOfThread(
  thread: Thread,
  shortcut?: MessagesRow["row"]["shortcut"],
): MessagesRow | undefined {
  const chat = chatsByThread.get(thread);
  if (!chat) return undefined;
  const last = rowsByChat.get(chat);
  if (last && last.row.shortcut === shortcut) return last;
  const participants = messagesChatParticipants(chat);
  const { draft } = chat;
  const undelivered = undeliveredIn(chat);
  const row: MessagesRow = {
    kind: "messages",
    chat,
    row: { kind: "thread", thread, participants, draft, undelivered, busy: false, shortcut },
  };
  rowsByChat.set(chat, row);
  return row;
}

/** Messages takes a message first, and may find out later that it doesn't reach anybody. */
function undeliveredIn({ latest }: MessagesInboxChat): DraftSummary | undefined {
  if (!latest?.from_me || latest.delivery !== "failed") return undefined;
  return { text: latest.text.trim(), attachmentCount: latest.attachments.length, onlyReply: false };
}

export const messagesHitRow = /* @__PURE__ */ oncePer(
  (hit: MessagesHit): MessagesHitRow => ({ kind: "messagesHit", hit }),
);

/** `needle` is a `searchKey`. */
export function matchesMessagesChat(chat: MessagesInboxChat, needle: string): boolean {
  const handles = chat.participants.map(({ handle }) => handle);
  return namesMatch([messagesChatTitle(chat), ...handles], needle);
}
