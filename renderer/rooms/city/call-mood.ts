/*
 * Turns the room's frames into the mood that the city's features read. The people, the quiet
 * seconds and the times of recent reactions are kept from one frame to the next.
 */
import type { RoomFrame, RoomPerson } from "@/renderer/rooms/engine/room";
import type { CityMood } from "./city-feature";

const REACTION_WINDOW_S = 10;

export type CallMood = Readonly<{
  setPeople(people: readonly RoomPerson[]): void;
  frame(frame: Pick<RoomFrame, "time" | "dt" | "floor" | "reacted">): CityMood;
}>;

/** Follows how the call feels. */
export function createCallMood(): CallMood {
  const reactedAt: number[] = [];
  let people: readonly RoomPerson[] = [];
  let quiet = 0;
  return {
    setPeople(next) {
      people = next;
    },
    frame({ time, dt, floor, reacted }) {
      quiet = floor.length > 0 ? 0 : quiet + dt;
      for (const _ of reacted) reactedAt.push(time);
      // Times come in rising order, so the oldest is first. At 10.1 the bound is 0.1, and a
      // reaction from 0 goes.
      while (reactedAt[0] !== undefined && reactedAt[0] < time - REACTION_WINDOW_S) reactedAt.shift();
      let hands = 0;
      for (const { isHandRaised } of people) if (isHandRaised) hands++;
      return {
        talking: floor.length,
        quiet,
        reactions: reactedAt.length,
        people: people.length,
        hands,
        minutes: time / 60,
      };
    },
  };
}
