import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./vault-inventory.module.css";

export type ItemWordsProps = Readonly<{
  title: string;
  summary: string;
  /** The summary says what is missing. */
  muted?: boolean;
}>;

export function ItemWords({ title, summary, muted }: ItemWordsProps) {
  return (
    <span className={styles.words}>
      <span className={classNames(styles.name, textLineStyles.line)}>{title}</span>
      <span className={classNames(styles.summary, textLineStyles.line)} data-muted={muted || undefined}>
        {summary}
      </span>
    </span>
  );
}
