import {
  AddEquation,
  CustomBlending,
  OneFactor,
  PlaneGeometry,
  type Scene,
  ShaderMaterial,
  SrcColorFactor,
  Vector2,
  ZeroFactor,
} from "three";
import { CITY_ORIGIN } from "@/renderer/rooms/city/city-places";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { CITY_SHADING } from "@/renderer/rooms/city/view/city-shading";
import { addSceneMesh } from "@/renderer/rooms/engine/scene-mesh";

export type CloudShadows = Readonly<{
  /** How far the wind has carried the clouds, in map units. */
  breeze: Vector2;
  dispose(): void;
}>;

/** Wider than the ground, so that the clouds have no edge in the picture. */
const LAYER_SIDE = 220;

/** Shades of drifting clouds, laid over the whole picture of the city. */
export function addCloudShadows(scene: Scene, light: CityLight): CloudShadows {
  const breeze = new Vector2();
  const material = new ShaderMaterial({
    uniforms: { ...light.uniforms, breeze: { value: breeze } },
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
    transparent: true,
    depthTest: false,
    depthWrite: false,
    // Multiplies what is there, and leaves its alpha.
    blending: CustomBlending,
    blendEquation: AddEquation,
    blendSrc: ZeroFactor,
    blendDst: SrcColorFactor,
    blendSrcAlpha: ZeroFactor,
    blendDstAlpha: OneFactor,
  });
  const layer = new PlaneGeometry(LAYER_SIDE, LAYER_SIDE)
    .rotateX(-Math.PI / 2)
    .translate(CITY_ORIGIN.x, 0, CITY_ORIGIN.z);
  const { mesh, dispose } = addSceneMesh(scene, layer, material);
  mesh.renderOrder = -1;
  return { breeze, dispose };
}

const VERTEX = /* glsl */ `
varying vec2 ground;
void main() {
  ground = position.xz;
  gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.0);
}
`;

const FRAGMENT = /* glsl */ `
varying vec2 ground;
uniform vec2 breeze;
${CITY_SHADING}
void main() {
  vec2 at = (ground - breeze) / 11.0;
  float cloud = noiseOf(at) * 0.65 + noiseOf(at * 2.3 + 7.1) * 0.35;
  float shade = smoothstep(0.6, 0.7, cloud + ordered(floor(gl_FragCoord.xy * 0.5)) * 0.08);
  float day = (1.0 - night) * smoothstep(0.02, 0.2, sunDir.y);
  gl_FragColor = vec4(mix(vec3(1.0), vec3(0.8, 0.83, 0.92), shade * day), 1.0);
}
`;
