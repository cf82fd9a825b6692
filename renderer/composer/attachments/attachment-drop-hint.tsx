import { AttachIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./attachment-drop-hint.module.css";

/** Covers the nearest positioned ancestor, and lets the drag through. */
export function AttachmentDropHint() {
  return (
    <div className={styles.hint}>
      <p className={styles.words} role="status">
        <AttachIcon size={20} />
        {rendererCopy["chat.attach.drop_hint"]}
      </p>
    </div>
  );
}
