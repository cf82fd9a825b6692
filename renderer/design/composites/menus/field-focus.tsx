import { type RefObject, useLayoutEffect } from "react";

/**
 * Puts the focus into a popup's first field at once: the primitive waits for a frame, in which a hurried person's first
 * letters would go elsewhere.
 */
export function FieldFocus({ popup }: Readonly<{ popup: RefObject<HTMLElement | null> }>) {
  useLayoutEffect(() => {
    const field = popup.current?.querySelector<HTMLInputElement>("input:read-write, textarea:read-write");
    field?.focus({ preventScroll: true });
    field?.setSelectionRange(field.value.length, field.value.length);
  }, [popup]);
  return null;
}
