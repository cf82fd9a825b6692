import type { SyntheticEvent } from "react";

/**
 * React hands an element the events of the popups and dialogs declared in it, although they stand elsewhere. It does
 * so twice, since Base UI portals into a node that is itself portalled: a handler that acts on one must stop it.
 */
export function isFromPortal({ currentTarget, target }: SyntheticEvent): boolean {
  return !currentTarget.contains(target as Node);
}
