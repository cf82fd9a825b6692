import type { Scene, Texture } from "three";
import { glslVec3 } from "@/renderer/rooms/engine/shader-text";
import { type ConstellationLayout, LAYER_ORDER } from "./layout";
import { CONSTELLATION_PALETTE } from "./palette";
import { type CutOut, spriteSheetLayer } from "./sprite-sheet";

const { cityGlow, sky } = CONSTELLATION_PALETTE;

/** Where each is in the painting; `aspect` is its width for a height of 1. */
export const CLOUD_CUT_OUTS = {
  tower: { u: 0, v: 0.4727, width: 0.4395, height: 0.5273, aspect: 1.667 },
  wide: { u: 0, v: 0.2148, width: 0.5566, height: 0.2539, aspect: 4.385 },
  puff0: { u: 0.4414, v: 0.7207, width: 0.2539, height: 0.2793, aspect: 1.818 },
  puff1: { u: 0.5586, v: 0.2773, width: 0.2051, height: 0.1914, aspect: 2.143 },
  puff2: { u: 0, v: 0.0283, width: 0.2051, height: 0.1826, aspect: 2.246 },
  puff3: { u: 0.7656, v: 0.2773, width: 0.2051, height: 0.1914, aspect: 2.143 },
} as const satisfies Record<string, CutOut & { aspect: number }>;

type Cloud = Readonly<{
  of: keyof typeof CLOUD_CUT_OUTS;
  /** Where its middle begins, as a share of the width. */
  across: number;
  /** Of its foot and of its size, as shares of the sky's height. */
  up: number;
  size: number;
  isMirrored?: true;
}>;

/** From the farthest on. */
const CLOUDS: readonly Cloud[] = [
  { of: "wide", across: 0.45, up: 0.03, size: 0.05 },
  { of: "puff2", across: 0.08, up: 0.08, size: 0.06 },
  { of: "puff3", across: 0.86, up: 0.06, size: 0.06, isMirrored: true },
  { of: "wide", across: 0.68, up: 0.16, size: 0.08, isMirrored: true },
  { of: "puff1", across: 0.26, up: 0.28, size: 0.1 },
  { of: "puff2", across: 0.42, up: 0.5, size: 0.11, isMirrored: true },
  { of: "puff0", across: 0.8, up: 0.68, size: 0.13 },
  { of: "wide", across: 0.55, up: 0.84, size: 0.15 },
  { of: "tower", across: 0.98, up: 0.36, size: 0.4 },
  { of: "tower", across: 0.07, up: 0.52, size: 0.44, isMirrored: true },
];

/** Of its own height, a second. */
const DRIFT = 0.012;

export function createDriftingClouds(scene: Scene, painting: Texture, reducedMotion: boolean) {
  const sprites = spriteSheetLayer(scene, painting, CLOUDS.length, LAYER_ORDER.clouds, IN_THE_AIR);
  let layout: ConstellationLayout | undefined;
  return {
    layout(next: ConstellationLayout): void {
      layout = next;
    },
    frame(time: number): void {
      if (!layout) return;
      const { width, height, horizon } = layout;
      const band = height - horizon;
      for (const [index, { of, across, up, size, isMirrored }] of CLOUDS.entries()) {
        const cutOut = CLOUD_CUT_OUTS[of];
        const tall = size * Math.min(band, 0.6 * width);
        const wide = tall * cutOut.aspect;
        // It leaves on the right and comes back on the left.
        const period = width + wide;
        const drift = reducedMotion ? 0 : time * DRIFT * tall;
        const x = ((across * width + drift + wide / 2) % period) - wide / 2;
        const low = 1 - Math.min(1, up / 0.35);
        sprites.place(
          index,
          cutOut,
          { x, y: horizon + up * band, width: isMirrored ? -wide : wide, height: tall },
          [low * low * 0.55, 0.05 + 0.2 * low, 0, 0],
        );
      }
    },
    dispose: sprites.dispose,
  };
}

/** The city lights their bellies, and those near the horizon pale. */
const IN_THE_AIR = /* glsl */ `
float belly = 1.0 - smoothstep(0.0, 0.5, vUv.y);
colour = colour * 0.94 + ${glslVec3(cityGlow)} * belly * belly * vLook.y;
colour = mix(colour, ${glslVec3(sky[0])} * 0.9, vLook.x);
`;
