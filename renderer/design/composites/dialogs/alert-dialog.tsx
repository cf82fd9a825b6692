import { type KeyboardEvent, type ReactNode, useRef } from "react";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { CloseIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { ModalSurface } from "./modal-surface";
import styles from "./modal-surface.module.css";

type Props = Readonly<{
  open: boolean;
  onOpenChange(open: boolean): void;
  /** It has faded out. */
  onClosed?(): void;
  /** The accessible name. */
  title: string;
  onKeyDown?(event: KeyboardEvent<HTMLDivElement>): void;
  /** Controls in the top corner, before the close button. */
  actions?: ReactNode;
  /** Takes the pointer only where it sets `pointer-events: auto`; a press anywhere else closes. */
  children?: ReactNode;
}>;

/** The dark viewer of pictures and documents, over the window and every dialog. What asks is `ConfirmDialog`. */
export function AlertDialog({ onOpenChange, actions, children, ...surface }: Props) {
  const popup = useRef<HTMLDivElement>(null);
  const close = () => onOpenChange(false);
  return (
    <ModalSurface kind="viewer" ref={popup} initialFocus={popup} onDismiss={close} {...surface}>
      {children}
      <div className={styles.viewerCorner}>
        {actions}
        <IconButton
          label={rendererCopy["common.action.close"]}
          variant="tint"
          tooltipSide="bottom"
          onClick={close}
        >
          <CloseIcon size={18} />
        </IconButton>
      </div>
    </ModalSurface>
  );
}
