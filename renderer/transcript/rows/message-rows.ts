/*
 * Turns one message into the transcript rows that draw it. `messageRows` lets `messageParts` split
 * the content, works out once what holds for the whole message, and its inner functions read those
 * values from the closure. A row's place decides its extras: the forwarded mark goes on the first
 * row, and what stands under a message on the last. Runs stay open here, as `startsRun` is false
 * until `placeEntry` sets it from the neighbours.
 */
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import type { LinkPreview } from "@/renderer/chat/model/link-preview";
import { isInProgress, type Message, type ReplyTarget } from "@/renderer/chat/model/message";
import { replyTargetOf } from "@/renderer/chat/model/reply-target";
import { isAssistant } from "@/renderer/transcript/senders/thread-people";
import { editableTextOf } from "./editable-message";
import { isEmojiOnlyText } from "./is-emoji-only-text";
import { authorOf } from "./message-index";
import { type MessagePart, messageParts, referralOf, type TextPart } from "./message-parts";
import type { RowContext } from "./row-context";
import { ASSISTANT_AUTHOR, type MessageRow, type Replies, type TextRow } from "./transcript-row";

const MOST_REPLY_AUTHORS = 3;

/** The rows of what somebody said: its attachments, then a row for each text and tool. */
export function messageRows(message: Message, key: string, context: RowContext): MessageRow[] {
  const { viewerId, receipt } = context;
  const parts = messageParts(message, context);
  const gif = message.blocks.find((block) => block.type === "gif");
  const texts = parts.filter((part) => part.kind === "text");
  // It folds under the text, so it needs one.
  const callTranscript = texts.length > 0 ? callTranscriptOf(message) : undefined;
  // Without a text `callTranscript` is undefined, so the transcript stays among the attachments
  // instead of vanishing with nothing to fold under.
  const attachments = callTranscript
    ? message.attachments.filter((attachment) => attachment !== callTranscript)
    : message.attachments;
  const hasDeck = attachments.length > 0 || gif !== undefined;
  const pins = context.pins.get(message.id);
  const author = authorOf(message, viewerId);
  const isOwn = author === viewerId;
  const isDone = !isInProgress(message);
  const quote = currentQuote(message.replyTo, context);
  const referral = referralOf(message);
  // Tool rows don't count as content, so an answer made of tools alone can't be forwarded.
  const hasContent = hasDeck || parts.some(({ kind }) => kind !== "tool");
  const rowCount = parts.length + Number(hasDeck);

  // `place` counts the deck as row 0. With a deck and two texts `rowCount` is 3: place 0 may say
  // forwarded, and place 2 has the reactions, replies, edit mark and receipt. The quote is set
  // here only when there is no text, as `textFields` otherwise gives it to the first one.
  const fieldsOfRow = (place: number) => {
    const isLast = place === rowCount - 1;
    return {
      sender: isOwn ? ("own" as const) : ("other" as const),
      author,
      startsRun: false,
      messageId: message.id,
      sentAt: message.createdAt.getTime(),
      isInProgress: !isDone || undefined,
      showsActions: isDone,
      ownReaction: ownReactionTo(message, viewerId),
      editableUntil: isOwn && editableTextOf(message) ? message.editableUntil?.getTime() : undefined,
      forwardable: isDone && hasContent && !message.walletFill && !referral,
      deletable: isOwn,
      forwarded: (place === 0 && message.forwarded) || undefined,
      quote: place === 0 && texts.length === 0 ? quote : undefined,
      reactions: isLast && message.reactions.length > 0 ? message.reactions : undefined,
      replies: isLast ? repliesTo(message, context) : undefined,
      edited: (isLast && message.editedAt !== undefined) || undefined,
      readState: isLast && receipt?.messageId === message.id ? receipt.state : undefined,
    };
  };

  const rows = parts.map((part, place) => partRow(part, place + Number(hasDeck)));
  if (hasDeck) {
    rows.unshift({
      kind: "attachments",
      key: `${key}:attachments`,
      cardId: "attachments",
      attachments,
      gif,
      continues: parts[0] !== undefined && parts[0].kind !== "tool",
      pinned: pins?.some((cardId) => cardId.startsWith("attachment")) || undefined,
      ...fieldsOfRow(0),
    });
  }
  return rows;

  // The key uses `part.place`, not the row's shifted place, so a deck above doesn't rename the
  // rows under it. `textFields` must be spread after `fields`, or its quote would be lost.
  function partRow(part: MessagePart, place: number): MessageRow {
    const fields = { ...fieldsOfRow(place), key: `${key}:${part.place}` };
    if (part.kind === "text") return { ...fields, ...textFields(part) };
    if (part.kind === "pasted")
      return { ...fields, kind: "text", text: part.text, pasted: { wordCount: part.wordCount } };
    // An invocation names its own message, which needn't be this one, so each is compared with
    // `latestId` by itself.
    const stateOf = (invocation: (typeof part.invocations)[0]) => ({
      invocation,
      isInLatestMessage: invocation.messageId === context.latestId,
    });
    return {
      ...fields,
      ...stateOf(part.invocations[0]),
      kind: "tool",
      members: part.invocations.length > 1 ? part.invocations.map(stateOf) : undefined,
      // The words around a tool have the buttons. An answer that failed without any can't be replied to.
      showsActions: isDone && place === rowCount - 1 && replyTargetOf(message) !== undefined,
    };
  }

  function textFields(part: TextPart) {
    const isFirst = part === texts[0];
    const fields = {
      kind: "text",
      text: part.text,
      cardId: part.cardId,
      pinned: (part.opensCard && pins?.some((cardId) => cardId === part.cardId)) || undefined,
      isStreaming: part.isStreaming,
      mentions: message.role === "user" ? message.mentions : "unresolved",
      quote: isFirst ? quote : undefined,
      walletReceipt: isFirst ? message.walletFill : undefined,
      referral: isFirst && referral ? { messageId: message.id, ...referral } : undefined,
      callSummary: isFirst ? message.callSummary : undefined,
      callTranscript: part === texts.at(-1) ? callTranscript : undefined,
      linkPreview: part === texts.at(-1) ? previewUnder(part) : undefined,
    } as const;
    // Large emoji need a finished message of a single row. A "🎉" under a file has a `rowCount` of
    // 2 and stays at text size.
    return { ...fields, emoji: (isDone && rowCount === 1 && showsAsEmoji(fields)) || undefined };
  }

  function previewUnder({ text }: TextPart): LinkPreview | undefined {
    const [preview] = message.linkPreviews;
    // What the service left of the text stands for all of it, so it can't take the place of one of several.
    return (
      preview && (texts.length === 1 ? preview : { ...preview, placement: "below", remainingText: text })
    );
  }
}

function callTranscriptOf({ attachments, callSummary }: Message): MessageAttachment | undefined {
  return callSummary && attachments.find(({ id }) => id === callSummary.transcriptId);
}

export function showsAsEmoji({
  text,
  quote,
  walletReceipt,
}: Pick<TextRow, "text" | "quote" | "walletReceipt">): boolean {
  return !quote && !walletReceipt && isEmojiOnlyText(text);
}

/** A quote holds the words as they were. Where the message itself is loaded, it knows better. */
export function currentQuote(
  quote: ReplyTarget | undefined,
  { index, viewerId }: RowContext,
): ReplyTarget | undefined {
  const quoted = quote && index.get(quote.messageId);
  if (!quoted) return quote;
  if (quoted.deletedAt) return { ...quote, preview: "", thumbnail: undefined, deleted: true };
  // A quote of one card keeps its saved words, unless it quotes a phone call. Other quotes are
  // rebuilt from the loaded message, and the saved one remains if that gives no reply target.
  return quote.cardId && !quoted.phoneCall ? quote : (replyTargetOf(quoted, viewerId) ?? quote);
}

export function ownReactionTo({ reactions }: Message, viewerId: string): string | undefined {
  return reactions.find(({ userId }) => userId === viewerId)?.reaction;
}

function repliesTo(
  { id }: Message,
  { isReplyChain, isOlderStretch, index, viewerId, readTo }: RowContext,
): Replies | undefined {
  const replies = index.repliesTo(id);
  if (isReplyChain || replies.length === 0) return undefined;
  const authors = replies
    .map((reply) => authorOf(reply, viewerId))
    .map((author) => (isAssistant(author) ? ASSISTANT_AUTHOR : author));
  // `reverse` turns `authors` round in place, so `unread`, which pairs authors with replies by
  // position, has to be worked out first. Replies by bo, ann, the assistant, the viewer and ann
  // again become ann, viewer, assistant, bo once reversed and rid of repeats, and the first three
  // are kept. The viewer's own replies don't count as unread.
  return {
    rootId: id,
    count: isOlderStretch ? undefined : replies.length,
    unread: replies.some((reply, place) => reply.id > readTo && authors[place] !== viewerId),
    authors: [...new Set(authors.reverse())].slice(0, MOST_REPLY_AUTHORS),
  };
}
