import {
  Color,
  type ColorRepresentation,
  type MeshToonMaterial,
  ShaderMaterial,
  type WebGLProgramParametersWithUniforms,
} from "three";
import { glslVec3, ORDERED_DITHER } from "@/renderer/rooms/engine/shader-text";
import { ORBIT_PALETTE } from "./palette";

/** Dithers the edges of a toon material's light, and rims it from below with the Earth's. A copy of it has to be lit again. */
export function pixelLit<Toon extends MeshToonMaterial>(material: Toon): Toon {
  return extend(material, "orbit-pixel-lit", lightInPixels);
}

/** Also takes the colours of its corners, and its own one where their red is negative. */
export function pixelLitStriped<Toon extends MeshToonMaterial>(material: Toon): Toon {
  return extend(material, "orbit-pixel-lit-striped", (shader) => {
    lightInPixels(shader);
    shader.fragmentShader = replaced(shader.fragmentShader, "#include <color_fragment>", STRIPES);
  });
}

function extend<Toon extends MeshToonMaterial>(
  material: Toon,
  key: string,
  change: (shader: WebGLProgramParametersWithUniforms) => void,
): Toon {
  material.onBeforeCompile = change;
  material.customProgramCacheKey = () => key;
  return material;
}

function lightInPixels(shader: WebGLProgramParametersWithUniforms): void {
  const lit = replaced(shader.fragmentShader, "#include <gradientmap_pars_fragment>", DITHERED_BANDS);
  shader.fragmentShader = replaced(lit, "#include <opaque_fragment>", EARTHSHINE);
}

function replaced(shader: string, anchor: string, text: string): string {
  if (!shader.includes(anchor)) throw new Error(`The toon shader has no ${anchor}`);
  return shader.replace(anchor, text);
}

const DITHERED_BANDS = /* glsl */ `
${ORDERED_DITHER}
#ifdef USE_GRADIENTMAP
  uniform sampler2D gradientMap;
#endif
vec3 getGradientIrradiance(vec3 normal, vec3 lightDirection) {
  float lit = dot(normal, lightDirection) * 0.5 + 0.5 + ordered(gl_FragCoord.xy) * 0.09;
  #ifdef USE_GRADIENTMAP
    return vec3(texture2D(gradientMap, vec2(lit, 0.0)).r);
  #else
    return vec3(lit < 0.7 ? 0.7 : 1.0);
  #endif
}
`;

const EARTHSHINE = /* glsl */ `
float edge = 1.0 - max(dot(normal, normalize(vViewPosition)), 0.0);
float below = 1.0 - smoothstep(-0.45, 0.05, normal.y);
if (edge + ordered(gl_FragCoord.xy) * 0.08 > 0.66 && below > 0.5) {
  outgoingLight = mix(outgoingLight, ${glslVec3(ORBIT_PALETTE.groundLight)} * 1.15, 0.55);
}
#include <opaque_fragment>
`;

const STRIPES = /* glsl */ `
#if defined(USE_COLOR) || defined(USE_COLOR_ALPHA)
  if (vColor.r >= 0.0) diffuseColor.rgb = vColor.rgb;
#endif
`;

export type VisorGlass = ShaderMaterial & {
  uniforms: {
    tint: { value: Color };
    /** From 0 to 1. At 0 only the rim and the glints show. */
    glow: { value: number };
    /** Where on its way across the glass a stripe of light is, and -2 when there is none. */
    sweep: { value: number };
    earth: { value: Color };
  };
};

/** To be drawn after what is behind it. */
export const GLASS_ORDER = 2;

export function visorGlass(tint: ColorRepresentation): VisorGlass {
  return new ShaderMaterial({
    name: "Glass",
    transparent: true,
    premultipliedAlpha: true,
    depthWrite: false,
    uniforms: {
      tint: { value: new Color(tint) },
      glow: { value: 0 },
      sweep: { value: -2 },
      earth: { value: new Color(ORBIT_PALETTE.groundLight) },
    },
    vertexShader: GLASS_VERTEX,
    fragmentShader: GLASS_FRAGMENT,
  }) as VisorGlass;
}

const GLASS_VERTEX = /* glsl */ `
varying vec3 vNormal;
void main() {
  vNormal = normalMatrix * normal;
  gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.0);
}
`;

const GLASS_FRAGMENT = /* glsl */ `
uniform vec3 tint;
uniform float glow;
uniform float sweep;
uniform vec3 earth;
varying vec3 vNormal;
void main() {
  vec3 n = normalize(vNormal);
  float rim = 1.0 - n.z;
  vec3 color = tint * (1.0 + 0.8 * glow);
  float alpha = rim > 0.7 ? 0.35 + 0.4 * glow : 0.12 * glow;
  if (rim > 0.7 && n.y < -0.35) color = mix(color, earth, 0.7);

  float across = n.x * 0.707 - n.y * 0.707 - sweep;
  bool isStripe = abs(across) < 0.06;
  if (isStripe || abs(across - 0.16) < 0.025) {
    color = vec3(1.25);
    alpha = isStripe ? 0.6 : 0.35;
  }
  float glint = dot(n, normalize(vec3(-0.62, 0.6, 0.5)));
  float spark = dot(n, normalize(vec3(0.62, -0.52, 0.58)));
  if (glint > 0.965 || spark > 0.992) {
    color = vec3(1.4);
    alpha = 1.0;
  }
  gl_FragColor = vec4(color * alpha, alpha);
}
`;
