import type { RoomPerson } from "@/renderer/rooms/engine/room";

/** What the night hears of the call. The events are true for one frame each. */
export type Moods = Readonly<{
  /** Seconds since anybody last spoke. */
  quiet: number;
  /** Several talk at once, and go on. */
  chorus: boolean;
  /** Several react together. */
  cheer: boolean;
  /** Another half hour is over. */
  strike: boolean;
}>;

export type MoodWatch = Readonly<{
  people(list: readonly Pick<RoomPerson, "id" | "reaction">[]): void;
  /** `voices` is how many speak, the assistant included. */
  frame(time: number, dt: number, voices: number): Moods;
}>;

const CHORUS = { voices: 3, held: 0.6, every: 20 };
const CHEER = { people: 3, within: 5, every: 30 };
const STRIKE_S = 1800;

export function createMoodWatch(): MoodWatch {
  const reactionOf = new Map<string, string>();
  let reactions: { person: string; at: number }[] = [];
  let hasNewReactions = false;
  let now = 0;
  let voiceAt: number | undefined;
  let held = 0;
  let chorusAt = Number.NEGATIVE_INFINITY;
  let cheerAt = Number.NEGATIVE_INFINITY;

  function hearChorus(time: number, dt: number, voices: number): boolean {
    held = voices >= CHORUS.voices ? held + dt : 0;
    if (held < CHORUS.held || time - chorusAt <= CHORUS.every) return false;
    chorusAt = time;
    return true;
  }

  function hearCheer(time: number): boolean {
    if (!hasNewReactions) return false;
    hasNewReactions = false;
    reactions = reactions.filter(({ at }) => time - at <= CHEER.within);
    const people = new Set(reactions.map(({ person }) => person));
    if (people.size < CHEER.people || time - cheerAt <= CHEER.every) return false;
    cheerAt = time;
    reactions = [];
    return true;
  }

  return {
    people(list) {
      for (const { id, reaction } of list) {
        if (reaction && reactionOf.get(id) !== reaction.id) {
          reactions.push({ person: id, at: now });
          hasNewReactions = true;
        }
        if (reaction) reactionOf.set(id, reaction.id);
        else reactionOf.delete(id);
      }
    },
    frame(time, dt, voices) {
      const strike = Math.floor(time / STRIKE_S) > Math.floor(now / STRIKE_S);
      now = time;
      if (voices > 0 || voiceAt === undefined) voiceAt = time;
      return {
        quiet: time - voiceAt,
        chorus: hearChorus(time, dt, voices),
        cheer: hearCheer(time),
        strike,
      };
    },
  };
}
