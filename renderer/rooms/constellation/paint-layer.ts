import {
  AdditiveBlending,
  CustomBlending,
  type IUniform,
  Mesh,
  NormalBlending,
  OneFactor,
  OneMinusSrcAlphaFactor,
  PlaneGeometry,
  type Scene,
  ShaderMaterial,
} from "three";
import { addDrawn } from "@/renderer/rooms/engine/scene-mesh";

export type Uniforms = Record<string, IUniform>;

/** "light" adds up. "glow" covers as much as its alpha says and adds its colour, which comes multiplied by it already. */
export type PaintMode = "over" | "light" | "glow";

export function paintMaterial(
  uniforms: Uniforms,
  vertexShader: string,
  fragmentShader: string,
  mode: PaintMode = "over",
): ShaderMaterial {
  return new ShaderMaterial({
    uniforms,
    vertexShader,
    fragmentShader,
    transparent: true,
    depthTest: false,
    depthWrite: false,
    ...BLENDINGS[mode],
  });
}

const BLENDINGS = {
  over: { blending: NormalBlending },
  light: { blending: AdditiveBlending },
  glow: { blending: CustomBlending, blendSrc: OneFactor, blendDst: OneMinusSrcAlphaFactor },
} as const;

export type PaintLayer = Readonly<{
  /** It paints this part of the picture. What it paints there doesn't depend on it. */
  cover(x0: number, y0: number, x1: number, y1: number): void;
  dispose(): void;
}>;

/** A shader that paints by the place in the picture, `vAt`. */
export function paintLayer(
  scene: Scene,
  order: number,
  uniforms: Uniforms,
  fragmentShader: string,
  mode: PaintMode = "over",
): PaintLayer {
  const material = paintMaterial(uniforms, WORLD_VERTEX, `varying vec2 vAt;\n${fragmentShader}`, mode);
  const mesh = new Mesh(new PlaneGeometry(), material);
  return {
    cover(x0, y0, x1, y1) {
      mesh.position.set((x0 + x1) / 2, (y0 + y1) / 2, 0);
      mesh.scale.set(Math.max(1, x1 - x0), Math.max(1, y1 - y0), 1);
    },
    dispose: addDrawn(scene, mesh, order),
  };
}

const WORLD_VERTEX = /* glsl */ `
varying vec2 vAt;
void main() {
  vec4 at = modelMatrix * vec4(position, 1.0);
  vAt = at.xy;
  gl_Position = projectionMatrix * viewMatrix * at;
}
`;
