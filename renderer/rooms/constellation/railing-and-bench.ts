/*
 * Paints the railing along the crest, and the bench, with a single fragment shader on one layer.
 * `layout` turns the room's measures into uniforms and fits the layer around what is to be
 * painted, so it has to run before the picture makes sense, and again whenever the measures
 * change. The shader works out both shapes for each pixel from these uniforms alone.
 */
import { type Scene, Vector3, Vector4 } from "three";
import { glslVec3 } from "@/renderer/rooms/engine/shader-text";
import { type ConstellationLayout, LAYER_ORDER } from "./layout";
import { paintLayer } from "./paint-layer";
import { CONSTELLATION_PALETTE } from "./palette";
import { CONSTELLATION_GLSL, CREST_GLSL } from "./shapes-glsl";

const { railing, bench, lamplight, ink } = CONSTELLATION_PALETTE;

export function createRailingAndBench(scene: Scene) {
  const uniforms = {
    crest: { value: new Vector3() },
    /** Where it begins, its height, the layout's unit, and where the lamp hangs. */
    rail: { value: new Vector4(0, 1, 1, 0) },
    /** Its middle, its foot, its width, and how deep the grass around it is. */
    bench: { value: new Vector4(0, 0, 1, 0) },
  };
  const layer = paintLayer(scene, LAYER_ORDER.railing, uniforms, RAILING, "glow");
  return {
    layout({ crest, railing: { from, height }, unit, lamp, bench, road, width }: ConstellationLayout): void {
      uniforms.crest.value.set(crest.base, crest.rise, crest.until);
      // The last number is the bulb's x, from which the shader lets a warm tint fade along the
      // iron: 90 units away its strength has dropped from 0.5 to about 0.18.
      uniforms.rail.value.set(from, height, unit, lamp.bulb.x);
      // The foot stands 0.55 of the verge's depth below the crest's base: with a base of 300 and a
      // verge of 40 that is 300 - 22 = 278.
      uniforms.bench.value.set(bench.x, crest.base - 0.55 * road.verge, bench.width, road.verge);
      // The margins leave room for parts that reach past the bare measures, such as half of the
      // first post and the ink around it.
      layer.cover(
        from - 8 * unit,
        crest.base - road.verge - 4 * unit,
        width,
        crest.base + crest.rise + height + 6 * unit,
      );
    },
    dispose: layer.dispose,
  };
}

/**
 * `colour` and `cover` are running totals, so the order of the two calls in `main` puts the bench
 * in front of the railing. Posts stand 40 units apart, and a pixel looks only at the nearest: with
 * a start of 100, a unit of 1 and x at 165, floor(65 / 40 + 0.5) = 2 gives the post at 180. The
 * clamp allows no post before the start, and the `max` cuts the rails off there too. The colour
 * leaves already multiplied by its cover.
 */
const RAILING = /* glsl */ `
uniform vec4 rail;
uniform vec4 bench;
${CONSTELLATION_GLSL}
${CREST_GLSL}

vec3 colour = vec3(0.0);
float cover = 0.0;

/** Over what is there already, with an outline of ink. */
void lay(float shape, vec3 tone, float outline) {
  float inked = fill(shape - outline);
  colour = mix(mix(colour, ${glslVec3(ink)}, inked), tone, fill(shape));
  cover = max(cover, inked);
}

float litTop(float y, float thick) {
  return abs(y) < thick ? smoothstep(-0.2, 0.9, y / thick) : 0.0;
}

void layRailing(vec2 p) {
  float u = rail.z;
  float top = crestHeight(p.x);
  float tall = rail.y;
  float postX = rail.x + clamp(floor((p.x - rail.x) / (40.0 * u) + 0.5), 0.0, 10000.0) * 40.0 * u;
  float post = box(p - vec2(postX, top + tall / 2.0), vec2(1.5 * u, tall / 2.0 + u), 0.6 * u);
  float upper = p.y - top - tall;
  float middle = p.y - top - 0.52 * tall;
  float shape = min(post, min(abs(upper) - 1.7 * u, abs(middle) - 1.1 * u));
  shape = max(shape, rail.x - 1.6 * u - p.x);

  float side = post < 0.0 ? smoothstep(-0.3, 1.0, (p.x - postX) / (1.5 * u)) : 0.0;
  vec3 iron = mix(${glslVec3(railing[0])}, ${glslVec3(railing[1])}, 0.5 + 0.5 * side);
  iron = mix(iron, ${glslVec3(railing[2])}, 0.85 * (litTop(upper, 1.7 * u) + litTop(middle, 1.1 * u)));
  iron = mix(iron, iron * ${glslVec3(lamplight)} * 1.6, 0.5 * exp(-abs(p.x - rail.w) / (90.0 * u)));
  lay(shape, iron, 0.9 * u);
}

void layBench(vec2 p) {
  float u = rail.z;
  float wide = bench.z / 2.0;
  vec2 b = (p - bench.xy) * (96.0 * u / bench.z) / 1.15;

  // Its shadow falls away from the moon.
  float beyond = max(0.0, abs(b.x + 6.0 * u) - wide);
  float low = (b.y + u) / (2.6 * u);
  float shade = exp(-beyond * beyond / (18.0 * u * 18.0 * u)) * exp(-low * low) * 0.4;
  colour *= 1.0 - shade;
  cover = max(cover, shade);

  vec2 q = vec2(abs(b.x), b.y);
  float legs = box(q - vec2(wide - 5.0 * u, 4.0 * u), vec2(1.3, 4.0) * u, 0.3 * u);
  float ends = box(q - vec2(wide - 3.0 * u, 12.0 * u), vec2(1.5, 12.0) * u, 0.6 * u);
  lay(min(legs, ends), ${glslVec3(railing[0])}, 0.8 * u);

  float slats = box(b - vec2(0.0, 9.0 * u), vec2(wide, 1.3 * u), 0.5 * u);
  slats = min(slats, box(b - vec2(0.0, 15.0 * u), vec2(wide + u, 2.0 * u), 0.8 * u));
  slats = min(slats, box(b - vec2(0.0, 21.0 * u), vec2(wide + u, 2.0 * u), 0.8 * u));
  float lit = smoothstep(-0.6, 1.0, fract((b.y - 13.0 * u) / (6.0 * u)) * 2.0 - 0.6);
  float grain = noiseOf(vec2(b.x / (14.0 * u), b.y / (0.9 * u)));
  vec3 wood = mix(${glslVec3(bench[0])}, ${glslVec3(bench[1])}, lit) * (0.9 + 0.2 * grain);
  wood = mix(wood, ${glslVec3(bench[2])}, fill(abs(b.y - 23.0 * u) - 0.6 * u) * 0.7);
  lay(slats, wood, 0.8 * u);
}

void main() {
  layRailing(vAt);
  layBench(vAt);
  gl_FragColor = vec4(colour * cover, cover);
}
`;
