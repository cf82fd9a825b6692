// What the service holds of chats, in its own names. Times are epoch milliseconds until a view writes them out.
import type { Account } from "@/stand-ins/service/accounts";

/** A content block as it travels. */
export type Block = { type: string; text?: string; [field: string]: unknown };

export type AttachmentRecord = {
  id: string;
  url: string;
  download_url: string;
  filename: string;
  mime_type: string;
  size_bytes: number;
  width?: number;
  height?: number;
  document?: DocumentRecord;
};

export type DocumentRecord = {
  format: string;
  title: string;
  excerpt: string;
  tags: readonly string[];
  cover?: { src: string; alt: string };
  /** On the notes of a call. */
  call?: { started_at: string; time_zone: string; people: { name: string }[] };
  reader_url: string;
  revision: number;
};

/** Travels as it is. Its revision rises with every change but the streaming of its content. */
export type MessageRecord = {
  readonly id: string;
  readonly thread_id: string;
  revision: number;
  stream_generation: number;
  content_sequence: number;
  role: "user" | "assistant" | "system";
  status: "in_progress" | "completed" | "cancelled";
  blocks: Block[];
  attachments: AttachmentRecord[];
  reactions: { user_id: string; reaction: string }[];
  source: string;
  user_id: string | null;
  client_id?: string;
  reply_to?: Quote;
  /** What the person chose on a card. */
  card_selection?: { message_id: string; card_id?: string };
  forwarded?: boolean;
  conversation_branch_id?: string;
  created_at: string;
  edited_at?: string;
  editable_until?: string;
  deleted_at?: string;
  turn_id?: string;
  is_final_message?: boolean;
  wallet_fill?: unknown;
  connector_registration?: unknown;
  mentions?: { user_id: string; username: string }[];
  link_previews?: { url: string; [field: string]: unknown }[];
  group_call?: unknown;
  /** On what was said in a call with the assistant alone. */
  call_id?: string;
  /** On the assistant's words about a call. The transcript is one of the message's files. */
  call_summary?: { started_at: string; ended_at: string; transcript_id: string };
  phone_call?: { id: string; state: string; [field: string]: unknown };
  notice?: { kind: string; user?: unknown; theme?: unknown };
  internal?: boolean;
};

export type Quote = {
  message_id: string;
  card_id?: string;
  kind: string;
  preview: string;
  sender_id: string | null;
  thumbnail?: { url: string };
  deleted?: boolean;
};

export type Preferences = { is_pinned: boolean; is_muted: boolean; is_archived: boolean };

/** One person's part in a thread. */
export type Membership = Preferences & {
  pin_rank: number | null;
  is_pending: boolean;
  last_read_message_id: string | null;
  is_marked_unread: boolean;
  typing_until: number;
  status: { emoji: string | null; text: string | null; expires_at: string | null } | null;
  access: AccessRecord;
};

/** What the assistant may use of a member's own data in a thread. Permissions travel as they came. */
export type AccessRecord = {
  mode: "minimal" | "personalized" | "full";
  permissions: Record<string, unknown>;
  revision: number;
};

export type ThreadRecord = {
  readonly id: string;
  /** Its place in the order of creation, by which the list is paged: nothing that happens meanwhile moves it. */
  readonly number: number;
  kind: "direct" | "group" | "main_agent" | "private";
  title: string;
  description: string;
  image_prompt: string;
  settings_revision: number;
  excitability: string;
  appearance: { hue: string; finish: string };
  appearance_revision: number;
  history_revision: number;
  owner_id: string | null;
  workspace_id?: string;
  is_workspace_visible?: boolean;
  /** Of the link by which anybody can join the group. */
  link_token?: string;
  main_color?: string;
  cover_image_url?: string;
  external_channel?: "imessage";
  call_only: boolean;
  /** Oldest first. */
  app_ids: string[];
  app_order: string[];
  app_order_updated_at?: string;
  pinned_messages: PinRecord[];
  commitments: {
    id: string;
    revision: number;
    state: "open" | "waiting" | "reminder" | "recurring";
    text: string;
  }[];
  user_goals: UserGoalRecord[];
  /** What only administrators see of its work. */
  goals: GoalRecord[];
  turn: { revision: number; active_turn: { turn_id: string } | null; agent_read_message_id: string | null };
  /** What the assistant says it is doing. */
  activity?: string;
  created_at: number;
  updated_at: number;
  /** By account id. */
  readonly members: Map<string, Membership>;
  /** In the order of their ids. */
  messages: MessageRecord[];
  /** By the sender's id and the client id, with a blank between. */
  readonly sent: Map<string, MessageRecord>;
};

/** The card is a text of the message, as in `text:0`, one of its files, as in `attachment:65c…`, or a tool's. */
export type PinRecord = Readonly<{ id: string; message_id: string; card_id: string }>;

type UserGoalRecord = {
  id: string;
  title: string;
  status_line?: string;
  tags?: string[];
  next_reminder_at?: string;
  reminders?: { at?: string; text: string }[];
  activity?: { at: string; text: string }[];
  is_done: boolean;
};

type GoalRecord = {
  id: string;
  thread_id: string;
  objective: string;
  status: string;
  active: boolean;
  revision: number;
  historical: boolean;
  updated_at: string;
  entries: { text: string; created_at: string; sources: unknown[] }[];
  reminders: string[];
  sources: unknown[];
};

export type InvitationRecord = {
  readonly id: string;
  readonly token: string;
  readonly thread: ThreadRecord;
  readonly inviter_id: string;
  /** One of the two. */
  readonly recipient_id?: string;
  readonly phone_number?: string;
  status: "pending" | "accepted" | "declined" | "revoked";
  readonly created_at: number;
};

/** An invitation to a number waits for whoever signs up with it. */
export function isFor({ recipient_id, phone_number }: InvitationRecord, account: Account): boolean {
  return recipient_id === account.id || phone_number === account.phone_number;
}

export function iso(time: number): string {
  return new Date(time).toISOString();
}

export function textOf({ blocks }: MessageRecord): string {
  return blocks.flatMap((block) => (block.type === "text" ? [block.text] : [])).join("\n\n");
}

/** Where the first message with this id or a later one stands. */
export function positionOf({ messages }: ThreadRecord, messageId: string): number {
  let [low, high] = [0, messages.length];
  while (low < high) {
    const middle = (low + high) >>> 1;
    if ((messages[middle]?.id ?? "") < messageId) low = middle + 1;
    else high = middle;
  }
  return low;
}

export function findMessage(thread: ThreadRecord, messageId: string): MessageRecord | undefined {
  const message = thread.messages[positionOf(thread, messageId)];
  return message?.id === messageId ? message : undefined;
}
