/*
 * Turns sizes into SVG path data for rounded shapes, the product's symbol and a ticket with its
 * tear line. Shapes are lists of commands and numbers that `pathText` rounds and joins. Ticket
 * sizes are fractions of the side, so one drawing fits every scale.
 */
import { MARK_DOTS } from "@/renderer/design/foundation/brand/product-marks";

const PERFORATION_HOLES = 22;

/** Path data for SVG and `Path2D`, with no more decimals than a drawing shows. */
export function pathText(commands: readonly (string | number)[]): string {
  // The plus sign turns the fixed text back into a number, which drops trailing zeros: 0.5 stays
  // `0.5`, and 12.34567 becomes `12.3457`.
  return commands.map((part) => (typeof part === "number" ? +part.toFixed(4) : part)).join(" ");
}

function circlePath(x: number, y: number, radius: number): string {
  // Two half circles, because an SVG arc that ends where it starts draws nothing.
  const half = ["a", radius, radius, 0, 1, 1];
  return pathText(["M", x - radius, y, ...half, 2 * radius, 0, ...half, -2 * radius, 0, "Z"]);
}

export function roundedSquarePath(x: number, y: number, side: number, radius: number): string {
  return roundedRectPath([x, y, x + side, y + side], [radius, radius, radius, radius]);
}

/** `radii` are those of the corners, from the top left clockwise. */
export function roundedRectPath(
  [left, top, right, bottom]: readonly [number, number, number, number],
  [topLeft = 0, topRight = 0, bottomRight = 0, bottomLeft = 0]: readonly number[],
): string {
  // A corner without a radius needs no arc, since the line before it already ends in the corner.
  const corner = (radius: number, x: number, y: number) =>
    radius > 0 ? ["A", radius, radius, 0, 0, 1, x, y] : [];
  return pathText([
    ...["M", left + topLeft, top],
    ...["L", right - topRight, top, ...corner(topRight, right, top + topRight)],
    ...["L", right, bottom - bottomRight, ...corner(bottomRight, right - bottomRight, bottom)],
    ...["L", left + bottomLeft, bottom, ...corner(bottomLeft, left, bottom - bottomLeft)],
    ...["L", left, top + topLeft, ...corner(topLeft, left + topLeft, top), "Z"],
  ]);
}

/** The product's symbol in the middle of a square. */
export function markPath(center: number, width: number): string {
  return markDots(center, width)
    .map(({ cx, cy, r }) => circlePath(cx, cy, r))
    .join(" ");
}

export function markDots(center: number, width: number) {
  const [first, second, , , last] = MARK_DOTS;
  // Takes the symbol to begin at x = 0 and to end at the right edge of its last dot.
  const scale = width / (last.cx + last.r);
  const middle = { x: (first.cx + last.cx) / 2, y: (first.cy + second.cy) / 2 };
  return MARK_DOTS.map(({ cx, cy, r }) => ({
    cx: center + (cx - middle.x) * scale,
    cy: center + (cy - middle.y) * scale,
    r: r * scale,
  }));
}

/** A ticket with a notch at both ends of its tear line. */
export function ticketOutlinePath(side: number): string {
  const radius = 0.26 * side;
  const notch = 0.075 * side;
  const tearX = tearLineOf(side);
  // The notches sweep the other way from the corners, which makes them cut inwards. At side 100
  // the notch runs from 59 to 74, exactly where the corner of radius 26 begins; a larger notch or
  // radius would make the outline double back.
  return pathText([
    ...["M", radius, 0, "H", tearX - notch, "A", notch, notch, 0, 0, 0, tearX + notch, 0],
    ...["H", side - radius, "A", radius, radius, 0, 0, 1, side, radius],
    ...["V", side - radius, "A", radius, radius, 0, 0, 1, side - radius, side],
    ...["H", tearX + notch, "A", notch, notch, 0, 0, 0, tearX - notch, side],
    ...["H", radius, "A", radius, radius, 0, 0, 1, 0, side - radius],
    ...["V", radius, "A", radius, radius, 0, 0, 1, radius, 0, "Z"],
  ]);
}

/** The holes along a ticket's tear line. */
export function perforationPath(side: number): string {
  const holes = Array.from({ length: PERFORATION_HOLES }, (_, index) => {
    // Spreads the holes evenly from 0.095 to 0.905 of the side, which keeps them clear of the
    // notches, 0.075 deep at either end.
    const y = 0.095 + (0.81 * index) / (PERFORATION_HOLES - 1);
    return circlePath(tearLineOf(side), y * side, 0.004 * side);
  });
  return holes.join(" ");
}

function tearLineOf(side: number): number {
  return 0.665 * side;
}
