/*
 * Adds the globe's painted look to three's standard materials by extending their shaders. Land and
 * sea are given the same uniform objects, so one change of a value reaches both, while the
 * strengths of haze and paint are written into the shader text as constants. The sea gets extra
 * code that reads its depth from the relief for colour, foam and glints. Sun and rings are
 * compared with untransformed vertex positions, so their directions belong to the globe's own
 * space and turn with it.
 */
import {
  Color,
  type ColorRepresentation,
  type IUniform,
  type MeshStandardMaterial,
  type Texture,
  Vector3,
  Vector4,
} from "three";
import { extendStages } from "@/renderer/rooms/engine/shader-stages";
import { glslVec3 } from "@/renderer/rooms/engine/shader-text";
import { RELIEF_RANGE } from "./relief";

/** As many people's voices make rings on the ground. */
export const RIPPLES = 3;

/** How deep the sea is, in radii of the globe, where it can't look deeper. */
const OCEAN_DEPTH = 0.028;

/** What land and sea share. */
export type SurfaceUniforms = Readonly<{
  brush: IUniform<Texture>;
  /**
   * The direction of the ring's centre in x, y and z, at length 1, and its strength in w. Below
   * 0.001 the shader skips the entry.
   */
  rippleAt: IUniform<Vector4[]>;
  rippleColor: IUniform<Color[]>;
  /**
   * Seconds. It also moves the foam lines and the sparkle on the sea.
   */
  rippleTime: IUniform<number>;
  haze: IUniform<Color>;
  daylight: IUniform<Vector3>;
}>;

/**
 * The ring arrays have exactly `RIPPLES` entries, the length the shader declares, and start at
 * strength 0, so nothing glows at first.
 */
export function createSurfaceUniforms(brush: Texture): SurfaceUniforms {
  return {
    brush: { value: brush },
    rippleAt: { value: Array.from({ length: RIPPLES }, () => new Vector4(0, 0, 0, 0)) },
    rippleColor: { value: Array.from({ length: RIPPLES }, () => new Color(0, 0, 0)) },
    rippleTime: { value: 0 },
    haze: { value: new Color("#5DA9D6").multiplyScalar(0.55) },
    daylight: { value: new Vector3() },
  };
}

type Look = Readonly<{ haze: number; paint: number }>;

/** Gives a material brush strokes, the night, a hazy rim and the rings around those who speak. */
export function paintSurface(
  material: MeshStandardMaterial,
  uniforms: SurfaceUniforms,
  look: Look,
  water?: Readonly<{ relief: Texture; glintSun: Vector3 }>,
): void {
  // Three's default key is the source text of `onBeforeCompile`, which is the same for land and
  // sea, though they need different shaders. The name tells them apart, so materials that differ
  // in look or water need different names.
  material.customProgramCacheKey = () => material.name;
  material.onBeforeCompile = (shader) => {
    // Copies references to the uniform objects, not their values. Replacing such an object later
    // would cut the material off, so change its `value` instead.
    Object.assign(shader.uniforms, uniforms);
    if (water) {
      shader.uniforms.relief = { value: water.relief };
      shader.uniforms.glintSun = { value: water.glintSun };
    }
    shader.vertexShader = extendStages(shader.vertexShader, {
      common: "varying vec3 planetPoint;\nvarying vec2 planetGrid;",
      begin_vertex: "planetPoint = position;\nplanetGrid = uv;",
    });
    // Water gets its colour first, so that the strokes lie over it too. A stroke value of 0.5
    // changes nothing; with a paint of 0.4 the factor is 1.60, and 0.6 brightens by 16 percent.
    // The second stage runs once the normal is known and before the lights use the diffuse colour.
    // Night darkens only that colour, so haze and rings keep glowing. `toFixed` keeps the decimal
    // point that a GLSL float needs.
    shader.fragmentShader = extendStages(shader.fragmentShader, {
      common: SURFACE + (water ? WATER : ""),
      color_fragment: /* glsl */ `
        ${water ? "diffuseColor.rgb = waterColor();" : ""}
        diffuseColor.rgb *= 1.0 + (brushwork(planetPoint, 2.6) - 0.5) * ${(4 * look.paint).toFixed(2)};`,
      emissivemap_fragment: /* glsl */ `
        vec3 planetNormal = normalize(planetPoint);
        float rim = 1.0 - clamp(dot(normal, normalize(vViewPosition)), 0.0, 1.0);
        totalEmissiveRadiance += haze * ${look.haze.toFixed(2)} * rim * rim * rim + rippleGlow(planetNormal);
        diffuseColor.rgb *= nightfall(dot(planetNormal, daylight));
        ${water ? "totalEmissiveRadiance += glint(normal, normalize(vViewPosition), planetNormal);" : ""}`,
    });
  };
}

/**
 * Rings lie 0.052 radians apart and travel outward at 1.5 * 0.052 = 0.078 radians a second. They
 * fade with distance, and the innermost 0.012 radians stay dark, where the speaker's place is.
 * Night comes on while the sun's dot product falls from 0.1 to -0.12, with a warm tint strongest
 * at 0.
 */
const SURFACE = /* glsl */ `
varying vec3 planetPoint;
varying vec2 planetGrid;
uniform sampler2D brush;
uniform vec4 rippleAt[${RIPPLES}];
uniform vec3 rippleColor[${RIPPLES}];
uniform float rippleTime;
uniform vec3 haze;
uniform vec3 daylight;

// From three sides, so that no stroke shows a seam or crowds toward a pole.
float brushwork(vec3 point, float scale) {
  vec3 weights = pow(abs(normalize(point)), vec3(4.0));
  vec3 at = point * scale;
  vec3 strokes = vec3(texture2D(brush, at.zy).r, texture2D(brush, at.xz).r, texture2D(brush, at.xy).r);
  return dot(strokes, weights / (weights.x + weights.y + weights.z));
}

vec3 nightfall(float sun) {
  float night = 1.0 - smoothstep(-0.12, 0.1, sun);
  float dusk = exp(-sun * sun / 0.01);
  return mix(vec3(1.0), vec3(0.4, 0.46, 0.7), night) * mix(vec3(1.0), vec3(1.14, 0.93, 0.78), dusk * 0.55);
}

vec3 rippleGlow(vec3 direction) {
  vec3 glow = vec3(0.0);
  for (int index = 0; index < ${RIPPLES}; index++) {
    vec4 ripple = rippleAt[index];
    if (ripple.w < 0.001) continue;
    float away = acos(clamp(dot(direction, ripple.xyz), -1.0, 1.0));
    float wave = 0.5 + 0.5 * cos(PI2 * (away / 0.052 - 1.5 * rippleTime));
    float ring = pow(wave, 10.0) * exp(-away / 0.13) * smoothstep(0.012, 0.035, away);
    glow += rippleColor[index] * ring * ripple.w;
  }
  return glow;
}
`;

const colorConstant = (name: string, color: ColorRepresentation) =>
  `const vec3 ${name} = ${glslVec3(color)};`;

/**
 * Depth runs from 0 at sea level and above to 1 at `OCEAN_DEPTH`: a height of -0.014 gives 0.5.
 * Foam covers the shallowest part, and glints need both daylight and open water. It calls
 * `brushwork` and reads `daylight`, so it has to follow `SURFACE`.
 */
const WATER = /* glsl */ `
uniform sampler2D relief;
uniform vec3 glintSun;
${colorConstant("SHALLOW", "#8ADFD0")}
${colorConstant("DEEP", "#2B8FA6")}
${colorConstant("ABYSS", "#1F6E8F")}
${colorConstant("FOAM", "#E9FBF4")}

float seaDepth() {
  // The relief's first row is the north.
  float ground = texture2D(relief, vec2(planetGrid.x, 1.0 - planetGrid.y)).r;
  float height = ${RELIEF_RANGE.floor.toFixed(3)} + ground * ${(RELIEF_RANGE.top - RELIEF_RANGE.floor).toFixed(3)};
  return clamp(-height / ${OCEAN_DEPTH.toFixed(3)}, 0.0, 1.0);
}

vec3 waterColor() {
  float depth = seaDepth();
  vec3 water = mix(SHALLOW, DEEP, smoothstep(0.0, 0.55, pow(depth, 0.8)));
  water = mix(water, ABYSS, smoothstep(0.6, 1.0, depth));
  float shore = 1.0 - smoothstep(0.02, 0.09, depth);
  float waves = pow(0.5 + 0.5 * cos(PI2 * (9.0 * depth - 0.12 * rippleTime)), 14.0);
  float lines = waves * (1.0 - smoothstep(0.08, 0.42, depth));
  return mix(water, FOAM, clamp(0.75 * shore + 0.28 * lines, 0.0, 1.0));
}

// The camera never turns, so that directions of the view are the scene's own.
vec3 glint(vec3 normal, vec3 toCamera, vec3 direction) {
  float path = pow(max(dot(reflect(-toCamera, normal), glintSun), 0.0), 24.0);
  float drift = 0.015 * rippleTime;
  float sparkle = smoothstep(0.53, 0.6, brushwork(planetPoint + vec3(drift, 0.0, -drift), 7.0));
  float day = smoothstep(-0.05, 0.2, dot(direction, daylight));
  float open = smoothstep(0.15, 0.5, seaDepth());
  return vec3(1.0, 0.95, 0.82) * day * open * path * (0.12 + 1.1 * sparkle);
}
`;
