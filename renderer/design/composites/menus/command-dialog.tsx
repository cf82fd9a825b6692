import { Dialog } from "@base-ui/react/dialog";
import { type ReactNode, type RefObject, useEffect, useLayoutEffect, useRef } from "react";
import { useCoversPage } from "@/renderer/design/composites/dialogs/page-covers";
import { useReturnToOpener } from "@/renderer/design/composites/dialogs/use-opener";
import { unlessEscapeWasUsed } from "@/renderer/design/composites/events/escape-key";
import { unlessFocusMovedOn } from "@/renderer/design/foundation/overlays/final-focus";
import { usePortalContainer } from "@/renderer/design/foundation/overlays/portal-container";
import { ShortcutScope } from "@/renderer/design/foundation/shortcuts/shortcut-scope";
import { SCRIM_STYLE, VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./command-list.module.css";

type Props = Readonly<{
  open: boolean;
  onOpenChange(open: boolean): void;
  /** The dialog has left the document: the moment to reset the query and to run what was picked. */
  onClosed?(): void;
  /** False when what was picked leads elsewhere. What is typed meanwhile would land where the person came from. */
  returnsFocus?(): boolean;
  label: string;
  children: ReactNode;
}>;

export function CommandDialog({ open, onOpenChange, onClosed, returnsFocus, label, children }: Props) {
  const panel = useRef<HTMLDivElement>(null);
  const returnToOpener = useReturnToOpener(open, panel, () => returnsFocus?.() !== false);
  useCoversPage(open, () => onOpenChange(false));
  return (
    <Dialog.Root open={open} onOpenChange={unlessEscapeWasUsed((next) => onOpenChange(next))}>
      <Dialog.Portal container={usePortalContainer()}>
        <Dialog.Backdrop forceRender className={SCRIM_STYLE} />
        <Dialog.Popup
          ref={panel}
          className={styles.dialog}
          finalFocus={unlessFocusMovedOn(panel, () => returnsFocus?.() !== false && returnToOpener())}
        >
          <Dialog.Title className={VISUALLY_HIDDEN_STYLE}>{label}</Dialog.Title>
          <ShortcutScope open={open}>{children}</ShortcutScope>
          <DialogClosedSignal open={open} onClosed={onClosed} />
        </Dialog.Popup>
        <FieldFocus panel={panel} />
      </Dialog.Portal>
    </Dialog.Root>
  );
}

/** At once: the primitive waits for a frame, in which a hurried person's first letters would go elsewhere. */
function FieldFocus({ panel }: Readonly<{ panel: RefObject<HTMLElement | null> }>) {
  useLayoutEffect(() => {
    const field = panel.current?.querySelector("input");
    field?.focus();
    field?.setSelectionRange(field.value.length, field.value.length);
  }, [panel]);
  return null;
}

function DialogClosedSignal(props: Pick<Props, "open" | "onClosed">) {
  const latest = useRef(props);
  useLayoutEffect(() => {
    latest.current = props;
  });
  useEffect(
    () => () => {
      const { open, onClosed } = latest.current;
      if (!open && onClosed) queueMicrotask(onClosed);
    },
    [],
  );
  return null;
}
