import { type FocusEvent, type KeyboardEvent, type PointerEvent, useEffect, useRef } from "react";

export const HOVER_PREFETCH_DELAY_MS = 100;

/** Handlers for a link or button that prepare what it leads to once the person seems about to press it. */
export function useHoverPrefetch(onPrepare: (() => void) | undefined) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  if (!onPrepare) return undefined;

  const cancel = () => clearTimeout(timer.current);
  const prepareSoon = () => {
    cancel();
    timer.current = setTimeout(onPrepare, HOVER_PREFETCH_DELAY_MS);
  };
  const prepareNow = () => {
    cancel();
    onPrepare();
  };

  return {
    onPointerEnter: prepareSoon,
    onPointerLeave: cancel,
    onBlur: cancel,
    onFocus({ currentTarget }: FocusEvent) {
      if (currentTarget.matches(":focus-visible")) prepareSoon();
    },
    onPointerDown({ button, ctrlKey }: PointerEvent) {
      // With Control, a Mac's primary button opens the menu.
      if (button === 0 && !ctrlKey) prepareNow();
      else cancel();
    },
    onKeyDown({ key }: KeyboardEvent) {
      if (key === "Enter") prepareNow();
    },
  };
}
