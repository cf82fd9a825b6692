import { DoneMark } from "@/renderer/design/composites/status/done-mark";
import styles from "./confirmed-badge.module.css";

/** The check on the corner of a mark. It draws itself unless it is `still`. */
export function ConfirmedBadge({ still = false }: Readonly<{ still?: boolean }>) {
  return (
    <span className={styles.badge}>
      <DoneMark size={10} still={still} />
    </span>
  );
}
