import { type RefObject, useLayoutEffect } from "react";
import { canTakeFocus, focusElement } from "@/renderer/design/composites/dialogs/focus";

/**
 * What had the focus may stay locked with the choice that failed. The search then takes it, from where Enter tries
 * again.
 */
export function useFocusAfterFailure(
  error: string | undefined,
  search: RefObject<HTMLInputElement | null>,
): void {
  useLayoutEffect(() => {
    const { activeElement } = document;
    // While its field is disabled, what lies around it may have the focus.
    const isFree = !canTakeFocus(activeElement) || activeElement.contains(search.current);
    if (error !== undefined && isFree) focusElement(search.current);
  }, [error, search]);
}
