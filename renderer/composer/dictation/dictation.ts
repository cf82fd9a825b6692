import { createLogger } from "@/packages/log/logger";
import { createVoiceInput, type VoiceFailure, type VoiceInputState, type VoiceSource } from "./voice-input";

export type DictationState = Readonly<{
  /** Absent where nothing can be dictated. */
  voice?: VoiceInputState;
  /** The person is being told that only the system's settings can allow it. */
  microphoneOff: boolean;
}>;

export type DictationActions = Readonly<{
  startVoice(): void;
  stopVoice(): void;
  cancelVoice(): void;
  /** For when the person is called away, or can't see any more that it records. What they have said is written down. */
  interruptVoice(): void;
  closeMicrophoneOff(): void;
  openMicrophoneSettings(): void;
}>;

type Needs = Readonly<{
  source: VoiceSource | undefined;
  /** A call needs the microphone for itself. */
  isEnabled(): boolean;
  onChange(): void;
  onEnd(failure?: VoiceFailure): void;
}>;

const log = createLogger("composer");

/** The composer's side of speaking instead of typing. */
export function createDictation({ source, isEnabled, onChange, onEnd }: Needs) {
  const voice = source && createVoiceInput({ source, onEnd: end });
  voice?.subscribe(onChange);
  let microphoneOff = false;

  const phase = () => voice?.getSnapshot().phase ?? "idle";

  const actions: DictationActions = {
    startVoice: () => isEnabled() && voice?.start(),
    stopVoice: () => voice?.end("stop"),
    cancelVoice: () => voice?.cancel(),
    interruptVoice: () => voice?.interrupt(),
    closeMicrophoneOff: () => showMicrophoneOff(false),
    openMicrophoneSettings() {
      showMicrophoneOff(false);
      source?.microphone
        .openSettings()
        .catch((error: unknown) => log.warning("Could not open the microphone's settings", { error }));
    },
  };
  return {
    actions,
    state: (): DictationState => ({
      // What was said is still written down when a call begins.
      voice: isEnabled() || phase() === "transcribing" ? voice?.getSnapshot() : undefined,
      microphoneOff,
    }),
    isActive: () => phase() !== "idle",
    /** Whether a send is meant for the dictation, which it ends. */
    takesSend(): boolean {
      const takes = phase() !== "idle";
      if (phase() === "recording") voice?.end("send");
      else voice?.interrupt();
      return takes;
    },
  };

  function end(failure?: VoiceFailure): void {
    if (failure === "denied") showMicrophoneOff(true);
    else onEnd(failure);
  }

  function showMicrophoneOff(shows: boolean): void {
    microphoneOff = shows;
    onChange();
  }
}
