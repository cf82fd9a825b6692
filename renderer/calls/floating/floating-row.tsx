/*
 * Draws a grip, picture, name lines and divider in one row, followed by whatever controls the
 * caller passes; it keeps no state of its own.
 */
import type { ReactNode } from "react";
import { CallNameLines } from "@/renderer/calls/controls/call-name-lines";
import styles from "./floating-row.module.css";

type Props = Readonly<{
  /**
   * Names the section for screen readers, which makes it a region.
   */
  label: string;
  /** 32 pixels wide. */
  picture: ReactNode;
  name: string;
  status: ReactNode;
  /** The controls. */
  children: ReactNode;
}>;

/** The floating window as one small bar. */
export function FloatingRow({ label, picture, name, status, children }: Props) {
  return (
    <section aria-label={label} className={styles.row}>
      <span className={styles.grip} />
      <span className={styles.picture}>{picture}</span>
      <span className={styles.names}>
        <CallNameLines name={name} status={status} />
      </span>
      <span className={styles.divider} />
      {children}
    </section>
  );
}
