/*
 * Fills the tank with points whose movement is worked out wholly in the vertex shader. Each has
 * four random numbers, written once, and the water's clock does the rest, so nothing is updated
 * here per frame. Motes that leave on one side come back on the other, which keeps their number
 * even.
 */
import { BufferAttribute, type Scene } from "three";
import { createPointCloud } from "@/renderer/rooms/engine/point-cloud";
import { TANK } from "./tank-measures";
import { WATER_PARS, type Water } from "./water";

/** Half of how far they lie to both sides. */
const ACROSS = 13;

/** Small things in the water that catch the light. */
export function createDriftingMotes(scene: Scene, water: Water, reducedMotion: boolean, count = 520) {
  const seeds = new Float32Array(4 * count);
  for (let index = 0; index < count; index++) {
    const [x, y, z] = [Math.random(), Math.random(), Math.random()];
    const depth = TANK.back + z * (TANK.glass - TANK.back);
    // The first three numbers are the starting place; the fourth, from 0 to 1, varies size, speed
    // and twinkle.
    seeds.set([(2 * x - 1) * ACROSS, y * TANK.surface, depth, Math.random()], 4 * index);
  }
  const { points, dispose } = createPointCloud(scene, {
    attributes: { seed: new BufferAttribute(seeds, 4) },
    uniforms: { ...water.uniforms, still: { value: reducedMotion ? 1 : 0 } },
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
  });
  // The attributes given here have no position, from which three would take the number of points,
  // so it is set by hand.
  points.geometry.setDrawRange(0, count);
  return { dispose };
}

/**
 * The shader text adds ".0" to ACROSS, so that must stay a whole number. An x of 13.5 wraps to
 * -12.5. With still at 1 the time is 0 and each mote keeps its place and brightness.
 */
const VERTEX = /* glsl */ `
${WATER_PARS}
attribute vec4 seed;
uniform float still;
varying float vTwinkle;
void main() {
  float t = waterTime * (1.0 - still);
  float w = seed.w;
  float x = seed.x + 0.6 * sin(0.11 * t + 6.28 * w) + 0.03 * t;
  vWater = vec3(
    mod(x + ${ACROSS}.0, ${2 * ACROSS}.0) - ${ACROSS}.0,
    mod(seed.y + t * (0.04 + 0.05 * w), surfaceY),
    seed.z + 0.4 * cos(0.09 * t + 4.0 * w)
  );
  vTwinkle = 0.55 + 0.45 * sin(t * (0.8 + w) + 40.0 * w);
  vec4 place = viewMatrix * vec4(vWater, 1.0);
  gl_PointSize = (1.2 + 2.2 * w) * 60.0 / -place.z;
  gl_Position = projectionMatrix * place;
}
`;

/**
 * Makes the square point a soft round dot, dimmed by the haze between it and the viewer.
 */
const FRAGMENT = /* glsl */ `
${WATER_PARS}
varying float vTwinkle;
void main() {
  float r = 2.0 * distance(gl_PointCoord, vec2(0.5));
  float light = (1.0 - smoothstep(0.2, 1.0, r)) * vTwinkle * 0.5;
  gl_FragColor = vec4(vec3(0.75, 0.95, 1.0) * light * exp(-1.1 * hazeDensity * waterPath(vWater)), 1.0);
}
`;
