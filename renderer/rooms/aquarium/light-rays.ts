/*
 * Draws every shaft of light as an instance of one flat strip, with place, shape and strength as
 * attributes of the instance. The last instance is the speaker's: aim and the strength setter
 * write to its slot and flag the attribute for upload, while the sunlit ones keep what they got at
 * the start. The vertex shader stretches the strip along its direction and turns it to the camera,
 * and the fragment shader fades it and adds it to the picture.
 */
import {
  AdditiveBlending,
  BufferAttribute,
  Color,
  DoubleSide,
  DynamicDrawUsage,
  InstancedBufferAttribute,
  InstancedBufferGeometry,
  type Scene,
  ShaderMaterial,
  Vector3,
} from "three";
import { addSceneMesh } from "@/renderer/rooms/engine/scene-mesh";
import { SUN_DIRECTION, TANK } from "./tank-measures";
import { WATER_PARS, type Water } from "./water";

export type Shaft = Readonly<{
  top: Vector3;
  length: number;
  /** At the surface and at its end. */
  widths: readonly [number, number];
}>;

/**
 * The rows let the strip bend towards the camera along its length, since its sideways direction is
 * worked out anew at each corner.
 */
const ROWS = 15;
/** A seed below 0 marks the one that follows the speaker. */
const SPEAKER_SHAPE = [9.8, 0.9, 2.4, -9.7] as const;

/** Shafts of sunlight, and one more that falls on whoever speaks. */
export function createLightRays(scene: Scene, water: Water, shafts: readonly Shaft[]) {
  const speaker = shafts.length;
  const tops = new Float32Array(3 * (speaker + 1));
  const shapes = new Float32Array(4 * (speaker + 1));
  // Starts out as zeros, so the speaker's shaft adds no light until its strength is set.
  const strengths = new Float32Array(speaker + 1);
  shafts.forEach(({ top, length, widths }, index) => {
    top.toArray(tops, 3 * index);
    // Length, width at the top, width at the end, seed. These seeds must not fall below 0, or the
    // shaft would take the speaker's direction; multiples of 1.618 keep the flickers out of step.
    shapes.set([length, ...widths, 1.618 * index], 4 * index);
    strengths[index] = 1;
  });
  shapes.set(SPEAKER_SHAPE, 4 * speaker);

  const geometry = createStrip();
  geometry.instanceCount = speaker + 1;
  const changing = (values: Float32Array, size: number) =>
    new InstancedBufferAttribute(values, size).setUsage(DynamicDrawUsage);
  const top = changing(tops, 3);
  const shape = changing(shapes, 4);
  const strength = changing(strengths, 1);
  geometry.setAttribute("rayTop", top);
  geometry.setAttribute("rayShape", shape);
  geometry.setAttribute("rayStrength", strength);

  // The uniform holds this very vector, so aim changes it in place; a new vector would not reach
  // the shader.
  const speakerDirection = new Vector3(0, -1, 0);
  const material = new ShaderMaterial({
    uniforms: {
      ...water.uniforms,
      rayDirection: { value: SUN_DIRECTION.clone().negate() },
      speakerDirection: { value: speakerDirection },
      rayColor: { value: new Color("#BFF4FF").multiplyScalar(0.34) },
    },
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
    blending: AdditiveBlending,
    side: DoubleSide,
    transparent: true,
    depthWrite: false,
  });
  const { dispose } = addSceneMesh(scene, geometry, material, 2);

  return {
    /** Steeply from just above and behind, and a little past it. */
    aim({ x, y, z }: Vector3): void {
      top.setXYZ(speaker, x - 0.6, TANK.surface, z - 0.3);
      // The line starts 0.6 and 0.3 to the side and passes 0.6 below the point. For a point 4
      // under the surface the way there is about 4.65 long and the shaft 1.15 * 4 + 1.2 = 5.8, so
      // it ends a little beyond.
      speakerDirection.set(0.6, y - TANK.surface - 0.6, 0.3).normalize();
      shape.setX(speaker, 1.15 * (TANK.surface - y) + 1.2);
      top.needsUpdate = true;
      shape.needsUpdate = true;
    },
    /** Of the speaker's shaft. */
    set strength(value: number) {
      strength.setX(speaker, value);
      strength.needsUpdate = true;
    },
    dispose,
  };
}

/** From the surface (y = 0) to the end of the light (y = 1). */
function createStrip(): InstancedBufferGeometry {
  const corners = [];
  const triangles = [];
  for (let row = 0; row < ROWS; row++) {
    const along = row / (ROWS - 1);
    corners.push(-0.5, along, 0, 0.5, along, 0);
    const first = 2 * row;
    // Two triangles join a row to the next, so the last row starts none: 15 rows give 28
    // triangles.
    if (row < ROWS - 1) triangles.push(first, first + 1, first + 2, first + 1, first + 3, first + 2);
  }
  const strip = new InstancedBufferGeometry();
  strip.setAttribute("position", new BufferAttribute(Float32Array.from(corners), 3));
  strip.setIndex(triangles);
  return strip;
}

/**
 * Corners are computed straight in world space without the model matrix, so moving the mesh would
 * not move the light. The cross product with the view direction gives a sideways axis that shows
 * the strip's broad side to the camera.
 */
const VERTEX = /* glsl */ `
${WATER_PARS}
attribute vec3 rayTop;
attribute vec4 rayShape;
attribute float rayStrength;
uniform vec3 rayDirection;
uniform vec3 speakerDirection;
varying vec2 vRay;
varying vec2 vSeedAndStrength;
void main() {
  vec3 direction = rayShape.w < 0.0 ? speakerDirection : rayDirection;
  vec3 axis = rayTop + direction * position.y * rayShape.x;
  vec3 side = normalize(cross(direction, cameraPosition - axis));
  vWater = axis + side * position.x * mix(rayShape.y, rayShape.z, position.y);
  vRay = position.xy;
  vSeedAndStrength = vec2(rayShape.w, rayStrength);
  gl_Position = projectionMatrix * viewMatrix * vec4(vWater, 1.0);
}
`;

/**
 * Brightness across is (1 - 4x²)², which is 1 in the middle, about 0.56 at x = 0.25 and 0 at both
 * edges, so no hard border shows. The seed's sign is just a mark, hence the abs. Halfway down, a
 * fade of 0.7 leaves about 0.62 of the light and 1.4 about 0.38. The flicker stays between 0.24
 * and 1.
 */
const FRAGMENT = /* glsl */ `
${WATER_PARS}
uniform vec3 rayColor;
varying vec2 vRay;
varying vec2 vSeedAndStrength;
void main() {
  float x = vRay.x;
  float v = vRay.y;
  float seed = abs(vSeedAndStrength.x);
  float across = 1.0 - 4.0 * x * x;
  across *= across;
  // The speaker's is still bright where it falls on them.
  float fade = vSeedAndStrength.x < 0.0 ? 0.7 : 1.4;
  float fall = pow(1.0 - v, fade) * smoothstep(0.0, 0.08, v);
  float flicker = 0.62 + 0.38 * sin(waterTime * (0.5 + 0.4 * fract(seed)) + 7.0 * seed)
    * sin(0.31 * waterTime + 3.0 * seed + 2.0 * v);
  float streaks = texture2D(causticMap, vec2(0.24 * x + 0.37 * seed, 0.18 * v - 0.012 * waterTime)).g;
  float far = exp(-0.6 * hazeDensity * waterPath(vWater));
  gl_FragColor = vec4(rayColor * across * fall * flicker * (0.55 + 0.9 * streaks) * vSeedAndStrength.y * far, 1.0);
}
`;
