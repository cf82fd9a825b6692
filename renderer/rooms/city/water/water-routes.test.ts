/*
 * Runs the route builder on a small invented coast and reads back the courses and offings it
 * gives. Each test gets its own routes from `routesAmong`, with the obstacles it needs, so nothing
 * but the log setup is shared. Places land on the centres of cells a quarter unit wide, which is
 * why expected points end in .125 and offings are multiples of 0.25.
 */
import { expect, onTestFinished, test } from "vitest";
import { configureLogging, consoleSink } from "@/packages/log/logger";
import type { HeightStamp } from "@/renderer/rooms/city/kit/city-kit";
import type { PathPoint } from "@/renderer/rooms/city/motion/rounded-path";
import { buildWaterRoutes } from "./water-routes";

/** A tongue of land from the south with a strait of one unit through it, and a lake in the west. */
function isLand(x: number, z: number): boolean {
  // West of x = 20 all is land but a circle of radius 4, so no water leads out of the lake.
  if (x < 20) return Math.hypot(x - 10, z - 10) > 4;
  // Four rows of cells stay open, with centres from z = 89.625 to 90.375. The inner rows are two
  // cells from land, so the offing in the strait is 0.5 at most.
  return x > 40 && x < 44 && z > 30 && Math.abs(z - 90) > 0.5;
}
const routesAmong = (...shadows: HeightStamp[]) => buildWaterRoutes({ isLand }, { shadows });

test("a course runs straight over open water, and round the land where it has to", () => {
  const routes = routesAmong();
  // 30.1 falls in column 120, whose centre is 120.5 / 4 = 30.125.
  expect(
    routes.course(
      [
        [30.1, 10.1],
        [60.1, 20.1],
      ],
      1,
    ),
  ).toEqual([
    [30.125, 10.125],
    [60.125, 20.125],
  ]);
  const round = routes.course(
    [
      [35, 40],
      [50, 40],
    ],
    1,
  );
  expect(round.length).toBeLessThan(6);
  // Corners are cut wherever two cells of clearance remain, so 0.5 is kept here, not the whole
  // unit asked for.
  expect(leastOffing(routes, round)).toBeGreaterThanOrEqual(0.5);
  expect(Math.min(...round.map(([, z]) => z))).toBeLessThan(30);
});

test("a course goes closer to the shore where the water is narrow, and starts off a pier", () => {
  const routes = routesAmong();
  const strait = routes.course(
    [
      [36, 90],
      [48, 90],
    ],
    2,
  );
  expect(strait.every(([, z]) => Math.abs(z - 90) < 0.5)).toBe(true);
  // Its ends may lie near the land they were given on, its inner places not.
  const [start = [0, 0], inner = [0, 0]] = routes.course(
    [
      [42, 60],
      [42, 50],
      [60, 50],
    ],
    1,
  );
  expect(routes.offing(...start)).toBe(0.25);
  // From a start one cell off land the next cell is at most two off, so the searches for four and
  // three cells fail at once and the one for two sets this bound.
  expect(routes.offing(...inner)).toBeGreaterThanOrEqual(0.5);
  // Both ends snap to the same cell, and the way is that single cell.
  expect(
    routes.course(
      [
        [42, 60],
        [42, 60],
      ],
      1,
    ),
  ).toEqual([start]);
});

test("towers and piers stand in the way, a bridge's deck and floats don't", () => {
  const tower: HeightStamp = [59.5, 9, 60.5, 11, 30];
  const deck: HeightStamp = [60, 0, 61, 30, 12];
  const float: HeightStamp = [64, 9, 65, 11, 1];
  const routes = routesAmong(tower, deck, float);
  // The tower's margin blocks columns up to 242 and x = 64.5 is column 258: 16 cells, or 4 units.
  // A float that counted would make it 0.
  expect([routes.offing(60, 10), routes.offing(64.5, 10) > 3]).toEqual([0, true]);
  const course = routes.course(
    [
      [50, 10],
      [70, 10],
    ],
    0.5,
  );
  expect(course.length).toBeGreaterThan(2);
  expect(leastOffing(routes, course)).toBeGreaterThan(0);
  expect(
    routes.course(
      [
        [50, 20],
        [70, 20],
      ],
      0.5,
    ),
  ).toHaveLength(2);
});

test("waters that nothing joins are reported, and crossed in one leap", () => {
  const logged: unknown[] = [];
  configureLogging({
    sinks: [{ write: ({ message, metadata }) => logged.push([message, metadata]) }],
    minimumLevel: "error",
  });
  // The log setup is global, so it is put back even when an expectation fails.
  onTestFinished(() => configureLogging({ sinks: [consoleSink], minimumLevel: "debug" }));
  expect(
    routesAmong().course(
      [
        [10, 10],
        [30, 10],
      ],
      0.75,
    ),
  ).toEqual([
    [10.125, 10.125],
    [30.125, 10.125],
  ]);
  expect(logged).toEqual([
    ["The bay has no way over the water between two places", { from: "10,10", to: "30,10" }],
  ]);
});

function leastOffing(
  { offing }: Pick<ReturnType<typeof routesAmong>, "offing">,
  course: readonly PathPoint[],
): number {
  // Leaving out the first point makes `index` that of the point before, where the stretch begins.
  const offings = course.slice(1).flatMap(([x1, z1], index) => {
    const [x0, z0] = course[index] ?? [x1, z1];
    return Array.from({ length: 101 }, (_, step) =>
      offing(x0 + ((x1 - x0) * step) / 100, z0 + ((z1 - z0) * step) / 100),
    );
  });
  // A course of fewer than two points has no stretches and gives Infinity, which passes any lower
  // bound.
  return Math.min(...offings);
}
