import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import type { PathPose } from "@/renderer/rooms/city/motion/rounded-path";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";

/** How steeply the street rises under a car whose wheels are so far apart, in radians. */
export function slopeUnder(
  plan: Pick<CityPlan, "heightAt">,
  { x, z, heading }: Readonly<PathPose>,
  wheelbase: number,
): number {
  const [dx, dz] = [(Math.cos(heading) * wheelbase) / 2, (-Math.sin(heading) * wheelbase) / 2];
  return Math.atan2(worldHeight(plan.heightAt(x + dx, z + dz) - plan.heightAt(x - dx, z - dz)), wheelbase);
}
