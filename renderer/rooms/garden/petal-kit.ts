/*
 * Supplies the shapes, shaders and instanced batches from which blades and flower centres are
 * drawn. A batch takes a matrix and a look for each instance and packs colours, kinds and bends
 * into groups of four floats. The vertex shaders unpack these, bend or place the unit shape, and
 * hand the rest to the fragment shaders, which cut outlines, paint markings and apply the shared
 * painted light. Stems have a material but no batch here. The kind numbers link both sides, so
 * tables and shader branches must change together.
 */
import {
  type BufferGeometry,
  DoubleSide,
  type Material,
  type Matrix4,
  PlaneGeometry,
  ShaderMaterial,
  SphereGeometry,
} from "three";
import { glslVec3 } from "@/renderer/rooms/engine/shader-text";
import { PLANT_COLOURS } from "./colours";
import { InstancedBatch } from "./instanced-batch";
import { createLightUniforms, type LightUniforms, PAINT_LIGHT } from "./painted-light";
import { PETAL_OUTLINE_SHAPES } from "./petal-outlines";
import { NOISE } from "./weather";

/**
 * These numbers must agree with outlineAt, which tests for 0 to 8 and draws whatever is left as
 * lobed. A new outline needs a number here and a branch there.
 */
const PETAL_OUTLINES = {
  round: 0,
  strap: 1,
  notched: 2,
  pointed: 3,
  frill: 4,
  heart: 5,
  toothed: 6,
  feather: 7,
  wing: 8,
  lobed: 9,
} as const;
export type PetalOutline = keyof typeof PETAL_OUTLINES;

const PETAL_MARKINGS = { petal: 0, leaf: 1, wing: 2 } as const;
type PetalMarking = keyof typeof PETAL_MARKINGS;

/**
 * CENTRE_FRAGMENT tests for the first three and leaves its last branch to throat, so a kind added
 * without a test would get the throat's pattern.
 */
const CENTRE_KINDS = { seeds: 0, boss: 1, eye: 2, throat: 3 } as const;
export type CentreKind = keyof typeof CENTRE_KINDS;

/** Red, green and blue, in linear light. A `Color` is one. */
export type Paint = Readonly<{ r: number; g: number; b: number }>;

/** How a blade is cut, painted and bent. */
export type BladeLook = Readonly<{
  outline: PetalOutline;
  marking: PetalMarking;
  /** Lengthwise, and sideways: both lift it off its flat side. */
  curl: number;
  /**
   * Both are shares of the matrix's third axis, not lengths. A curl of 0.08 and a cup of 0.35 lift
   * a far corner of the blade by 0.43 of that axis, and a negative value bends it the other way.
   */
  cup: number;
  /** How ragged the outline is. */
  detail?: number;
}>;

/** Everything thin in the garden: petals, leaves, lily pads and wings. */
export class PetalBatch extends InstancedBatch<"paint" | "tip" | "bend"> {
  readonly #paint: Float32Array;
  readonly #tip: Float32Array;
  readonly #bend: Float32Array;

  /**
   * The names must match the attributes that PETAL_VERTEX declares. The arrays are fetched once,
   * after super, so that add can write straight into them.
   */
  constructor(shape: BufferGeometry, material: Material, capacity: number) {
    super(shape, material, capacity, ["paint", "tip", "bend"]);
    this.#paint = this.values("paint");
    this.#tip = this.values("tip");
    this.#bend = this.values("bend");
  }

  /** The matrix holds the blade's width, its length and its upper side. */
  add(matrix: Matrix4, look: BladeLook, base: Paint, tip: Paint): void {
    // Without an index nothing is written, so the blade is left out and the caller isn't told.
    const index = this.place(matrix);
    if (index === undefined) return;
    // The fourth float of each colour carries a kind: a yellow heart outline is stored as r, g, b,
    // 5. The fragment shader adds 0.5 before it cuts to a whole number, so a slight error in
    // interpolation can't change the kind.
    writeColour(this.#paint, index, base, PETAL_OUTLINES[look.outline]);
    writeColour(this.#tip, index, tip, PETAL_MARKINGS[look.marking]);
    this.#bend[index * 4] = look.curl;
    this.#bend[index * 4 + 1] = look.cup;
    this.#bend[index * 4 + 2] = look.detail ?? 0;
  }

  /**
   * Reads back what add stored at this index, at the precision of a 32-bit float. An index outside
   * the array gives 0.
   */
  curlOf(index: number): number {
    return this.#bend[index * 4] ?? 0;
  }

  cupOf(index: number): number {
    return this.#bend[index * 4 + 1] ?? 0;
  }
}

export class CentreBatch extends InstancedBatch<"paint" | "ring"> {
  readonly #paint: Float32Array;
  readonly #ring: Float32Array;

  constructor(shape: BufferGeometry, material: Material, capacity: number) {
    super(shape, material, capacity, ["paint", "ring"]);
    this.#paint = this.values("paint");
    this.#ring = this.values("ring");
  }

  add(matrix: Matrix4, kind: CentreKind, colour: Paint, ring: Paint): void {
    const index = this.place(matrix);
    if (index === undefined) return;
    writeColour(this.#paint, index, colour, CENTRE_KINDS[kind]);
    // The ring has no kind to carry, and CENTRE_VERTEX reads only its rgb, so the last float is
    // just filled.
    writeColour(this.#ring, index, ring, 0);
  }
}

function writeColour(values: Float32Array, index: number, { r, g, b }: Paint, last: number): void {
  values[index * 4] = r;
  values[index * 4 + 1] = g;
  values[index * 4 + 2] = b;
  values[index * 4 + 3] = last;
}

/** One unit wide and long, with its base at the origin. */
export function createBlade(): BufferGeometry {
  // The shift makes y run from 0 to 1, which the shaders use as the way along the blade. The
  // segments are needed for the bend: with a single one across, both edges would rise alike and
  // the cup would vanish.
  return new PlaneGeometry(1, 1, 4, 8).translate(0, 0.5, 0);
}

/** A flower's middle, which bulges toward +z. */
export function createDome(): BufferGeometry {
  // Half a sphere around +y, turned to +z. Its rim has radius 1 in x and y, so the distance from
  // the middle runs from 0 to 1 in CENTRE_FRAGMENT.
  return new SphereGeometry(1, 20, 8, 0, 2 * Math.PI, 0, Math.PI / 2).rotateX(Math.PI / 2);
}

export function createPetalMaterial(): ShaderMaterial {
  return litMaterial(PETAL_VERTEX, PETAL_FRAGMENT, true);
}

export function createStemMaterial(): ShaderMaterial {
  return litMaterial(STEM_VERTEX, STEM_FRAGMENT, false);
}

export function createCentreMaterial(): ShaderMaterial {
  return litMaterial(CENTRE_VERTEX, CENTRE_FRAGMENT, true);
}

/** A copy that is lit by itself, and its light. */
export function cloneLit(
  material: ShaderMaterial,
): Readonly<{ material: ShaderMaterial; light: LightUniforms }> {
  const light = createLightUniforms();
  const clone = material.clone();
  // The clone takes over the very uniform objects that are returned, so setting light.glow.value
  // reaches this material and no other. Uniforms of the source beyond the light's three would be
  // lost here.
  clone.uniforms = { ...light };
  return { material: clone, light };
}

/**
 * Each call makes fresh uniforms, so two materials never share a light by accident. A one-sided
 * material keeps the default front side.
 */
function litMaterial(vertexShader: string, fragmentShader: string, isTwoSided: boolean): ShaderMaterial {
  return new ShaderMaterial({
    uniforms: { ...createLightUniforms() },
    vertexShader,
    fragmentShader,
    ...(isTwoSided && { side: DoubleSide }),
  });
}

/** How wide painted edges are, in pixels. */
const SOFTNESS = "1.70";

/** Keeps a normal upright on a shape that is scaled unequally. A mirrored shape also has its sides swapped. */
const INSTANCE_NORMAL = /* glsl */ `
vec3 instanceNormal(vec3 direction) {
  mat3 basis = mat3(instanceMatrix);
  vec3 lengths = vec3(dot(basis[0], basis[0]), dot(basis[1], basis[1]), dot(basis[2], basis[2]));
  return normalize(mat3(modelMatrix) * (basis * (direction / lengths))) * sign(determinant(basis));
}
`;

/**
 * The bend lifts z by curl times along squared plus cup times across squared, and the normal comes
 * from its slopes. As across is twice x, the sideways slope is 4 times cup times across, not 2.
 * Changing the bend means changing the normal with it.
 */
const PETAL_VERTEX = /* glsl */ `
attribute vec4 paint;
attribute vec4 tip;
attribute vec4 bend;
varying vec2 shapePoint;
varying vec3 worldPoint;
varying vec3 facing;
varying vec3 baseColour;
varying vec3 tipColour;
varying vec3 look;
${INSTANCE_NORMAL}
void main() {
  float across = 2.0 * position.x;
  float along = position.y;
  vec3 bent = vec3(position.x, along, bend.x * along * along + bend.y * across * across);
  vec4 world = modelMatrix * instanceMatrix * vec4(bent, 1.0);
  shapePoint = vec2(across, along);
  worldPoint = world.xyz;
  facing = instanceNormal(vec3(-4.0 * bend.y * across, -2.0 * bend.x * along, 1.0));
  baseColour = paint.rgb;
  tipColour = tip.rgb;
  look = vec3(paint.w, tip.w, bend.z);
  gl_Position = projectionMatrix * viewMatrix * world;
}
`;

/**
 * Outside the outline the pixel is discarded. The ink line follows the screen: a change of 0.02
 * per pixel gives a width of 0.034, while 0.25 would give 0.425 and is held at 0.3, or at 0.1 for
 * feathers and wings. Halfway through the blend, at 0.525 along, a petal has half its tip colour
 * and a wing an eighth.
 */
const PETAL_FRAGMENT = /* glsl */ `
varying vec2 shapePoint;
varying vec3 worldPoint;
varying vec3 facing;
varying vec3 baseColour;
varying vec3 tipColour;
varying vec3 look;
${NOISE}
${PAINT_LIGHT}
${PETAL_OUTLINE_SHAPES}
void main() {
  float across = shapePoint.x;
  float along = shapePoint.y;
  int marking = int(look.y + 0.5);
  int kind = int(look.x + 0.5);
  float edge = outlineAt(kind, across, along, look.z);
  // A line that grew with the distance would leave nothing of a small petal but ink.
  float widest = kind == ${PETAL_OUTLINES.feather} || kind == ${PETAL_OUTLINES.wing} ? 0.1 : 0.3;
  float width = min(fwidth(edge) * ${SOFTNESS}, widest);
  if (edge < 0.0) discard;

  vec3 normal = normalize(gl_FrontFacing ? facing : -facing);
  // A wing keeps its colour up to its border.
  float tinted = marking == ${PETAL_MARKINGS.wing} ? 0.25 : 1.0;
  vec3 colour = mix(baseColour, tipColour, tinted * smoothstep(0.1, 0.95, along));
  vec3 ink = baseColour * vec3(0.5, 0.42, 0.45);
  if (marking == ${PETAL_MARKINGS.petal}) {
    colour *= 0.95 + 0.05 * sin(13.0 * across + 2.0 * along);
  } else if (marking == ${PETAL_MARKINGS.leaf}) {
    float rib = 1.0 - smoothstep(0.03, 0.07, abs(across));
    float veins = 1.0 - smoothstep(0.0, 0.06, abs(fract(6.0 * along - 0.9 * abs(across)) - 0.5) - 0.42);
    colour = mix(colour, 1.25 * colour + 0.04, 0.6 * rib + 0.12 * veins * step(0.1, abs(across)));
    ink = ${glslVec3(PLANT_COLOURS.ink)};
  } else {
    float border = (1.0 - smoothstep(0.07, 0.12, edge)) * smoothstep(0.2, 0.6, along);
    float spot = 1.0 - smoothstep(0.08, 0.1, distance(shapePoint, vec2(0.42, 0.66)));
    // Veins that spread from the body.
    float vein = smoothstep(0.9, 1.0, cos(14.0 * atan(0.65 * across, along + 0.06))) * smoothstep(0.15, 0.4, along);
    colour = mix(mix(colour, tipColour, max(border, 0.4 * vein)), vec3(1.0), 0.85 * spot);
    ink = vec3(0.12, 0.09, 0.1);
  }

  vec3 lit = paintLight(colour, normal, marking == ${PETAL_MARKINGS.leaf} ? 0.8 : 1.0, 1.0);
  float edgeOn = 1.0 - abs(dot(normal, normalize(cameraPosition - worldPoint)));
  lit += vec3(1.0, 0.9, 0.7) * colour * edgeOn * edgeOn * edgeOn * (marking == ${PETAL_MARKINGS.petal} ? 0.45 : 0.18);
  gl_FragColor = vec4(mix(mix(lit, ink, 0.9), lit, edgeStep(0.6 * width, 1.1 * width, edge)), 1.0);
}
`;

/**
 * Stems aren't instanced: their vertices come already laid out, each with its own tint. The normal
 * goes through the model matrix uncorrected, which holds only while that matrix doesn't scale
 * unequally.
 */
const STEM_VERTEX = /* glsl */ `
attribute vec3 tint;
varying vec3 worldPoint;
varying vec3 facing;
varying vec3 colour;
void main() {
  vec4 world = modelMatrix * vec4(position, 1.0);
  worldPoint = world.xyz;
  facing = mat3(modelMatrix) * normal;
  colour = tint;
  gl_Position = projectionMatrix * viewMatrix * world;
}
`;

/**
 * The outline comes from the angle of view, since a stem has no cut edge. It is full where normal
 * and view have a dot product below 0.22, and gone above 0.42.
 */
const STEM_FRAGMENT = /* glsl */ `
varying vec3 worldPoint;
varying vec3 facing;
varying vec3 colour;
${PAINT_LIGHT}
void main() {
  vec3 normal = normalize(facing);
  float line = 1.0 - smoothstep(0.22, 0.42, dot(normal, normalize(cameraPosition - worldPoint)));
  vec3 lit = paintLight(colour, normal, 0.0, 0.7);
  gl_FragColor = vec4(mix(lit, colour * vec3(0.42, 0.5, 0.45), 0.85 * line), 1.0);
}
`;

/**
 * The pattern's point is taken before the instance matrix, so markings scale and turn with the
 * flower's middle.
 */
const CENTRE_VERTEX = /* glsl */ `
attribute vec4 paint;
attribute vec4 ring;
varying vec2 domePoint;
varying vec3 facing;
varying vec4 baseColour;
varying vec3 ringColour;
${INSTANCE_NORMAL}
void main() {
  domePoint = position.xy;
  facing = instanceNormal(normal);
  baseColour = paint;
  ringColour = ring.rgb;
  gl_Position = projectionMatrix * viewMatrix * modelMatrix * instanceMatrix * vec4(position, 1.0);
}
`;

/**
 * Patterns are laid out by angle and distance from the middle. The spirals use whole multiples of
 * the angle, so they meet without a seam where it jumps from pi to -pi. The throat's 2.5 becomes
 * five rays through abs, and it gets no line at its rim.
 */
const CENTRE_FRAGMENT = /* glsl */ `
varying vec2 domePoint;
varying vec3 facing;
varying vec4 baseColour;
varying vec3 ringColour;
${NOISE}
${PAINT_LIGHT}
void main() {
  int kind = int(baseColour.w + 0.5);
  vec3 colour = baseColour.rgb;
  float reach = length(domePoint);
  float angle = atan(domePoint.y, domePoint.x);
  if (kind == ${CENTRE_KINDS.seeds}) {
    float spiral = sin(13.0 * angle + 34.0 * reach) * sin(21.0 * angle - 40.0 * reach);
    colour = mix(colour, 0.6 * colour, 0.6 * smoothstep(0.2, 0.6, spiral));
    colour = mix(colour, ringColour, smoothstep(0.62, 0.78, reach));
  } else if (kind == ${CENTRE_KINDS.boss}) {
    float dots = hash(floor(14.0 * domePoint));
    colour = mix(colour, ringColour, 0.5 * step(0.62, dots) + 0.4 * smoothstep(0.7, 0.95, reach));
  } else if (kind == ${CENTRE_KINDS.eye}) {
    colour = mix(ringColour, colour, smoothstep(0.38, 0.46, reach));
    float stamens = step(0.5, fract(6.0 * angle)) * smoothstep(0.5, 0.6, reach);
    colour = mix(colour, 0.55 * colour, stamens);
  } else {
    float star = pow(abs(cos(2.5 * angle)), 8.0) * smoothstep(0.15, 0.9, reach);
    colour = mix(colour, ringColour, 0.7 * star);
    colour = mix(1.05 * colour, 0.8 * ringColour, 1.0 - smoothstep(0.0, 0.22, reach));
  }

  vec3 lit = paintLight(colour, normalize(gl_FrontFacing ? facing : -facing), 0.0, 0.8);
  float width = fwidth(reach) * ${SOFTNESS};
  float line = kind == ${CENTRE_KINDS.throat} ? 0.0 : edgeStep(1.0 - 1.2 * width, 1.0 - 0.4 * width, reach);
  gl_FragColor = vec4(mix(lit, 0.35 * baseColour.rgb, 0.8 * line), 1.0);
}
`;
