/*
 * Builds a ladybird from simple shapes with painted textures and bends it into a pose on request.
 * The moving parts are made once, and `hold` finds them again by their index in `SIDES`. It writes
 * absolute rotations and scales, so a pose depends on its arguments alone and not on the one
 * before. The caller places `root`, while `hold` moves what is inside it, so the two never
 * overwrite each other.
 */
import {
  BackSide,
  CylinderGeometry,
  DoubleSide,
  Group,
  Mesh,
  MeshBasicMaterial,
  MeshToonMaterial,
  PlaneGeometry,
  SphereGeometry,
} from "three";
import { createCanvasTexture } from "@/renderer/rooms/engine/canvas-texture";
import { collectDisposables } from "@/renderer/rooms/engine/disposables";
import { toonGradient } from "@/renderer/rooms/engine/toon-kit";

/** How its parts are held. Numbers run from 0 to 1 unless they say otherwise. */
type LadybirdPose = Readonly<{
  /** Of the wing cases. */
  open: number;
  /** From -1 to 1. */
  flutter: number;
  /** Legs under its body, and close to the ground. */
  tuck: number;
  /** Where its legs are in their steps, in radians, if they move. */
  steps: number | undefined;
  /** For how far each feeler is lowered, in radians. */
  feelers: readonly [number, number];
}>;

export type LadybirdModel = Readonly<{ root: Group; hold(pose: LadybirdPose): void; dispose(): void }>;

/** Of its shell, from its middle, in units. */
export const LADYBIRD_SIZE = 0.085;

/** Each with its middle and radius, on a shell of 128 pixels. */
const SPOTS = [
  [40, 34, 15],
  [92, 48, 13],
  [52, 86, 14],
  [100, 100, 10],
] as const;

/**
 * The sign of x. This order is also that of `cases`, `wings`, `feelers` and the two feeler angles
 * in a pose, so they have to change together.
 */
const SIDES = [-1, 1] as const;

/** Its head is at +z. */
export function createLadybirdModel(): LadybirdModel {
  const gradientMap = toonGradient({ terminator: 0.42, softness: 0.1, shade: 0.5 });
  const shell = paintShell();
  const wing = paintWing();
  const dark = new MeshToonMaterial({ color: "#1E1A1C", gradientMap });
  const insect = new Group();
  insect.add(...torso(dark));

  const cases = SIDES.map((side) => {
    const hinge = new Group();
    hinge.position.set(0, 0.02, 0.38);
    // A quarter of a ball: the upper half, and half of the way round. In three.js x follows
    // -cos(phi), so for side 1 phi runs from 90 to 270 degrees, where x is positive.
    const half = new SphereGeometry(0.47, 14, 8, side * (Math.PI / 2), Math.PI, 0, Math.PI / 2);
    const cover = new Mesh(half, new MeshToonMaterial({ map: shell, gradientMap, side: DoubleSide }));
    cover.scale.set(1, 0.78, 1.06);
    // Takes back the offset of the hinge, so that the closed shell sits centred on the body and
    // still turns about a point near the head.
    cover.position.z = -0.38;
    insect.add(hinge.add(cover));
    return hinge;
  });

  // Both blades share this material. Were they to write depth, the one drawn first could cut away
  // the other where they cross.
  const glassy = new MeshBasicMaterial({
    map: wing,
    color: "#EAF1FF",
    transparent: true,
    side: DoubleSide,
    depthWrite: false,
  });
  const flat = new PlaneGeometry(0.5, 0.9).rotateX(-Math.PI / 2);
  const wings = SIDES.map((side) => {
    const hinge = new Group();
    hinge.position.set(0, 0.2, 0.3);
    const blade = new Mesh(flat, glassy);
    blade.position.set(0.22 * side, 0, -0.35);
    insect.add(hinge.add(blade));
    hinge.visible = false;
    return hinge;
  });

  // Moved up by half its length, so that the feeler turns about its foot and not its middle.
  const rod = new CylinderGeometry(0.012, 0.012, 0.28, 4).translate(0, 0.14, 0);
  const feelers = SIDES.map((side) => {
    const feeler = new Mesh(rod, dark);
    feeler.position.set(0.08 * side, 0.1, 0.62);
    insect.add(feeler);
    return feeler;
  });

  // Hangs down from its origin, which puts the hip there: swinging turns the leg about the hip,
  // and shrinking it pulls the foot up toward the body.
  const bone = new CylinderGeometry(0.018, 0.014, 0.3).translate(0, -0.15, 0);
  const legs = SIDES.flatMap((side) =>
    [0, 1, 2].map((pair) => {
      const leg = new Mesh(bone, dark);
      leg.position.set(0.3 * side, -0.05, 0.22 - 0.22 * pair);
      insect.add(leg);
      // 2.1 is about a third of a turn, so the three pairs step one after another. The added half
      // turn makes the two legs of a pair swing in opposite directions.
      return { leg, side, phase: 2.1 * pair + (side === 1 ? Math.PI : 0) };
    }),
  );

  const root = new Group().add(insect);
  // In its own units the shell reaches 0.47 * 1.06, about 0.5, from its middle to either end.
  // Times 0.17 that is about 0.085.
  root.scale.setScalar(2 * LADYBIRD_SIZE);
  return {
    root,
    hold({ open, flutter, tuck, steps, feelers: lowered }) {
      SIDES.forEach((side, index) => {
        cases[index]?.rotation.set(0.55 * open, -0.4 * side * open, 0.55 * side * open);
        const blade = wings[index] as Group;
        // Nearly shut cases leave no room for the blades, so they stay hidden up to 0.3.
        blade.visible = open > 0.3;
        // Spread, or the cases would hide them.
        blade.rotation.set(0.1 * open, -0.7 * side * open, side * open * (0.3 + 0.5 * flutter));
        feelers[index]?.rotation.set(0.9 - (lowered[index] ?? 0) + 0.6 * tuck, 0, -0.5 * side);
      });
      for (const { leg, side, phase } of legs) {
        const swing = steps === undefined ? 0 : 0.35 * Math.sin(steps + phase);
        leg.rotation.set(swing, 0, side * (0.9 + 0.6 * tuck));
        leg.scale.setScalar(1 - 0.6 * tuck);
      }
      // Fully tucked, the legs are 0.4 of their length and the body sinks by 0.18, about 0.03 in
      // the garden after scaling. It is the inner group that sinks, as the caller sets the
      // position of `root`.
      insect.position.y = -0.18 * tuck;
    },
    dispose() {
      collectDisposables(root).dispose();
      for (const painting of [gradientMap, shell, wing]) painting.dispose();
    },
  };
}

function torso(dark: MeshToonMaterial): Mesh[] {
  const body = new Mesh(new SphereGeometry(0.5, 16, 8), dark);
  body.scale.set(0.9, 0.42, 1);
  // What shows between the open wing cases.
  const underside = new Mesh(
    new SphereGeometry(0.5, 16, 10, 0, 2 * Math.PI, 0, Math.PI / 2),
    new MeshBasicMaterial({ color: "#1A1416", side: BackSide }),
  );
  // At 0.41 this dome is slightly higher than the cases with about 0.39, yet it does not cover
  // them: `BackSide` draws just its inward faces, which are those on the far side.
  underside.scale.set(1, 0.82, 1.08);
  const head = new Mesh(new SphereGeometry(0.2, 12, 8), dark);
  head.position.set(0, 0.04, 0.5);
  head.scale.set(1.2, 0.8, 0.9);
  const ball = new SphereGeometry(0.07);
  const white = new MeshBasicMaterial({ color: "#FFFFFF" });
  const eyes = SIDES.map((side) => {
    const eye = new Mesh(ball, white);
    eye.position.set(0.13 * side, 0.08, 0.44);
    return eye;
  });
  return [body, underside, head, ...eyes];
}

/**
 * A part of a sphere still has texture coordinates from 0 to 1, so each wing case shows this whole
 * painting, with its four spots.
 */
function paintShell() {
  return createCanvasTexture(128, (context) => {
    context.fillStyle = "#E8392E";
    context.fillRect(0, 0, 128, 128);
    for (const [x, y, radius] of SPOTS) {
      // The larger, darker disc goes first and leaves a rim of 2 pixels around the lighter one.
      for (const [colour, reach] of [
        ["#3E56C4", radius + 2],
        ["#6F8FFF", radius],
      ] as const) {
        context.fillStyle = colour;
        context.beginPath();
        context.arc(x, y, reach, 0, 2 * Math.PI);
        context.fill();
      }
    }
  });
}

function paintWing() {
  return createCanvasTexture(64, (context) => {
    context.beginPath();
    context.ellipse(32, 32, 14, 30, 0, 0, 2 * Math.PI);
    context.fillStyle = "rgba(255,255,255,0.75)";
    context.fill();
    context.lineWidth = 2;
    context.strokeStyle = "rgba(80,90,110,0.8)";
    context.stroke();
  });
}
