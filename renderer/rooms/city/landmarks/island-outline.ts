import type { CityBox, CityPoint } from "@/renderer/rooms/city/city-places";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";

export type IslandOutline = CityBox &
  Readonly<{
    /** The north-western corners of its cells, each a quarter of a map unit wide and deep. */
    cells: readonly CityPoint[];
    /** How many cells it is to the nearest one that isn't the island's: 1 at its shore, 12 at most, 0 outside. */
    inland(x: number, z: number): number;
  }>;

const CELLS_PER_UNIT = 4;
const FARTHEST_INLAND = 12;

/** The land round a point, as far as it hangs together within `reach` map units each way. */
export function findIsland(plan: Pick<CityPlan, "isLand">, { x, z }: CityPoint, reach = 10): IslandOutline {
  const corner = (column: number, row: number): CityPoint => ({
    x: column / CELLS_PER_UNIT,
    z: row / CELLS_PER_UNIT,
  });
  const isIsland = (column: number, row: number): boolean => {
    const place = corner(column, row);
    const half = 0.5 / CELLS_PER_UNIT;
    return (
      Math.abs(place.x - x) <= reach &&
      Math.abs(place.z - z) <= reach &&
      plan.isLand(place.x + half, place.z + half)
    );
  };

  const found = new Map<string, readonly [column: number, row: number]>();
  const visit = (column: number, row: number): void => {
    const key = `${column},${row}`;
    if (!found.has(key) && isIsland(column, row)) found.set(key, [column, row]);
  };
  visit(Math.floor(x * CELLS_PER_UNIT), Math.floor(z * CELLS_PER_UNIT));
  // The map hands out what is added to it on the way.
  for (const [column, row] of found.values()) {
    visit(column + 1, row);
    visit(column - 1, row);
    visit(column, row + 1);
    visit(column, row - 1);
  }

  const cells = [...found.values()].map(([column, row]) => corner(column, row));
  const [xs, zs] = [cells.map((cell) => cell.x), cells.map((cell) => cell.z)];
  const isRingWhole = (column: number, row: number, ring: number): boolean => {
    for (let along = -ring; along <= ring; along++) {
      const around = [
        [column + along, row - ring],
        [column + along, row + ring],
        [column - ring, row + along],
        [column + ring, row + along],
      ];
      if (around.some(([right, down]) => !found.has(`${right},${down}`))) return false;
    }
    return true;
  };
  return {
    x0: Math.min(...xs),
    z0: Math.min(...zs),
    x1: Math.max(...xs) + 1 / CELLS_PER_UNIT,
    z1: Math.max(...zs) + 1 / CELLS_PER_UNIT,
    cells,
    inland(placeX, placeZ) {
      const [column, row] = [Math.floor(placeX * CELLS_PER_UNIT), Math.floor(placeZ * CELLS_PER_UNIT)];
      let ring = 0;
      while (ring < FARTHEST_INLAND && isRingWhole(column, row, ring)) ring++;
      return ring;
    },
  };
}
