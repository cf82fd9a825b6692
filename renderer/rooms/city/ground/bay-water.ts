/*
 * Lays one large plane at height 0 and colours it pixel by pixel in a shader. The distances
 * offshore become a small depth texture, while the ground map and its palette come from the
 * caller, so that the water knows where land begins and what colour its cliffs take. The mesh and
 * the depth texture belong to the returned handle; the shared maps stay with the caller.
 */
import { type DataTexture, type IUniform, PlaneGeometry, type Scene, ShaderMaterial } from "three";
import { CITY_SIDE } from "@/renderer/rooms/city/city-places";
import { byteTexture, type CityLight } from "@/renderer/rooms/city/view/city-light";
import { CITY_SHADING } from "@/renderer/rooms/city/view/city-shading";
import { addSceneMesh } from "@/renderer/rooms/engine/scene-mesh";
import { FINE_TEXELS } from "./fine-grid";
import { WORLD_VERTEX } from "./ground-material";
import { MAP_SIDE, MAP_TEXELS } from "./land-mask";

type MapUniforms = Readonly<{ groundMap: IUniform<DataTexture>; groundPalette: IUniform<DataTexture> }>;

/** The bay and the ocean: one plane under the land that shows wherever there is none. */
export function addBayWater(
  scene: Scene,
  light: CityLight,
  offshore: Uint8Array,
  { groundMap, groundPalette }: MapUniforms,
): Readonly<{ dispose(): void }> {
  // Two steps from land give 2 / 2.5 * 255 = 204; from three on the value stays at 255.
  const depths = Uint8Array.from(offshore, (steps) => Math.round(Math.min(1, steps / OPEN_WATER) * 255));
  const bayDepth = byteTexture(depths, CITY_SIDE);
  // Three city sides wide, it runs from one side before the map to one beyond it. It has to be
  // laid flat before it's moved, or the shift along z would end up as height.
  const geometry = new PlaneGeometry(3 * CITY_SIDE, 3 * CITY_SIDE)
    .rotateX(-Math.PI / 2)
    .translate(CITY_SIDE / 2, 0, CITY_SIDE / 2);
  // Spreading keeps the light's own uniform objects, so a later change of their values reaches the
  // water too.
  const material = new ShaderMaterial({
    uniforms: { ...light.uniforms, groundMap, groundPalette, bayDepth: { value: bayDepth } },
    vertexShader: WORLD_VERTEX,
    fragmentShader: WATER_FRAGMENT,
  });
  const water = addSceneMesh(scene, geometry, material);
  return {
    dispose() {
      water.dispose();
      bayDepth.dispose();
    },
  };
}

/** Map units from land to where the water gets no darker. */
const OPEN_WATER = 2.5;

/**
 * GLSL takes a bare 160 for an integer, so numbers go in with their decimals, as 160.0000.
 */
const float = (value: number): string => value.toFixed(4);

/**
 * Later steps paint over earlier ones, so their order matters. Depth picks one of three blues, and
 * beyond the map it counts as 1, the open sea. Glints and foam come next, then the cliff replaces
 * whatever was there. Night falls on all of this before the lamps are added, which keeps them
 * bright, and the fog comes last. Foam needs a wave above -0.4 and has its full reach from about
 * 0.27 on, since (0.27 + 0.4) * 1.5 is 1.
 */
const WATER_FRAGMENT = /* glsl */ `
${CITY_SHADING}
uniform sampler2D groundMap;
uniform sampler2D groundPalette;
uniform sampler2D bayDepth;
varying vec3 vWorld;

const vec3 SHALLOW = vec3(0.20, 0.55, 0.78);
const vec3 OPEN = vec3(0.10, 0.36, 0.72);
const vec3 ROCK = vec3(0.27, 0.21, 0.15);

// Its alpha is 0 where there is only water.
vec4 groundUnder(vec2 xz) {
  ivec2 at = ivec2(floor(xz * ${float(MAP_TEXELS)}));
  if (any(lessThan(at, ivec2(0))) || any(greaterThanEqual(at, ivec2(${MAP_SIDE})))) return vec4(0.0);
  return texelFetch(groundPalette, ivec2(texelFetch(groundMap, at, 0).r * 255.0 + 0.5, 0), 0);
}

bool isGround(vec2 xz) {
  return groundUnder(xz).a > 0.5;
}

// The land ends in the air over a steep shore. Whoever looks under its edge sees the cliff, with clefts that run straight down.
vec3 cliff(vec3 ground, vec2 xz) {
  float cleft = hashOf(vec3(floor((xz.x + xz.y) * ${float(FINE_TEXELS / 2)}), 0.0, 0.0));
  // Sand, the brightest ground, ends in a low bank of its own.
  vec3 stone = mix(ground, ROCK, ground.r > 0.6 ? 0.25 : 0.6);
  return lit(stone, cleft > 0.75 ? 0.15 : cleft > 0.4 ? 0.4 : 0.6);
}

void main() {
  vec2 xz = vWorld.xz;
  vec2 pixel = floor(gl_FragCoord.xy);
  bool isMapped = all(greaterThan(xz, vec2(0.0))) && all(lessThan(xz, vec2(${float(CITY_SIDE)})));
  float depth = isMapped ? textureLod(bayDepth, xz / ${float(CITY_SIDE)}, 0.0).r : 1.0;
  float band = stepped(depth, 3.0, pixel);
  vec3 colour = band < 0.34 ? SHALLOW : band < 0.67 ? mix(SHALLOW, OPEN, 0.6) : OPEN;

  // Water mirrors more of the sky than of the sun: a low sun's orange alone would turn the bay to mud.
  colour *= mix(sunTint, vec3(dot(sunTint, vec3(0.299, 0.587, 0.114))), 0.7);

  // Glints: short streaks that come and go, at most one in each cell of the screen.
  vec2 cell = floor(pixel / vec2(18.0, 9.0));
  vec2 inCell = pixel - cell * vec2(18.0, 9.0);
  float phase = hashOf(cell);
  bool isStreak = inCell.y == 4.0 && inCell.x >= 4.0 && inCell.x < 7.0 + floor(phase * 4.0);
  if (isStreak && sin(cityTime * (0.8 + phase) + phase * 40.0) > 0.82) {
    colour = mix(colour, lit(vec3(0.85, 0.93, 1.0), 1.0), 0.7);
  }

  // Foam laps at the coast, up to a texel of the whole city's map wide.
  vec2 fine = floor(xz * ${float(FINE_TEXELS)}) * ${float(MAP_TEXELS / FINE_TEXELS)};
  float wave = sin(cityTime * 1.3 + fine.x * 0.9 + fine.y * 0.7);
  float reach = clamp((wave + 0.4) * 1.5, 0.0, 1.0) * ${float(1 / MAP_TEXELS)};
  if (reach > 0.0) {
    bool isCoast = isGround(xz + vec2(reach, 0.0)) || isGround(xz - vec2(reach, 0.0))
      || isGround(xz + vec2(0.0, reach)) || isGround(xz - vec2(0.0, reach));
    if (isCoast) colour = lit(vec3(0.92, 0.95, 0.96), 1.0);
  }
  vec4 ground = groundUnder(xz);
  if (ground.a > 0.5) colour = cliff(ground.rgb, xz);
  colour = nightfall(colour);

  // The city's lights on the water.
  if (night > 0.2 && depth < 0.5) {
    vec2 streak = floor(pixel / vec2(2.0, 1.0));
    float lamp = hashOf(vec2(streak.x, floor(streak.y / 3.0)));
    if (lamp > 0.9 && sin(cityTime * 2.0 + lamp * 30.0 + streak.y * 0.7) > 0.2) {
      colour = mix(colour, vec3(1.0, 0.78, 0.45), (night - 0.2) * (0.5 - depth) * 1.4);
    }
  }

  FOG_OF_WAR_GROUND(colour, vWorld);
  gl_FragColor = vec4(colour, 1.0);
  #include <colorspace_fragment>
}
`;
