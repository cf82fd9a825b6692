import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { type FigureKit, type Surface, solidSurface } from "@/renderer/rooms/city/kit/figure-kit";
import { measureFooting } from "@/renderer/rooms/city/kit/footing";
import { PaintKind } from "@/renderer/rooms/city/kit/picture-canvas";
import type { Corner } from "@/renderer/rooms/city/kit/triangle-buffer";

/** On its wooded hill, just far enough east to hide none of the painted houses behind it. */
export const MAST = { x: 67.5, z: 89.6 } as const;

/** One leg stands towards the viewer, so that all three show. */
const LEG_ANGLES = [-15, 105, 225].map((degrees) => (degrees * Math.PI) / 180);

/** How far from the mast's middle a leg stands at these heights. It has a waist. */
const FOOT = { height: -2, radius: 0.44 } as const;
const KNEE = { height: 27, radius: 0.31 } as const;
const MIDDLE = { height: 43, radius: 0.35 } as const;
const LEG_TOP = { height: 59, radius: 0.39 } as const;
const TIP = 78;

const RED = solidSurface(0xc2492f);
const WHITE = solidSurface(0xece6da);
const BRACE = solidSurface(0xb9b2a8);
const WARNING_LIGHT = solidSurface(0xff3020, PaintKind.Blink);
const FOOTING = solidSurface(0xb8b2a6);
const HUT = solidSurface(0xd4cdbe);

type Level = Readonly<{ height: number; radius: number }>;

export function buildLatticeMast(figure: FigureKit, plan: CityPlan): void {
  const ground = Math.round(plan.heightAt(MAST.x, MAST.z));
  const pointAt = (angle: number, { height, radius }: Level): Corner => [
    MAST.x + Math.cos(angle) * radius,
    ground + height,
    MAST.z - Math.sin(angle) * radius,
  ];
  /** A small block on top of a point. */
  const cap = ([x, y, z]: Corner): void => {
    figure.box(x - 0.0625, z - 0.0625, y, x + 0.0625, z + 0.0625, y + 1, WARNING_LIGHT, false);
  };

  for (const angle of LEG_ANGLES) {
    const [foot, knee, top] = [pointAt(angle, FOOT), pointAt(angle, KNEE), pointAt(angle, LEG_TOP)];
    const [x, , z] = foot;
    // The hill falls away under some of them.
    const base = Math.min(ground, Math.floor(plan.heightAt(x, z))) - 3;
    figure.box(x - 0.125, z - 0.125, base, x + 0.125, z + 0.125, ground + 1, FOOTING);
    strut(figure, foot, knee, 1.5, RED);
    strut(figure, knee, top, 1, RED);
    const tip: Corner = [top[0], ground + TIP, top[2]];
    figure.beam(top, tip, 1, RED);
    cap(tip);
    for (const { height } of [KNEE, MIDDLE]) cap(pointAt(angle, { height: height + 1, radius: 0.38 }));
  }
  for (const [level, surface] of [
    [KNEE, RED],
    [MIDDLE, WHITE],
    [LEG_TOP, WHITE],
  ] as const) {
    LEG_ANGLES.forEach((angle, index) => {
      const next = LEG_ANGLES[(index + 1) % LEG_ANGLES.length] ?? angle;
      figure.beam(pointAt(angle, level), pointAt(next, level), 1, surface);
    });
  }

  const [west, east, north, south] = [MAST.x - 0.125, MAST.x + 0.125, MAST.z + 0.25, MAST.z + 0.4];
  const { base, floor } = measureFooting(plan, west, north, east, south);
  figure.box(west, north, base, east, south, floor + 2, HUT);

  paintBands(figure, pointAt);
  braceLegs(figure, pointAt);
}

type PointAt = (angle: number, level: Level) => Corner;

/** The white bands that warn aircraft by day. */
function paintBands(figure: FigureKit, pointAt: PointAt): void {
  for (const [from, to, y0, y1, thickness] of [
    [FOOT, KNEE, 8, 14, 1.6],
    [FOOT, KNEE, 20, 26, 1.6],
    [KNEE, LEG_TOP, 33, 38, 1.1],
    [KNEE, LEG_TOP, 48, 53, 1.1],
    [LEG_TOP, { height: TIP, radius: LEG_TOP.radius }, 64, 70, 1.1],
  ] as const) {
    const levelAt = (height: number): Level => {
      const part = (height - from.height) / (to.height - from.height);
      return { height, radius: from.radius + (to.radius - from.radius) * part };
    };
    for (const angle of LEG_ANGLES) {
      strut(figure, pointAt(angle, levelAt(y0)), pointAt(angle, levelAt(y1)), thickness, WHITE);
    }
  }
}

/** Crossed girders between the legs, as thin as a pixel. */
function braceLegs(figure: FigureKit, pointAt: PointAt): void {
  LEG_ANGLES.forEach((angle, index) => {
    const next = LEG_ANGLES[(index + 1) % LEG_ANGLES.length] ?? angle;
    for (const [low, high] of [
      [FOOT, KNEE],
      [KNEE, MIDDLE],
      [MIDDLE, LEG_TOP],
    ] as const) {
      strut(figure, pointAt(angle, low), pointAt(next, high), 0.25, BRACE);
      strut(figure, pointAt(next, low), pointAt(angle, high), 0.25, BRACE);
    }
  });
}

/** A steep square post, so many eighths of a map unit thick. Both ends are level, and open. */
function strut(figure: FigureKit, a: Corner, b: Corner, thickness: number, surface: Surface): void {
  const half = thickness / 16;
  const corner = ([x, y, z]: Corner, [dx, dz]: readonly [number, number]): Corner => [
    x + dx * half,
    y,
    z + dz * half,
  ];
  POST_CORNERS.forEach((from, index) => {
    const to = POST_CORNERS[(index + 1) % POST_CORNERS.length] ?? from;
    figure.quad(corner(a, from), corner(a, to), corner(b, to), corner(b, from), surface);
  });
}

/** From the north-west round by the south. */
const POST_CORNERS = [
  [-1, -1],
  [-1, 1],
  [1, 1],
  [1, -1],
] as const;
