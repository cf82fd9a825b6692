import { type FocusEvent, useRef } from "react";
import { TEXT_FIELD } from "@/renderer/platform/message-field";
import { focusElement } from "./focus";

/**
 * For a surface with a form. A press beside its field, perhaps only to bring the window forward, leaves the keys there, unless
 * it has selected text.
 */
export function useKeysStay() {
  const field = useRef<HTMLElement>(null);
  return {
    onBlur({ target }: FocusEvent<HTMLElement>) {
      if (target.matches(TEXT_FIELD)) field.current = target;
    },
    onClick() {
      const isBeside = document.activeElement?.contains(field.current);
      if (isBeside && getSelection()?.isCollapsed) focusElement(field.current);
    },
  };
}
