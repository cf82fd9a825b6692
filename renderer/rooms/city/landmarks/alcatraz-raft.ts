/*
 * Sends a small raft out from the island now and then on dark nights, and sinks it at the end of
 * its crossing. `frame` is its only clock: it either counts down to the next departure or moves
 * the crossing on, then places the one mesh, which is hidden in between and not built anew.
 */
import type { Scene } from "three";
import { CityKit, type KitStyle } from "@/renderer/rooms/city/kit/city-kit";
import { buildKitMesh } from "@/renderer/rooms/city/kit/kit-mesh";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";

/** Three who were never found. */
export type EscapeRaft = Readonly<{
  /** `dt` in seconds, `night` from 0 by day to 1. */
  frame(dt: number, night: number): void;
  dispose(): void;
}>;

/** From the western shore, towards the open gate. */
const START = { x: 80.25, z: 55.25 } as const;
const END = { x: 77.75, z: 56.25 } as const;
const CROSSING_S = 48;
const FIRST_DELAY_S = 75;
const DELAYS_S = [150, 330] as const;
/** As a share of the crossing. */
const SINKS_FROM = 0.85;
const STEPS_PER_UNIT = 8;

export function createEscapeRaft(scene: Scene, light: CityLight): EscapeRaft {
  const { mesh, dispose } = buildKitMesh(scene, raftModel(), light);
  mesh.visible = false;
  let countdown = FIRST_DELAY_S;
  /** Negative while none is out. */
  let progress = -1;
  return {
    frame(dt, night) {
      // The countdown keeps its value while the night is lighter. Setting out takes more than 0.7
      // but staying out only 0.5, so wavering light doesn't make the raft flicker.
      if (progress < 0 && night > 0.7) {
        countdown -= dt;
        if (countdown <= 0) {
          progress = 0;
          countdown = DELAYS_S[0] + Math.random() * (DELAYS_S[1] - DELAYS_S[0]);
        }
      } else if (progress >= 0) {
        progress += dt / CROSSING_S;
        if (progress >= 1 || night < 0.5) progress = -1;
      }
      mesh.visible = progress >= 0;
      if (!mesh.visible) return;
      // Slow at both ends: a progress of 0.25 gives 0.156 of the way, so x is 79.859 and snaps to
      // 79.875.
      const way = progress * progress * (3 - 2 * progress);
      // At a progress of 0.94 this is 0.6, which rounds to two pixels under water.
      const sunk = Math.max(0, (progress - SINKS_FROM) / (1 - SINKS_FROM));
      mesh.position.set(
        snapped(START.x + (END.x - START.x) * way),
        worldHeight(-Math.round(3 * sunk)),
        snapped(START.z + (END.z - START.z) * way),
      );
    },
    dispose,
  };
}

const snapped = (place: number): number => Math.round(place * STEPS_PER_UNIT) / STEPS_PER_UNIT;

function raftModel(): CityKit {
  const kit = new CityKit();
  const figure: KitStyle = { colour: "#34343C" };
  kit.box(-0.125, -0.125, 0, 0.25, 0.125, 1, { colour: "#B89A6A" }, false);
  for (const [x, z] of [
    [-0.125, -0.125],
    [0, 0],
    [0.125, -0.125],
  ] as const) {
    kit.box(x, z, 1, x + 0.125, z + 0.125, 2, figure, false);
  }
  // The mesh is never turned, so this pale patch sits at the eastern end, behind a raft heading
  // west.
  return kit.box(0.25, 0.125, 0, 0.375, 0.25, 0.4, { colour: "#E4EEF2" }, false);
}
