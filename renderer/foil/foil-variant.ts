/** From one corner of the card to the other, at even steps. */
export const FOIL_PALETTES = {
  cobalt: ["#A3E3FF", "#296EFA", "#242BAB", "#9C63E0", "#FAC9D9"],
  peach: ["#A375D9", "#E6C4EB", "#FFD6AD", "#FA7A59"],
  orange: ["#FFE0AD", "#FFAD5C", "#F57A33", "#D94F20"],
} as const;

export type FoilPalette = keyof typeof FOIL_PALETTES;

/** How the foil of one card looks. */
export type FoilVariant = Readonly<{
  /** One of the engravings. */
  pattern: (typeof FOIL_PATTERNS)[number];
  /** Where the card lies on its endless pattern. */
  offset: readonly [x: number, y: number];
  colorPhase: number;
  colorOffset: readonly [x: number, y: number];
  palette: FoilPalette;
}>;

/** Rounded stones, scales, linked rings and waves. */
export const FOIL_PATTERNS = [2, 3, 8, 9] as const;

export function randomFoilVariant(random: () => number = Math.random): FoilVariant {
  const colorShift = () => 0.7 * random() - 0.35;
  return {
    pattern: FOIL_PATTERNS[Math.floor(random() * FOIL_PATTERNS.length)] ?? 2,
    offset: [100 * random(), 100 * random()],
    colorPhase: random(),
    colorOffset: [colorShift(), colorShift()],
    palette: random() < 0.5 ? "cobalt" : "peach",
  };
}

/** The foil's glow on the surface behind it, as a CSS background. */
export function foilHaloBackground(palette: FoilPalette): string {
  const colors = FOIL_PALETTES[palette];
  const glow = (color: string | undefined, percent: number) =>
    `color-mix(in srgb, ${color} ${percent}%, transparent), transparent`;
  return [
    `radial-gradient(75% 42% at 38% 18%, ${glow(colors[0], 30)} 72%)`,
    `radial-gradient(70% 40% at 66% 32%, ${glow(colors.at(-1), 14)} 74%)`,
  ].join(", ");
}
