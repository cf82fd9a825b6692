import { beforeEach, expect, test, vi } from "vitest";
import { type Draft, type DraftAttachment, EMPTY_DRAFT, type SendDraft } from "@/renderer/chat/model/draft";
import type { ReplyTarget } from "@/renderer/chat/model/message";
import { createUnfinished } from "@/renderer/chat/outbox/unfinished";
import { type MissedRecording, recordingsOf } from "./recordings";

beforeEach(() => {
  vi.useFakeTimers();
  return () => void vi.useRealTimers();
});

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

const EMPTY = EMPTY_DRAFT;
const reply = (messageId: string): ReplyTarget => ({ messageId, kind: "text", preview: messageId });
const file = (id: string, isWaiting?: boolean) => ({ id, isWaiting }) as DraftAttachment;

/** A clip's text is what it says, and the service needs a second for it. */
function setUp({ stored = new Map<string, unknown>(), draft = EMPTY as Draft } = {}) {
  let written = draft;
  const sent: SendDraft[] = [];
  const service = { refuses: false, takesSends: true };
  const unfinished = createUnfinished(
    {
      entries: new Map(stored),
      put: async (place, value) =>
        void (value === undefined ? stored.delete(place) : stored.set(place, value)),
      close() {},
    },
    new AbortController().signal,
  );
  const recordings = recordingsOf({
    unfinished,
    flush: unfinished.flush,
    conversation: () => ({
      async transcribe(clip, _filename, signal) {
        await new Promise((resolve) => setTimeout(resolve, 1000));
        signal?.throwIfAborted();
        if (service.refuses) throw new Error("Refused");
        return clip.text();
      },
      getDraft: () => written,
      setDraft(changed) {
        written = changed;
      },
      async send(message: SendDraft) {
        if (!service.takesSends) throw new Error("No room");
        sent.push(message);
      },
    }),
  });
  const missed: MissedRecording[] = [];
  recordings.missed.subscribe((each) => missed.push(each));
  return {
    recordings,
    chat: recordings.of("chat"),
    service,
    stored,
    sent,
    missed,
    draft: () => written,
    write(changed: Partial<Draft>) {
      written = { ...written, ...changed };
    },
    say(text: string, sends = false) {
      void recordings.of("chat").begin().transcribe(clipOf(text), sends);
    },
  };
}

const clipOf = (text: string) => ({ clip: new Blob([text]), filename: "a.webm" });

test("words that weren't sent join what is written in a chat that was left", async () => {
  const { say, draft, sent, missed, stored } = setUp({ draft: { ...EMPTY, text: "A note: " } });
  say("Hello");
  await pass(1000);
  expect([draft().text, sent, missed, stored.size]).toEqual(["A note: Hello", [], [], 0]);
});

const ANSWER = { ...EMPTY, replyTo: reply("m1"), attachments: [file("a")] };

test.each<[string, Draft, since: Partial<Draft>, message: Partial<Draft>, left: Partial<Draft>]>([
  ["alone", EMPTY, {}, {}, {}],
  ["with what the person saw", ANSWER, {}, ANSWER, {}],
  [
    "with a file that has uploaded since",
    { ...EMPTY, attachments: [file("x", true)] },
    ANSWER,
    { attachments: [file("a")] },
    { replyTo: reply("m1") },
  ],
  ["without what was written since", ANSWER, { text: "Next" }, ANSWER, { text: "Next" }],
])("words that were sent go %s", async (_, seen, since, message, left) => {
  const { say, write, draft, sent, missed, stored } = setUp({ draft: seen });
  say("Hello", true);
  write(since);
  await pass(1000);
  expect(sent).toMatchObject([{ ...message, text: "Hello", source: "voice" }]);
  expect(draft()).toEqual({ ...EMPTY, ...left });
  expect([missed, stored.size]).toEqual([[], 0]);
});

test.each<[string, Partial<Draft>]>([
  ["a file was removed", { attachments: [] }],
  ["another reply was picked", { replyTo: reply("m2") }],
  ["it was sent by hand", { ...EMPTY, replyTo: undefined }],
  ["a file still uploads", { attachments: [file("a", true)] }],
])("words that were sent wait in the draft, and the person hears of it, when %s", async (_, since) => {
  const { say, write, draft, sent, missed } = setUp({ draft: ANSWER });
  say("Hello", true);
  write(since);
  await pass(1000);
  expect([draft().text, sent, missed]).toEqual(["Hello", [], [{ threadId: "chat", unsent: "Hello" }]]);
});

test("words that can't be sent wait in the draft", async () => {
  const { say, service, draft, missed } = setUp({ draft: ANSWER });
  service.takesSends = false;
  say("Hello", true);
  await pass(1000);
  expect([draft(), missed]).toEqual([{ ...ANSWER, text: "Hello" }, [{ threadId: "chat", unsent: "Hello" }]]);
});

test("a refused recording waits for another try, and the composer that is open by then sends its words", async () => {
  const { chat, say, service, stored, draft, missed } = setUp({ draft: ANSWER });
  service.refuses = true;
  say("Hello", true);
  await pass(1000);
  expect([chat.getSnapshot(), missed]).toEqual(["waiting", [{ threadId: "chat" }]]);

  const take = vi.fn();
  chat.attend({ take, forgetSent: vi.fn() });
  say("again");
  await pass(1000);
  service.refuses = false;
  chat.retry();
  expect(chat.getSnapshot()).toBe("transcribing");
  await pass(2000);
  expect(take.mock.calls).toEqual([
    [{ text: "Hello", seen: ANSWER, message: expect.objectContaining({ ...ANSWER, text: "Hello" }) }],
    [{ text: "again" }],
  ]);
  expect([chat.getSnapshot(), missed.length, draft(), stored.size]).toEqual([undefined, 1, ANSWER, 0]);
});

test("a message that was sent before a crash, or by another window, is the same message when it is sent again", async () => {
  const first = setUp();
  const recording = first.chat.begin();
  void recording.transcribe(clipOf("Hello"), true);
  recording.keep(clipOf("Hello"));
  await pass(900);
  const stored = new Map(first.stored);
  await pass(100);
  const second = setUp({ stored });
  second.recordings.retryAll();
  await pass(1000);
  const [{ clientId } = {}] = first.sent;
  expect(clientId).toBeDefined();
  expect(second.sent).toMatchObject([{ text: "Hello", clientId }]);
});

test("words that come while a composer is being drawn, which has read its draft, reach it too", async () => {
  const { recordings, say, write, draft } = setUp({ draft: { ...EMPTY, text: "Old" } });
  say("before");
  await pass(1000);
  const drawn = recordings.of("chat");
  say("meanwhile");
  await pass(1000);
  write(ANSWER);
  say("sent", true);
  await pass(1000);
  const composer = { take: vi.fn(), forgetSent: vi.fn() };
  drawn.attend(composer);
  expect(draft()).toEqual(EMPTY);
  expect([composer.take.mock.calls, composer.forgetSent.mock.calls]).toEqual([
    [[{ text: "meanwhile" }]],
    [[ANSWER]],
  ]);
});

test("what a page had no words for when it ended gets them after the next start", async () => {
  const first = setUp();
  first.chat.begin().keep(clipOf("Half a"));
  await pass(500);
  first.say("sentence");
  await pass(500);
  expect(first.stored.size).toBe(2);

  const second = setUp({ stored: new Map(first.stored) });
  second.recordings.retryAll();
  second.recordings.retryAll();
  await pass(2000);
  expect([second.draft().text, second.stored.size]).toEqual(["Half a sentence", 0]);
});

test("a discarded recording is deleted, and its words never come", async () => {
  const { chat, say, service, stored, draft } = setUp();
  service.refuses = true;
  say("Refused");
  await pass(1000);
  service.refuses = false;
  say("Under way");
  await pass(500);
  expect(stored.size).toBe(2);
  chat.discard();
  await pass(1000);
  expect([chat.getSnapshot(), draft().text, stored.size]).toEqual([undefined, "", 0]);
});
