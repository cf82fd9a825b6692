import { hearBursts } from "@/renderer/rooms/engine/reactions";
import type { RoomPerson } from "@/renderer/rooms/engine/room";

export type GardenMood = Readonly<{
  /** For how many seconds nobody has held the floor. */
  quiet(): number;
  /** True when so many talk at once that petals fly. */
  frame(time: number, dt: number, floorCount: number): boolean;
  /** True when so many have reacted that blossom falls. */
  countReaction(time: number, reacted: readonly string[]): boolean;
}>;

const GUST = { people: 3, seconds: 0.8, every: 20 } as const;
const BLOSSOM_SHOWER = { reactions: 3, within: 5, rest: 15 } as const;

/** In seconds. */
export function createGardenMood(): GardenMood {
  let [quiet, crowd] = [0, 0];
  let lastGust = Number.NEGATIVE_INFINITY;
  return {
    quiet: () => quiet,
    frame(time, dt, floorCount) {
      quiet = floorCount === 0 ? quiet + dt : 0;
      crowd = floorCount >= GUST.people ? crowd + dt : 0;
      if (crowd < GUST.seconds || time - lastGust < GUST.every) return false;
      lastGust = time;
      return true;
    },
    countReaction: hearBursts(BLOSSOM_SHOWER),
  };
}

/** So often must two have answered each other before butterflies dance between them. */
const ANSWERS_BEFORE_DANCE = 3;

/** The two who answer each other most. */
export function chooseDancePair(people: readonly RoomPerson[]): readonly [string, string] | undefined {
  let best = ANSWERS_BEFORE_DANCE;
  let pair: readonly [string, string] | undefined;
  for (const a of people) {
    for (const b of people) {
      if (a.id >= b.id) continue;
      const answers = (a.talk.answered.get(b.id) ?? 0) + (b.talk.answered.get(a.id) ?? 0);
      if (answers <= best) continue;
      best = answers;
      pair = [a.id, b.id];
    }
  }
  return pair;
}
