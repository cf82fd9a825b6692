/*
 * Builds four carved pumpkins, a post and a fence with a paper lantern each, and keeps them lit
 * and moving. Arranging only sets goals, apart from the first time, when everything jumps to its
 * place; each frame then glides toward those goals. The frame also turns the pumpkins to the
 * camera and the speaker, swings the paper lanterns and writes the light of all six into the
 * shared pools. Arrange has to come before the first frame, or the set stands at the origin.
 */
import {
  type BufferGeometry,
  type Camera,
  Color,
  CylinderGeometry,
  Group,
  MathUtils,
  MeshBasicMaterial,
  type Scene,
  Vector3,
} from "three";
import { shortAngle, smoothing } from "@/renderer/rooms/engine/easing";
import { joint } from "./costumes/costume-kit";
import { pumpkinGeometry } from "./costumes/pumpkin-shapes";
import type { InkKit, Triple } from "./ink-kit";
import type { InkPaint } from "./ink-paint";
import { layoutLanterns } from "./lantern-layout";
import { outlinesGeometry, type Spot } from "./outlines-geometry";
import { FIRE_COLOURS } from "./palette";
import { groundHeight, type RoomPlace } from "./places";
import { unitHash } from "./unit-hash";

/** The light of a lantern on the ground. Those that stand there throw a shadow, too. */
type LanternPool = { x: number; z: number; brightness: number; readonly standing: boolean };

export type LanternSet = Readonly<{
  /** Returns where the post's arm ends, and how high the post is. */
  arrange(places: readonly RoomPlace[]): Readonly<{ x: number; z: number; top: number }>;
  /** Where the assistant's bat hangs. */
  roost(point: Vector3): Vector3;
  /** Four jack-o'-lanterns, then the paper lanterns of post and fence. */
  pools: readonly LanternPool[];
  frame(camera: Camera, time: number, dt: number, speakerAt: Vector3 | undefined, wind: number): void;
  dispose(): void;
}>;

/**
 * The lean is in radians and tips the post toward negative x, away from its arm. Building the post
 * and finding the roost both read these numbers, so they stay in step.
 */
const POST = { height: 2.25, arm: 0.62, lean: 0.06 };
const GLIDE_RATE = 5;
const CANDLE = new Color(FIRE_COLOURS.candle);
const PAPER_GLOW = 0.75;
/**
 * In radians, about 23 degrees to either side.
 */
const MOST_TURN = 0.4;

export function createLanternSet(scene: Scene, ink: InkKit, reducedMotion: boolean): LanternSet {
  const set = new Group();
  const jacks = createJacks(set, ink);
  const paper = paperLanternKit(ink);
  const { post, lantern: postLantern } = createPost(set, ink, paper.hang);
  const { fence, lantern: fenceLantern } = createFence(set, ink, paper.hang);
  ink.settle(set);
  scene.add(set);

  const goals = { post: new Vector3(), fence: new Vector3() };
  // These six objects are handed out once and rewritten in place, so whoever holds them sees each
  // frame's light. They stay dark until the first frame.
  const pools = [true, true, true, true, false, false].map(
    (standing): LanternPool => ({ x: 0, z: 0, brightness: 0, standing }),
  );
  // As a factor of 0 it takes out flicker, pulse and idle sway. Gliding, turning and the lean in
  // the wind don't go through it.
  const moves = reducedMotion ? 0 : 1;
  let isArranged = false;

  // Two sines of different pace keep the flicker from looking regular, and the seed sets the
  // pumpkins apart. It stays within 0.18 either way, so at size 0.3 the pool swings around 0.33,
  // between about 0.21 and 0.45. It reads the spot, so the glide has to come first.
  function burn(jack: (typeof jacks)[number], pool: LanternPool, time: number): void {
    const { seed, spot, face, size } = jack;
    const flicker = moves * 0.18 * Math.sin(9 * time + seed) * Math.sin(3.3 * time + 2 * seed);
    face.color.copy(CANDLE).multiplyScalar(1.5 + flicker);
    light(pool, spot.x, spot.z + 0.1, 2.2 * size * (0.5 + flicker));
  }

  return {
    arrange(places) {
      const { lanterns, post: postSpot, fence: fenceSpot } = layoutLanterns(places);
      for (const [index, [x, z]] of lanterns.entries()) jacks[index]?.goal.set(x, groundHeight(x, z), z);
      goals.post.set(postSpot[0], 0, postSpot[1]);
      goals.fence.set(fenceSpot[0], groundHeight(...fenceSpot), fenceSpot[1]);
      // Without this the set would slide in from the origin when the room opens.
      if (!isArranged) {
        for (const { spot, goal } of jacks) spot.copy(goal);
        post.position.copy(goals.post);
        fence.position.copy(goals.fence);
      }
      isArranged = true;
      // Counted from the goal and not from where the post is at the moment, so it is right even
      // while the post still glides.
      return { x: postSpot[0] + POST.arm + 0.35, z: postSpot[1], top: POST.height + 0.2 };
    },
    // Turns a point on the arm by the post's lean by hand, then adds the post's present position,
    // so the roost follows the glide. The offset comes to about 0.13 along x and 2.12 up. The
    // caller's vector is overwritten and returned.
    roost(point) {
      const [along, up] = [0.42 * POST.arm, POST.height - 0.14];
      const [cos, sin] = [Math.cos(POST.lean), Math.sin(POST.lean)];
      return point.set(along * cos - up * sin, along * sin + up * cos, 0).add(post.position);
    },
    pools,
    frame(camera, time, dt, speakerAt, wind) {
      const glide = smoothing(GLIDE_RATE, dt);
      post.position.lerp(goals.post, glide);
      fence.position.lerp(goals.fence, glide);
      for (const [index, jack] of jacks.entries()) {
        const { group, spot, goal } = jack;
        // The lerp changes the spot itself, which is the pumpkin's true position; the group only
        // copies it.
        group.position.copy(spot.lerp(goal, glide));
        // The fan of -0.375, -0.125, 0.125 and 0.375 radians keeps the four from staring at the
        // camera in exactly the same way.
        const ahead = bearing(spot, camera.position) + 0.25 * (index - 1.5);
        // Only two fifths of the way to the speaker, and zero when nobody speaks, so the eased
        // watch brings the faces back by itself. An aside of 0.6 would still be held to 0.4 below.
        const aside = speakerAt ? 0.4 * shortAngle(ahead, bearing(spot, speakerAt)) : 0;
        jack.watch += (aside - jack.watch) * smoothing(2.5, dt);
        group.rotation.y = ahead + MathUtils.clamp(jack.watch, -MOST_TURN, MOST_TURN);
        burn(jack, pools[index] as LanternPool, time);
      }
      const pulse = moves * 0.08 * Math.sin(2.1 * time);
      for (const [index, lantern] of [postLantern, fenceLantern].entries()) {
        const gust = 0.38 * wind * (1 + 0.15 * Math.sin(6 * time + index));
        // The index shifts the phase so that the two lanterns don't swing in step.
        lantern.rotation.z = moves * 0.05 * Math.sin(1.3 * time + 2 * index) + gust;
      }
      // Both paper lanterns share this paint, so one write makes them pulse together.
      paper.paint.uniforms.glow.value = PAPER_GLOW + pulse;
      const [postPool, fencePool] = [pools[4], pools[5]] as [LanternPool, LanternPool];
      light(postPool, post.position.x + 0.85 * POST.arm, post.position.z + 0.15, 0.55 + pulse);
      light(fencePool, fence.position.x + 1.02, fence.position.z + 0.15, 0.55 + pulse);
    },
    dispose() {
      scene.remove(set);
      ink.release(set);
    },
  };
}

function light(pool: LanternPool, x: number, z: number, brightness: number): void {
  pool.x = x;
  pool.z = z;
  pool.brightness = brightness;
}

/**
 * The turn about y that points something facing +z at the target: straight along +x gives a
 * quarter turn.
 */
function bearing(from: Vector3, to: Vector3): number {
  return Math.atan2(to.x - from.x, to.z - from.z);
}

/**
 * Geometry, rind and stem paint are shared, but each face has a material of its own, because burn
 * colours them one by one. The index is the place in the layout: 2 is the smaller one at the back,
 * while 0 and 3 get a little pumpkin on their outer side.
 */
function createJacks(set: Group, { part, paint }: InkKit) {
  const rind = paint("#FF8A1E", 0, "rind");
  const green = paint("#4E8A34", 0, "wood");
  const pumpkin = pumpkinGeometry(8, SQUASH);
  const stem = new CylinderGeometry(0.06, 0.09, 0.22, 7).translate(0, 0.11, 0);
  const carving = lanternFaceGeometry();
  return [0, 1, 2, 3].map((index) => {
    const size = index === 2 ? 0.24 : 0.3;
    const group = joint(set, [0, 0, 0]);
    const face = new MeshBasicMaterial();
    part(group, pumpkin, rind, { at: [0, 0.78 * size, 0], size: [size, size, 0.95 * size] });
    part(group, stem, green, { at: [0.02, 1.5 * size, 0], size, turn: [0, 0, -0.3 + 0.2 * index] });
    part(group, carving, face, { at: [0, 0.78 * size, 0], size: 0.95 * size }, false);
    if (index === 0 || index === 3) {
      const side = index === 0 ? -1 : 1;
      part(group, pumpkin, rind, { at: [0.34 * side, 0.11, -0.12], size: [0.17, 0.15, 0.16] });
      part(group, stem, green, { at: [0.34 * side, 0.22, -0.12], size: 0.12, turn: [0, 0, 0.4 * side] });
    }
    return {
      group,
      face,
      size,
      seed: 20 * unitHash(index + 11),
      watch: 0,
      spot: new Vector3(),
      goal: new Vector3(),
    };
  });
}

/**
 * Shapes the pumpkin and is divided out again when the face is bent, so the carving follows the
 * same curve.
 */
const SQUASH = 0.78;

/** Two eyes, a nose and a toothed mouth, bent onto the front of the pumpkin. */
function lanternFaceGeometry(): BufferGeometry {
  const eye = (side: number): Spot[] => [
    [0.12 * side, 0.08],
    [0.42 * side, 0.06],
    [0.3 * side, 0.34],
  ];
  const across = Array.from({ length: 9 }, (_, index) => -0.5 + index / 8);
  // The curve is deepest in the middle, which turns the corners up into a grin: -0.12 at the ends,
  // -0.24 at the centre. Every other point is raised by 0.07 for the teeth.
  const upper = across.map((x, index): Spot => [x, -0.12 - 0.12 * (1 - 4 * x ** 2) + (index % 2) * 0.07]);
  const lower = across.map((x, index): Spot => {
    const tooth = index % 2 === 0 ? 0.06 : 0;
    return [0.9 * x, -0.3 - 0.16 * (1 - 4 * x ** 2) - tooth];
  });
  const nose: Spot[] = [
    [-0.06, -0.04],
    [0.06, -0.04],
    [0, 0.07],
  ];
  // The lower lip runs backwards so that the outline goes once around the mouth without crossing
  // itself.
  const face = outlinesGeometry([eye(-1), eye(1), nose, [...upper, ...lower.reverse()]]);
  const position = face.getAttribute("position");
  for (let index = 0; index < position.count; index++) {
    const [x, y] = [position.getX(index), position.getY(index) / SQUASH];
    // The maximum keeps the root real for points beyond the curve, and the 0.02 lifts the face off
    // the rind.
    position.setZ(index, Math.sqrt(Math.max(0, 1 - 0.9 * (x ** 2 + y ** 2))) + 0.02);
  }
  return face;
}

type HangLantern = (parent: Group, at: Triple) => Group;

function paperLanternKit({ pieces, part, paint }: InkKit): Readonly<{ paint: InkPaint; hang: HangLantern }> {
  const iron = paint("#2E2A33");
  const paper = paint("#F2A25A", PAPER_GLOW, "paper");
  const rims = paint("#3A2A30");
  return {
    paint: paper,
    // Everything sits below the joint's origin, so turning the returned group about z swings the
    // lantern from its hook.
    hang(parent, at) {
      const lantern = joint(parent, at);
      for (const y of [-0.14, -0.6]) {
        part(lantern, pieces.tube, iron, { at: [0, y, 0], size: [0.006, 0.14, 0.006] }, false);
      }
      part(lantern, pieces.ball, paper, { at: [0, -0.32, 0], size: [0.15, 0.17, 0.15] });
      for (const y of [-0.19, -0.5]) {
        part(lantern, pieces.tube, rims, { at: [0, y, 0], size: [0.09, 0.035, 0.09] });
      }
      part(lantern, pieces.cone, rims, {
        at: [0, -0.56, 0],
        size: [0.03, 0.08, 0.03],
        turn: [Math.PI, 0, 0],
      });
      return lantern;
    },
  };
}

function createPost(set: Group, { pieces, part, paint }: InkKit, hang: HangLantern) {
  const wood = paint("#5C4434", 0, "wood");
  const { height, arm, lean } = POST;
  const post = joint(set, [0, 0, 0], [0, 0, lean]);
  part(post, pieces.tube, wood, { size: [0.06, height, 0.06] });
  const top = height - 0.12;
  // Drooping by 0.05 against the post's lean of 0.06 leaves the arm almost level.
  part(post, pieces.tube, wood, {
    at: [0, top, 0],
    size: [0.04, arm + 0.05, 0.04],
    turn: [0, 0, -Math.PI / 2 - 0.05],
  });
  part(post, pieces.tube, wood, {
    at: [0.02, height - 0.5, 0],
    size: [0.03, 0.5, 0.03],
    turn: [0, 0, -Math.PI / 4 - 0.05],
  });
  return { post, lantern: hang(post, [arm - 0.04, top, 0]) };
}

const PICKETS = [
  { x: -0.55, height: 0.62, tilt: 0.06 },
  { x: -0.18, height: 0.7, tilt: -0.03 },
  { x: 0.2, height: 0.58, tilt: 0.14 },
  { x: 0.55, height: 0.66, tilt: 0.02 },
];

function createFence(set: Group, { pieces, part, paint }: InkKit, hang: HangLantern) {
  const wood = paint("#9A7A62", 0, "wood");
  const iron = paint("#2E2A33");
  const fence = joint(set, [0, 0, 0], [0, 0.35, 0]);
  for (const { x, height, tilt } of PICKETS) {
    const turn = [0, 0, tilt] as const;
    // Where a tilted picket is at a given height. The third one, with x 0.2 and tilt 0.14, has its
    // top at about 0.12.
    const aside = (up: number) => x - Math.sin(tilt) * up;
    part(fence, pieces.tube, wood, { at: [x, -0.05, 0], size: [0.045, height, 0.025], turn });
    part(fence, pieces.cone, wood, {
      at: [aside(height), height - 0.06, 0],
      size: [0.045, 0.1, 0.025],
      turn,
    });
    // The same heights as the two rails below, and a little in front of them.
    for (const up of [0.18, 0.42]) {
      part(fence, pieces.pebble, iron, { at: [aside(up), up, 0.062], size: 0.011 }, false);
    }
  }
  part(fence, pieces.tube, wood, {
    at: [-0.68, 0.42, 0.04],
    size: [0.03, 1.36, 0.02],
    turn: [0, 0, -Math.PI / 2 + 0.04],
  });
  part(fence, pieces.tube, wood, {
    at: [-0.66, 0.18, 0.04],
    size: [0.028, 0.9, 0.02],
    turn: [0, 0, -Math.PI / 2 - 0.12],
  });
  // A child of the fence, so its lantern glides and turns along with it.
  const post = joint(fence, [0.95, -0.05, 0.25], [0, 0, -0.08]);
  part(post, pieces.tube, wood, { size: [0.035, 1.55, 0.035] });
  part(post, pieces.tube, wood, {
    at: [0, 1.48, 0],
    size: [0.025, 0.32, 0.025],
    turn: [0, 0, -Math.PI / 2 - 0.3],
  });
  return { fence, lantern: hang(post, [0.3, 1.56, 0]) };
}
