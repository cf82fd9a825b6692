import { MathUtils } from "three";
import { hearBursts } from "@/renderer/rooms/engine/reactions";
import type { RoomFrame, RoomPerson } from "@/renderer/rooms/engine/room";
import type { Spot } from "./star-spots";

type Needs = Readonly<{
  /** Lets all threads glow. */
  glow(): void;
  /** Names the figure that these people make. */
  name(keys: readonly string[], points: readonly Spot[]): void;
  shower(count: number): void;
}>;

type Placed = ReadonlyMap<string, Readonly<{ at: Spot }>>;

type Moment = Pick<RoomFrame, "time" | "dt" | "floor" | "reacted">;

/** In spoken minutes. */
const DAWN = { from: 25, lasts: 30 };
const DAWN_S = 40;
const QUIET = { afterS: 25, apartS: 240, meteors: 8 };
const CHEER = { reactions: 3, within: 5, rest: 30, meteors: 5 };

/** Turns what happens in the call into what happens in the sky. */
export function createConstellationDirector({ glow, name, shower }: Needs) {
  let isFigureComplete = false;
  let spokenTotal = 0;
  let quiet = 0;
  let lastQuietShower = Number.NEGATIVE_INFINITY;
  const isCheer = hearBursts(CHEER);
  let dawn: number | undefined;
  return {
    /** A figure that is there before the room is `ready` isn't named. */
    hear(people: readonly RoomPerson[], stars: Placed, ready: boolean): void {
      const isComplete = areAllConnected(people);
      if (isComplete && !isFigureComplete && ready) {
        glow();
        const points = people.flatMap(({ id }) => stars.get(id)?.at ?? []);
        name(
          people.map(({ key }) => key),
          points,
        );
      }
      isFigureComplete = isComplete;
      spokenTotal = people.reduce((sum, { talk: { spokenMs, speakingSince } }) => {
        return sum + spokenMs + (speakingSince === undefined ? 0 : Date.now() - speakingSince);
      }, 0);
    },
    /** Returns how far dawn has come, from 0 to 1. */
    frame({ time, dt, floor, reacted }: Moment, count: number): number {
      if (isCheer(time, reacted)) shower(CHEER.meteors);
      quiet = floor.length > 0 ? 0 : quiet + dt;
      if (count >= 2 && quiet > QUIET.afterS && time - lastQuietShower > QUIET.apartS) {
        lastQuietShower = time;
        shower(QUIET.meteors);
      }
      const minutes = spokenTotal / 60_000;
      const target = MathUtils.smoothstep(minutes, DAWN.from, DAWN.from + DAWN.lasts);
      dawn ??= target;
      dawn += MathUtils.clamp(target - dawn, -dt / DAWN_S, dt / DAWN_S);
      return dawn;
    },
  };
}

/** Whether everybody has answered somebody who is here, and they are enough for a figure. */
function areAllConnected(people: readonly RoomPerson[]): boolean {
  const present = new Set(people.map(({ id }) => id));
  return (
    people.length >= 3 && people.every(({ talk }) => [...talk.answered.keys()].some((id) => present.has(id)))
  );
}
