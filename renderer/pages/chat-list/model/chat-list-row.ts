import type { SearchHit } from "@/renderer/chat/model/search";
import type { Thread } from "@/renderer/chat/model/thread";
import type { Typist } from "@/renderer/chat/model/turn";
import type { DraftSummary } from "@/renderer/chat/outbox/draft-content";
import type { ShortcutString } from "@/renderer/design/foundation/shortcuts/chord";
import type { MessagesInboxChat } from "@/renderer/messages-inbox/messages-chat";
import type { MessagesHit } from "@/renderer/messages-inbox/messages-reading";
import type { Person } from "@/renderer/platform/people/person";
import type { ChatListSection } from "@/renderer/platform/settings/chat-list-layout";
import type { ThreadLinkComponent } from "./thread-link";

/** A row stays the same object while nothing in it changes, which is how the list knows what to draw again. */
export type ChatListRow =
  ThreadRow | MessagesRow | SectionLabelRow | HitRow | MessagesHitRow | PublicRow | ConstantRow;

/** `orb` is the rail's: pictures alone, with the text in a hover card. */
export type ChatListDensity = "full" | "compact" | "orb";

export type ThreadRow = Readonly<{
  kind: "thread";
  thread: Thread;
  /** Empty until they are loaded. */
  participants: readonly Person[];
  agentActivity?: RowAgentActivity;
  draft?: DraftSummary;
  /** A message that couldn't be delivered. */
  undelivered?: DraftSummary;
  typists?: readonly Typist[];
  /** The engine is changing the thread, or the service doesn't have it yet. */
  busy: boolean;
  call?: ThreadRowCall;
  /** The chord that opens it. */
  shortcut?: ShortcutString;
}>;

/** A chat of the computer's own Messages, and how it reads as a thread's row. */
export type MessagesRow = Readonly<{ kind: "messages"; chat: MessagesInboxChat; row: ThreadRow }>;

export type RowAgentActivity = "typing" | "working";

/** In an `active` call is this device; one `inProgress` goes on without it. */
export type ThreadRowCall = Readonly<
  ({ kind: "ringing" } & IncomingCall) | { kind: "active" } | { kind: "inProgress" }
>;
export type IncomingCall = Readonly<{ line: string; isDirect: boolean }>;

export type SectionLabelRow = Readonly<{
  kind: "sectionLabel";
  section: ChatListSection;
  title: string;
  collapsed: boolean;
  /** The unread, unmuted chats that a collapsed section hides. */
  unread: number;
}>;

/** A message that the search found. */
export type HitRow = Readonly<{
  kind: "hit";
  hit: SearchHit;
  title: string;
  /** When it is in the list. */
  thread?: Thread;
  participants: readonly Person[];
}>;

/** A message that the search found in the computer's own Messages. */
export type MessagesHitRow = Readonly<{ kind: "messagesHit"; hit: MessagesHit }>;

/** A chat of the workspace that the viewer could join. */
export type PublicRow = Readonly<{ kind: "public"; chat: PublicChat; Link: ThreadLinkComponent }>;
export type PublicChat = Pick<Thread, "id" | "title" | "coverImageUrl" | "coverStatus" | "mainColor">;

export type ConstantRow = Readonly<{
  kind:
    | "chatsLabel"
    | "messagesLabel"
    | "messagesMore"
    | "showAllChats"
    | "searching"
    | "searchFailed"
    | "searchEmpty"
    | "searchElsewhere";
}>;

export function chatListRowKey(row: ChatListRow): string {
  switch (row.kind) {
    case "thread":
      return row.thread.id;
    case "messages":
      return row.row.thread.id;
    case "sectionLabel":
      return `section-${row.section}`;
    case "hit":
      return messageRowKey(row.hit);
    case "messagesHit":
      return messageRowKey({ messageId: row.hit.message.id });
    case "public":
      return row.chat.id;
    default:
      return row.kind;
  }
}

export const messageRowKey = ({ messageId }: Pick<SearchHit, "messageId">) => `message:${messageId}`;

const ONLY_READ: ReadonlySet<ChatListRow["kind"]> = new Set([
  "chatsLabel",
  "messagesLabel",
  "searching",
  "searchEmpty",
  "searchElsewhere",
]);

export const isFocusableChatListRow = (row: ChatListRow) => !ONLY_READ.has(row.kind);
