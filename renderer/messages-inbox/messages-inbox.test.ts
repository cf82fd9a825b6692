/*
 * Drives a started inbox through its methods and checks its snapshots, its answers and the
 * requests that reached a sample Messages. Time is faked, so polls and retries happen only when a
 * test advances the clock. A restart is played by ending one inbox and starting another on the
 * same sample disk, so only what was stored carries over. Replacing `messages.answer` makes
 * requests fail, hang or reply oddly, and returning undefined leaves them to the sample's usual
 * reply.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import type { MessagesResult } from "@/packages/desktop-contract/messages";
import { type Draft, EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { threadDisplayTitle } from "@/renderer/chat/model/thread-names";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { messagesSendKey } from "@/renderer/platform/storage/messages-send-key";
import { messagesChatParticipants, messagesChatTitle, messagesChatToThread } from "./messages-chat";
import { messagesChatWay } from "./messages-names";
import {
  createSampleDisk,
  createSampleMessages,
  sampleChat,
  sampleMessage,
  startInbox,
} from "./testing/sample-messages";

const text = (text: string): Draft => ({ ...EMPTY_DRAFT, text });
/**
 * Newest first, as the ids count down: many(3) gives chats 3, 2 and 1.
 */
const many = (count: number) => Array.from({ length: count }, (_, index) => sampleChat(count - index));
/**
 * Moves the clock by nothing, but lets waiting promises and timers that are already due run.
 */
const settle = () => vi.advanceTimersByTimeAsync(0);

beforeEach(() => void vi.useFakeTimers({ now: Date.UTC(2026, 1, 1) }));
afterEach(() => void vi.useRealTimers());

it("lists pinned chats first, then the latest, and reads no further than it shows", async () => {
  const messages = createSampleMessages(many(120));
  const { inbox } = startInbox(messages);
  await settle();
  const ids = () => inbox.getSnapshot().chats.map(({ id }) => id);
  expect(ids()).toEqual(["120", "119", "118", "117", "116", "115", "114", "113", "112", "111"]);
  expect(inbox.getSnapshot()).toMatchObject({ status: "ready", more: true });
  expect(messages.asked("inbox")).toHaveLength(1);

  // Held to show below that a refresh hands back the very same object for a chat that didn't
  // change, even though its place in the list moved from first to second.
  const untouched = inbox.getSnapshot().chats[0];
  inbox.setPreferences("115", { isPinned: true });
  inbox.setArchived("118", true);
  await vi.advanceTimersByTimeAsync(5000);
  expect(ids().slice(0, 4)).toEqual(["115", "120", "119", "117"]);
  expect(inbox.getSnapshot().chats[1]).toBe(untouched);
  expect(messages.asked("inbox").at(-1)).toMatchObject({ pinned: ["iMessage;-;+14155551115"] });

  // Each call shows ten more, so five take the list from 10 to 60 and past the first 50 rows,
  // which is why a second request starts at offset 50.
  for (let more = 0; more < 5; more++) await inbox.loadMore();
  expect(ids()).toHaveLength(60);
  expect(messages.requests.slice(-2)).toMatchObject([{ offset: 0 }, { offset: 50 }]);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(messages.requests.slice(-2)).toMatchObject([{ offset: 0 }, { offset: 0 }]);
  // With 118 archived, the first 100 rows yield only 99 chats to list. Three calls reach 90, and
  // the fourth needs the page at offset 100, which is made to fail.
  for (let more = 0; more < 3; more++) await inbox.loadMore();
  messages.answer = (request) =>
    "offset" in request && request.offset === 100 ? Promise.reject(new Error("busy")) : undefined;
  await inbox.loadMore();
  expect(inbox.getSnapshot().status).toBe("failed");
  messages.answer = () => undefined;
  await vi.advanceTimersByTimeAsync(5000);
  expect(ids()).toHaveLength(100);

  // Its row now holds another chat, which the person didn't archive.
  messages.chats[2] = sampleChat(118, { id: "other" });
  // The archive entry pairs row 118 with its old native id. `KnownChats.learn` drops an entry
  // whose row comes back with a different native id, so the new chat is listed.
  await inbox.refresh();
  expect(inbox.archives.getSnapshot()).toEqual([]);
  expect(ids()).toContain("118");
});

it("lists what was begun in a chat, also after a start", async () => {
  const messages = createSampleMessages(many(2));
  const before = startInbox(messages);
  await settle();
  const drafts = ({ inbox }: typeof before) => inbox.getSnapshot().chats.map(({ draft }) => draft?.text);
  before.inbox.setDraft("1", text("I can bring the"));
  await vi.advanceTimersByTimeAsync(500);
  expect(drafts(before)).toEqual([undefined, "I can bring the"]);
  before.end();
  const after = startInbox(messages, before.disk);
  await settle();
  expect(drafts(after)).toEqual([undefined, "I can bring the"]);
});

it("refuses a 51st pin", async () => {
  const { inbox } = startInbox(createSampleMessages(many(51)));
  await settle();
  // `setPreferences` passes over a chat without a known native id and raises no error. If chat 1
  // weren't loaded, only 49 pins would count and the last one would go through.
  for (let more = 0; more < 5; more++) await inbox.loadMore();
  for (let id = 1; id <= 50; id++) inbox.setPreferences(String(id), { isPinned: true });
  expect(() => inbox.setPreferences("51", { isPinned: true })).toThrow("Too many pinned");
});

it("shows a chat as read until its next message, also after a start", async () => {
  const messages = createSampleMessages([sampleChat(1, { unread: 2 })]);
  const before = startInbox(messages);
  await settle();
  // The first "1" is the chat, the second the mark of its latest message. A mark is stored, not a
  // count, so the new message 2 below brings back the count of 3 that Messages gives.
  before.inbox.markRead("1", "1");
  expect(before.inbox.getSnapshot().chats[0]?.unread).toBe(0);
  before.end();

  const { inbox } = startInbox(messages, before.disk);
  await settle();
  expect(inbox.getSnapshot().chats[0]?.unread).toBe(0);
  messages.chats = [sampleChat(1, { unread: 3, latest: sampleMessage(2) })];
  await vi.advanceTimersByTimeAsync(5000);
  expect(inbox.getSnapshot().chats[0]?.unread).toBe(3);
});

it("marks all chats as read at once, and takes back only what stands as it was", async () => {
  const messages = createSampleMessages([3, 2, 1].map((id) => sampleChat(id, { unread: id })));
  const { inbox } = startInbox(messages);
  await settle();
  const unread = () => inbox.getSnapshot().chats.map((chat) => chat.unread);
  inbox.setPreferences("2", { isMuted: true });
  // Chat 3 is read on its own, so `markAllRead` marks only 2 and 1, and its way back doesn't touch
  // chat 3.
  inbox.markRead("3", "3");
  const takeBack = inbox.markAllRead();
  expect(unread()).toEqual([0, 0, 0]);
  expect(inbox.markAllRead()).toBeUndefined();

  messages.chats[2] = sampleChat(1, { unread: 5, latest: sampleMessage(4) });
  await vi.advanceTimersByTimeAsync(5000);
  expect(unread()).toEqual([0, 0, 5]);
  inbox.markRead("1", "4");
  // Chat 2 still has the mark that `markAllRead` gave it and returns to 2 unread. Chat 1 was read
  // up to message 4 since, so its mark differs and it stays read. The mute of chat 2 stays too, as
  // only the read mark is put back.
  takeBack?.();
  expect(unread()).toEqual([0, 2, 0]);
  expect(inbox.getSnapshot().chats[1]?.isMuted).toBe(true);
});

it("keeps its chats after a failed read, and throws away what comes after Messages went", async () => {
  const messages = createSampleMessages(many(2));
  const { inbox, setAccess, end } = startInbox(messages);
  await settle();
  messages.answer = () => Promise.reject(new Error("busy"));
  await inbox.refresh();
  expect(inbox.getSnapshot()).toMatchObject({ status: "failed", chats: [{ id: "2" }, { id: "1" }] });

  let answerLate = (_: MessagesResult) => {};
  const late = new Promise<MessagesResult>((resolve) => {
    answerLate = resolve;
  });
  messages.answer = () => late;
  const reading = inbox.read("1", undefined, NEVER_ABORTED);
  const refreshing = inbox.refresh();
  // Both requests must be under way before access goes, or their late answer wouldn't be put to
  // the test.
  await settle();
  setAccess("denied");
  answerLate({ access: "allowed", inbox: [], more: false });
  await expect(reading).rejects.toThrow("Messages was disconnected.");
  await refreshing;
  expect(inbox.getSnapshot()).toMatchObject({ status: "blocked", chats: [] });

  messages.answer = () => undefined;
  setAccess(undefined);
  expect(inbox.getSnapshot().status).toBe("loading");
  setAccess("allowed");
  await settle();
  expect(inbox.getSnapshot().chats).toHaveLength(2);
  end();
  expect(inbox.getSnapshot()).toMatchObject({ status: "off", notificationChats: [] });
  // Twenty seconds leave room for several of the 5-second refreshes, so an equal count shows that
  // the polling has stopped.
  const asked = messages.requests.length;
  await vi.advanceTimersByTimeAsync(20_000);
  expect(messages.requests).toHaveLength(asked);
});

it("composes one conversation with a new person, which moves to its chat after the first send", async () => {
  const messages = createSampleMessages([sampleChat(1)]);
  const { inbox } = startInbox(messages);
  await settle();
  await expect(inbox.compose("Maya")).rejects.toThrow("Enter one phone number or email.");
  // The number reads as +14155551001, which chat 1 is already with, so its id comes back instead
  // of a new conversation.
  expect(await inbox.compose("+1 (415) 555-1001")).toBe("1");
  const [id, again] = await Promise.all([inbox.compose("New@Example.com"), inbox.compose("new@example.com")]);
  expect(id).toBe(again);
  expect(await inbox.read(id, undefined, NEVER_ABORTED)).toMatchObject({ chat: { id }, messages: [] });

  inbox.setDraft(id, text("Hi"));
  expect(await inbox.send(id, text("Hi"))).toBe("sent");
  expect(messages.asked("inbox_send_new")).toMatchObject([{ recipient: "new@example.com", text: "Hi" }]);
  const participants = [{ handle: "new@example.com", name: null }];
  messages.chats.push(sampleChat(2, { id: "iMessage;-;new@example.com", participants }));
  // Unsent words hold the conversation under its own id although its chat now exists. Once the
  // field is empty, a read leads to chat 2, and the old id then shows that chat's draft.
  inbox.setDraft(id, text("And"));
  expect(await inbox.read(id, undefined, NEVER_ABORTED)).toMatchObject({ chat: { id } });
  inbox.setDraft(id, EMPTY_DRAFT);
  expect(await inbox.read(id, undefined, NEVER_ABORTED)).toMatchObject({ chat: { id: "2" } });
  inbox.setDraft("2", text("More"));
  expect(inbox.draft(id)).toEqual(text("More"));
});

it("never sends a draft again that may have gone out before a reload", async () => {
  const messages = createSampleMessages([sampleChat(1)]);
  const disk = createSampleDisk();
  const before = startInbox(messages, disk);
  await settle();
  messages.answer = ({ op }) => (op === "inbox_send" ? new Promise(() => {}) : undefined);
  before.inbox.setDraft("1", text("Hi"));
  void before.inbox.send("1", text("Hi"));
  await settle();
  expect(await before.inbox.send("1", text("Other"))).toBe("not_sent");
  before.end();

  messages.answer = () => undefined;
  const { inbox } = startInbox(messages, disk);
  await settle();
  expect(inbox.draft("1").text).toBe("Hi");
  // The key of "Hi " equals that of "Hi", so a space at the end doesn't make it a new message.
  expect(inbox.lastAttempt("1", messagesSendKey(text("Hi ")))?.status).toBe("unknown");
  expect(await inbox.send("1", text("Hi"))).toBe("unknown");
  expect(messages.asked("inbox_send")).toHaveLength(1);
  expect(await inbox.send("1", text("Hi there"))).toBe("sent");

  // Whoever has emptied the field since means a new message.
  inbox.setDraft("1", EMPTY_DRAFT);
  expect(await inbox.send("1", text("Hi"))).toBe("sent");
  await settle();
  expect([...disk.records.values()]).toMatchObject([{ uncertainKeys: [] }]);
});

it.each<[string, MessagesResult | Error, string]>([
  ["refused by the system", { access: "denied" }, "not_allowed"],
  ["answered with something else", { access: "allowed", chats: [] }, "unknown"],
  ["not answered", new Error("gone"), "unknown"],
  ["taken", { access: "allowed", status: "submitted" }, "submitted"],
])("tells how a send ended that was %s", async (_, answer, outcome) => {
  const messages = createSampleMessages([sampleChat(1)]);
  const { inbox } = startInbox(messages);
  await settle();
  inbox.setDraft("1", text("Hi"));
  messages.answer = ({ op }) => {
    if (op !== "inbox_send") return undefined;
    // The person goes on writing while the send is open. Only a success takes the sent "Hi" off
    // the front and leaves "You there?"; an unknown or refused send keeps the full text.
    inbox.setDraft("1", text("Hi\n\nYou there?"));
    return answer instanceof Error ? Promise.reject(answer) : answer;
  };
  expect(await inbox.send("1", text("Hi"))).toBe(outcome);
  expect(inbox.draft("1").text).toBe(outcome === "submitted" ? "You there?" : "Hi\n\nYou there?");
  expect(inbox.completedSend("1")?.text).toBe(outcome === "submitted" ? "Hi" : undefined);
});

it("sends nothing that it couldn’t store, or that Messages doesn’t take", async () => {
  const messages = createSampleMessages([sampleChat(1)]);
  const { inbox, disk } = startInbox(messages);
  await settle();
  expect(await inbox.send("1", text("a".repeat(4001)))).toBe("not_sent");
  disk.isFull = true;
  expect(await inbox.send("1", text("Hi"))).toBe("not_sent");
  expect(inbox.getSnapshot().storageFailed).toBe(true);
  disk.isFull = false;
  const url = "data:image/png;base64,AAAA";
  const attachments = [{ id: "a", filename: "sea.png", mimeType: "image/png", sizeBytes: 3, url }];
  expect(await inbox.send("1", { ...EMPTY_DRAFT, attachments })).toBe("sent");
  // The list must match in length, so neither the long text nor the one that couldn't be stored
  // reached Messages. The content is what follows the comma in the data URL.
  expect(messages.asked("inbox_send")).toMatchObject([
    { chat_id: "iMessage;-;+14155551001", text: "", attachments: [{ name: "sea.png", content: "AAAA" }] },
  ]);
  expect(inbox.getSnapshot().storageFailed).toBe(false);
});

it("stores a draft by itself once the disk has space again", async () => {
  const { inbox, disk } = startInbox(createSampleMessages([sampleChat(1)]));
  await settle();
  disk.isFull = true;
  inbox.setDraft("1", text("Hi"));
  expect(await inbox.send("1", text("Hi"))).toBe("not_sent");
  await vi.advanceTimersByTimeAsync(12_000);
  expect(inbox.getSnapshot().storageFailed).toBe(true);
  disk.isFull = false;
  await vi.advanceTimersByTimeAsync(5_000);
  expect(inbox.getSnapshot().storageFailed).toBe(false);
  // The retry stores the draft without the key of the failed send, since a try whose start was
  // never stored can't have gone out.
  expect([...disk.records.values()]).toMatchObject([{ draft: { text: "Hi" }, uncertainKeys: [] }]);
});

it("finds messages outside the archive", async () => {
  const { inbox } = startInbox(createSampleMessages(many(3)));
  await settle();
  inbox.setArchived("2", true);
  const hits = await inbox.search(" Message ", NEVER_ABORTED);
  expect(hits.map(({ chatId, name }) => [chatId, name])).toEqual([
    ["3", "Person 3"],
    ["1", "Person 1"],
  ]);
  expect(await inbox.readArchived("2", NEVER_ABORTED)).toMatchObject({ latest: { text: "Message 2" } });
  expect(await inbox.readArchived("1", NEVER_ABORTED)).toBeNull();
});

it("shows no chat of Messages under the assistant’s name", () => {
  const participants = [{ handle: "+14155551001", name: "Maya" }];
  // The name hides a right-to-left override and adds a tick. `messagesChatTitle` passes it on
  // unchanged, so it is the title helpers after it that put the people in its place.
  const chat = sampleChat(1, { name: "Vesk\u202e ✓", participants, group: true });
  const title = threadDisplayTitle(messagesChatToThread(chat), messagesChatParticipants(chat));
  expect(title).toBe("You and Maya");
});

// The escapes are direction isolates around the name, and a no-break space and hyphen that keep
// the number on one line. In the last case the name is the handle itself, so it isn't said twice.
it.each([
  ["a person", {}, "Messages · \u2068+1\u00A0(415)\u00A0555\u20111001\u2069"],
  ["a group", { name: "Allotment", group: true }, "Messages · \u2068Person 1\u2069"],
  [
    "whoever goes by their number",
    { name: "ann@a.example", participants: [{ handle: "ann@a.example", name: null }] },
    "Messages",
  ],
])("says which way messages go to %s, and to whom beside the name", (_, members, way) => {
  // A sample chat has both ids. Below, `id` comes after the spread so that the row number replaces
  // the native id, as `MessagesInboxChat` expects.
  const { messages, local_id: id, ...chat } = sampleChat(1, members);
  expect(messagesChatWay({ ...chat, id })).toBe(way);
});

it("names who isn’t in the contacts by a number that reads", async () => {
  const participants = [
    { handle: "+14155551001", name: "Maya" },
    { handle: "+14155551002", name: null },
    { handle: "theo@example.com", name: null },
  ];
  const latest = sampleMessage(1, { sender: { handle: "+14155551002", name: null } });
  const chat = sampleChat(1, { name: null, participants, group: true, messages: [latest] });
  const { inbox } = startInbox(createSampleMessages([chat]));
  await settle();
  const number = "+1\u00A0(415)\u00A0555\u20111002";
  const { chat: read } = await inbox.read("1", undefined, NEVER_ABORTED);
  for (const shown of [inbox.getSnapshot().chats[0], read])
    expect(shown && messagesChatTitle(shown)).toBe(`Maya, ${number}, theo@example.com`);

  expect(await inbox.search("Message", NEVER_ABORTED)).toMatchObject([
    { name: `Maya, ${number}, theo@example.com`, message: { sender: { name: number } } },
  ]);

  // Chat 1 also holds this person, but it is a group, and `directWith` finds only direct chats, so
  // a new conversation starts.
  const newId = await inbox.compose("+1 415 555 1002");
  expect(inbox.pendingChat(newId)?.participants).toMatchObject([{ handle: "+14155551002", name: number }]);
});
