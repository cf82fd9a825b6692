/*
 * Draws the sky and the land below in one shader on the inside of a sphere that stays centred on
 * the camera. `follow` has to run each frame: it moves the sphere and tells the shader how far the
 * ground has passed. The land has no geometry; for view directions below the horizon the shader
 * works out where they would meet a flat ground. A random mottle texture made here gives both the
 * cloud shadows and the slight unevenness of the sky's colour.
 */
import {
  BackSide,
  type Camera,
  Color,
  DataTexture,
  LinearFilter,
  LinearMipmapLinearFilter,
  MathUtils,
  MirroredRepeatWrapping,
  RepeatWrapping,
  type Scene,
  ShaderMaterial,
  SphereGeometry,
  type Texture,
  type Vector3,
  type WebGLRenderer,
} from "three";
import { addSceneMesh } from "@/renderer/rooms/engine/scene-mesh";

export type Sky = Readonly<{
  /** `travel` is how far the formation has flown. */
  follow(camera: Camera, travel: number): void;
  dispose(): void;
}>;

/**
 * Each key becomes a uniform, so the names have to match those in the fragment shader.
 */
const SKY_COLOURS = {
  horizon: "#DDEBEE",
  low: "#A9D3EC",
  high: "#73B0E0",
  zenith: "#4B8DCB",
  haze: "#D2E4EA",
  sunColor: "#FFEBC4",
} as const;

/** The ground lies this far below the camera, and one copy of its painting covers so much of it. */
const COUNTRYSIDE = { depth: 190, tile: 760, hazeHalf: 800 } as const;

const MOTTLE_PX = 128;

/** A painted sky all around, with the countryside far below. It takes the painting over. */
export function buildSky(
  scene: Scene,
  renderer: WebGLRenderer,
  countryside: Texture,
  sunDirection: Vector3,
): Sky {
  // Mirrored, so that the painting needs no matching edges.
  countryside.wrapS = countryside.wrapT = MirroredRepeatWrapping;
  countryside.anisotropy = Math.min(8, renderer.capabilities.getMaxAnisotropy());
  const shadows = paintMottle();
  const travelled = { value: 0 };
  const colors = Object.entries(SKY_COLOURS).map(([name, color]) => [name, { value: new Color(color) }]);
  const material = new ShaderMaterial({
    uniforms: {
      ...Object.fromEntries(colors),
      sunDirection: { value: sunDirection.clone().normalize() },
      countryside: { value: countryside },
      shadows: { value: shadows },
      travel: travelled,
      depth: { value: COUNTRYSIDE.depth },
      tile: { value: COUNTRYSIDE.tile },
      hazeHalf: { value: COUNTRYSIDE.hazeHalf },
    },
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
    side: BackSide,
    depthWrite: false,
  });
  const { mesh: dome, dispose } = addSceneMesh(scene, new SphereGeometry(1, 48, 32), material, -1);
  dome.scale.setScalar(1000);

  return {
    follow(camera, travel) {
      dome.position.copy(camera.position);
      // Mirrored tiles repeat after two, 1520 units, so a travel of 1600 becomes 80 and the
      // painting doesn't jump. Keeping the number small saves float precision on long flights.
      travelled.value = MathUtils.euclideanModulo(travel, 2 * COUNTRYSIDE.tile);
    },
    dispose() {
      dispose();
      for (const each of [countryside, shadows]) each.dispose();
    },
  };
}

/** Soft spots that repeat without a seam: the unevenness of the paint, and the shadows of clouds. */
function paintMottle(): DataTexture {
  // Three layers of noise, 4, 8 and 16 cells across, have weights 1, 0.5 and 0.25. Dividing by
  // their total of 1.75 brings the sum back to between 0 and 1.
  const octaves = [4, 8, 16].map((cells) => ({
    cells,
    weight: 4 / cells,
    lattice: Array.from({ length: cells * cells }, () => Math.random()),
  }));
  const total = octaves.reduce((sum, { weight }) => sum + weight, 0);
  const ease = (share: number) => share * share * (3 - 2 * share);
  // Filled with 255 for the alpha; the loop overwrites just the three colour bytes of each pixel.
  const pixels = new Uint8Array(4 * MOTTLE_PX ** 2).fill(255);
  for (let pixel = 0; pixel < MOTTLE_PX ** 2; pixel++) {
    let sum = 0;
    for (const { cells, weight, lattice } of octaves) {
      // With 4 cells, pixel 200 is column 72 of row 1: x is 2.25, a quarter of the way from
      // lattice column 2 to 3.
      const x = ((pixel % MOTTLE_PX) / MOTTLE_PX) * cells;
      const y = (Math.floor(pixel / MOTTLE_PX) / MOTTLE_PX) * cells;
      const [column, row] = [Math.floor(x), Math.floor(y)];
      // The remainder wraps the last cell to the first, so opposite edges meet.
      const at = (right: number, down: number) =>
        lattice[((row + down) % cells) * cells + ((column + right) % cells)] as number;
      const across = ease(x - column);
      const upper = MathUtils.lerp(at(0, 0), at(1, 0), across);
      sum += weight * MathUtils.lerp(upper, MathUtils.lerp(at(0, 1), at(1, 1), across), ease(y - row));
    }
    pixels.fill(Math.round((255 * sum) / total), 4 * pixel, 4 * pixel + 3);
  }
  const mottle = new DataTexture(pixels, MOTTLE_PX, MOTTLE_PX);
  mottle.wrapS = mottle.wrapT = RepeatWrapping;
  mottle.magFilter = LinearFilter;
  mottle.minFilter = LinearMipmapLinearFilter;
  mottle.generateMipmaps = true;
  mottle.needsUpdate = true;
  return mottle;
}

/**
 * With z set to w the depth is 1 after the division, so the dome lies behind all nearer things
 * whatever its radius. The bare position serves as view direction because the camera sits at the
 * dome's centre.
 */
const VERTEX = /* glsl */ `
varying vec3 way;
void main() {
  way = position;
  gl_Position = (projectionMatrix * modelViewMatrix * vec4(position, 1.0)).xyww;
}
`;

/**
 * `reach` is the length of the view ray down to the ground: for a d.y of -0.5 it is 380, where
 * haze covers 1 - 2^(-380/800), about 28 %. It grows steeply toward the horizon, hence the lower
 * bound on the divisor and the blend into `horizon` above -0.03.
 */
const FRAGMENT = /* glsl */ `
uniform vec3 horizon, low, high, zenith, haze, sunColor, sunDirection;
uniform sampler2D countryside, shadows;
uniform float travel, depth, tile, hazeHalf;
varying vec3 way;

vec3 landAt(vec3 d) {
  float reach = depth / max(-d.y, 0.0001);
  vec2 ground = cameraPosition.xz + d.xz * reach + vec2(travel, 0.0);
  vec3 land = texture2D(countryside, ground / tile).rgb;
  // Clouds drift along, so their shadows pass more slowly than the fields.
  float shade = texture2D(shadows, (ground - vec2(0.25 * travel, 0.0)) / 1400.0).r;
  land *= mix(1.0, 0.72, smoothstep(0.52, 0.62, shade));
  return mix(land * vec3(0.96, 1.0, 1.0), haze, 1.0 - exp2(-reach / hazeHalf));
}

void main() {
  vec3 d = normalize(way);
  float a = asin(clamp(d.y, -1.0, 1.0));
  vec3 colour = mix(horizon, low, smoothstep(0.0, 0.07, a));
  colour = mix(colour, high, smoothstep(0.05, 0.22, a));
  colour = mix(colour, zenith, smoothstep(0.18, 0.75, a));
  float s = max(dot(d, sunDirection), 0.0);
  colour = mix(colour, sunColor, pow(s, 6.0) * 0.55);
  colour += sunColor * pow(s, 90.0) * 0.6;
  colour *= 0.985 + 0.03 * texture2D(shadows, d.xz * 0.6 + d.y * 0.3).r;
  if (d.y < 0.0) colour = mix(landAt(d), horizon, smoothstep(-0.03, 0.0, d.y));
  gl_FragColor = vec4(colour, 1.0);
}
`;
