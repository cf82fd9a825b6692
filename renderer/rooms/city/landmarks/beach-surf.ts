/*
 * Draws the ocean's breakers as one flat strip of triangles along the shore, with the movement
 * left to the fragment shader. The strip is built once from the shore's points, and each vertex
 * carries how far out it lies and its place along the beach. After that a frame only writes the
 * time into one uniform, from which the shader works out where foam lies and discards the rest.
 */
import { BufferAttribute, BufferGeometry, DoubleSide, type Scene, ShaderMaterial } from "three";
import type { CityFeatureHandle } from "@/renderer/rooms/city/city-feature";
import { releaseGeometryAfterUpload } from "@/renderer/rooms/city/kit/release-after-upload";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { CITY_SHADING } from "@/renderer/rooms/city/view/city-shading";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { addSceneMesh } from "@/renderer/rooms/engine/scene-mesh";
import type { OceanShore } from "./beach-places";

/** How far out the breakers begin, in map units. */
export const SURF_REACH = 2.2;
/** How long one takes to the sand. */
export const BREAKER_S = 6.5;

/**
 * The strip is 2.4 units wide, 0.2 of them on the sand, so the waterline lies at about 0.083
 * offshore. The wash swings between 0.025 and 0.115 and so crosses it both ways.
 */
const SAND_EDGE = 0.2;

/** Breakers that roll in along the whole ocean beach. */
export function buildSurf(
  scene: Scene,
  light: CityLight,
  shore: OceanShore,
  isStill: boolean,
): CityFeatureHandle {
  // The material keeps this very object, so a new time must be written into it. When still it
  // stays 0, with crests at 1, 2/3 and 1/3, the first of which is beyond 0.85 and not drawn.
  const surfTime = { value: 0 };
  const material = new ShaderMaterial({
    uniforms: { ...light.uniforms, surfTime },
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
    side: DoubleSide,
  });
  const { dispose } = addSceneMesh(scene, releaseGeometryAfterUpload(surfStrip(shore)), material);
  return {
    frame({ time }) {
      if (!isStill) surfTime.value = time;
    },
    dispose,
  };
}

function surfStrip({ points }: OceanShore): BufferGeometry {
  const y = worldHeight(0.15);
  const positions = points.flatMap(({ x, z }) => [x + SAND_EDGE, y, z, x - SURF_REACH, y, z]);
  /** How far out, from 0 to 1, and where along the beach. */
  const surf = points.flatMap(({ z }) => [0, z, 1, z]);
  // Each gap between neighbouring points gives two triangles over four vertices, for example 0, 1,
  // 2 and 2, 1, 3.
  const triangles = points.slice(1).flatMap((_, index) => {
    const first = 2 * index;
    return [first, first + 1, first + 2, first + 2, first + 1, first + 3];
  });
  return new BufferGeometry()
    .setAttribute("position", new BufferAttribute(new Float32Array(positions), 3))
    .setAttribute("surf", new BufferAttribute(new Float32Array(surf), 2))
    .setIndex(triangles);
}

/**
 * No model matrix is applied, so moving the mesh would not move the surf.
 */
const VERTEX = /* glsl */ `
attribute vec2 surf;
varying vec2 at;
varying vec3 world;
void main() {
  at = surf;
  world = position;
  gl_Position = projectionMatrix * viewMatrix * vec4(position, 1.0);
}
`;

const FRAGMENT = /* glsl */ `
${CITY_SHADING}
uniform float surfTime;
varying vec2 at;
varying vec3 world;

void main() {
  float offshore = at.x;
  float along = at.y;
  float foam = 0.0;
  for (int i = 0; i < 3; i++) {
    float line = float(i);
    float phase = surfTime / ${BREAKER_S.toFixed(1)} + line / 3.0;
    float crest = 1.0 - fract(phase);
    float set = floor(phase);
    // It grows as it comes in, and doesn't break along its whole length.
    float width = 0.035 + 0.07 * (1.0 - crest);
    float stretch = floor(1.6 * along + 5.0 * hashOf(vec2(set + 9.0 * line, 0.0)));
    bool breaks = hashOf(vec2(3.1 * stretch + 7.0 * set + line, 0.0)) >= 0.3;
    float behind = offshore - crest;
    if (breaks && crest < 0.85 && behind > 0.0 && behind < width) {
      foam = max(foam, 1.0 - 0.6 * behind / width);
    }
  }
  // The wash runs up the sand and back.
  if (offshore < 0.07 + 0.045 * sin(0.9 * surfTime + 1.3 * along)) foam = max(foam, 0.75);
  if (foam < 0.3) discard;
  vec3 colour = nightfall(lit(mix(vec3(0.70, 0.86, 0.90), vec3(0.97, 0.98, 1.0), foam), 1.0));
  FOG_OF_WAR_GROUND(colour, world);
  gl_FragColor = vec4(colour, 1.0);
  #include <colorspace_fragment>
}
`;
