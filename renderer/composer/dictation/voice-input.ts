import { createLogger } from "@/packages/log/logger";
import { isAbortError } from "@/renderer/platform/async/abort";
import type { Microphone } from "@/renderer/platform/host/media-devices";
import type { MicrophoneRecording, RecordedClip } from "@/renderer/platform/media/record-microphone";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";

export type VoiceSource = Readonly<{
  microphone: Microphone;
  /** The empty text when nobody spoke. */
  transcribe(clip: Blob, filename: string, signal: AbortSignal): Promise<string>;
}>;

export type VoiceInputState =
  | Readonly<{ phase: "idle" }>
  | Readonly<{ phase: "recording"; level(): number }>
  | Readonly<{ phase: "transcribing"; endedBy: VoiceEnd }>;

type VoiceEnd = "stop" | "send";

/** `declined` is the person's own answer a moment ago; `denied` can be changed only in the system's settings. */
export type VoiceOutcome =
  | Readonly<{ text: string; sends: boolean }>
  | Readonly<{
      failure: "declined" | "denied" | "recordingFailed" | "transcriptionFailed" | "noSpeech";
    }>;

/** Whether the person must hear of it. One who said no, or nothing, knows. */
export function isVoiceFault(outcome: VoiceOutcome): boolean {
  return (
    "failure" in outcome &&
    (outcome.failure === "recordingFailed" || outcome.failure === "transcriptionFailed")
  );
}

/** What the person speaks, as text. One recording at a time. */
export type VoiceInput = Observable<VoiceInputState> &
  Readonly<{
    start(): void;
    /** Ends the recording, whose text is then only written down, or also sent. */
    end(by: VoiceEnd): void;
    /** Gives up whatever runs, without an outcome. */
    cancel(): void;
    /** Gives up a recording, also one that is only starting. What was said and ended is still written down. */
    interrupt(): void;
  }>;

type Needs = Readonly<{
  source: VoiceSource;
  onOutcome(outcome: VoiceOutcome): void;
  /** Milliseconds on a clock that is never set. */
  now?(): number;
}>;

const MAX_RECORDING_MS = 300_000;
/** A press that was taken back at once. */
const MIN_RECORDING_MS = 500;

const log = createLogger("composer");
const IDLE: VoiceInputState = { phase: "idle" };

export function createVoiceInput({ source, onOutcome, now = () => performance.now() }: Needs): VoiceInput {
  const { microphone, transcribe } = source;
  const state = createObservableValue(IDLE);
  /** From the press that starts a recording to its outcome. Whatever comes once it is aborted changes nothing. */
  let attempt: AbortController | undefined;
  let recording: MicrophoneRecording | undefined;
  let startedAt = 0;
  let limit: ReturnType<typeof setTimeout> | undefined;

  return {
    getSnapshot: state.getSnapshot,
    subscribe: state.subscribe,
    start: () => void (attempt ?? start()),
    end: (by) => void end(by),
    cancel,
    interrupt() {
      if (state.getSnapshot().phase !== "transcribing") cancel();
    },
  };

  async function start(): Promise<void> {
    attempt = new AbortController();
    const { signal } = attempt;
    try {
      const access = await microphone.requestAccess();
      if (signal.aborted) return;
      if (access !== "allowed") return finish({ failure: access });
      const started = await microphone.record((error) => !signal.aborted && endByItself(error));
      if (signal.aborted) return started.cancel();
      recording = started;
      startedAt = now();
      limit = setTimeout(end, MAX_RECORDING_MS, "stop");
      state.set({ phase: "recording", level: started.level });
    } catch (error) {
      if (signal.aborted) return;
      log.warning("The recording could not start", { error });
      finish({ failure: "recordingFailed" });
    }
  }

  function endByItself(error: unknown): void {
    // Whoever unplugged the microphone still wants what they said.
    if (error === undefined) return void end("stop");
    log.warning("The recording failed", { error });
    finish({ failure: "recordingFailed" });
  }

  async function end(by: VoiceEnd): Promise<void> {
    if (!attempt || !recording) return;
    if (now() - startedAt < MIN_RECORDING_MS) return cancel();
    const { signal } = attempt;
    const ended = recording;
    forgetRecording();
    state.set({ phase: "transcribing", endedBy: by });
    const outcome = await outcomeOf(ended, by, signal);
    if (signal.aborted) return;
    if (outcome) finish(outcome);
    else reset();
  }

  /** None when the account's session ended meanwhile. */
  async function outcomeOf(
    ended: MicrophoneRecording,
    by: VoiceEnd,
    signal: AbortSignal,
  ): Promise<VoiceOutcome | undefined> {
    let recorded: RecordedClip | undefined;
    try {
      recorded = await ended.stop();
      signal.throwIfAborted();
      const { clip, filename } = recorded;
      const text = clip.size > 0 ? await transcribe(clip, filename, signal) : "";
      return text ? { text, sends: by === "send" } : { failure: "noSpeech" };
    } catch (error) {
      if (isAbortError(error)) return undefined;
      log.warning(recorded ? "The transcription failed" : "The recording failed", { error });
      return { failure: recorded ? "transcriptionFailed" : "recordingFailed" };
    }
  }

  function cancel(): void {
    recording?.cancel();
    reset();
  }

  function finish(outcome: VoiceOutcome): void {
    reset();
    onOutcome(outcome);
  }

  function reset(): void {
    attempt?.abort();
    attempt = undefined;
    forgetRecording();
    state.set(IDLE);
  }

  function forgetRecording(): void {
    clearTimeout(limit);
    recording = undefined;
  }
}
