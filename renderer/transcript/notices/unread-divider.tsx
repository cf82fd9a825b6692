import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./separators.module.css";

/** Stands out until the person has scrolled. */
export function UnreadDivider({ isSeen = false }: Readonly<{ isSeen?: boolean }>) {
  return (
    <p className={styles.unread} data-seen={isSeen || undefined}>
      {rendererCopy["chat.separator.unread"]}
    </p>
  );
}
