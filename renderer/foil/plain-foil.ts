/*
 * Paints a still card from its palette alone, so cards with the same palette and mark look alike
 * whatever their pattern or tilt. It fills the whole square and leaves the rounding to the caller.
 */
import { markPath } from "./card-paths";
import { FOIL_PALETTES, type FoilVariant } from "./foil-variant";

/** Of the product's symbol, as a share of the card's. */
export const MARK_WIDTH = 0.37;

/** Foil as it looks without a graphics card. */
export function paintPlainFoil(
  context: CanvasRenderingContext2D,
  { palette }: FoilVariant,
  { side, hasMark = false }: Readonly<{ side: number; hasMark?: boolean }>,
): void {
  context.fillStyle = diagonalGradient(context, side, FOIL_PALETTES[palette]);
  context.fillRect(0, 0, side, side);
  if (hasMark) paintFoilMark(context, side);
}

function paintFoilMark(context: CanvasRenderingContext2D, side: number): void {
  context.fillStyle = "rgb(0 0 0 / 5%)";
  context.fill(new Path2D(markPath(side / 2, side * MARK_WIDTH)));
}

/**
 * Spreads the colours evenly from the top left to the bottom right: four land at 0, 1/3, 2/3 and
 * 1. It needs at least two, as one would divide 0 by 0.
 */
export function diagonalGradient(
  context: CanvasRenderingContext2D,
  side: number,
  colors: readonly string[],
): CanvasGradient {
  const gradient = context.createLinearGradient(0, 0, side, side);
  for (const [index, color] of colors.entries()) gradient.addColorStop(index / (colors.length - 1), color);
  return gradient;
}
