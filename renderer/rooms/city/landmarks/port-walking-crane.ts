/*
 * Gives one crane a mesh of its own, so that it can be moved after it is built. A countdown in
 * `frame` starts each walk, a spring carries the crane between the two ends of its way, and a
 * second countdown says when it is lifted. With reduced motion it stays where it was first put.
 */
import type { Scene } from "three";
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import { CityKit } from "@/renderer/rooms/city/kit/city-kit";
import { buildKitMesh } from "@/renderer/rooms/city/kit/kit-mesh";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { hashText } from "@/renderer/rooms/engine/hash-text";
import { Spring } from "@/renderer/rooms/engine/spring";
import { buildCrane } from "./port-crane";
import { CRANE_STYLE, WALKING_CRANE } from "./port-places";
import { STEP } from "./shores-grid";

const WALK_S = 2.4;
/** While it walks, it lifts its feet. */
const LIFTED = { from: 2.1, to: 0.3 } as const;
/**
 * The next wait is drawn when a walk begins, so it includes the 2.4 s of walking.
 */
const WAITS_S = [70, 200] as const;

export type WalkingCrane = Readonly<{ frame(dt: number): void; dispose(): void }>;

/** A crane that gets up now and then, when it believes that nobody looks, and walks along its wharf. */
export function createWalkingCrane(scene: Scene, light: CityLight, reducedMotion: boolean): WalkingCrane {
  const kit = new CityKit();
  // Built round the origin, since the mesh's position supplies the place on the wharf.
  buildCrane(kit, undefined, { x: 0, z: 0, isBoomDown: false }, CRANE_STYLE);
  const { mesh, dispose } = buildKitMesh(scene, kit, light);
  const { edge, z, walk } = WALKING_CRANE;
  mesh.position.set(edge, 0, z);

  const random = seededRandom(hashText("walker"));
  const way = new Spring(0, { duration: WALK_S, bounce: 0 });
  let target = 0;
  let wait = 90 + random() * 120;
  let walking = 0;
  return {
    frame(dt) {
      if (reducedMotion) return;
      wait -= dt;
      if (wait <= 0) {
        target = target === 0 ? walk : 0;
        walking = WALK_S;
        wait = WAITS_S[0] + random() * (WAITS_S[1] - WAITS_S[0]);
      }
      walking = Math.max(0, walking - dt);
      way.step(target, dt);
      // `walking` counts down from 2.4, so the crane is lifted from about 0.3 s to 2.1 s after the
      // start.
      const isLifted = walking > LIFTED.to && walking < LIFTED.from;
      mesh.position.set(edge, worldHeight(isLifted ? 1 : 0), z + Math.round(way.value / STEP) * STEP);
    },
    dispose,
  };
}
