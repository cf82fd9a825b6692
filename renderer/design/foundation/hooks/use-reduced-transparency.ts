/*
 * Follows the system's wish for less transparency through one media query that all callers share.
 */
import { useSyncExternalStore } from "react";

let systemQuery: MediaQueryList | undefined;

export function useReducedTransparency(): boolean {
  return useSyncExternalStore(subscribe, () => system().matches);
}

function subscribe(listener: () => void): () => void {
  system().addEventListener("change", listener);
  return () => system().removeEventListener("change", listener);
}

function system(): MediaQueryList {
  // Made at first use, so importing the module doesn't call `matchMedia`.
  systemQuery ??= matchMedia("(prefers-reduced-transparency: reduce)");
  return systemQuery;
}
