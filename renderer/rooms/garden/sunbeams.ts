/*
 * Lets beams of sunlight fall on plants that are lit, with motes rising in them. `shine` packs the
 * lit plants to the front and writes each foot twice, into an instanced attribute for the beams
 * and into uniform arrays for the motes, so both must be filled in the same order. The shaders
 * then turn the strips and motes to the camera and move them by the clock. Under reduced motion
 * the clock stands still and the motes stay hidden, but the beams remain.
 */
import {
  AdditiveBlending,
  type BufferGeometry,
  DoubleSide,
  PlaneGeometry,
  type Scene,
  ShaderMaterial,
  Vector3,
} from "three";
import { instancedShape } from "@/renderer/rooms/engine/instanced-shape";
import { addSceneMesh, type SceneMesh } from "@/renderer/rooms/engine/scene-mesh";
import { glslVec3, HASH_GLSL } from "@/renderer/rooms/engine/shader-text";
import { SUN_DIRECTION } from "./painted-light";

/** A plant, and how much it is lit for holding the floor. */
export type Beam = Readonly<{ at: Readonly<Vector3>; light: number }>;

export type Sunbeams = Readonly<{ shine(beams: readonly Beam[], time: number): void; dispose(): void }>;

const BEAM = { length: 5, foot: 1.5, top: 2.2 } as const;
/**
 * Lit plants beyond the sixth get no beam. The number also sizes the uniform arrays in the mote
 * shader.
 */
const MAX_BEAMS = 6;
const MOTES_PER_BEAM = 18;

/** Steeper than the sun, and from a little behind, so that beams lie beside each other and show before the sky. */
const SUNWARD = new Vector3(0.75 * SUN_DIRECTION.x, 1, -0.12).normalize();

export function createSunbeams(scene: Scene, reducedMotion: boolean): Sunbeams {
  // The motes' uniforms hold these very arrays, so `shine` has to change them in place.
  const footings = Array.from({ length: MAX_BEAMS }, () => new Vector3());
  const lights = new Array<number>(MAX_BEAMS).fill(0);
  const time = { value: 0 };
  const sunward = { value: SUNWARD };

  // Moved up by half, so that y runs from 0 at the foot to 1 at the top, which the shader uses as
  // the way along the beam.
  const strip = new PlaneGeometry(1, 1, 1, 8).translate(0, 0.5, 0);
  const beamShape = instancedShape(strip, MAX_BEAMS, { foot: new Float32Array(MAX_BEAMS * 4) });
  const feet = beamShape.getAttribute("foot");
  const beams = glowing(scene, beamShape, BEAM_VERTEX, BEAM_FRAGMENT, { time, sunward });
  const moteShape = instancedShape(new PlaneGeometry(1, 1), MAX_BEAMS * MOTES_PER_BEAM, {
    seed: moteSeeds(),
  });
  const motes = glowing(scene, moteShape, MOTE_VERTEX, MOTE_FRAGMENT, {
    time,
    sunward,
    footings: { value: footings },
    lights: { value: lights },
  });

  return {
    shine(lit, now) {
      if (!reducedMotion) time.value = now;
      let count = 0;
      for (const { at, light } of lit) {
        // `count` moves on for drawn beams alone, so dark plants leave no holes between instances.
        if (light < 0.01 || count === MAX_BEAMS) continue;
        const foot = footings[count] as Vector3;
        // The beam passes through the plant at the height of its flowers.
        foot.copy(at).addScaledVector(SUNWARD, -1.3 / SUNWARD.y);
        // The step above went back along the beam until it was 1.3 lower. Putting the foot back at
        // the plant's own height leaves it shifted sideways, and the beam crosses above the plant
        // at 1.3.
        foot.y = at.y;
        feet.setXYZW(count, foot.x, foot.y, foot.z, light);
        lights[count] = light;
        count += 1;
      }
      // Motes are drawn for all six beams, and a light of 0 blackens those whose beam is unused,
      // which adds nothing to the picture.
      lights.fill(0, count);
      feet.needsUpdate = true;
      beamShape.instanceCount = count;
      beams.mesh.visible = count > 0;
      motes.mesh.visible = count > 0 && !reducedMotion;
    },
    dispose() {
      for (const lit of [beams, motes]) lit.dispose();
    },
  };
}

function moteSeeds(): number[] {
  // The first number is the beam: motes 0 to 17 belong to beam 0, and 18 begins beam 1. The others
  // scatter start, speed and place across.
  return Array.from({ length: MAX_BEAMS * MOTES_PER_BEAM }, (_, index) => [
    Math.floor(index / MOTES_PER_BEAM),
    Math.random(),
    Math.random(),
    Math.random(),
  ]).flat();
}

function glowing(
  scene: Scene,
  shape: BufferGeometry,
  vertexShader: string,
  fragmentShader: string,
  uniforms: ShaderMaterial["uniforms"],
): SceneMesh {
  // Added light looks the same in whatever order it is drawn, so one pass for both sides is enough
  // and depth needn't be written.
  const material = new ShaderMaterial({
    uniforms,
    vertexShader,
    fragmentShader,
    side: DoubleSide,
    forceSinglePass: true,
    transparent: true,
    depthWrite: false,
    blending: AdditiveBlending,
  });
  const lit = addSceneMesh(scene, shape, material, 4);
  lit.mesh.visible = false;
  return lit;
}

/**
 * The strip turns about its own length to face the camera. `toFixed` keeps a decimal point in the
 * text, since a bare 5 would be an integer in GLSL.
 */
const BEAM_VERTEX = /* glsl */ `
attribute vec4 foot;
uniform vec3 sunward;
varying vec2 strip;
varying float light;
void main() {
  vec3 across = normalize(cross(sunward, cameraPosition - foot.xyz));
  float width = mix(${BEAM.foot.toFixed(1)}, ${BEAM.top.toFixed(1)}, position.y);
  vec3 place = foot.xyz + sunward * ${BEAM.length.toFixed(1)} * position.y + across * position.x * width;
  // Behind the plant: where it cut through, the stem would change its colour.
  place.xz -= 0.45 * normalize(cameraPosition.xz - foot.xz);
  strip = vec2(2.0 * position.x, position.y);
  light = foot.w;
  gl_Position = projectionMatrix * viewMatrix * vec4(place, 1.0);
}
`;

/**
 * Brightness rises over the first 0.16 and is gone at 0.75, so of a length of 5 only 3.75 shows
 * and the top has no edge.
 */
const BEAM_FRAGMENT = /* glsl */ `
uniform float time;
varying vec2 strip;
varying float light;
${HASH_GLSL}
void main() {
  float soft = pow(max(0.0, 1.0 - abs(strip.x)), 1.6);
  float along = smoothstep(0.0, 0.16, strip.y) * (1.0 - smoothstep(0.25, 0.75, strip.y));
  float bands = 0.92 + 0.08 * sin(5.0 * strip.x + 0.3 * time);
  // So soft a light would show its steps.
  float dither = hashOf(gl_FragCoord.xy) - 0.5;
  gl_FragColor = vec4(${glslVec3("#FFE6A0")} * soft * along * bands * light * 0.42 + dither / 255.0, 1.0);
}
`;

/**
 * `life` jumps from 1 back to 0, which stays unseen because the sine makes a mote dark at both
 * ends. `seed.x` is rounded by adding a half before it becomes an index.
 */
const MOTE_VERTEX = /* glsl */ `
attribute vec4 seed;
uniform float time;
uniform vec3 sunward;
uniform vec3 footings[${MAX_BEAMS}];
uniform float lights[${MAX_BEAMS}];
varying vec2 corner;
varying float brightness;
void main() {
  int beam = int(seed.x + 0.5);
  vec3 footing = footings[beam];
  float life = fract(seed.y + time * (0.03 + 0.03 * seed.z));
  vec3 across = normalize(cross(sunward, cameraPosition - footing));
  vec3 place = footing + sunward * (0.3 + 3.2 * life) + across * (seed.w - 0.5) * 1.4 * (1.0 + life);
  place.y += 0.08 * sin(0.9 * time + 20.0 * seed.z);
  brightness = lights[beam] * sin(3.14159265 * life);
  corner = position.xy;
  vec4 view = viewMatrix * vec4(place, 1.0);
  view.xy += position.xy * 0.035;
  gl_Position = projectionMatrix * view;
}
`;

/**
 * Corners lie half a unit from the middle, so the glow ends in a circle inside the square.
 */
const MOTE_FRAGMENT = /* glsl */ `
varying vec2 corner;
varying float brightness;
void main() {
  float glow = max(0.0, 1.0 - 2.0 * length(corner));
  gl_FragColor = vec4(${glslVec3("#FFF2C4")} * glow * glow * brightness * 0.9, 1.0);
}
`;
