import styles from "./card-outline.module.css";

/** A turning ring, `width` pixels wide, over the card that holds it: something in there is being worked on. */
export function CardOutline({ width }: Readonly<{ width: number }>) {
  return <span aria-hidden className={styles.outline} style={{ padding: width }} />;
}
