import { type FocusEvent, useLayoutEffect, useRef } from "react";

/** A notice that closes, or turns to something else, with the focus inside hands it back to where it came from. */
export function useFocusHandBack(open: boolean, id: string | undefined) {
  const ref = useRef<HTMLDivElement>(null);
  const cameFrom = useRef<HTMLElement>(undefined);

  /** Also at once, for what a press is about to open. */
  function handBack(): void {
    const notice = ref.current;
    const from = cameFrom.current;
    if (!notice || !from) return;
    cameFrom.current = undefined;
    const { activeElement, body } = notice.ownerDocument;
    if (activeElement === body || notice.contains(activeElement)) from.focus({ preventScroll: true });
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: another id has taken the buttons away
  useLayoutEffect(() => {
    // Where the buttons are gone already, the focus has fallen to the body.
    const { activeElement, body } = ref.current?.ownerDocument ?? document;
    if (!open || activeElement === body) handBack();
  }, [open, id]);

  const onFocus = ({ currentTarget, relatedTarget }: FocusEvent<HTMLElement>) => {
    if (relatedTarget instanceof HTMLElement && !currentTarget.contains(relatedTarget))
      cameFrom.current = relatedTarget;
  };
  // Whoever moves on by themselves wants nothing back.
  const onBlur = ({ currentTarget, relatedTarget }: FocusEvent<HTMLElement>) => {
    if (relatedTarget instanceof HTMLElement && !currentTarget.contains(relatedTarget))
      cameFrom.current = undefined;
  };
  return { handBack, notice: { ref, onFocus, onBlur } };
}
