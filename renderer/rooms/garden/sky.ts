/*
 * Surrounds the camera with two spheres, the air's gradient and before it the painted mountains,
 * and offers the same sky to other materials as shader text. `createGardenSky` makes one set of
 * uniform objects, and both domes hold these very objects, so one write to a `value` reaches them
 * together with whoever else takes `uniforms`. `follow` has to run before a frame is drawn, or the
 * domes stay behind when the camera moves. The clouds in `heaps` are drawn by `skyAt` and not on
 * the domes.
 */
import {
  BackSide,
  type Camera,
  type IUniform,
  LinearFilter,
  LinearMipmapLinearFilter,
  MirroredRepeatWrapping,
  type Scene,
  ShaderMaterial,
  SphereGeometry,
  SRGBColorSpace,
  type Texture,
  Vector4,
  type WebGLRenderer,
} from "three";
import { addSceneMesh } from "@/renderer/rooms/engine/scene-mesh";
import { glslVec3 } from "@/renderer/rooms/engine/shader-text";
import { SKY_COLOURS } from "./colours";
import { NOISE } from "./weather";

/** What everything under the sky shares with it. */
export type SkyUniforms = Readonly<{
  /** The painted mountains. */
  range: IUniform<Texture>;
  /** Where each cloud shows in the water: across and base in radians, then its size. */
  heaps: IUniform<readonly Vector4[]>;
  /** The clouds' clock, which stands still under reduced motion. */
  billow: IUniform<number>;
  /**
   * A weight from 0 to 1 for `mix`: at 0 the gradient keeps its plain colours, at 1 it is fully
   * golden.
   */
  afternoon: IUniform<number>;
}>;

export type GardenSky = Readonly<{
  uniforms: SkyUniforms;
  follow(camera: Camera, time: number): void;
  dispose(): void;
}>;

/**
 * Also the length of `heaps` in the shader and the end of the loop over it, so the uniform's array
 * has to keep this length.
 */
export const CLOUD_COUNT = 8;

/** Where the range stands, in radians from straight ahead and from the horizon. */
const RANGE = { middle: -0.06, width: 0.62, base: -0.03, top: 0.082 } as const;

export function createGardenSky(
  scene: Scene,
  renderer: WebGLRenderer,
  mountains: Texture,
  reducedMotion: boolean,
): GardenSky {
  // The painting is 0.62 wide around -0.06, so it ends at 0.25 radians, where u is 1. Mirrored, it
  // goes on without a seam: at 0.56 u is 1.5 and its middle shows again. Setting this after
  // `needsUpdate` is in time, as three.js uploads when it next draws.
  preparePainting(mountains, renderer).wrapS = MirroredRepeatWrapping;
  // Clouds start a radian below the horizon, where `skyAt` shows none of them. Their sizes are
  // above zero because it divides by them.
  const uniforms: SkyUniforms = {
    range: { value: mountains },
    heaps: { value: Array.from({ length: CLOUD_COUNT }, () => new Vector4(0, -1, 0.01, 0.01)) },
    billow: { value: 0 },
    afternoon: { value: 0 },
  };
  const dome = (radius: number, order: number, material: ShaderMaterial) =>
    addSceneMesh(scene, new SphereGeometry(radius, 48, 24), material, order);
  // With z equal to w the air lies on the far plane, so a radius of 1500 isn't cut off, whatever
  // the camera's range.
  const air = dome(
    1500,
    -3,
    new ShaderMaterial({
      uniforms: { ...uniforms },
      vertexShader: domeVertex("gl_Position.z = gl_Position.w;"),
      fragmentShader: AIR_FRAGMENT,
      side: BackSide,
      depthWrite: false,
    }),
  );
  // This dome keeps its real depth, so the camera has to see as far as 900. Its soft edges blend
  // with what is already drawn, which is why the air has to come first.
  const range = dome(
    900,
    -1,
    new ShaderMaterial({
      uniforms: { ...uniforms },
      vertexShader: domeVertex(""),
      fragmentShader: RANGE_FRAGMENT,
      side: BackSide,
      transparent: true,
      depthWrite: false,
    }),
  );

  return {
    uniforms,
    follow(camera, time) {
      // The shaders read directions from the spheres' own coordinates, so moving them without
      // turning keeps the mountains in place on the horizon.
      for (const { mesh } of [air, range]) mesh.position.copy(camera.position);
      if (!reducedMotion) uniforms.billow.value = time;
    },
    dispose() {
      // The painting passes to the sky and ends with it, also for others who draw with
      // `uniforms.range`.
      for (const each of [air, range, mountains]) each.dispose();
    },
  };
}

/** A painting that is seen from far and at a slant. */
export function preparePainting(painting: Texture, renderer: WebGLRenderer, anisotropy = 4): Texture {
  painting.colorSpace = SRGBColorSpace;
  painting.minFilter = LinearMipmapLinearFilter;
  painting.magFilter = LinearFilter;
  painting.generateMipmaps = true;
  painting.anisotropy = Math.min(anisotropy, renderer.capabilities.getMaxAnisotropy());
  painting.needsUpdate = true;
  return painting;
}

/**
 * `skyAt(direction)` is what water shows of the sky. Directions are told by `up` and `across`, in radians from the horizon
 * and from straight ahead. For a material with the sky's uniforms, after `NOISE`.
 */
export const SKY = /* glsl */ `
uniform sampler2D range;
uniform vec4 heaps[${CLOUD_COUNT}];
uniform float billow;
uniform float afternoon;
vec3 skyGradient(float up, float across) {
  vec3 colour = mix(${glslVec3(SKY_COLOURS.horizon)}, ${glslVec3(SKY_COLOURS.low)}, smoothstep(-0.005, 0.05, up));
  colour = mix(colour, ${glslVec3(SKY_COLOURS.high)}, smoothstep(0.04, 0.15, up));
  colour = mix(colour, ${glslVec3(SKY_COLOURS.zenith)}, smoothstep(0.13, 0.45, up));
  float warmth = (1.0 - smoothstep(-0.9, 0.1, across)) * smoothstep(0.02, 0.3, up);
  colour = mix(colour, ${glslVec3(SKY_COLOURS.sun)}, 0.16 * warmth);
  colour *= 0.988 + 0.024 * noise(7.0 * vec2(across, up));
  vec3 golden = colour * vec3(1.08, 0.97, 0.84) + vec3(0.1, 0.06, 0.0) * (1.0 - smoothstep(0.0, 0.12, up));
  return mix(colour, golden, afternoon);
}
vec4 rangeAt(float across, float up) {
  float v = (up - ${RANGE.base.toFixed(3)}) / ${(RANGE.top - RANGE.base).toFixed(3)};
  float u = (across - ${RANGE.middle.toFixed(3)}) / ${RANGE.width.toFixed(3)} + 0.5;
  vec4 paint = texture2D(range, vec2(u, v));
  if (v < 0.0 || v > 1.0) return vec4(0.0);
  vec3 colour = mix(paint.rgb, ${glslVec3(SKY_COLOURS.horizon)}, 0.12);
  colour = mix(colour, colour * vec3(1.08, 0.96, 0.86), 0.6 * afternoon);
  float slid = across - 0.0035 * billow;
  float cover = 0.6 * sin(17.0 * slid + 1.1) * sin(60.0 * up + 9.0 * across) + 0.4 * sin(7.0 * slid + 3.0);
  colour *= mix(vec3(1.0), vec3(0.8, 0.84, 0.95), 0.85 * smoothstep(0.3, 0.65, cover));
  return vec4(colour, paint.a * (1.0 - smoothstep(0.94, 0.99, v)));
}
vec3 skyAt(vec3 direction) {
  float up = asin(clamp(direction.y, -1.0, 1.0));
  float across = atan(direction.x, -direction.z);
  vec4 mountains = rangeAt(across, up);
  if (up < -0.04) return ${glslVec3(SKY_COLOURS.horizon)};
  vec3 colour = skyGradient(up, across);
  for (int index = 0; index < ${CLOUD_COUNT}; index++) {
    vec4 heap = heaps[index];
    vec2 a = vec2((across - heap.x) / (0.5 * heap.z), (up - heap.y) / heap.w);
    float inside = 1.0 - length(vec2(a.x, 1.4 * max(0.0, a.y - 0.4) + 4.0 * min(0.0, a.y)));
    float cloud = smoothstep(0.0, 0.35, inside + 0.15 * (noise(3.0 * a + float(index)) - 0.5));
    vec3 light = mix(vec3(0.84, 0.88, 0.96), vec3(1.0, 0.98, 0.94), clamp(a.y, 0.0, 1.0));
    colour = mix(colour, light, 0.9 * cloud);
  }
  return mix(colour, mountains.rgb, mountains.a);
}
`;

function domeVertex(last: string): string {
  return /* glsl */ `
varying vec3 toward;
void main() {
  toward = position;
  gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.0);
  ${last}
}
`;
}

/**
 * Straight ahead is -z, and `across` grows towards +x. Rounding can push y just past 1, where
 * `asin` is undefined, hence the clamp.
 */
const DOME_ANGLES = /* glsl */ `
varying vec3 toward;
vec2 anglesOf(vec3 direction) {
  return vec2(atan(direction.x, -direction.z), asin(clamp(direction.y, -1.0, 1.0)));
}
`;

/**
 * Put together while the module loads, so `SKY` and `DOME_ANGLES` have to be declared above. In
 * the shader `NOISE` goes first, because `skyGradient` calls `noise`.
 */
const AIR_FRAGMENT = /* glsl */ `
${NOISE}
${SKY}
${DOME_ANGLES}
void main() {
  vec2 angles = anglesOf(normalize(toward));
  gl_FragColor = vec4(skyGradient(angles.y, angles.x), 1.0);
}
`;

const RANGE_FRAGMENT = /* glsl */ `
${NOISE}
${SKY}
${DOME_ANGLES}
void main() {
  vec2 angles = anglesOf(normalize(toward));
  vec4 colour = rangeAt(angles.x, angles.y);
  if (colour.a < 0.01) discard;
  gl_FragColor = colour;
}
`;
