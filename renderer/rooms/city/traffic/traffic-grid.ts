import type { StreetDriver } from "./street-driver";

/** Map units a side. A driver looks no farther ahead than that. */
const CELL = 0.4;
/** Rows are far longer than the map is wide, so that neighbours stay neighbours beyond its edges too. */
const ROW = 1600;
const MIDDLE = 800;
/** Cars on the opposite lane are farther to the side. */
const LANE = 0.02;
const SAME_PLACE = 0.005;

/** Tells each driver how far the next car ahead on its lane is. */
export class TrafficGrid {
  readonly #cells = new Map<number, StreetDriver[]>();

  /** Takes down where everybody is. To be done before anybody moves. */
  file(...lists: readonly (readonly StreetDriver[])[]): void {
    for (const cell of this.#cells.values()) cell.length = 0;
    for (const drivers of lists) {
      for (const driver of drivers) {
        const index = cellAt(driver.x, driver.z);
        const cell = this.#cells.get(index);
        if (cell) cell.push(driver);
        else this.#cells.set(index, [driver]);
      }
    }
  }

  /** In map units; infinite on a free lane. */
  ahead(driver: StreetDriver): number {
    const [forwardX, forwardZ] = [Math.cos(driver.heading), -Math.sin(driver.heading)];
    const middle = cellAt(driver.x, driver.z);
    let nearest = Number.POSITIVE_INFINITY;
    for (let row = -ROW; row <= ROW; row += ROW) {
      for (let column = -1; column <= 1; column++) {
        const cell = this.#cells.get(middle + row + column);
        if (!cell) continue;
        for (const other of cell) {
          const [dx, dz] = [other.x - driver.x, other.z - driver.z];
          const ahead = dx * forwardX + dz * forwardZ;
          if (ahead <= SAME_PLACE || ahead > CELL || ahead >= nearest) continue;
          if (Math.abs(dz * forwardX - dx * forwardZ) < LANE) nearest = ahead;
        }
      }
    }
    return nearest;
  }
}

const cellAt = (x: number, z: number): number =>
  (Math.floor(z / CELL) + MIDDLE) * ROW + Math.floor(x / CELL) + MIDDLE;
