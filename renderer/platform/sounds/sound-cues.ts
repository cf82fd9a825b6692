export type SoundCue = keyof typeof CUES;

/** Times are in seconds. */
export type CueScore = Readonly<{
  volume: number;
  /** Only a cue that repeats has one. */
  period?: number;
  notes: readonly CueNote[];
}>;

/** `at` counts from the start of the cycle, and `length` lasts until the fundamental has decayed. */
export type CueNote = Readonly<{ at: number; frequency: number; length: number; gain: number }>;

const E5 = 659.25;
const G5 = 783.99;
const B5 = 987.77;
const C6 = 1046.5;
const E6 = 1318.51;
const G6 = 1567.98;

const CUES = {
  ringing: {
    volume: 0.22,
    period: 2.6,
    notes: [0, 0.12, 0.24, 0.36, 0.62, 0.74, 0.86, 0.98].map((at, index) =>
      note(at, index % 2 === 0 ? E6 : B5, 0.35, 0.8),
    ),
  },
  connecting: { volume: 0.16, period: 2, notes: [note(0, E5, 0.6, 0.7), note(0.2, B5, 0.8, 0.55)] },
  connected: {
    volume: 0.2,
    notes: [note(0, G5, 0.5, 0.6), note(0.09, C6, 0.6, 0.6), note(0.18, G6, 1.1, 0.5)],
  },
  hangUp: { volume: 0.18, notes: [note(0, B5, 0.5, 0.6), note(0.14, E5, 0.9, 0.6)] },
  joined: { volume: 0.12, notes: [note(0, C6, 0.35, 0.55), note(0.08, E6, 0.6, 0.5)] },
  left: { volume: 0.11, notes: [note(0, G5, 0.35, 0.55), note(0.09, E5, 0.6, 0.5)] },
  handRaised: { volume: 0.1, notes: [note(0, G6, 0.25, 0.5), note(0.13, G6, 0.45, 0.45)] },
  unmuted: { volume: 0.09, notes: [note(0, G5, 0.18, 0.55), note(0.07, C6, 0.3, 0.5)] },
  muted: { volume: 0.08, notes: [note(0, C6, 0.18, 0.55), note(0.07, G5, 0.3, 0.5)] },
  message: { volume: 0.12, notes: [note(0, C6, 0.4, 0.55), note(0.11, G6, 0.7, 0.45)] },
  received: { volume: 0.08, notes: [note(0, E6, 0.4, 0.6)] },
  sent: { volume: 0.07, notes: [note(0, B5, 0.15, 0.5), note(0.05, E6, 0.3, 0.5)] },
  done: { volume: 0.11, notes: [note(0, E6, 0.5, 0.55), note(0.13, C6, 0.9, 0.5)] },
  failed: { volume: 0.12, notes: [note(0, E5, 0.25, 0.6), note(0.16, E5, 0.35, 0.5)] },
};

/** Every sound that the client makes for itself. No sound file is shipped. */
export const SOUND_CUES: Readonly<Record<SoundCue, CueScore>> = CUES;

/** The seconds until the last note of one cycle has decayed. */
export function cueLength(cue: SoundCue): number {
  return Math.max(...SOUND_CUES[cue].notes.map(({ at, length }) => at + length));
}

function note(at: number, frequency: number, length: number, gain: number): CueNote {
  return { at, frequency, length, gain };
}
