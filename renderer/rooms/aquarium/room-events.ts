import { hearBursts } from "@/renderer/rooms/engine/reactions";

/** When the room answers what happens in the call. Times in seconds; `rest` is the least between two. */
const ROOM_EVENTS = {
  burst: { reactions: 4, within: 6, rest: 30 },
  chorus: { voices: [2, 3], after: 1.2, rest: 60 },
  quiet: { after: 45, rest: 240 },
  milestones: [1800, 3600],
} as const;

export type RoomEvents = Readonly<Record<"burst" | "chorus" | "quiet" | "milestone", boolean>>;

type Moment = Readonly<{
  time: number;
  dt: number;
  /** How many have the floor. */
  floor: number;
  reacted: readonly string[];
  people: number;
  companionSpeaks: boolean;
}>;

/** Notices many reactions at once, several voices together, a long silence, and each half hour of the first. */
export function createEventDirector() {
  const { burst, chorus, quiet, milestones } = ROOM_EVENTS;
  const isBurst = hearBursts(burst);
  const next = { chorus: 0, quiet: 0, milestone: 0 };
  let togetherFor = 0;
  let quietFor = 0;

  function isDue(event: "chorus" | "quiet", time: number): boolean {
    if (time < next[event]) return false;
    next[event] = time + ROOM_EVENTS[event].rest;
    return true;
  }

  return {
    check({ time, dt, floor, reacted, people, companionSpeaks }: Moment): RoomEvents {
      const [fewest, enough] = chorus.voices;
      togetherFor = floor >= Math.min(enough, Math.max(fewest, people)) ? togetherFor + dt : 0;
      quietFor = floor === 0 && !companionSpeaks ? quietFor + dt : 0;
      const isMilestone = time >= (milestones[next.milestone] ?? Number.POSITIVE_INFINITY);
      if (isMilestone) next.milestone += 1;
      return {
        burst: isBurst(time, reacted),
        chorus: togetherFor > chorus.after && isDue("chorus", time),
        quiet: quietFor > quiet.after && isDue("quiet", time),
        milestone: isMilestone,
      };
    },
  };
}
