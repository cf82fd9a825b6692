type Color = Readonly<{ r: number; g: number; b: number; a: number }>;

/** Reads `#RGB`, `#RRGGBB` and, as the desktop runtime writes it, `#AARRGGBB`. */
export function readColor(text: string): Color {
  const digits = text
    .slice(1)
    .replace(/^(.)(.)(.)$/, "$1$1$2$2$3$3")
    .padStart(8, "F");
  const [a = 255, r = 255, g = 255, b = 255] = (digits.match(/../g) ?? []).map((pair) =>
    Number.parseInt(pair, 16),
  );
  return { r, g, b, a: a / 255 };
}
