/*
 * Builds the figure as one mesh and moves it by setting its position from a running clock; a step
 * is a jump to the next grid place, not a glide.
 */
import type { Scene } from "three";
import { CityKit } from "@/renderer/rooms/city/kit/city-kit";
import { buildKitMesh } from "@/renderer/rooms/city/kit/kit-mesh";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { GATE } from "./golden-gate-measures";

const STEP_S = 1.2;
/** From one tower to the other. */
const STEPS = 37;

/** Somebody who paces the western walkway between the towers, day and night. */
export function createBridgeWalker(scene: Scene, light: CityLight, reducedMotion: boolean) {
  const { step, west, towers, walkway } = GATE;
  const kit = new CityKit()
    .box(0.03, -0.095, 0, 0.095, -0.03, 1.8, { colour: "#F4F2EC" }, false)
    .box(0.03, -0.095, 1.8, 0.095, -0.03, 2.6, { colour: "#D9A27A" }, false);
  const { mesh, dispose } = buildKitMesh(scene, kit, light);
  // Starts one full crossing in, so the figure stands at or beside the far end. Under reduced
  // motion it stays there.
  let clock = STEPS * STEP_S;

  function place(): void {
    const count = Math.floor(clock / STEP_S) % (2 * STEPS);
    // Folds the count of 0 to 73 into a there-and-back walk: 36 gives 36, 38 gives 36 again, and
    // 73 gives 1.
    const northwards = count < STEPS ? count : 2 * STEPS - count;
    mesh.position.set(west, worldHeight(walkway), towers[0] - (3 + northwards) * step);
  }

  place();
  return {
    frame(dt: number) {
      if (reducedMotion) return;
      clock += dt;
      place();
    },
    dispose,
  };
}
