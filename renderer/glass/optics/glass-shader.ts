/*
 * Rewrites the physical shader of three.js so that each pixel follows its view ray through a thick
 * slab. The slab is a signed distance function, negative inside; its gradient gives the normals,
 * and marching along the bent ray finds where it leaves. That exit point, projected onto the
 * screen, tells where to read the picture behind the glass, and the result is blended into the
 * diffuse light. The GLSL strings build on each other: `SLAB` declares what `BACKGROUND` uses,
 * `REFRACTION` needs both, and `TRANSMISSION` reads the `lastPixel` that `OUTLINE` declares.
 */
import { ShaderLib } from "three";
import { declare, replacePieces } from "@/renderer/glass/change-shader";

/**
 * Named like the fields that three.js passes to `onBeforeCompile`, so an object of this type can
 * be assigned over them as it is.
 */
export type GlassShader = Readonly<{ vertexShader: string; fragmentShader: string }>;

/**
 * The scene graph's physical material, with light that passes through a thick slab instead of a thin wall. What lies
 * behind the glass is in `transmissionSamplerMap`. `atRim` may change `metalnessFactor` and `roughnessFactor`.
 */
export function writeGlassShader(atRim = ""): GlassShader {
  // `vSlabPosition` takes the vertex position before any transformation, so the distances hold in
  // the tile's own units however it is scaled or turned. `atRim` stands after the metalness chunk,
  // where both factors have been declared, and before the lighting reads them. `SLAB` comes first
  // of the three joined strings because GLSL needs a function declared before its use. `OUTLINE`
  // takes the place of the chunk that applies normal maps, so a normal map on the material would
  // have no effect.
  return {
    vertexShader: replacePieces(ShaderLib.physical.vertexShader, [
      declare("varying vec3 vSlabPosition;"),
      ["#include <begin_vertex>", "#include <begin_vertex>\nvSlabPosition = position;"],
    ]),
    fragmentShader: replacePieces(ShaderLib.physical.fragmentShader, [
      ["#include <transmission_pars_fragment>", `${SLAB}${BACKGROUND}${REFRACTION}`],
      ["#include <metalnessmap_fragment>", `#include <metalnessmap_fragment>\n${atRim}`],
      ["#include <normal_fragment_maps>", OUTLINE],
      ["#include <transmission_fragment>", TRANSMISSION],
    ]),
  };
}

/** The body's shape, in the space of a tile that is one unit wide. */
const SLAB = /* glsl */ `
varying vec3 vSlabPosition;

uniform float opticalDepth;
uniform float opticalRadius;
uniform float opticalRail;
uniform float opticalCurvature;
uniform float opticalEdgeWidth;
uniform float opticalEdgeSoftness;

float outlineDistance(vec2 point, float inset) {
  vec2 corner = abs(point) - (0.5 - opticalRadius);
  return length(max(corner, 0.0)) + min(max(corner.x, corner.y), 0.0) - (opticalRadius - inset);
}

/** 0 inside, and 1 at the outline. */
float rimWeight() {
  // A border without any softness has no defined value.
  float softness = max(opticalEdgeSoftness, 0.001);
  return smoothstep(
    -opticalEdgeWidth, -opticalEdgeWidth * (1.0 - softness), outlineDistance(vSlabPosition.xy, 0.0)
  );
}

float slabDistance(vec3 point) {
  vec2 crown = max(vec2(0.0), 1.0 - 4.0 * point.xy * point.xy);
  crown *= crown;
  float z = point.z / (1.0 + opticalCurvature * crown.x * crown.y / opticalDepth);
  float side = max(outlineDistance(point.xy, opticalRail), 0.0) / opticalRail;
  return (length(vec2(side, z / opticalDepth)) - 1.0) * min(opticalRail, opticalDepth);
}

vec3 slabNormal(vec3 point) {
  vec2 nudge = vec2(0.0004, 0.0);
  return normalize(vec3(
    slabDistance(point + nudge.xyy) - slabDistance(point - nudge.xyy),
    slabDistance(point + nudge.yxy) - slabDistance(point - nudge.yxy),
    slabDistance(point + nudge.yyx) - slabDistance(point - nudge.yyx)
  ));
}

vec3 findExit(vec3 surface, vec3 ray) {
  vec3 entry = surface - slabNormal(surface) * (slabDistance(surface) + 0.0005);
  float travelled = 0.001;
  for (int i = 0; i < 24; i++) {
    float distance = slabDistance(entry + ray * travelled);
    if (distance > -0.00015 && travelled > 0.003) break;
    travelled += max(0.00025, -distance * 0.92);
  }
  return entry + ray * travelled;
}
`;

/** What lies behind the glass, frosted and split into colours near the rim. */
const BACKGROUND = /* glsl */ `
uniform sampler2D transmissionSamplerMap;
uniform vec2 transmissionSamplerSize;
uniform float opticalFrost;
uniform float opticalDispersion;

vec4 readBackground(vec2 uv, float level) {
  vec2 pixel = 1.0 / transmissionSamplerSize;
  return textureLod(transmissionSamplerMap, clamp(uv, pixel, 1.0 - pixel), level);
}

vec4 readSoftly(vec2 uv) {
  vec2 pixel = 1.0 / transmissionSamplerSize;
  uv = clamp(uv, pixel, 1.0 - pixel);
  if (opticalFrost <= 0.001) {
    vec2 diagonal = 0.65 * pixel;
    vec2 otherDiagonal = vec2(diagonal.x, -diagonal.y);
    return 0.6 * readBackground(uv, 0.0) + 0.1 * (
      readBackground(uv + diagonal, 0.0) + readBackground(uv - diagonal, 0.0) +
      readBackground(uv + otherDiagonal, 0.0) + readBackground(uv - otherDiagonal, 0.0)
    );
  }
  float reach = 1.2 * (0.4 + 5.0 * opticalFrost);
  vec4 sum = vec4(0.0);
  for (int x = -1; x <= 1; x++) {
    for (int y = -1; y <= 1; y++) {
      float weight = (x == 0 ? 6.0 : 5.0) * (y == 0 ? 6.0 : 5.0);
      sum += weight * readBackground(uv + vec2(x, y) * reach * pixel, log2(max(reach, 1.0)));
    }
  }
  return sum / 256.0;
}

vec3 readThroughGlass(vec2 uv) {
  vec3 color = readSoftly(uv).rgb;
  float strength = opticalDispersion * rimWeight();
  if (strength <= 0.001) return color;
  vec2 split = normalize(vSlabPosition.xy + 0.00001) * strength * 7.0 / transmissionSamplerSize;
  return vec3(readSoftly(uv + split).r, color.g, readSoftly(uv - split).b);
}
`;

/**
 * `findExit` starts just inside the surface and ignores hits within the first 0.003, or it would
 * stop where the ray came in. `bend` goes from the point straight behind the surface at 0 to the
 * exit's place on screen at 1, and beyond it above 1. With an `ior` of 1.5, an `exitCos` of 0.8
 * gives a discriminant of 0.19 and the background shows; 0.7 gives about -0.15, total reflection,
 * and the studio shows instead. `lastPixel` overrides that at the outline. Normals need the
 * inverse transpose, as a scaled model matrix would tilt them.
 */
const REFRACTION = /* glsl */ `
uniform mat4 modelMatrix;
uniform mat4 projectionMatrix;
uniform float transmission;
uniform float opticalEdgesOnly;
uniform float opticalRefraction;
uniform float opticalSplay;

vec2 toScreen(vec3 position) {
  vec4 clip = projectionMatrix * viewMatrix * vec4(position, 1.0);
  return clip.xy / clip.w * 0.5 + 0.5;
}

vec3 readStudio(vec3 direction, float roughness) {
  return textureLod(envMap, envMapRotation * direction, roughnessToMip(roughness)).rgb * envMapIntensity;
}

// What the rounded rim has caught of the studio, it passes on in the colours of a prism.
vec3 addCaughtLight(vec3 light, vec3 direction, vec3 normal, vec3 toCamera, float roughness) {
  float share = 0.6 * smoothstep(0.02, 0.9, 1.0 - abs(dot(normal, toCamera)));
  if (share <= 0.001) return light;
  vec3 spread = 0.26 * opticalDispersion * normal;
  vec3 caught = vec3(
    readStudio(direction + spread, roughness).r,
    readStudio(direction, roughness).g,
    readStudio(direction - spread, roughness).b
  );
  return mix(light, caught, share);
}

vec3 refractThroughSlab(vec3 normal, vec3 toCamera, float ior, float roughness, float lastPixel) {
  vec3 position = (modelMatrix * vec4(vSlabPosition, 1.0)).xyz;
  mat3 toModel = inverse(mat3(modelMatrix));
  vec3 ray = normalize(refract(-toCamera, normal, 1.0 / ior));
  vec3 exit = findExit(vSlabPosition, normalize(toModel * ray));
  vec3 exitNormal = normalize(transpose(toModel) * slabNormal(exit));
  vec3 reflected = reflect(ray, exitNormal);

  float bend = opticalRefraction * (1.0 + opticalSplay * rimWeight());
  vec2 uv = mix(toScreen(position), toScreen((modelMatrix * vec4(exit, 1.0)).xyz), bend);
  vec3 passed = addCaughtLight(readThroughGlass(uv), reflected, normal, toCamera, 0.7 * roughness);

  // Beyond the critical angle no light leaves the slab: there it shows the studio.
  float exitCos = clamp(dot(ray, exitNormal), 0.0, 1.0);
  float discriminant = 1.0 - ior * ior * (1.0 - exitCos * exitCos);
  float softness = max(0.0625, 0.75 * fwidth(discriminant));
  float leaving = max(lastPixel, smoothstep(0.0375 - softness, 0.0375 + softness, discriminant));
  float fresnel = 0.035 + 0.965 * pow(1.0 - exitCos, 5.0);
  return mix(readStudio(reflected, roughness), passed, leaving * (1.0 - fresnel));
}
`;

/**
 * Within its last pixel the rim turns away altogether. Lit by what its middle happens to face, that pixel would be much
 * brighter or darker than its neighbour.
 */
const OUTLINE = /* glsl */ `
vec3 eye = normalize(vViewPosition);
float facing = dot(normal, eye);
float lastPixel = 1.0 - clamp(facing / max(fwidth(facing), 0.0001), 0.0, 1.0);
normal = nonPerturbedNormal = normalize(normal + eye * max(0.0, fwidth(facing) - facing));
`;

/**
 * Works in world space, hence the normal is turned back from view space first. `mirrored` is the
 * share that the front already reflects; just the rest, tinted by the material's colour, can come
 * through, and `max` keeps it from going negative. With `opticalEdgesOnly` at 1 the blend follows
 * the rim: a transmission of 0.9 counts as 0.45 where `rimWeight` is 0.5 and as 0 in the middle,
 * where the plain diffuse colour stays. With 0 it is 0.9 throughout. The braces keep these names
 * out of the surrounding `main`.
 */
const TRANSMISSION = /* glsl */ `
{
  vec3 toCamera = normalize(cameraPosition - (modelMatrix * vec4(vSlabPosition, 1.0)).xyz);
  vec3 outwards = transformNormalByInverseViewMatrix(normal, viewMatrix);
  vec3 mirrored = EnvironmentBRDF(
    outwards, toCamera, material.specularColorBlended, material.specularF90, material.roughness
  );
  vec3 light = refractThroughSlab(outwards, toCamera, material.ior, material.roughness, lastPixel);
  totalDiffuse = mix(
    totalDiffuse,
    max(1.0 - mirrored, 0.0) * material.diffuseContribution * light,
    transmission * mix(1.0, rimWeight(), opticalEdgesOnly)
  );
}
`;
