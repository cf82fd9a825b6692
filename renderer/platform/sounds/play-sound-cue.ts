import { createLogger } from "@/packages/log/logger";
import { followChosenAudioDevices, routeAudioToSpeaker } from "@/renderer/platform/media/audio-devices";
import type { AudioDevices } from "@/renderer/platform/settings/desktop-settings";
import type { Observable } from "@/renderer/platform/state/observable";
import type { CueOutput } from "./cue-output";
import type { SoundCue } from "./sound-cues";

const log = createLogger("sounds");

let page: Readonly<{ context: AudioContext; output: CueOutput }> | undefined;
/** Also for a context that is still to come. */
let speakerId: string | undefined;

/**
 * Plays the cue, whatever the person's settings: those are for the caller. A repeating cue goes on until the function
 * that this returns is called, which is safe at any time and any number of times.
 */
export function playSoundCue(cue: SoundCue): () => void {
  let isStopped = false;
  let stop: (() => void) | undefined;
  // Most windows never make a sound, so none loads the synthesis before it does.
  import("./cue-output")
    .then(({ createCueOutput }) => {
      if (isStopped) return;
      page ??= openPageOutput(createCueOutput);
      stop = page.output.play(cue);
    })
    .catch((error) => log.warning("Could not play a sound", { metadata: { cue }, error }));
  return () => {
    isStopped = true;
    stop?.();
  };
}

/** Keeps the page's cues on the speaker that the person chose for calls. Returns the end of it. */
export function followSoundCueSpeaker(audioDevices: Observable<AudioDevices>): () => void {
  const moveTo = ({ speaker }: AudioDevices) => {
    speakerId = speaker;
    return page && routeAudioToSpeaker(page.context, speaker);
  };
  void moveTo(audioDevices.getSnapshot());
  return followChosenAudioDevices(audioDevices, moveTo);
}

function openPageOutput(createCueOutput: (context: AudioContext) => CueOutput) {
  const context = new AudioContext();
  if (speakerId) void routeAudioToSpeaker(context, speakerId);
  return { context, output: createCueOutput(context) };
}
