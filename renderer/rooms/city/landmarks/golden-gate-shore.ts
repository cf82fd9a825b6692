import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import type { CityKit } from "@/renderer/rooms/city/kit/city-kit";
import type { StrandKit } from "@/renderer/rooms/city/kit/strand-kit";
import type { Corner } from "@/renderer/rooms/city/kit/triangle-buffer";
import { GATE, GATE_STYLES } from "./golden-gate-measures";

const { step, west, east, middle, south, underside, roadway, walkway } = GATE;
const [FORT_NORTH, FORT_SOUTH] = GATE.fort;

/** The old brick fort under the bridge, and the road from the bridge to the city. */
export function buildSouthernShore(kit: CityKit, strands: StrandKit, plan: CityPlan): void {
  buildFort(kit, plan);
  for (const x of [west, east]) {
    const arch = Array.from({ length: 9 }, (_, index): Corner => {
      const part = index / 8;
      const z = FORT_NORTH - step + (FORT_SOUTH - FORT_NORTH + 2 * step) * part;
      return [x, 3 + 4 * Math.sin(Math.PI * part), z];
    });
    strands.path(arch, "#B4452F");
  }
  for (const z of [66.5, 66.625]) {
    const floor = Math.max(-1, Math.floor(plan.heightAt(middle, z)) - 1);
    kit.box(57.625, z, floor, 58.375, z + step, underside, GATE_STYLES.concrete);
  }
  buildBend(kit, plan);
}

function buildFort(kit: CityKit, plan: CityPlan): void {
  const { brick, brickCap, concrete, embrasures } = GATE_STYLES;
  const [x0, x1] = [west - 5 * step, east - 3 * step];
  const floor = Math.floor(Math.min(plan.heightAt(x0, FORT_NORTH), plan.heightAt(x1, FORT_NORTH))) - 1;
  // The sea wall that keeps the surf off.
  kit.box(x0 - step, FORT_NORTH - step, -2, x1 + step, FORT_SOUTH + step, 1.5, concrete);
  kit.box(x0, FORT_NORTH, floor, x1, FORT_SOUTH, 5, brick);
  kit.box(x0, FORT_NORTH, 5, x1, FORT_SOUTH, 6, brickCap);
  for (const y of [2, 4]) {
    for (let z = FORT_NORTH + step; z < FORT_SOUTH; z += 2 * step) {
      kit.box(x0 - 0.01, z, y, x0, z + step, y + 1, embrasures, false);
    }
    for (let x = x0 + step; x < x1; x += 2 * step) {
      kit.box(x, FORT_SOUTH, y, x + step, FORT_SOUTH + 0.01, y + 1, embrasures, false);
    }
  }
}

/** Where the road meets the city's streets. */
const JUNCTION = { x: 58.95, z: 67.49 } as const;
/** Where the deck's way and the street's would cross. */
const CORNER_Z = 67.28;
const BEND_PIECES = 10;

/** Leads the roadway round to the street, on a wall that sinks into the slope. */
function buildBend(kit: CityKit, plan: CityPlan): void {
  const ground = plan.heightAt(JUNCTION.x, JUNCTION.z) + 0.3;
  const rib = (index: number) => {
    const t = index / BEND_PIECES;
    const x = middle * (1 - t) ** 2 + middle * 2 * t * (1 - t) + JUNCTION.x * t * t;
    const z = south * (1 - t) ** 2 + CORNER_Z * 2 * t * (1 - t) + JUNCTION.z * t * t;
    const [dx, dz] = [
      (JUNCTION.x - middle) * 2 * t,
      2 * (CORNER_Z - south) * (1 - t) + 2 * (JUNCTION.z - CORNER_Z) * t,
    ];
    const length = Math.hypot(dx, dz);
    const half = 0.5 - 0.25 * t;
    const height = roadway + (ground - roadway) * t;
    const side = (reach: number, y: number): Corner => [
      x - (dz / length) * reach,
      y,
      z + (dx / length) * reach,
    ];
    return { height, side, half };
  };
  for (let index = 0; index < BEND_PIECES; index++) {
    const [from, to] = [rib(index), rib(index + 1)];
    for (const way of [-1, 1]) {
      const [a, b] = [from.half * way, to.half * way];
      const [inA, inB] = [a - way * step, b - way * step];
      const lip = walkway - roadway;
      kit.quad(
        from.side(a, -1),
        to.side(b, -1),
        to.side(b, to.height + lip),
        from.side(a, from.height + lip),
        GATE_STYLES.girder,
      );
      kit.quad(
        from.side(a, from.height + lip),
        to.side(b, to.height + lip),
        to.side(inB, to.height + lip),
        from.side(inA, from.height + lip),
        GATE_STYLES.girder,
      );
    }
    kit.quad(
      from.side(-from.half, from.height),
      to.side(-to.half, to.height),
      to.side(to.half, to.height),
      from.side(from.half, from.height),
      GATE_STYLES.roadway,
    );
  }
}
