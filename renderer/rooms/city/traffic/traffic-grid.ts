import type { StreetDriver } from "./street-driver";

/** Map units a side. A driver looks no farther ahead than that. */
const CELL = 0.4;
/** Cars on the opposite lane are farther to the side. */
const LANE = 0.02;
const SAME_PLACE = 0.005;
/** How near a car is to the one that it waits for. */
const STANDSTILL = 0.19;
const LONGEST_RING = 8;
/** A power of two. Cells far apart may share a slot, since whoever is found there is measured too. */
const SLOTS = 4096;

/** Tells each driver how far the next car ahead on its lane is. */
export class TrafficGrid {
  readonly #drivers: StreetDriver[] = [];
  /** The last driver filed in each slot, and the one before each driver there: places in the list + 1. */
  readonly #last = new Uint16Array(SLOTS);
  #before = new Uint16Array(512);

  /** Takes down where everybody is. To be done before anybody moves. */
  file(...lists: readonly (readonly StreetDriver[])[]): void {
    let count = 0;
    for (const drivers of lists) count += drivers.length;
    if (count > this.#before.length) this.#before = new Uint16Array(2 * count);
    this.#last.fill(0);
    let place = 0;
    for (const drivers of lists) {
      for (const driver of drivers) {
        const slot = slotOf(Math.floor(driver.x / CELL), Math.floor(driver.z / CELL));
        this.#drivers[place] = driver;
        this.#before[place] = this.#last[slot] ?? 0;
        place++;
        this.#last[slot] = place;
      }
    }
    this.#drivers.length = count;
  }

  /** In map units; infinite on a free lane. */
  ahead(driver: StreetDriver): number {
    const next = this.#next(driver);
    return next && !this.#goesFirst(driver, next) ? forwardTo(driver, next) : Number.POSITIVE_INFINITY;
  }

  #next(driver: StreetDriver): StreetDriver | undefined {
    const forwardX = Math.cos(driver.heading);
    const forwardZ = -Math.sin(driver.heading);
    const column = Math.floor(driver.x / CELL);
    const row = Math.floor(driver.z / CELL);
    let nearest: StreetDriver | undefined;
    let least = CELL;
    for (let cell = 0; cell < 9; cell++) {
      const slot = slotOf(column - 1 + (cell % 3), row - 1 + Math.floor(cell / 3));
      for (let place = this.#last[slot] ?? 0; place > 0; place = this.#before[place - 1] ?? 0) {
        const other = this.#drivers[place - 1];
        if (!other) continue;
        const awayX = other.x - driver.x;
        const awayZ = other.z - driver.z;
        const distance = awayX * forwardX + awayZ * forwardZ;
        if (distance <= SAME_PLACE || distance > least) continue;
        if (Math.abs(awayX * forwardZ - awayZ * forwardX) >= LANE || isOncoming(driver, other)) continue;
        nearest = other;
        least = distance;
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

/** Two that turn left face each other for a moment, and still pass. */
const isOncoming = (driver: StreetDriver, other: StreetDriver): boolean =>
  Math.cos(driver.heading - other.heading) < -0.5;

const slotOf = (column: number, row: number): number =>
  (Math.imul(column, 0x9e3779b1) ^ Math.imul(row, 0x85ebca77)) >>> 20;
