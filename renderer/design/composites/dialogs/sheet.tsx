/*
 * Puts a header, a body and an optional footer into a modal surface, and leaves the rules of
 * closing to `useDialogFrame`. A dismissal of the surface and a press of the close button both run
 * `frame.close`, so neither gets past a busy state or unsaved edits. The parts inside reach the
 * same frame through context.
 */
import type { ReactNode } from "react";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { CloseIcon } from "@/renderer/design/foundation/icons/icons";
import type { FinalFocus } from "@/renderer/design/foundation/overlays/final-focus";
import { DialogFrameContext } from "./dialog-frame-context";
import { DialogBody, DialogFooter, type DialogFooterProps, DialogHeader } from "./dialog-parts";
import { ModalSurface } from "./modal-surface";
import styles from "./modal-surface.module.css";
import { NavStackContext } from "./nav-stack-context";
import { type FrameProps, useDialogFrame } from "./use-dialog-frame";

/**
 * The footer's `children` are left out because here they are the body. The footer gets `actions`
 * in their place.
 */
export type SheetProps = FrameProps &
  Omit<DialogFooterProps, "children"> &
  Readonly<{
    open: boolean;
    /**
     * Called with false once nothing refuses the close and every question has been answered.
     */
    onOpenChange(open: boolean): void;
    title: ReactNode;
    description?: ReactNode;
    mark?: ReactNode;
    closeLabel: string;
    /** Where the focus goes afterwards, if not back. */
    finalFocus?: FinalFocus;
    /** The footer's other buttons. */
    actions?: ReactNode;
    /** The body. */
    children?: ReactNode;
  }>;

/** A modal card for a short form or a question, with its header and footer built in. It never stacks. */
export function Sheet(props: SheetProps) {
  const { open, title, description, mark, closeLabel, isFilledIn, finalFocus, children } = props;
  const { primary, centerPrimary, actions, leading, alert } = props;
  // Takes all the props, since the rules for leaving read `open`, `unsaved`, `onDiscard` and
  // others from them.
  const { confirmation, dismissible, frame, popup } = useDialogFrame(props);
  // The stack context is cleared so that the content doesn't find a stack around the sheet.
  // `centerPrimary` alone brings no footer.
  return (
    <ModalSurface kind="sheet" {...{ open, isFilledIn, finalFocus }} onDismiss={frame.close} {...popup}>
      <NavStackContext value={undefined}>
        <DialogFrameContext value={frame}>
          <DialogHeader title={title} description={description} mark={mark} />
          <DialogBody>{children}</DialogBody>
          {(primary || actions || leading || alert) && (
            <DialogFooter {...{ primary, centerPrimary, leading, alert }}>{actions}</DialogFooter>
          )}
        </DialogFrameContext>
      </NavStackContext>
      <div className={styles.sheetClose} data-dialog-actions>
        <IconButton
          label={closeLabel}
          variant="tint"
          size="compact"
          disabled={!dismissible}
          onClick={frame.close}
        >
          <CloseIcon size={16} />
        </IconButton>
      </div>
      {confirmation}
    </ModalSurface>
  );
}
