import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./long-list.module.css";

const ROWS = Array.from({ length: 2000 }, (_, index) => index + 1);

/** Stands beside what is dragged, with every row in the document, to show what the drag costs its neighbours. */
export function LongList() {
  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard must be able to scroll it
    <ul className={classNames(styles.list, FOCUS_RINGS.inside)} aria-label="2,000 rows" tabIndex={0}>
      {ROWS.map((row) => (
        <li key={row} className={styles.row}>
          <span className={styles.title}>Row {row}</span>
          <span className={styles.detail}>One of two thousand that stand by while something is dragged</span>
        </li>
      ))}
    </ul>
  );
}
