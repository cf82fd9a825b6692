import { Color, type Scene } from "three";
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import type { Corner } from "@/renderer/rooms/city/kit/triangle-buffer";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { hashText } from "@/renderer/rooms/engine/hash-text";
import { VehicleFleet, type VehiclePose } from "./vehicle-fleet";
import { paletteColour, type VehicleKind, type VehicleMix, weightedPick } from "./vehicle-kinds";

/** A lane of a bridge, which its cars drive from end to end. */
export type TrafficLane = Readonly<{
  road: readonly Corner[];
  cars: number;
  /** In map units per second. */
  speed: number;
}>;

export type LaneTraffic = Readonly<{ frame(dt: number): void; dispose(): void }>;

type Options = Readonly<{
  /** The same text gives the same cars. */
  seed: string;
  /** Whether the cars stand. */
  still: boolean;
}>;

/** An endless flow over fixed lanes: whoever reaches the end comes back at the start, after a while out of sight. */
export function buildLaneTraffic(
  scene: Scene,
  light: CityLight,
  lanes: readonly TrafficLane[],
  { seed, still }: Options,
): LaneTraffic {
  const random = seededRandom(hashText(seed));
  const cars = lanes.flatMap((lane) => makeCars(measure(lane), lane.cars, random));
  const fleets = new Map<VehicleKind, VehicleFleet>();
  for (const { kind } of cars) {
    if (fleets.has(kind)) continue;
    const count = cars.filter((car) => car.kind === kind).length;
    fleets.set(kind, new VehicleFleet(scene, kind, count, light, { scale: BRIDGE_CAR_SCALE }));
  }
  let time = 0;
  return {
    frame(dt) {
      if (!still) time += dt;
      for (const fleet of fleets.values()) fleet.begin();
      for (const car of cars) {
        if (!standOnLane(pose, car.lane, car.offset + time * car.lane.speed)) continue;
        pose.colour = car.colour;
        fleets.get(car.kind)?.place(pose);
      }
      for (const fleet of fleets.values()) fleet.end();
    },
    dispose() {
      for (const fleet of fleets.values()) fleet.dispose();
    },
  };
}

const pose: VehiclePose = { x: 0, y: 0, z: 0, heading: 0, pitch: 0, colour: 0 };

type Lane = Readonly<{
  road: readonly Corner[];
  /** How far along the ground each of the road's points is. */
  starts: readonly number[];
  length: number;
  /** A lap's length, out of sight included. */
  loop: number;
  speed: number;
}>;

type Car = Readonly<{
  lane: Lane;
  kind: VehicleKind;
  colour: Color;
  /** How far into its lap it begins. */
  offset: number;
}>;

/** The bridges are drawn larger than the streets, and so is what drives on them. */
const BRIDGE_CAR_SCALE = 0.24;
const LAP = 1.35;
/** Cars move by whole pixels of the nearest view: so many to a map unit. */
const STEPS = 64;

function measure({ road, speed }: TrafficLane): Lane {
  let length = 0;
  const starts = road.map(([x, , z], index) => {
    const before = road[index - 1];
    if (before) length += Math.hypot(x - before[0], z - before[2]);
    return length;
  });
  return { road, starts, length, loop: LAP * length, speed };
}

function makeCars(lane: Lane, count: number, random: () => number): Car[] {
  return Array.from({ length: count }, (_, number) => {
    const { kind, palette } = weightedPick(BRIDGE_MIX, random);
    const colour = new Color(paletteColour(palette, random));
    return { lane, kind, colour, offset: ((number + 0.6 * random()) / count) * lane.loop };
  });
}

/** Writes where a car is that has driven so far. False while it's out of sight. */
function standOnLane(pose: VehiclePose, { road, starts, length, loop }: Lane, driven: number): boolean {
  const along = Math.floor((driven % loop) * STEPS) / STEPS;
  if (along > length) return false;
  let segment = 0;
  while (segment < road.length - 2 && along >= (starts[segment + 1] ?? 0)) segment++;
  const [from, to] = [road[segment], road[segment + 1]];
  if (!from || !to) return false;
  const start = starts[segment] ?? 0;
  const run = (starts[segment + 1] ?? 0) - start || 1;
  const part = (along - start) / run;
  pose.x = from[0] + (to[0] - from[0]) * part;
  pose.y = worldHeight(from[1] + (to[1] - from[1]) * part);
  pose.z = from[2] + (to[2] - from[2]) * part;
  pose.heading = Math.atan2(from[2] - to[2], to[0] - from[0]);
  pose.pitch = Math.atan2(worldHeight(to[1] - from[1]), run);
  return true;
}

/** Commuters and tourists. */
const BRIDGE_MIX: VehicleMix = [
  {
    kind: "sedan",
    weight: 10,
    palette: ["#E9E7E1", "#9AA0A8", "#2E3138", "#2D3A5A", "#7E2A2A", "#C9C1B0"],
  },
  { kind: "van", weight: 3, palette: ["#E6E2D6", "#5D7B95", "#8A8F86"] },
  { kind: "pickup", weight: 3, palette: ["#7C3B2E", "#3B4B5E", "#C2C2BC"] },
  { kind: "taxi", weight: 1, palette: ["#F2C230"] },
  { kind: "convertible", weight: 1, palette: ["#B23A32", "#2E6E6A"] },
  { kind: "bus", weight: 1, palette: ["#E8E4DA", "#C8553D"] },
];
