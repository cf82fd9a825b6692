import { markPath } from "./card-paths";

/** From one corner of the card to the other, at even steps. */
const FOIL_PALETTES = {
  cobalt: ["#A3E3FF", "#296EFA", "#242BAB", "#9C63E0", "#FAC9D9"],
  peach: ["#A375D9", "#E6C4EB", "#FFD6AD", "#FA7A59"],
} as const;

/** How the foil of one card looks. */
export type FoilVariant = Readonly<{ palette: keyof typeof FOIL_PALETTES }>;

/** Paints a square of the side from the canvas's corner, over nothing. */
export type PaintCard = (context: CanvasRenderingContext2D, side: number) => void;

const MARK_WIDTH = 0.37;

export function randomFoilVariant(random: () => number = Math.random): FoilVariant {
  return { palette: random() < 0.5 ? "cobalt" : "peach" };
}

export function foilColors({ palette }: FoilVariant): readonly string[] {
  return FOIL_PALETTES[palette];
}

export function paintPlainFoil(
  context: CanvasRenderingContext2D,
  side: number,
  variant: FoilVariant,
  hasMark = false,
): void {
  context.fillStyle = diagonalGradient(context, side, foilColors(variant));
  context.fillRect(0, 0, side, side);
  if (!hasMark) return;
  context.fillStyle = "rgb(0 0 0 / 5%)";
  context.fill(new Path2D(markPath(side / 2, side * MARK_WIDTH)));
}

export function diagonalGradient(
  context: CanvasRenderingContext2D,
  side: number,
  colors: readonly string[],
): CanvasGradient {
  const gradient = context.createLinearGradient(0, 0, side, side);
  for (const [index, color] of colors.entries()) gradient.addColorStop(index / (colors.length - 1), color);
  return gradient;
}

/** The foil's glow on the surface behind it, as a CSS background. */
export function foilHaloBackground(variant: FoilVariant): string {
  const colors = foilColors(variant);
  const glow = (color: string | undefined, percent: number) =>
    `color-mix(in srgb, ${color} ${percent}%, transparent), transparent`;
  return [
    `radial-gradient(75% 42% at 38% 18%, ${glow(colors[0], 30)} 72%)`,
    `radial-gradient(70% 40% at 66% 32%, ${glow(colors.at(-1), 14)} 74%)`,
  ].join(", ");
}
