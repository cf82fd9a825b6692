import { type IUniform, Vector3 } from "three";

/** The sun stands high on the left, behind whoever looks. */
export const SUN_DIRECTION: Readonly<Vector3> = new Vector3(-0.55, 0.78, 0.42).normalize();

/** The direction as a constant of a shader. */
export function glslSun(digits: number): string {
  return `vec3(${SUN_DIRECTION.toArray()
    .map((part) => part.toFixed(digits))
    .join(", ")})`;
}

export type LightUniforms = Readonly<{
  /** How much its person holds the floor. */
  glow: IUniform<number>;
  afternoon: IUniform<number>;
  /** Of a cloud over it. */
  shade: IUniform<number>;
}>;

export function createLightUniforms(): LightUniforms {
  return { glow: { value: 0 }, afternoon: { value: 0 }, shade: { value: 0 } };
}

/**
 * `paintLight(colour, normal, through, boost)` for a material with the light's uniforms. `through` is how much sun shines
 * through from behind, and `boost` how much of the glow the part takes.
 */
export const PAINT_LIGHT = /* glsl */ `
uniform float glow;
uniform float afternoon;
uniform float shade;
vec3 paintLight(vec3 colour, vec3 normal, float through, float boost) {
  float facing = dot(normal, ${glslSun(4)});
  float light = max(smoothstep(-0.04, 0.2, facing), through * smoothstep(0.0, 0.4, -facing) * 0.9);
  vec3 lit = colour * mix(vec3(1.05, 1.02, 0.96), vec3(1.16, 0.99, 0.78), afternoon);
  vec3 painted = mix(colour * vec3(0.62, 0.68, 0.86), lit, light) + colour * 0.07 * normal.y;
  painted = mix(painted, lit * vec3(1.16, 1.08, 0.9) + vec3(0.04, 0.03, 0.0), 0.55 * glow * boost);
  return painted * mix(vec3(1.0), vec3(0.78, 0.82, 0.93), shade);
}
`;
