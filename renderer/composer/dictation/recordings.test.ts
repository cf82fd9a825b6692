import { beforeEach, expect, test, vi } from "vitest";
import { type Draft, type DraftAttachment, EMPTY_DRAFT, type SendDraft } from "@/renderer/chat/model/draft";
import type { ReplyTarget } from "@/renderer/chat/model/message";
import { RECORDING, type Recording } from "@/renderer/chat/outbox/recording";
import { createUnfinished } from "@/renderer/chat/outbox/unfinished";
import { type MissedRecording, recordingsOf } from "./recordings";

beforeEach(() => {
  vi.useFakeTimers();
  return () => void vi.useRealTimers();
});

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

const EMPTY = EMPTY_DRAFT;
const reply = (messageId: string): ReplyTarget => ({ messageId, kind: "text", preview: messageId });
const file = (id: string) => ({ id }) as DraftAttachment;

/** A clip's text is what it says, and the service needs a second for it. */
function setUp({ stored = new Map<string, unknown>(), draft = EMPTY as Draft } = {}) {
  let written = draft;
  const sent: SendDraft[] = [];
  const service = { refuses: false, takesSends: true, understands: true };
  const unfinished = createUnfinished(
    {
      entries: new Map(stored),
      read: async (place) => stored.get(place),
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
        return service.understands ? clip.text() : "";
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
  const chat = recordings.of("chat");
  return {
    recordings,
    chat,
    service,
    stored,
    sent,
    missed,
    unfinished,
    draft: () => written,
    write(changed: Partial<Draft>) {
      written = { ...written, ...changed };
    },
    /** With `sent`, all that is in the draft goes with it. */
    say(text: string, sent?: "sent") {
      const recording = chat.begin();
      recording.keep(clipOf(text));
      if (sent) {
        recording.send(written, false);
        written = EMPTY;
      }
      void recording.transcribe(clipOf(text));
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

test("words that were sent go with what was in the draft, and leave what was written since", async () => {
  const { say, write, draft, sent, missed, stored } = setUp({ draft: ANSWER });
  say("Hello", "sent");
  write({ text: "Next" });
  await pass(1000);
  expect(sent).toMatchObject([{ ...ANSWER, text: "Hello", source: "voice" }]);
  expect([draft(), missed, stored.size]).toEqual([{ ...EMPTY, text: "Next" }, [], 0]);
});

test("words come before what was typed after them", async () => {
  const { chat, sent } = setUp();
  const recording = chat.begin();
  recording.keep(clipOf("Hello"));
  recording.send({ ...EMPTY, text: " Maya" }, true);
  void recording.transcribe(clipOf("Hello"));
  await pass(1000);
  expect(sent).toMatchObject([{ text: "Hello Maya" }]);
});

type Scene = ReturnType<typeof setUp>;

test.each<[string, (scene: Scene) => void, text: string, missed: MissedRecording[]]>([
  [
    "its words can't be sent",
    ({ service }) => {
      service.takesSends = false;
    },
    "Hello\n\nNext",
    [{ threadId: "chat", unsent: "Hello" }],
  ],
  [
    "it can't be transcribed",
    ({ service }) => {
      service.refuses = true;
    },
    "Next",
    [{ threadId: "chat" }],
  ],
  [
    "nothing in it is understood",
    ({ service }) => {
      service.understands = false;
    },
    "Next",
    [{ threadId: "chat" }],
  ],
  ["it is discarded", ({ chat }) => chat.discard(), "Next", []],
])("what went out with a recording is back in the draft when %s", async (_, go, text, missed) => {
  const scene = setUp({ draft: ANSWER });
  scene.say("Hello", "sent");
  scene.write({ text: "Next" });
  go(scene);
  await pass(1000);
  expect([scene.draft(), scene.sent, scene.missed]).toEqual([{ ...ANSWER, text }, [], missed]);
});

test("a recording whose failure was told is sent only when the person tries again", async () => {
  const { recordings, chat, say, service, draft, sent, missed } = setUp({ draft: ANSWER });
  service.refuses = true;
  say("Hello", "sent");
  await pass(1000);
  expect(chat.getSnapshot()).toBe("waiting");
  const composer = { show: vi.fn(), takeWords: vi.fn(), send: vi.fn(), giveBack: vi.fn() };
  const leave = chat.attend(composer);
  chat.retry();
  await pass(1000);
  service.refuses = false;
  chat.retry();
  await pass(1000);
  expect(composer.takeWords.mock.calls).toEqual([["Hello", ANSWER]]);

  leave();
  service.refuses = true;
  say("Hello", "sent");
  await pass(1000);
  service.refuses = false;
  recordings.retryAll();
  await pass(1000);
  expect([draft().text, sent, missed.at(-1)]).toEqual(["Hello", [], { threadId: "chat", unsent: "Hello" }]);
});

test("a message that was sent before a crash, or by another window, is the same message when it is sent again", async () => {
  const first = setUp();
  first.say("Hello", "sent");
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

test.each<[string, (scene: Scene) => Scene]>([
  ["in the next page", ({ stored }) => setUp({ stored: new Map(stored) })],
  ["in the page that was open all the time", (scene) => scene],
])("words that come days after they were sent wait in the draft, %s", async (_, wake) => {
  const first = setUp();
  first.service.refuses = true;
  first.say("I’m downstairs", "sent");
  await pass(900);
  vi.setSystemTime(Date.now() + 60 * 3_600_000);
  const { recordings, service, draft, sent, missed } = wake(first);
  recordings.retryAll();
  await pass(100);
  service.refuses = false;
  await pass(1000);
  expect([draft().text, sent, missed]).toEqual([
    "I’m downstairs",
    [],
    [{ threadId: "chat", unsent: "I’m downstairs" }],
  ]);
});

test("what an older version left in the draft stays there, and the words join it", async () => {
  const { unfinished, recordings, draft, sent } = setUp({ draft: { ...ANSWER, text: "See" } });
  const old: Recording = { ...clipOf("this"), send: { seen: { ...ANSWER, text: "See" }, clientId: "c" } };
  unfinished.set({ kind: RECORDING, threadId: "chat", id: "1" }, old);
  recordings.retryAll();
  await pass(1000);
  expect([draft(), sent]).toEqual([{ ...ANSWER, text: "See this" }, []]);
});

test("what is sent just after its words have come is sent with them", async () => {
  const { chat, stored } = setUp();
  const recording = chat.begin();
  const composer = {
    show: vi.fn(),
    takeWords: (words: string) => recording.send({ ...EMPTY, text: `${words} Maya` }, true),
    send: vi.fn(),
    giveBack: vi.fn(),
  };
  chat.attend(composer);
  void recording.transcribe(clipOf("Hello"));
  await pass(1000);
  expect(composer.send.mock.calls).toMatchObject([[{ text: "Hello Maya" }]]);
  expect(stored.size).toBe(0);
});

test("an open composer gets the draft as it is by now, and all that comes later", async () => {
  const { chat, say, write, draft } = setUp({ draft: ANSWER });
  say("before");
  await pass(1000);
  const composer = { show: vi.fn(), takeWords: vi.fn(), send: vi.fn(), giveBack: vi.fn() };
  chat.attend(composer);
  expect(composer.show.mock.calls).toEqual([[{ ...ANSWER, text: "before" }]]);
  say("one");
  await pass(1);
  say("two", "sent");
  write({ text: "Next" });
  await pass(2000);
  expect(composer.takeWords.mock.calls).toEqual([["one", undefined]]);
  expect(composer.send.mock.calls).toMatchObject([[{ ...ANSWER, text: "before two" }]]);
  expect(draft().text).toBe("Next");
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

test("a recording whose line died gets its words without being asked for, once the service is back", async () => {
  const { recordings, say, service, draft, missed } = setUp();
  service.refuses = true;
  say("Hello");
  await pass(500);
  recordings.retryAll();
  await pass(500);
  service.refuses = false;
  await pass(1000);
  expect([draft().text, missed]).toEqual(["Hello", []]);
});

test("a discarded recording is deleted, and its words come only if it is wanted back", async () => {
  const { chat, say, service, stored, draft } = setUp();
  service.refuses = true;
  say("Refused");
  await pass(1000);
  service.refuses = false;
  say("Under way");
  await pass(500);
  expect([chat.getSnapshot(), stored.size]).toEqual(["transcribing", 2]);
  chat.discard();
  await pass(1000);
  expect([chat.getSnapshot(), stored.size]).toEqual(["waiting", 1]);
  const restore = chat.discard();
  await pass(1000);
  expect([chat.getSnapshot(), draft().text, stored.size]).toEqual([undefined, "", 0]);
  restore();
  await pass(1000);
  expect([chat.getSnapshot(), draft().text]).toEqual([undefined, "Refused"]);
});

test("recordings that were given up aren't stored, and come back only when they are wanted", async () => {
  const { chat, stored, draft, say, service } = setUp();
  for (const text of ["Hello", "again"]) {
    const recording = chat.begin();
    recording.keep(clipOf(text));
    recording.giveUp();
    await pass(500);
  }
  expect([chat.getSnapshot(), stored.size]).toEqual(["givenUp", 0]);
  service.refuses = true;
  say("Next");
  await pass(1000);
  service.refuses = false;
  chat.retry();
  await pass(2000);
  expect([chat.getSnapshot(), draft().text]).toEqual(["givenUp", "Next"]);
  chat.retry();
  await pass(2000);
  expect([chat.getSnapshot(), draft().text]).toEqual([undefined, "Next Hello again"]);
});
