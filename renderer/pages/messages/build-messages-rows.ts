/*
 * Turns a chat's messages into transcript rows. Each message gives one or two rows, files before
 * words, and placeEntry fits them in between their neighbours. The builder wraps this for repeated
 * calls and compares rows by key with its last result. Rows depend on the time as well as on the
 * messages, so nextSlowAt tells when a rebuild will next turn a pending row slow.
 */
import type { MessagesMessage } from "@/packages/desktop-contract/messages";
import { keepUnchanged } from "@/renderer/chat/store/keep-unchanged";
import {
  MESSAGES_VIEWER_ID,
  type MessagesInboxChat,
  messagesAuthorId,
} from "@/renderer/messages-inbox/messages-chat";
import { messagesMediaAddress } from "@/renderer/platform/media/messages-media";
import { type Entry, placeEntry } from "@/renderer/transcript/rows/place-entry";
import type {
  AttachmentsRow,
  PendingSend,
  TextRow,
  TranscriptRow,
} from "@/renderer/transcript/rows/transcript-row";

/**
 * Used for both the row's state and nextSlowAt. With two different limits, a rebuild timed by one
 * could come before the row changes by the other.
 */
const SLOW_MS = 4000;

/** What the transcript draws of a Messages chat, oldest first. */
export function buildMessagesRows(
  messages: readonly MessagesMessage[],
  chat: MessagesInboxChat,
  now = Date.now(),
): TranscriptRow[] {
  const entries = messages.map(
    (message): Entry => ({
      id: message.id,
      key: message.id,
      at: Date.parse(message.at),
      rows: rowsOf(message, chat, now),
    }),
  );
  return entries.flatMap((entry, index) =>
    placeEntry(entry, entries[index - 1], entries[index + 1], undefined),
  );
}

/** Builds them again and again. A row stays the same object while nothing in it changes. */
export function createMessagesRowsBuilder(): typeof buildMessagesRows {
  let last = new Map<string, TranscriptRow>();
  return (messages, chat, now) => {
    // This relies on keys that are unique and stable: the message id for words, and the id with a
    // suffix for files.
    const rows = buildMessagesRows(messages, chat, now).map((row) => keepUnchanged(last.get(row.key), row));
    last = new Map(rows.map((row) => [row.key, row]));
    return rows;
  };
}

/** When a message that is on its way will turn slow, and its row change. */
export function nextSlowAt(messages: readonly MessagesMessage[], now: number): number | undefined {
  // With pending messages from 10,000 and 12,000 and now at 15,000, the times are 14,000 and
  // 16,000. The first has passed and its row is slow already, so the result is 16,000.
  const times = messages
    .filter(({ from_me, delivery }) => from_me && delivery === "pending")
    .map(({ at }) => Date.parse(at) + SLOW_MS)
    .filter((at) => at > now);
  // Math.min without arguments gives Infinity, so an empty list is answered with undefined
  // instead.
  return times.length > 0 ? Math.min(...times) : undefined;
}

function rowsOf(
  message: MessagesMessage,
  chat: MessagesInboxChat,
  now: number,
): (AttachmentsRow | TextRow)[] {
  const { id, text, from_me: isOwn, sender } = message;
  const hasFiles = message.attachments.length > 0;
  const hasText = text.trim() !== "";
  const pending = pendingOf(message, now);
  const common = {
    messageId: id,
    sender: isOwn ? "own" : "other",
    author: isOwn ? MESSAGES_VIEWER_ID : messagesAuthorId(chat, sender),
    startsRun: false,
    sentAt: Date.parse(message.at),
  } as const;
  // With words below them, the files continue into the text row and leave the pending state to it,
  // so that it shows once per message. A file without an id is named by its place in the message.
  const files: AttachmentsRow = {
    ...common,
    kind: "attachments",
    key: `${id}:attachments`,
    continues: hasText,
    pending: hasText ? undefined : pending,
    attachments: message.attachments.map((file, place) => ({
      id: file.id ?? `${id}:${place}`,
      filename: file.name,
      // The host serves these as JPEG.
      mimeType: /^image\/hei[cf]/i.test(file.type) ? "image/jpeg" : file.type,
      url: messagesMediaAddress(file.url),
      downloadUrl: messagesMediaAddress(file.download_url),
      sizeBytes: file.size ?? 0,
    })),
  };
  const words: TextRow = { ...common, kind: "text", key: id, text, pending, showsActions: true };
  // A message with neither files nor words still gets a text row, so that no message drops out of
  // the transcript.
  return [...(hasFiles ? [files] : []), ...(hasText || !hasFiles ? [words] : [])];
}

function pendingOf(
  { id, at, from_me, delivery = "sent" }: MessagesMessage,
  now: number,
): PendingSend | undefined {
  // A message without a delivery counts as sent, and one from somebody else is never pending.
  if (!from_me || delivery === "sent") return undefined;
  // Reaching the limit exactly is slow already, which fits nextSlowAt, where a time equal to now
  // is left out. A failed delivery stays failed however old it is.
  const isSlow = now - Date.parse(at) >= SLOW_MS;
  return { clientId: id, delivery: delivery === "failed" ? "failed" : isSlow ? "slow" : "sending" };
}
