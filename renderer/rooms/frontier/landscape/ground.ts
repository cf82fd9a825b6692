/*
 * Draws the ground below the horizon and slides its rows at different speeds. For each depth a
 * whole-pixel shift is worked out here and kept in a texture one row high; the shader turns a
 * screen row into a depth, reads its shift and then fetches the ground's colour. The other setters
 * only change uniforms or the backdrop's place.
 */
import { Color, DataTexture, FloatType, RedFormat, type Scene } from "three";
import { ORDERED_DITHER } from "@/renderer/rooms/engine/shader-text";
import { DEPTHS, depthSpeed, type Terrain } from "@/renderer/rooms/frontier/layout";
import { type PixelRaster, pixelTexture } from "@/renderer/rooms/frontier/sprites/pixel-raster";
import { createBackdrop } from "./backdrop";
import { GROUND_MAP } from "./ground-picture";

export type Ground = Readonly<{
  layout(terrain: Terrain): void;
  /** How far the ground has passed at a depth, in whole pixels. */
  shiftAt(depth: number): number;
  setSun(x: number): void;
  /** The time by which the heat moves the air. */
  shimmer(time: number): void;
  travel(distance: number): void;
  dispose(): void;
}>;

export function createGround(scene: Scene, picture: PixelRaster): Ground {
  const map = pixelTexture(picture);
  const shiftOfRow = new Float32Array(GROUND_MAP.height);
  // The texture reads straight from this array, but changes reach the graphics card only after
  // needsUpdate is set.
  const shifts = new DataTexture(shiftOfRow, shiftOfRow.length, 1, RedFormat, FloatType);
  shifts.needsUpdate = true;
  const backdrop = createBackdrop(
    scene,
    DEPTHS.ground,
    {
      map: { value: map },
      shifts: { value: shifts },
      horizon: { value: 0 },
      stretch: { value: 1 },
      sunX: { value: 0 },
      glow: { value: new Color(0xffd49a) },
      shimmer: { value: 0 },
    },
    FRAGMENT,
  );
  const { uniforms } = backdrop;
  let travelled = 0;
  // Also handed out to callers, so that what stands on the ground can move by the same whole
  // pixels as the row beneath it.
  const shiftAt = (depth: number) => Math.floor(travelled * depthSpeed(depth));
  return {
    layout({ columns, horizon, stretch }) {
      backdrop.place(0, 0, columns, horizon);
      uniforms.horizon.value = horizon;
      uniforms.stretch.value = stretch;
    },
    shiftAt,
    setSun(x) {
      uniforms.sunX.value = Math.round(x);
    },
    shimmer(time) {
      uniforms.shimmer.value = time;
    },
    travel(distance) {
      if (distance === travelled) return;
      travelled = distance;
      for (let depth = 0; depth < shiftOfRow.length; depth++) {
        // Wrapped so that the numbers stay small; a 32-bit float loses whole pixels once they grow
        // very large.
        shiftOfRow[depth] = shiftAt(depth) % GROUND_MAP.width;
      }
      shifts.needsUpdate = true;
    },
    dispose() {
      backdrop.dispose();
      map.dispose();
      shifts.dispose();
    },
  };
}

/**
 * With a horizon of 300 and a stretch of 2, screen row 296 has depth floor(3.5 / 2) = 1. Depths
 * past the picture repeat its last row. Heat moves the five farthest rows by one pixel at most,
 * and the width is added because a shift of -1 would otherwise give a negative column. The sun's
 * glow ends at depth 16 and is dithered: a pixel takes the full tint or none.
 */
const FRAGMENT = /* glsl */ `
${ORDERED_DITHER}
uniform sampler2D map;
uniform sampler2D shifts;
uniform float horizon;
uniform float stretch;
uniform float sunX;
uniform vec3 glow;
uniform float shimmer;

void main() {
  vec2 pixel = floor(place);
  int depth = min(int(floor((horizon - 0.5 - pixel.y) / stretch)), ${GROUND_MAP.height - 1});
  if (depth < 0) discard;
  int shift = int(texelFetch(shifts, ivec2(depth, 0), 0).r + 0.5);
  if (depth < 5) shift += int(floor(0.9 * sin(5.0 * shimmer + 1.9 * float(depth)) + 0.5));
  int width = ${GROUND_MAP.width};
  vec3 colour = texelFetch(map, ivec2((int(pixel.x) + shift + width) % width, depth), 0).rgb;

  float glowing = exp(-pow((pixel.x + 0.5 - sunX) / 90.0, 2.0)) * max(0.0, 1.0 - float(depth) / 16.0);
  if (glowing > 0.9 * (ordered(pixel) + 0.53125) + 0.05) colour = mix(colour, glow, 0.35);
  gl_FragColor = vec4(colour, 1.0);
  #include <colorspace_fragment>
}
`;
