/*
 * Draws the night sky as a full backdrop, a moon with its glow and the far stars, which all read
 * one set of uniforms. `layout` gives them the sizes and places, and `frame` then only moves the
 * time and the dawn. The moon's radius starts at 0 and both shaders here divide by it, so `layout`
 * has to run before the first picture is drawn.
 */
import { type Scene, Vector2, Vector3 } from "three";
import { glslVec3 } from "@/renderer/rooms/engine/shader-text";
import { createFarStars, MILKY_WAY } from "./far-stars";
import { type ConstellationLayout, LAYER_ORDER } from "./layout";
import { paintLayer } from "./paint-layer";
import { CONSTELLATION_PALETTE } from "./palette";
import { CONSTELLATION_GLSL } from "./shapes-glsl";

const { sky, streak, milkyWay, dawn: dawnColors, halo, moon: moonlit, earthshine } = CONSTELLATION_PALETTE;

/** Everything behind the clouds. `dawn` goes from 0 to 1. */
export function createStarrySky(scene: Scene, reducedMotion: boolean) {
  // One object goes to all three layers, so a single write reaches each of them. `SKY` and `MOON`
  // read neither `time` nor `pixelRatio`; those two are there for the far stars.
  const uniforms = {
    size: { value: new Vector2(1, 1) },
    horizon: { value: 0 },
    moon: { value: new Vector3() },
    time: { value: 0 },
    pixelRatio: { value: 1 },
    dawn: { value: 0 },
  };
  const backdrop = paintLayer(scene, LAYER_ORDER.sky, uniforms, SKY);
  const moon = paintLayer(scene, LAYER_ORDER.moon, uniforms, MOON, "glow");
  const stars = createFarStars(scene, uniforms);
  return {
    layout(
      { width, height, horizon, moon: { x, y, radius } }: ConstellationLayout,
      pixelRatio: number,
    ): void {
      uniforms.size.value.set(width, height);
      uniforms.horizon.value = horizon;
      uniforms.pixelRatio.value = pixelRatio;
      uniforms.moon.value.set(x, y, radius);
      // It begins 4 below the horizon, so that no gap opens there. The shader holds `t` at 0 in
      // that strip, which gives it the colours of the horizon.
      backdrop.cover(0, horizon - 4, width, height);
      // The glow needs this room: at 5 radii from the middle, 4 beyond the rim, its wider part is
      // down to 0.1 × exp(-2.8), about 0.006, so the layer's edge hardly shows.
      moon.cover(x - 5 * radius, y - 5 * radius, x + 5 * radius, y + 5 * radius);
    },
    frame(time: number, dawn: number): void {
      // Under reduced motion the time stays at 0, while the dawn still comes.
      if (!reducedMotion) uniforms.time.value = time;
      uniforms.dawn.value = dawn;
    },
    dispose(): void {
      for (const layer of [backdrop, moon, stars]) layer.dispose();
    },
  };
}

/**
 * Height `t` is 0 at the horizon and 1 at the top; the sky counts as at least 1 high, so that
 * nothing is divided by 0. Later paint lies over earlier: gradient, three streaks at 0.3, 0.49 and
 * 0.68 of the height, Milky Way, dawn, halo, then the brushwork that multiplies them all. In
 * `milkyWay`, the root turns a height above the sloping band into the distance straight across it,
 * so the band stays equally wide however steep the window makes it.
 */
const SKY = /* glsl */ `
uniform vec2 size;
uniform float horizon;
uniform vec3 moon;
uniform float dawn;
${CONSTELLATION_GLSL}

vec3 gradient(float t) {
  vec3 colour = mix(${glslVec3(sky[0])}, ${glslVec3(sky[1])}, smoothstep(0.0, 0.09, t));
  colour = mix(colour, ${glslVec3(sky[2])}, smoothstep(0.05, 0.26, t));
  colour = mix(colour, ${glslVec3(sky[3])}, smoothstep(0.2, 0.5, t));
  colour = mix(colour, ${glslVec3(sky[4])}, smoothstep(0.44, 0.78, t));
  return mix(colour, ${glslVec3(sky[5])}, smoothstep(0.72, 1.05, t));
}

float milkyWay(vec2 p, float t, float sky) {
  float slope = ${MILKY_WAY.fall} * sky / size.x;
  float off = (t - ${MILKY_WAY.high} + ${MILKY_WAY.fall} * p.x / size.x) * sky / sqrt(1.0 + slope * slope);
  float wide = sky * ${MILKY_WAY.width} * (0.7 + 0.6 * noiseOf(vec2(p.x / 260.0, 3.0)));
  float band = exp(-off * off / (wide * wide));
  float clumps = 0.6 * noiseOf(p / 80.0) + 0.4 * noiseOf(p / 26.0 + 9.0);
  float aside = (off + 0.25 * wide * sin(p.x / 140.0)) / (0.2 * wide);
  float lane = exp(-aside * aside) * smoothstep(0.3, 0.65, noiseOf(p / 50.0 + 5.0));
  return band * (0.35 + 0.65 * clumps) * (1.0 - 0.75 * lane) * smoothstep(0.1, 0.4, t);
}

void main() {
  vec2 p = vAt;
  float sky = max(1.0, size.y - horizon);
  float t = max(0.0, p.y - horizon) / sky;
  vec3 colour = gradient(t);

  for (int index = 0; index < 3; index++) {
    float b = float(index);
    float line = horizon + (size.y - horizon) * (0.3 + 0.19 * b)
      + 7.0 * sin(0.0031 * p.x + 2.1 * b) + 4.0 * sin(0.011 * p.x + b);
    float broken = smoothstep(0.45, 0.7, noiseOf(vec2(0.0022 * p.x + 13.0 * b, b)));
    float thick = (0.6 + 2.2 * noiseOf(vec2(0.004 * p.x, 9.0 * b))) * broken;
    float cover = fill(abs(p.y - line) - thick) * broken;
    colour = mix(colour, ${glslVec3(streak)}, cover * (0.26 - 0.05 * b));
  }
  colour += ${glslVec3(milkyWay)} * milkyWay(p, t, sky) * 0.12;

  float peach = 1.0 - smoothstep(0.0, 0.16, t);
  colour = mix(colour, ${glslVec3(dawnColors[0])}, dawn * (1.0 - smoothstep(0.0, 0.42, t)) * 0.5);
  colour = mix(colour, ${glslVec3(dawnColors[1])}, dawn * peach * peach * 0.6);
  colour += ${glslVec3(halo)} * 0.07 * exp(-0.18 * distance(p, moon.xy) / moon.z);

  // Washes of more violet or more teal, and the brush's level strokes.
  float wash = 0.7 * noiseOf(p / 420.0 + 11.0) + 0.3 * noiseOf(p / 150.0 + 4.0) - 0.5;
  colour *= 1.0 + 2.0 * (vec3(0.09, -0.03, 0.06) * max(wash, 0.0) + vec3(-0.07, 0.05, 0.02) * max(-wash, 0.0));
  float strokes = 0.6 * noiseOf(p / vec2(260.0, 13.0)) + 0.4 * noiseOf(p / vec2(70.0, 4.5) + 3.0);
  colour *= (0.955 + 0.09 * strokes) * (0.985 + 0.03 * noiseOf(p * 0.006));
  gl_FragColor = vec4(colour, 1.0);
}
`;

/**
 * The crescent is what a second disc leaves uncovered. That disc has radius 0.93 and its middle at
 * (0.4, 0.3), 0.5 from the moon's own. Towards the upper right it reaches 1.43, past the rim, and
 * towards the lower left only 0.43, so the lit part is 0.57 radii wide there. Distances are
 * multiplied by `moon.z` again before `fill`, which works in pixels.
 */
const MOON = /* glsl */ `
uniform vec3 moon;
${CONSTELLATION_GLSL}
void main() {
  vec2 q = (vAt - moon.xy) / moon.z;
  float away = length(q);
  float disc = fill((away - 1.0) * moon.z);
  float shadow = fill((distance(q, vec2(0.4, 0.3)) - 0.93) * moon.z);
  // Brighter than white, so that it glows on film.
  vec3 face = mix(${glslVec3(earthshine)}, ${glslVec3(moonlit)} * 1.9, disc * (1.0 - shadow));
  float beyond = max(0.0, away - 1.0);
  vec3 glow = ${glslVec3(halo)} * (0.34 * exp(-2.6 * beyond) + 0.1 * exp(-0.7 * beyond));
  gl_FragColor = vec4(face * disc + glow * (1.0 - disc), disc);
}
`;
