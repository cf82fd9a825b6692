/*
 * Draws every bubble in one instanced call from a fixed set of slots. A caller emits a bubble into
 * a free slot, and each tick moves the live ones and writes their place and width straight into
 * the instance matrices, which the vertex shader reads to build quads that face the camera.
 * Nothing emitted is seen before the next tick. A slot becomes free again when its bubble nears
 * the surface.
 */
import {
  AdditiveBlending,
  Color,
  DynamicDrawUsage,
  InstancedMesh,
  PlaneGeometry,
  type Scene,
  ShaderMaterial,
  type Vector3,
} from "three";
import { smoothing } from "@/renderer/rooms/engine/easing";
import { TANK } from "./tank-measures";
import { WATER_PARS, type Water } from "./water";

export type BubblePool = ReturnType<typeof createBubblePool>;

type Bubble = {
  isLive: boolean;
  x: number;
  y: number;
  z: number;
  rise: number;
  /** Across. */
  size: number;
  age: number;
  /**
   * Wobble and sway belong to the slot and outlast its bubbles, so that neighbours do not swing in
   * step. Slot 1 has a sway of 0.6 + 0.8 * 0.37 = 0.896, slot 3 one of 0.688.
   */
  readonly wobble: number;
  readonly sway: number;
};

/** All bubbles of the room, whoever blows them. Those that find no room are left out. */
export function createBubblePool(scene: Scene, water: Water, capacity = 240) {
  const bubbles = Array.from(
    { length: capacity },
    (_, index): Bubble => ({
      isLive: false,
      x: 0,
      y: 0,
      z: 0,
      rise: 0,
      size: 0,
      age: 0,
      wobble: 2.17 * index,
      sway: 0.6 + 0.8 * ((0.37 * index) % 1),
    }),
  );
  const geometry = new PlaneGeometry(1, 1);
  const material = new ShaderMaterial({
    uniforms: { ...water.uniforms, tint: { value: new Color("#D9FBFF") } },
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
    blending: AdditiveBlending,
    transparent: true,
    depthWrite: false,
  });
  const mesh = new InstancedMesh(geometry, material, capacity);
  mesh.instanceMatrix.setUsage(DynamicDrawUsage);
  // With a width of zero, a slot that has never been used collapses to a point and stays unseen.
  mesh.instanceMatrix.array.fill(0);
  mesh.renderOrder = 3;
  // The shader spreads the bubbles over the tank and they move each tick, so bounds worked out
  // once could hide them wrongly.
  mesh.frustumCulled = false;
  scene.add(mesh);
  let cursor = 0;

  /** Only the places and sizes in the matrix are used. */
  function draw(index: number, bubble: Bubble, across: number): void {
    const matrix = mesh.instanceMatrix.array;
    const at = 16 * index;
    matrix[at] = matrix[at + 5] = matrix[at + 10] = across;
    matrix[at + 12] = bubble.x;
    matrix[at + 13] = bubble.y;
    matrix[at + 14] = bubble.z;
    matrix[at + 15] = 1;
  }

  return {
    emit(position: Vector3, size: number, rise = 0.5): void {
      // The search goes on from the last slot used and looks at each slot once at most. If all are
      // live, the new bubble is dropped and no old one is cut short.
      for (let tries = 0; tries < capacity; tries++) {
        const bubble = bubbles[cursor] as Bubble;
        cursor = (cursor + 1) % capacity;
        if (bubble.isLive) continue;
        const { x, y, z } = position;
        // The coordinates are copied as numbers, so the caller may use its vector again at once.
        Object.assign(bubble, { isLive: true, x, y, z, rise, size, age: 0 });
        return;
      }
    },
    tick(dt: number): void {
      for (let index = 0; index < capacity; index++) {
        const bubble = bubbles[index] as Bubble;
        // A bubble that ends in this tick is still drawn once, with width 0. That wipes it from
        // the matrix, as later ticks skip its slot.
        if (bubble.isLive) draw(index, bubble, rise(bubble, dt));
      }
      mesh.instanceMatrix.needsUpdate = true;
    },
    dispose() {
      scene.remove(mesh);
      mesh.dispose();
      geometry.dispose();
      material.dispose();
    },
  };
}

/** Returns how large it is seen: it swells in, and is gone as it reaches the surface. */
function rise(bubble: Bubble, dt: number): number {
  const { size, sway, wobble } = bubble;
  bubble.age += dt;
  // Larger bubbles rise faster: a size of 0.05 tends to a speed of 1.35, one of 0.025 to 1.125.
  const terminal = 0.9 + 9 * size;
  bubble.rise += (terminal - bubble.rise) * smoothing(1.8, dt);
  bubble.y += bubble.rise * dt;
  const wave = Math.sin(7 * sway * bubble.age + wobble);
  bubble.x += 2.2 * wave * size * dt;
  bubble.z += 1.2 * Math.cos(5 * bubble.age + wobble) * size * dt;
  // The width grows from nothing in the first 0.125 seconds and shrinks over the last 0.25 of
  // headroom, so no bubble pops in or out.
  const headroom = TANK.surface - 0.1 - bubble.y;
  bubble.isLive = headroom > 0;
  return bubble.isLive
    ? size * Math.min(1, 8 * bubble.age) * Math.min(1, headroom / 0.25) * (1 + 0.06 * wave)
    : 0;
}

/**
 * The corner is added after the view matrix, which keeps the quad facing the camera. Only the
 * first and last columns of the instance matrix are read, for width and centre.
 */
const VERTEX = /* glsl */ `
${WATER_PARS}
varying vec2 vQuad;
void main() {
  vWater = instanceMatrix[3].xyz;
  vQuad = position.xy * 2.0;
  vec4 centre = viewMatrix * vec4(vWater, 1.0);
  centre.xy += position.xy * instanceMatrix[0].x;
  gl_Position = projectionMatrix * centre;
}
`;

/**
 * Blending adds light, so haze dims the colour itself and alpha can stay at 1. Corners beyond the
 * circle are discarded.
 */
const FRAGMENT = /* glsl */ `
${WATER_PARS}
uniform vec3 tint;
varying vec2 vQuad;
void main() {
  float r = length(vQuad);
  if (r > 1.0) discard;
  float rim = smoothstep(0.55, 0.96, r) * (1.0 - smoothstep(0.94, 1.0, r));
  float glint = 1.0 - smoothstep(0.0, 0.26, distance(vQuad, vec2(-0.34, 0.38)));
  float small = 1.0 - smoothstep(0.0, 0.12, distance(vQuad, vec2(0.36, -0.4)));
  vec3 color = tint * (0.75 * rim + 0.06) + 1.6 * glint * glint + 0.5 * small;
  gl_FragColor = vec4(color * exp(-0.8 * hazeDensity * waterPath(vWater)), 1.0);
}
`;
