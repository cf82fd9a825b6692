import { type ReactNode, use, useLayoutEffect, useState } from "react";
import type { FinalFocus } from "@/renderer/design/foundation/overlays/final-focus";
import { useStore } from "@/renderer/platform/state/use-store";
import { DialogErrorBoundary } from "./dialog-error-boundary";
import { DialogFrameContext } from "./dialog-frame-context";
import {
  type DialogPlacement,
  type DialogSize,
  largerSize,
  openModals,
  placeDialog,
} from "./dialog-placement";
import { ModalSurface, SurfaceLeavingContext } from "./modal-surface";
import { NavPage } from "./nav-page";
import { NavStack } from "./nav-stack";
import { NavStackContext } from "./nav-stack-context";
import type { NavStackHost } from "./nav-stack-model";
import { type FrameProps, useDialogFrame } from "./use-dialog-frame";
import { useNavStackModel } from "./use-nav-stack-model";

export type DialogProps = FrameProps &
  Readonly<{
    open: boolean;
    onOpenChange(open: boolean): void;
    /** The accessible name. Without it the dialog's header gives one. */
    title?: string;
    size?: DialogSize;
    /** Becomes a page of the stack that it is declared in, such as a side panel's. */
    panel?: boolean;
    /** As a page of a side panel: lets the person resize the panel. */
    expandable?: boolean;
    /** As a page: it comes with its screen, and whoever goes there writes in that. */
    leavesFocus?: boolean;
    colorScheme?: "dark";
    /** As a modal of its own: where the focus goes afterwards, and more controls for its bar. */
    finalFocus?: FinalFocus;
    actions?: ReactNode;
    children?: ReactNode;
  }>;

/** A modal dialog. Over one that is no larger it shows as a page of that one, with a way back. */
export function Dialog(props: DialogProps) {
  const { open, onOpenChange, title, size = "large", colorScheme, children } = props;
  const { dismissible, unsaved, onDiscard, isFilledIn, initialFocus, expandable, leavesFocus } = props;
  const modals = useStore(openModals);
  const stack = use(NavStackContext);
  // It goes with the surface that it is declared in, and would only flash up as a modal of its own.
  const goesAlong = use(SurfaceLeavingContext) && open;
  const [placed, setPlaced] = useState<DialogPlacement>();
  const placement = goesAlong && placed ? placed : placeDialog(props, { stack, modals, placed });
  if (placement !== placed) setPlaced(placement);

  const page = placement === "modal" ? undefined : placement;
  useLayoutEffect(() => page?.modal?.grow(size), [page, size]);

  if (!page) return <ModalDialog {...props} onClosed={() => setPlaced(undefined)} />;
  return (
    <NavStackContext value={page.host}>
      <NavPage
        label={title}
        dark={colorScheme === "dark"}
        onBack={() => onOpenChange(false)}
        {...{ dismissible, unsaved, onDiscard, isFilledIn, initialFocus, expandable, leavesFocus }}
      >
        {children}
      </NavPage>
    </NavStackContext>
  );
}

/** A dialog as a modal of its own: a navigation stack with the content as its root view. */
function ModalDialog(props: DialogProps & Readonly<{ onClosed(): void }>) {
  const { open, title, size = "large", colorScheme, finalFocus, actions, onClosed, children } = props;
  const { isFilledIn } = props;
  const isColumn = size === "large" || size === "window";
  const stack = useNavStackModel({ overlay: true, isColumn });
  const { confirmation, dismissible, frame, popup } = useDialogFrame({ ...props, isColumn });
  const shownSize = useOpenModal(open, size, stack.host);

  function onDismiss(isEscape: boolean) {
    if (!(isEscape && stack.back())) stack.closeAll(frame.close);
  }

  return (
    <ModalSurface
      kind="dialog"
      {...{ open, title, isFilledIn, finalFocus, onDismiss, onClosed }}
      {...popup}
      data-size={shownSize}
      data-dark={colorScheme === "dark" || undefined}
    >
      <NavStack
        stack={stack}
        actions={actions}
        dismissible={dismissible}
        onClose={size === "window" ? undefined : frame.close}
      >
        <DialogFrameContext value={frame}>
          <DialogErrorBoundary>{children}</DialogErrorBoundary>
        </DialogFrameContext>
      </NavStack>
      {confirmation}
    </ModalSurface>
  );
}

/** Lists the modal while it is open, so that dialogs can stack on it. Returns the size that they grow it to. */
function useOpenModal(open: boolean, size: DialogSize, host: NavStackHost): DialogSize {
  const [requests, setRequests] = useState<readonly Readonly<{ size: DialogSize }>[]>([]);

  useLayoutEffect(() => {
    if (!open) return;
    function grow(to: DialogSize) {
      const request = { size: to };
      setRequests((all) => [...all, request]);
      return () => setRequests((all) => all.filter((each) => each !== request));
    }
    const entry = { size, host, grow };
    openModals.set([...openModals.getSnapshot(), entry]);
    return () => openModals.set(openModals.getSnapshot().filter((each) => each !== entry));
  }, [open, size, host]);

  return requests.reduce((largest, request) => largerSize(largest, request.size), size);
}
