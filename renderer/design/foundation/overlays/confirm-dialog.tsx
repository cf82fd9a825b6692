import { AlertDialog } from "@base-ui/react/alert-dialog";
import { type ReactNode, useRef } from "react";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ButtonRow } from "@/renderer/design/foundation/buttons/button-row";
import { ShortcutScope } from "@/renderer/design/foundation/shortcuts/shortcut-scope";
import { SCRIM_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./confirm-dialog.module.css";
import { type FinalFocus, unlessFocusMovedOn } from "./final-focus";
import { usePortalContainer } from "./portal-container";

export type ConfirmDialogProps = Readonly<{
  open: boolean;
  onOpenChange(open: boolean): void;
  title: ReactNode;
  description?: ReactNode;
  confirmLabel: string;
  onConfirm(): void;
  cancelLabel?: string;
  /** Also for Escape. */
  onCancel?(): void;
  destructive?: boolean;
  colorScheme?: "light" | "dark";
  /** Where the focus goes afterwards, when confirming removes what had it. */
  finalFocus?: FinalFocus;
}>;

/** Asks before something that can't be undone. The safe answer has the focus. */
export function ConfirmDialog({
  open,
  onOpenChange,
  title,
  description,
  confirmLabel,
  onConfirm,
  cancelLabel = rendererCopy["common.action.cancel"],
  onCancel,
  destructive = true,
  colorScheme,
  finalFocus,
}: ConfirmDialogProps) {
  const container = usePortalContainer();
  const popup = useRef<HTMLDivElement>(null);
  const cancelButton = useRef<HTMLButtonElement>(null);
  const answer = (run: (() => void) | undefined) => {
    // The second click of a double click lands while the dialog fades.
    if (!open) return;
    run?.();
    onOpenChange(false);
  };

  return (
    <AlertDialog.Root
      open={open}
      // The Escape that led to the question may still be on its way, and doesn't answer it.
      onOpenChange={(opens, { event }) => !opens && !event.defaultPrevented && answer(onCancel)}
    >
      <AlertDialog.Portal container={container}>
        {/* Over another dialog, the library would leave the backdrop out. */}
        <AlertDialog.Backdrop
          forceRender
          className={SCRIM_STYLE}
          // While it fades, a press is meant for the page.
          style={{ colorScheme, pointerEvents: open ? undefined : "none" }}
        />
        <AlertDialog.Popup
          ref={popup}
          initialFocus={cancelButton}
          finalFocus={unlessFocusMovedOn(popup, finalFocus)}
          className={styles.popup}
          style={{ colorScheme }}
        >
          <ShortcutScope open={open}>
            <AlertDialog.Title className={styles.title}>{title}</AlertDialog.Title>
            {description && (
              <AlertDialog.Description className={styles.description}>{description}</AlertDialog.Description>
            )}
            <ButtonRow
              className={styles.buttons}
              primary={
                <Button destructive={destructive} onClick={() => answer(onConfirm)}>
                  {confirmLabel}
                </Button>
              }
            >
              <Button ref={cancelButton} variant="secondary" onClick={() => answer(onCancel)}>
                {cancelLabel}
              </Button>
            </ButtonRow>
          </ShortcutScope>
        </AlertDialog.Popup>
      </AlertDialog.Portal>
    </AlertDialog.Root>
  );
}
