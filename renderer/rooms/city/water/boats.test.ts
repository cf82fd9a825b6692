/*
 * Checks by simulation that no boat on the bay runs into anything. Loading the module builds the
 * city once: the features listed before the boats fill a shared kit, whose shadows then serve as
 * obstacles and from which the routes are planned. The test moves each boat through 900 seconds
 * and asks at every full second whether one of six points on its hull lies on land or inside an
 * obstacle.
 */
import { readFileSync } from "node:fs";
import { Scene, Vector3 } from "three";
import { expect, test } from "vitest";
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import { decodeCityData } from "@/renderer/rooms/city/city-data";
import { CITY_FEATURES } from "@/renderer/rooms/city/city-features";
import { planCity } from "@/renderer/rooms/city/city-plan";
import type { BodyPose } from "@/renderer/rooms/city/kit/body-fleet";
import { CityKit } from "@/renderer/rooms/city/kit/city-kit";
import type { PathPoint } from "@/renderer/rooms/city/motion/rounded-path";
import { createStreetGraph } from "@/renderer/rooms/city/street-graph";
import { createCityLight } from "@/renderer/rooms/city/view/city-light";
import { bayBoats } from "./bay-boats";
import { BOAT_SIZES, type BoatSize, findBerth, planBoats, planFireBoat } from "./boats";
import { buildWaterRoutes } from "./water-routes";

const bytes = readFileSync(new URL("../files/city.glb", import.meta.url));
/**
 * The copy gives a buffer that holds the file's bytes and nothing else; a Node Buffer may be a
 * view into a larger one.
 */
const plan = planCity(decodeCityData(new Uint8Array(bytes).buffer));
const streets = createStreetGraph(plan);
const kit = new CityKit();
// Piers, towers and rocks stand in the kit before the boats look for their ways.
for (const feature of CITY_FEATURES.slice(0, CITY_FEATURES.indexOf(bayBoats))) {
  feature.build({
    scene: new Scene(),
    plan,
    light: createCityLight(),
    streets,
    buildings: {} as never,
    heights: new Uint8Array(),
    kit,
    reducedMotion: false,
    faces: {} as never,
    focus: new Vector3(),
    shake() {},
  });
}

// Boats pass below a bridge's deck, which is long, and floats are low.
const obstacles = kit.shadows
  .filter(([x0, z0, x1, z1, top]) => top >= 2 && Math.max(Math.abs(x1 - x0), Math.abs(z1 - z0)) <= 3)
  .map(
    ([x0, z0, x1, z1]) => [Math.min(x0, x1), Math.min(z0, z1), Math.max(x0, x1), Math.max(z0, z1)] as const,
  );

test("no boat touches land, a pier or a bridge's tower", () => {
  const routes = buildWaterRoutes(plan, kit);
  const fire = planFireBoat(routes);
  const berth = findBerth(routes);
  const boats: readonly Readonly<{ name: string; size: Size; at(clock: number, pose: BodyPose): void }>[] = [
    ...planBoats(routes, seededRandom(1)).map(({ kind, at }, index) => ({
      name: `${kind} ${index}`,
      size: BOAT_SIZES[kind],
      at,
    })),
    { name: "fire boat", size: BOAT_SIZES.fire, at: (clock, pose) => void fire.at(clock, 0, pose) },
    {
      name: "cruise ship",
      size: { length: 1.32, halfBeam: 0.1, scale: 1 },
      at: (_, pose) => void Object.assign(pose, berth),
    },
  ];

  // All boats write into this one pose, so it holds the right place only straight after `at`.
  const pose = { x: 0, y: 0, z: 0, heading: 0 };
  const faults = boats.flatMap(({ name, size, at }) => {
    // Without reactions the fire boat leaves at 75 s and at 495 s, so this span covers two of its
    // trips.
    for (let clock = 0; clock < 900; clock++) {
      at(clock, pose);
      // The first hit ends the boat's run, so each boat reports one fault at most.
      if (!hullOf(pose, size).some(([x, z]) => isBlocked(x, z))) continue;
      return [`${name} after ${clock} s at ${pose.x.toFixed(2)}, ${pose.z.toFixed(2)}`];
    }
    return [];
  });
  expect(faults).toEqual([]);
});

type Size = Pick<BoatSize, "length" | "halfBeam" | "scale">;

/** Both sides of its stern, middle and bow. */
function hullOf({ x, z, heading }: BodyPose, { length, halfBeam, scale }: Size): PathPoint[] {
  const [cos, sin] = [Math.cos(heading), Math.sin(heading)];
  return [-0.5, 0, 0.5].flatMap((along) =>
    [-1, 1].map((side): PathPoint => {
      const [forward, right] = [along * length * scale, side * halfBeam * scale];
      // At heading 0 the bow points to +x and the right side to +z; a quarter turn brings the bow
      // to -z. A ferry, 1.7 long at scale 0.5, has its bow 0.425 from its middle.
      return [x + cos * forward + sin * right, z - sin * forward + cos * right];
    }),
  );
}

function isBlocked(x: number, z: number): boolean {
  // A point exactly on an obstacle's edge still counts as free.
  return plan.isLand(x, z) || obstacles.some(([x0, z0, x1, z1]) => x > x0 && x < x1 && z > z0 && z < z1);
}
