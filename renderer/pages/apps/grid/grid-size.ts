export type WidgetGridSize = Readonly<{
  columns: number;
  /** The length of a tile's edge in pixels. */
  side: number;
}>;

export const GRID_GAP_PX = 16;

/** Tiles may get this small to stand four in a row. */
const LEAST_SIDE_PX = 130;
const COLUMNS_FOR_SMALL = 4;
/** A fifth column and those after it come only with room for tiles of this size. */
const FULL_SIDE_PX = 170;

export function gridSizeFor(width: number): WidgetGridSize {
  const columnsOf = (side: number) => Math.floor((width + GRID_GAP_PX) / (side + GRID_GAP_PX));
  const columns = Math.max(1, Math.min(COLUMNS_FOR_SMALL, columnsOf(LEAST_SIDE_PX)), columnsOf(FULL_SIDE_PX));
  return { columns, side: Math.floor((width + GRID_GAP_PX) / columns) - GRID_GAP_PX };
}
