import { MathUtils } from "three";
import type { RoomInsets } from "@/renderer/rooms/engine/room";

/** In CSS pixels, from the lower left corner. All of it is drawn for a window of 1280 × 860, and `unit` rescales it. */
export type ConstellationLayout = ReturnType<typeof layoutConstellation>;

/** The top of the hill, which falls from its left end until there. */
export type Crest = Readonly<{ base: number; rise: number; until: number }>;

/** Nothing here has a depth: whatever comes later lies over the rest. */
export const LAYER_ORDER = {
  sky: 0,
  farStars: 1,
  moon: 2,
  clouds: 3,
  city: 4,
  cityLights: 5,
  valley: 6,
  lines: 7,
  stars: 8,
  meteors: 9,
  trees: 10,
  ground: 11,
  railing: 12,
  tufts: 13,
  lamp: 15,
  companion: 16,
  foreground: 17,
} as const;

export function layoutConstellation(width: number, height: number, insets: RoomInsets) {
  const usable = Math.max(1, height - insets.top - insets.bottom);
  const unit = MathUtils.clamp(Math.min(width / 1280, height / 860), 0.62, 1.25);
  const crest: Crest = {
    base: insets.bottom + Math.max(58 * unit, 0.17 * usable),
    rise: 20 * unit,
    until: 0.45 * width,
  };
  const horizon = crest.base + Math.max(84 * unit, 0.17 * usable);

  const lampX = MathUtils.clamp(0.085 * width, 48, 124);
  const lampTop = horizon + 0.3 * (height - insets.top - horizon);
  const arm = 17 * unit;
  const lamp = {
    x: lampX,
    foot: crestHeight(crest, lampX),
    top: lampTop,
    arm,
    perch: { x: lampX + arm, y: lampTop + arm + 1.6 * unit },
    bulb: {
      x: lampX + arm + arm * Math.cos(0.35),
      y: lampTop + arm * Math.sin(0.35) - 10.5 * unit,
    },
  };
  const moon = {
    x: width - Math.max(84, 0.11 * width),
    y: height - insets.top - 62 * unit,
    radius: 21 * unit,
  };
  return {
    width,
    height,
    insets,
    unit,
    crest,
    horizon,
    lamp,
    road: { near: insets.bottom + 4 * unit, verge: 13 * unit },
    railing: { from: lampX + 24 * unit, height: 30 * unit },
    bench: { x: (width < 760 ? 0.72 : 0.68) * width, width: 96 * unit },
    moon,
    /** Where people's stars may be. */
    sky: {
      // In a narrow window, also over the lamp.
      left: width < 760 ? 56 * unit : lamp.bulb.x + 64 * unit,
      right: width - 48 * unit,
      bottom: horizon + 46 * unit,
      top: height - insets.top - 46 * unit,
    },
    /** No star comes out in these circles. */
    clear: [
      { x: moon.x, y: moon.y, radius: moon.radius + 54 * unit },
      { ...lamp.perch, radius: 76 * unit },
      { x: lamp.bulb.x, y: lamp.bulb.y - 90 * unit, radius: 76 * unit },
    ],
  };
}

/** Shaders have the same curve as `crestHeight`, of a `crest` with the same three numbers. */
export function crestHeight({ base, rise, until }: Crest, x: number): number {
  return base + rise * (1 - MathUtils.smoothstep(x, 0, until));
}
