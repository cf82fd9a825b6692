/*
 * Adds what stands below the bridge's southern end: the fort, an arch along either edge of the
 * deck, and the piers behind them. Solid parts go into the city kit and the arches into the strand
 * kit, so this has to run before either is built.
 */
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import type { CityKit } from "@/renderer/rooms/city/kit/city-kit";
import type { StrandKit } from "@/renderer/rooms/city/kit/strand-kit";
import type { Corner } from "@/renderer/rooms/city/kit/triangle-buffer";
import { GATE, GATE_STYLES } from "./golden-gate-measures";

const { step, west, east, middle, underside } = GATE;
const [FORT_NORTH, FORT_SOUTH] = GATE.fort;

/** The old brick fort under the bridge, with the arch that leads over it. */
export function buildSouthernShore(kit: CityKit, strands: StrandKit, plan: CityPlan): void {
  buildFort(kit, plan);
  for (const x of [west, east]) {
    const arch = Array.from({ length: 9 }, (_, index): Corner => {
      const part = index / 8;
      const z = FORT_NORTH - step + (FORT_SOUTH - FORT_NORTH + 2 * step) * part;
      // Half a sine wave over nine points: 3 at both ends and 7 in the middle, one above the
      // fort's roof.
      return [x, 3 + 4 * Math.sin(Math.PI * part), z];
    });
    strands.path(arch, "#B4452F");
  }
  for (const z of [66.5, 66.625]) {
    // A pixel or more into the slope, but never below -1. Each pier finds its own floor; the two
    // touch and end at the deck's southern edge.
    const floor = Math.max(-1, Math.floor(plan.heightAt(middle, z)) - 1);
    kit.box(57.625, z, floor, 58.375, z + step, underside, GATE_STYLES.concrete);
  }
}

function buildFort(kit: CityKit, plan: CityPlan): void {
  const { brick, brickCap, concrete, embrasures } = GATE_STYLES;
  const [x0, x1] = [west - 5 * step, east - 3 * step];
  // Measured at the two northern corners.
  const floor = Math.floor(Math.min(plan.heightAt(x0, FORT_NORTH), plan.heightAt(x1, FORT_NORTH))) - 1;
  // The sea wall that keeps the surf off.
  kit.box(x0 - step, FORT_NORTH - step, -2, x1 + step, FORT_SOUTH + step, 1.5, concrete);
  kit.box(x0, FORT_NORTH, floor, x1, FORT_SOUTH, 5, brick);
  kit.box(x0, FORT_NORTH, 5, x1, FORT_SOUTH, 6, brickCap);
  for (const y of [2, 4]) {
    // Three openings per row here and five on the southern face, standing out by 0.01 to stay
    // visible on the brick.
    for (let z = FORT_NORTH + step; z < FORT_SOUTH; z += 2 * step) {
      kit.box(x0 - 0.01, z, y, x0, z + step, y + 1, embrasures, false);
    }
    for (let x = x0 + step; x < x1; x += 2 * step) {
      kit.box(x, FORT_SOUTH, y, x + step, FORT_SOUTH + 0.01, y + 1, embrasures, false);
    }
  }
}
