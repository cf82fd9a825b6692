/*
 * Two rows of houses and trees are painted by one fragment shader on a single plane, so there is
 * no mesh for a house. The shader hashes the number of a plot into what stands there, and the
 * houses therefore stay the same from frame to frame without being stored. What does change
 * reaches it through shared uniform objects: `layout` writes the hill and the scale, and `frame`
 * writes the one window that is being switched. Until `layout` has been called, `frame` returns at
 * once.
 */
import { type Scene, Vector2, Vector3, Vector4 } from "three";
import { glslVec3 } from "@/renderer/rooms/engine/shader-text";
import { type ConstellationLayout, LAYER_ORDER } from "./layout";
import { paintLayer } from "./paint-layer";
import { CONSTELLATION_PALETTE } from "./palette";
import { CONSTELLATION_GLSL, CREST_GLSL } from "./shapes-glsl";

/**
 * These colours are written into the shader's text when the module loads, so changing them later
 * would not reach the picture.
 */
const { valley, city, windows } = CONSTELLATION_PALETTE;

/** From one house of the near row to the next. */
const PLOT = 44;
/**
 * In seconds: the first switch comes after 14, and the later ones 16 to 38 apart.
 */
const SWITCHES = { firstAtS: 14, waitS: () => 16 + 22 * Math.random() };

/** Small houses and trees down the slope. Now and then somebody goes to bed, or gets up. */
export function createHouseRows(scene: Scene, reducedMotion: boolean) {
  // The material holds these same objects, so their values are changed in place. Plot -1 lies to
  // the left of the picture's edge, which leaves the windows as hashed until the first switch.
  const uniforms = {
    crest: { value: new Vector3() },
    look: { value: new Vector4(1, 0, 1, 0) },
    /** Which house of the near row has its window switched, and how bright it is. */
    toggle: { value: new Vector2(-1, 0) },
  };
  // "glow" is needed because the shader returns its colour already multiplied by its cover.
  const rows = paintLayer(scene, LAYER_ORDER.valley, uniforms, HOUSES, "glow");
  let layout: ConstellationLayout | undefined;
  let nextAt = SWITCHES.firstAtS;
  let isOn = 0;
  let shown = 0;
  return {
    layout(next: ConstellationLayout): void {
      layout = next;
      const { crest, unit, horizon, width } = next;
      uniforms.crest.value.set(crest.base, crest.rise, crest.until);
      uniforms.look.value.set(unit, horizon, 1, 0);
      // Room for the tallest of the near row: it rises up to 1.15 × 30 = 34.5 units from a foot 5
      // units below the crest, so 29.5 above it.
      rows.cover(0, crest.base - 20 * unit, width, crest.base + crest.rise + 44 * unit);
    },
    frame(time: number, dt: number): void {
      if (!layout) return;
      if (time > nextAt) {
        const x = layout.width * (0.3 + 0.6 * Math.random());
        // The same numbering as the shader's `floor(p.x / plot)`. At a width of 1280 and a unit of
        // 1, x runs from 384 to 1152, which gives plots 8 to 26. If a tree stands there, nothing
        // is seen of the switch.
        uniforms.toggle.value.x = Math.floor(x / (PLOT * layout.unit));
        isOn = Math.random() < 0.5 ? 1 : 0;
        // It starts from the opposite state, so that there is a fade to see whichever way the
        // window goes.
        shown = 1 - isOn;
        nextAt = time + SWITCHES.waitS();
      }
      // At 60 frames a second this closes about 8% of the gap per frame. The cap at 1 keeps a
      // frame longer than 0.2 s from overshooting.
      shown += (isOn - shown) * Math.min(1, 5 * dt);
      uniforms.toggle.value.y = reducedMotion ? isOn : shown;
    },
    dispose: rows.dispose,
  };
}

/**
 * A pixel asks its own plot and both neighbours, since a house may be shifted by 0.2 of a plot and
 * reach 0.44 to either side, past the plot's edge at 0.5. The far row is painted first, and the
 * near one is mixed over it by its cover. The moonlit rim is the shape less the same shape drawn
 * in by 1.2 units. `PLOT` goes in with a decimal point because GLSL doesn't multiply a whole
 * number by a float.
 */
const HOUSES = /* glsl */ `
uniform vec4 look;
uniform vec2 toggle;
${CONSTELLATION_GLSL}
${CREST_GLSL}

const float WALL = 1.0;
const float ROOF = 2.0;
const float TREE = 3.0;

/** What stands nearest in a row. */
struct Shape {
  float d;
  float kind;
  float ridge;
  float lit;
};

/** Distances jump from one plot to the next, which \`fill\` would take for an edge. */
float paint(float d) {
  return clamp(0.5 - d / fwidth(vAt.x), 0.0, 1.0);
}

float crownOf(vec2 q, float rise) {
  float r = 0.42 * rise;
  float d = length(q - vec2(0.0, rise - r)) - r;
  d = min(d, length(q - vec2(-0.75 * r, rise - 1.5 * r)) - 0.8 * r);
  d = min(d, length(q - vec2(0.8 * r, rise - 1.45 * r)) - 0.75 * r);
  return min(d, box(q - vec2(0.0, 0.25 * rise), vec2(0.9 * r, 0.25 * rise), 0.0));
}

Shape rowAt(vec2 p, float plot, float tall, float seed, bool isNear) {
  float unit = look.x;
  Shape best = Shape(100000.0, 0.0, 0.0, 0.0);
  for (int aside = -1; aside <= 1; aside++) {
    float i = floor(p.x / plot) + float(aside);
    float middle = (i + 0.5 + (hashOf(vec2(i, seed + 1.0)) - 0.5) * 0.4) * plot;
    float rise = tall * (0.55 + 0.6 * hashOf(vec2(i, seed + 2.0)));
    vec2 q = p - vec2(middle, 0.0);
    if (hashOf(vec2(i, seed)) < 0.34) {
      float d = crownOf(q, rise);
      if (d < best.d) best = Shape(d, TREE, rise, 0.0);
      continue;
    }
    float wide = plot * (0.32 + 0.12 * hashOf(vec2(i, seed + 3.0)));
    float wall = 0.55 * rise;
    float walls = box(q - vec2(0.0, wall / 2.0), vec2(wide, wall / 2.0), 0.0);
    float roof = trapezoid(q - vec2(0.0, wall + 0.22 * rise), wide + 3.0 * unit, 0.18 * wide, 0.22 * rise);
    float d = min(walls, roof);
    if (d >= best.d) continue;
    vec2 pane = q - vec2(wide * (hashOf(vec2(i, seed + 4.0)) - 0.5) * 0.9, wall / 2.0);
    float on = step(hashOf(vec2(i, seed + 5.0)), 0.45 * look.z);
    if (isNear && i == toggle.x) on = toggle.y;
    float lit = on * paint(box(pane, vec2(2.4, 2.0) * unit, 0.4 * unit));
    best = Shape(d, roof < walls + 0.5 ? ROOF : WALL, wall + 0.44 * rise, lit);
  }
  return best;
}

void main() {
  float unit = look.x;
  float top = crestHeight(vAt.x);

  vec2 p = vec2(vAt.x, vAt.y - top - 5.0 * unit);
  Shape far = rowAt(p, 26.0 * unit, 12.0 * unit, 11.0, false);
  float behind = paint(far.d);
  vec3 colour = mix(${glslVec3(valley[1])}, ${glslVec3(city)}, 0.35);
  float ridge = paint(abs(p.y - far.ridge + 0.6 * unit) - 0.5 * unit) * step(ROOF, far.kind);
  colour = mix(colour, ${glslVec3(valley[2])}, ridge * 0.4);
  colour = mix(colour, ${glslVec3(windows)} * 1.5, far.lit * 0.8);

  p.y = vAt.y - top + 5.0 * unit;
  Shape near = rowAt(p, ${PLOT.toFixed(1)} * unit, 30.0 * unit, 3.0, true);
  float here = paint(near.d);
  float upper = smoothstep(0.55 * near.ridge, near.ridge, p.y);
  float moonlit = (here - paint(near.d + 1.2 * unit)) * upper * (near.kind == TREE ? 0.5 : 0.8);
  vec3 front = mix(${glslVec3(valley[0])}, ${glslVec3(valley[1])}, near.kind == ROOF ? 0.6 * upper : 0.0);
  front = mix(front, ${glslVec3(valley[2])}, moonlit);
  front = mix(front, ${glslVec3(windows)} * 1.8, near.lit);

  float cover = max(behind, here);
  gl_FragColor = vec4(mix(colour, front, here) * cover, cover);
}
`;
