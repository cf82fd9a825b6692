/*
 * Keeps one small fish about its home, with short darts away and a retreat when others come close.
 * Each frame first settles whether it hides, then picks a target, and a spring carries the fish
 * there. The distance covered in that step then sets its heading and how hard it swims. With
 * reduced motion it never darts or sways but still hides.
 */
import { Object3D, type Scene, Vector3 } from "three";
import { springMaker } from "@/renderer/rooms/engine/spring-maker";
import type { Fish } from "./fish";
import { createFishBody } from "./fish-body";
import type { FishKind } from "./fish-kinds";
import type { FishPaint } from "./fish-materials";

const COLOR = "#F56B1F";
const SCALE = 0.42;
/** Over the foot of its home. */
const HEIGHT = { home: 0.62, hiding: 0.42 } as const;
/** Who comes nearer makes it hide. */
const SHY = 1.7;

/** Lives in the anemone, from which it darts. */
export function createClownfish(
  scene: Scene,
  kind: FishKind,
  paint: FishPaint,
  base: Vector3,
  reducedMotion: boolean,
) {
  const lively = reducedMotion ? 0 : 1;
  const { spring, vector } = springMaker(reducedMotion);
  const { body, swim, dispose } = createFishBody(kind, COLOR, paint);
  const root = new Object3D().add(body);
  root.scale.setScalar(SCALE * kind.look.scale);
  scene.add(root);

  const home = base.clone().add(new Vector3(0, HEIGHT.home, 0));
  const dart = vector({ duration: 0.45, bounce: 0.2 });
  // The spring starts at home, or the fish would shoot in from the middle of the scene.
  dart.value.copy(home);
  const yaw = spring({ duration: 0.3, bounce: 0.1 }, 1.2);
  const target = home.clone();
  const goal = new Vector3();
  const before = new Vector3();
  let nextDart = 3 + 4 * Math.random();
  let returnAt = 0;

  function chooseTarget(time: number, isHiding: boolean): void {
    // A dart ends after 0.9 to 1.6 seconds and the next comes 4 to 9 seconds after its start, so
    // there is always a stay at home between two.
    if (!reducedMotion && !isHiding && time > nextDart) {
      const angle = 2 * Math.PI * Math.random();
      target.copy(home);
      target.x += 0.75 * Math.cos(angle);
      target.y += 0.15 + 0.3 * Math.random();
      target.z += 0.45 * Math.sin(angle);
      returnAt = time + 0.9 + 0.7 * Math.random();
      nextDart = time + 4 + 5 * Math.random();
    }
    // Stands after the dart so that hiding overrules one under way. Hiding then lowers the target
    // by 0.2, from 0.62 to 0.42 above the foot.
    if (isHiding || time > returnAt) target.copy(home);
    if (isHiding) target.y = base.y + HEIGHT.hiding;
  }

  return {
    swim(time: number, dt: number, fish: readonly Pick<Fish, "position">[]): void {
      let isHiding = false;
      // Measured from the home and not from the fish, so its own darts cannot make it hide or come
      // out.
      for (const { position } of fish) isHiding ||= position.distanceTo(home) < SHY;
      chooseTarget(time, isHiding);

      // The sway goes on a copy; added to the target itself it would pile up from frame to frame.
      goal.copy(target);
      goal.x += lively * 0.06 * Math.sin(1.7 * time);
      goal.y += lively * 0.04 * Math.sin(2.3 * time);
      goal.z += lively * 0.05 * Math.sin(1.3 * time + 1);
      before.copy(dart.value);
      root.position.copy(dart.step(goal, dt));

      // The lower bound keeps a frame of no length from dividing by zero.
      const speed = before.distanceTo(root.position) / Math.max(dt, 0.001);
      // Below a speed of 0.25 the direction of travel is mostly sway and would make the fish
      // twitch, so it looks slowly about 1.2 instead.
      const heading =
        speed > 0.25
          ? Math.atan2(root.position.x - before.x, root.position.z - before.z)
          : 1.2 + 0.35 * lively * Math.sin(0.5 * time);
      root.rotation.y = yaw.turn(heading, dt);

      const effort = Math.min(1.5, speed / 0.8);
      // The phase is summed up, not taken from time, so the tail does not jump when the rate
      // changes. At rest it beats 2.6 times a second, at a speed of 0.8 it is 5.6.
      swim.swimPhase.value += dt * 2 * Math.PI * (2.6 + 3 * effort) * lively;
      swim.swimSwing.value = (0.08 + 0.06 * effort) * lively;
      swim.swimFlow.value = 0.05 * lively;
      swim.swimFlutterPhase.value += dt * 2 * Math.PI * 4 * lively;
      swim.swimFlutter.value = 0.6 * lively;
    },
    dispose() {
      scene.remove(root);
      dispose();
    },
  };
}
