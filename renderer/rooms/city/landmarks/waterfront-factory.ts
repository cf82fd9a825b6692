/*
 * Builds a block of brick houses from boxes whose corners are offsets from the square's edges.
 * Each box finds its own ground from the terrain, so equal heights still end at different levels
 * on the slope. The sign building comes first, because its roof height is the result of the whole
 * function; the tower's roof height is needed for the pointed roof on it.
 */
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { LandmarkFinish, type LandmarkKit } from "@/renderer/rooms/city/kit/landmark-kit";
import { boxRing } from "@/renderer/rooms/city/kit/rings";
import { FACTORY_SQUARE, SIGN_BUILDING } from "./waterfront-places";
import { pointedRoof } from "./waterfront-terminal";

const BRICKS = ["#A9583E", "#B8664A", "#964A36"];

/** Brick buildings round a square, stepping down their slope. Gives the height of the roof that carries the sign. */
export function ghirardelliSquare(kit: LandmarkKit, plan: Pick<CityPlan, "heightAt">): number {
  /** Returns the roof's height. */
  const addBuilding = (
    x0: number,
    z0: number,
    x1: number,
    z1: number,
    height: number,
    brick: number,
  ): number => {
    // The corner at x0, z0 is not looked at.
    const corners = [plan.heightAt(x0, z1), plan.heightAt(x1, z1), plan.heightAt(x1, z0)];
    // One below the lowest of these corners, so the walls reach into the slope. With corners at
    // 12.4, 11.8 and 13.1 the foot is 10, and a height of 9 puts the roof at 19.
    const ground = Math.floor(Math.min(...corners)) - 1;
    kit.box(
      x0,
      z0,
      ground,
      x1,
      z1,
      ground + height,
      {
        colour: BRICKS[brick] ?? "#A9583E",
        accent: "#3A3234",
        finish: LandmarkFinish.Windows,
        params: [2, 3, 1, 2],
        base: ground + 1,
      },
      { cap: { colour: "#7A665C" } },
    );
    return ground + height;
  };

  const { x0, z0, x1, z1 } = FACTORY_SQUARE;
  const signRoof = addBuilding(SIGN_BUILDING.x0, SIGN_BUILDING.z0, SIGN_BUILDING.x1, SIGN_BUILDING.z1, 9, 0);
  addBuilding(x1 - 0.2, z0, x1, z0 + 0.24, 10, 1);
  // The tower stands inside the outline of the building before it and rises out of its roof. The
  // same four numbers shape its pointed roof, so the two stay aligned.
  const tower = [x1 - 0.16, z0 + 0.03, x1 - 0.04, z0 + 0.15] as const;
  const towerTop = addBuilding(...tower, 17, 2);
  pointedRoof(kit, boxRing(...tower), towerTop, towerTop + 6, { colour: "#4E5C5A" });
  addBuilding(x0, z0 + 0.22, x0 + 0.17, z1, 8, 2);
  addBuilding(x1 - 0.2, z0 + 0.29, x1, z1, 9, 0);
  addBuilding(x0 + 0.22, z1 - 0.12, x1 - 0.25, z1, 5, 1);

  // The lights take the ground at the middle of the square, not that of a building, and are one
  // pixel high.
  const square = Math.floor(plan.heightAt((x0 + x1) / 2, (z0 + z1) / 2));
  const lights = { colour: "#F2D9A0", finish: LandmarkFinish.Lamp } as const;
  kit.box(x0 + 0.2, z0 + 0.2, square, x1 - 0.22, z0 + 0.22, square + 1, lights, { shadow: false });
  return signRoof;
}
