import { describe, expect, test } from "vitest";
import type { Thread } from "@/renderer/chat/model/thread";
import { DEFAULT_NOTIFICATION_SETTINGS } from "@/renderer/platform/settings/desktop-settings";
import { sampleThread } from "@/renderer/threads/testing/sample-threads";
import { createNotificationDiffer } from "./notification-differ";

const NOW = new Date("2026-03-02T10:00:00Z");

type Circumstances = Partial<Parameters<ReturnType<typeof createNotificationDiffer>>[1]>;

function setUp() {
  const find = createNotificationDiffer();
  return (threads: readonly Thread[], circumstances: Circumstances = {}) => {
    const { show, clear } = find(threads, {
      isVisible: () => false,
      isAnswering: () => false,
      endsWithOwn: () => false,
      focus: undefined,
      settings: DEFAULT_NOTIFICATION_SETTINGS,
      now: NOW,
      ...circumstances,
    });
    return { show: show.map(({ messageId }) => messageId), clear };
  };
}

const unread = (id: string, messageId: string, members: Partial<Thread> = {}) =>
  sampleThread(id, { unreadCount: 1, lastMessageId: messageId, lastMessageText: "Hello", ...members });

test("what a thread shows of itself decides once what is news and what is over", () => {
  const find = setUp();
  // What an earlier run left is no news, but may have been read since.
  expect(find([unread("a", "a1"), sampleThread("b")])).toEqual({ show: [], clear: ["b"] });
  expect(find([unread("a", "a2"), sampleThread("b")])).toEqual({ show: ["a2"], clear: [] });
  expect(find([sampleThread("a"), unread("b", "b1")])).toEqual({ show: ["b1"], clear: ["a"] });
  expect(find([sampleThread("a")])).toEqual({ show: [], clear: ["b"] });
  expect(find([sampleThread("a"), unread("new", "n1")])).toEqual({ show: ["n1"], clear: [] });
});

test("an archived thread is over once, though something in it stays unread", () => {
  const find = setUp();
  const archived = unread("a", "a1", { isArchived: true });
  find([unread("a", "a1")]);
  expect(find([archived])).toEqual({ show: [], clear: ["a"] });
  expect(find([archived])).toEqual({ show: [], clear: [] });
});

test("an answer is news once it has a text or is over, and a card without one is news, too", () => {
  const find = setUp();
  const isAnswering = () => true;
  const card = unread("a", "a1", { lastMessageText: " " });
  find([sampleThread("a"), sampleThread("b")]);
  expect(find([card, unread("b", "b1", { lastMessageText: undefined })], { isAnswering }).show).toEqual([]);
  expect(find([card, unread("b", "b1")], { isAnswering }).show).toEqual(["b1"]);
  expect(find([card, unread("b", "b1")]).show).toEqual(["a1"]);
  expect(find([card, unread("b", "b1")]).show).toEqual([]);
});

describe("an answer that the person has asked for or seen begin", () => {
  const isAnswering = () => true;
  const isVisible = () => true;
  const endsWithOwn = ({ recentSpeakerIds: [latest] }: Thread) => latest === "me";
  const said = (lastMessageId: string, unreadCount: number, by = "duvo-agent:vesk") =>
    unread("a", lastMessageId, { unreadCount, recentSpeakerIds: [by] });

  /** Some services name a message as a thread's last one from its first word on. */
  function leaveAtAnswer(last = said("own", 0, "me"), circumstances: Circumstances = { isVisible }) {
    const find = setUp();
    find([said("own", 0, "me")]);
    find([last], { isAnswering, ...circumstances });
    return find;
  }

  test.each<[string, begun?: Thread, circumstances?: Circumstances]>([
    ["one that the thread shows", said("answer", 0)],
    ["one that it doesn’t show yet"],
    ["one that began when they had left", undefined, { endsWithOwn }],
  ])("is news once it is over and unread: %s", (_case, ...begun) => {
    const find = leaveAtAnswer(...begun);
    expect(find([said("first", 1)], { isAnswering }).show).toEqual([]);
    expect(find([said("word", 2, "theo")], { isAnswering }).show).toEqual(["word"]);
    expect(find([said("answer", 3)], { isAnswering }).show).toEqual([]);
    expect(find([said("answer", 3)]).show).toEqual(["answer"]);
    expect(find([said("answer", 3)]).show).toEqual([]);
    expect(find([said("answer", 0)])).toEqual({ show: [], clear: ["a"] });
  });

  test("is none for who watched its end, here or elsewhere, or wrote since", () => {
    const find = leaveAtAnswer();
    find([said("answer", 1)], { isAnswering, isVisible });
    find([said("answer", 1)], { isVisible });
    expect(find([said("answer", 0)]).show).toEqual([]);
    expect(leaveAtAnswer()([said("answer", 0)]).show).toEqual([]);
    expect(leaveAtAnswer()([said("more", 1, "me")], { endsWithOwn }).show).toEqual([]);
  });
});

test.each<[string, (thread: Thread) => readonly Thread[]]>([
  ["archived", (thread) => [{ ...thread, isArchived: true }]],
  ["deleted", () => []],
])("what was told of goes with its thread: %s", (_case, next) => {
  const find = setUp();
  find([sampleThread("a")]);
  expect(find([unread("a", "a1")]).show).toEqual(["a1"]);
  expect(find(next(unread("a", "a1")))).toEqual({ show: [], clear: ["a"] });
  expect(find(next(unread("a", "a1")))).toEqual({ show: [], clear: [] });
});

test("what came before the person's eyes has no notification to take back, even if it is read only later", () => {
  const find = setUp();
  find([sampleThread("a")]);
  expect(find([unread("a", "a1")], { isVisible: () => true })).toEqual({ show: [], clear: [] });
  expect(find([sampleThread("a")], { isVisible: () => true }).clear).toEqual([]);
});

test("after a deletion, the message that is last again is no news", () => {
  const find = setUp();
  find([unread("a", "a2", { lastMessageAt: NOW })]);
  const earlier = new Date(NOW.getTime() - 1000);
  expect(find([unread("a", "a1", { lastMessageAt: earlier })]).show).toEqual([]);
});

test.each<[string, isTold: boolean, thread?: Partial<Thread>, circumstances?: Circumstances]>([
  ["a message", true],
  ["a muted thread", false, { isMuted: true }],
  ["an archived thread", false, { isArchived: true }],
  ["a thread that the system tells of itself", false, { externalChannel: "imessage" }],
  ["the thread in front of the person", false, {}, { isVisible: (id) => id === "a" }],
  ["a thread outside the Focus", false, {}, { focus: new Set(["b"]) }],
  ["a thread of the Focus", true, {}, { focus: new Set(["a"]) }],
  ["the assistant, under any Focus", true, { kind: "main_agent" }, { focus: new Set(["b"]) }],
  ...[
    { ...DEFAULT_NOTIFICATION_SETTINGS, enabled: false },
    { ...DEFAULT_NOTIFICATION_SETTINGS, pausedUntil: NOW.getTime() + 1 },
  ].map((settings): [string, boolean, object, Circumstances] => [
    "a silenced client",
    false,
    {},
    { settings },
  ]),
])("%s notifies: %s", (_case, isTold, thread = {}, circumstances = {}) => {
  const find = setUp();
  find([sampleThread("a", thread)]);
  expect(find([unread("a", "a1", thread)], circumstances).show).toEqual(isTold ? ["a1"] : []);
  // The moment is over, whatever kept it silent.
  expect(find([unread("a", "a1")]).show).toEqual([]);
});
