/** The hue in degrees, the others from 0 to 1. */
export type Tint = Readonly<{ hue: number; saturation: number; lightness: number }>;

const CANVAS_SIDE_PX = 16;
const LEAST_SATURATION = 0.2;

/**
 * Undefined is kept as a result too. That is why `has` is asked and not `get`: a grey emoji is
 * drawn and read only once.
 */
const tints = new Map<string, Tint | undefined>();

/** The colour of an emoji as this system draws it. Nothing for a grey one. */
export function emojiTint(emoji: string): Tint | undefined {
  if (!tints.has(emoji)) tints.set(emoji, sampleTint(emoji));
  return tints.get(emoji);
}

/** The mean colour of RGBA pixels, in which saturated ones count for more. */
export function dominantTint(pixels: ArrayLike<number>): Tint | undefined {
  const sum = { red: 0, green: 0, blue: 0, weight: 0 };
  const channel = (index: number) => (pixels[index] ?? 0) / 255;
  for (let at = 0; at < pixels.length; at += 4) {
    const [red, green, blue, alpha] = [channel(at), channel(at + 1), channel(at + 2), channel(at + 3)];
    // Leaves out the background and the fainter half of the soft edges.
    if (alpha <= 0.5) continue;
    // An opaque pure red weighs 1.1 and an opaque grey 0.1, so outlines and shadows hardly dull
    // the mean.
    const weight = alpha * (0.1 + Math.max(red, green, blue) - Math.min(red, green, blue));
    sum.red += red * weight;
    sum.green += green * weight;
    sum.blue += blue * weight;
    sum.weight += weight;
  }
  // Only when no pixel was opaque enough, as each one counted weighs more than 0. It also avoids a
  // division by zero.
  if (sum.weight === 0) return undefined;
  const tint = tintOf(sum.red / sum.weight, sum.green / sum.weight, sum.blue / sum.weight);
  if (tint.saturation < LEAST_SATURATION) return undefined;
  // The limit above applies to the saturation as measured. Then 0.5 becomes 0.6, and 0.9 would
  // pass 1 and is capped.
  return { ...tint, saturation: Math.min(1, tint.saturation * 1.2) };
}

function sampleTint(emoji: string): Tint | undefined {
  const side = CANVAS_SIDE_PX;
  const context = new OffscreenCanvas(side, side).getContext("2d", { willReadFrequently: true });
  if (!context) return undefined;
  // At 12.8 pixels in a square of 16, the glyph has some room around it.
  context.font = `${side * 0.8}px sans-serif`;
  context.textAlign = "center";
  context.textBaseline = "middle";
  context.fillText(emoji, side / 2, side / 2);
  return dominantTint(context.getImageData(0, 0, side, side).data);
}

/**
 * Channels run from 0 to 1. An orange of 1, 0.5, 0 has a chroma of 1, a lightness of 0.5, a
 * saturation of 1 and a hue of 30. Greys return early, since black and white would divide zero by
 * zero below.
 */
function tintOf(red: number, green: number, blue: number): Tint {
  const most = Math.max(red, green, blue);
  const chroma = most - Math.min(red, green, blue);
  const lightness = most - chroma / 2;
  if (chroma === 0) return { hue: 0, saturation: 0, lightness };
  // The angle can be negative: pure blue gives -120 degrees, which the added 360 turns into 240.
  const radians = Math.atan2(Math.sqrt(3) * (green - blue), 2 * red - green - blue);
  return {
    hue: ((radians * 180) / Math.PI + 360) % 360,
    saturation: chroma / (1 - Math.abs(2 * lightness - 1)),
    lightness,
  };
}
