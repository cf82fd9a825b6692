import { beforeEach, expect, test, vi } from "vitest";
import { type Draft, EMPTY_DRAFT, type SendDraft } from "@/renderer/chat/model/draft";
import { createUnfinished } from "@/renderer/chat/outbox/unfinished";
import { recordingsOf, type SpokenWords } from "./recordings";

beforeEach(() => {
  vi.useFakeTimers();
  return () => void vi.useRealTimers();
});

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

/** A clip's text is what it says, and the service needs a second for it. */
function setUp({ stored = new Map<string, unknown>(), draft = "" } = {}) {
  const drafts = new Map<string, Draft>([["chat", { ...EMPTY_DRAFT, text: draft }]]);
  const sent: string[] = [];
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
    conversation: (threadId) => ({
      async transcribe(clip, _filename, signal) {
        await new Promise((resolve) => setTimeout(resolve, 1000));
        signal?.throwIfAborted();
        if (service.refuses) throw new Error("Refused");
        return clip.text();
      },
      getDraft: () => drafts.get(threadId) ?? EMPTY_DRAFT,
      setDraft: (changed) => void drafts.set(threadId, changed),
      async send({ text }: SendDraft) {
        if (!service.takesSends) throw new Error("No room");
        sent.push(text);
      },
    }),
  });
  return {
    recordings,
    chat: recordings.of("chat"),
    service,
    stored,
    sent,
    draft: () => drafts.get("chat")?.text,
    say(text: string, sends = false) {
      void recordings.of("chat").begin().transcribe(clipOf(text), sends);
    },
  };
}

const clipOf = (text: string) => ({ clip: new Blob([text]), filename: "a.webm" });

test.each<[string, Parameters<typeof setUp>[0], sends: boolean, takesSends: boolean, unknown]>([
  ["join what is written", { draft: "A note: " }, false, true, ["A note: Hello", []]],
  ["are sent as the person wanted", {}, true, true, ["", ["Hello"]]],
  ["don't send what else is written", { draft: "A note:" }, true, true, ["A note: Hello", []]],
  ["stay when they can't be sent", {}, true, false, ["Hello", []]],
])("the words of a chat that was left %s", async (_, given, sends, takesSends, expected) => {
  const { say, service, stored, draft, sent } = setUp(given);
  service.takesSends = takesSends;
  say("Hello", sends);
  await pass(1000);
  expect([draft(), sent]).toEqual(expected);
  expect(stored.size).toBe(0);
});

test("a refused recording waits for another try, and its words go to the composer that is open by then", async () => {
  const { recordings, chat, say, service, stored, draft } = setUp();
  const missed: string[] = [];
  recordings.missed.subscribe((threadId) => missed.push(threadId));
  service.refuses = true;
  say("Hello", true);
  await pass(1000);
  expect([chat.getSnapshot(), missed]).toEqual(["waiting", ["chat"]]);

  const words: SpokenWords[] = [];
  chat.attend((spoken) => words.push(spoken));
  say("again");
  await pass(1000);
  service.refuses = false;
  chat.retry();
  expect(chat.getSnapshot()).toBe("transcribing");
  await pass(2000);
  // By now nobody expects that it sends.
  expect(words).toEqual([
    { text: "Hello", sends: false },
    { text: "again", sends: false },
  ]);
  expect([chat.getSnapshot(), missed, draft(), stored.size]).toEqual([undefined, ["chat"], "", 0]);
});

test("words that come while a composer is being drawn, which has read its draft, reach it too", async () => {
  const { recordings, say, draft } = setUp({ draft: "Old" });
  say("before");
  await pass(1000);
  const drawn = recordings.of("chat");
  say("meanwhile");
  await pass(1000);
  const words: string[] = [];
  drawn.attend(({ text }) => words.push(text));
  expect([draft(), words]).toEqual(["Old before meanwhile", ["meanwhile"]]);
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
  expect([second.draft(), second.stored.size]).toEqual(["Half a sentence", 0]);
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
  expect([chat.getSnapshot(), draft(), stored.size]).toEqual([undefined, "", 0]);
});
