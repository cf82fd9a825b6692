/*
 * Lights the windows of a painted house with planes laid just before its card: a glow for each
 * window, and a lit and a dark pane for the top one. `flick` and `strike` only note a time, and
 * `frame` works out every opacity from it, so all three need the same clock. A candle's glow
 * wanders from window to window between long rests, and a blaze drowns both it and the flicker.
 */
import { AdditiveBlending, Color, Mesh, MeshBasicMaterial, type Object3D, PlaneGeometry } from "three";
import { createCanvasTexture } from "@/renderer/rooms/engine/canvas-texture";
import { HOUSE_PAINTING, spotOnCard, type WindowFeature } from "./paintings";
import { unitHash } from "./unit-hash";

export type HouseWindows = Readonly<{
  /** The lamp at the top stutters. */
  flick(time: number): void;
  /** All windows blaze. */
  strike(time: number): void;
  frame(time: number): void;
  dispose(): void;
}>;

/** Somebody walks through the house with a candle. */
const PASS = { first: 19, lingers: 1.7, restAtLeast: 38, restMore: 24 };
/**
 * In seconds: full after 0.4, held until 6, gone at 8.5.
 */
const STRIKE = { swells: 0.4, holdsUntil: 6, fades: 2.5 };
const FLICK_S = 1.6;

export function createHouseWindows(card: Object3D, height: number, reducedMotion: boolean): HouseWindows {
  const { windows, aspect } = HOUSE_PAINTING;
  const plane = new PlaneGeometry();
  const glowTexture = createCanvasTexture(64, drawGlow);
  // `before` is the distance from the card and sets what covers what: lit at 0.02, dark at 0.025,
  // glow at 0.03. The unit plane is shared, so each mesh gets its window's measure by scale, and
  // `size` widens it beyond or within the frame.
  const pane = (window: WindowFeature, material: MeshBasicMaterial, size: number, before: number) => {
    const mesh = new Mesh(plane, material);
    const { x, y } = spotOnCard(window, aspect, height);
    mesh.position.set(x, y, before);
    mesh.scale.set(window.width * height * aspect * size, window.height * height * size, 1);
    mesh.renderOrder = 1;
    card.add(mesh);
    return material;
  };
  const glows = windows.map((window) => {
    const glow = new MeshBasicMaterial({
      map: glowTexture,
      color: new Color(1.9, 1.2, 0.55),
      blending: AdditiveBlending,
      transparent: true,
      depthWrite: false,
      opacity: 0,
    });
    return pane(window, glow, 2.6, 0.03);
  });
  // Relies on the painting listing its top window last, and at least one window.
  const top = windows.at(-1) as WindowFeature;
  const lamp = { transparent: true, depthWrite: false };
  const lit = pane(top, new MeshBasicMaterial({ ...lamp, color: new Color(2.4, 1.7, 0.7) }), 0.92, 0.02);
  const dark = pane(top, new MeshBasicMaterial({ ...lamp, color: "#1C1622", opacity: 0 }), 0.92, 0.025);

  let passes = 0;
  let start = PASS.first;
  let flickAt = Number.NEGATIVE_INFINITY;
  let strikeAt = Number.NEGATIVE_INFINITY;

  return {
    flick(time) {
      flickAt = time;
    },
    strike(time) {
      strikeAt = time;
    },
    frame(time) {
      const blaze = blazeAt(time - strikeAt);
      const step = (time - start) / PASS.lingers;
      // `step` is negative during the rest and grows by 1 every 1.7 seconds. The last window is
      // dark again at half a step past the window count, so the restart can't cut its glow off.
      if (step > windows.length + 1) {
        passes++;
        start = time + PASS.restAtLeast + PASS.restMore * unitHash(passes);
      }
      for (const [index, glow] of glows.entries()) {
        const here = step - index;
        // A bell two steps wide: 0 at -0.5, 1 at 0.5, and 0 again at 1.5. Neighbours overlap, so
        // one window fades while the next one rises.
        const swell = here > -0.5 && here < 1.5 ? Math.sin(((here + 0.5) * Math.PI) / 2) : 0;
        const candle = reducedMotion ? 1 : 0.9 + 0.1 * Math.sin(11 * time + index);
        glow.opacity = Math.min(1, Math.max(0.75 * swell * candle, blaze));
      }
      const flick = (time - flickAt) / FLICK_S;
      // Lasts 0.85 * 1.6 = 1.36 seconds, in which the sine puts the lamp out four times. Before
      // the first `flick` the value is infinite and fails the upper bound.
      const isOut = flick >= 0 && flick < 0.85 && Math.sin(23 * flick) > -0.2 && blaze <= 0;
      dark.opacity = isOut ? 0.92 : 0;
      lit.opacity = isOut ? 0 : 0.85 + (reducedMotion ? 0 : 0.15 * Math.sin(2.3 * time));
    },
    dispose() {
      for (const material of [...glows, lit, dark]) material.dispose();
      glowTexture.dispose();
      plane.dispose();
    },
  };
}

function blazeAt(since: number): number {
  if (since < 0 || since === Number.POSITIVE_INFINITY) return 0;
  // Half as bright 0.2 seconds after the strike, and again at 7.25, when half of the fading is
  // done.
  const faded = Math.max(0, (since - STRIKE.holdsUntil) / STRIKE.fades);
  return Math.max(0, Math.min(1, since / STRIKE.swells) * (1 - faded));
}

function drawGlow(context: CanvasRenderingContext2D): void {
  const light = context.createRadialGradient(32, 32, 0, 32, 32, 32);
  // Fades out slowly, or it would look like an egg on the wall.
  for (const [away, opacity] of [
    [0, 1],
    [0.3, 0.55],
    [0.55, 0.2],
    [0.8, 0.045],
    [1, 0],
  ] as const) {
    // Reddens outward as it fades, from (255, 236, 190) in the middle to (255, 170, 80) at the
    // rim.
    light.addColorStop(away, `rgba(255,${236 - 66 * away},${190 - 110 * away},${opacity})`);
  }
  context.fillStyle = light;
  context.fillRect(0, 0, 64, 64);
}
