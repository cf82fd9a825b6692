/** `original` means that nobody chose one. */
export const THEME_HUES = [
  "original",
  "pink",
  "coral",
  "amber",
  "lime",
  "cyan",
  "violet",
  "yellow",
  "teal",
  "blue",
  "sand",
  "stone",
  "slate",
] as const;
export type ThemeHue = (typeof THEME_HUES)[number];

/** The service writes a colour with or without its "#". */
export function readMainColor(text: string | null | undefined): string | undefined {
  const digits = text?.trim().replace(/^#/, "");
  // The value ends up in styles, where any other text could load a picture from anywhere.
  return digits && /^(?:[\da-f]{3,4}|[\da-f]{6}|[\da-f]{8})$/i.test(digits) ? `#${digits}` : undefined;
}
