import { openAudioContext } from "@/renderer/platform/media/audio-devices";
import { createLevelMeter } from "@/renderer/platform/media/level-meter";
import { scheduleSoundCue } from "./schedule-sound-cue";

/** Something that the person plays to hear whether a device works. */
export type AudioCheckPlayback = Readonly<{
  /** The loudness now, from 0 to 1, and 0 once it is over. */
  level(): number;
  /** Never rejects. */
  ended: Promise<void>;
  stop(): void;
}>;

const RING_TEST_SECONDS = 1.6;
const START_DELAY_SECONDS = 0.05;

/** Rings once, through the system's default speaker unless one is named. */
export async function playRingTest(speakerId?: string): Promise<AudioCheckPlayback> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return startCheck(
    speakerId,
    () => clearTimeout(timer),
    (output, end) => {
      const { context } = output;
      scheduleSoundCue(context, output, "ringing", context.currentTime + START_DELAY_SECONDS);
      timer = setTimeout(end, RING_TEST_SECONDS * 1000);
    },
  );
}

/** Plays what a microphone has recorded. */
export async function playRecordingWithLevel(clip: Blob, speakerId?: string): Promise<AudioCheckPlayback> {
  const address = URL.createObjectURL(clip);
  const element = new Audio(address);
  const release = () => {
    element.pause();
    URL.revokeObjectURL(address);
  };
  return startCheck(speakerId, release, (output, end) => {
    element.addEventListener("ended", end);
    element.addEventListener("error", end);
    new MediaElementAudioSourceNode(output.context as AudioContext, { mediaElement: element }).connect(
      output,
    );
    return element.play();
  });
}

async function startCheck(
  speakerId: string | undefined,
  release: () => void,
  play: (output: AudioNode, end: () => void) => unknown,
): Promise<AudioCheckPlayback> {
  const context = await openAudioContext(speakerId);
  const analyser = new AnalyserNode(context);
  analyser.connect(context.destination);
  const level = createLevelMeter(analyser);
  const { promise: ended, resolve } = Promise.withResolvers<void>();
  let isOver = false;
  const stop = () => {
    if (isOver) return;
    isOver = true;
    release();
    void context.close();
    resolve();
  };

  try {
    await context.resume();
    await play(analyser, stop);
  } catch (error) {
    stop();
    throw error;
  }
  return { level: () => (isOver ? 0 : level()), ended, stop };
}
