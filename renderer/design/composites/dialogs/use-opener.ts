import { type RefObject, useEffectEvent, useInsertionEffect, useLayoutEffect, useRef } from "react";
import { useOwnerWindow } from "@/renderer/design/foundation/overlays/portal-container";
import { canTakeFocus, currentOpener, focusElement, keepPlace, type Place, takesStrayWords } from "./focus";

/** What had the focus when `open` last turned true. */
export function useOpener(open: boolean): RefObject<Place> {
  const { document } = useOwnerWindow();
  const opener = useRef<Place>(() => null);
  // A layout effect would be too late: content that focuses itself has done so by then.
  useInsertionEffect(() => {
    if (open) opener.current = keepPlace(currentOpener(document));
  }, [open, document]);
  return opener;
}

/**
 * The `finalFocus` of what covers the page. Where that is the opener, it has the focus at once: while the popup fades, it
 * would take the first letters of a hurried person.
 */
export function useReturnToOpener(
  open: boolean,
  popup: RefObject<HTMLElement | null>,
  returnsFocus: () => boolean = () => true,
): () => HTMLElement | boolean {
  const opener = useOpener(open);
  const ownerWindow = useOwnerWindow();
  const staysAway = useRef(false);
  const returnFocus = useEffectEvent(() => {
    const hasFocus = popup.current?.contains(ownerWindow.document.activeElement);
    if (hasFocus && !staysAway.current && returnsFocus()) focusElement(opener.current());
  });
  useLayoutEffect(() => {
    if (open) return;
    staysAway.current = takesStrayWords(opener.current());
    // The key that has closed the popup would otherwise still write into the opener.
    const frame = ownerWindow.requestAnimationFrame(() => returnFocus());
    return () => ownerWindow.cancelAnimationFrame(frame);
  }, [open, opener, ownerWindow]);
  return () => {
    if (staysAway.current) return false;
    const place = opener.current();
    // True leaves it to the primitive, which remembers what had the focus before that.
    return canTakeFocus(place) ? place : true;
  };
}
