import type { ComponentProps } from "react";
import { AttachmentPicker } from "@/renderer/composer/attachments/attachment-picker";
import { useComposerState } from "@/renderer/composer/composer-context";
import { takesOnlyText } from "@/renderer/composer/dictation/is-dictating";
import styles from "./composer-frame.module.css";

/** The add menu in its place on the frame. */
export function AddControl(props: ComponentProps<typeof AttachmentPicker>) {
  const isHidden = useComposerState(takesOnlyText);
  return (
    <span data-composer-control data-composer-add inert={isHidden} className={styles.add}>
      <AttachmentPicker {...props} />
    </span>
  );
}
