/*
 * Draws a lamp with its iron, bulb, cone of light and pool on the ground in a single layer, and
 * makes the light flicker at random times. `layout` places the lamp and fits the layer around its
 * light. `frame` runs a small state machine: it waits until `nextAt`, counts `age` through one
 * flicker, then chooses the next wait. The shader sees that only as `glow`, which dims the bulb,
 * the light and the underside of the hood together.
 */
import { type Scene, Vector2, Vector4 } from "three";
import { glslVec3 } from "@/renderer/rooms/engine/shader-text";
import { type ConstellationLayout, LAYER_ORDER } from "./layout";
import { paintLayer } from "./paint-layer";
import { CONSTELLATION_PALETTE } from "./palette";
import { CONSTELLATION_GLSL } from "./shapes-glsl";

const { ink, iron, ironLit, lamplight, bulb } = CONSTELLATION_PALETTE;

/**
 * In seconds. The first flicker comes after 18, and later waits are between 18 and 40, counted
 * from the end of the flicker before.
 */
const FLICKERS = { firstAtS: 18, lastS: 0.36, waitS: () => 18 + 22 * Math.random() };

/** An old lamp, whose light flickers now and then. */
export function createStreetLamp(scene: Scene, reducedMotion: boolean) {
  const uniforms = {
    lamp: { value: new Vector4(0, 0, 1, 1) },
    arm: { value: 1 },
    bulb: { value: new Vector2() },
    glow: { value: 1 },
    time: { value: 0 },
  };
  const layer = paintLayer(scene, LAYER_ORDER.lamp, uniforms, LAMP, "glow");
  let nextAt = FLICKERS.firstAtS;
  // Undefined while the light is steady, otherwise the seconds since the flicker began.
  let age: number | undefined;
  return {
    // Here `bulb` is the place from the layout, and hides the palette's colour of the same name.
    layout({ lamp: { x, foot, top, arm, bulb }, unit }: ConstellationLayout): void {
      uniforms.lamp.value.set(x, foot, top, unit);
      uniforms.arm.value = arm;
      uniforms.bulb.value.set(bulb.x, bulb.y);
      // These margins belong with the fades in `lightAt`: its light ends 155 units to the side,
      // 145 above the bulb and 58 below the foot, each just inside the 160, 150 and 60 here. A
      // wider light needs a wider layer, or it is cut off in a straight line.
      layer.cover(bulb.x - 160 * unit, foot - 60 * unit, bulb.x + 160 * unit, bulb.y + 150 * unit);
    },
    frame(time: number, dt: number): void {
      // With reduced motion `glow` stays at 1 and the haze stands still.
      if (reducedMotion) return;
      uniforms.time.value = time;
      if (age === undefined && time > nextAt) age = 0;
      if (age === undefined) return;
      age += dt;
      // The sine takes about 0.1 s for a round, so the light dips up to four times in the 0.36 s
      // of a flicker.
      uniforms.glow.value = Math.sin(60 * age) > 0.2 ? 0.55 : 1;
      if (age < FLICKERS.lastS) return;
      // The sine may have left the light dimmed in the last frame, so it is set back before the
      // wait.
      uniforms.glow.value = 1;
      age = undefined;
      nextAt = time + FLICKERS.waitS();
    },
    dispose: layer.dispose,
  };
}

/**
 * `ironAt` joins the parts by taking the least of their distances, so they merge without seams.
 * The arc reaches 80 degrees to either side of a line tilted by 10, which is from 180 degrees, at
 * the top of the post, to 20 degrees. `end` computes that last point again with 0.35 radians, so
 * both must change together. The moonlit rim is one unit wide and lies where the distance grows to
 * the right, on right-hand edges.
 */
const LAMP = /* glsl */ `
/** Where its post stands, its foot and its top, and the layout's unit. */
uniform vec4 lamp;
uniform float arm;
uniform vec2 bulb;
uniform float glow;
uniform float time;
${CONSTELLATION_GLSL}

float hoodAt(vec2 p) {
  float u = lamp.w;
  return trapezoid(p - bulb - vec2(0.0, 5.2 * u), 6.6 * u, 2.2 * u, 3.4 * u);
}

float ironAt(vec2 p) {
  float u = lamp.w;
  float x = lamp.x;
  float foot = lamp.y;
  float top = lamp.z;
  float up = clamp((p.y - foot) / max(1.0, top - foot), 0.0, 1.0);
  float d = box(p - vec2(x, (foot + top) / 2.0), vec2(mix(3.0, 2.0, up) * u, (top - foot) / 2.0), 0.0);
  d = min(d, trapezoid(p - vec2(x, foot + 6.0 * u), 5.6 * u, 3.8 * u, 6.0 * u));
  d = min(d, box(p - vec2(x, foot + 13.5 * u), vec2(4.0, 1.1) * u, 0.5 * u));
  d = min(d, box(p - vec2(x, top - 1.5 * u), vec2(3.0, 1.0) * u, 0.5 * u));

  // It rises from the post, curls over and comes down to the hood.
  vec2 curl = vec2(x + arm, top);
  vec2 end = curl + arm * vec2(cos(0.35), sin(0.35));
  d = min(d, arc(turned(p - curl, -0.1745), 1.3963, arm, 1.5 * u));
  d = min(d, length(p - curl + vec2(arm, 0.0)) - 2.2 * u);
  d = min(d, capsule(p, end, vec2(end.x, bulb.y + 8.0 * u), 0.9 * u));
  d = min(d, length(p - vec2(end.x, bulb.y + 9.4 * u)) - 1.5 * u);
  return min(d, hoodAt(p));
}

vec3 lightAt(vec2 p) {
  float u = lamp.w;
  float away = distance(p, bulb);
  float light = 0.55 * exp(-away / (7.0 * u)) + 0.16 * exp(-away / (34.0 * u));

  float below = bulb.y - p.y;
  float spread = max(0.0, 5.0 * u + 0.55 * below);
  float aside = abs(p.x - bulb.x);
  float cone = (1.0 - smoothstep(0.62 * spread, spread + 0.001, aside)) * exp(-max(below, 0.0) / (95.0 * u))
    * smoothstep(0.0, 10.0 * u, below);
  float haze = 0.7 + 0.6 * noiseOf(vec2(p.x / (16.0 * u), p.y / (34.0 * u) - 0.06 * time))
    * noiseOf(vec2(p.x / (40.0 * u) + 0.03 * time, p.y / (60.0 * u)));
  light += cone * 0.13 * haze;

  vec2 pool = (p - vec2(bulb.x + 6.0 * u, lamp.y - 16.0 * u)) / (vec2(120.0, 21.0) * u);
  light += exp(-1.6 * dot(pool, pool)) * 0.22;

  // It ends before the layer does.
  light *= (1.0 - smoothstep(110.0 * u, 155.0 * u, aside)) * (1.0 - smoothstep(100.0 * u, 145.0 * u, p.y - bulb.y));
  return ${glslVec3(lamplight)} * light * glow * smoothstep(-58.0 * u, -36.0 * u, p.y - lamp.y);
}

void main() {
  float u = lamp.w;
  float shape = ironAt(vAt);
  float body = fill(shape);
  float inner = fill(shape + u);
  vec3 colour = mix(${glslVec3(ink)}, ${glslVec3(iron)}, inner);
  float moonlit = smoothstep(-1.0, 1.0, dFdx(shape) / max(fwidth(shape), 0.0001)) * (1.0 - inner) * body;
  colour = mix(colour, ${glslVec3(ironLit)}, 0.8 * moonlit);
  float under = fill(hoodAt(vAt)) * smoothstep(bulb.y + 5.0 * u, bulb.y + 2.0 * u, vAt.y);
  colour = mix(colour, ${glslVec3(lamplight)} * 0.8, under * glow * 0.6);

  float bulbMask = fill(ellipse(vAt - bulb - vec2(0.0, 0.6 * u), vec2(4.2, 2.2) * u));
  // Past white, so that it glows on film.
  colour = mix(colour, ${glslVec3(bulb)} * 3.2 * glow, bulbMask);
  float solid = max(body, bulbMask);
  gl_FragColor = vec4(colour * solid + lightAt(vAt) * (1.0 - solid), solid);
}
`;
