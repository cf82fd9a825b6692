import { VeskWordmark } from "@/renderer/design/foundation/brand/product-marks";
import styles from "./meeting-lobby.module.css";

/** What people look at until a meeting starts. Decorative: a line below says what they wait for. */
export function MeetingLobby() {
  return (
    <div aria-hidden="true" className={styles.lobby}>
      <div className={styles.pane}>
        <div className={styles.pane}>
          <div className={styles.pane}>
            <VeskWordmark height={28} />
          </div>
        </div>
      </div>
    </div>
  );
}
