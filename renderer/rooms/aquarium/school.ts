/*
 * Moves a row of fish along a flat figure of eight at the back of the tank, all drawn from one
 * shared body. On each frame `move` turns the clock into an angle on the lap, gives every fish
 * that angle less its own lag, writes its matrix and then commits the whole set. `scatter` only
 * kicks a spring, which later calls of `move` turn into wider gaps and a faster stroke. Reduced
 * motion fixes the angle and stills the swimming.
 */
import { Matrix4, type Scene, Vector3 } from "three";
import { Spring } from "@/renderer/rooms/engine/spring";
import { createSchoolBody } from "./fish-body";
import type { FishKind } from "./fish-kinds";
import type { FishPaint } from "./fish-materials";

const SCHOOL = {
  count: 14,
  color: "#2E7FE6",
  size: 0.42,
  across: 7.5,
  height: 6,
  depth: -6.3,
  lap: 90,
} as const;
const SIZE = new Vector3().setScalar(SCHOOL.size);
/** Where on its way the school stands when nothing moves. */
const RESTING = 2.2;

/** Blue fish that lap the back of the tank, one after the other. */
export function createSchool(scene: Scene, kind: FishKind, paint: FishPaint, reducedMotion: boolean) {
  const lively = reducedMotion ? 0 : 1;
  const school = createSchoolBody(kind, SCHOOL.color, paint, SCHOOL.count);
  scene.add(school.group);
  const surge = new Spring(0, { duration: 2.4, bounce: 0.1 });
  // The random part of a lag stays below the 0.035 between neighbours, so no fish overtakes
  // another. The last one trails by at least 0.455 rad, about 6.5 s of a 90 s lap.
  const members = Array.from({ length: SCHOOL.count }, (_, index) => ({
    lag: 0.035 * index + 0.02 * Math.random(),
    x: (Math.random() - 0.5) * 1.6,
    y: (Math.random() - 0.5) * 0.9,
    z: (Math.random() - 0.5) * 0.9,
    seed: 10 * Math.random(),
  }));
  const matrix = new Matrix4();

  return {
    /** It spreads and speeds up, and closes again. */
    scatter(): void {
      surge.velocity += 9;
    },
    move(time: number, dt: number): void {
      const way = reducedMotion ? RESTING : (2 * Math.PI * time) / SCHOOL.lap;
      // The spring may swing below 0 on its way back; cutting that off keeps the school from
      // closing tighter than its resting spread of 1.
      const spread = 1 + 2.6 * Math.max(0, surge.step(0, dt));
      members.forEach(({ lag, x, y, z, seed }, index) => {
        const at = way - lag;
        const bob = lively * 0.12 * Math.sin(0.9 * time + seed);
        // The arguments are the derivatives of x and z below, so local +z points along the path.
        // At angle 0 that is atan2(7.5, 1), about 82 degrees.
        const heading = Math.atan2(SCHOOL.across * Math.cos(at), Math.cos(2 * at));
        // This overwrites the shared matrix completely, so it has to come before the scale and the
        // position.
        matrix.makeRotationY(heading);
        matrix.scale(SIZE);
        matrix.setPosition(
          SCHOOL.across * Math.sin(at) + x * spread,
          SCHOOL.height + 0.6 * Math.sin(1.7 * at) + y * spread + bob,
          SCHOOL.depth + 0.5 * Math.sin(2 * at) + z * spread,
        );
        school.place(index, matrix);
      });
      school.commit();
      const { swim } = school;
      // The phase is summed up frame by frame because `spread` changes the rate; multiplying by
      // the time instead would make the stroke jump.
      swim.swimPhase.value += dt * 2 * Math.PI * 3.4 * lively * spread;
      swim.swimSwing.value = 0.12 * lively;
      swim.swimFlow.value = 0.05 * lively;
      swim.swimFlutter.value = 0.3 * lively;
      swim.swimFlutterPhase.value += dt * 2 * Math.PI * 4 * lively;
    },
    dispose: school.dispose,
  };
}
