import type { StreetDriver } from "./street-driver";

/** Map units a side. A driver looks no farther ahead than that. */
const CELL = 0.4;
/** Rows are far longer than the map is wide, so that neighbours stay neighbours beyond its edges too. */
const ROW = 1600;
const MIDDLE = 800;
/** Cars on the opposite lane are farther to the side. */
const LANE = 0.02;
const SAME_PLACE = 0.005;
/** How near a car is to the one that it waits for. */
const STANDSTILL = 0.19;
const LONGEST_RING = 8;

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
    const next = this.#next(driver);
    return next && !this.#goesFirst(driver, next) ? forwardTo(driver, next) : Number.POSITIVE_INFINITY;
  }

  #next(driver: StreetDriver): StreetDriver | undefined {
    const middle = cellAt(driver.x, driver.z);
    let nearest: StreetDriver | undefined;
    let least = CELL;
    for (let row = -ROW; row <= ROW; row += ROW) {
      for (let column = -1; column <= 1; column++) {
        const cell = this.#cells.get(middle + row + column);
        if (!cell) continue;
        for (const other of cell) {
          const distance = forwardTo(driver, other);
          if (distance <= SAME_PLACE || distance > least) continue;
          if (asideTo(driver, other) >= LANE || isOncoming(driver, other)) continue;
          [nearest, least] = [other, distance];
        }
      }
    }
    return nearest;
  }

  /** Cars that meet at a crossing may all wait for each other. Then the quickest one drives on. */
  #goesFirst(driver: StreetDriver, next: StreetDriver): boolean {
    let [from, to] = [driver, next];
    for (let steps = 0; steps < LONGEST_RING; steps++) {
      // Whoever talks stays, and is waited for.
      if (to.hold || to.cruise > driver.cruise || forwardTo(from, to) > STANDSTILL) return false;
      if (to === driver) return true;
      const beyond = this.#next(to);
      if (!beyond) return false;
      [from, to] = [to, beyond];
    }
    return false;
  }
}

/** How far ahead of a driver another one is. */
const forwardTo = (driver: StreetDriver, other: StreetDriver): number =>
  (other.x - driver.x) * Math.cos(driver.heading) - (other.z - driver.z) * Math.sin(driver.heading);

const asideTo = (driver: StreetDriver, other: StreetDriver): number =>
  Math.abs((other.x - driver.x) * Math.sin(driver.heading) + (other.z - driver.z) * Math.cos(driver.heading));

/** Two that turn left face each other for a moment, and still pass. */
const isOncoming = (driver: StreetDriver, other: StreetDriver): boolean =>
  Math.cos(driver.heading - other.heading) < -0.5;

const cellAt = (x: number, z: number): number =>
  (Math.floor(z / CELL) + MIDDLE) * ROW + Math.floor(x / CELL) + MIDDLE;
