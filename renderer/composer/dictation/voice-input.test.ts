/*
 * Runs the voice input against a fake microphone and fake recordings on a fake clock, and checks
 * its phases, the calls it makes and the ends it reports. The set-up builds one voice input with
 * its spies, and because simulated answers take a second, a test can stop the clock between two of
 * them. Warnings go into one list that the tests share and that is emptied before each.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { BEFORE_QUIT_EVENT } from "@/packages/desktop-contract/before-quit";
import type { MicrophoneAccess } from "@/packages/desktop-contract/microphone";
import { configureLogging, consoleSink, type LogEntry } from "@/packages/log/logger";
import { EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import type { MicrophoneRecording, OnRecordingEnd } from "@/renderer/platform/media/record-microphone";
import { createVoiceInput, type VoiceFailure } from "./voice-input";

const warnings: LogEntry[] = [];

beforeEach(() => {
  vi.useFakeTimers();
  // A bare event target is enough for the quit event that is dispatched on the window below.
  vi.stubGlobal("window", new EventTarget());
  warnings.length = 0;
  configureLogging({ sinks: [{ write: (entry) => warnings.push(entry) }], minimumLevel: "warning" });
  // Vitest calls the returned function after each test, which undoes the fake clock, the fake
  // window and the logging set-up.
  return () => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
    configureLogging({ sinks: [consoleSink], minimumLevel: "debug" });
  };
});

const ANSWER_MS = 1000;

type Given = Readonly<{ access?: MicrophoneAccess; clip?: string }>;

/** The system and the service take a second for each answer. */
function setUp({ access = "allowed", clip = "sound" }: Given = {}) {
  const ends: (VoiceFailure | "done")[] = [];
  // Replaced once a recording is asked for. Until then, ending by itself does nothing.
  let endRecording: OnRecordingEnd = () => {};
  const answer = async <Value>(value: Value) => {
    await new Promise((resolve) => setTimeout(resolve, ANSWER_MS));
    return value;
  };
  const recorded = () => ({ clip: new Blob([clip]), filename: "a.webm" });
  // Stopping resolves without the clock moving, while transcribing takes a second, so the wait
  // after an end is the transcription alone.
  const recording = {
    level: () => 0.5,
    soFar: recorded,
    stop: vi.fn(async () => recorded()),
    cancel: vi.fn(),
  } satisfies MicrophoneRecording;
  const record = vi.fn(async (onEnd: OnRecordingEnd) => {
    endRecording = onEnd;
    return answer(recording);
  });
  const kept = {
    keep: vi.fn(),
    transcribe: vi.fn((_recorded: unknown) => answer(undefined)),
    send: vi.fn(),
    giveUp: vi.fn(),
    discard: vi.fn(),
  };
  const voice = createVoiceInput({
    source: {
      microphone: { requestAccess: () => answer(access), record, openSettings: vi.fn() },
      recordings: { begin: () => kept, attend: vi.fn() },
    },
    // An end without a failure is noted as "done", which tells it apart from no end at all.
    onEnd: (failure) => ends.push(failure ?? "done"),
    now: Date.now,
  });
  return {
    voice,
    recording,
    record,
    kept,
    ends,
    phase: () => voice.getSnapshot().phase,
    /** How many recordings were handed over. */
    heard: () => kept.transcribe.mock.calls.length,
    endByItself: (error?: unknown) => endRecording(error),
    async start() {
      voice.start();
      // One second for the access and one for the recorder to open. A refused start is over after
      // the first.
      await pass(2 * ANSWER_MS);
    },
  };
}

/**
 * Moves the clock and lets pending promises settle. With 0 it does only the latter, along with
 * timers that are already due.
 */
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

test("what was said is written down once, for somebody who waits for it", async () => {
  const { voice, start, phase, heard, ends, record } = setUp();
  await start();
  // An attempt is already under way, so this start does nothing and the recorder is asked for
  // once.
  voice.start();
  expect([phase(), record.mock.calls.length]).toEqual(["recording", 1]);
  // Exactly half a second is long enough, since only less than 500 ms counts as a slip.
  await pass(500);
  voice.end();
  voice.end();
  await pass(0);
  expect(phase()).toBe("transcribing");
  // Changes nothing: no recording is left to end, and the kept one is still being written down.
  voice.interrupt();
  await pass(ANSWER_MS);
  expect([phase(), heard(), ends]).toEqual(["idle", 1, ["done"]]);
});

test("whoever goes on isn't disturbed by the words, and may send them with what was typed", async () => {
  const { voice, start, phase, kept, ends } = setUp();
  await start();
  await pass(500);
  voice.end();
  voice.typeOn();
  const onSent = vi.fn();
  void voice.send(EMPTY_DRAFT).then(onSent);
  await pass(ANSWER_MS - 1);
  // One millisecond before the answer, the draft has been handed over but the promise is still
  // open. The true says that the person was already typing on when they sent.
  expect([kept.send.mock.calls, onSent.mock.calls]).toEqual([[[EMPTY_DRAFT, true]], []]);
  await pass(1);
  // The promise resolves as the attempt ends. No end is reported, because after a send nobody
  // waits for the words.
  expect([phase(), ends, onSent.mock.calls.length]).toEqual(["idle", [], 1]);
});

test.each(["declined", "denied"] as const)(
  "access that is %s records nothing, and is asked for again",
  async (access) => {
    const { start, record, ends } = setUp({ access });
    await start();
    // The refusal has finished the first attempt, so this start asks anew and the same answer is
    // reported a second time.
    await start();
    expect([record.mock.calls, ends]).toEqual([[], [access, access]]);
  },
);

test.each(["end", "cancel"] as const)(
  "a press that is taken back within half a second was none (%s)",
  async (end) => {
    const { voice, start, phase, recording, kept, ends } = setUp();
    await start();
    // One millisecond short of the limit, so the recording is cancelled instead of stopped, and no
    // end is reported.
    await pass(499);
    voice[end]();
    await pass(0);
    expect([phase(), recording.cancel.mock.calls.length, kept.discard.mock.calls.length]).toEqual([
      "idle",
      1,
      1,
    ]);
    expect([recording.stop.mock.calls, ends]).toEqual([[], []]);
  },
);

type Voice = ReturnType<typeof setUp>;

// Each row ends a recording that has run for a second; its last two values are the clips handed
// over and the one end reported. A recorder that fails with sound in the clip still counts as
// done, and the failure is told only when the clip is empty.
test.each<[string, (voice: Voice) => unknown, Given, heard: number, VoiceFailure | "done"]>([
  ["after five minutes", () => pass(300_000), {}, 1, "done"],
  ["when the person is called away", ({ voice }) => voice.interrupt(), {}, 1, "done"],
  ["when the microphone is unplugged", ({ endByItself }) => endByItself(), {}, 1, "done"],
  ["when the recorder fails", ({ endByItself }) => endByItself(new Error("Broken")), {}, 1, "done"],
  ["with nothing in it", ({ voice }) => voice.end(), { clip: "" }, 0, "done"],
  [
    "when the recorder fails, with nothing in it",
    ({ endByItself }) => endByItself(new Error("Broken")),
    { clip: "" },
    0,
    "recordingFailed",
  ],
])("a recording that ends %s", async (_, endIt, given, heard, end) => {
  const voice = setUp(given);
  await voice.start();
  await pass(1000);
  await endIt(voice);
  await pass(2 * ANSWER_MS);
  expect([voice.phase(), voice.heard(), voice.ends]).toEqual(["idle", heard, [end]]);
});

test("what is being said is kept every other second, before a quit and as the recording ends", async () => {
  const { voice, start, kept } = setUp();
  const quit = () => window.dispatchEvent(new CustomEvent(BEFORE_QUIT_EVENT, { detail: { work: [] } }));
  await start();
  await pass(5000);
  quit();
  voice.end();
  await pass(5000);
  quit();
  // Two keeps come from the interval, at 2 and 4 seconds, one from the first quit and one from the
  // end. The second quit adds none, as the attempt is over by then.
  expect(kept.keep).toHaveBeenCalledTimes(4);
});

test("whoever has waited long for their words can write on, and dictate again", async () => {
  const { voice, start, phase, kept, ends } = setUp();
  // Only the first transcription takes 15 seconds, five more than the voice input waits for.
  kept.transcribe.mockImplementationOnce(() => new Promise((resolve) => setTimeout(resolve, 15_000)));
  await start();
  await pass(500);
  voice.end();
  await pass(10_000);
  expect([phase(), ends]).toEqual(["idle", ["done"]]);
  await start();
  // The late answer arrives in this stretch, three seconds into the second recording: 10 seconds
  // of waiting and 2 of starting have passed since the first ended. It must leave the second one
  // running.
  await pass(5000);
  expect([phase(), ends, kept.discard.mock.calls]).toEqual(["recording", ["done"], []]);
});

test("whoever gives up hears nothing more, and no microphone stays open", async () => {
  const early = setUp();
  early.voice.start();
  // Stops between the two answers: access is given, but the recorder is still opening. The
  // recording that arrives a second later has to be cancelled on arrival.
  await pass(ANSWER_MS);
  early.voice.interrupt();
  await pass(ANSWER_MS);
  expect([early.phase(), early.recording.cancel.mock.calls.length]).toEqual(["idle", 1]);

  const { voice, start, kept, ends } = setUp();
  await start();
  await pass(500);
  voice.end();
  await pass(0);
  // The recording has already ended, so this can't count as a slip, and what was kept is given up
  // instead of discarded.
  voice.cancel();
  expect(kept.giveUp).toHaveBeenCalledOnce();
  await pass(ANSWER_MS);
  expect([...early.ends, ...ends, ...warnings]).toEqual([]);
});
