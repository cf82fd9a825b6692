import type { CityBox } from "@/renderer/rooms/city/city-places";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import type { CityKit, KitStyle } from "@/renderer/rooms/city/kit/city-kit";

/** What stands on the bay's shores keeps to this grid, in map units: a pixel of the whole city's view. */
export const STEP = 0.125;

export const snap = (place: number): number => Math.round(place / STEP) * STEP;

/** The lowest and the highest ground under a box, in art pixels. */
export function groundSpan(
  plan: Pick<CityPlan, "heightAt">,
  { x0, z0, x1, z1 }: CityBox,
): Readonly<{ low: number; high: number }> {
  const heights = [0, 0.5, 1].flatMap((right) =>
    [0, 0.5, 1].map((down) => plan.heightAt(x0 + (x1 - x0) * right, z0 + (z1 - z0) * down)),
  );
  return { low: Math.floor(Math.min(...heights)), high: Math.round(Math.max(...heights)) };
}

/** `share` is a number from 0 up to 1. */
export function pickColour(colours: readonly string[], share: number, otherwise: string): string {
  return colours[Math.floor(share * colours.length)] ?? otherwise;
}

/** A small house under a gable roof, on whatever ground is there. */
export function placeHouse(
  kit: CityKit,
  plan: Pick<CityPlan, "heightAt">,
  lot: CityBox,
  [wallHeight, roofHeight]: readonly [walls: number, roof: number],
  wall: KitStyle,
  roof: KitStyle,
): void {
  const { x0, z0, x1, z1 } = lot;
  const { low, high } = groundSpan(plan, lot);
  const eaves = high + wallHeight;
  const ridge = x1 - x0 > z1 - z0 ? "x" : "z";
  kit
    .box(x0, z0, low - 1, x1, z1, eaves, wall)
    .gable(x0, z0, eaves, x1, z1, eaves + roofHeight, ridge, roof, wall);
}
