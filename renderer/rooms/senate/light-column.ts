import {
  AdditiveBlending,
  Color,
  ConeGeometry,
  RepeatWrapping,
  type Scene,
  ShaderMaterial,
  type Texture,
} from "three";
import { createCanvasTexture } from "@/renderer/rooms/engine/canvas-texture";
import { addSceneMesh } from "@/renderer/rooms/engine/scene-mesh";

export type LightColumn = { strength: number; tick(time: number): void; dispose(): void };

/** Misty light that falls on the rostrum. */
export function createLightColumn(scene: Scene, reducedMotion: boolean): LightColumn {
  const haze = hazeTexture();
  const uniforms = {
    time: { value: 0 },
    strength: { value: 0.5 },
    hum: { value: reducedMotion ? 0 : 1 },
    tint: { value: new Color("#BFD3FF") },
    haze: { value: haze },
  };
  const material = new ShaderMaterial({
    uniforms,
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
    transparent: true,
    blending: AdditiveBlending,
    depthWrite: false,
  });
  const cone = addSceneMesh(scene, new ConeGeometry(3.4, 17, 64, 24, true), material);
  cone.mesh.position.y = 12.7;
  return {
    get strength() {
      return uniforms.strength.value;
    },
    set strength(value) {
      uniforms.strength.value = value;
    },
    tick(time) {
      uniforms.time.value = time;
    },
    dispose() {
      cone.dispose();
      haze.dispose();
    },
  };
}

const VERTEX = /* glsl */ `
varying float rise;
varying vec3 place;
varying vec3 outward;

void main() {
  rise = uv.y;
  place = (modelMatrix * vec4(position, 1.0)).xyz;
  outward = mat3(modelMatrix) * normal;
  gl_Position = projectionMatrix * viewMatrix * vec4(place, 1.0);
}
`;

const FRAGMENT = /* glsl */ `
uniform float time;
uniform float strength;
uniform float hum;
uniform vec3 tint;
uniform sampler2D haze;
varying float rise;
varying vec3 place;
varying vec3 outward;

void main() {
  vec3 toCamera = isOrthographic
    ? vec3(viewMatrix[0][2], viewMatrix[1][2], viewMatrix[2][2])
    : normalize(cameraPosition - place);
  float edge = smoothstep(0.0, 0.65, abs(dot(normalize(outward), toCamera))) * smoothstep(0.0, 0.07, rise);
  float fall = pow(1.0 - rise, 1.6);
  vec2 at = vec2(0.5 * atan(place.z, place.x), 0.06 * place.y);
  float mist = texture2D(haze, at + vec2(0.004, -0.012) * time).r
    * texture2D(haze, 2.1 * at + vec2(-0.006, -0.02) * time).r;
  float away = (rise - fract(time / 7.0)) / 0.02;
  float ring = exp(-away * away) * hum;
  gl_FragColor = vec4(tint * edge * fall * (0.45 + 0.9 * mist + 0.9 * ring) * strength, 1.0);
}
`;

const HAZE_PX = 128;
const LATTICE = 8;

function hazeTexture(): Texture {
  const values = Array.from({ length: LATTICE * LATTICE }, Math.random);
  const texture = createCanvasTexture(HAZE_PX, (context) => {
    const picture = context.createImageData(HAZE_PX, HAZE_PX);
    for (let y = 0; y < HAZE_PX; y++) {
      for (let x = 0; x < HAZE_PX; x++) {
        const grey = Math.round(255 * latticeNoise(values, (LATTICE * x) / HAZE_PX, (LATTICE * y) / HAZE_PX));
        picture.data.set([grey, grey, grey, 255], 4 * (y * HAZE_PX + x));
      }
    }
    context.putImageData(picture, 0, 0);
  });
  texture.wrapS = RepeatWrapping;
  texture.wrapT = RepeatWrapping;
  return texture;
}

/** Smooth between its values, which repeat. */
function latticeNoise(values: readonly number[], x: number, y: number): number {
  const [column, row] = [Math.floor(x), Math.floor(y)];
  const valueAt = (right: number, down: number) =>
    values[((row + down) % LATTICE) * LATTICE + ((column + right) % LATTICE)] ?? 0;
  const across = ease(x - column);
  const above = valueAt(0, 0) * (1 - across) + valueAt(1, 0) * across;
  const below = valueAt(0, 1) * (1 - across) + valueAt(1, 1) * across;
  const down = ease(y - row);
  return above * (1 - down) + below * down;
}

const ease = (share: number) => share * share * (3 - 2 * share);
