import { MARK_REST_DOTS } from "@/renderer/mark/mark-dots";

/** Characters: `c` cloth, `s` its hem, `d` the pole, `k` the rope and `i` ink; the rest is air. */
export type BannerPicture = Readonly<{
  rows: readonly string[];
  /** In art pixels. The pole follows, and then the rope. */
  clothWidth: number;
}>;

const ROWS = 11;
const MARGIN = 3;
const ROPE = 14;
/** In art pixels, as the others. It keeps the mark's proportions. */
const MARK = { width: 11, height: 6.5 } as const;
const MARK_GAP = 3;
const TEXT_ROW = 2;

const GLYPHS: readonly (readonly string[])[] = [
  ["##...##", "##...##", "##...##", ".##.##.", ".##.##.", "..###..", "...#..."],
  ["......", "......", ".####.", "##..##", "######", "##....", ".####."],
  ["......", "......", ".#####", "##....", ".####.", "....##", "#####."],
  ["##....", "##....", "##..##", "##.##.", "####..", "##.##.", "##..##"],
];

/** The name and the mark on a cloth, at the sprites' fine resolution: two texels for an art pixel each way. */
export function bannerPicture(): BannerPicture {
  const { rows, clothWidth } = bannerGrid();
  return { rows: drawMark(enlargeRows(rows)), clothWidth };
}

/** The banner without its mark, a character for each art pixel. */
function bannerGrid(): BannerPicture {
  const lettering = GLYPHS.reduce((width, [row = ""]) => width + row.length + 1, -1);
  const textColumn = MARGIN + MARK.width + MARK_GAP;
  const clothWidth = textColumn + lettering + MARGIN;
  const rows = Array.from({ length: ROWS }, (_, row) => {
    const cloth: string[] = Array.from({ length: clothWidth }, (_, column) =>
      column === 0 || row === ROWS - 1 ? "s" : "c",
    );
    let start = textColumn;
    for (const glyph of GLYPHS) {
      const strokes = glyph[row - TEXT_ROW] ?? "";
      for (const [column, stroke] of [...strokes].entries()) {
        if (stroke === "#") cloth[start + column] = "i";
      }
      start += (glyph[0]?.length ?? 0) + 1;
    }
    return `${cloth.join("")}d${(row === Math.floor(ROWS / 2) ? "k" : ".").repeat(ROPE)}`;
  });
  return { rows, clothWidth };
}

/** Doubles a picture made of characters, and rounds its stairs off. */
export function enlargeRows(rows: readonly string[]): string[] {
  return rows.flatMap((row, index) => {
    const [above, below] = [rows[index - 1] ?? row, rows[index + 1] ?? row];
    let [upper, lower] = ["", ""];
    for (const [column, cell] of [...row].entries()) {
      const [a, d] = [above[column] ?? ".", below[column] ?? "."];
      const [b, c] = [row[column + 1] ?? cell, row[column - 1] ?? cell];
      upper += (c === a && c !== d && a !== b ? a : cell) + (a === b && a !== c && b !== d ? b : cell);
      lower += (d === c && d !== b && c !== a ? c : cell) + (b === d && b !== a && d !== c ? d : cell);
    }
    return [upper, lower];
  });
}

/** Of a dot of the mark, in its units. Its own radius would have the dots run together at this size. */
const DOT_RADIUS = 0.41;

function drawMark(rows: readonly string[]): string[] {
  const [xs, ys] = [MARK_REST_DOTS.map(({ x }) => x), MARK_REST_DOTS.map(({ y }) => y)];
  const [left, top] = [Math.min(...xs) - DOT_RADIUS, Math.min(...ys) - DOT_RADIUS];
  const across = Math.max(...xs) + DOT_RADIUS - left;
  const down = Math.max(...ys) + DOT_RADIUS - top;
  const [width, height] = [2 * MARK.width, 2 * MARK.height];
  const [firstColumn, firstRow] = [2 * MARGIN, Math.floor(ROWS - MARK.height)];
  return rows.map((row, texelRow) =>
    [...row]
      .map((cell, texelColumn) => {
        const [column, line] = [texelColumn - firstColumn, texelRow - firstRow];
        if (column < 0 || column >= width || line < 0 || line >= height) return cell;
        const x = left + ((column + 0.5) / width) * across;
        const y = top + ((line + 0.5) / height) * down;
        return MARK_REST_DOTS.some((dot) => Math.hypot(dot.x - x, dot.y - y) <= DOT_RADIUS) ? "i" : cell;
      })
      .join(""),
  );
}
