import type { ComponentProps } from "react";
import { AttachmentPicker } from "@/renderer/composer/attachments/attachment-picker";
import { useComposerState } from "@/renderer/composer/composer-context";
import styles from "./composer-frame.module.css";

/** The add menu in its place on the frame. An edit takes no attachments. */
export function AddControl(props: ComponentProps<typeof AttachmentPicker>) {
  const isEditing = useComposerState(({ editing }) => editing !== undefined);
  return (
    <span data-composer-control data-composer-add inert={isEditing} className={styles.add}>
      <AttachmentPicker {...props} />
    </span>
  );
}
