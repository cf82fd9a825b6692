// biome-ignore-all lint/a11y/useSemanticElements: a table can't place single rows where they would stand
// biome-ignore-all lint/a11y/useFocusableInteractive: the focus stays in the search field
import { memo, useLayoutEffect, useRef, useState } from "react";
import { flushSync } from "react-dom";
import { watchSize } from "@/renderer/gpu/kit/watch-size";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import {
  EMOJI_HEADER_PX,
  EMOJI_PICKER_COLUMNS,
  EMOJI_ROW_PX,
  type EmojiLayout,
  type EmojiPlace,
  type EmojiRow,
} from "./emoji-layout";
import styles from "./emoji-picker.module.css";
import { stripVariationSelectors } from "./strip-variation-selectors";

/** The cell that Enter would pick. The grid follows it unless the pointer put it there. */
export type ActiveCell = EmojiPlace & Readonly<{ by: "keyboard" | "pointer" }>;

type Picking = Readonly<{
  /** Of the grid. */
  id: string;
  /** Without variation selectors. */
  selected: string | undefined;
  onActiveChange(cell: ActiveCell): void;
  onPick(emoji: string): void;
}>;

type Props = Picking & Readonly<{ layout: EmojiLayout; active: ActiveCell | undefined }>;

export function emojiCellId(gridId: string, { row, column }: EmojiPlace): string {
  return `${gridId}-${row}-${column}`;
}

/** Draws only the rows in view. It never takes the focus: the search field steers it. */
export function EmojiGrid({ layout, active, ...picking }: Props) {
  const gridRef = useRef<HTMLDivElement>(null);
  const [scrolled, setScrolled] = useState(0);
  const [height, setHeight] = useState(0);

  useLayoutEffect(() => {
    const grid = gridRef.current;
    if (!grid) return;
    setHeight(grid.clientHeight);
    return watchSize(grid, () => setHeight(grid.clientHeight));
  }, []);

  useLayoutEffect(() => {
    const grid = gridRef.current;
    if (!grid || active?.by === "pointer") return;
    scrollToRow(grid, layout.rows[active?.row ?? 0]);
    setScrolled(wholeRowsOf(grid.scrollTop));
  }, [layout, active]);

  // The active row stays wherever the grid scrolls, since the search field points at it.
  const isDrawn = ({ index, top }: EmojiRow) =>
    index === active?.row || (top >= scrolled - OVERSCAN_PX && top < scrolled + height + OVERSCAN_PX);

  return (
    <div
      ref={gridRef}
      id={picking.id}
      className={styles.grid}
      role="grid"
      aria-label={rendererCopy["controls.emoji.grid"]}
      aria-rowcount={layout.rows.length}
      aria-colcount={EMOJI_PICKER_COLUMNS}
      tabIndex={-1}
      onMouseDown={(event) => event.preventDefault()}
      // In the same frame, or a dragged scroll bar would show empty rows.
      onScroll={({ currentTarget }) => flushSync(() => setScrolled(wholeRowsOf(currentTarget.scrollTop)))}
    >
      {layout.sections.map(({ heading, top, height, rows }) => {
        const drawn = rows.filter(isDrawn);
        return (
          <div
            key={heading}
            className={styles.section}
            style={{ blockSize: height }}
            role="rowgroup"
            aria-label={rendererCopy[heading]}
            aria-hidden={drawn.length === 0 || undefined}
          >
            <div className={styles.header} style={{ blockSize: EMOJI_HEADER_PX }} aria-hidden>
              {rendererCopy[heading]}
            </div>
            {drawn.map((row) => (
              <Row
                key={row.index}
                row={row}
                offset={row.top - top}
                active={active?.row === row.index ? active : undefined}
                {...picking}
              />
            ))}
          </div>
        );
      })}
    </div>
  );
}

const OVERSCAN_PX = 2 * EMOJI_ROW_PX;

/** So that scrolling renders once a row, not once a pixel. */
function wholeRowsOf(scrollTop: number): number {
  return Math.round(scrollTop / EMOJI_ROW_PX) * EMOJI_ROW_PX;
}

/** Keeps the row clear of the heading that sticks above it and of what floats over the grid's padding. */
function scrollToRow(grid: HTMLElement, row: EmojiRow | undefined) {
  if (!row) return;
  const clearHeight = grid.clientHeight - Number.parseFloat(getComputedStyle(grid).paddingBottom);
  grid.scrollTop = Math.min(
    Math.max(grid.scrollTop, row.top + EMOJI_ROW_PX - clearHeight),
    row.top - EMOJI_HEADER_PX,
  );
}

type RowProps = Picking & Readonly<{ row: EmojiRow; offset: number; active: ActiveCell | undefined }>;

const Row = memo(function Row({ id, row, offset, active, selected, onActiveChange, onPick }: RowProps) {
  return (
    <div
      className={styles.row}
      style={{ insetBlockStart: offset, blockSize: EMOJI_ROW_PX }}
      role="row"
      aria-rowindex={row.index + 1}
    >
      {row.emojis.map(({ emoji, label }, column) => {
        const place = { row: row.index, column };
        const isSelected = stripVariationSelectors(emoji) === selected;
        return (
          <button
            key={emoji}
            id={emojiCellId(id, place)}
            className={styles.cell}
            type="button"
            role="gridcell"
            tabIndex={-1}
            aria-label={label}
            aria-selected={isSelected}
            data-checked={isSelected || undefined}
            data-active={column === active?.column ? active.by : undefined}
            onPointerMove={() => {
              if (column !== active?.column) onActiveChange({ ...place, by: "pointer" });
            }}
            onClick={() => onPick(emoji)}
          >
            {emoji}
          </button>
        );
      })}
    </div>
  );
});
