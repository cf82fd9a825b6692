import { createLogger } from "@/packages/log/logger";
import {
  followChosenAudioDevices,
  openAudioContext,
  routeAudioToSpeaker,
} from "@/renderer/platform/media/audio-devices";
import type { AudioDevices } from "@/renderer/platform/settings/desktop-settings";
import type { Observable } from "@/renderer/platform/state/observable";
import type { CueOutput } from "./cue-output";
import type { SoundCue } from "./sound-cues";

const log = createLogger("sounds");

type PageOutput = Readonly<{ context: AudioContext; output: CueOutput }>;

let opening: Promise<PageOutput> | undefined;
let chosenDevices: Observable<AudioDevices> | undefined;
let stopFollowing = () => {};

/**
 * Plays the cue, whatever the person's settings: those are for the caller. A repeating cue goes on until the function
 * that this returns is called, which is safe at any time and any number of times.
 */
export function playSoundCue(cue: SoundCue): () => void {
  let isStopped = false;
  let stop: (() => void) | undefined;
  opening ??= openPageOutput();
  opening
    .then(({ output }) => {
      if (!isStopped) stop = output.play(cue);
    })
    .catch((error) => {
      opening = undefined;
      log.warning("Could not play a sound", { metadata: { cue }, error });
    });
  return () => {
    isStopped = true;
    stop?.();
  };
}

/** Keeps the page's cues on the speaker that the person chose for calls. Returns the end of it. */
export function followSoundCueSpeaker(audioDevices: Observable<AudioDevices>): () => void {
  chosenDevices = audioDevices;
  if (opening) followSpeaker();
  return () => {
    if (chosenDevices !== audioDevices) return;
    chosenDevices = undefined;
    stopFollowing();
  };
}

/**
 * Most windows never make a sound, so none loads the synthesis before it does, or hears of what is plugged in: for that
 * the browser starts a process that watches the cameras, too.
 */
async function openPageOutput(): Promise<PageOutput> {
  const { createCueOutput } = await import("./cue-output");
  followSpeaker();
  const context = await openAudioContext(chosenDevices?.getSnapshot().speaker);
  return { context, output: createCueOutput(context) };
}

function followSpeaker(): void {
  stopFollowing();
  if (!chosenDevices) return;
  stopFollowing = followChosenAudioDevices(chosenDevices, async ({ speaker }) => {
    const page = await opening;
    if (page) await routeAudioToSpeaker(page.context, speaker);
  });
}
