import type { KeyboardEvent } from "react";

/** An Escape that nothing inside the element has used, and that wasn't pressed in a popup of it. */
export function isOwnEscape(event: KeyboardEvent): boolean {
  return event.key === "Escape" && !event.nativeEvent.defaultPrevented && isOwnKey(event);
}

/** React hands an element the keys of its portals too. */
export function isOwnKey(event: KeyboardEvent): boolean {
  return !event.nativeEvent.isComposing && event.currentTarget.contains(event.target as Node);
}
