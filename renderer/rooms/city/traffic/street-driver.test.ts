/*
 * Drives cars through small made-up towns, frame by frame, and checks where they go and how they
 * stop. `town` builds the crossings and streets, `drive` puts a driver on them with defaults that
 * a test can override, and the tests then step time by `DT`. Randomness is fixed, so a run gives
 * the same result each time.
 */
import { expect, test } from "vitest";
import { StreetKind } from "@/renderer/rooms/city/ground-kinds";
import type { Crossing, GraphStreet } from "@/renderer/rooms/city/street-graph";
import { StreetDriver } from "./street-driver";
import { TrafficGrid } from "./traffic-grid";

const DT = 1 / 60;
/**
 * Its radius takes in the small towns whole, so home doesn't narrow the choice of streets there.
 */
const ANYWHERE = { x: 0, z: 0, radius: 100 };
/**
 * With no car ahead, the braking distance is infinite and the speed is bound by the cruise and the
 * stops alone.
 */
const FREE = Number.POSITIVE_INFINITY;

/** Crossings at these places, and streets between them in both directions. */
function town(
  places: readonly (readonly [x: number, z: number])[],
  roads: readonly (readonly [number, number])[],
) {
  // Crossings come first with empty lists, since a street needs both its ends. `join` fills the
  // lists afterwards, in the order of `roads`.
  const crossings: Crossing[] = places.map(([x, z], id) => ({ id, x, z, streets: [] }));
  const join = (from: Crossing, to: Crossing): void => {
    const length = Math.hypot(to.x - from.x, to.z - from.z);
    // Both directions get the same name, the smaller id first, and the same length. `isWayBack`
    // needs both to recognise the way back.
    const street: GraphStreet = {
      from,
      to,
      points: [from, to],
      length,
      kind: StreetKind.Street,
      name: `${Math.min(from.id, to.id)} ${Math.max(from.id, to.id)}`,
      dx: (to.x - from.x) / length,
      dz: (to.z - from.z) / length,
    };
    from.streets.push(street);
  };
  for (const [a, b] of roads) {
    const [from, to] = [crossings[a], crossings[b]] as [Crossing, Crossing];
    join(from, to);
    join(to, from);
  }
  return crossings as [Crossing, ...Crossing[]];
}

/**
 * A `random` of 0 picks the first street on offer, starts the car a fifth of the way along it, and
 * makes a halt last the least, 0.3 seconds.
 */
const drive = (start: Crossing, options: Partial<ConstructorParameters<typeof StreetDriver>[0]> = {}) =>
  new StreetDriver({ start, cruise: 0.3, home: ANYWHERE, random: () => 0, ...options });

test("a driver keeps to the right, halts where four small streets meet, and drives on", () => {
  const [west] = town(
    [
      [-1, 0],
      [0, 0],
      [1, 0],
      [0, -1],
      [0, 1],
    ],
    [
      [0, 1],
      [1, 2],
      [1, 3],
      [1, 4],
    ],
  );
  const driver = drive(west);
  expect(driver).toMatchObject({ z: expect.closeTo(0.012), heading: expect.closeTo(0) });
  let haltS = 0;
  let passedAt: number | undefined;
  for (let time = 0; time < 20 && passedAt === undefined; time += DT) {
    driver.drive(DT, FREE);
    // The stop is 0.05 before the crossing, at x = -0.05, so the standing frames counted here are
    // those of the halt.
    if (driver.x > -0.06 && driver.speed === 0) haltS += DT;
    if (driver.x > -0.045 || Math.abs(driver.z) > 0.05) passedAt = time;
  }
  expect(passedAt).toBeDefined();
  expect(haltS).toBeGreaterThanOrEqual(0.3);
  // A halt lasts 0.3 seconds plus up to 0.5 at random, so 0.9 lies just above the longest.
  expect(haltS).toBeLessThan(0.9);
});

test("a driver turns round at a dead end, and stands where no street is open to it", () => {
  const [end] = town(
    [
      [0, 0],
      [0.4, 0],
    ],
    [[0, 1]],
  );
  // At the far crossing the way back is the sole street, so the driver falls back on it. The turn
  // bends from x = 0.35 towards 0.4 and back, which keeps the car inside the bounds below.
  const driver = drive(end);
  const headings = new Set<string>();
  for (let time = 0; time < 10; time += DT) {
    driver.drive(DT, FREE);
    headings.add(
      Math.cos(driver.heading) > 0.99 ? "east" : Math.cos(driver.heading) < -0.99 ? "west" : "turning",
    );
    expect(driver.x).toBeGreaterThan(-0.01);
    expect(driver.x).toBeLessThan(0.41);
  }
  expect([...headings].sort()).toEqual(["east", "turning", "west"]);

  // The town has no freeway, so no street is chosen, the constructor leaves the car on its
  // crossing, and `drive` returns at once.
  const parked = drive(end, { kinds: [StreetKind.Freeway] });
  parked.drive(1, FREE);
  expect(parked).toMatchObject({ x: 0, z: 0, speed: 0 });
});

test("a held driver brakes where they are, and one behind keeps their distance", () => {
  const [start] = town(
    [
      [0, 0],
      [20, 0],
    ],
    [[0, 1]],
  );
  const ahead = drive(start, { cruise: 0.2 });
  const behind = drive(start);
  // Both start at x = 4, a fifth of 20. The one behind gains 0.1 a second, so it catches up well
  // within the first 20 seconds, and neither gets near the street's end.
  behind.x -= 1;
  const grid = new TrafficGrid();
  const run = (seconds: number): void => {
    for (let time = 0; time < seconds; time += DT) {
      // The cars have moved since the last frame, so they are filed again before anyone asks what
      // is ahead.
      grid.file([ahead, behind]);
      for (const driver of [ahead, behind]) driver.drive(DT, grid.ahead(driver));
    }
  };
  run(20);
  expect(behind.speed).toBeCloseTo(0.2, 1);
  ahead.hold = true;
  run(5);
  const stoppedAt = ahead.x;
  expect(ahead).toMatchObject({ speed: 0, braking: true });
  // The driver behind aims to stop 0.12 from the car ahead, middle to middle.
  expect(ahead.x - behind.x).toBeGreaterThan(0.1);
  expect(ahead.x - behind.x).toBeLessThan(0.14);
  ahead.hold = false;
  run(5);
  expect(ahead.x).toBeGreaterThan(stoppedAt + 0.5);
  expect(behind.x).toBeGreaterThan(stoppedAt);
});

test("a driver goes home first, and stays there", () => {
  const side = 8;
  const places = Array.from(
    { length: side * side },
    (_, index) => [index % side, Math.floor(index / side)] as const,
  );
  const roads = places.flatMap(([x, z], index) => [
    ...(x < side - 1 ? [[index, index + 1] as const] : []),
    ...(z < side - 1 ? [[index, index + side] as const] : []),
  ]);
  const [corner] = town(places, roads);
  // A small repeatable generator: the seed stays between 1 and 2147483646, so the result lies
  // strictly between 0 and 1.
  let seed = 1;
  const random = () => {
    seed = (seed * 16807) % 2147483647;
    return seed / 2147483647;
  };
  // The nine crossings from 4 to 6 both ways are home, the furthest 1.41 away. Those beyond are at
  // least 2 away.
  const home = { x: 5, z: 5, radius: 1.5 };
  const driver = drive(corner, { home, random, cruise: 1 });
  const away = () => Math.hypot(driver.x - home.x, driver.z - home.z);
  // Outside the radius the driver takes streets that end nearer to home, so this time is for the
  // journey. The loop after it checks every frame of the stay.
  for (let time = 0; time < 30; time += DT) driver.drive(DT, FREE);
  // The margin over the radius of 1.5 leaves room for the lane, which runs 0.012 beside the
  // street's middle.
  expect(away()).toBeLessThan(1.6);
  for (let time = 0; time < 60; time += DT) {
    driver.drive(DT, FREE);
    expect(away()).toBeLessThan(1.6);
  }
});
