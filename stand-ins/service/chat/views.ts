// The records as they travel to one viewer.
import type { Account } from "@/stand-ins/service/accounts";
import {
  findMessage,
  iso,
  type Membership,
  type MessageRecord,
  type PinRecord,
  type ThreadRecord,
  textOf,
} from "./records";

export type ThreadView = ReturnType<typeof threadView>;

const PREVIEW_CHARACTERS = 140;
/** How far back a row looks for the people who spoke last. */
const RECENT_MESSAGES = 20;
/** Among those who spoke. Its messages name nobody. */
const SPEAKING_ASSISTANT = "duvo-agent:vesk";

/**
 * The thread's own fields are the same for everyone who sees it. The unread count, pin, mute,
 * archive and pending fields come from the viewer's membership, so member has to belong to
 * viewerId.
 */
export function threadView(thread: ThreadRecord, viewerId: string, member: Membership) {
  const last = thread.messages.findLast(isSaid);
  // The last 20 messages are taken before notices are dropped, so notices use up places. Reversing
  // puts the latest speaker first, and the Set keeps the first mention of each: Maya, Theo, Maya,
  // Robin becomes Robin, Maya, Theo.
  const speakers = thread.messages
    .slice(-RECENT_MESSAGES)
    .filter(isSaid)
    .flatMap(({ user_id, role }) => user_id ?? (role === "assistant" ? SPEAKING_ASSISTANT : []));
  return {
    id: thread.id,
    kind: thread.kind,
    title: thread.title,
    workspace_id: thread.workspace_id ?? null,
    owner_id: thread.owner_id,
    participant_ids: [...thread.members.keys()],
    recent_speaker_ids: [...new Set(speakers.reverse())].slice(0, 3),
    app_ids: thread.app_ids,
    app_order: thread.app_order,
    app_order_updated_at: thread.app_order_updated_at ?? null,
    widget_ids: [...thread.app_ids, ...thread.pinned_messages.map(({ id }) => id)],
    appearance: thread.appearance,
    appearance_revision: thread.appearance_revision,
    history_revision: thread.history_revision,
    main_color: thread.main_color ?? null,
    cover_image_url: thread.cover_image_url ?? null,
    external_channel: thread.external_channel ?? null,
    call_only: thread.call_only,
    is_workspace_visible: thread.is_workspace_visible ?? null,
    pinned_messages: thread.pinned_messages.map((pin) => pinView(thread, pin)),
    last_message_id: last?.id ?? null,
    last_message_text: last ? previewOf(last) : null,
    last_message_at: last?.created_at ?? null,
    ...readStateView(thread, viewerId, member),
    is_pinned: member.is_pinned,
    pin_rank: member.pin_rank,
    is_muted: member.is_muted,
    is_archived: member.is_archived,
    is_pending: member.is_pending,
    created_at: iso(thread.created_at),
  };
}

/**
 * A pin stores ids only, and the rest is looked up in the message each time. If the message isn't
 * found, the pin still travels, without text, document or image.
 */
export function pinView(thread: ThreadRecord, pin: PinRecord) {
  const message = findMessage(thread, pin.message_id);
  const file = message?.attachments.find(({ id }) => pin.card_id === `attachment:${id}`);
  const tool = message?.blocks.find(
    ({ type, tool_use_id }) => type === "tool_result" && pin.card_id.endsWith(String(tool_use_id)),
  );
  // "image/png" gives the kind "image". Other types, such as "application/pdf", give none, and
  // then the pin has no image.
  const [, kind] = /^(image|video)\//.exec(file?.mime_type ?? "") ?? [];
  return {
    ...pin,
    text: message && (itemTitleIn(message, pin.card_id) ?? previewOf(message)),
    document: file?.document,
    image: file && kind && { url: file.url, kind },
    // Only a poll's result has one.
    ...(tool?.content as { poll?: unknown } | undefined),
  };
}

type CardItem = Readonly<{
  id?: string;
  checkout_id?: string;
  name?: string;
  title?: string;
  hotel?: string;
  flight?: CardItem;
  restaurant?: CardItem;
}>;

/** A card can hold several hotels, flights or tables, and each has an id of its own. */
function itemTitleIn({ blocks }: MessageRecord, cardId: string): string | undefined {
  // The card id is split at its colons, and an item matches when its own id is one of the parts.
  const ids = cardId.split(":");
  // Takes each result itself and the values in it, with lists opened up, so that a hotel inside a
  // list of hotels is found like a single one.
  const items = blocks
    .flatMap(({ type, content }) =>
      type === "tool_result" && content ? [content, ...Object.values(content)] : [],
    )
    .flat()
    .filter((item): item is CardItem => typeof item === "object" && item !== null);
  const item = items.find(({ id, checkout_id, restaurant }) =>
    ids.includes(id ?? checkout_id ?? restaurant?.id ?? ""),
  );
  // Fields of a nested flight or restaurant replace those of the item around it. If no item
  // matched, all three are undefined and pinView falls back to the message's preview.
  const { name, title, hotel } = { ...item, ...item?.flight, ...item?.restaurant };
  return name ?? title ?? hotel;
}

export function readStateView({ messages, updated_at }: ThreadRecord, viewerId: string, member: Membership) {
  // Ids are compared as text, so they must sort in the order of the messages. With a1 to a4 and a2
  // read last, the index is 1 and counting starts at a3. If nothing was read it starts at the
  // first message.
  const firstUnread = messages.findLastIndex(({ id }) => id <= (member.last_read_message_id ?? "")) + 1;
  const unread = messages
    .slice(firstUnread)
    .filter((message) => isSaid(message) && message.user_id !== viewerId);
  // A thread marked as unread counts at least 1, but the mark adds nothing to messages that are
  // really unread: 3 stay 3.
  return {
    unread_count: Math.max(unread.length, member.is_marked_unread ? 1 : 0),
    last_read_message_id: member.last_read_message_id,
    updated_at: iso(updated_at),
  };
}

export function readPositionsView({ members }: ThreadRecord) {
  return Object.fromEntries([...members].map(([id, member]) => [id, member.last_read_message_id]));
}

export function turnStateView({ turn }: ThreadRecord) {
  return { ...turn, has_background_work: false };
}

/**
 * Picks its fields by name, so that others of the account, such as the phone number, don't travel
 * along.
 */
export function personView({ id, username, display_name, avatar_url }: Account) {
  return { id, username, display_name, avatar_url };
}

/** One line without markup. */
export function previewOf(message: MessageRecord): string {
  if (message.group_call) return "Voice call";
  const pasted = message.blocks.find(({ type }) => type === "pasted_text");
  // Empty text falls through to pasted text, and that to the name of the first file.
  const text = textOf(message) || pasted?.text || (message.attachments[0]?.filename ?? "");
  // Cutting to 560 characters first keeps the work small for long messages and leaves room for the
  // marks that go. Marks must go before line breaks do, because signs such as "# " are only
  // recognised at the start of a line.
  const plain = withoutMarks(text.slice(0, 4 * PREVIEW_CHARACTERS)).replace(/\s+/g, " ");
  // Spreading splits by code point, so the cut at 140 can't leave half of a surrogate pair.
  return [...plain.trim()].slice(0, PREVIEW_CHARACTERS).join("");
}

/** What previews and counts go by: not notices, nor what is deleted or still being written. */
function isSaid({ role, status, deleted_at, internal }: MessageRecord): boolean {
  return role !== "system" && status !== "in_progress" && !deleted_at && !internal;
}

/**
 * "- **Shoes with grip**, for the cobbles" becomes "Shoes with grip, for the cobbles", while the
 * star in "2 * 3" stays, having spaces on both sides. MARKS is declared below, which works because
 * it is read only when this is called.
 */
export const withoutMarks = (markdown: string) => markdown.replace(MARKS, "");

/** Signs at the edge of words, and the backslashes before those that are meant as they stand. */
const MARKS = /^[#>-]+ |\\(?=[*`_])|(?<![\w\\])[*`]+(?=\S)|(?<=\S)(?<!\\)[*`]+(?!\w)/gm;
