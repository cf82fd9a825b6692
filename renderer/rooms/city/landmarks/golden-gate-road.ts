import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import type { CityKit } from "@/renderer/rooms/city/kit/city-kit";
import type { Corner } from "@/renderer/rooms/city/kit/triangle-buffer";
import type { TrafficLane } from "@/renderer/rooms/city/traffic/lane-traffic";
import { GATE, GATE_STYLES } from "./golden-gate-measures";

const { step, middle, north, south, east, roadway, walkway, underside } = GATE;

/** A road that leaves the bridge's end and turns off towards `end`, as if `corner` pulled it. */
type Bend = Readonly<{
  start: number;
  corner: number;
  end: Readonly<{ x: number; z: number; height: number }>;
  /** How wide the road still is there, beside the bridge. */
  narrowing: number;
}>;

/** Into the hill on the far shore. */
const NORTHERN_BEND: Bend = {
  start: north,
  corner: 53.7,
  end: { x: 57, z: 53.45, height: roadway },
  narrowing: 1,
};

/** To the city's streets, which begin on the slope. */
const southernBend = ({ heightAt }: CityPlan): Bend => {
  const [x, z] = [58.95, 67.49];
  return {
    start: south,
    corner: 67.28,
    end: { x, z, height: heightAt(x, z) + 0.3 },
    narrowing: 0.5,
  };
};

const PIECES = 10;

/** Both ways lead on from the bridge, so that no car vanishes in the open. */
export function layLanes(plan: CityPlan): TrafficLane[] {
  const southwards = southernBend(plan);
  const road = (x: number): Corner[] => [
    ...Array.from({ length: PIECES }, (_, index) =>
      placeOn(NORTHERN_BEND, 1 - index / PIECES)(x - middle, 0),
    ),
    [x, roadway, north],
    [x, roadway, south],
    ...Array.from({ length: PIECES }, (_, index) => placeOn(southwards, (index + 1) / PIECES)(x - middle, 0)),
  ];
  return [
    { road: road(57.6875), cars: 4, speed: 0.62 },
    { road: road(57.9375), cars: 4, speed: 0.78 },
    { road: road(east - 3.5 * step).reverse(), cars: 4, speed: 0.74 },
    { road: road(east - 1.5 * step).reverse(), cars: 4, speed: 0.6 },
  ];
}

export function buildBends(kit: CityKit, plan: CityPlan): void {
  for (const bend of [NORTHERN_BEND, southernBend(plan)]) {
    for (let piece = 0; piece < PIECES; piece++) {
      const [from, to] = [placeOn(bend, piece / PIECES), placeOn(bend, (piece + 1) / PIECES)];
      /** A strip between two lines along the road: how far east of its middle and how far above it each lies. */
      const strip = (
        [aside, up]: readonly [number, number],
        [otherAside, otherUp]: readonly [number, number],
        style: (typeof GATE_STYLES)[keyof typeof GATE_STYLES],
      ) =>
        kit.quad(from(aside, up), to(aside, up), to(otherAside, otherUp), from(otherAside, otherUp), style);
      const lip = walkway - roadway;
      for (const edge of [-0.5, 0.5]) {
        const kerb = edge * (1 - 2 * step);
        strip([edge, underside - roadway], [edge, -1], GATE_STYLES.girder);
        strip([edge, -1], [edge, 0], GATE_STYLES.roadway);
        strip([edge, 0], [edge, lip], GATE_STYLES.girder);
        strip([edge, lip], [kerb, lip], GATE_STYLES.girder);
        strip([kerb, lip], [kerb, 0], GATE_STYLES.girder);
      }
      strip([-0.5, 0], [0.5, 0], GATE_STYLES.roadway);
    }
  }
}

/** Gives points of the road's cross-section, from 0 at the bridge to 1 at the bend's end. */
function placeOn(
  { start, corner, end, narrowing }: Bend,
  part: number,
): (aside: number, up: number) => Corner {
  const rest = 1 - part;
  const x = middle * rest * (1 + part) + end.x * part * part;
  const z = start * rest * rest + corner * 2 * part * rest + end.z * part * part;
  const [dx, dz] = [(end.x - middle) * part, (corner - start) * rest + (end.z - corner) * part];
  // East of the middle, wherever the road turns to.
  const scale = ((1 + (narrowing - 1) * part) * Math.sign(corner - start)) / Math.hypot(dx, dz);
  const height = roadway + (end.height - roadway) * part;
  return (aside, up) => [x + dz * scale * aside, height + up, z - dx * scale * aside];
}
