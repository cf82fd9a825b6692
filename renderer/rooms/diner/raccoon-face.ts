/*
 * Gives a raccoon its face in three parts that are used together. `raccoonLook` turns a key into
 * proportions and a tint, `faceSurface` fits a sheet to the skull, and `createRaccoonFace` makes
 * the material that draws the features on it. Surface and material must get the same `centre`, as
 * the shader measures the face from there. Expressions are a matter of uniforms, so a face can
 * change without new geometry.
 */
import {
  type BufferGeometry,
  Color,
  Float32BufferAttribute,
  type IUniform,
  Mesh,
  PlaneGeometry,
  Raycaster,
  ShaderMaterial,
  Vector2,
  Vector3,
  Vector4,
} from "three";
import { foldText } from "@/renderer/rooms/engine/hash-text";
import { DINER_COLOURS } from "./colours";

/** What tells one raccoon from the next. */
export type RaccoonLook = Readonly<{
  /** How wide the mask is, and how far apart the eyes. */
  mask: number;
  /** How steeply the mask's ends hang. */
  droop: number;
  /**
   * A factor on the size of the eyes, from 0.9 to 1.1.
   */
  eyes: number;
  /**
   * Moves the brows up or down, by at most 0.06 units of the face.
   */
  brows: number;
  fur: string;
}>;

const FUR_TINTS = ["#FFFFFF", "#F4E9DF", "#E6EAF4", "#EFE5E8"] as const;

/** The same for the same key, in every call. */
export function raccoonLook(key: string): RaccoonLook {
  // Each feature has its own variant number, so they vary apart from each other; changing a number
  // changes everybody's face. A hash of exactly 1 would give tint 4, one past the end, and the
  // remainder brings it back to 0. For "abc" the fifth hash is 152 / 999, so the tint is
  // floor(0.61) = 0, plain white.
  return {
    mask: 0.9 + 0.22 * faceHash(key, 1),
    droop: 0.15 + 0.3 * faceHash(key, 2),
    eyes: 0.9 + 0.2 * faceHash(key, 3),
    brows: -0.06 + 0.12 * faceHash(key, 4),
    fur: FUR_TINTS[Math.floor(faceHash(key, 5) * FUR_TINTS.length) % FUR_TINTS.length] as string,
  };
}

/** From 0 to 1, both included. */
export function faceHash(key: string, variant: number): number {
  // `>>> 0` makes the number unsigned, as a negative one would leave a negative remainder.
  return ((foldText(key, variant) >>> 0) % 1000) / 999;
}

/** One unit of the face, on the model. */
const UNIT = 0.12;
const WIDTH = 3.4 * UNIT;
const HEIGHT = 2.6 * UNIT;

/** A sheet that clings to the front of the skull. */
export function faceSurface(skull: BufferGeometry, centre: Vector3): BufferGeometry {
  const surface = new PlaneGeometry(WIDTH, HEIGHT, 28, 20);
  // The mesh is never moved, so the ray works in the skull's own coordinates.
  const target = new Mesh(skull);
  const ray = new Raycaster();
  const from = new Vector3();
  const back = new Vector3(0, 0, -1);
  const positions = surface.getAttribute("position");
  const facing: number[] = [];
  for (let index = 0; index < positions.count; index++) {
    // Each point of the sheet looks straight back from z = 1, so the skull has to lie wholly
    // behind that.
    from.set(centre.x + positions.getX(index), centre.y + positions.getY(index), 1);
    ray.set(from, back);
    const hit = ray.intersectObject(target, false)[0];
    // A hit is placed 0.004 in front of the skull. Points that miss it go 0.1 behind the centre,
    // so the sheet's rim folds back out of sight.
    positions.setXYZ(index, from.x, from.y, hit ? hit.point.z + 0.004 : centre.z - 0.1);
    // The z of the normal is 1 where the skull faces forward and falls to 0 at its sides. The
    // shader darkens the face where this is under 0.55.
    facing.push(hit ? Math.max(0, hit.face?.normal.z ?? 1) : 0);
  }
  surface.setAttribute("facing", new Float32BufferAttribute(facing, 1));
  // The points have moved since the plane was made, and culling needs bounds that fit them.
  surface.computeBoundingSphere();
  // Frees the material that `Mesh` made by default. The skull's geometry belongs to the caller and
  // is left alone.
  for (const material of [target.material].flat()) material.dispose();
  return surface;
}

export type RaccoonFace = Readonly<{
  material: ShaderMaterial;
  /**
   * Multiplied onto the finished colours, since this shader takes no part in the scene's lighting.
   */
  light: IUniform<Color>;
  /** Shut from 0.6. */
  lids: IUniform<number>;
  /** Happy from 0.5. */
  cheer: IUniform<number>;
  /**
   * A value of 1 moves the irises by 0.08 units of the face.
   */
  gaze: IUniform<Vector2>;
  /** Open from 0.12. */
  mouth: IUniform<number>;
}>;

export function createRaccoonFace(look: RaccoonLook, centre: Vector3): RaccoonFace {
  // The same objects go into the material and back to the caller, so setting a `value` is all it
  // takes to change the expression.
  const inputs = {
    light: { value: new Color(1, 1, 1) },
    lids: { value: 0 },
    cheer: { value: 0 },
    gaze: { value: new Vector2() },
    mouth: { value: 0 },
  };
  // The sheet lies so close to the skull that the two could flicker through each other; the
  // negative offset draws it as if it were nearer. In the shader, the mirrored half turns `gaze.x`
  // and the glint around by `side`, so both eyes look the same way and shine on the same side.
  // Shut lids win over cheer: the happy arch shows only while `lids` is below 0.6.
  const material = new ShaderMaterial({
    uniforms: {
      ...inputs,
      look: { value: new Vector4(look.mask, look.droop, look.eyes, look.brows) },
      centre: { value: new Vector2(centre.x, centre.y) },
      white: { value: new Color("#EEE9E3") },
      mask: { value: new Color("#1D1920") },
      pupil: { value: new Color("#2C1B14") },
      tongue: { value: new Color("#D9737F") },
      ink: { value: new Color(DINER_COLOURS.ink) },
    },
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
    transparent: true,
    depthWrite: false,
    polygonOffset: true,
    polygonOffsetFactor: -2,
    polygonOffsetUnits: -2,
  });
  return { material, ...inputs };
}

/**
 * Puts the face into units of its own, with `centre` at 0 and the sheet reaching 1.7 to the sides
 * and 1.3 up and down. `toFixed(2)` writes `UNIT` as a GLSL float, so a third decimal in it would
 * be lost here.
 */
const VERTEX = /* glsl */ `
attribute float facing;
uniform vec2 centre;
varying vec2 vFace;
varying float vFacing;
void main() {
  vFace = (position.xy - centre) / ${UNIT.toFixed(2)};
  vFacing = facing;
  gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.0);
}
`;

// Both halves are drawn at once, in `q`. Lines are one art pixel wide however far away the face is.
const FRAGMENT = /* glsl */ `
uniform vec3 light;
uniform float lids;
uniform float cheer;
uniform vec2 gaze;
uniform float mouth;
uniform vec4 look;
uniform vec3 white;
uniform vec3 mask;
uniform vec3 pupil;
uniform vec3 tongue;
uniform vec3 ink;
varying vec2 vFace;
varying float vFacing;

float oval(vec2 p, vec2 c, vec2 r) {
  return (length((p - c) / r) - 1.0) * min(r.x, r.y);
}
float grown(float a, float b, float k) {
  float h = clamp(0.5 + 0.5 * (b - a) / k, 0.0, 1.0);
  return mix(b, a, h) - k * h * (1.0 - h);
}
float fill(float d) {
  return step(d, 0.0);
}
vec2 turn(vec2 v, float angle) {
  float c = cos(angle);
  float s = sin(angle);
  return vec2(v.x * c - v.y * s, v.x * s + v.y * c);
}

void main() {
  vec2 p = vFace;
  float side = p.x < 0.0 ? -1.0 : 1.0;
  vec2 q = vec2(abs(p.x), p.y);
  float wide = look.x;
  float droop = look.y;
  float eyes = look.z;
  float brows = look.w;
  float px = max(fwidth(p.x), 0.0001);

  float around = oval(q, vec2(0.52 * wide, 0.07), vec2(0.5 * wide, 0.36));
  float end = oval(turn(q - vec2(0.98 * wide, -0.16 - 0.22 * droop), 0.55 + droop), vec2(0.0), vec2(0.36, 0.17));
  float masked = grown(around, end, 0.12);
  masked = grown(masked, oval(q, vec2(0.0, 0.03), vec2(0.3, 0.16)), 0.1);
  masked = max(masked, -oval(q, vec2(0.0, 0.45), vec2(0.11, 0.3)));

  float brow = oval(turn(q - vec2(0.5 * wide, 0.56 + brows), 0.18), vec2(0.0), vec2(0.36 * wide, 0.14));
  float cheek = oval(q, vec2(0.6, -0.56), vec2(0.42, 0.28));
  float pale = min(brow, cheek);
  float muzzle = oval(q, vec2(0.0, -0.5), vec2(0.42, 0.36));

  vec2 e = vec2(0.5 * wide, 0.08);
  vec2 r = vec2(0.24, 0.29) * eyes;
  float sclera = oval(q, e, r);
  vec2 a = e + vec2(gaze.x * side, gaze.y) * 0.08;
  float iris = oval(q, a, vec2(0.17, 0.21) * eyes);
  vec2 shine = abs(q - (a + vec2(-0.06 * side, 0.07) * eyes)) / px;
  float glint = step(max(shine.x, shine.y), 0.5);
  float shut = step(0.6, lids);
  float happy = step(0.5, cheer);
  float open = (1.0 - shut) * (1.0 - happy);
  float line = step(abs(q.y - e.y), 0.5 * px) * step(abs(q.x - e.x), 0.95 * r.x);
  vec2 b = (q - e + vec2(0.0, 0.55 * r.y)) / r;
  float arch = step(abs(length(b) - 1.0) * r.x, 0.6 * px) * step(-0.25, b.y);

  float nose = oval(p, vec2(0.0, -0.32), vec2(0.17, 0.11));
  float lips = step(abs(length(q - vec2(0.08, -0.47)) - 0.08), 0.5 * px) * step(q.y, -0.47);
  float opened = step(0.12, mouth);
  float gape = oval(p, vec2(0.0, -0.58), vec2(0.13, 0.04 + 0.12 * mouth));
  float licked = max(gape, oval(p, vec2(0.0, -0.62 - 0.07 * mouth), vec2(0.09, 0.05)));

  float alpha = fill(pale);
  vec3 color = white;
  alpha = max(alpha, fill(masked));
  color = mix(color, mask, fill(masked));
  float ringed = fill(muzzle - px);
  alpha = max(alpha, ringed);
  color = mix(color, ink, ringed * (1.0 - fill(masked)));
  color = mix(color, white, fill(muzzle));
  float seen = fill(sclera) * open;
  color = mix(color, white, seen);
  color = mix(color, pupil, seen * fill(iris));
  color = mix(color, vec3(1.0), seen * fill(iris) * glint);
  color = mix(color, white * 0.85, max(line * shut, arch * happy * (1.0 - shut)));
  color = mix(color, mask, fill(nose));
  color = mix(color, ink, lips * (1.0 - opened));
  color = mix(color, mask * 1.6, fill(gape) * opened);
  color = mix(color, tongue, fill(licked) * opened);
  if (alpha < 0.01) discard;
  gl_FragColor = vec4(color * light * (0.75 + 0.25 * step(0.55, vFacing)), alpha);
}
`;
