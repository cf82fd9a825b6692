import { RepeatWrapping, type Scene, type Texture, Vector2, Vector3, Vector4 } from "three";
import { glslVec3 } from "@/renderer/rooms/engine/shader-text";
import { type ConstellationLayout, crestHeight, LAYER_ORDER } from "./layout";
import { paintLayer } from "./paint-layer";
import { CONSTELLATION_PALETTE } from "./palette";
import { CREST_GLSL } from "./shapes-glsl";

/** The painting's width for a height of 1. */
export const VERGE_ASPECT = 3.43;
const FOREGROUND_TALL = 130;
const GUSTS = { firstAtS: 9, waitS: () => 14 + 16 * Math.random(), pace: 520 };

/** Tufts along the hill's top, and tall grass at the viewer's feet. A gust runs through both now and then. */
export function createGrassLayers(scene: Scene, painting: Texture, reducedMotion: boolean) {
  painting.wrapS = RepeatWrapping;
  const shared = {
    crest: { value: new Vector3() },
    /** The time, how far the gust has come, and whether there is one. */
    air: { value: new Vector4(0, -10_000, 0, 0) },
    /** Where it hangs, and how far it lights the grass. */
    lamp: { value: new Vector2(0, 1) },
    unit: { value: 1 },
    verge: { value: painting },
  };
  const addLayer = (order: number, look: Vector3) => {
    /** Its foot and its tips, how far one copy of the painting runs, and its brightness. */
    const band = { value: new Vector4(0, 1, 1, 1) };
    const uniforms = { ...shared, band, look: { value: look } };
    return { band: band.value, ...paintLayer(scene, order, uniforms, GRASS, "glow") };
  };
  // Whether it is filled below its foot, how much the lamp warms it, and whether it follows the hill.
  const tufts = addLayer(LAYER_ORDER.tufts, new Vector3(0, 0.55, 1));
  const foreground = addLayer(LAYER_ORDER.foreground, new Vector3(1, 0.25, 0));

  let layout: ConstellationLayout | undefined;
  let nextGustAt = GUSTS.firstAtS;
  let gustBegan = Number.NEGATIVE_INFINITY;
  return {
    layout(next: ConstellationLayout): void {
      layout = next;
      const { crest, unit, lamp, road, width } = next;
      shared.crest.value.set(crest.base, crest.rise, crest.until);
      shared.lamp.value.set(lamp.bulb.x, 110 * unit);
      shared.unit.value = unit;

      const over = 8 * unit;
      tufts.band.set(-road.verge, over, (road.verge + over) * VERGE_ASPECT, 0.95);
      tufts.cover(0, crestHeight(crest, width) - road.verge - 2, width, crest.base + crest.rise + over + 2);

      const tall = FOREGROUND_TALL * unit;
      const tips = road.near + 46 * unit;
      foreground.band.set(tips - tall, tips, tall * VERGE_ASPECT, 0.78);
      foreground.cover(0, 0, width, tips + 2);
    },
    frame(time: number): void {
      if (reducedMotion || !layout) return;
      if (time > nextGustAt) {
        gustBegan = time;
        nextGustAt = time + GUSTS.waitS();
      }
      const front = (time - gustBegan) * GUSTS.pace * layout.unit;
      const isBlowing = front < layout.width + 800;
      shared.air.value.set(time, isBlowing ? front - 200 * layout.unit : -10_000, isBlowing ? 1 : 0, 0);
    },
    dispose(): void {
      tufts.dispose();
      foreground.dispose();
    },
  };
}

const GRASS = /* glsl */ `
uniform vec4 air;
uniform vec2 lamp;
uniform float unit;
uniform sampler2D verge;
uniform vec4 band;
uniform vec3 look;
${CREST_GLSL}
void main() {
  vec2 p = vAt;
  float tall = band.y - band.x;
  float up = (p.y - look.z * crestHeight(p.x) - band.x) / tall;
  float behind = air.y - p.x;
  float sway = 0.6 * sin(1.3 * air.x + 0.021 * p.x) + 0.4 * sin(0.37 * air.x + 0.004 * p.x);
  sway += air.z * smoothstep(0.0, 60.0 * unit, behind) * exp(-max(behind, 0.0) / (240.0 * unit))
    * (2.4 + sin(7.0 * air.x + 0.05 * p.x));
  float lean = clamp(up, 0.0, 1.0);
  vec2 at = vec2((p.x - sway * tall * 0.035 * lean * lean) / band.z, clamp(up, 0.002, 0.998));
  vec4 painted = texture2D(verge, at);
  if (up < 0.0 && look.x < 0.5) painted.a = 0.0;
  vec3 colour = painted.rgb * band.w;
  float warmth = exp(-abs(p.x - lamp.x) / lamp.y) * look.y;
  colour = mix(colour, colour * ${glslVec3(CONSTELLATION_PALETTE.lamplight)} * 2.4, warmth);
  gl_FragColor = vec4(colour, 1.0) * painted.a;
}
`;
