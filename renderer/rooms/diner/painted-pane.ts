/*
 * Makes a flat pane whose picture is a piece of GLSL given by the caller. The piece is pasted into
 * `main` after the shared colours and shape helpers, so it can use these and the caller's uniforms
 * by name. The caller keeps the uniform objects and animates the picture by changing their values.
 */
import { type IUniform, Mesh, PlaneGeometry, ShaderMaterial } from "three";
import { glslVec3, UV_VERTEX } from "@/renderer/rooms/engine/shader-text";
import { SCENERY_COLOURS } from "./colours";
import { SCENE_GLSL } from "./scene-shader";

/** A small scene behind an opening, drawn in hard shapes. `paint` has `p`, in heights of the pane, and writes `color`. */
export function paintedPane(
  width: number,
  height: number,
  uniforms: Readonly<Record<string, IUniform>>,
  paint: string,
) {
  const geometry = new PlaneGeometry(width, height);
  // Each uniform is declared as a float under its own key, so a key must be a valid GLSL name and
  // its value a number. `aspect` is taken, as it is declared below.
  const declared = Object.keys(uniforms).map((name) => `uniform float ${name};`);
  const material = new ShaderMaterial({
    uniforms: { ...uniforms, aspect: { value: width / height } },
    vertexShader: UV_VERTEX,
    fragmentShader: /* glsl */ `
      ${declared.join("\n")}
      ${PARS}
      void main() {
        vec2 p = vec2(at.x * aspect, at.y);
        ${paint}
      }
    `,
  });
  const mesh = new Mesh(geometry, material);
  return {
    mesh,
    dispose(): void {
      mesh.removeFromParent();
      geometry.dispose();
      material.dispose();
    },
  };
}

const { glow, amber, umber, deep } = SCENERY_COLOURS;

/**
 * The shape helpers give a distance that is negative inside, in heights of the pane. On a pane
 * twice as wide as high, `p.x` runs from 0 to 2 and `p.y` from 0 to 1, so circles stay round.
 */
const PARS = /* glsl */ `
#define PI 3.141592653589793
uniform float aspect;
varying vec2 at;
${SCENE_GLSL}
const vec3 GLOW = ${glslVec3(glow)};
const vec3 AMBER = ${glslVec3(amber)};
const vec3 UMBER = ${glslVec3(umber)};
const vec3 DEEP = ${glslVec3(deep)};
float box(vec2 p, vec2 middle, vec2 halfSize) {
  vec2 d = abs(p - middle) - halfSize;
  return max(d.x, d.y);
}
float softBox(vec2 p, vec2 middle, vec2 halfSize, float grown) {
  return length(max(abs(p - middle) - halfSize, 0.0)) - grown;
}
float oval(vec2 p, vec2 middle, vec2 radii) {
  return (length((p - middle) / radii) - 1.0) * min(radii.x, radii.y);
}
`;
