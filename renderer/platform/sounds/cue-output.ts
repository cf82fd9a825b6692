import { createLogger } from "@/packages/log/logger";
import { scheduleSoundCue } from "./schedule-sound-cue";
import { cueLength, type SoundCue } from "./sound-cues";

const log = createLogger("sounds");

export type CueOutput = Readonly<{
  /** Returns the stop, which fades the cue out. */
  play(cue: SoundCue): () => void;
}>;

type CueContext = BaseAudioContext & Pick<AudioContext, "resume" | "suspend">;

const START_DELAY_SECONDS = 0.02;
/** A timer may be this late and shift no note, since notes go by the audio clock. */
const SCHEDULE_AHEAD_SECONDS = 0.25;
const RELEASE_DELAY_SECONDS = 0.1;
const CUE_FADE_SECONDS = 0.08;
const RELEASE_AFTER_STOP_MS = 130;
/** A running context keeps the audio device awake. */
const CUE_IDLE_SUSPEND_MS = 60_000;

/** Plays any number of cues at once on one context, and lets that sleep when none has played for a while. */
export function createCueOutput(context: CueContext): CueOutput {
  const playing = new Set<GainNode>();
  let idleTimer: ReturnType<typeof setTimeout> | undefined;

  return { play };

  function play(cue: SoundCue): () => void {
    clearTimeout(idleTimer);
    context.resume().catch((error) => log.warning("Could not wake the sound output", { error }));
    const fader = new GainNode(context);
    fader.connect(context.destination);
    playing.add(fader);
    let timer: ReturnType<typeof setTimeout> | undefined;

    const setTimerFor = (audioTime: number, run: () => void) => {
      timer = setTimeout(run, Math.max(0, audioTime - context.currentTime) * 1000);
    };
    const scheduleCycle = (due: number) => {
      // After a long stall the cycles that were missed would all sound at once.
      const start = due < context.currentTime ? context.currentTime + START_DELAY_SECONDS : due;
      const period = scheduleSoundCue(context, fader, cue, start);
      if (period === undefined)
        setTimerFor(start + cueLength(cue) + RELEASE_DELAY_SECONDS, () => release(fader));
      else setTimerFor(start + period - SCHEDULE_AHEAD_SECONDS, () => scheduleCycle(start + period));
    };
    scheduleCycle(context.currentTime + START_DELAY_SECONDS);

    return () => {
      if (!playing.has(fader)) return;
      clearTimeout(timer);
      const now = context.currentTime;
      const level = fader.gain.value;
      fader.gain
        .cancelScheduledValues(now)
        .setValueAtTime(level, now)
        .linearRampToValueAtTime(0, now + CUE_FADE_SECONDS);
      timer = setTimeout(() => release(fader), RELEASE_AFTER_STOP_MS);
    };
  }

  function release(fader: GainNode): void {
    fader.disconnect();
    playing.delete(fader);
    if (playing.size > 0) return;
    idleTimer = setTimeout(() => {
      context.suspend().catch((error) => log.warning("Could not rest the sound output", { error }));
    }, CUE_IDLE_SUSPEND_MS);
  }
}
