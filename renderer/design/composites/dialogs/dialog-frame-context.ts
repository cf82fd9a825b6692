import { createContext, type RefObject, use, useEffect, useLayoutEffect } from "react";
import { useNavShown } from "./nav-stack-context";
import type { HoldPage } from "./page-hold";

/** What a dialog, a sheet or a page tells its content. Holds and registrations return their end. */
export type DialogFrame = Readonly<{
  /** False in a page of a stack, also when that stack is a dialog's. */
  isDialog: boolean;
  hasBack: boolean;
  isColumn: boolean;
  dismissible: boolean;
  /** In a page: the id by which it finds its title. */
  titleId?: string;
  /** Asks the surface to close, which it may refuse. */
  close(): void;
  /** Asks as `close` does, and runs `leave` instead. */
  request(leave: () => void): void;
  registerSubmit(submit: () => void): () => void;
  /** What `isKept` outlasts the window's page. */
  holdUnsaved(isKept?: boolean): () => void;
  /** For the pages of stacks inside the surface, which go with it. */
  holdPage: HoldPage;
  holdBusy(): () => void;
}>;

const nothing = () => {};

export const DialogFrameContext = createContext<DialogFrame>({
  isDialog: false,
  hasBack: false,
  isColumn: false,
  dismissible: true,
  close: nothing,
  request: (leave) => leave(),
  registerSubmit: () => nothing,
  holdUnsaved: () => nothing,
  holdPage: () => nothing,
  holdBusy: () => nothing,
});

export function useDialogClose(): DialogFrame["close"] {
  return use(DialogFrameContext).close;
}

export function useDialogHasBack(): boolean {
  return use(DialogFrameContext).hasBack;
}

export function useDialogBusyHold(): DialogFrame["holdBusy"] {
  return use(DialogFrameContext).holdBusy;
}

/** While true, the surrounding surface can't be left. */
export function useHoldDialogBusy(isBusy: boolean): void {
  const { holdBusy } = use(DialogFrameContext);
  useEffect(() => (isBusy ? holdBusy() : undefined), [isBusy, holdBusy]);
}

/** While true, the surrounding surface asks before it is left. So does the window, unless the form is stored: `isKept`. */
export function useHoldDialogUnsaved(isUnsaved: boolean, isKept = false): void {
  const { holdUnsaved } = use(DialogFrameContext);
  useEffect(() => (isUnsaved ? holdUnsaved(isKept) : undefined), [isUnsaved, isKept, holdUnsaved]);
}

/** Makes Mod+Enter in the surrounding surface click the first button inside the element. */
export function useDialogSubmit(holder: RefObject<HTMLElement | null>, enabled = true): void {
  const { registerSubmit } = use(DialogFrameContext);
  // A dialog hears the key before the page on top of it, and must not submit the form that the page covers.
  const isLive = useNavShown() && enabled;
  useLayoutEffect(
    () => (isLive ? registerSubmit(() => holder.current?.querySelector("button")?.click()) : undefined),
    [isLive, registerSubmit, holder],
  );
}
