import { even } from "./gallery-arrangement";
import type { ElementSize } from "./use-element-size";

const FOCUSED_CORNER = 14;
const SMALLEST_FACE = 24;
const LARGEST_FACE = 56;
/** Where the middle of a rounded corner's arc lies, as a share of the radius. */
const ARC = 1 - Math.SQRT1_2;
/** A face that sticks out less than this leaves the name its full width. */
const SMALLEST_REACH = 4;

/** The measures of a shared screen's tile with the sharer's face on its corner, in pixels. */
export function screenTileGeometry(
  side: number,
  room: ElementSize | undefined,
  isFocused: boolean,
  aspect: number,
) {
  const corner = isFocused ? FOCUSED_CORNER : Math.round(clamp(0.07 * side, 8, 18));
  const face = even(clamp(0.13 * side, SMALLEST_FACE, LARGEST_FACE));
  const inset = Math.round(corner * ARC);
  const reach = isFocused ? 0 : face / 2 - inset;
  const clearance = face / 2 + inset;
  const box = boxOf(side, room, isFocused, aspect, reach);
  return {
    corner,
    face,
    reach,
    clearance,
    box,
    shortest: Math.min(box.width, box.height),
    footWidth: reach > SMALLEST_REACH ? box.width - 2 * clearance : box.width,
  };
}

function boxOf(
  side: number,
  room: ElementSize | undefined,
  isFocused: boolean,
  aspect: number,
  reach: number,
): ElementSize {
  if (room && isFocused) {
    const width = Math.floor(Math.min(room.width, room.height * aspect));
    return { width, height: Math.floor(width / aspect) };
  }
  const square = room ? Math.min(side, room.width - 2 * reach) : side;
  return { width: square, height: square };
}

function clamp(value: number, smallest: number, largest: number): number {
  return Math.min(largest, Math.max(smallest, value));
}
