import { type RefObject, useInsertionEffect, useRef } from "react";
import { useOwnerWindow } from "@/renderer/design/foundation/overlays/portal-container";
import { canTakeFocus, currentOpener, takesStrayWords } from "./focus";

/** What had the focus when `open` last turned true. */
export function useOpener(open: boolean): RefObject<Element | null> {
  const { document } = useOwnerWindow();
  const opener = useRef<Element>(null);
  // A layout effect would be too late: content that focuses itself has done so by then.
  useInsertionEffect(() => {
    if (open) opener.current = currentOpener(document);
  }, [open, document]);
  return opener;
}

/** The `finalFocus` of what covers the page. */
export function useReturnToOpener(open: boolean): () => HTMLElement | boolean {
  const opener = useOpener(open);
  const staysAway = useRef(false);
  useInsertionEffect(() => {
    staysAway.current = !open && takesStrayWords(opener.current);
  }, [open, opener]);
  return () => {
    if (staysAway.current) return false;
    // True leaves it to the primitive, which remembers what had the focus before that.
    return canTakeFocus(opener.current) ? opener.current : true;
  };
}
