/*
 * Paints a textured band between the foot of the hill's crest and the horizon, and scatters points
 * of light over it. The band and the lights are handed one uniforms object: layout writes the
 * measurements into it, frame only the time. The shader then finds each pixel's place in the
 * painting by its distance below the horizon, so the painted horizon meets the room's own at any
 * size.
 */
import { MathUtils, type Scene, type Texture, Vector2, Vector3 } from "three";
import { glslVec3 } from "@/renderer/rooms/engine/shader-text";
import { createCityLights } from "./city-lights";
import { type ConstellationLayout, LAYER_ORDER } from "./layout";
import { paintLayer } from "./paint-layer";
import { CONSTELLATION_PALETTE } from "./palette";
import { CONSTELLATION_GLSL } from "./shapes-glsl";

const { sky } = CONSTELLATION_PALETTE;

/** The painting's width for a height of 1, and where its horizon lies, from its foot. */
export const CITY_PAINTING = { aspect: 2048 / 683, horizon: 0.985 } as const;
/** How much of it shows over the hill, and how flat it may be pressed for that. */
const FRAMING = { shown: 0.5, flattest: 0.6 };

/** The city down in the valley, with its lights. */
export function createCityBand(scene: Scene, painting: Texture, reducedMotion: boolean) {
  const uniforms = {
    size: { value: new Vector2(1, 1) },
    horizon: { value: 0 },
    unit: { value: 1 },
    time: { value: 0 },
    pixelRatio: { value: 1 },
    city: { value: painting },
    fit: { value: new Vector3(1, 1, 0) },
  };
  const band = paintLayer(scene, LAYER_ORDER.city, uniforms, CITY, "glow");
  const lights = createCityLights(scene, uniforms);
  return {
    layout({ width, height, horizon, unit, crest }: ConstellationLayout, pixelRatio: number): void {
      const foot = crest.base - 30 * unit;
      const natural = width / CITY_PAINTING.aspect;
      // Presses the painting so that half its height fits between foot and horizon. At a width of
      // 2048 it is naturally 683 high; a gap of 273.2 gives 273.2 / 341.5 = 0.8. A gap of 150
      // would give 0.44 and is held at 0.6, so less than half shows. It is never stretched beyond
      // 1.
      const squash = MathUtils.clamp((horizon - foot) / (FRAMING.shown * natural), FRAMING.flattest, 1);
      uniforms.size.value.set(width, height);
      uniforms.horizon.value = horizon;
      uniforms.unit.value = unit;
      uniforms.pixelRatio.value = pixelRatio;
      uniforms.fit.value.set(width, natural * squash, crest.base);
      // The 2 extra leave room for the shader's soft upper edge, which ends 1 above the horizon.
      band.cover(0, foot, width, horizon + 2);
    },
    frame(time: number): void {
      // Under reduced motion the time stays 0, which holds the mist, the twinkling and the shimmer
      // still.
      if (!reducedMotion) uniforms.time.value = time;
    },
    dispose(): void {
      band.dispose();
      lights.dispose();
    },
  };
}

const CITY = /* glsl */ `
uniform vec2 size;
uniform float horizon;
uniform float unit;
uniform float time;
uniform sampler2D city;
uniform vec3 fit;
${CONSTELLATION_GLSL}
void main() {
  float down = horizon - vAt.y;
  vec2 at = vec2(0.5 + (vAt.x - size.x / 2.0) / fit.x, ${CITY_PAINTING.horizon} - down / fit.y);
  vec3 colour = texture2D(city, at).rgb * 0.88;
  // Its lit windows glow on film.
  float bright = dot(colour, vec3(0.3, 0.55, 0.15));
  colour += colour * smoothstep(0.45, 0.9, bright) * 0.9;

  float haze = 1.0 - smoothstep(0.0, 34.0 * unit, down);
  colour = mix(colour, ${glslVec3(sky[0])} * 0.62, haze * haze * 0.55);
  float up = (vAt.y - fit.z - 26.0 * unit) / (16.0 * unit);
  float mist = exp(-up * up) * (0.6 + 0.4 * noiseOf(vec2(vAt.x / (220.0 * unit) + 0.012 * time, 3.0)));
  colour += ${glslVec3(sky[2])} * 0.14 * mist;

  float shown = 1.0 - smoothstep(-1.0, 1.0, -down);
  gl_FragColor = vec4(colour * shown, shown);
}
`;
