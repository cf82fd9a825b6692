import type { ElementSize } from "./use-element-size";

/** How tiles stand in a grid. `diameter` is the side of each, in pixels. */
export type GalleryArrangement = Readonly<{ columns: number; rows: number; diameter: number }>;

/** Whoever has a smaller tile can't be recognised. */
export const SMALLEST_TILE = 80;
const LARGEST_TILE = 640;
/** Between two tiles. */
export const TILE_GAP = 24;
/** What a name takes below its tile, */
export const TILE_FOOT = 28;
/** and with a second line. */
export const DETAILED_FOOT = 42;

const CLEARLY_LARGER = 1.04;
const AS_LARGE = 0.96;

/** Fills the area with the largest tiles, and rather with a full last row than with slightly larger ones. */
export function galleryArrangement(count: number, area: ElementSize, foot = TILE_FOOT): GalleryArrangement {
  if (count === 0 || area.width === 0 || area.height === 0) {
    const columns = count <= 1 ? 1 : count <= 4 ? 2 : 3;
    return { columns, rows: Math.max(1, Math.ceil(count / columns)), diameter: SMALLEST_TILE };
  }
  let best = candidate(1, count, area, foot);
  for (let columns = 2; columns <= count; columns++) {
    const next = candidate(columns, count, area, foot);
    const isLarger = next.diameter > CLEARLY_LARGER * best.diameter;
    const isFuller = next.diameter > AS_LARGE * best.diameter && next.empty < best.empty;
    if (isLarger || isFuller) best = next;
  }
  const { columns, rows, diameter } = best;
  return { columns, rows, diameter: even(Math.min(LARGEST_TILE, Math.max(SMALLEST_TILE, diameter))) };
}

function candidate(columns: number, count: number, area: ElementSize, foot: number) {
  const rows = Math.ceil(count / columns);
  return {
    columns,
    rows,
    empty: columns * rows - count,
    diameter: fittingDiameter(columns, rows, area, foot),
  };
}

function fittingDiameter(
  columns: number,
  rows: number,
  { width, height }: ElementSize,
  foot: number,
): number {
  const across = width / columns - TILE_GAP;
  const down = (height + TILE_GAP) / rows - TILE_GAP - foot;
  // The gallery can be scrolled down where it has to, and then has as few rows as can be, but never sideways.
  return across < SMALLEST_TILE ? 0 : Math.min(across, Math.max(down, 1 / rows));
}

/** Odd sides would put the tiles' centres between two pixels. */
export function even(length: number): number {
  return Math.floor(length / 2) * 2;
}
