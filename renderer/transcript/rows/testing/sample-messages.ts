/*
 * Builds messages, sends, attachments, tool blocks and snapshots for tests out of plain defaults.
 * Each takes partial fields that are spread last, so a test names only what matters to it and wins
 * over the default. `sampleRows` joins them up: it completes a partial snapshot and runs it
 * through a new rows builder.
 */
import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import type { ToolResultBlock, ToolUseBlock } from "@/renderer/chat/model/content-block";
import type { OutgoingSend } from "@/renderer/chat/model/draft";
import type { Message } from "@/renderer/chat/model/message";
import type { TranscriptRowOptions } from "@/renderer/transcript/rows/row-options";
import { createRowsBuilder } from "@/renderer/transcript/rows/rows-builder";
import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import type { ToolCardRegistry } from "@/renderer/transcript/tools/tool-card";
import { createToolCardRegistry } from "@/renderer/transcript/tools/tool-card-registry";

export const VIEWER_ID = "viewer";

/** When the first sample message was written: noon, in any time zone. */
export const SAMPLE_START = new Date(2026, 2, 10, 12).getTime();

type MessageFields = Partial<Message> & Readonly<{ text?: string }>;

/** Ids order as text, so they are padded. */
export function sampleMessageId(number: number): string {
  // Number 9 gives `m000009`, which sorts before `m000010`; unpadded, `m9` would sort after `m10`.
  // The order holds up to 999999, since a seventh digit outgrows the padding.
  return `m${String(number).padStart(6, "0")}`;
}

/** The chat's `number`th message, a second after the one before. The assistant's unless it has a `userId`. */
export function sampleMessage(
  number: number,
  { text = `Message ${number}`, ...fields }: MessageFields = {},
): Message {
  // `text` only fills the default block, so it has no effect when `fields` brings its own
  // `blocks`. Number 0 falls on `SAMPLE_START` itself, and number 9 nine seconds later.
  return {
    id: sampleMessageId(number),
    threadId: "thread",
    revision: 1,
    streamGeneration: 0,
    contentSequence: 0,
    role: fields.userId ? "user" : "assistant",
    status: "completed",
    blocks: [{ type: "text", text }],
    attachments: [],
    reactions: [],
    source: "typed",
    forwarded: false,
    createdAt: new Date(SAMPLE_START + number * 1000),
    isFinalMessage: false,
    mentions: [],
    linkPreviews: [],
    internal: false,
    ...fields,
  };
}

export function sampleSend(clientId: string, fields: Partial<OutgoingSend> = {}): OutgoingSend {
  // Created at `SAMPLE_START`, so under a fake clock that starts there, the time advanced is also
  // the age of the send.
  return {
    clientId,
    text: `Send ${clientId}`,
    attachments: [],
    pastedTexts: [],
    createdAt: new Date(SAMPLE_START),
    deliveryState: "sending",
    isHidden: false,
    forwarded: false,
    ...fields,
  };
}

export function sampleAttachment(id: string, fields: Partial<MessageAttachment> = {}): MessageAttachment {
  return { id, filename: `${id}.pdf`, mimeType: "application/pdf", sizeBytes: 120_000, ...fields };
}

export function sampleToolUse(id: string, fields: Partial<ToolUseBlock> = {}): ToolUseBlock {
  // The default name is neither of those in `SAMPLE_TOOL_CARDS`, so a test of those cards passes
  // `name`. Bookings also need `input.of`: without it, each gets the snapshot key "undefined" and
  // they count as one object.
  return {
    type: "toolUse",
    id,
    name: "web_search",
    kind: "web",
    label: "Searched the web",
    loadingLabel: "Searching the web",
    display: "card",
    input: {},
    ...fields,
  };
}

export function sampleToolResult(toolUseId: string, fields: Partial<ToolResultBlock> = {}): ToolResultBlock {
  return { type: "toolResult", toolUseId, phase: "succeeded", ...fields };
}

export function sampleSnapshot(fields: Partial<ConversationSnapshot> = {}): ConversationSnapshot {
  // The merge is shallow, so a given `typists` replaces the whole object. There is no `history` by
  // default, which means the present end of the chat.
  return {
    status: "live",
    isRestored: false,
    isWhole: true,
    messages: [],
    hasOlder: false,
    isLoadingOlder: false,
    sends: [],
    isShared: false,
    typists: { typists: [], coversVesk: false },
    ...fields,
  };
}

type RowsSetting = TranscriptRowOptions & Readonly<{ now?: number; toolCards?: ToolCardRegistry }>;

/** The rows of a conversation, built from scratch for `VIEWER_ID`. */
export function sampleRows(
  snapshot: Partial<ConversationSnapshot>,
  { now = SAMPLE_START, toolCards = createToolCardRegistry([]), ...options }: RowsSetting = {},
): readonly TranscriptRow[] {
  // The builder is new on each call, so nothing carries over from an earlier one. Pass `now` where
  // age counts, since by default it is no later than the messages.
  return createRowsBuilder({ viewerId: VIEWER_ID, toolCards })(sampleSnapshot(snapshot), options, now).rows;
}
