/*
 * Builds the lighthouse with its footbridge, and the battery above the cove. Solid parts go into
 * the city kit, while the lamp and the bridge's two cables go into the strand kit. Heights start
 * from the plan's ground, so both follow the land if it changes.
 */
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import type { CityKit, KitStyle } from "@/renderer/rooms/city/kit/city-kit";
import { LampKind, type StrandKit } from "@/renderer/rooms/city/kit/strand-kit";
import type { Corner } from "@/renderer/rooms/city/kit/triangle-buffer";
import { groundSpan, STEP } from "./shores-grid";

/** On a rock off the headlands, and nearer than the real one, which lies beyond the frame of play. */
const LIGHTHOUSE = { x: 47.75, z: 61.375 } as const;

/** From its rock a footbridge leads to the headlands. */
export function buildLighthouse(kit: CityKit, strands: StrandKit, plan: CityPlan): void {
  const { x, z } = LIGHTHOUSE;
  // Never below 1, so the rock still rises out of the water where the ground is at or under its
  // level.
  const ground = Math.max(1, Math.round(plan.heightAt(x, z)));
  // With the ground at 1, the rock ends at 3, the tower at 6, the lantern at 8 and its cap at 9.
  const [lanternFoot, lanternTop] = [ground + 5, ground + 7];
  const [x1, z1] = [x + 2 * STEP, z + 2 * STEP];
  kit
    .box(x - STEP, z - STEP, -1, x + 3 * STEP, z + 3 * STEP, ground + 2, { colour: "#7E746A" })
    .box(x, z, ground + 2, x1, z1, lanternFoot, { colour: "#F2EFE6" })
    .box(x + STEP / 2 + 0.0625, z + 0.0625, lanternFoot, x + 1.5 * STEP, z + 1.5 * STEP, lanternTop, {
      colour: "#3E3E44",
    })
    .box(x, z, lanternTop, x1, z1, lanternTop + 1, { colour: "#A8483A" });
  // Halfway up the lantern and a hair in front of the tower's south side, so that the walls don't
  // cover it.
  strands.light([x + STEP, ground + 6, z1 + 0.02], LampKind.Lighthouse, 0xfff4d0);

  // The bridge leaves the rock's east edge, one pixel above its top.
  const [fromX, fromY] = [x + 3 * STEP, ground + 3];
  const [toX, toZ] = [x + 2.5, z - 0.5];
  const toY = Math.round(plan.heightAt(toX, toZ));
  for (const aside of [0, 2 * STEP]) {
    const cable = Array.from({ length: 9 }, (_, index): Corner => {
      const part = index / 8;
      // Nothing at both ends and 2 pixels in the middle, so the cables still meet rock and shore.
      const sag = 2 * Math.sin(Math.PI * part);
      return [fromX + (toX - fromX) * part, fromY + (toY - fromY) * part - sag, z + aside + (toZ - z) * part];
    });
    strands.path(cable, "#5C5850");
  }
}

/** Over the cove behind the Golden Gate Bridge. */
const BATTERY = { x: 60.125, z: 54.25 } as const;
const CONCRETE: KitStyle = { colour: "#B4AE9E" };
const GUN_PIT: KitStyle = { colour: "#5E5A52" };

/** An old coastal battery: three gun pits, and the long wall before them. */
export function buildBattery(kit: CityKit, plan: CityPlan): void {
  const { x, z } = BATTERY;
  for (let pit = 0; pit < 3; pit++) {
    // Each pit lies three steps west and one step south of the last.
    const [x0, z0] = [x - 3 * STEP * pit, z + STEP * pit];
    const block = { x0, z0, x1: x0 + 2 * STEP, z1: z0 + 2 * STEP };
    // The block starts under its lowest ground and ends over its highest, so a slope neither shows
    // a gap below nor buries the top.
    const { low, high } = groundSpan(plan, block);
    kit
      .box(x0, z0, low - 1, block.x1, block.z1, high + 2, CONCRETE)
      .box(
        x0 + STEP / 2 + 0.0625,
        z0 + 0.0625,
        high + 2,
        x0 + 1.5 * STEP,
        z0 + 1.5 * STEP,
        high + 2.2,
        GUN_PIT,
        false,
      );
  }
  // Reaches from the west side of the third pit to the east side of the first, one map unit in
  // all.
  const wall = { x0: x - 6 * STEP, z0: z + 3 * STEP, x1: x + 2 * STEP, z1: z + 4 * STEP };
  const { low, high } = groundSpan(plan, wall);
  kit.box(wall.x0, wall.z0, low - 1, wall.x1, wall.z1, high + 1, CONCRETE);
}
