/*
 * Turns one table of strokes into two things that must line up: tubes for the sign and its arrow,
 * and a painted texture of the light around the letters and the border. Both go through
 * `roundCorners`, so tubes and glow have the same bends and the same slant. The texture covers the
 * sign and a margin around it, and `GLOW_SIZE` is the size a panel needs to show it in place.
 */
import { type BufferGeometry, CatmullRomCurve3, NoColorSpace, TubeGeometry, Vector2, Vector3 } from "three";
import { mergeGeometries } from "three/examples/jsm/utils/BufferGeometryUtils.js";
import { createCanvasTexture } from "@/renderer/rooms/engine/canvas-texture";
import { DINER_LAYOUT } from "./layout";

type Step = readonly [x: number, y: number];
type Stroke = readonly Step[];

/** The sign says EAT. Around its own middle, as the arrow's points are around theirs. */
export const NEON_STROKES = {
  E: [
    [
      [-0.35, 0.24],
      [-0.66, 0.24],
      [-0.66, -0.2],
      [-0.35, -0.2],
    ],
    [
      [-0.66, 0.02],
      [-0.4, 0.02],
    ],
  ],
  A: [
    [
      [-0.17, -0.2],
      [0, 0.24],
      [0.17, -0.2],
    ],
    [
      [-0.09, -0.03],
      [0.09, -0.03],
    ],
  ],
  T: [
    [
      [0.32, 0.24],
      [0.68, 0.24],
    ],
    [
      [0.5, 0.24],
      [0.5, -0.2],
    ],
  ],
  border: [
    [
      [-0.68, 0.31],
      [0.78, 0.31],
      [0.78, -0.31],
      [-0.78, -0.31],
      [-0.78, 0.31],
      [-0.68, 0.31],
    ],
  ],
  shaft: [
    [
      [0.25, 0],
      [0.12, -0.32],
      [-0.15, -0.62],
    ],
  ],
  head: [
    [
      [-0.02, -0.66],
      [-0.15, -0.62],
      [-0.12, -0.49],
    ],
  ],
} as const satisfies Record<string, readonly Stroke[]>;

const SLANT = 0.12;

/** A tube can't turn sharply. */
function roundCorners(points: Stroke, cut = 0.035): Vector2[] {
  const given = points.map(([x, y]) => new Vector2(x, y));
  // An inner point becomes three, and the two ends stay as they are. The border begins and ends at
  // the same spot on its top edge, so its four corners are all inner points and get rounded.
  const rounded = given.flatMap((point, index) => {
    const [before, after] = [given[index - 1], given[index + 1]];
    if (!before || !after) return [point.clone()];
    const a = before.clone().sub(point).normalize();
    const b = after.clone().sub(point).normalize();
    // Pulls the middle point in from the corner. At a right angle `a + b` is 1.41 long, so it
    // lands 1.41 * 0.3 * 0.035 = 0.015 from the corner, while its neighbours lie 0.035 away.
    const across = a.clone().add(b).multiplyScalar(0.3);
    return [a, across, b].map((way) => point.clone().addScaledVector(way, cut));
  });
  // Leans the shape to the right: a point at height 0.24 moves by 0.029, and one below the middle
  // moves left.
  for (const point of rounded) point.x += SLANT * point.y;
  return rounded;
}

/** One shape of all these tubes, which stand this far from the wall. */
export function neonTubes(strokes: readonly Stroke[], standoff: number): BufferGeometry {
  const tubes = strokes.map((stroke) => {
    const path = new CatmullRomCurve3(roundCorners(stroke).map(({ x, y }) => new Vector3(x, y, 0)));
    return new TubeGeometry(path, 48, 0.019, 8).translate(0, 0, standoff);
  });
  const merged = mergeGeometries(tubes);
  // The merged geometry has its own copy of the data. The parts are freed before the check, so
  // they don't leak when merging fails and returns null.
  for (const tube of tubes) tube.dispose();
  if (!merged) throw new Error("The neon's tubes would not merge");
  return merged;
}

const MARGIN = 0.18;
const PX_PER_UNIT = 220;
const { width, height } = DINER_LAYOUT.sign;

/** How much wall the glow covers. */
export const GLOW_SIZE = new Vector2(width + 2 * MARGIN, height + 2 * MARGIN);

const PASSES = [
  { blur: 28, wide: 26, alpha: 0.5 },
  { blur: 10, wide: 12, alpha: 0.8 },
  { blur: 2, wide: 6, alpha: 1 },
] as const;

/** Data: red is the glow of E and T, green that of the A, and blue the border's. */
export function paintNeonGlow() {
  const columns = Math.round(GLOW_SIZE.x * PX_PER_UNIT);
  const rows = Math.round(GLOW_SIZE.y * PX_PER_UNIT);
  const texture = createCanvasTexture(1, (context) => {
    const { canvas } = context;
    // Setting a canvas's size clears it and resets its context, so this must come before any of
    // the drawing state below.
    canvas.width = columns;
    canvas.height = rows;
    context.fillStyle = "#000";
    context.fillRect(0, 0, columns, rows);
    // Colours add up instead of covering each other. The three passes build one glow, and where
    // the border's light meets a letter's, both channels keep their amount.
    context.globalCompositeOperation = "lighter";
    context.lineCap = "round";
    context.lineJoin = "round";
    const { E, A, T, border } = NEON_STROKES;
    const channels = [
      { strokes: [...E, ...T], color: "255,0,0" },
      { strokes: A, color: "0,255,0" },
      { strokes: border, color: "0,0,255" },
    ];
    for (const { strokes, color } of channels) {
      for (const stroke of strokes) {
        for (const { blur, wide, alpha } of PASSES) {
          context.filter = `blur(${blur}px)`;
          context.lineWidth = wide;
          context.strokeStyle = `rgba(${color},${alpha})`;
          context.beginPath();
          for (const { x, y } of roundCorners(stroke)) {
            // Moves the sign's middle to the middle of the canvas and turns y over, since a canvas
            // counts downwards. After `beginPath` the first `lineTo` just sets the starting point.
            context.lineTo((x + width / 2 + MARGIN) * PX_PER_UNIT, (height / 2 + MARGIN - y) * PX_PER_UNIT);
          }
          context.stroke();
        }
      }
    }
  });
  // The channels are amounts and not colours, so they must reach the shader without sRGB decoding.
  texture.colorSpace = NoColorSpace;
  return texture;
}
