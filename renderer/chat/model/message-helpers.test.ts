/*
 * Checks three helpers of the chat model by tables of cases: what stays of a draft after a send,
 * what a reply quotes, and the search text in a Google Maps link. Small builders make the inputs,
 * and a row gives only the fields that matter to it. The test bodies lay these over an empty draft
 * or a complete message.
 */
import { expect, test } from "vitest";
import type { MessageAttachment } from "./attachment";
import { type Draft, draftAfterSend, EMPTY_DRAFT } from "./draft";
import { mapsSearchQueryOf } from "./link-preview";
import type { Message, ReplyTarget } from "./message";
import { replyTargetOf } from "./reply-target";

/**
 * A PDF by default, so its quote is of kind `file`. With `image/png` and no previews, its own
 * `url` becomes the thumbnail.
 */
const file = (id: string, mimeType = "application/pdf"): MessageAttachment => ({
  id,
  filename: id,
  mimeType,
  sizeBytes: 1,
  url: `https://files.test/${id}`,
});
const reply = (messageId: string, cardId?: string): ReplyTarget => ({
  messageId,
  cardId,
  kind: "text",
  preview: "",
});
const text = (words: string) => ({ blocks: [{ type: "text", text: words }] }) as const;

// The columns after the name are the current draft, the sent one and what is left. Sent text is
// taken off only where the draft begins with it: "Well, Hello" stays whole. Two reply targets on
// `m1` differ once their cards do.
test.each<[string, Partial<Draft>, Partial<Draft>, Partial<Draft>]>([
  ["nothing new", { text: " Hello\n", replyTo: reply("m1") }, { text: "Hello", replyTo: reply("m1") }, {}],
  ["text typed since", { text: "Hello and more " }, { text: "Hello" }, { text: "and more " }],
  ["a rewritten text", { text: "Well, Hello" }, { text: "Hello" }, { text: "Well, Hello" }],
  [
    "a file added since",
    { attachments: [file("a"), file("b")] },
    { attachments: [file("a")] },
    { attachments: [file("b")] },
  ],
  [
    "another card to reply to",
    { replyTo: reply("m1", "c2") },
    { replyTo: reply("m1", "c1") },
    { replyTo: reply("m1", "c2") },
  ],
])("what stays of a draft after a send: %s", (_, current, sent, left) => {
  expect(draftAfterSend({ ...EMPTY_DRAFT, ...current }, { ...EMPTY_DRAFT, ...sent })).toEqual({
    ...EMPTY_DRAFT,
    ...left,
  });
});

// The long text is 1 + 999 × 2 = 1999 code units. A cut at 1000 keeps "a", 499 whole emoji and
// half of the next, and that half is dropped.
test.each<[string, Partial<Message>, Partial<ReplyTarget> | undefined]>([
  ["a text, with its lines", text(" # One\n\ntwo "), { kind: "text", preview: "# One\n\ntwo" }],
  [
    "a long text, cut between characters",
    text(`a${"😀".repeat(999)}`),
    { kind: "text", preview: `a${"😀".repeat(499)}` },
  ],
  [
    "a picture",
    { attachments: [file("p", "image/png")] },
    { kind: "image", preview: "p", thumbnail: { url: "https://files.test/p" } },
  ],
  ["a file", { attachments: [file("f")] }, { kind: "file", preview: "f" }],
  ["files", { attachments: [file("f"), file("g")] }, { kind: "file", preview: "f", attachmentCount: 2 }],
  [
    "a GIF",
    { blocks: [{ type: "gif", provider: "klipy", id: "g", width: 1, height: 1, title: "Wave" }] },
    { kind: "gif", preview: "Wave" },
  ],
  ["a deleted message", { ...text("Gone"), deletedAt: new Date(0) }, undefined],
  ["an internal message", { ...text("Hidden"), internal: true }, undefined],
  ["nothing to quote", { blocks: [{ type: "unknown" }] }, undefined],
])("the reply target of %s", (_, fields, quote) => {
  const message: Message = {
    id: "m1",
    threadId: "t",
    revision: 1,
    streamGeneration: 0,
    contentSequence: 0,
    role: "user",
    status: "completed",
    blocks: [],
    attachments: [],
    reactions: [],
    source: "typed",
    userId: "maya",
    forwarded: false,
    createdAt: new Date(0),
    isFinalMessage: false,
    mentions: [],
    linkPreviews: [],
    internal: false,
    ...fields,
  };
  // `toEqual` passes over keys that are undefined, so a row needn't list the empty `thumbnail` or
  // `cardId`.
  expect(replyTargetOf(message)).toEqual(quote && { messageId: "m1", senderId: "maya", ...quote });
});

// The query comes back decoded and trimmed, and one that is only a space counts as none. Scheme
// and host must match exactly, `api=1` must be there, and a link that also names a place id gives
// nothing.
test.each([
  ["https://www.google.com/maps/search/?api=1&query=%20Rua+Augusta%201", "Rua Augusta 1"],
  ["https://www.google.com/maps/search/?api=1&query=Cafe&query_place_id=abc", undefined],
  ["https://www.google.com/maps/search/?query=Cafe", undefined],
  ["https://www.google.com/maps/search/?api=1&query=+", undefined],
  ["http://www.google.com/maps/search/?api=1&query=Cafe", undefined],
  ["https://google.com.elsewhere.test/maps/search/?api=1&query=Cafe", undefined],
  ["not a link", undefined],
])("the maps query of %s", (link, query) => expect(mapsSearchQueryOf(link)).toBe(query));
