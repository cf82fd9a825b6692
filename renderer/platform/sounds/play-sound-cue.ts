import { createLogger } from "@/packages/log/logger";
import type { CueOutput } from "./cue-output";
import type { SoundCue } from "./sound-cues";

const log = createLogger("sounds");

let pageOutput: CueOutput | undefined;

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
      pageOutput ??= createCueOutput(new AudioContext());
      stop = pageOutput.play(cue);
    })
    .catch((error) => log.warning("Could not play a sound", { metadata: { cue }, error }));
  return () => {
    isStopped = true;
    stop?.();
  };
}
