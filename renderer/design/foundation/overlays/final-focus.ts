import type { AlertDialog } from "@base-ui/react/alert-dialog";
import type { RefObject } from "react";

/** Where the focus goes after a popup. True leaves that to the primitive, and false leaves the focus where it is. */
export type FinalFocus = AlertDialog.Popup.Props["finalFocus"];

/**
 * Every popup that names a place for the focus names it through this: the primitive takes the focus there even out of
 * a dialog that the person has opened, or a field that they have gone to, while the popup faded.
 */
export function unlessFocusMovedOn(popup: RefObject<HTMLElement | null>, finalFocus: FinalFocus): FinalFocus {
  if (!finalFocus) return finalFocus;
  return (closeType) => {
    if (hasFocusMovedOn(popup.current)) return false;
    if (typeof finalFocus === "function") return finalFocus(closeType);
    return finalFocus === true || finalFocus.current;
  };
}

function hasFocusMovedOn(popup: HTMLElement | null): boolean {
  const focused = popup?.ownerDocument.activeElement;
  if (!popup || !focused || focused === popup.ownerDocument.body) return false;
  // It may also be in a question that closes with the popup ("Discard changes?").
  return !popup.parentElement?.contains(focused) && !focused.closest("[data-closed], [inert]");
}
