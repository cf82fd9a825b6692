import { pixelGrid } from "@/renderer/rooms/engine/film";
import type { RoomInsets } from "@/renderer/rooms/engine/room";

/** In CSS pixels. All other sizes of this room count pixels of its own grid, so that riders grow with a large window. */
export const pixelSize = (width: number, height: number): number =>
  Math.max(2, Math.round(Math.min(width / 640, height / 400)));

/** How fast the ground passes at the front lane, in a second. */
export const PACE = 13.5;

/** How far below the horizon the front lane is, where the ground isn't stretched. */
const FRONT_DEPTH = 46;
/** A narrow window shows more ground, with more lanes. `gap` is how many rows lie between two. */
const WIDE = { stretch: 1, lanes: 3, gap: 12 } as const;
const NARROW = { stretch: 3, lanes: 5, gap: 19 } as const;
const BASE_LIFT = 28;

/** What is farther away has a lower z. Landscape, marks and shadows lie behind all that stands. */
export const DEPTHS = {
  sky: -95,
  buttes: -90,
  ground: -60,
  marks: -59.5,
  shadows: -59,
  flying: -40,
} as const;

/** The room's grid and ground, as each frame finds them. */
export type Terrain = Readonly<{
  /** How many CSS pixels wide one of the grid's is. */
  pixel: number;
  columns: number;
  rows: number;
  /** The ground begins in the row below. */
  horizon: number;
  /** How many rows there are for each depth of the ground. */
  stretch: number;
  /** The rows of the riders' lanes, the nearest first. */
  lanes: readonly number[];
  /** How fast the ground of a row passes to the left. */
  speedAt(row: number): number;
}>;

export function layTerrain(width: number, height: number, insets: RoomInsets, groundPace: number): Terrain {
  const pixel = pixelSize(width, height);
  const base = Math.ceil(insets.bottom / pixel) + BASE_LIFT;
  const { stretch, lanes, gap } = width < height ? NARROW : WIDE;
  const horizon = base + FRONT_DEPTH * stretch + 1;
  return {
    pixel,
    ...pixelGrid(width, height, pixel),
    horizon,
    stretch,
    lanes: Array.from({ length: lanes }, (_, lane) => base + lane * gap),
    speedAt: (row) => groundPace * depthSpeed((horizon - 1 - row) / stretch),
  };
}

/** Beside the front lane's speed. Ground that is farther away seems to pass more slowly. */
export function depthSpeed(depth: number): number {
  const part = Math.max(0, depth) / FRONT_DEPTH;
  return part > 1 ? part : Math.sqrt(part);
}

/** The z of what stands on a row. */
export function depthOf(row: number): number {
  return -0.1 * row;
}
