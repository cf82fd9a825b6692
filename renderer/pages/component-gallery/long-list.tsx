import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./long-list.module.css";

const BLOCK_ROWS = 25;
const BLOCKS = Array.from({ length: 2000 / BLOCK_ROWS }, (_, block) =>
  Array.from({ length: BLOCK_ROWS }, (_, index) => block * BLOCK_ROWS + index + 1),
);

/** Stands beside what is dragged, with every row in the document, to show what the drag costs its neighbours. */
export function LongList() {
  return (
    // biome-ignore lint/a11y/useSemanticElements: it holds no form fields
    <div
      className={classNames(styles.list, FOCUS_RINGS.inside)}
      role="group"
      aria-label="2,000 rows"
      // biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard must be able to scroll it
      tabIndex={0}
    >
      {BLOCKS.map((rows) => (
        <div
          key={rows[0]}
          className={styles.block}
          style={{ blockSize: `calc(${BLOCK_ROWS} * var(--row-height))` }}
        >
          {rows.map((row) => (
            <div key={row} className={styles.row}>
              Row {row}
              <span className={styles.detail}>
                One of two thousand that stand by while something is dragged
              </span>
            </div>
          ))}
        </div>
      ))}
    </div>
  );
}
