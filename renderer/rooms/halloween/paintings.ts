import { type IUniform, ShaderMaterial, type Texture } from "three";
import { loadAll } from "@/renderer/rooms/engine/load-all";
import { loadPicture } from "@/renderer/rooms/engine/load-files";
import { glslVec3, UV_VERTEX } from "@/renderer/rooms/engine/shader-text";
import cloudsUrl from "./files/clouds.webp?url";
import hillsUrl from "./files/hills.webp?url";
import houseUrl from "./files/house.webp?url";
import treeUrl from "./files/tree.webp?url";
import { NIGHT_AIR } from "./palette";

/** A spot on a painting, as shares of its width from the left and of its height from the foot. */
export type Feature = Readonly<{ u: number; v: number }>;
export type WindowFeature = Feature & Readonly<{ width: number; height: number }>;

/** Where things are in the paintings; `aspect` is the width for a height of 1. */
export const HOUSE_PAINTING = {
  aspect: 0.843,
  /** The last is the lamp's, at the top. */
  windows: [
    { u: 0.694, v: 0.256, width: 0.07, height: 0.075 },
    { u: 0.395, v: 0.276, width: 0.072, height: 0.098 },
    { u: 0.644, v: 0.512, width: 0.064, height: 0.09 },
    { u: 0.419, v: 0.552, width: 0.068, height: 0.086 },
    { u: 0.526, v: 0.755, width: 0.048, height: 0.056 },
  ] as readonly WindowFeature[],
  chimney: { u: 0.283, v: 0.984 },
  /** The cat sits there. */
  ridge: { u: 0.395, v: 0.863 },
  /** The bats come out of it. */
  turret: { u: 0.79, v: 0.75 },
} as const;

export const TREE_PAINTING = { aspect: 1.008, knotHole: { u: 0.642, v: 0.654 } } as const;

export const HILLS_ASPECT = 7.438;

export type Paintings = Readonly<{
  house: Texture;
  tree: Texture;
  clouds: Texture;
  hills: Texture;
  dispose(): void;
}>;

export async function loadPaintings(signal: AbortSignal): Promise<Paintings> {
  const paintings = await loadAll(signal, [
    loadPicture(houseUrl, signal),
    loadPicture(treeUrl, signal),
    loadPicture(cloudsUrl, signal),
    loadPicture(hillsUrl, signal),
  ]);
  const [house, tree, clouds, hills] = paintings;
  return {
    house,
    tree,
    clouds,
    hills,
    dispose() {
      for (const painting of paintings) painting.dispose();
    },
  };
}

/** On a card of this height that stands on the middle of its foot. */
export function spotOnCard({ u, v }: Feature, aspect: number, height: number): { x: number; y: number } {
  return { x: (u - 0.5) * height * aspect, y: v * height };
}

/** A painting that stands in the night air, which leaves its warm strokes clear. */
export function paintedCutoutMaterial(painting: Texture, haze: number): ShaderMaterial {
  const uniforms: Record<string, IUniform> = { map: { value: painting }, haze: { value: haze } };
  return new ShaderMaterial({
    uniforms,
    transparent: true,
    depthWrite: false,
    vertexShader: UV_VERTEX,
    fragmentShader: /* glsl */ `
      uniform sampler2D map;
      uniform float haze;
      varying vec2 at;
      void main() {
        vec4 painted = texture2D(map, at);
        if (painted.a < 0.02) discard;
        float warm = smoothstep(0.3, 0.5, painted.r - painted.b);
        vec3 colour = painted.rgb * (1.0 + 0.7 * warm);
        float air = haze * (0.4 + 0.6 * (1.0 - smoothstep(0.0, 0.3, at.y))) * (1.0 - warm);
        gl_FragColor = vec4(mix(colour, ${glslVec3(NIGHT_AIR.far)}, air), painted.a);
      }
    `,
  });
}
