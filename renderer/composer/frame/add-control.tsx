import type { ComponentProps, ReactNode } from "react";
import { AttachButton } from "@/renderer/composer/attachments/attach-button";
import { AttachmentPicker } from "@/renderer/composer/attachments/attachment-picker";
import { useComposerState } from "@/renderer/composer/composer-context";
import { takesOnlyText } from "@/renderer/composer/dictation/is-dictating";
import styles from "./composer-frame.module.css";

/** The add menu in its place on the frame. */
export function AddControl(props: ComponentProps<typeof AttachmentPicker>) {
  return (
    <AddPlace>
      <AttachmentPicker {...props} />
    </AddPlace>
  );
}

/** The plain attach button in the same place. */
export function AttachControl() {
  return (
    <AddPlace>
      <AttachButton />
    </AddPlace>
  );
}

function AddPlace({ children }: Readonly<{ children: ReactNode }>) {
  const isHidden = useComposerState(takesOnlyText);
  return (
    <span data-composer-control data-composer-add inert={isHidden} className={styles.add}>
      {children}
    </span>
  );
}
