import { createLogger } from "@/packages/log/logger";
import { isDictating } from "./is-dictating";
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
  /** Before the words are there. They come in front of what is typed. */
  typeOn(): void;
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
  const isActive = () => isDictating({ voice: voice?.getSnapshot() });
  const endedBy = () => {
    const state = voice?.getSnapshot();
    return state?.phase === "transcribing" ? state.endedBy : undefined;
  };

  const actions: DictationActions = {
    startVoice: () => isEnabled() && voice?.start(),
    stopVoice: () => voice?.end(),
    cancelVoice: () => voice?.cancel(),
    typeOn: () => voice?.typeOn(),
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
    isActive,
    leave: () => voice?.leave(),
    isTypedOn: () => endedBy() === "typing",
    /** For a message that is sent before the words are there. Absent without words that it could go with. */
    sendWithWords: () => (endedBy() === "send" ? undefined : endedBy() && voice?.send),
    /** For a send. False when that took back a press on the microphone, and there is nothing to send. */
    end(): boolean {
      const wasActive = isActive();
      voice?.interrupt();
      return isActive() || !wasActive;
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
