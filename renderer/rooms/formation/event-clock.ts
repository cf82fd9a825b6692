import type { Vector3 } from "three";
import { hearBursts } from "@/renderer/rooms/engine/reactions";
import type { FlockKind } from "./flocks";

/** What people do together. Times are seconds since the room began. */
export type EventState = Readonly<{
  /** Until when all aircraft trail smoke. */
  smokeUntil: number;
  /** When the latest salute began. */
  salute: number | undefined;
  /** Who has waggled for it. */
  saluted: Set<string>;
}>;

export type EventClock = Readonly<{
  state: EventState;
  tick(moment: Moment): void;
}>;

type Moment = Readonly<{
  time: number;
  dt: number;
  reacted: readonly string[];
  /** How many hold the floor, and how many aircraft there are. */
  voices: number;
  fliers: number;
  companionSpeaks: boolean;
  /** Which way the set pieces pass. */
  centre: Vector3;
}>;

type Pieces = Readonly<{
  roll(id: string, time: number): void;
  launch(kind: FlockKind, centre: Vector3): void;
  sail(centre: Vector3): void;
  sendTrain(): void;
}>;

const EVENT_TIMINGS = {
  geese: { first: 20, every: [55, 100] },
  train: { first: 40, every: [100, 160] },
  burst: { reactions: 4, within: 6, smoke: 8, rest: 30 },
  chorus: { people: [2, 3], after: 1.2, rest: 60 },
  quiet: { after: 45, rest: 300 },
  /** Each half hour of the first one. */
  salutes: [1800, 3600],
} as const;

/** Decides when geese, sparrows, the ship and the train pass, and when there is smoke or a salute. */
export function createEventClock(pieces: Pieces, reducedMotion: boolean): EventClock {
  const { burst, chorus, quiet, salutes, geese, train } = EVENT_TIMINGS;
  const state = {
    smokeUntil: 0,
    salute: undefined as number | undefined,
    saluted: new Set<string>(),
  };
  const isBurst = hearBursts(burst);
  const again = {
    sparrows: 0,
    ship: 0,
    geese: geese.first as number,
    train: train.first as number,
  };
  let [together, silence, saluteCount] = [0, 0, 0];

  function listen({ time, dt, voices, fliers, companionSpeaks, centre }: Moment): void {
    const needed = Math.min(chorus.people[1], Math.max(chorus.people[0], fliers));
    together = voices >= needed ? together + dt : 0;
    if (together > chorus.after && time >= again.sparrows) {
      pieces.launch("sparrows", centre);
      again.sparrows = time + chorus.rest;
    }
    silence = voices === 0 && !companionSpeaks ? silence + dt : 0;
    if (silence > quiet.after && time >= again.ship && !reducedMotion) {
      pieces.sail(centre);
      again.ship = time + quiet.rest;
    }
  }

  return {
    state,
    tick(moment) {
      const { time, reacted, centre } = moment;
      for (const id of reacted) pieces.roll(id, time);
      if (isBurst(time, reacted)) state.smokeUntil = time + burst.smoke;
      listen(moment);
      if (time >= (salutes[saluteCount] ?? Number.POSITIVE_INFINITY)) {
        saluteCount++;
        state.salute = time;
        state.saluted.clear();
      }
      if (time >= again.geese) {
        pieces.launch("geese", centre);
        again.geese = time + within(geese.every);
      }
      if (time >= again.train && !reducedMotion) {
        pieces.sendTrain();
        again.train = time + within(train.every);
      }
    },
  };
}

function within([from, to]: readonly [number, number]): number {
  return from + (to - from) * Math.random();
}
