/*
 * Turns short lists of path data into pictures that can be used as image addresses. A pen gives
 * the grid, stroke width and inks, and `draw` wraps the joined path in an SVG, once for each ink.
 * The drawings are made as the module loads, so the pens have to be defined above them.
 */
import type { LogoTile } from "@/renderer/glass/glass-tile";

/** What stands on tiles that show no brand, as SVG in the page's own script. */
type LineDrawing = Pick<LogoTile, "art" | "darkArt">;

type Pen = Readonly<{
  /** The side of the square that the lines are drawn in. */
  box: number;
  /**
   * In units of `box`, so it scales with the picture: 5.5 of 100 is 5.5% of the side, and 2 of 24
   * is about 8.3%.
   */
  width: number;
  ink: string;
  /**
   * A pen without it yields no `darkArt`, as with the green one.
   */
  darkPageInk?: string;
}>;

/** Chrome is made of lines in this very ink. */
const BOLD_PEN: Pen = { box: 100, width: 5.5, ink: "#292929", darkPageInk: "#f4f2ee" };
const FINE_PEN: Pen = { box: 24, width: 1.25, ink: "#1a1917", darkPageInk: "#fbfaf8" };
const GREEN_PEN: Pen = { box: 24, width: 2, ink: "#2fb866" };

export const FACE: LineDrawing = draw(BOLD_PEN, [
  "M11 31v-8a12 12 0 0 1 12-12h8M69 11h8a12 12 0 0 1 12 12v8",
  "M89 69v8a12 12 0 0 1-12 12h-8M31 89h-8a12 12 0 0 1-12-12v-8",
  // The glass closes the eyes where they are here.
  "M35 38v9M65 38v9",
  "M52 38v14a3.5 3.5 0 0 1-3.5 3.5H47M34 66a23 23 0 0 0 32 0",
]);

export const CLIPBOARD: LineDrawing = draw(BOLD_PEN, [
  "M35 18h-5a10 10 0 0 0-10 10v51a10 10 0 0 0 10 10h40a10 10 0 0 0 10-10V28a10 10 0 0 0-10-10h-5",
  "M41 11h18a6 6 0 0 1 6 6v3a6 6 0 0 1-6 6H41a6 6 0 0 1-6-6v-3a6 6 0 0 1 6-6ZM36 59l10 10 19-22",
]);

export const VAULT_DOOR: LineDrawing = draw(BOLD_PEN, [
  "M35 12h37a16 16 0 0 1 16 16v44a16 16 0 0 1-16 16H35a16 16 0 0 1-16-16V28a16 16 0 0 1 16-16Z",
  "M9 29v11M9 60v11",
  "M53.5 36a14 14 0 1 0 0 28 14 14 0 1 0 0-28ZM53.5 27v9M53.5 64v9M30.5 50h9M67.5 50h9",
]);

/**
 * The second and third strings start with a relative arc, which continues from where the string
 * before ended. They can't be reordered or drawn by themselves.
 */
export const HANDSET: LineDrawing = draw(GREEN_PEN, [
  "M20 16.8l-2.1 2.1c-2.8 2.8-7.4 1.8-11-1.8s-4.5-8.2-1.8-11l2.1-2.1",
  "a1.8 1.8 0 0 1 2.6 0l1.9 1.9a1.8 1.8 0 0 1 0 2.6l-1.8 1.8c.9 1.7 2.2 2.9 3.8 3.9l1.8-1.9",
  "a1.8 1.8 0 0 1 2.6 0l1.9 1.9a1.8 1.8 0 0 1 0 2.5Z",
]);

export const TICKET: LineDrawing = draw(FINE_PEN, [
  "M6.5 5.5H13a2 2 0 0 0 4 0h.5A3.5 3.5 0 0 1 21 9v6a3.5 3.5 0 0 1-3.5 3.5H17",
  "a2 2 0 0 0-4 0H6.5A3.5 3.5 0 0 1 3 15V9a3.5 3.5 0 0 1 3.5-3.5ZM15 9.8v1.1M15 13.1v1.1",
]);

function draw({ box, width, ink, darkPageInk }: Pen, lines: readonly string[]): LineDrawing {
  const picture = (color: string) => {
    const stroke = `stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`;
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${box} ${box}" fill="none" ${stroke}>`;
    // The strings are joined without a separator, which works because each starts with a command
    // letter. Encoding is needed for the `#` of the colour, which would otherwise begin the
    // address's fragment and cut the picture short.
    return `data:image/svg+xml,${encodeURIComponent(`${svg}<path d="${lines.join("")}"/></svg>`)}`;
  };
  return { art: picture(ink), darkArt: darkPageInk && picture(darkPageInk) };
}
