import { beforeEach, expect, test, vi } from "vitest";
import type { MicrophoneAccess } from "@/packages/desktop-contract/microphone";
import { configureLogging, consoleSink, type LogEntry } from "@/packages/log/logger";
import type { MicrophoneRecording, OnRecordingEnd } from "@/renderer/platform/media/record-microphone";
import { createVoiceInput, type VoiceOutcome } from "./voice-input";

const warnings: LogEntry[] = [];

beforeEach(() => {
  vi.useFakeTimers();
  warnings.length = 0;
  configureLogging({ sinks: [{ write: (entry) => warnings.push(entry) }], minimumLevel: "warning" });
  return () => {
    vi.useRealTimers();
    configureLogging({ sinks: [consoleSink], minimumLevel: "debug" });
  };
});

const ANSWER_MS = 1000;

type Given = Readonly<{ access?: MicrophoneAccess; clip?: string; stops?: boolean; says?: string | Error }>;

/** The system and the service take a second for each answer. */
function setUp({ access = "allowed", clip = "sound", stops = true, says = "Hello" }: Given = {}) {
  const outcomes: VoiceOutcome[] = [];
  let endRecording: OnRecordingEnd = () => {};
  const answer = async <Value>(value: Value | Error) => {
    await new Promise((resolve) => setTimeout(resolve, ANSWER_MS));
    if (value instanceof Error) throw value;
    return value;
  };
  const recording = {
    level: () => 0.5,
    stop: vi.fn(async () => {
      if (!stops) throw new Error("No recorder");
      return { clip: new Blob([clip]), filename: "a.webm" };
    }),
    cancel: vi.fn(),
  } satisfies MicrophoneRecording;
  const record = vi.fn(async (onEnd: OnRecordingEnd) => {
    endRecording = onEnd;
    return answer(recording);
  });
  const transcribe = vi.fn((_clip: Blob, _filename: string, _signal: AbortSignal) => answer(says));
  const voice = createVoiceInput({
    source: {
      microphone: { requestAccess: () => answer(access), record, openSettings: vi.fn() },
      transcribe,
    },
    onOutcome: (outcome) => outcomes.push(outcome),
    now: Date.now,
  });
  return {
    voice,
    recording,
    record,
    transcribe,
    outcomes,
    phase: () => voice.getSnapshot().phase,
    endByItself: (error?: unknown) => endRecording(error),
    async start() {
      voice.start();
      await pass(2 * ANSWER_MS);
    },
  };
}

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

test.each([
  ["stop", false],
  ["send", true],
] as const)("what was said comes as text, and %s tells what to do with it", async (by, sends) => {
  const { voice, start, phase, outcomes, record } = setUp();
  await start();
  voice.start();
  expect([phase(), record.mock.calls.length]).toEqual(["recording", 1]);
  await pass(500);
  voice.end(by);
  voice.end("stop");
  await pass(0);
  expect(voice.getSnapshot()).toEqual({ phase: "transcribing", endedBy: by });
  voice.interrupt();
  await pass(ANSWER_MS);
  expect([phase(), outcomes]).toEqual(["idle", [{ text: "Hello", sends }]]);
});

test.each<[string, Parameters<typeof setUp>[0], VoiceOutcome, warning?: string]>([
  ["nothing recorded", { clip: "" }, { failure: "noSpeech" }],
  ["nothing understood", { says: "" }, { failure: "noSpeech" }],
  ["a recorder that fails", { stops: false }, { failure: "recordingFailed" }, "The recording failed"],
  [
    "a service that fails",
    { says: new Error("Offline") },
    { failure: "transcriptionFailed" },
    "The transcription failed",
  ],
])("%s", async (_, given, outcome, warning) => {
  const { voice, start, phase, outcomes } = setUp(given);
  await start();
  await pass(500);
  voice.end("send");
  await pass(ANSWER_MS);
  expect([phase(), outcomes]).toEqual(["idle", [outcome]]);
  expect(warnings.map(({ message }) => message)).toEqual(warning ? [warning] : []);
});

test.each(["declined", "denied"] as const)(
  "access that is %s records nothing, and is asked for again",
  async (access) => {
    const { start, record, outcomes } = setUp({ access });
    await start();
    await start();
    expect([record.mock.calls, outcomes]).toEqual([[], [{ failure: access }, { failure: access }]]);
  },
);

test("a press that is taken back within half a second was none", async () => {
  const { voice, start, phase, recording, outcomes } = setUp();
  await start();
  await pass(499);
  voice.end("send");
  await pass(0);
  expect([phase(), recording.cancel.mock.calls.length, recording.stop.mock.calls.length]).toEqual([
    "idle",
    1,
    0,
  ]);
  expect(outcomes).toEqual([]);
});

test("after five minutes a recording ends as by Stop", async () => {
  const { start, outcomes } = setUp();
  await start();
  await pass(300_000);
  await pass(ANSWER_MS);
  expect(outcomes).toEqual([{ text: "Hello", sends: false }]);
});

test.each([
  ["whose microphone is unplugged", undefined, [{ text: "Hello", sends: false }]],
  ["whose recorder fails", new Error("Broken"), [{ failure: "recordingFailed" }]],
])("a recording %s", async (_, error, expected) => {
  const { start, phase, endByItself, outcomes } = setUp();
  await start();
  await pass(1000);
  endByItself(error);
  await pass(300_000);
  expect([phase(), outcomes]).toEqual(["idle", expected]);
});

test("whoever gives up hears nothing more, and no microphone stays open", async () => {
  const early = setUp();
  early.voice.start();
  await pass(ANSWER_MS);
  early.voice.interrupt();
  await pass(ANSWER_MS);
  expect([early.phase(), early.recording.cancel.mock.calls.length]).toEqual(["idle", 1]);

  const { voice, start, transcribe, outcomes } = setUp();
  await start();
  await pass(500);
  voice.end("stop");
  await pass(0);
  voice.cancel();
  expect(transcribe.mock.lastCall?.[2].aborted).toBe(true);
  await pass(ANSWER_MS);
  expect([...early.outcomes, ...outcomes, ...warnings]).toEqual([]);
});
