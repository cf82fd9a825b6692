import { createLogger } from "@/packages/log/logger";
import type { SendDraft } from "@/renderer/chat/model/draft";
import { onAbort } from "@/renderer/platform/async/abort";
import type { Microphone } from "@/renderer/platform/host/media-devices";
import type { MicrophoneRecording } from "@/renderer/platform/media/record-microphone";
import { saveBeforeQuit } from "@/renderer/platform/page-events";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { isDictating } from "./is-dictating";
import type { KeptRecording, ThreadRecordings } from "./recordings";

export type VoiceSource = Readonly<{
  microphone: Microphone;
  /** Has the words written down, and brings them to the chat wherever the person is by then. */
  recordings: Pick<ThreadRecordings, "begin" | "attend">;
}>;

export type VoiceInputState =
  | Readonly<{ phase: "idle" }>
  | Readonly<{ phase: "recording"; level(): number }>
  | Readonly<{ phase: "transcribing"; endedBy: VoiceEnd }>;

/** Only after "stop" does the person wait for the words. */
type VoiceEnd = "stop" | "typing" | "send";

/** `declined` is the person's own answer a moment ago; `denied` can be changed only in the system's settings. */
export type VoiceFailure = "declined" | "denied" | "recordingFailed";

/** What the person speaks. One recording at a time. */
export type VoiceInput = Observable<VoiceInputState> &
  Readonly<{
    start(): void;
    /** Ends the recording, whose text is then written down. */
    end(): void;
    /** For a person who doesn't wait for the words. */
    typeOn(): void;
    /** Has the words that are awaited sent with this. Resolves when nothing has to wait for them any more. */
    send(message: SendDraft): Promise<void>;
    /** Gives up whatever runs. */
    cancel(): void;
    /** For when the person is called away: what they have said so far is written down. */
    interrupt(): void;
    /** Nothing waits for the words any more. */
    leave(): void;
  }>;

type Needs = Readonly<{
  source: VoiceSource;
  /** Without a failure, the words that the person waited for have arrived, or will, or the recording waits for another try. */
  onEnd(failure?: VoiceFailure): void;
  /** Milliseconds on a clock that is never set. */
  now?(): number;
}>;

const MAX_RECORDING_MS = 300_000;
/** A press that was taken back at once. */
const MIN_RECORDING_MS = 500;
/** A crash takes no more than this of what was said. */
const KEEP_EVERY_MS = 2_000;
/** On a network that hangs, nobody has to choose between what they said and writing on. */
const LONGEST_WAIT_MS = 10_000;

const log = createLogger("composer");
const IDLE: VoiceInputState = { phase: "idle" };

export function createVoiceInput({ source, onEnd, now = () => performance.now() }: Needs): VoiceInput {
  const { microphone, recordings } = source;
  const state = createObservableValue(IDLE);
  /** From the press that starts a recording to its end. Whatever comes once it is aborted changes nothing. */
  let attempt: AbortController | undefined;
  let recording: MicrophoneRecording | undefined;
  let kept: KeptRecording | undefined;
  let startedAt = 0;
  let limit: ReturnType<typeof setTimeout> | undefined;
  let keeping: ReturnType<typeof setInterval> | undefined;

  return {
    getSnapshot: state.getSnapshot,
    subscribe: state.subscribe,
    start: () => void (attempt ?? start()),
    end: () => void end(),
    typeOn: () => state.set({ phase: "transcribing", endedBy: "typing" }),
    send(message) {
      const before = state.getSnapshot();
      kept?.send(message, before.phase === "transcribing" && before.endedBy === "typing");
      state.set({ phase: "transcribing", endedBy: "send" });
      return new Promise((resolve) => void (attempt && onAbort(attempt.signal, resolve)));
    },
    cancel: () => cancel(isSlip() ? "discard" : "giveUp"),
    interrupt() {
      if (recording) void end();
      else if (!kept) cancel("discard");
    },
    leave: () => (recording ? void end() : finish()),
  };

  async function start(): Promise<void> {
    attempt = new AbortController();
    const { signal } = attempt;
    try {
      const access = await microphone.requestAccess();
      if (signal.aborted) return;
      if (access !== "allowed") return finish(access);
      const started = await microphone.record((error) => !signal.aborted && endByItself(error));
      if (signal.aborted) return started.cancel();
      recording = started;
      const begun = recordings.begin();
      kept = begun;
      startedAt = now();
      limit = setTimeout(end, MAX_RECORDING_MS);
      const keep = () => begun.keep(started.soFar());
      keeping = setInterval(keep, KEEP_EVERY_MS);
      // Once there is nothing more to record, whatever waits for the words goes without them.
      saveBeforeQuit(async () => (recording ? keep() : finish()), signal);
      state.set({ phase: "recording", level: started.level });
    } catch (error) {
      if (signal.aborted) return;
      log.warning("The recording could not start", { error });
      finish("recordingFailed");
    }
  }

  /** Whoever unplugged the microphone still wants what they said. */
  function endByItself(error: unknown): void {
    if (error !== undefined) log.warning("The recording failed", { error });
    void end(error === undefined ? undefined : "recordingFailed");
  }

  /** `failure` is told when nothing was recorded. */
  async function end(failure?: VoiceFailure): Promise<void> {
    if (!attempt || !recording || !kept) return;
    if (isSlip()) {
      cancel("discard");
      if (failure) onEnd(failure);
      return;
    }
    const { signal } = attempt;
    const [ended, begun] = [recording, kept];
    forgetRecording();
    begun.keep(ended.soFar());
    limit = setTimeout(finish, LONGEST_WAIT_MS);
    state.set({ phase: "transcribing", endedBy: "stop" });
    const recorded = await ended.stop();
    const isEmpty = recorded.clip.size === 0;
    if (isEmpty) begun.discard();
    else await begun.transcribe(recorded);
    if (!signal.aborted) finish(isEmpty ? failure : undefined);
  }

  function isSlip(): boolean {
    return recording !== undefined && now() - startedAt < MIN_RECORDING_MS;
  }

  function cancel(how: "giveUp" | "discard"): void {
    if (recording) kept?.keep(recording.soFar());
    recording?.cancel();
    kept?.[how]();
    reset();
  }

  function finish(failure?: VoiceFailure): void {
    const isAwaited = isDictating({ voice: state.getSnapshot() });
    reset();
    if (isAwaited || failure) onEnd(failure);
  }

  function reset(): void {
    attempt?.abort();
    attempt = undefined;
    kept = undefined;
    forgetRecording();
    state.set(IDLE);
  }

  function forgetRecording(): void {
    clearTimeout(limit);
    clearInterval(keeping);
    recording = undefined;
  }
}
