import { type ReactNode, useState } from "react";
import { useOnVisible } from "@/renderer/design/composites/menus/use-on-visible";
import styles from "./use-growing-list.module.css";

type GrowingList = Readonly<{
  /** How many rows to draw. */
  limit: number;
  /** Goes after the rows while there are more of them. */
  more: ReactNode;
}>;

const ROWS_PER_STEP = 20;

/**
 * Lets a long list in a dialog open at once: it draws its first rows, and more as its end comes near. Those
 * that were drawn stay, so the Tab key reaches them all. Another `subject` starts it over.
 */
export function useGrowingList(subject = ""): GrowingList {
  const [grown, setGrown] = useState({ subject, limit: ROWS_PER_STEP });
  if (grown.subject !== subject) setGrown({ subject, limit: ROWS_PER_STEP });
  const { limit } = grown;
  const grow = () => setGrown({ subject, limit: limit + ROWS_PER_STEP });
  // A new element each time, since one that stays in view reports nothing.
  return { limit, more: <ListEnd key={`${subject} ${limit}`} onNear={grow} /> };
}

function ListEnd({ onNear }: Readonly<{ onNear(): void }>) {
  return <div ref={useOnVisible<HTMLDivElement>(onNear)} className={styles.end} />;
}
