import type { Vector3 } from "three";
import type { RoomPerson } from "@/renderer/rooms/engine/room";

/** What a sign's stand follows from: who else lives close by, or flies. */
export type SignPlace = {
  readonly person: RoomPerson;
  /** Where the person lives, if that is known. */
  home?: Vector3;
  /** Where the first of their fan lives. */
  fanHome?: Vector3;
  /** How far the stick leans to the east, in radians. */
  fanTo: number;
  /** How long the stick is. */
  reach: number;
  /** Where on the flyers' orbit the person is. */
  phase: number;
};

/** Radians. Closer places share one fan. */
const TOGETHER = 0.12;
const FAN = 0.7;
const TALLER = 0.75;

const byId = new Intl.Collator();

/** Spreads those without a place over their orbit, and the sticks of neighbours to a fan. */
export function arrangeSigns(signs: Iterable<SignPlace>): void {
  const ordered = [...signs].sort((a, b) => byId.compare(a.person.id, b.person.id));
  const flyers = ordered.filter(({ home }) => !home);
  flyers.forEach((flyer, index) => {
    flyer.phase = 0.6 + (index / flyers.length) * 2 * Math.PI;
  });

  const fans: SignPlace[][] = [];
  for (const sign of ordered) {
    const { home } = sign;
    if (!home) continue;
    const fan = fans.find((members) => members.some((member) => isClose(member.home, home)));
    if (fan) fan.push(sign);
    else fans.push([sign]);
  }
  for (const fan of fans) {
    fan.forEach((sign, index) => {
      sign.fanHome = fan[0]?.home;
      sign.fanTo = (index - (fan.length - 1) / 2) * FAN;
      sign.reach = 1 + TALLER * (index % 2);
    });
  }
}

function isClose(place: Vector3 | undefined, other: Vector3): boolean {
  return place !== undefined && place.angleTo(other) < TOGETHER;
}
