import type { SourceBlock } from "./split-blocks";

/** The blocks from `start` up to, but without, `end`. `height` is a guess from their source, in pixels. */
export type TextSection = Readonly<{ start: number; end: number; height: number }>;

/** The sections from `start` up to, but without, `end`. */
export type SectionRange = Readonly<{ start: number; end: number }>;

const SECTION_PX = 700;
const LINE_PX = 22;
const LINE_LENGTH = 64;
const ROW_PX = 34;
const GAP_PX = 8;
const CODE_FRAME_PX = 40;

/**
 * Gathers blocks into pieces of about a screen, each of which can be parsed and drawn within a frame. Most texts are
 * one. Where a section begins depends only on what is before it, so a growing text keeps those that it has.
 */
export function textSections(blocks: readonly SourceBlock[]): TextSection[] {
  const sections: TextSection[] = [];
  let start = 0;
  let height = 0;
  blocks.forEach((block, index) => {
    height += heightOf(block);
    if (height < SECTION_PX && index < blocks.length - 1) return;
    sections.push({ start, end: index + 1, height });
    start = index + 1;
    height = 0;
  });
  return sections;
}

/** Each one that is drawn has the browser lay out the whole table again, so they are longer than a text's. */
const ROWS_A_SECTION = 50;

/** The same for the rows of a table, which would otherwise be one piece however long it is. */
export function rowSections(rowCount: number): TextSection[] {
  return Array.from({ length: Math.ceil(rowCount / ROWS_A_SECTION) }, (_, index) => {
    const start = index * ROWS_A_SECTION;
    const end = Math.min(start + ROWS_A_SECTION, rowCount);
    return { start, end, height: (end - start) * ROW_PX };
  });
}

/** What a view of that height can't show while it is at the text's start or end, or at the named one of them. */
export function outOfView(
  sections: readonly TextSection[],
  viewHeight: number,
  side?: "start" | "end",
): SectionRange | undefined {
  const inView = (fromEnd: readonly TextSection[]) => {
    let count = 0;
    for (let left = viewHeight; left > 0; count++) left -= fromEnd[count]?.height ?? left;
    return count;
  };
  const start = side === "end" ? 0 : inView(sections);
  const end = sections.length - (side === "start" ? 0 : inView(sections.toReversed()));
  return start < end ? { start, end } : undefined;
}

export function isInRange(index: number, range: SectionRange | undefined): boolean {
  return range !== undefined && index >= range.start && index < range.end;
}

function heightOf({ kind, parts }: SourceBlock): number {
  if (kind === "table") return GAP_PX + parts.length * ROW_PX;
  if (kind === "code") return GAP_PX + CODE_FRAME_PX + parts[0].split("\n").length * LINE_PX;
  return parts.reduce((sum, part) => sum + GAP_PX + Math.ceil(part.length / LINE_LENGTH) * LINE_PX, 0);
}
