import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { PauseIcon } from "@/renderer/design/foundation/icons/icons";
import styles from "./screen-paused-overlay.module.css";

/** Lies over a shared screen that stands still. `compact` leaves the words to screen readers. */
export function ScreenPausedOverlay({ compact = false }: Readonly<{ compact?: boolean }>) {
  return (
    <span className={styles.overlay}>
      {compact ? (
        <span role="img" aria-label={GROUP_CALL_COPY.screenPaused} className={styles.disc}>
          <PauseIcon size={12} />
        </span>
      ) : (
        <span className={styles.pill}>
          <PauseIcon size={14} />
          {GROUP_CALL_COPY.screenPaused}
        </span>
      )}
    </span>
  );
}
