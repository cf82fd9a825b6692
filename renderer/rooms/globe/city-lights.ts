/*
 * Scatters points of light around a list of cities and lets the graphics card decide how brightly
 * each one shows. Places, sizes and phases are computed once and put into buffers; afterwards
 * `tick` changes nothing but the time. The shader compares each point's direction with `daylight`,
 * so the lights go on and off as that vector changes, without new buffers.
 */
import { BufferAttribute, MathUtils, type Object3D, type Vector3 } from "three";
import { createPointCloud } from "@/renderer/rooms/engine/point-cloud";
import { CITY_LIGHTS } from "./city-places";
import { placeVector } from "./planet-places";
import type { GlobeRelief } from "./relief";
import { lightsHash } from "./scenery-hash";

export type CityLights = Readonly<{ tick(time: number): void; dispose(): void }>;

/** `size` is a factor. */
type CityLight = Readonly<{ at: Vector3; size: number }>;

/** Lower ground counts as sea, where nobody leaves a light on. */
const DRY_LAND = 0.001;

/** The warm lights of the world's cities, wherever it is night. */
export function createCityLights(
  planet: Object3D,
  relief: GlobeRelief,
  daylight: Vector3,
  pixelRatio: number,
  reducedMotion: boolean,
): CityLights {
  const lights = cityLightPlaces(relief);
  const positions = new Float32Array(3 * lights.length);
  const looks = new Float32Array(2 * lights.length);
  lights.forEach(({ at, size }, index) => {
    // Sea floor below 0 counts as 0, and the extra 0.003 keeps the light from sinking into the
    // ground.
    const radius = 1 + Math.max(0, relief.heightAt(at)) + 0.003;
    positions.set([at.x * radius, at.y * radius, at.z * radius], 3 * index);
    // The second number shifts the twinkling and also changes its pace, so that the lights don't
    // blink together.
    looks.set([size, 6.28 * lightsHash(index + 0.25)], 2 * index);
  });

  const time = { value: 0 };
  const { dispose } = createPointCloud(planet, {
    attributes: { position: new BufferAttribute(positions, 3), look: new BufferAttribute(looks, 2) },
    uniforms: { time, daylight: { value: daylight }, pixelRatio: { value: pixelRatio } },
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
  });
  return {
    tick(now) {
      // Without motion the time stays 0, and each light keeps one steady brightness.
      if (!reducedMotion) time.value = now;
    },
    dispose,
  };
}

/** Each city's middle, and its suburbs as far as there is land. */
export function cityLightPlaces(relief: GlobeRelief): CityLight[] {
  // A weight of 1 asks for 8 lights within 0.65 degrees and 3 within 3.5, besides the middle.
  // Those that fall on the sea are dropped and not replaced; the middle stays even if the relief
  // has water there.
  return CITY_LIGHTS.flatMap(([latitude, longitude, weight], city) => {
    const around = (count: number, spread: number, firstSeed: number, sizeOf: (index: number) => number) =>
      Array.from({ length: count }, (_, index) => {
        // The power draws the lights inward: a hash of 0.25 lands at 0.125 of the spread.
        const distance = spread * lightsHash(firstSeed + index) ** 1.5;
        const turn = 2 * Math.PI * lightsHash(firstSeed + index + 0.37);
        // Degrees of longitude grow narrower toward the poles, so at latitude 60 the step is
        // doubled to keep the suburbs round. The floor of 0.3 limits the stretch beyond about 72
        // degrees.
        const squeeze = Math.max(0.3, Math.cos(MathUtils.degToRad(latitude)));
        const at = placeVector(
          latitude + Math.cos(turn) * distance,
          longitude + (Math.sin(turn) * distance) / squeeze,
        );
        return { at, size: sizeOf(index) };
      }).filter(({ at }) => relief.heightAt(at) > DRY_LAND);
    return [
      { at: placeVector(latitude, longitude), size: 1 + 0.5 * weight },
      ...around(
        4 + 4 * weight,
        0.4 + 0.25 * weight,
        101 * city,
        (index) => 0.8 + 0.3 * lightsHash(city + index),
      ),
      ...around(3 * weight, 3.5, 211 * city + 50, () => 0.6),
    ];
  });
}

/**
 * Night is full where the dot product is below -0.16 and gone above -0.02, so the lights fade in
 * just past the edge of the day. By day the point's size falls to 0 too.
 */
const VERTEX = /* glsl */ `
attribute vec2 look;
uniform float time;
uniform float pixelRatio;
uniform vec3 daylight;
varying float light;
void main() {
  float night = 1.0 - smoothstep(-0.16, -0.02, dot(normalize(position), daylight));
  float twinkle = 0.78 + 0.22 * sin(time * (0.6 + 0.25 * look.y) + 5.0 * look.y);
  light = night * twinkle;
  gl_PointSize = (1.2 + 1.6 * look.x) * pixelRatio * night;
  gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.0);
}
`;

/**
 * A soft round dot: the factor is 1 in the middle and about 0.04 at the middle of each side, so
 * the square doesn't show.
 */
const FRAGMENT = /* glsl */ `
varying float light;
void main() {
  vec2 q = gl_PointCoord * 2.0 - 1.0;
  gl_FragColor = vec4(vec3(1.0, 0.78, 0.42) * exp(-3.2 * dot(q, q)) * light * 1.3, 1.0);
}
`;
