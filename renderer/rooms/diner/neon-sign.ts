/*
 * Builds the wall sign and its arrow, and on each frame works out how bright their parts are.
 * `flick` gives one brightness for E and T and another for the A; from these `frame` sets the
 * tubes' colours, the glow's levels, the point lights and the palette's neon colour. `levels` and
 * the palette's uniforms are changed in place, so whatever holds them follows without being told.
 * `isDark` and `brightness` tell how things stood at the last `frame`.
 */
import {
  AdditiveBlending,
  type BufferGeometry,
  Color,
  Group,
  type IUniform,
  Mesh,
  MeshBasicMaterial,
  PlaneGeometry,
  PointLight,
  type Scene,
  ShaderMaterial,
  type Texture,
  type Vector2,
  Vector3,
} from "three";
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import { collectDisposables } from "@/renderer/rooms/engine/disposables";
import { ORDERED_DITHER, UV_VERTEX } from "@/renderer/rooms/engine/shader-text";
import { DINER_COLOURS } from "./colours";
import { type Flicker, flickerOff, flickerSteps, outageSteps } from "./flicker";
import { DINER_LAYOUT } from "./layout";
import { GLOW_SIZE, NEON_STROKES, neonTubes, paintNeonGlow } from "./neon-shapes";
import type { DinerPalette } from "./palette";

export type NeonSign = Readonly<{
  /** The tubes' light on what is around them, with a channel for each of the levels. */
  glow: Texture;
  glowSize: Vector2;
  /** How brightly E and T, the A, and the border shine. */
  levels: IUniform<Vector3>;
  isDark(): boolean;
  brightness(): number;
  frame(time: number): void;
  dispose(): void;
}>;

const STANDOFF = 0.075;
const ARROW_AT = new Vector3(1.72, 2.14, DINER_LAYOUT.wall + 0.06);
const ARROW_STEP_S = 0.55;

/** The sign on the diner's wall. It hums, its A flickers, and now and then it goes out. */
export function createNeonSign(scene: Scene, palette: DinerPalette, reducedMotion: boolean): NeonSign {
  const { x, y, z } = DINER_LAYOUT.sign;
  const pink = new Color(DINER_COLOURS.neon);
  const teal = new Color(DINER_COLOURS.teal);
  const sign = new Group();
  sign.position.set(x, y, z);
  const arrow = new Group();
  arrow.position.copy(ARROW_AT);
  scene.add(sign, arrow);
  // Half a unit in front of the sign. The fur's shader in the palette takes this as the place the
  // neon shines from.
  palette.neonAt.value.set(x, y, z + 0.5);

  const { E, A, T, border, shaft, head } = NEON_STROKES;
  const mainTubes = lightTubes(sign, neonTubes([...E, ...T], STANDOFF), pink);
  const aTubes = lightTubes(sign, neonTubes(A, STANDOFF), pink);
  const borderTubes = lightTubes(sign, neonTubes(border, STANDOFF), teal);
  const shaftTube = lightTubes(arrow, neonTubes(shaft, 0), teal);
  const headTube = lightTubes(arrow, neonTubes(head, 0), teal);

  const glow = paintNeonGlow();
  // The panel's shader and the caller get this same object, so its vector has to be changed and
  // never swapped for a copy elsewhere.
  const levels = { value: new Vector3(1, 1, 1) };
  const panel = new Mesh(
    new PlaneGeometry(GLOW_SIZE.x, GLOW_SIZE.y),
    new ShaderMaterial({
      uniforms: { glow: { value: glow }, levels, pink: { value: pink }, teal: { value: teal } },
      vertexShader: UV_VERTEX,
      fragmentShader: GLOW_FRAGMENT,
      transparent: true,
      depthWrite: false,
      blending: AdditiveBlending,
    }),
  );
  // The tubes reach 0.075 + 0.019 = 0.094 forward, so the panel lies just in front of them.
  panel.position.z = 0.095;
  panel.renderOrder = 2;
  const pinkLight = new PointLight(pink, 0.8, 9, 1.7);
  pinkLight.position.set(0, -0.2, 0.6);
  sign.add(panel, pinkLight);
  const tealLight = new PointLight(teal, 1, 2.6, 1.8);
  tealLight.position.set(0, -0.35, 0.3);
  arrow.add(tealLight);

  // Seeded, so the draws come in the same order each time. Flickers and outages share this one
  // sequence: one more draw anywhere shifts all that follow.
  const random = seededRandom(23);
  let nextFlicker = 4 + 4 * random();
  let nextOutage = 12 + 8 * random();
  let flicker: Flicker | undefined;
  let outage: Flicker | undefined;
  let isDark = false;
  let brightness = 1;

  /** How brightly the letters shine, out of 1. */
  function flick(time: number): readonly [main: number, a: number] {
    // A new flicker waits until the last one has ended. The pause is counted from its start: 5 to
    // 13 seconds, and 24 to 46 for an outage.
    if (time > nextFlicker && !flicker) {
      flicker = flickerSteps(random, time, 2 + Math.floor(4 * random()));
      nextFlicker = time + 5 + 8 * random();
    }
    if (time > nextOutage && !outage) {
      outage = outageSteps(random, time);
      nextOutage = time + 24 + 22 * random();
    }
    const flickers = flickerOff(flicker, time);
    const isOut = flickerOff(outage, time);
    // `undefined` means that the steps are over. Clearing the variable is what lets the next one
    // begin.
    if (flickers === undefined) flicker = undefined;
    if (isOut === undefined) outage = undefined;
    // The product of the sines stays between -1 and 1, so the hum stays between 0.92 and 1. It
    // never reaches 0, which `isDark` relies on.
    const hum = 0.96 + 0.04 * Math.sin(47 * time) * Math.sin(3.1 * time);
    // An outage takes every letter, a flicker the A alone.
    return [isOut ? 0 : hum, isOut || flickers ? 0 : hum];
  }

  return {
    glow,
    glowSize: GLOW_SIZE,
    levels,
    isDark: () => isDark,
    brightness: () => brightness,
    frame(time) {
      const [main, a] = reducedMotion ? [1, 1] : flick(time);
      // The arrow repeats every 5 * 0.55 = 2.75 seconds: the shaft alone, three steps of shaft and
      // head, then nothing. Reduced motion holds step 3, where both are lit.
      const arrowStep = reducedMotion ? 3 : Math.floor(time / ARROW_STEP_S) % 5;
      isDark = main === 0;
      // Weighted by letters, two against one: with just the A out, and the others at 1, this is
      // 0.67.
      brightness = (2 * main + a) / 3;
      // The border has no brightness of its own and goes along with E and T.
      levels.value.set(main, a, main);
      // An unlit tube keeps 0.12 of its colour, so it can still be seen. A fully lit one gets 3.02
      // times the colour.
      mainTubes.copy(pink).multiplyScalar(0.12 + 2.9 * main);
      aTubes.copy(pink).multiplyScalar(0.12 + 2.9 * a);
      borderTubes.copy(teal).multiplyScalar(0.12 + 2.9 * main);

      const shaftLit = !isDark && arrowStep <= 3 ? 1 : 0;
      const headLit = !isDark && arrowStep >= 1 && arrowStep <= 3 ? 1 : 0;
      shaftTube.copy(teal).multiplyScalar(0.1 + 2.6 * shaftLit);
      headTube.copy(teal).multiplyScalar(0.1 + 2.6 * headLit);
      // Gives 0.15 with the arrow dark, 0.575 with the shaft alone and 1 with both.
      tealLight.intensity = 0.15 + (0.85 * (shaftLit + headLit)) / 2;
      pinkLight.intensity = 0.8 * brightness;
      palette.neon.value.copy(pink).multiplyScalar(brightness);
    },
    dispose() {
      scene.remove(sign, arrow);
      collectDisposables(sign, arrow).dispose();
      for (const made of [glow, pinkLight, tealLight]) made.dispose();
    },
  };
}

/** Returns the tubes' colour. Beyond 1 they shine. */
function lightTubes(parent: Group, tubes: BufferGeometry, color: Color): Color {
  const material = new MeshBasicMaterial();
  material.color.copy(color).multiplyScalar(3);
  parent.add(new Mesh(tubes, material));
  // This is the material's own colour and not a copy, so writing to it is how `frame` dims the
  // tubes.
  return material.color;
}

/**
 * `thirds` cuts the light into steps of a third, with a dither at the borders. For an amount of
 * 0.5 the sum is 1.8 plus half the dither value: at 0.4 it reaches 2 and gives 2/3, at 0 it gives
 * 1/3. The blending is additive, so black parts of the panel leave the wall as it is.
 */
const GLOW_FRAGMENT = /* glsl */ `
uniform sampler2D glow;
uniform vec3 levels;
uniform vec3 pink;
uniform vec3 teal;
varying vec2 at;
${ORDERED_DITHER}
float thirds(float amount) {
  return floor(amount * 3.0 + 0.5 * ordered(gl_FragCoord.xy) + 0.3) / 3.0;
}
void main() {
  vec3 c = texture2D(glow, at).rgb;
  vec3 light = pink * thirds(c.r * levels.x + c.g * levels.y) + teal * thirds(c.b * levels.z);
  gl_FragColor = vec4(light * 0.45, 1.0);
}
`;
