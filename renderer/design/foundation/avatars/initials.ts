import { personGroundFor } from "@/renderer/design/foundation/tokens/person-color";

/** The height of the letters, as a share of the avatar's side. */
export const INITIALS_SCALE = 0.4;

let characters: Intl.Segmenter | undefined;

const PHONE_NUMBER = /^\+?[\d\s().\u2010-\u2013-]+$/;

/**
 * The first character of each of the first two words, without what stands in brackets behind a name. Numbers, which begin
 * alike, are told apart by their ends.
 */
export function initialsOf(name: string): string {
  if (PHONE_NUMBER.test(name)) return name.replace(/\D/g, "").slice(-2);
  const words = name.match(/(?<=^\(?|\s)[^\s(]\S*/g) ?? [];
  return words.slice(0, 2).map(firstCharacter).join("").toUpperCase();
}

/** Fills a square of the canvas as `Avatar` draws a person without a picture. The caller clips it. */
export function paintInitials(
  context: CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D,
  side: number,
  { name, seed }: Readonly<{ name: string; seed: string }>,
): void {
  context.save();
  context.fillStyle = personGroundFor(seed);
  context.fillRect(0, 0, side, side);
  context.fillStyle = "#ffffff";
  context.font = `600 ${side * INITIALS_SCALE}px -apple-system, system-ui, sans-serif`;
  context.textAlign = "center";
  context.textBaseline = "alphabetic";
  const capitalHeight = context.measureText("H").actualBoundingBoxAscent;
  context.fillText(initialsOf(name), side / 2, (side + capitalHeight) / 2);
  context.restore();
}

/** As a reader counts: an emoji or a letter with its accents is one. */
function firstCharacter(word: string): string {
  characters ??= new Intl.Segmenter();
  return characters.segment(word).containing(0)?.segment ?? "";
}
