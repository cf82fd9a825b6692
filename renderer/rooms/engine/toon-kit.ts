import {
  BackSide,
  type ColorRepresentation,
  DataTexture,
  LinearFilter,
  type Material,
  MeshToonMaterial,
  NearestFilter,
  RedFormat,
  ShaderMaterial,
  Vector2,
} from "three";
import { glslVec3 } from "./shader-text";

export type ToonKit = Readonly<{
  /** Drawn once more with it, a mesh gets a line around it. */
  outline: Material;
  /** The material is the caller's. */
  paint(color: ColorRepresentation, name?: string): MeshToonMaterial;
  /** The line is one pixel of this size wide. */
  resize(width: number, height: number): void;
  dispose(): void;
}>;

/** Things in a few flat shades, from dark to lit, with a line around them. */
export function toonKit({
  outline: outlineColor,
  steps = [92, 168, 255],
}: Readonly<{ outline: ColorRepresentation; steps?: readonly number[] }>): ToonKit {
  const gradient = rampOf(steps, NearestFilter);
  const resolution = new Vector2(1, 1);
  const outline = new ShaderMaterial({
    side: BackSide,
    uniforms: { resolution: { value: resolution } },
    vertexShader: OUTLINE_VERTEX,
    fragmentShader: `void main() { gl_FragColor = vec4(${glslVec3(outlineColor)}, 1.0); }`,
  });
  return {
    outline,
    paint: (color, name = "") => new MeshToonMaterial({ name, color, gradientMap: gradient }),
    resize: (width, height) => void resolution.set(width, height),
    dispose() {
      outline.dispose();
      gradient.dispose();
    },
  };
}

const RAMP_TEXELS = 64;

/**
 * The gradient map of a toon material whose light falls off softly. `terminator` is where on the way from the dark side
 * to the lit one it does, `softness` how much of that way it takes, and `shade` how bright the dark side stays.
 */
export function toonGradient({
  terminator,
  softness,
  shade,
}: Readonly<{ terminator: number; softness: number; shade: number }>): DataTexture {
  const steps = Array.from({ length: RAMP_TEXELS }, (_, index) => {
    const at = (index + 0.5) / RAMP_TEXELS;
    const way = Math.min(1, Math.max(0, (at - terminator) / softness + 0.5));
    return 255 * (shade + (1 - shade) * way * way * (3 - 2 * way));
  });
  return rampOf(steps, LinearFilter);
}

function rampOf(steps: readonly number[], filter: typeof NearestFilter | typeof LinearFilter): DataTexture {
  const ramp = new DataTexture(Uint8Array.from(steps), steps.length, 1, RedFormat);
  ramp.minFilter = filter;
  ramp.magFilter = filter;
  ramp.needsUpdate = true;
  return ramp;
}

const OUTLINE_VERTEX = /* glsl */ `
#include <common>
#include <skinning_pars_vertex>
uniform vec2 resolution;
void main() {
  #include <beginnormal_vertex>
  #include <skinbase_vertex>
  #include <skinnormal_vertex>
  #include <begin_vertex>
  #include <skinning_vertex>
  #include <project_vertex>
  vec2 outward = normalize((normalMatrix * objectNormal).xy + 0.00001);
  gl_Position.xy += outward * 2.0 / resolution * gl_Position.w;
}
`;
