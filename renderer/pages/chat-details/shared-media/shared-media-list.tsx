/*
 * Lays out the header, tabs, rows and status in one scroller and draws only the rows that
 * useRowsNearView picks. The list is given the height of all rows and each drawn row is placed in
 * it by its own offset, so the scrollbar stays right while few elements exist. Focus is tracked by
 * row key and fed back into that choice. When the selected tab changes, the scroll position is
 * corrected around the commit.
 */
import { type ReactNode, useEffect, useRef, useState } from "react";
import { keyboardScrolling } from "@/renderer/design/composites/dialogs/keyboard-scrolling";
import { RowLayoutContext } from "@/renderer/design/composites/fields/row-layout";
import { AroundCommit } from "@/renderer/design/foundation/motion/around-commit";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { DIALOG_METRICS } from "@/renderer/design/foundation/tokens/tokens";
import styles from "./shared-media.module.css";
import { isTile, type SharedMediaRow } from "./shared-media-view";
import { TILES_A_LINE, useRowsNearView } from "./use-rows-near-view";

type Props = Readonly<{
  /** Scrolls away before the rows. */
  header: ReactNode;
  /** Stay in sight above the rows. */
  tabs: ReactNode;
  /**
   * Compared between commits to notice a switch of tabs.
   */
  selected: string | undefined;
  /**
   * All rows of the selected tab; their keys must be unique, since drawing and focus both go by
   * them.
   */
  rows: readonly SharedMediaRow[];
  renderRow(row: SharedMediaRow): ReactNode;
  /** Stands after the rows. */
  status: ReactNode;
  /** The end of the rows is near. Absent while nothing can follow it. */
  onEnd: (() => void) | undefined;
}>;

/** A page that scrolls as one, under the bar that floats over it. */
export function SharedMediaList({ header, tabs, selected, rows, renderRow, status, onEnd }: Props) {
  const scroller = useRef<HTMLDivElement>(null);
  const section = useRef<HTMLElement>(null);
  const list = useRef<HTMLUListElement>(null);
  // The row that holds the focus. It stays drawn when scrolled far away; otherwise its element
  // would be removed and the focus lost with it.
  const [heldKey, setHeldKey] = useState<string>();
  const { drawn, heightOfAll } = useRowsNearView({ scroller, list, rows, heldKey, onEnd });
  // The scroller element stays for the life of the page, so this is set up once, and what it
  // returns serves as the cleanup.
  useEffect(() => keyboardScrolling(scroller.current), []);

  // A ref, since noting the tab last committed must not cause another render.
  const shown = useRef(selected);
  function beforeCommit() {
    // Rows that are added to the same tab return nothing here, so the scroll position is left
    // alone.
    const isSwitched = selected !== shown.current;
    shown.current = selected;
    return isSwitched ? pinTabs(scroller.current, section.current) : undefined;
  }

  return (
    <AroundCommit before={beforeCommit}>
      <div ref={scroller} className={classNames(styles.page, FOCUS_RINGS.inside)}>
        <div className={styles.column}>
          {header}
          <section ref={section}>
            {tabs && <div className={styles.tabs}>{tabs}</div>}
            <ul
              ref={list}
              className={styles.rows}
              style={{ blockSize: heightOfAll }}
              onFocus={({ target }) => setHeldKey(target.closest<HTMLElement>("[data-row]")?.dataset.row)}
              onBlur={() => setHeldKey(undefined)}
            >
              <RowLayoutContext value="loose">
                {drawn.map(({ row, top, height, column }) => (
                  <li
                    key={row.key}
                    className={styles.row}
                    style={{
                      insetBlockStart: top,
                      insetInlineStart: `${(column / TILES_A_LINE) * 100}%`,
                      blockSize: height,
                    }}
                    data-row={row.key}
                    data-tile={isTile(row) || undefined}
                  >
                    {renderRow(row)}
                  </li>
                ))}
              </RowLayoutContext>
            </ul>
            {status}
          </section>
        </div>
      </div>
    </AroundCommit>
  );
}

/** Past the header, another tab begins under the tabs, also where it is too short to be scrolled that far. */
function pinTabs(scroller: HTMLElement | null, section: HTMLElement | null): (() => void) | undefined {
  if (!scroller || !section) return undefined;
  // Measured again on each call, because the header may have another height after the commit.
  const pinnedTop = () => section.offsetTop - DIALOG_METRICS.bar;
  // Must be read before the new rows are in, as a shorter tab can make the browser pull scrollTop
  // back.
  const isPinned = scroller.scrollTop >= pinnedTop();
  return () => {
    // Makes the section just tall enough to reach the pinned place. With a scroller of 500, a bar
    // of 50 and a section at 600, it is at least 450 tall, so the page ends at 1050 and can scroll
    // to 550, which is 600 less the bar. Unpinned, the minimum is dropped.
    section.style.minBlockSize = isPinned ? `${scroller.clientHeight - DIALOG_METRICS.bar}px` : "";
    if (isPinned) scroller.scrollTo({ top: pinnedTop(), behavior: "instant" });
  };
}
