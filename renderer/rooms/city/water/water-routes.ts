import { createLogger } from "@/packages/log/logger";
import { CITY_SIDE } from "@/renderer/rooms/city/city-places";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import type { CityKit } from "@/renderer/rooms/city/kit/city-kit";
import type { PathPoint } from "@/renderer/rooms/city/motion/rounded-path";
import { CellHeap } from "./cell-heap";

const log = createLogger("group-call-room");

/** Lengths are in map units. */
export type WaterRoutes = Readonly<{
  /** How far it is from there to land, or to what stands in the water. */
  offing(x: number, z: number): number;
  /**
   * A way over the water through all these places, with few corners. It keeps the clearance where the water is wide enough;
   * its ends may lie just off a pier.
   */
  course(places: readonly PathPoint[], clearance: number): PathPoint[];
}>;

const CELLS_PER_UNIT = 4;
const SIDE = CITY_SIDE * CELLS_PER_UNIT;
const CELLS = SIDE * SIDE;

/** To look a place up, the city has to hold all that stands in the water already. */
export function buildWaterRoutes(plan: Pick<CityPlan, "isLand">, kit: Pick<CityKit, "shadows">): WaterRoutes {
  const clearances = measureClearances(findBlocked(plan, kit));
  const findWay = createSearch(clearances);
  const clearanceAt = (cell: number): number => clearances[cell] ?? 0;

  /** The place's own cell, or the first one around it that is clear enough. */
  function snap([x, z]: PathPoint, needed: number): number {
    const own = cellAt(x, z);
    if (clearanceAt(own) >= needed) return own;
    const reached = new Set([own]);
    for (const cell of reached) {
      if (clearanceAt(cell) >= needed) return cell;
      eachNeighbour(cell, (neighbour) => reached.add(neighbour));
    }
    return own;
  }

  function isInSight(from: number, to: number, needed: number): boolean {
    const [dx, dz] = [column(to) - column(from), row(to) - row(from)];
    const samples = Math.ceil(2 * Math.hypot(dx, dz));
    for (let sample = 1; sample < samples; sample++) {
      const [x, z] = [
        column(from) + 0.5 + (dx * sample) / samples,
        row(from) + 0.5 + (dz * sample) / samples,
      ];
      if (clearanceAt(Math.floor(z) * SIDE + Math.floor(x)) < needed) return false;
    }
    return true;
  }

  /** Leaves out what lies between two cells in sight of each other. */
  function straighten(way: readonly number[], needed: number): number[] {
    const straight = way.slice(0, 1);
    for (let at = 0; at < way.length - 1; ) {
      let next = way.length - 1;
      while (next > at + 1 && !isInSight(way[at] ?? 0, way[next] ?? 0, needed)) next--;
      straight.push(way[next] ?? 0);
      at = next;
    }
    return straight;
  }

  return {
    offing: (x, z) => clearanceAt(cellAt(x, z)) / CELLS_PER_UNIT,
    course(places, clearance) {
      const wished = Math.max(1, Math.round(clearance * CELLS_PER_UNIT));
      const lastLeg = places.length - 2;
      const cells: number[] = [];
      for (let leg = 0; leg <= lastLeg; leg++) {
        const [from, to] = [places[leg], places[leg + 1]];
        if (!from || !to) continue;
        const start = snap(from, leg === 0 ? 1 : wished);
        const end = snap(to, leg === lastLeg ? 1 : wished);
        let way: readonly number[] | undefined;
        for (let needed = wished; needed > 0 && !way; needed--) way = findWay(start, end, needed);
        if (!way) {
          log.error("The bay has no way over the water between two places", {
            metadata: { from: from.join(","), to: to.join(",") },
          });
        }
        const straight = way ? straighten(way, Math.min(wished, 2)) : [start, end];
        cells.push(...(leg === 0 ? straight : straight.slice(1)));
      }
      return cells.map((cell) => [(column(cell) + 0.5) / CELLS_PER_UNIT, (row(cell) + 0.5) / CELLS_PER_UNIT]);
    },
  };
}

const column = (cell: number): number => cell % SIDE;
const row = (cell: number): number => Math.floor(cell / SIDE);

function cellAt(x: number, z: number): number {
  const clamp = (place: number): number =>
    Math.min(SIDE - 1, Math.max(0, Math.floor(place * CELLS_PER_UNIT)));
  return clamp(z) * SIDE + clamp(x);
}

/** Straight steps first: of equally short ways, that gives the plainer one. */
const STEPS = [
  [1, 0],
  [-1, 0],
  [0, 1],
  [0, -1],
  [1, 1],
  [-1, 1],
  [1, -1],
  [-1, -1],
].map(([across = 0, down = 0]) => ({ across, down, length: Math.hypot(across, down) }));

function eachNeighbour(cell: number, visit: (neighbour: number, length: number) => void): void {
  const [x, z] = [column(cell), row(cell)];
  for (const { across, down, length } of STEPS) {
    const [nextX, nextZ] = [x + across, z + down];
    if (nextX >= 0 && nextZ >= 0 && nextX < SIDE && nextZ < SIDE) visit(nextZ * SIDE + nextX, length);
  }
}

/** Piers, towers and rocks stop a boat; what lies lower floats or is awash, and what is longer is a bridge's deck. */
const LEAST_OBSTACLE_HEIGHT = 2;
const GREATEST_OBSTACLE_SIZE = 3;
/** Decks stick out beyond what stands on them. */
const OBSTACLE_MARGIN = 0.08;

function findBlocked(
  { isLand }: Pick<CityPlan, "isLand">,
  { shadows }: Pick<CityKit, "shadows">,
): Uint8Array {
  const blocked = new Uint8Array(CELLS);
  for (let cell = 0; cell < CELLS; cell++) {
    if (isLand((column(cell) + 0.5) / CELLS_PER_UNIT, (row(cell) + 0.5) / CELLS_PER_UNIT)) blocked[cell] = 1;
  }
  const reach = (one: number, other: number): readonly [first: number, end: number] => [
    Math.max(0, Math.floor((Math.min(one, other) - OBSTACLE_MARGIN) * CELLS_PER_UNIT)),
    Math.min(SIDE, Math.ceil((Math.max(one, other) + OBSTACLE_MARGIN) * CELLS_PER_UNIT)),
  ];
  for (const [x0, z0, x1, z1, top] of shadows) {
    if (top < LEAST_OBSTACLE_HEIGHT) continue;
    if (Math.max(Math.abs(x1 - x0), Math.abs(z1 - z0)) > GREATEST_OBSTACLE_SIZE) continue;
    const [left, right] = reach(x0, x1);
    const [north, south] = reach(z0, z1);
    for (let z = north; z < south; z++) blocked.fill(1, z * SIDE + left, z * SIDE + Math.max(left, right));
  }
  return blocked;
}

const FARTHEST = 255;

/** For each cell the steps to the nearest blocked one: what comes from the north-west first, then the rest. */
function measureClearances(blocked: Uint8Array): Uint8Array {
  const clearances = blocked.map((isBlocked) => (isBlocked ? 0 : FARTHEST));
  for (const direction of [1, -1]) {
    for (let index = 0; index < CELLS; index++) {
      const cell = direction > 0 ? index : CELLS - 1 - index;
      const beyond = cell - direction * SIDE;
      const [hasWest, hasEast] = [column(cell) > 0, column(cell) < SIDE - 1];
      const nearest = Math.min(
        clearances[beyond] ?? FARTHEST,
        (hasWest ? clearances[beyond - 1] : undefined) ?? FARTHEST,
        (hasEast ? clearances[beyond + 1] : undefined) ?? FARTHEST,
        ((direction > 0 ? hasWest : hasEast) ? clearances[cell - direction] : undefined) ?? FARTHEST,
      );
      clearances[cell] = Math.min(clearances[cell] ?? 0, nearest + 1);
    }
  }
  return clearances;
}

/** So many cells are more than any way over the bay takes; a goal that can't be reached would cost them all. */
const MOST_SETTLED = 200_000;

function createSearch(
  clearances: Uint8Array,
): (from: number, to: number, needed: number) => number[] | undefined {
  const costs = new Float64Array(CELLS);
  const before = new Int32Array(CELLS);
  const settled = new Uint8Array(CELLS);

  return (from, to, needed) => {
    costs.fill(Number.POSITIVE_INFINITY);
    before.fill(-1);
    settled.fill(0);
    const ahead = (cell: number): number => Math.hypot(column(cell) - column(to), row(cell) - row(to));
    const heap = new CellHeap();
    costs[from] = 0;
    heap.push(from, ahead(from));
    let count = 0;
    while (heap.size > 0 && count < MOST_SETTLED && !settled[to]) {
      const cell = heap.pop() ?? from;
      if (settled[cell]) continue;
      settled[cell] = 1;
      count++;
      eachNeighbour(cell, (neighbour, length) => {
        const clearance = clearances[neighbour] ?? 0;
        if (settled[neighbour] || (clearance < needed && neighbour !== to)) return;
        // Close to the shore each step counts for up to four.
        const cost = (costs[cell] ?? 0) + length * (1 + 3 / (1 + clearance));
        if (cost >= (costs[neighbour] ?? 0)) return;
        costs[neighbour] = cost;
        before[neighbour] = cell;
        heap.push(neighbour, cost + ahead(neighbour));
      });
    }
    if (!settled[to]) return undefined;
    const way = [to];
    for (let cell = before[to] ?? -1; cell >= 0; cell = before[cell] ?? -1) way.push(cell);
    return way.reverse();
  };
}
