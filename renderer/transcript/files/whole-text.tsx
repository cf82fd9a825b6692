import { useMemo } from "react";
import styles from "./pasted-text.module.css";

/** Some thousand characters, up to the end of a line, or else of a word. Only those in view are laid out. */
const PIECE = /.{1,4000}(?:\n|$)|.{1,4000}\s|.{1,4000}/gsu;

/** A text as it was written, of any length. */
export function WholeText({ text }: Readonly<{ text: string }>) {
  const pieces = useMemo(() => [...text.matchAll(PIECE)], [text]);
  return (
    <pre className={styles.text}>
      {pieces.map((piece) => (
        <span key={piece.index} className={styles.piece}>
          {piece[0]}
        </span>
      ))}
    </pre>
  );
}
