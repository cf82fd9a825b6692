/*
 * Makes a fish's materials on demand and extends their shaders so that the body bends and the skin
 * and fins are painted. The vertex stages move the shape by the swim uniforms, and the fragment
 * stages mix the person's colour with white, accent and dark from the markings texture. The
 * uniform holders are shared by all parts of one fish, so one write bends skin, fins and eyes
 * together.
 */
import {
  Color,
  DoubleSide,
  MeshPhysicalMaterial,
  type MeshPhysicalMaterialParameters,
  type Texture,
  Vector2,
} from "three";
import { extendStages } from "@/renderer/rooms/engine/shader-stages";
import type { FishKind } from "./fish-kinds";
import type { Water } from "./water";

export type SwimUniforms = ReturnType<typeof createSwimUniforms>;

/** How a fish is bent. All its parts share them. */
export function createSwimUniforms() {
  // A random start keeps separately made fish from beating in step. The other values rest at 0,
  // which leaves the shape unbent until somebody writes them.
  return {
    swimPhase: { value: 10 * Math.random() },
    swimSwing: { value: 0 },
    swimBend: { value: 0 },
    swimFlow: { value: 0 },
    swimFlutter: { value: 0 },
    swimFlutterPhase: { value: 0 },
    swimPuff: { value: 0 },
  };
}

export type FishPaint = Readonly<{ water: Water; markings: Texture }>;

/** A fish's materials by the names that the model has for them, in somebody's colour. */
export function createFishMaterials(
  { look, name: species, nose, length }: FishKind,
  color: string,
  { water, markings }: FishPaint,
  swim: SwimUniforms,
) {
  const body = new Color(color).offsetHSL(0, 0.14, 0.03);
  const fins = body.clone().lerp(new Color("#fff"), look.fins);
  const shared = {
    ...swim,
    swimSpan: { value: new Vector2(nose, length) },
    markings: { value: markings },
    markWhite: { value: new Color("#FFF8F0") },
    markDark: { value: new Color("#16141A") },
    markAccent: { value: new Color(look.accent) },
    finEdge: { value: look.edge },
    pectoralAccent: { value: look.pectoralAccent ? 1 : 0 },
  };
  // One material for each part name, so meshes with the same name share it and `dispose` finds all
  // that were made.
  const made = new Map<string, MeshPhysicalMaterial>();

  function make(part: string): MeshPhysicalMaterial {
    const shines = species === "Betta" || species === "Tang";
    // A name that `PARTS` doesn't have gets the white of the eye.
    const material = new MeshPhysicalMaterial({ ...(PARTS[part] ?? EYE_WHITE), name: part });
    if (part === "Skin" && shines) material.iridescence = 0.35;
    const paint = part === "Skin" ? body : part === "Fin" ? fins : undefined;
    // There are three shader variants: skin, fin, and one for the other parts, which bend with the
    // body but keep their plain colour. The key tells them apart.
    water.submerge(material, {
      key: paint ? `fish:${part.toLowerCase()}` : "fish:eye",
      extend(shader) {
        // Assigns the holders themselves, not copies, so later writes to the swim uniforms reach
        // this shader. Without a paint, the last argument is undefined, which `Object.assign`
        // skips.
        Object.assign(shader.uniforms, shared, paint && { paint: { value: paint } });
        shader.vertexShader = extendStages(shader.vertexShader, SWIM_STAGES);
        if (!paint) return;
        // The flag goes before the whole text, as both the paint and the emissive stage test it.
        const flag = part === "Fin" ? "#define FISH_FIN\n" : "";
        shader.fragmentShader = flag + extendStages(shader.fragmentShader, PAINT_STAGES);
      },
    });
    made.set(part, material);
    return material;
  }

  return {
    materialFor: (part: string) => made.get(part) ?? make(part),
    dispose() {
      for (const material of made.values()) material.dispose();
    },
  };
}

const PARTS: Readonly<Record<string, MeshPhysicalMaterialParameters>> = {
  Skin: { vertexColors: true, roughness: 0.42, clearcoat: 0.6, clearcoatRoughness: 0.28 },
  Fin: {
    vertexColors: true,
    roughness: 0.5,
    side: DoubleSide,
    sheen: 0.5,
    sheenColor: "#fff",
    sheenRoughness: 0.4,
  },
  Pupil: { color: "#07080B", roughness: 0.06, clearcoat: 1, clearcoatRoughness: 0.02 },
};

const EYE_WHITE: MeshPhysicalMaterialParameters = { color: "#F6F3EA", roughness: 0.3 };

/** The nose barely moves, the tail most, and the fins ripple a little behind. Fish of one school beat apart. */
const SWIM = /* glsl */ `
attribute vec2 uv1;
uniform float swimPhase;
uniform float swimSwing;
uniform float swimBend;
uniform float swimFlow;
uniform float swimFlutter;
uniform float swimFlutterPhase;
uniform float swimPuff;
uniform vec2 swimSpan;
varying vec2 vMarkings;
varying vec2 vFin;

float swimSide(vec3 p) {
  float phase = swimPhase;
  #ifdef USE_INSTANCING
    phase += float(gl_InstanceID) * 2.399;
  #endif
  float s = (swimSpan.x - p.z) / swimSpan.y;
  float wave = sin(phase - 4.6 * s) * swimSwing * (0.06 + 0.6 * s * s);
  float flow = uv1.y * swimFlow * sin(0.85 * phase - 6.0 * s - 3.5 * p.y);
  return (wave + swimBend * s * s + flow) * swimSpan.y;
}

vec3 swimmed(vec3 p) {
  float s = clamp((swimSpan.x - p.z) / swimSpan.y, 0.0, 1.0);
  vec3 moved = p;
  moved.xy *= 1.0 + swimPuff * pow(max(0.0, sin(PI * s)), 0.7);
  moved.x += swimSide(p);
  float flutter = uv1.x * swimFlutter * sin(swimFlutterPhase + 4.0 * p.y);
  moved.x += sign(p.x) * 0.12 * flutter;
  moved.z += 0.04 * flutter;
  return moved;
}
`;

/**
 * The normal needs the slope of the sideways bend along z, which is taken from two samples 0.04
 * apart; without it the light would stay as on a straight fish. It covers the bend, not the
 * swelling or the flutter. In `swimSide`, the wave's share of the swing is 0.06 at the nose (s =
 * 0) and 0.66 at the tail's end (s = 1), so a swing of 0.1 moves the tail up to 0.066 body
 * lengths.
 */
const SWIM_STAGES = {
  common: SWIM,
  beginnormal_vertex: /* glsl */ `
{
  float slope = (swimSide(position + vec3(0.0, 0.0, 0.02)) - swimSide(position - vec3(0.0, 0.0, 0.02))) / 0.04;
  objectNormal = normalize(vec3(objectNormal.xy, objectNormal.z - slope * objectNormal.x));
}
`,
  begin_vertex: /* glsl */ `
transformed = swimmed(position);
vMarkings = uv;
vFin = uv1;
`,
};

/**
 * The order of the mixes decides what covers what: white first, then accent, and dark last over
 * both. Alpha shades the result: 0 gives a factor of 0.6, 0.5 leaves it as it is, and 1 gives 1.4.
 * On fins the pectoral accent comes before the dark edge, so the edge stays visible on it.
 */
const PAINT_STAGES = {
  common: /* glsl */ `
uniform sampler2D markings;
uniform vec3 paint;
uniform vec3 markWhite;
uniform vec3 markDark;
uniform vec3 markAccent;
uniform float finEdge;
uniform float pectoralAccent;
varying vec2 vMarkings;
varying vec2 vFin;
`,
  map_fragment: /* glsl */ `
vec4 mark = texture2D(markings, vMarkings);
vec3 painted = mix(paint, markWhite, mark.r);
painted = mix(painted, markAccent, mark.b);
painted = mix(painted, markDark, mark.g);
painted *= 0.6 + 0.8 * mark.a;
#ifdef FISH_FIN
  painted = mix(painted, markAccent, step(0.02, vFin.x) * pectoralAccent);
  painted = mix(painted, markDark, smoothstep(0.7, 1.0, vFin.y) * finEdge);
#endif
diffuseColor.rgb *= painted;
`,
  // Light comes through thin fins.
  emissivemap_fragment: /* glsl */ `
#ifdef FISH_FIN
  totalEmissiveRadiance += diffuseColor.rgb * 0.16;
#endif
`,
};
