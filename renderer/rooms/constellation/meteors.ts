/*
 * Meteors are kept as plain records on the CPU and drawn as stretched rectangles that a shader
 * turns into a head with a tail. They come from a timer, from `from` and from `shower`, and all of
 * them pass through `add`, which limits their number. `frame` ages them, packs the visible ones
 * into the first slots of the rectangle set and then drops those that have burnt out. Nothing is
 * added before the first `layout` or under reduced motion.
 */
import { Color, type Scene } from "three";
import { type ConstellationLayout, LAYER_ORDER } from "./layout";
import { paintMaterial } from "./paint-layer";
import { createRectangleSet } from "./rectangle-set";

/**
 * Places and lengths are fixed in pixels when it is made, so a later change of layout leaves a
 * meteor in flight on its course.
 */
type Meteor = {
  readonly x: number;
  readonly y: number;
  /** Its direction, one long. */
  readonly dx: number;
  readonly dy: number;
  readonly life: number;
  /** How far it flies. */
  readonly reach: number;
  readonly tail: number;
  readonly bright: number;
  readonly tint: Color;
  /** In seconds. Below 0 it has still to come. */
  age: number;
};

/**
 * Also the number of slots in the rectangle set, so `frame` can't write past its end.
 */
const MOST = 24;
const FIRST_AT_S = 7;
const WIDTH = 1.6;
const WHITE_HOT = new Color(1, 0.97, 0.9);

/** Meteors by themselves, out of people's stars, and in showers. There are none under reduced motion. */
export function createMeteors(scene: Scene, reducedMotion: boolean) {
  const material = paintMaterial({}, VERTEX, FRAGMENT, "light");
  const trails = createRectangleSet(scene, LAYER_ORDER.meteors, MOST, ["head", "look", "tint"], material);
  let flying: Meteor[] = [];
  let layout: ConstellationLayout | undefined;
  let nextAt = FIRST_AT_S;

  function add(meteor: Meteor): void {
    flying.push(meteor);
    // The one added first goes, even if it is still flying or has yet to come.
    if (flying.length > MOST) flying.shift();
  }

  return {
    layout(next: ConstellationLayout): void {
      layout = next;
    },
    from(x: number, y: number, color: string, scale = 1): void {
      if (reducedMotion || !layout) return;
      // Inwards, whichever side it is on.
      const down = x > layout.width / 2 ? Math.PI + 0.5 : -0.5;
      // Up to 0.15 to either side. With y pointing up, -0.5 flies to the right and down, and π +
      // 0.5 to the left and down.
      const angle = down + (Math.random() - 0.5) * 0.3;
      add({
        x,
        y,
        dx: Math.cos(angle),
        dy: Math.sin(angle),
        life: 1.15 * scale,
        reach: 300 * layout.unit * scale,
        tail: 130 * layout.unit * scale,
        bright: 1.3,
        tint: new Color(color).lerp(WHITE_HOT, 0.25),
        age: 0,
      });
    },
    shower(count: number): void {
      if (reducedMotion || !layout) return;
      // Ages between -3 and 0 spread the shower over three seconds.
      for (let index = 0; index < count; index++) add(randomMeteor(layout, -3 * Math.random()));
    },
    frame(time: number, dt: number): void {
      if (!reducedMotion && layout && time > nextAt) {
        add(randomMeteor(layout, 0));
        nextAt = time + 7 + 9 * Math.random();
      }
      let count = 0;
      for (const meteor of flying) {
        meteor.age += dt;
        const { x, y, dx, dy, age, life, reach, tail, bright, tint } = meteor;
        // Those still waiting take no slot, so the slots in use stay without gaps.
        if (age < 0 || age > life) continue;
        const share = age / life;
        // Fast at first, then slower: halfway through its life it has flown 75% of its reach.
        const flown = reach * (1 - (1 - share) ** 2);
        const fade = Math.min(1, 8 * share) * (1 - share) ** 1.2;
        trails.write("head", count, x + dx * flown, y + dy * flown, dx, dy);
        // The tail is never longer than the way flown, or it would stick out behind the starting
        // point.
        trails.write("look", count, Math.min(flown, tail * (1 - 0.5 * share)), WIDTH, bright * fade, 0);
        trails.write("tint", count, tint.r, tint.g, tint.b, 0);
        count++;
      }
      // Copies the list only when one has ended. Those with an age below 0 are kept.
      if (flying.some(({ age, life }) => age > life)) flying = flying.filter(({ age, life }) => age <= life);
      trails.show(count);
    },
    dispose: trails.dispose,
  };
}

function randomMeteor({ width, height, insets, horizon, unit }: ConstellationLayout, age: number): Meteor {
  // Between π + 0.3 and π + 0.55, so to the left and down by about 17 to 32 degrees.
  const angle = Math.PI + 0.5 * (0.6 + 0.5 * Math.random());
  return {
    x: width * (0.3 + 0.7 * Math.random()),
    y: horizon + (height - insets.top - horizon) * (0.5 + 0.45 * Math.random()),
    dx: Math.cos(angle),
    dy: Math.sin(angle),
    life: 0.9 + 0.4 * Math.random(),
    reach: (260 + 200 * Math.random()) * unit,
    tail: (90 + 60 * Math.random()) * unit,
    bright: 0.9 + 0.4 * Math.random(),
    tint: WHITE_HOT,
    age,
  };
}

/**
 * `head` holds the place and the direction, `look` the tail's length, the width and the
 * brightness. The direction must be one long, or the rectangle would be stretched. Its half width
 * is 6.8 for a width of 1.6, which leaves room for the glow.
 */
const VERTEX = /* glsl */ `
attribute vec4 head;
attribute vec4 look;
attribute vec4 tint;
varying vec2 vTrail;
varying vec3 vLook;
varying vec3 vTint;
void main() {
  // From the end of the tail to just ahead of the head.
  vTrail = vec2(mix(-look.x, 12.0, position.x + 0.5), position.y * 2.0 * (look.y / 2.0 + 6.0));
  vLook = look.xyz;
  vTint = tint.rgb;
  vec2 at = head.xy + head.zw * vTrail.x + vec2(-head.w, head.z) * vTrail.y;
  gl_Position = projectionMatrix * viewMatrix * vec4(at, 0.0, 1.0);
}
`;

/**
 * `f` runs from 0 at the tail's end to 1 at the head, and its powers thin the light out: halfway,
 * the core has about 22% left. The tail's length counts as at least 1, because a meteor that has
 * just started has none and would divide by zero.
 */
const FRAGMENT = /* glsl */ `
varying vec2 vTrail;
varying vec3 vLook;
varying vec3 vTint;
void main() {
  float f = clamp(1.0 + vTrail.x / max(vLook.x, 1.0), 0.0, 1.0);
  float across = abs(vTrail.y);
  float core = clamp(vLook.y * mix(0.25, 1.0, f) / 2.0 + 0.5 - across, 0.0, 1.0) * pow(f, 2.2);
  float glow = exp(-across / 2.6) * f * f * f * 0.4;
  float light = (vTrail.x <= 0.0 ? core + glow : 0.0) + 1.6 * exp(-length(vTrail) / 2.2);
  gl_FragColor = vec4(mix(vTint, vec3(1.0), 0.5) * light * vLook.z, 1.0);
}
`;
