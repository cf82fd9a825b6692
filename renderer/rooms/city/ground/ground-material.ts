/*
 * Draws the land by looking up a colour number for each fragment, then its colour in the palette,
 * and lighting that by sun, lamps and night. The vertex shader passes on only the world position,
 * from which the fragment shader derives both the texel and the normal. A chunk's flag in
 * `fineChunks` decides between the fine map and the city's.
 */
import { type IUniform, ShaderMaterial } from "three";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { CITY_SHADING } from "@/renderer/rooms/city/view/city-shading";
import { CHUNK_UNITS, FINE_GRID, FINE_TEXELS } from "./fine-grid";
import { MAP_SIDE, MAP_TEXELS } from "./land-mask";

/** Hands a point's place in the world on to its fragments. */
export const WORLD_VERTEX = /* glsl */ `
varying vec3 vWorld;
void main() {
  vec4 world = modelMatrix * vec4(position, 1.0);
  vWorld = world.xyz;
  gl_Position = projectionMatrix * viewMatrix * world;
}
`;

/** Colours the land from the whole city's map, or from the fine one where that is painted. Texels stay hard squares. */
export function createGroundMaterial(
  light: CityLight,
  uniforms: Readonly<Record<string, IUniform>>,
): ShaderMaterial {
  // The spread copies only the outer object, so a later write to a uniform's `value`, as
  // `paintSeen` does with `fineShown`, still reaches the shader. The type doesn't check that the
  // names the shader reads are there.
  return new ShaderMaterial({
    uniforms: { ...light.uniforms, ...uniforms },
    vertexShader: WORLD_VERTEX,
    fragmentShader: GROUND_FRAGMENT,
  });
}

/**
 * GLSL needs the decimal point to read a number as a float: 64 becomes "64.0". More than one
 * decimal would be rounded off, but the grid's edges are whole.
 */
const float = (value: number): string => value.toFixed(1);

/**
 * Number 0 is discarded as no ground. Alpha marks streets: 250 / 255 = 0.98 glows fully, 246 and
 * 248 fall below 0.975 and glow at 0.85, and 255 isn't lit as a street.
 */
const GROUND_FRAGMENT = /* glsl */ `
${CITY_SHADING}
uniform sampler2D groundMap;
uniform sampler2D groundPalette;
uniform sampler2D fineMap;
uniform sampler2D fineChunks;
uniform float fineShown;
varying vec3 vWorld;

const vec4 FINE_GRID = vec4(${[FINE_GRID.x0, FINE_GRID.z0, FINE_GRID.x1, FINE_GRID.z1].map(float).join(", ")});

bool hasFineGround(vec2 xz) {
  if (fineShown < 0.5 || any(lessThan(xz, FINE_GRID.xy)) || any(greaterThanEqual(xz, FINE_GRID.zw))) return false;
  return texelFetch(fineChunks, ivec2((xz - FINE_GRID.xy) / ${float(CHUNK_UNITS)}), 0).r > 0.5;
}

void main() {
  vec3 normal = normalize(cross(dFdx(vWorld), dFdy(vWorld)));
  if (normal.y < 0.0) normal = -normal;

  float texels = ${float(MAP_TEXELS)};
  float number;
  if (hasFineGround(vWorld.xz)) {
    texels = ${float(FINE_TEXELS)};
    number = texelFetch(fineMap, ivec2((vWorld.xz - FINE_GRID.xy) * texels), 0).r;
  } else {
    number = texelFetch(groundMap, clamp(ivec2(floor(vWorld.xz * texels)), 0, ${MAP_SIDE - 1}), 0).r;
  }
  if (number < 0.5 / 255.0) discard;
  vec4 ground = texelFetch(groundPalette, ivec2(number * 255.0 + 0.5, 0), 0);
  if (ground.a < 0.5) discard;

  float facing = clamp(dot(normal, sunDir) / max(0.12, sunDir.y), 0.0, 1.3);
  vec3 colour = nightfall(lit(ground.rgb, stepped(facing * sunlit(vWorld, normal), 6.0, gl_FragCoord.xy)));

  // Under the lamps.
  float pool = stepped(glowAt(vWorld.xz), 4.0, gl_FragCoord.xy);
  colour += mix(ground.rgb, vec3(0.5), 0.5) * vec3(1.0, 0.7, 0.36) * pool * night * 0.35;
  // Streets themselves, of which the biggest shine the most.
  if (ground.a < 0.99 && night > 0.05) {
    float lamp = hashOf(vec3(floor(vWorld.xz * texels), 0.0));
    bool isBright = lamp > 0.9;
    vec3 warm = vec3(1.0, 0.74, 0.4) * (isBright ? 1.0 : 0.6) * (ground.a > 0.975 ? 1.0 : 0.85);
    colour = mix(colour, warm, night * (isBright ? 0.95 : 0.65));
  }

  FOG_OF_WAR_GROUND(colour, vWorld);
  gl_FragColor = vec4(colour, 1.0);
  #include <colorspace_fragment>
}
`;
