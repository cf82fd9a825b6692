import { type FocusEvent, type RefObject, useCallback, useMemo, useRef, useState } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { staysBusy } from "@/renderer/design/foundation/overlays/page-covers";
import { unclearChanges } from "@/renderer/platform/api/settle-change";
import { useStore } from "@/renderer/platform/state/use-store";
import type { DialogFrame } from "./dialog-frame-context";
import { firstFocusableIn } from "./focus";
import { createPageHolds } from "./page-hold";
import { type LeaveRules, useDiscardConfirmation } from "./use-discard-confirmation";
import { useHolds } from "./use-holds";
import { useSubmitShortcut } from "./use-submit-shortcut";

/** What dialogs, sheets and pages all take. */
export type FrameProps = Readonly<{
  /** False refuses every request to close. */
  dismissible?: boolean;
  /** Closing asks first. */
  unsaved?: boolean;
  onDiscard?(): void;
  /**
   * What is written there is kept without a question. A press beside it doesn't close it, since the rest of a password would
   * go to the chat behind.
   */
  isFilledIn?: boolean;
  /** By default the first control of the content. */
  initialFocus?: RefObject<HTMLElement | null>;
}>;

type Options = FrameProps &
  Omit<LeaveRules, "leave"> &
  Readonly<{
    onOpenChange(open: boolean): void;
    hasBack?: boolean;
    isColumn?: boolean;
    /** The `holdBusy` of the surface around: it is busy for as long as this one is. */
    holdAround?(): () => void;
  }>;

/** The rules by which every dialog-like surface is entered, submitted and left. */
export function useDialogFrame(options: Options) {
  const { onOpenChange, initialFocus, hasBack = false, isColumn = false, holdAround } = options;
  const ref = useRef<HTMLDivElement>(null);
  const lastField = useRef<HTMLElement>(null);
  const [isBusy, holdBusy] = useHolds(holdAround);
  const [isUnsaved, holdUnsaved] = useHolds();
  const [isKept, holdKept] = useHolds();
  const { registerSubmit, onKeyDownCapture } = useSubmitShortcut();

  // Nobody is held until the network is back.
  const isUnclear = useStore(unclearChanges) > 0;
  const dismissible = isUnclear || ((options.dismissible ?? true) && !isBusy);
  const isLostWithPage = options.unsaved || isUnsaved;
  const unsaved = isLostWithPage || isKept;
  const leave = useStableCallback(() => onOpenChange(false));
  const rules = { ...options, dismissible, unsaved, isLostWithPage, lastField, leave };
  const { request: askToLeave, confirmation } = useDiscardConfirmation(rules);
  const [pages] = useState(createPageHolds);
  const request = useStableCallback((then: () => void) => {
    if (dismissible) pages.ask(() => askToLeave(then));
    else staysBusy();
  });
  const close = useCallback(() => request(leave), [request, leave]);
  const change = (open: boolean) => (open ? onOpenChange(true) : close());

  const frame = useMemo<DialogFrame>(
    () => ({
      isDialog: true,
      hasBack,
      isColumn,
      dismissible,
      close,
      request,
      registerSubmit,
      holdUnsaved: (isKept) => (isKept ? holdKept() : holdUnsaved()),
      holdPage: pages.hold,
      holdBusy,
    }),
    [hasBack, isColumn, dismissible, close, request, registerSubmit, holdUnsaved, holdKept, pages, holdBusy],
  );
  const popup = {
    ref,
    initialFocus: () => initialFocus?.current ?? firstFocusableIn(ref.current),
    onKeyDownCapture,
    onFocusCapture({ target }: FocusEvent<HTMLElement>) {
      if (target.matches(":read-write")) lastField.current = target;
    },
  };
  return { change, request, confirmation, dismissible, frame, popup };
}
