import type { Thread } from "@/renderer/chat/model/thread";
import { channelsOf, lightOf } from "@/renderer/design/foundation/tokens/channels-of";
import { HUE_PALETTES } from "@/renderer/design/foundation/tokens/hue-palettes";
import { THEME_HUES, type ThemeHue } from "@/renderer/platform/chat-colors";

/** Below this chroma a colour has no hue worth matching. */
const GREY_CHROMA = 0.04;

/** Nothing where the mark keeps its own colours. */
export function markPaletteForThread({
  kind,
  appearance: { hue },
  mainColor,
}: Pick<Thread, "kind" | "appearance" | "mainColor">): ThemeHue | undefined {
  if (hue !== "original") return hue;
  return kind === "main_agent" ? undefined : paletteForColor(mainColor);
}

/** The theme hue nearest to a colour of six hexadecimal digits; `original` for a grey and for any other text. */
export function paletteForColor(color: string | undefined): ThemeHue {
  const digits = color?.match(/^#?([\da-f]{6})$/i)?.[1];
  if (!digits) return "original";
  const hex = `#${digits.toUpperCase()}`;
  const exact = THEME_HUES.find((hue) => HUE_PALETTES[hue].hex === hex);
  if (exact) return exact;

  const angle = hueAngleOf(hex);
  let nearest: Readonly<{ hue: ThemeHue; distance: number }> | undefined;
  for (const hue of THEME_HUES) {
    const other = hueAngleOf(HUE_PALETTES[hue].hex);
    if (angle === undefined || other === undefined) continue;
    const distance = Math.min(Math.abs(angle - other), 2 * Math.PI - Math.abs(angle - other));
    if (!nearest || distance < nearest.distance) nearest = { hue, distance };
  }
  return nearest?.hue ?? "original";
}

function hueAngleOf(hex: string): number | undefined {
  const [, a, b] = toOklab(...channelsOf(hex));
  return Math.hypot(a, b) < GREY_CHROMA ? undefined : Math.atan2(b, a);
}

/** Its lightness and two axes of colour, between which equal angles look equally far apart. Channels run from 0 to 1. */
function toOklab(...channels: [red: number, green: number, blue: number]): [number, number, number] {
  const [red = 0, green = 0, blue = 0] = channels.map(lightOf);
  const long = Math.cbrt(0.4122214708 * red + 0.5363325363 * green + 0.0514459929 * blue);
  const medium = Math.cbrt(0.2119034982 * red + 0.6806995451 * green + 0.1073969566 * blue);
  const short = Math.cbrt(0.0883024619 * red + 0.2817188376 * green + 0.6299787005 * blue);
  return [
    0.2104542553 * long + 0.793617785 * medium - 0.0040720468 * short,
    1.9779984951 * long - 2.428592205 * medium + 0.4505937099 * short,
    0.0259040371 * long + 0.7827717662 * medium - 0.808675766 * short,
  ];
}
