import { type CueNote, SOUND_CUES, type SoundCue } from "./sound-cues";

/** Higher partials are softer and die sooner, which makes a note sound struck. */
const CUE_HARMONICS = [
  { multiple: 1, gainFactor: 1, lengthFactor: 1 },
  { multiple: 2, gainFactor: 0.22, lengthFactor: 0.6 },
  { multiple: 4, gainFactor: 0.06, lengthFactor: 0.3 },
] as const;

const CUE_ATTACK_SECONDS = 0.006;
/** An exponential ramp can't reach 0. */
const DECAY_FLOOR = 0.0001;
const OSCILLATOR_TAIL_SECONDS = 0.05;

/** Puts one cycle of the cue on the context's clock. Answers with its period, if it repeats. */
export function scheduleSoundCue(
  context: BaseAudioContext,
  output: AudioNode,
  cue: SoundCue,
  start: number,
): number | undefined {
  const { volume, notes, period } = SOUND_CUES[cue];
  const cycle = new GainNode(context, { gain: volume });
  cycle.connect(output);
  for (const note of notes) playCueNote(context, cycle, note, start + note.at);
  return period;
}

function playCueNote(context: BaseAudioContext, output: AudioNode, note: CueNote, start: number): void {
  for (const { multiple, gainFactor, lengthFactor } of CUE_HARMONICS) {
    const end = start + note.length * lengthFactor;
    const envelope = new GainNode(context, { gain: 0 });
    envelope.gain
      .setValueAtTime(0, start)
      .linearRampToValueAtTime(note.gain * gainFactor, start + CUE_ATTACK_SECONDS)
      .exponentialRampToValueAtTime(DECAY_FLOOR, end);
    const oscillator = new OscillatorNode(context, { type: "sine", frequency: note.frequency * multiple });
    oscillator.connect(envelope).connect(output);
    oscillator.start(start);
    oscillator.stop(end + OSCILLATOR_TAIL_SECONDS);
  }
}
