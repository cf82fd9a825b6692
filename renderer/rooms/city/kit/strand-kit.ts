import {
  BufferGeometry,
  Color,
  Float32BufferAttribute,
  type IUniform,
  LineSegments,
  Points,
  type Scene,
  ShaderMaterial,
} from "three";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { CITY_SHADING } from "@/renderer/rooms/city/view/city-shading";
import { PIXELS_PER_RISE, worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { releaseGeometryAfterUpload } from "./release-after-upload";
import { CURTAIN_GLSL, NO_PULSE } from "./strand-curtain";
import type { CityColour, Corner } from "./triangle-buffer";

/** The shaders compare the numbers. */
export const StrandKind = { Plain: 0, BayLights: 1 } as const;
export type StrandKind = (typeof StrandKind)[keyof typeof StrandKind];

/** The shaders compare the numbers. */
export const LampKind = {
  /** A red warning light. */
  Beacon: 0,
  Lighthouse: 1,
  /** Flashes the city's initials at night. */
  Morse: 2,
  /** A dot of paint, which gives no light. */
  Paint: 3,
  /** These two come on at dusk, one by one. */
  Warm: 4,
  White: 5,
} as const;
export type LampKind = (typeof LampKind)[keyof typeof LampKind];

/** Steers what has been built. */
export type StrandHandle = {
  /** How far a wave of light has come along the curtain, in strands, or `NO_PULSE`. */
  set pulse(strand: number);
  /** Where the lighthouse's beam points, in radians. */
  set sweep(angle: number);
  dispose(): void;
};

/** Lines and lamps of one pixel, however near the camera is: cables, railings and masts. Heights are in art pixels. */
export class StrandKit {
  readonly lines: number[] = [];
  readonly lineColours: number[] = [];
  /** For each end of a line: its kind, its number, and the lowest and the highest place of the line. */
  readonly strands: number[] = [];
  readonly points: number[] = [];
  readonly pointColours: number[] = [];
  /** For each lamp: its kind and its seed. */
  readonly lamps: number[] = [];
  readonly #colour = new Color();

  line(a: Corner, b: Corner, colour: CityColour, kind: StrandKind = StrandKind.Plain, index = 0): this {
    const { r, g, b: blue } = this.#colour.set(colour);
    for (const [x, y, z] of [a, b]) {
      this.lines.push(x, worldHeight(y), z);
      this.lineColours.push(r, g, blue);
      this.strands.push(kind, index, Math.min(a[1], b[1]), Math.max(a[1], b[1]));
    }
    return this;
  }

  path(points: readonly (Corner | undefined)[], colour: CityColour): this {
    points.forEach((to, index) => {
      const from = points[index - 1];
      if (from && to) this.line(from, to, colour);
    });
    return this;
  }

  /** Lamps with different seeds blink and come on at different moments. */
  light([x, y, z]: Corner, kind: LampKind, colour: CityColour = "#FFFFFF", seed = 0): this {
    const { r, g, b } = this.#colour.set(colour);
    this.points.push(x, worldHeight(y), z);
    this.pointColours.push(r, g, b);
    this.lamps.push(kind, seed);
    return this;
  }

  build(
    scene: Scene,
    light: CityLight,
    {
      /** Whether other things cast their shadows on the lines. */
      shadowed = true,
      /** Whether the curtain's pictures stand still. */
      still = false,
    }: Readonly<{ shadowed?: boolean; still?: boolean }> = {},
  ): StrandHandle {
    const pulse: IUniform<number> = { value: NO_PULSE };
    const sweep: IUniform<number> = { value: 0 };
    const uniforms = { ...light.uniforms, pulse, sweep, motion: { value: still ? 0 : 1 } };
    const objects = [
      new LineSegments(
        geometryOf({ position: [this.lines, 3], colour: [this.lineColours, 3], strand: [this.strands, 4] }),
        new ShaderMaterial({
          uniforms,
          vertexShader: STRAND_VERTEX,
          fragmentShader: strandFragment(shadowed),
        }),
      ),
      new Points(
        geometryOf({ position: [this.points, 3], colour: [this.pointColours, 3], lamp: [this.lamps, 2] }),
        new ShaderMaterial({ uniforms, vertexShader: LAMP_VERTEX, fragmentShader: LAMP_FRAGMENT }),
      ),
    ];
    for (const object of objects) {
      object.frustumCulled = false;
      scene.add(object);
    }
    return {
      set pulse(strand: number) {
        pulse.value = strand;
      },
      set sweep(angle: number) {
        sweep.value = angle;
      },
      dispose() {
        for (const object of objects) {
          scene.remove(object);
          object.geometry.dispose();
          object.material.dispose();
        }
      },
    };
  }
}

function geometryOf(
  attributes: Readonly<Record<string, readonly [values: readonly number[], perPoint: number]>>,
): BufferGeometry {
  const geometry = new BufferGeometry();
  for (const [name, [values, perPoint]] of Object.entries(attributes)) {
    geometry.setAttribute(name, new Float32BufferAttribute(values, perPoint));
  }
  return releaseGeometryAfterUpload(geometry);
}

const STRAND_VERTEX = /* glsl */ `
attribute vec3 colour;
attribute vec4 strand;
varying vec3 worldPoint;
flat varying vec3 tint;
flat varying vec4 run;
void main() {
  vec4 world = modelMatrix * vec4(position, 1.0);
  worldPoint = world.xyz;
  tint = colour;
  run = strand;
  gl_Position = projectionMatrix * viewMatrix * world;
}
`;

const strandFragment = (shadowed: boolean): string => /* glsl */ `
varying vec3 worldPoint;
flat varying vec3 tint;
flat varying vec4 run;
uniform float pulse;
uniform float motion;
${CITY_SHADING}
${CURTAIN_GLSL}
void main() {
  // The sun finds a thin round thing from every side.
  const vec3 normal = vec3(0.0, 1.0, 0.0);
  float sun = ${shadowed ? "sunOn(worldPoint, normal)" : "banded(towardSun(normal) * step(0.005, sunDir.y), 4.0)"};
  vec3 shown = nightfall(lit(tint, sun));
  float glow = smoothstep(0.2, 0.6, night);
  if (int(run.x + 0.5) == ${StrandKind.BayLights} && glow > 0.0) {
    float row = floor(worldPoint.y * ${PIXELS_PER_RISE.toFixed(4)} + 0.5);
    float level = bayLights(run.y, row, run.z, run.w);
    shown = mix(shown, mix(vec3(0.74, 0.77, 0.92), vec3(1.0), level), glow);
  }
  FOG_OF_WAR(shown, worldPoint);
  gl_FragColor = vec4(shown, 1.0);
  #include <colorspace_fragment>
}
`;

/** A lamp shows in front of what it hangs on. */
const LAMP_VERTEX = /* glsl */ `
attribute vec3 colour;
attribute vec2 lamp;
flat varying vec3 tint;
flat varying vec2 kindAndSeed;
void main() {
  tint = colour;
  kindAndSeed = lamp;
  gl_PointSize = 1.0;
  gl_Position = projectionMatrix * viewMatrix * modelMatrix * vec4(position, 1.0);
  gl_Position.z -= 0.0004 * gl_Position.w;
}
`;

/** S and F, three beats a second, and a rest. */
const MORSE_BEATS = "1010100010101110100000000";
const MORSE_BITS = Number.parseInt([...MORSE_BEATS].reverse().join(""), 2);

const LAMP_FRAGMENT = /* glsl */ `
flat varying vec3 tint;
flat varying vec2 kindAndSeed;
uniform float sweep;
${CITY_SHADING}
void main() {
  int kind = int(kindAndSeed.x + 0.5);
  float seed = kindAndSeed.y;
  vec3 shown = tint;
  if (kind == ${LampKind.Beacon}) {
    bool isOn = fract(cityTime * 0.5 + seed) >= 0.5;
    if (!isOn && night > 0.5) discard;
    shown = isOn ? vec3(1.0, 0.22, 0.16) : nightfall(vec3(0.42, 0.1, 0.1));
  } else if (kind == ${LampKind.Lighthouse}) {
    // The viewer is in the south-west.
    float towards = 0.5 + 0.5 * cos(sweep - 2.356);
    vec3 beam = vec3(1.0, 0.98, 0.86) * (0.7 + 0.3 * towards);
    shown = mix(vec3(0.9, 0.9, 0.82), beam, smoothstep(0.1, 0.5, night));
  } else if (kind == ${LampKind.Morse}) {
    int beat = int(cityTime * 3.0) % ${MORSE_BEATS.length};
    if (night < 0.4 || (${MORSE_BITS} >> beat & 1) == 0) discard;
  } else if (kind == ${LampKind.Paint}) {
    shown = nightfall(lit(tint, 0.9));
  } else if (night < 0.25 + 0.3 * fract(seed * 7.13)) {
    discard;
  }
  gl_FragColor = vec4(shown, 1.0);
  #include <colorspace_fragment>
}
`;
