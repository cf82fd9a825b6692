import {
  AdditiveBlending,
  BufferGeometry,
  DoubleSide,
  Float32BufferAttribute,
  type Scene,
  ShaderMaterial,
} from "three";
import { releaseGeometryAfterUpload } from "@/renderer/rooms/city/kit/release-after-upload";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { CITY_SHADING } from "@/renderer/rooms/city/view/city-shading";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { addSceneMesh, type SceneMesh } from "@/renderer/rooms/engine/scene-mesh";

/** In map units. It fades long before. */
const REACH = 19;
const HALF_ANGLE = 0.22;
const TRIANGLES = 12;

/** A lighthouse's beam, pointing east until it is turned. `height` is in art pixels. */
export function addBeam(
  scene: Scene,
  light: CityLight,
  { x, z, height }: Readonly<{ x: number; z: number; height: number }>,
): SceneMesh {
  const material = new ShaderMaterial({
    uniforms: { ...light.uniforms },
    vertexShader: BEAM_VERTEX,
    fragmentShader: BEAM_FRAGMENT,
    transparent: true,
    depthWrite: false,
    blending: AdditiveBlending,
    side: DoubleSide,
    forceSinglePass: true,
  });
  const beam = addSceneMesh(scene, releaseGeometryAfterUpload(beamGeometry()), material);
  beam.mesh.position.set(x, worldHeight(height), z);
  beam.mesh.renderOrder = 4;
  return beam;
}

/** A flat fan. */
function beamGeometry(): BufferGeometry {
  const positions: number[] = [];
  /** For each corner: how far out it lies, from 0 to 1, and how far across, from -1 to 1. */
  const shares: number[] = [];
  for (let triangle = 0; triangle < TRIANGLES; triangle++) {
    const [from, to] = [triangle, triangle + 1].map((edge) => (2 * edge) / TRIANGLES - 1) as [number, number];
    positions.push(0, 0, 0);
    shares.push(0, (from + to) / 2);
    for (const across of [from, to]) {
      positions.push(Math.cos(across * HALF_ANGLE) * REACH, 0, Math.sin(across * HALF_ANGLE) * REACH);
      shares.push(1, across);
    }
  }
  return new BufferGeometry()
    .setAttribute("position", new Float32BufferAttribute(positions, 3))
    .setAttribute("share", new Float32BufferAttribute(shares, 2));
}

const BEAM_VERTEX = /* glsl */ `
attribute vec2 share;
varying vec2 place;
void main() {
  place = share;
  gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.0);
}
`;

/** In four dithered bands. It is added to a finished picture, so its colour is the display's own. */
const BEAM_FRAGMENT = /* glsl */ `
varying vec2 place;
${CITY_SHADING}
void main() {
  float level = (1.0 - place.x) * (1.0 - place.x) * (1.0 - abs(place.y)) * smoothstep(0.35, 0.9, night);
  level = floor(level * 4.0 + ordered(gl_FragCoord.xy) * 0.6 + 0.5) / 4.0;
  if (level <= 0.0) discard;
  gl_FragColor = vec4(vec3(1.0, 0.93, 0.74) * level * 0.32, 1.0);
}
`;
