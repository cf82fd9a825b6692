/*
 * Stacks the arena from rings round one middle: an upright wall, a band that narrows, a rim, a
 * dome and a small cap, then a screen with a ball on it. Heights are art pixels above one rounded
 * ground level, and distances across the map are in map units. The ball is laid out in its own
 * radii, which `cornerAt` turns into corners on the screen.
 */
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import type { CityKit } from "@/renderer/rooms/city/kit/city-kit";
import {
  LandmarkFinish,
  LandmarkGlow,
  type LandmarkKit,
  type LandmarkStyle,
} from "@/renderer/rooms/city/kit/landmark-kit";
import { bearingRect, pointOnBearing, roundRing } from "@/renderer/rooms/city/kit/rings";
import type { Corner } from "@/renderer/rooms/city/kit/triangle-buffer";
import { PIXELS_PER_UNIT } from "@/renderer/rooms/city/view/pixel-camera";

/** The basketball arena, further down the shore. */
export const ARENA = { x: 91.86, z: 85.28, radius: 0.62 } as const;

const SIDES = 20;

export function addArena(shapes: LandmarkKit, kit: CityKit, plan: CityPlan): void {
  const { x, z, radius } = ARENA;
  const ground = Math.round(plan.heightAt(x, z)) - 1;
  const ring = (share: number) => roundRing(ARENA, share * radius, SIDES);
  const [wide, narrow] = [ring(1), ring(0.96)];
  // The dome's shadow is enough: a box round the whole hall would darken its front.
  const isOpen = { cap: false, shadow: false } as const;
  shapes
    .prism(
      wide,
      wide,
      ground,
      ground + 3,
      {
        colour: "#D8DEE2",
        accent: "#4E6478",
        finish: LandmarkFinish.Curtain,
        params: [2, 4, 0, 0],
        base: ground,
      },
      isOpen,
    )
    .prism(
      wide,
      narrow,
      ground + 3,
      ground + 7,
      { colour: "#F4F4F0", finish: LandmarkFinish.Flute, params: [3, 0, 0, 0], glow: LandmarkGlow.Uplit },
      isOpen,
    )
    .prism(ring(0.98), ring(0.98), ground + 6.6, ground + 7.2, { colour: "#8C9AA6" }, isOpen)
    .prism(
      ring(0.3),
      ring(0.28),
      ground + 9,
      ground + 10.2,
      { colour: "#A8B4BE" },
      {
        cap: { colour: "#DCE2E6" },
        shadow: false,
      },
    );
  // Radius and height are those at which the tapering band ends, and the number of sides is that
  // of the rings. They have to change together, or a step opens between wall and dome.
  kit.dome(x, z, 0.96 * radius, ground + 7, 3, { colour: "#F2F2EE" }, { sides: SIDES, rings: 3 });
  addScreen(shapes, ground);
}

const TOWARDS_VIEWER = 225;
const BALL: LandmarkStyle = { colour: "#F08A30", finish: LandmarkFinish.Neon };
const SEAM: LandmarkStyle = { colour: "#6A3014" };
/** In art pixels. */
const BALL_RADIUS = 1.9;
const BALL_SIDES = 16;

/** A point of the screen's ball, in its radii from its middle. */
type BallPoint = readonly [across: number, up: number];

/**
 * Two straight seams cross in the middle. Four more start on the level one, 0.45 out, and end at
 * (±0.75, ±0.66), which is on the rim: the root of 0.5625 + 0.4356 is about 1.
 */
const SEAMS: readonly (readonly [from: BallPoint, to: BallPoint])[] = [
  [
    [-1, 0],
    [1, 0],
  ],
  [
    [0, -1],
    [0, 1],
  ],
  ...[-1, 1].flatMap((side) =>
    [-1, 1].map(
      (up) =>
        [
          [0.45 * side, 0],
          [0.75 * side, 0.66 * up],
        ] as const,
    ),
  ),
];

/** Over the entrance a ball shines, so that nobody takes the hall for a tank. */
function addScreen(kit: LandmarkKit, ground: number): void {
  const foot = pointOnBearing(ARENA, TOWARDS_VIEWER, ARENA.radius - 0.04);
  const [frame, picture] = [
    bearingRect(foot, TOWARDS_VIEWER, 0.06, 0.6),
    bearingRect(foot, TOWARDS_VIEWER, 0.065, 0.54),
  ];
  const blue: LandmarkStyle = { colour: "#2E4E9A", finish: LandmarkFinish.Neon };
  kit
    .prism(frame, frame, ground + 2, ground + 7.5, { colour: "#3A4250" }, { shadow: false })
    .prism(picture, picture, ground + 2.4, ground + 7.1, blue, { shadow: false });

  // `across` becomes map units, while heights stay in pixels. The middle at 4.75 is halfway
  // between the picture's edges at 2.4 and 7.1, so the ball reaches from 2.85 to 6.65 and stays
  // within them.
  const cornerAt = ([across, up]: BallPoint, out: number): Corner => {
    const front = pointOnBearing(foot, TOWARDS_VIEWER, out);
    const { x, z } = pointOnBearing(front, TOWARDS_VIEWER - 90, (across * BALL_RADIUS) / PIXELS_PER_UNIT);
    return [x, ground + 4.75 + up * BALL_RADIUS, z];
  };
  const rim = Array.from({ length: BALL_SIDES }, (_, side) => {
    const angle = (2 * Math.PI * side) / BALL_SIDES;
    return cornerAt([Math.cos(angle), Math.sin(angle)], 0.07);
  });
  kit.panel(rim, BALL);
  for (const [[x0, y0], [x1, y1]] of SEAMS) {
    // Half a seam's width is 0.06 radii, at right angles to its run. For the level seam, 2 long,
    // the share is 0.03, which gives an offset of (0, 0.06).
    const share = 0.06 / Math.hypot(x1 - x0, y1 - y0);
    const [dx, dy] = [share * (y0 - y1), share * (x1 - x0)];
    const outline = [
      [x0 - dx, y0 - dy],
      [x1 - dx, y1 - dy],
      [x1 + dx, y1 + dy],
      [x0 + dx, y0 + dy],
    ] as const;
    // A little farther out than the ball at 0.07, or the seams would lie in its plane and flicker.
    kit.panel(
      outline.map((point) => cornerAt(point, 0.075)),
      SEAM,
    );
  }
}
