import { useLayoutEffect, useRef } from "react";
import { focusElement, isFocusLost } from "@/renderer/design/composites/dialogs/focus";

/**
 * Keeps the focus in a list from which the person removes something. When the button is gone that they pressed for it,
 * the one that took its place gets the focus, or else `list` itself, unless the person has moved on.
 */
export function useFocusAfterRemoval<List extends HTMLElement>() {
  const list = useRef<List>(null);
  const pressed = useRef<Readonly<{ button: HTMLElement; place: number }>>(undefined);

  // Whatever takes the button away renders the list.
  useLayoutEffect(() => {
    if (!pressed.current || pressed.current.button.isConnected) return;
    if (isFocusLost(document)) focusElement(successor());
    // A question that is still closing asks where to put the focus.
    else if (!document.activeElement?.closest("[role=alertdialog]")) pressed.current = undefined;
  });

  function successor(): HTMLElement | null {
    if (!pressed.current) return null;
    const { button, place } = pressed.current;
    if (button.isConnected) return button;
    pressed.current = undefined;
    const buttons = buttonsIn(list.current);
    return buttons[place] ?? buttons.at(-1) ?? list.current;
  }

  return {
    list,
    remember(pressedButton: Element | null) {
      const buttons = buttonsIn(list.current);
      const place = buttons.indexOf(pressedButton as HTMLElement);
      const button = buttons[place];
      pressed.current = button && { button, place };
    },
    /** Of a dialog that asks before something is removed. */
    finalFocus: successor,
  };
}

function buttonsIn(list: Element | null): HTMLElement[] {
  return [...(list?.querySelectorAll<HTMLElement>("button:enabled") ?? [])];
}
