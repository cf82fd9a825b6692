/*
 * Draws a swarm of glowing points whose flight is worked out in the vertex shader: the attributes
 * are scattered once, and afterwards only uniforms change. Each `frame` writes the clock and eases
 * two pulls, one toward the fire and one toward the perches, which the shader blends over the free
 * wandering. `gather` merely notes a deadline and a place, so nothing moves before the next
 * `frame`.
 */
import { type BufferAttribute, Float32BufferAttribute, MathUtils, type Scene, Vector3, Vector4 } from "three";
import { smoothing } from "@/renderer/rooms/engine/easing";
import { createPointCloud } from "@/renderer/rooms/engine/point-cloud";
import { glslVec3 } from "@/renderer/rooms/engine/shader-text";
import { unitHash } from "./unit-hash";

export type FireflySettings = Readonly<{
  count: number;
  /**
   * `across` is half the width: 7 spreads the swarm over x from -7 to 7. The wandering is added on
   * top, so a firefly can leave the field a little.
   */
  field: Readonly<{ across: number; back: number; front: number; low: number; high: number }>;
  glow: string;
  size: number;
  /** How far they wander. */
  loop: number;
  /** How often they glow. */
  pace: number;
}>;

export const FIREFLIES: FireflySettings = {
  count: 26,
  field: { across: 7, back: -4.5, front: 2.6, low: 0.25, high: 2.3 },
  glow: "#E9FF9C",
  size: 1,
  loop: 1,
  pace: 1,
};

/** Pale lights far out over the meadow. */
export const WISPS: FireflySettings = {
  count: 3,
  field: { across: 22, back: -55, front: -32, low: 0.6, high: 1.6 },
  glow: "#A8E6FF",
  size: 5,
  loop: 4,
  pace: 0.35,
};

export type Fireflies = Readonly<{
  /** Has them dance around the fire for a while. */
  gather(time: number, fire: Vector3): void;
  /** One sits over each of the first four perches. */
  frame(time: number, dt: number, perches?: readonly Vector3[]): void;
  resize(pixelRatio: number): void;
  dispose(): void;
}>;

/**
 * Sizes the uniform array, the easing state and the shader's array alike. A firefly goes to the
 * perch with its own index, so a swarm of three leaves the fourth perch empty.
 */
export const PERCHES = 4;
const GATHERING_S = 5;
const STILL_TIME = 2;

export function createFireflies(scene: Scene, reducedMotion: boolean, settings: FireflySettings): Fireflies {
  const uniforms = {
    time: { value: 0 },
    scale: { value: 10 },
    gather: { value: 0 },
    fire: { value: new Vector3() },
    perches: { value: Array.from({ length: PERCHES }, () => new Vector4()) },
  };
  const { dispose } = createPointCloud(scene, {
    attributes: scatterSwarm(settings),
    uniforms,
    vertexShader: vertexShader(settings),
    fragmentShader: fragmentShader(settings),
  });
  const perched = new Float32Array(PERCHES);
  let gatheredUntil = Number.NEGATIVE_INFINITY;
  let gathered = 0;

  return {
    gather(time, fire) {
      // Must be on the same clock as `frame`. A second call while they dance moves the deadline
      // instead of adding to it.
      gatheredUntil = time + GATHERING_S;
      uniforms.fire.value.copy(fire);
    },
    frame(time, dt, perches = []) {
      uniforms.time.value = reducedMotion ? STILL_TIME : time;
      // An ease of 1 jumps to the goal at once, so with reduced motion they change place without
      // any flight between.
      const ease = reducedMotion ? 1 : smoothing(1.6, dt);
      // Covers a share of what is left: with an ease of 0.1 it goes 0, 0.1, 0.19. Starting from
      // the present value, a gathering cut short or renewed never jumps.
      gathered += ((time < gatheredUntil ? 1 : 0) - gathered) * ease;
      uniforms.gather.value = MathUtils.smoothstep(gathered, 0, 1);
      for (const [index, slot] of uniforms.perches.value.entries()) {
        const perch = perches[index];
        const before = perched[index] as number;
        const amount = before + ((perch ? 1 : 0) - before) * ease;
        perched[index] = amount;
        // Without a perch it drifts back from where that was.
        if (perch) slot.set(perch.x, perch.y, perch.z, 0);
        // Has to come after `set`, which zeroes the weight.
        slot.w = MathUtils.smoothstep(amount, 0, 1);
      }
    },
    resize(pixelRatio) {
      uniforms.scale.value = 10 * pixelRatio;
    },
    dispose,
  };
}

function scatterSwarm({ count, field }: FireflySettings): Record<string, BufferAttribute> {
  const { across, back, front, low, high } = field;
  const positions: number[] = [];
  const looks: number[] = [];
  for (let index = 0; index < count; index++) {
    // Five draws for each firefly, without overlap: index 0 hashes 1 to 5, index 1 hashes 6 to 10.
    // A sixth draw would need a wider stride.
    const draw = (place: number) => unitHash(5 * index + place);
    positions.push(
      2 * across * (draw(1) - 0.5),
      low + (high - low) * draw(2),
      back + (front - back) * draw(3),
    );
    looks.push(100 * draw(4), 0.6 + 0.8 * draw(5), index);
  }
  return {
    position: new Float32BufferAttribute(positions, 3),
    look: new Float32BufferAttribute(looks, 3),
  };
}

/**
 * `toFixed` keeps a decimal point in the text, since GLSL would read a bare 1 as an integer and
 * refuse to multiply it with a vector. The perch is mixed in after the fire, so a perched firefly
 * stays put while the others dance. Dividing by the depth shrinks far points: size 1 at pixel
 * ratio 1 and depth 8 gives 16 * 10 / 8 = 20 pixels. Depths below 1 count as 1, which keeps near
 * points from growing without end.
 */
const vertexShader = ({ loop, pace, size }: FireflySettings) => /* glsl */ `
/** A number to differ by, how quick it is, and which one. */
attribute vec3 look;
uniform float time;
uniform float scale;
uniform float gather;
uniform vec3 fire;
uniform vec4 perches[${PERCHES}];
varying float glow;
void main() {
  float s = look.x;
  float p = look.y;
  vec3 at = position + ${loop.toFixed(2)} * vec3(
    0.45 * sin(0.31 * p * time + s),
    0.22 * sin(0.47 * p * time + 1.7 * s),
    0.35 * cos(0.27 * p * time + 2.3 * s)
  );
  glow = pow(max(0.0, sin(0.6 * ${pace.toFixed(2)} * p * time + 3.1 * s)), 3.0);

  float turn = 1.6 * time + s;
  float bob = 0.5 + 0.5 * sin(2.1 * p * time + 5.0 * s);
  float radius = 1.05 * (1.0 - 0.3 * bob);
  at = mix(at, fire + vec3(radius * cos(turn), 0.5 + 1.2 * bob, radius * sin(turn)), gather);
  glow = mix(glow, 0.75 + 0.25 * sin(2.0 * turn), gather);

  float growth = 1.0;
  int index = int(look.z + 0.5);
  if (index < ${PERCHES}) {
    vec4 perch = perches[index];
    at = mix(at, perch.xyz + vec3(0.04 * sin(3.0 * time + s), 0.05 * sin(2.3 * time + s), 0.0), perch.w);
    glow = mix(glow, 1.15 + 0.2 * sin(2.0 * time + s), perch.w);
    growth += 0.8 * perch.w;
  }
  vec4 viewed = viewMatrix * vec4(at, 1.0);
  gl_Position = projectionMatrix * viewed;
  gl_PointSize = ${(16 * size).toFixed(1)} * growth * scale / max(1.0, -viewed.z);
}
`;

/**
 * `r` is 0 in the middle and 1 at the rim, and the corners beyond are discarded. Alpha stays 1, so
 * the fading lies in the colour alone; the middle reaches 2.55 times the glow colour before the
 * pulse is applied.
 */
const fragmentShader = ({ glow }: FireflySettings) => /* glsl */ `
varying float glow;
void main() {
  float r = 2.0 * length(gl_PointCoord - 0.5);
  if (r > 1.0) discard;
  float core = 1.0 - smoothstep(0.0, 0.35, r);
  float halo = 1.0 - smoothstep(0.2, 1.0, r);
  gl_FragColor = vec4(${glslVec3(glow)} * (2.2 * core + 0.35 * halo) * glow, 1.0);
}
`;
