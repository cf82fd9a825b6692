import { type RefObject, useEffect, useRef } from "react";

/**
 * Screens disable their fields while an entry is checked, and the browser takes the focus from a disabled
 * control. What lies around has it meanwhile, so that an Escape leaves that and not all of the dialog. Afterwards it
 * comes back, unless the person has moved on, so that they can correct the entry.
 */
export function useRefocusWhenEnabled(container: RefObject<HTMLElement | null>): void {
  const lastFocused = useRef<HTMLElement>(undefined);

  useEffect(() => {
    const element = container.current;
    if (!element) return;
    const remember = () => {
      lastFocused.current = element.querySelector<HTMLElement>(":focus") ?? undefined;
    };
    const forget = () => {
      if (!lastFocused.current?.matches(":disabled")) lastFocused.current = undefined;
    };
    const enabling = new MutationObserver(() => {
      const field = lastFocused.current;
      const { activeElement } = element.ownerDocument;
      if (!field) return;
      if (field.matches(":disabled")) {
        const around = element.parentElement?.closest<HTMLElement>("[tabindex]");
        if (activeElement === field) around?.focus({ preventScroll: true });
      } else if (activeElement?.contains(element)) field.focus();
      else lastFocused.current = undefined;
    });
    remember();
    element.addEventListener("focusin", remember);
    element.addEventListener("focusout", forget);
    enabling.observe(element, { subtree: true, attributeFilter: ["disabled"] });
    return () => {
      element.removeEventListener("focusin", remember);
      element.removeEventListener("focusout", forget);
      enabling.disconnect();
    };
  }, [container]);
}
