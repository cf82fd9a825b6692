import type { SyntheticEvent } from "react";

/** React hands an element the events of the popups and dialogs declared in it, although they stand elsewhere. */
export function isFromPortal({ currentTarget, target }: SyntheticEvent): boolean {
  return !currentTarget.contains(target as Node);
}
