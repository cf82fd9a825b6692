import type { Scene, Texture } from "three";
import { paintMaterial } from "./paint-layer";
import { createRectangleSet } from "./rectangle-set";

/** A part of a painting, as shares of it, from its lower left corner. */
export type CutOut = Readonly<{ u: number; v: number; width: number; height: number }>;

/** Where the middle of its foot stands. A negative width mirrors it. */
type Foot = Readonly<{ x: number; y: number; width: number; height: number }>;

type Look = readonly [number, number, number, number];

export type SpriteSheet = Readonly<{
  place(index: number, cutOut: CutOut, foot: Foot, look?: Look): void;
  dispose(): void;
}>;

const PLAIN: Look = [0, 0, 0, 0];

/** Cut-outs of one painting. `snippet` may change their `colour`, by the place in the cut-out, `vUv`, and by `vLook`. */
export function spriteSheetLayer(
  scene: Scene,
  sheet: Texture,
  count: number,
  order: number,
  snippet: string,
): SpriteSheet {
  const material = paintMaterial({ sheet: { value: sheet } }, VERTEX, fragmentWith(snippet), "glow");
  const sprites = createRectangleSet(scene, order, count, ["rect", "place", "look"], material);
  return {
    place(index, { u, v, width, height }, foot, look = PLAIN) {
      sprites.write("rect", index, u, v, width, height);
      sprites.write("place", index, foot.x, foot.y, foot.width, foot.height);
      sprites.write("look", index, ...look);
      sprites.show(count);
    },
    dispose: sprites.dispose,
  };
}

const VERTEX = /* glsl */ `
attribute vec4 rect;
attribute vec4 place;
attribute vec4 look;
varying vec2 vUv;
varying vec2 vSheet;
varying vec4 vLook;
void main() {
  vUv = uv;
  vSheet = rect.xy + vec2(place.z < 0.0 ? 1.0 - uv.x : uv.x, uv.y) * rect.zw;
  vLook = look;
  vec2 at = place.xy + vec2(position.x * abs(place.z), (position.y + 0.5) * place.w);
  gl_Position = projectionMatrix * viewMatrix * vec4(at, 0.0, 1.0);
}
`;

const fragmentWith = (snippet: string) => /* glsl */ `
uniform sampler2D sheet;
varying vec2 vUv;
varying vec2 vSheet;
varying vec4 vLook;
void main() {
  vec4 painted = texture2D(sheet, vSheet);
  vec3 colour = painted.rgb;
  ${snippet}
  gl_FragColor = vec4(colour * painted.a, painted.a);
}
`;
