/*
 * The cat is put together from two unit geometries, a ball and a pyramid, scaled into its parts.
 * Head and tail links are groups, so that turning one carries along what hangs from it. `frame`
 * first turns the head toward the target through springs, then blinks and flicks an ear, and last
 * sets the eye colour and the tail. Springs and timers keep their state between frames.
 */
import {
  type BufferGeometry,
  Color,
  ConeGeometry,
  Group,
  type Material,
  MathUtils,
  Mesh,
  MeshBasicMaterial,
  type Scene,
  SphereGeometry,
  Vector3,
} from "three";
import { Spring } from "@/renderer/rooms/engine/spring";
import { DINER_LAYOUT } from "./layout";
import type { DinerPalette } from "./palette";

export type VentCat = Readonly<{
  frame(time: number, dt: number, target: Vector3 | undefined, signDark: boolean): void;
  dispose(): void;
}>;

type Triple = readonly [x: number, y: number, z: number];

const EYES = "#C9E36A";
const EYE_HEIGHT = 0.011;
const BLINK_S = 0.9;
const TAIL_LINKS = 5;

/** Sits on the vent, where it is warm, and watches whoever speaks. */
export function createVentCat(scene: Scene, palette: DinerPalette, reducedMotion: boolean): VentCat {
  const { vent, wall } = DINER_LAYOUT;
  const fur = palette.fur("#6A6080", false).material;
  const eyeMaterial = new MeshBasicMaterial({ color: EYES });
  const ball = new SphereGeometry(1, 12, 8);
  // Moved up by half its height, so the base lies at the origin and an ear stays rooted when it is
  // scaled or tilted.
  const pyramid = new ConeGeometry(1, 1, 4).translate(0, 0.5, 0);

  const cat = new Group();
  cat.position.set(vent.x + 0.19, vent.y + 0.52, wall + 0.18);
  cat.scale.setScalar(1.35);
  cat.rotation.y = -0.35;
  scene.add(cat);

  function shape(parent: Group, geometry: BufferGeometry, at: Triple, size: Triple, paint: Material = fur) {
    const mesh = new Mesh(geometry, paint);
    mesh.position.set(...at);
    mesh.scale.set(...size);
    if (paint === fur) {
      mesh.castShadow = true;
      // The outline is a child with the same geometry, so it takes on the part's place and scale.
      // The eyes go without outline and shadow.
      mesh.add(new Mesh(geometry, palette.ink));
    }
    parent.add(mesh);
    return mesh;
  }

  shape(cat, ball, [0, 0.07, -0.02], [0.085, 0.075, 0.08]);
  shape(cat, ball, [0, 0.14, 0.02], [0.06, 0.08, 0.055]);
  for (const side of [1, -1]) shape(cat, ball, [side * 0.025, 0.012, 0.06], [0.018, 0.014, 0.025]);

  const head = new Group();
  head.position.set(0, 0.23, 0.03);
  cat.add(head);
  shape(head, ball, [0, 0, 0], [0.058, 0.05, 0.05]);
  const ears = [1, -1].map((side) => {
    // Deep enough to be ears from the side, too, from where the cat is mostly seen.
    const ear = shape(head, pyramid, [side * 0.034, 0.026, -0.004], [0.028, 0.058, 0.024]);
    ear.rotation.z = -side * 0.3;
    return ear;
  });
  const eyes = [1, -1].map((side) =>
    shape(head, ball, [side * 0.022, 0.006, 0.045], [0.011, EYE_HEIGHT, 0.006], eyeMaterial),
  );

  const tail: Group[] = [];
  for (let index = 0; index < TAIL_LINKS; index++) {
    const link = new Group();
    if (index === 0) link.position.set(0.06, 0.02, 0.07);
    else link.position.y = -0.045;
    shape(link, ball, [0, -0.022, 0], [0.014, 0.028, 0.014]);
    // Hangs on the link before it, so bends add up: -0.5 and then four times -0.12 bring the tip
    // to -0.98 radians.
    (tail.at(-1) ?? cat).add(link);
    tail.push(link);
  }

  // Both springs start at the pose `look` falls back to, so the head rests until there is a
  // target.
  const yaw = new Spring(0.35, { duration: 0.9, bounce: 0.1 });
  const pitch = new Spring(0.15, { duration: 0.9, bounce: 0.1 });
  const flick = new Spring(0, { duration: 0.25, bounce: 0.55 });
  const bright = new Color(EYES);
  const seen = new Vector3();
  let nextBlink = 3;
  let nextFlick = 4;

  function look(dt: number, target: Vector3 | undefined): void {
    let [across, down] = [0.35, 0.15];
    if (target) {
      // In the cat's own space, its turn and place are already taken out. `seen` is a scratch
      // vector, which leaves the caller's target untouched.
      cat.worldToLocal(seen.copy(target)).sub(head.position);
      across = MathUtils.clamp(Math.atan2(seen.x, seen.z), -1.1, 1.1);
      // A positive turn about x lowers the head, hence the minus. A target one unit ahead and one
      // below gives 0.785, held at 0.6.
      down = MathUtils.clamp(-Math.atan2(seen.y, Math.hypot(seen.x, seen.z)), -0.5, 0.6);
    }
    // With "YXZ" the head nods about its own turned axis. In the default order a sideways look
    // would tilt it.
    head.rotation.set(pitch.step(down, dt), yaw.step(across, dt), 0, "YXZ");
  }

  function fidget(time: number, dt: number): void {
    if (time > nextBlink) nextBlink = time + 5 + 6 * Math.random();
    // Falls from 1 to 0 in the last 0.9 s before `nextBlink`, so the eyes are narrowest halfway,
    // at 12% of their height.
    const way = MathUtils.clamp((nextBlink - time) / BLINK_S, 0, 1);
    for (const eye of eyes) eye.scale.y = EYE_HEIGHT * Math.max(0.12, 1 - Math.sin(Math.PI * way));
    if (time > nextFlick) {
      // A kick to the speed alone. The spring, whose goal stays 0, swings the ear back.
      flick.velocity += 8;
      nextFlick = time + 3 + 7 * Math.random();
    }
    if (ears[0]) ears[0].rotation.x = -0.4 * flick.step(0, dt);
  }

  return {
    frame(time, dt, target, signDark) {
      look(dt, target);
      if (!reducedMotion) fidget(time, dt);
      // Starts from the stored colour each time, or the factor 2.6 would pile up from frame to
      // frame.
      eyeMaterial.color.copy(bright).multiplyScalar(signDark ? 2.6 : 1);
      for (const [index, link] of tail.entries()) {
        // The lag of 0.6 per link sends a wave down the tail, and the swing grows from 0.088 at
        // the root to 0.264 at the tip.
        const swing = 0.22 * Math.sin(0.9 * time - 0.6 * index) * (0.4 + 0.2 * index);
        // It hangs over the hood's front and curls away from it.
        link.rotation.set(index === 0 ? -0.5 : -0.12, 0, reducedMotion ? 0.1 : swing);
      }
    },
    dispose() {
      scene.remove(cat);
      for (const made of [fur, eyeMaterial, ball, pyramid]) made.dispose();
    },
  };
}
