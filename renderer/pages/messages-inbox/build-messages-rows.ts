/*
 * Turns the messages of a chat into the rows that the transcript draws. Each message first yields
 * an attachments row, a text row or both, and is then placed between its neighbours, which can add
 * rows such as date separators. The age of an own pending message decides whether its row says
 * sending or slow, so the same messages can give different rows as time passes. Callers that
 * rebuild often keep one builder, which hands back the earlier row objects where nothing changed,
 * and use the slow time to know when to build again.
 */
import type { MessagesMessage } from "@/packages/desktop-contract/messages";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { keepUnchanged } from "@/renderer/chat/store/keep-unchanged";
import {
  MESSAGES_VIEWER_ID,
  type MessagesInboxChat,
  messagesAuthorId,
} from "@/renderer/messages-inbox/messages-chat";
import { messagesMediaAddress } from "@/renderer/platform/media/messages-media";
import { type Entry, placeEntry } from "@/renderer/transcript/rows/place-entry";
import { SLOW_SEND_MS } from "@/renderer/transcript/rows/send-entries";
import type {
  AttachmentsRow,
  PendingSend,
  TextRow,
  TranscriptRow,
} from "@/renderer/transcript/rows/transcript-row";

/** A message, as the chat has it. */
export type ListedMessage = MessagesMessage &
  Readonly<{
    /** Of its rows, when they aren't to go by its id. */
    key?: string;
    /** As they are shown, instead of its attachments. */
    files?: readonly MessageAttachment[];
  }>;

/** What the transcript draws of a Messages chat, oldest first. */
export function buildMessagesRows(
  messages: readonly ListedMessage[],
  chat: MessagesInboxChat,
  now = Date.now(),
): TranscriptRow[] {
  // All entries are made before any is placed, because placing one looks at the message before it
  // and the one after it.
  const entries = messages.map(
    (message): Entry => ({
      id: message.id,
      key: message.key ?? message.id,
      at: Date.parse(message.at),
      rows: rowsOf(message, chat, now),
    }),
  );
  // The first entry has no predecessor and the last no successor; both lookups then give
  // undefined.
  return entries.flatMap((entry, index) =>
    placeEntry(entry, entries[index - 1], entries[index + 1], undefined),
  );
}

/** Builds them again and again. A row stays the same object while nothing in it changes. */
export function createMessagesRowsBuilder(): typeof buildMessagesRows {
  // The rows of the previous build by key. It is replaced after each build, so rows that are gone
  // aren't held on to. Keys have to be unique within a build, or the later row takes the earlier
  // one's place here.
  let last = new Map<string, TranscriptRow>();
  return (messages, chat, now) => {
    const rows = buildMessagesRows(messages, chat, now).map((row) => keepUnchanged(last.get(row.key), row));
    last = new Map(rows.map((row) => [row.key, row]));
    return rows;
  };
}

/** When a message that is on its way will turn slow, and its row change. */
export function nextSlowAt(messages: readonly MessagesMessage[], now: number): number | undefined {
  // The strict comparison mirrors pendingOf, which calls a message slow from that very instant on.
  // A time that has been reached drops out, so a caller that sets a timer for the result doesn't
  // get the same time back.
  const times = messages
    .filter(({ from_me, delivery }) => from_me && delivery === "pending")
    .map(({ at }) => Date.parse(at) + SLOW_SEND_MS)
    .filter((at) => at > now);
  // Math.min of nothing would be Infinity, hence the check.
  return times.length > 0 ? Math.min(...times) : undefined;
}

/**
 * Gives one or two rows, attachments before text. A message with neither files nor words still
 * gets a text row, so none vanishes from the transcript.
 */
function rowsOf(message: ListedMessage, chat: MessagesInboxChat, now: number): (AttachmentsRow | TextRow)[] {
  // The files given with a message win over its attachments even when the list is empty; the
  // default applies only to undefined.
  const { id, key = id, text, from_me: isOwn, sender, files = filesOf(message) } = message;
  const hasText = text.trim() !== "";
  const pending = pendingOf(message, now);
  const common = {
    messageId: id,
    sender: isOwn ? "own" : "other",
    author: isOwn ? MESSAGES_VIEWER_ID : messagesAuthorId(chat, sender),
    startsRun: false,
    sentAt: Date.parse(message.at),
  } as const;
  // The delivery state belongs on the last row of a message, so the attachments carry it only when
  // no words follow. The suffix keeps this key apart from that of the text row.
  const deck: AttachmentsRow = {
    ...common,
    kind: "attachments",
    key: `${key}:attachments`,
    continues: hasText,
    pending: hasText ? undefined : pending,
    attachments: files,
  };
  const words: TextRow = { ...common, kind: "text", key, text, isPlain: true, pending, showsActions: true };
  return [...(files.length > 0 ? [deck] : []), ...(hasText || files.length === 0 ? [words] : [])];
}

function filesOf({ id, attachments }: MessagesMessage): MessageAttachment[] {
  // A file without an id is named by its position, as in "guid-1:0", which holds as long as the
  // order of the attachments does.
  return attachments.map((file, place) => ({
    id: file.id ?? `${id}:${place}`,
    filename: file.name,
    // The host serves these as JPEG.
    mimeType: /^image\/hei[cf]/i.test(file.type) ? "image/jpeg" : file.type,
    url: messagesMediaAddress(file.url),
    downloadUrl: messagesMediaAddress(file.download_url),
    sizeBytes: file.size ?? 0,
  }));
}

/**
 * Gives undefined for messages from others and for those that are sent; a missing delivery counts
 * as sent.
 */
function pendingOf(
  { id, at, from_me, delivery = "sent" }: MessagesMessage,
  now: number,
): PendingSend | undefined {
  if (!from_me || delivery === "sent") return undefined;
  const isSlow = now - Date.parse(at) >= SLOW_SEND_MS;
  // Failed is checked before age, so an old failure isn't called slow. With a limit of 4,000 ms, a
  // pending message is sending at 3,999 ms and slow at 4,000 ms.
  return { clientId: id, delivery: delivery === "failed" ? "failed" : isSlow ? "slow" : "sending" };
}
