/*
 * Renders a title and a summary, each within `bdi`, so that a text running right to left can't
 * reorder its surroundings. The style for a single line goes to the summary unless it is muted.
 */
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./vault-inventory.module.css";

export type ItemWordsProps = Readonly<{
  title: string;
  summary: string;
  /** The summary says what is missing, in the client's own words. These aren't cut. */
  muted?: boolean;
}>;

export function ItemWords({ title, summary, muted }: ItemWordsProps) {
  return (
    <span className={styles.words}>
      <span className={styles.name}>
        <bdi>{title}</bdi>
      </span>
      <span
        className={classNames(styles.summary, !muted && textLineStyles.line)}
        data-muted={muted || undefined}
      >
        <bdi>{summary}</bdi>
      </span>
    </span>
  );
}
