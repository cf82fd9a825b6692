import type { RoomFrame, RoomPerson } from "@/renderer/rooms/engine/room";
import { depthOf, type Terrain } from "@/renderer/rooms/frontier/layout";
import { type HerdFormation, type HerdSlot, herdFormation, herdSlot, leadSlot } from "./formation";
import { createRider, type FrontierRider, type RiderNeeds } from "./rider";

/** Everybody's rider, each with a place of their own. */
export type Herd = Readonly<{
  readonly formation: HerdFormation;
  /** The column below the herd's middle. */
  readonly middle: number;
  layout(terrain: Terrain): void;
  /** Puts everybody in their places at once. */
  jump(): void;
  setPeople(people: readonly RoomPerson[]): void;
  /** Returns whether somebody leads. */
  ride(frame: RoomFrame, sunX: number): boolean;
  /** Unless they aren't there or about to leave. */
  riderOf(id: string): FrontierRider | undefined;
  dispose(): void;
}>;

type Riding = {
  readonly id: string;
  readonly rider: FrontierRider;
  isLeaving: boolean;
  lane: number;
  /** Their place on the floor. */
  lead: number | undefined;
};

const OFF_LEFT = -32;
/** Whoever passes others keeps so much nearer than their own lane, between two, and is past them after a horse's length. */
const PASSING = { nearer: 6, length: 30 } as const;
/** Past the right edge: where somebody who leaves rides to, and where they are gone. */
const [LEAVES_TO, GONE_AT] = [70, 50];

export function createHerd(needs: RiderNeeds, firstTerrain: Terrain): Herd {
  // In the order of arrival, which somebody keeps who returns before they have ridden off.
  const riders = new Map<string, Riding>();
  let present: Riding[] = [];
  let terrain = firstTerrain;
  let formation = herdFormation(0, terrain.columns);
  let slots: HerdSlot[] = [];
  let wereSet = false;
  const input = {
    time: 0,
    dt: 0,
    to: { x: 0, y: 0 },
    groundSpeed: terrain.speedAt,
    level: 0,
    depth: 0,
    sunX: 0,
  };

  const rowOf = (lane: number) => terrain.lanes[lane] as number;

  function arrange(): void {
    present = [...riders.values()].filter(({ isLeaving }) => !isLeaving);
    formation = herdFormation(present.length, terrain.columns, terrain.lanes.length);
    slots = present.map((_, index) => herdSlot(formation, index));
  }

  /** Somebody alone has no herd to lead. */
  const slotOf = ({ lead }: Riding, index: number) =>
    lead !== undefined && present.length > 1 ? leadSlot(formation, lead) : (slots[index] as HerdSlot);

  function rideTo({ rider }: Riding, x: number, row: number, level: number, nearer: number): void {
    input.to.x = x;
    input.to.y = row;
    input.level = level;
    input.depth = depthOf(rider.y) + nearer;
    rider.ride(input);
  }

  function join(person: RoomPerson, slot: HerdSlot): void {
    const x = wereSet ? OFF_LEFT : slot.x;
    const rider = createRider(needs, person, x, rowOf(slot.lane));
    riders.set(person.id, { id: person.id, rider, isLeaving: false, lane: slot.lane, lead: undefined });
  }

  /** The row on which somebody rides to their place: through nobody who is on the way. */
  function rowToward({ rider, lead }: Riding, to: HerdSlot, own: HerdSlot): number {
    const isBehind = rider.x < Math.min(formation.front + PASSING.length, to.x - PASSING.nearer);
    const isPassing = lead === undefined ? rider.x > own.x + PASSING.length : isBehind;
    return isPassing ? rowOf(lead === undefined ? own.lane : 0) - PASSING.nearer : rowOf(to.lane);
  }

  return {
    get formation() {
      return formation;
    },
    get middle() {
      return Math.round((formation.front + (slots.at(-1)?.x ?? formation.front)) / 2);
    },
    layout(next) {
      terrain = next;
      input.groundSpeed = next.speedAt;
      arrange();
    },
    jump() {
      for (const [index, riding] of present.entries()) {
        const { x, lane } = slotOf(riding, index);
        riding.rider.jump(x, rowOf(lane));
      }
    },
    setPeople(people) {
      const ids = new Set(people.map(({ id }) => id));
      for (const riding of riders.values()) riding.isLeaving = !ids.has(riding.id);
      const next = herdFormation(people.length, terrain.columns, terrain.lanes.length);
      let index = [...riders.values()].filter(({ isLeaving }) => !isLeaving).length;
      for (const person of people) {
        const known = riders.get(person.id);
        if (known) known.rider.update(person);
        else join(person, herdSlot(next, index++));
      }
      wereSet = true;
      arrange();
    },
    ride({ time, dt, floor, level }, sunX) {
      input.time = time;
      input.dt = dt;
      input.sunX = sunX;
      let leads = 0;
      for (const riding of present) riding.lead = undefined;
      for (const id of floor) {
        const riding = riders.get(id);
        if (riding && !riding.isLeaving) riding.lead = leads++;
      }
      for (let index = 0; index < present.length; index++) {
        const riding = present[index] as Riding;
        const own = slots[index] as HerdSlot;
        const slot = slotOf(riding, index);
        // Nobody rides before the first.
        const row = index > 0 ? rowToward(riding, slot, own) : rowOf(slot.lane);
        riding.lane = own.lane;
        rideTo(riding, slot.x, row, level(riding.id), 0.02 + (index % 12) * 0.01);
      }
      for (const riding of riders.values()) {
        if (!riding.isLeaving) continue;
        const { rider, id } = riding;
        rideTo(riding, terrain.columns + LEAVES_TO, rowOf(riding.lane) - PASSING.nearer, 0, 0.019);
        if (!needs.reducedMotion && rider.x <= terrain.columns + GONE_AT) continue;
        rider.dispose();
        riders.delete(id);
      }
      return leads > 0;
    },
    riderOf(id) {
      const riding = riders.get(id);
      return riding?.isLeaving ? undefined : riding?.rider;
    },
    dispose() {
      for (const { rider } of riders.values()) rider.dispose();
      riders.clear();
      present = [];
    },
  };
}
