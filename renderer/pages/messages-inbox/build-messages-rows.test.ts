/*
 * Checks how messages become transcript rows, with the clock passed in as a fixed instant so that
 * ages come out exact. Most cases build rows from a message or two and compare kinds, delivery
 * states and authors. The last one keeps a builder between two calls, to see which row objects
 * survive.
 */
import { beforeEach, expect, it, vi } from "vitest";
import type { MessagesMessage } from "@/packages/desktop-contract/messages";
import { MESSAGES_VIEWER_ID } from "@/renderer/messages-inbox/messages-chat";
import { sampleChat, sampleMessage } from "@/renderer/messages-inbox/testing/sample-messages";
import { buildMessagesRows, createMessagesRowsBuilder, nextSlowAt } from "./build-messages-rows";

const NOW = Date.UTC(2026, 0, 2);
/**
 * The sample carries its messages and names its id local_id; the builder takes a chat without
 * messages whose id is plain id.
 */
const { messages: _, local_id: id, ...fields } = sampleChat(1);
const chat = { ...fields, id };
const file = { name: "IMG_1.heic", type: "image/heic", id: "7", url: "vesk://app/_messages/token/1/7" };
/**
 * A message sent the given number of milliseconds before NOW. The members come last, so they can
 * override anything, the time included.
 */
const ago = (ms: number, members: Partial<MessagesMessage> = {}) =>
  sampleMessage(1, { at: new Date(NOW - ms).toISOString(), ...members });

beforeEach(() => void vi.stubGlobal("location", { origin: "http://page.test" }));

it("parts messages that are more than an hour apart", () => {
  const kindsAfter = (minutes: number) => {
    const first = ago(0);
    const second = sampleMessage(2, { at: new Date(Date.parse(first.at) + minutes * 60_000).toISOString() });
    return buildMessagesRows([first, second], chat, NOW).map(({ kind }) => kind);
  };
  // The first message gets a date separator in both cases; the second gets its own at 61 minutes
  // but not at 59.
  expect(kindsAfter(59)).toEqual(["dateSeparator", "text", "text"]);
  expect(kindsAfter(61)).toEqual(["dateSeparator", "text", "dateSeparator", "text"]);
});

it.each<[string, Partial<MessagesMessage>, object[]]>([
  [
    "a picture alone",
    { from_me: true, delivery: "failed", text: " ", attachments: [file] },
    [{ kind: "attachments", continues: false, pending: { clientId: "guid-1", delivery: "failed" } }],
  ],
  [
    "a picture with words",
    { from_me: true, delivery: "pending", text: "Look", attachments: [file] },
    [
      { kind: "attachments", continues: true, pending: undefined },
      { kind: "text", text: "Look", pending: { delivery: "slow" }, author: MESSAGES_VIEWER_ID },
    ],
  ],
  [
    "somebody who isn't in the chat",
    { sender: { handle: "+15550000000", name: null }, delivery: "failed" },
    [{ kind: "text", author: "messages:1:person:+15550000000", sender: "other", pending: undefined }],
  ],
])("shows %s", (_, message, rows) => {
  // At 4,000 ms a pending message is just old enough to be slow, while a failed one stays failed.
  // The slice drops the date separator that opens the rows.
  expect(buildMessagesRows([ago(4000, message)], chat, NOW).slice(1)).toMatchObject(rows);
});

it("leads to files on the page's own origin, and nowhere else", () => {
  const stranger = { ...file, url: "https://elsewhere.test/_messages/token/1/7" };
  const [, row] = buildMessagesRows([ago(0, { attachments: [file, stranger] })], chat, NOW);
  expect(row).toMatchObject({
    attachments: [
      { id: "7", mimeType: "image/jpeg", url: "http://page.test/_messages/token/1/7", sizeBytes: 0 },
      { url: undefined },
    ],
  });
});

it("makes a new row only for what changed, and says when time alone will change one", () => {
  const build = createMessagesRowsBuilder();
  const sending = ago(1000, { from_me: true, delivery: "pending" });
  const before = build([ago(9000, { id: "a" }), sending], chat, NOW);
  // Sent 1,000 ms before NOW and slow after 4,000 ms, so 3,000 ms remain.
  expect(nextSlowAt([sending], NOW)).toBe(NOW + 3000);
  const after = build([ago(9000, { id: "a" }), { ...sending }], chat, NOW + 3000);
  // The rows are the separator, message "a" and the one being sent. That last one went from
  // sending to slow, so it alone is a new object.
  expect(after.map((row, index) => row === before[index])).toEqual([true, true, false]);
});
