/*
 * Builds the material that costumes and props are painted with: one vertex and one fragment shader
 * text for every finish, with a number choosing the pattern. inkPaint lays the caller's light
 * uniforms beside the paint's own colour, lift and glow. The fragment text is put together once,
 * when the module loads, out of the noise and the table of finishes, so both must stand above it.
 * After that only uniform values change from frame to frame.
 */
import { Color, type IUniform, ShaderMaterial, type Vector3 } from "three";
import { glslVec3 } from "@/renderer/rooms/engine/shader-text";
import { LIGHT_COLOURS } from "./palette";

/** What a surface is made of, to look at. */
const INK_FINISHES = [
  "plain",
  "cloth",
  "fur",
  "wood",
  "rind",
  "paper",
  "bone",
  "skin",
  "stone",
  "wraps",
  /** See-through, and gone toward its foot. */
  "spirit",
] as const;

export type InkFinish = (typeof INK_FINISHES)[number];

/**
 * Every paint made with the same InkLight holds these very uniform objects, since the spread
 * copies references. Writing to fire.value once therefore relights them all, while replacing the
 * object would leave older paints behind.
 */
export type InkLight = Readonly<{
  fire: IUniform<Vector3>;
  warmth: IUniform<number>;
  moon: IUniform<Vector3>;
}>;

/**
 * The finish uniform is left out of the type, as it is set once on creation. Colour, lift and glow
 * may be written at any time.
 */
export type InkPaint = ShaderMaterial & {
  uniforms: InkLight & { colour: IUniform<Color>; lift: IUniform<number>; glow: IUniform<number> };
};

/** Two flat tones, warmed by the fire from below, with a thin edge of moonlight. */
export function inkPaint(colour: string, glow: number, finish: InkFinish, light: InkLight): InkPaint {
  // A spirit is blended and writes no depth, so what is drawn behind it later isn't cut out by its
  // see-through parts.
  const isSpirit = finish === "spirit";
  return new ShaderMaterial({
    uniforms: {
      ...light,
      colour: { value: new Color(colour) },
      // A number and not a shader each: whoever joins late in a new costume would have the picture wait for its shader.
      finish: { value: INK_FINISHES.indexOf(finish) },
      lift: { value: 0 },
      glow: { value: glow },
    },
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
    transparent: isSpirit,
    depthWrite: !isSpirit,
  }) as unknown as InkPaint;
}

/**
 * The spot stays in the geometry's own space, so a pattern sticks to its part and stretches with
 * it. The other two are in view space, where the camera sits at the origin.
 */
const VERTEX = /* glsl */ `
varying vec3 spot;
varying vec3 seen;
varying vec3 facing;
void main() {
  spot = position;
  vec4 viewed = modelViewMatrix * vec4(position, 1.0);
  seen = viewed.xyz;
  facing = normalMatrix * normal;
  gl_Position = projectionMatrix * viewed;
}
`;

/**
 * Blends the hashes of a cell's eight corners, first along z, then x, then y, and gives 0 to 1.
 * The corner order in near and far has to match those mixes.
 */
const SOLID_NOISE = /* glsl */ `
float cornerHash(vec3 c) {
  return fract(sin(c.x * 127.1 + c.y * 311.7 + c.z * 74.7) * 43758.5453);
}
float noise(vec3 x) {
  vec3 i = floor(x);
  vec3 f = fract(x);
  f = f * f * (3.0 - 2.0 * f);
  vec2 step = vec2(0.0, 1.0);
  vec4 near = vec4(cornerHash(i), cornerHash(i + step.yxx), cornerHash(i + step.xyx), cornerHash(i + step.yyx));
  vec4 far = vec4(cornerHash(i + step.xxy), cornerHash(i + step.yxy), cornerHash(i + step.xyy), cornerHash(i + step.yyy));
  vec4 deep = mix(near, far, f.z);
  return mix(mix(deep.x, deep.y, f.x), mix(deep.z, deep.w, f.x), f.y);
}
`;

/** How bright the surface is at a spot. */
const FINISHES: Record<InkFinish, string> = {
  plain: "return 1.0;",
  cloth: `return 0.93 + 0.07 * (0.5 + 0.25 * sin(70.0 * p.x + 70.0 * p.z) * sin(77.0 * p.y))
    + 0.08 * (noise(3.0 * p) - 0.5);`,
  fur: "return 0.84 + 0.22 * noise(vec3(26.0, 4.0, 26.0) * p);",
  wood: "return 0.86 + 0.16 * noise(vec3(3.0 * p.x, 34.0 * p.y + 4.0 * noise(2.0 * p), 3.0 * p.z));",
  rind: "return 0.88 + 0.12 * noise(9.0 * p) + 0.06 * noise(30.0 * p);",
  paper: "return 0.97 - 0.22 * smoothstep(0.86, 0.97, abs(sin(52.0 * p.y))) + 0.05 * noise(14.0 * p);",
  bone: "return 0.9 + 0.1 * noise(7.0 * p) + 0.04 * noise(24.0 * p);",
  skin: "return 0.92 + 0.08 * noise(5.0 * p);",
  stone: `return (0.8 + 0.2 * noise(5.0 * p) + 0.08 * noise(23.0 * p))
    * (1.0 - 0.3 * smoothstep(0.93, 0.99, 1.0 - 2.0 * abs(noise(9.0 * p) - 0.5)));`,
  wraps: `return (0.9 + 0.07 * noise(11.0 * p) + 0.06 * sin(2.7 * floor(24.0 * p.y + 4.0 * (p.x + p.z))))
    * (1.0 - 0.32 * smoothstep(0.8, 0.97, abs(sin(75.0 * p.y + 12.0 * (p.x + p.z) * sin(2.4 * floor(6.0 * p.y))))));`,
  spirit: "return 0.9 + 0.1 * noise(vec3(6.0, 2.0, 6.0) * p);",
};

/**
 * The tone steps from shade to light where k crosses zero, over about a pixel thanks to fwidth.
 * The small minimums keep smoothstep from getting two equal edges. Colour is capped at 0.96 before
 * glow is added, so only glowing paint can pass that. A spirit's alpha climbs from 0 at a local
 * height of 0.05 to 0.9 at 1.2.
 */
const FRAGMENT = /* glsl */ `
uniform vec3 colour;
uniform int finish;
uniform float lift;
uniform float glow;
uniform vec3 fire;
uniform float warmth;
uniform vec3 moon;
varying vec3 spot;
varying vec3 seen;
varying vec3 facing;
${SOLID_NOISE}
float finishAt(vec3 p) {
  ${INK_FINISHES.map((finish, index) => `if (finish == ${index}) { ${FINISHES[finish]} }`).join("\n  ")}
  return 1.0;
}
void main() {
  vec3 n = normalize(facing);
  vec3 e = normalize(-seen);
  vec3 up = (viewMatrix * vec4(0.0, 1.0, 0.0, 0.0)).xyz;
  vec3 t = (viewMatrix * vec4(fire + vec3(0.0, 0.45, 0.0), 1.0)).xyz - seen;
  float d = length(t);
  t /= max(d, 0.001);

  vec3 key = normalize(0.75 * t + 0.4 * e - 0.3 * up);
  float k = dot(n, key) - 0.12;
  float w = max(fwidth(k), 0.0001);
  vec3 base = colour * finishAt(spot);
  vec3 c = mix(base * ${glslVec3(LIGHT_COLOURS.shade)} * 0.62, base, smoothstep(-w, w, k));

  float hot = warmth * max(dot(n, t), 0.0) / (1.0 + 0.055 * d * d);
  c *= 1.0 + ${glslVec3(LIGHT_COLOURS.warm)} * hot * 1.05;

  vec3 m = normalize((viewMatrix * vec4(moon, 0.0)).xyz);
  float r = 1.0 - max(dot(n, e), 0.0);
  float edge = smoothstep(0.66, 0.66 + max(1.5 * fwidth(r), 0.0001), r) * smoothstep(0.0, 0.3, dot(n, m));
  c = mix(c, ${glslVec3(LIGHT_COLOURS.rim)} * 0.85 + base * 0.2, 0.75 * edge);

  c *= 1.0 + ${glslVec3(LIGHT_COLOURS.catch)} * lift * 1.6;
  float alpha = finish == ${INK_FINISHES.indexOf("spirit")} ? 0.9 * smoothstep(0.05, 1.2, spot.y) : 1.0;
  gl_FragColor = vec4(min(c, vec3(0.96)) + colour * glow, alpha);
}
`;
