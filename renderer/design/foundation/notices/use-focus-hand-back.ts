import { type FocusEvent, useLayoutEffect, useRef } from "react";

/** A notice that closes, or turns to something else, with the focus inside hands it back to where it came from. */
export function useFocusHandBack(open: boolean, id: string | undefined) {
  const ref = useRef<HTMLDivElement>(null);
  const cameFrom = useRef<HTMLElement>(undefined);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another id has taken the buttons away
  useLayoutEffect(() => {
    const notice = ref.current;
    const from = cameFrom.current;
    if (!notice || !from) return;
    const { activeElement, body } = notice.ownerDocument;
    // Where the buttons are gone already, the focus has fallen to the body.
    const isLost = activeElement === body;
    if (open && !isLost) return;
    cameFrom.current = undefined;
    if (isLost || notice.contains(activeElement)) from.focus({ preventScroll: true });
  }, [open, id]);

  const onFocus = ({ currentTarget, relatedTarget }: FocusEvent<HTMLElement>) => {
    if (relatedTarget instanceof HTMLElement && !currentTarget.contains(relatedTarget))
      cameFrom.current = relatedTarget;
  };
  return { ref, onFocus };
}
