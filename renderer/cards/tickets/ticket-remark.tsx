import { AlertIcon } from "@/renderer/design/foundation/icons/icons";
import { TicketCaption } from "./ticket-parts";
import styles from "./ticket-remark.module.css";

/** Something about a booking that is easy to miss. */
export function TicketRemark({ children }: Readonly<{ children: string }>) {
  return (
    <span className={styles.remark}>
      <AlertIcon size={14} />
      <TicketCaption>{children}</TicketCaption>
    </span>
  );
}
