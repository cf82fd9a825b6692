/*
 * Draws a modal dialog for a command list or search field, whose open state belongs to the caller.
 * Escape, a press outside and the page cover all ask for a change through `onOpenChange`. The
 * popup holds the content and a signal that draws nothing, and whose unmounting tells the caller
 * that the dialog is gone.
 */
import { Dialog } from "@base-ui/react/dialog";
import { type MouseEvent, type ReactNode, useEffect, useLayoutEffect, useRef } from "react";
import { useReturnToOpener } from "@/renderer/design/composites/dialogs/use-opener";
import { unlessEscapeWasUsed } from "@/renderer/design/composites/events/escape-key";
import { unlessFocusMovedOn } from "@/renderer/design/foundation/overlays/final-focus";
import { useCoversPage } from "@/renderer/design/foundation/overlays/page-covers";
import { usePortalContainer } from "@/renderer/design/foundation/overlays/portal-container";
import { ShortcutScope } from "@/renderer/design/foundation/shortcuts/shortcut-scope";
import { SCRIM_STYLE, VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./command-list.module.css";
import { FieldFocus } from "./field-focus";

type Props = Readonly<{
  open: boolean;
  onOpenChange(open: boolean): void;
  /** The dialog has left the document: the moment to reset the query. */
  onClosed?(): void;
  label: string;
  children: ReactNode;
}>;

export function CommandDialog({ open, onOpenChange, onClosed, label, children }: Props) {
  const panel = useRef<HTMLDivElement>(null);
  const returnToOpener = useReturnToOpener(open, panel);
  useCoversPage(open, () => onOpenChange(false));
  return (
    <Dialog.Root open={open} onOpenChange={unlessEscapeWasUsed((next) => onOpenChange(next))}>
      <Dialog.Portal container={usePortalContainer()} onMouseDown={keepKeys}>
        <Dialog.Backdrop forceRender className={SCRIM_STYLE} />
        <Dialog.Popup
          ref={panel}
          className={styles.dialog}
          finalFocus={unlessFocusMovedOn(panel, returnToOpener)}
        >
          <Dialog.Title className={VISUALLY_HIDDEN_STYLE}>{label}</Dialog.Title>
          <ShortcutScope open={open} isDialog>
            {children}
          </ShortcutScope>
          <DialogClosedSignal open={open} onClosed={onClosed} />
        </Dialog.Popup>
        <FieldFocus popup={panel} />
      </Dialog.Portal>
    </Dialog.Root>
  );
}

/** Whoever presses a heading, or beside the dialog by another button, goes on writing. */
function keepKeys(event: MouseEvent): void {
  // Preventing the default of a mouse press keeps the focus where it is, while the click still
  // follows. Inputs are excepted, or a press could not place the caret or select text in them.
  if (event.target instanceof Element && !event.target.matches("input")) event.preventDefault();
}

/**
 * Lives inside the popup, so it unmounts with it, once a closing has run its course rather than
 * when `open` turns false.
 */
function DialogClosedSignal(props: Pick<Props, "open" | "onClosed">) {
  const latest = useRef(props);
  // Runs after every render, because the cleanup below is created once and would otherwise see
  // only the first props.
  useLayoutEffect(() => {
    latest.current = props;
  });
  useEffect(
    () => () => {
      const { open, onClosed } = latest.current;
      // Removal while still open is no closing and goes unreported. The microtask puts the
      // callback after the cleanup that is running.
      if (!open && onClosed) queueMicrotask(onClosed);
    },
    [],
  );
  return null;
}
