/*
 * Builds the visible moth out of basic meshes and one additive sprite, and gives its caller two
 * controls: pose() for the body and wings, glow() for the colours. It decides nothing about where
 * the moth flies. The caller moves, turns and shows `root`, which starts out hidden. The nose
 * points toward +z, and both pictures are painted on canvases once, at creation.
 */
import {
  AdditiveBlending,
  Color,
  DoubleSide,
  Group,
  Mesh,
  MeshBasicMaterial,
  PlaneGeometry,
  type Scene,
  SphereGeometry,
  Sprite,
  SpriteMaterial,
} from "three";
import { createCanvasTexture } from "@/renderer/rooms/engine/canvas-texture";

export const MOTH_COLOURS = { cool: new Color("#6F8FFF"), warm: new Color("#FF9C66") } as const;

const WING = 0.095;
/** As large as it takes to be a moth in these large pixels. */
const SIZE = 1.7;
const WING_TINT = new Color(0.9, 0.86, 0.92);

/** Two wings, a body and a light about them. Hidden at first. */
export function createMothBody(scene: Scene) {
  const wingPicture = createCanvasTexture(128, paintMothWing);
  const dotPicture = createCanvasTexture(64, paintGlowDot);
  const wingMaterial = new MeshBasicMaterial({
    map: wingPicture,
    side: DoubleSide,
    transparent: true,
    depthWrite: false,
  });
  const bodyMaterial = new MeshBasicMaterial({ color: "#CDBFA8" });
  const lightMaterial = new SpriteMaterial({
    map: dotPicture,
    color: MOTH_COLOURS.cool,
    blending: AdditiveBlending,
    transparent: true,
    depthWrite: false,
    opacity: 0.5,
  });
  // It lies in the plane of flight, its root on the body's axis.
  const wingGeometry = new PlaneGeometry(WING, WING).translate(WING / 2, 0, 0).rotateX(Math.PI / 2);
  // A ball stretched along z, the axis from tail to nose.
  const bodyGeometry = new SphereGeometry(0.011, 10, 8).scale(1, 1, 2.6);

  const tilted = new Group();
  tilted.scale.setScalar(SIZE);
  // Both wings share one geometry and one material. The left is the right one mirrored by a scale
  // of -1, and the joint above it takes the rotation, so the mirroring stays apart from the
  // flapping.
  const wings = [1, -1].map((side) => {
    const joint = new Group();
    const wing = new Mesh(wingGeometry, wingMaterial);
    wing.scale.x = side;
    joint.add(wing);
    return { joint, side };
  });
  tilted.add(new Mesh(bodyGeometry, bodyMaterial), ...wings.map(({ joint }) => joint));
  const light = new Sprite(lightMaterial);
  light.scale.setScalar(0.34);
  // The light sits beside the tilted group, not in it, so SIZE doesn't enlarge it and glow() sets
  // its scale directly.
  const root = new Group().add(tilted, light);
  root.visible = false;
  scene.add(root);

  return {
    root,
    /** Nose up, wings up, and wings back. */
    pose(tilt: number, roll: number, back: number): void {
      tilted.rotation.x = -tilt;
      // Multiplying by side makes the wings mirror each other: a positive roll lifts both tips,
      // and a positive back sweeps both toward -z.
      for (const { joint, side } of wings) joint.rotation.set(0, side * back, side * roll);
    },
    glow(
      color: Color,
      { opacity, scale, onWings }: Readonly<{ opacity: number; scale: number; onWings: number }>,
    ): void {
      lightMaterial.color.copy(color);
      lightMaterial.opacity = opacity;
      light.scale.setScalar(scale);
      // Starts from the tint at each call, so the mix doesn't build up from frame to frame.
      // WING_TINT itself stays unchanged.
      wingMaterial.color.copy(WING_TINT).lerp(color, onWings);
    },
    dispose(): void {
      scene.remove(root);
      for (const material of [wingMaterial, bodyMaterial, lightMaterial]) material.dispose();
      // Disposing a material leaves its texture alone, so the two pictures need a call of their
      // own.
      for (const made of [wingGeometry, bodyGeometry, wingPicture, dotPicture]) made.dispose();
    },
  };
}

/** The right one, from its root at the left edge. */
function paintMothWing(context: CanvasRenderingContext2D): void {
  // Puts the origin in the middle of the left edge, which is where the plane has its root. The
  // strokes below have to stay within 128 to the right and 64 up or down, or the canvas cuts them
  // off.
  context.translate(0, 64);
  const dust = context.createLinearGradient(0, 0, 128, 0);
  dust.addColorStop(0, "rgba(150,165,240,0.95)");
  dust.addColorStop(0.35, "rgba(226,216,196,0.95)");
  dust.addColorStop(1, "rgba(196,184,170,0.9)");
  context.fillStyle = dust;
  context.beginPath();
  context.moveTo(0, -6);
  context.quadraticCurveTo(70, -60, 124, -34);
  context.quadraticCurveTo(118, -4, 60, 10);
  context.quadraticCurveTo(24, 12, 0, 6);
  context.fill();
  context.beginPath();
  context.moveTo(0, 4);
  context.quadraticCurveTo(70, 8, 84, 34);
  context.quadraticCurveTo(50, 58, 0, 18);
  context.fill();
  context.strokeStyle = "rgba(110,96,92,0.45)";
  context.lineWidth = 2;
  for (const [x, y] of [
    [118, -32],
    [100, -14],
    [70, 4],
  ] as const) {
    context.beginPath();
    context.moveTo(2, 0);
    context.quadraticCurveTo(x / 2, 0.8 * y, x, y);
    context.stroke();
  }
  context.fillStyle = "rgba(90,104,200,0.55)";
  context.beginPath();
  context.arc(78, -22, 7, 0, 2 * Math.PI);
  context.fill();
}

function paintGlowDot(context: CanvasRenderingContext2D): void {
  // White, so that the colour of the material alone tints it. It reaches zero alpha at radius 32,
  // the edge of the canvas, so the sprite shows no square outline.
  const light = context.createRadialGradient(32, 32, 0, 32, 32, 32);
  for (const [at, alpha] of [
    [0, 1],
    [0.2, 0.55],
    [0.55, 0.12],
    [1, 0],
  ] as const) {
    light.addColorStop(at, `rgba(255,255,255,${alpha})`);
  }
  context.fillStyle = light;
  context.fillRect(0, 0, 64, 64);
}
