/*
 * Checks the line that sums up a message of several parts. Each case lays a few fields over a
 * sample message and names the expected line, or undefined where a single part speaks for itself.
 * The fixtures vary in type, count and markup, because those decide the wording.
 */
import { expect, test } from "vitest";
import type { Message } from "@/renderer/chat/model/message";
import { sampleAttachment, sampleMessage } from "@/renderer/transcript/rows/testing/sample-messages";
import { messageContents } from "./message-contents";

const photo = (id: string) => sampleAttachment(id, { mimeType: "image/jpeg" });
const clip = sampleAttachment("clip", { mimeType: "video/mp4" });
/**
 * The asterisks are there to show that the line quotes plain text, without its markup.
 */
const caption = { type: "text", text: "Look at **this** one" } as const;
/**
 * The label takes its number from `wordCount`, not from the two words in `text`, so 1200 also
 * tests the separator in “1,200”.
 */
const pasted = { type: "pastedText", text: "One two", preview: "One", wordCount: 1200 } as const;
const gif = { type: "gif", provider: "klipy", id: "g", width: 1, height: 1 } as const;

const link = { url: "https://a.test/", title: "A", additionalPreviews: [], placement: "only" } as const;

// In the last case three text blocks share 240 characters, which gives 80 each and is cut to the
// limit of 40, the ellipsis included. The block with only a line break counts in that division but
// yields no part, so two quotes remain.
test.each<[string, Partial<Message>, string | undefined]>([
  ["a text", { blocks: [caption] }, undefined],
  ["a link", { blocks: [{ type: "text", text: link.url }], linkPreviews: [link] }, undefined],
  [
    "a text with the card of its link",
    { blocks: [caption], linkPreviews: [{ ...link, placement: "below", remainingText: "Look" }] },
    "“Look at this one”",
  ],
  ["a photo", { blocks: [], attachments: [photo("a")] }, undefined],
  ["photos", { blocks: [], attachments: [photo("a"), photo("b")] }, "2 photos"],
  [
    "photos with a caption",
    { blocks: [caption], attachments: [photo("a"), photo("b")] },
    "2 photos · “Look at this one”",
  ],
  [
    "other files",
    { blocks: [caption], attachments: [photo("a"), clip] },
    "2 attachments · “Look at this one”",
  ],
  ["a film with a caption", { blocks: [caption], attachments: [clip] }, "Video · “Look at this one”"],
  [
    "all else that people send",
    { blocks: [gif, pasted], attachments: [sampleAttachment("map")] },
    "map.pdf · GIF · Pasted text, 1,200 words",
  ],
  [
    "every text of an answer",
    {
      blocks: [
        { type: "text", text: "## Day one\n\nAlfama and the castle, then the ferry across the river" },
        { type: "text", text: "\n" },
        { type: "text", text: "- Trams" },
      ],
    },
    "“Day one Alfama and the castle, then the…” · “• Trams”",
  ],
])("%s", (_, fields, contents) => {
  expect(messageContents(sampleMessage(1, fields))).toBe(contents);
});
