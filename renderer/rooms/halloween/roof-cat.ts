/*
 * Builds a small cat from flat shapes, hangs it on a card and moves its parts a little each frame.
 * Head, ear, eyes and tail hang on joints, so `frame` sets only rotations, offsets and a scale,
 * and no shape is rebuilt. The gaze is the one thing remembered between frames; the blink, the
 * twitch and the tail follow from `time` alone.
 */
import {
  type BufferGeometry,
  Color,
  type Group,
  Mesh,
  MeshBasicMaterial,
  type Object3D,
  Shape,
  ShapeGeometry,
} from "three";
import { smoothing } from "@/renderer/rooms/engine/easing";
import { joint } from "./costumes/costume-kit";
import { outlinesGeometry } from "./outlines-geometry";

export type RoofCat = Readonly<{
  /** `look` is from -1, to the left, to 1. */
  frame(time: number, dt: number, look: number): void;
  dispose(): void;
}>;

const PHASE = 3.3;
const BLINK = { every: 4.7, lasts: 0.14 };
const TWITCH = { every: 7.3, lasts: 0.3 };

/** A black cat on the ridge, which watches whoever speaks. */
export function createRoofCat(
  card: Object3D,
  at: Readonly<{ x: number; y: number }>,
  reducedMotion: boolean,
): RoofCat {
  const fur = new MeshBasicMaterial({ color: "#0F1430" });
  const light = new MeshBasicMaterial({ color: new Color(1.9, 1.85, 0.75) });
  const geometries: BufferGeometry[] = [];
  // Lists each geometry as it is drawn, since taking the cat off the card does not free it.
  const draw = (parent: Object3D, geometry: BufferGeometry, material = fur) => {
    const mesh = new Mesh(geometry, material);
    mesh.renderOrder = 1;
    parent.add(mesh);
    geometries.push(geometry);
    return mesh;
  };

  const cat = joint(card, [at.x, at.y - 0.06, 0.05]);
  cat.scale.setScalar(1.15);
  draw(cat, ellipse(0.24, 0.31, 16)).position.y = 0.3;
  const head = joint(cat, [0, 0.72, 0]);
  draw(head, ellipse(0.19, 0.17, 16));
  const [leftEar] = [-1, 1].map((side) => {
    const ear = joint(head, [0.1 * side, 0.1, 0]);
    const corners = [
      [-0.07, 0],
      [0.07, 0],
      [0.05 * side, 0.17],
    ] as const;
    draw(ear, outlinesGeometry([corners]));
    return ear;
  }) as [Group, Group];
  const eyes = joint(head, [0, 0, 0.002]);
  for (const side of [-1, 1]) draw(eyes, ellipse(0.034, 0.027, 8), light).position.x = 0.075 * side;
  const tail = joint(cat, [0.16, 0.04, -0.001]);
  draw(tail, tailGeometry());
  let attention = 0;

  return {
    frame(time, dt, look) {
      // Covers only part of the remaining way, so a jump of `look` from -1 to 1 becomes a smooth
      // turn. It stands before the check for reduced motion, so even a cat that is otherwise still
      // turns its gaze.
      attention += (look - attention) * smoothing(3, dt);
      eyes.position.x = 0.045 * attention;
      head.rotation.z = -0.12 * attention;
      if (reducedMotion) return;
      tail.rotation.z = 0.22 * Math.sin(0.9 * time + PHASE) + 0.08 * Math.sin(2.3 * time);
      eyes.scale.y = (time + PHASE) % BLINK.every < BLINK.lasts ? 0.12 : 1;
      // From 0 to 1 during a twitch, and above 1 for the rest of the cycle. At `time` 0.85 it is
      // (7.45 % 7.3) / 0.3 = 0.5, the top of the swing, at 0.35 radians.
      const twitch = ((time + 2 * PHASE) % TWITCH.every) / TWITCH.lasts;
      leftEar.rotation.z = twitch < 1 ? 0.35 * Math.sin(Math.PI * twitch) : 0;
    },
    dispose() {
      cat.removeFromParent();
      for (const made of [...geometries, fur, light]) made.dispose();
    },
  };
}

function ellipse(across: number, up: number, segments: number): ShapeGeometry {
  return new ShapeGeometry(
    new Shape().absellipse(0, 0, across, up, 0, 2 * Math.PI, false, 0) as Shape,
    segments,
  );
}

/** Curls up to the right, and tapers. */
function tailGeometry(): BufferGeometry {
  const spine = Array.from({ length: 15 }, (_, index) => {
    const way = index / 14;
    return {
      x: 0.42 * Math.sin(0.62 * Math.PI * way) + 0.06 * way,
      y: 0.02 + 0.5 * way ** 2 - 0.08 * Math.sin(Math.PI * way),
      half: 0.055 * (1 - 0.6 * way),
    };
  });
  const upper = spine.map(({ x, y, half }) => [x - 0.4 * half, y + half] as const);
  const lower = spine.map(({ x, y, half }) => [x + 0.4 * half, y - half] as const);
  // Out along the upper edge and back along the lower one. Without the reversal the outline would
  // cross itself.
  return outlinesGeometry([[...upper, ...lower.reverse()]]);
}
