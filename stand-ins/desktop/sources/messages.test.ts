/*
 * Drives the messages module from outside, with requests and answers as JSON text, the way its
 * callers do. A temporary folder and allowed access are set up before the tests, and the folder is
 * removed after them. The first test holds the answers against the contract's schema, and the
 * second checks that the pages of a chat fit together without gaps or repeats.
 */
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { type MessagesRequest, messagesResultSchema } from "@/packages/desktop-contract/messages";
import { setFolder } from "@/stand-ins/desktop/app-folders";
import { privacy } from "@/stand-ins/desktop/privacy";
import { messages } from "./messages";

// Only a browser can draw.
vi.mock("./pictures", () => ({ pictureOf: async () => Buffer.from([0xff, 0xd8, 0xff, 0xd9]) }));

type InboxChat = Readonly<{ id: string; local_id: string }>;
type Page = Readonly<{ messages: readonly { id: string; text: string }[]; more: boolean }>;

let folder: string;

beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), "vesk-messages-"));
  setFolder("userData", folder);
  // Reading and sending are allowed separately: without the first messagesCall() answers "denied"
  // to any request, and without the second a message is not sent.
  privacy.setAccess("allowed", "messages", "sending-messages");
});

afterAll(() => rm(folder, { recursive: true }));

async function call<Answer = unknown>(request: MessagesRequest): Promise<Answer> {
  return JSON.parse(await messages.messagesCall(JSON.stringify(request)));
}

test("answers every request in the words of the contract", async () => {
  const { inbox } = await call<{ inbox: [InboxChat] }>({ op: "inbox", offset: 0 });
  const [{ id: chat_id, local_id }] = inbox;
  const since = new Date(0).toISOString();
  const text = "Hello";
  const requests: readonly MessagesRequest[] = [
    { op: "chats", limit: 5 },
    { op: "inbox", offset: 0 },
    { op: "read", chat_id, before: null, limit: 5 },
    { op: "inbox_read", chat_id: local_id, before: null, before_id: null },
    { op: "inbox_search", query: "lisbon" },
    { op: "inbox_find", recipient: "+15550100101" },
    { op: "search", query: "a", chat_id, since, limit: 3 },
    { op: "chat", chat_id },
    { op: "send", chat_id, text },
    { op: "inbox_send", chat_id, text, attachments: [{ name: "a.txt", content: "YQ==" }] },
    { op: "inbox_send_new", recipient: "new@mail.example", text, attachments: [] },
    { op: "code", since, message_id: null, host: "www.ferries.example" },
  ];
  for (const request of requests) {
    const { success, error } = messagesResultSchema.safeParse(await call(request));
    // The op stands on both sides so that a failure shows which request it was, along with the
    // schema's complaint.
    expect([request.op, success, error?.message]).toEqual([request.op, true, undefined]);
  }
  // Only the host differs from the last request above, so a different outcome can only come from
  // the check of the host.
  expect(await call({ op: "code", since, message_id: null, host: "other.example" })).toMatchObject({
    code: null,
  });
});

test("pages through a long chat from its end, around a message and back", async () => {
  const { found } = await call<{ found: InboxChat }>({ op: "inbox_find", recipient: "+15550100102" });
  const read = (cursor: object) =>
    call<Page>({ op: "inbox_read", chat_id: found.local_id, before: null, before_id: null, ...cursor });

  const newest = await read({});
  // Pages run from newest to oldest, so the last entry is the oldest one and leads to the page
  // before it.
  const older = await read({ before_id: newest.messages.at(-1)?.id });
  const all = [...newest.messages, ...older.messages].map(({ id }) => id);
  // A full page of 50 and a rest, with no id twice.
  expect([newest.more, older.more, new Set(all).size]).toEqual([true, false, all.length]);

  // The tenth oldest has place 9 in the store, so this page ends before place 34 and starts at 0.
  // The next read goes on at 34 and takes up to 50, which has to reach the end of the chat.
  const around = await read({ around_id: all.at(-10) });
  const newer = await read({ after_id: around.messages[0]?.id });
  const joined = [...newer.messages, ...around.messages].map(({ id }) => id);
  expect([joined, newer.more]).toEqual([all, false]);
  expect(await read({ around_id: "made-up" })).toEqual({ failed: "There is no such message." });
});
