import styles from "./call-live-pulse.module.css";

/** Rings that spread from the picture of a live or ringing call. It fills its positioned parent. */
export function CallLivePulse() {
  return <span className={styles.pulse} aria-hidden />;
}
