import type { KeyboardEvent } from "react";
import { isComposing } from "@/renderer/platform/localization/is-composing";
import { isFromPortal } from "./is-from-portal";

/** During a composition, Escape belongs to the input method. */
export function isEscape(event: KeyboardEvent): boolean {
  return event.key === "Escape" && !isComposing(event.nativeEvent);
}

/** An Escape that nothing inside the element has used, and that is meant for no popup or dialog over it. */
export function isOwnEscape(event: KeyboardEvent): boolean {
  if (!isEscape(event) || event.nativeEvent.defaultPrevented || isFromPortal(event)) return false;
  // A dialog that has just opened takes the focus a frame later, and until then its keys arrive here.
  return !event.currentTarget.closest("[aria-hidden=true]");
}

/** For a search field, which the browser empties at every Escape. */
export function keepComposition(event: KeyboardEvent): void {
  if (event.key === "Escape" && isComposing(event.nativeEvent)) event.preventDefault();
}

type OpenChange = Readonly<{ reason: string; event: Event; cancel(): void }>;

/** An open-change handler that leaves the popup open when something in it has already used the Escape. */
export function unlessEscapeWasUsed<Details extends OpenChange>(
  onOpenChange: (open: boolean, details: Details) => void,
) {
  return (open: boolean, details: Details) => {
    if (details.reason === "escape-key" && details.event.defaultPrevented) details.cancel();
    else onOpenChange(open, details);
  };
}
