/*
 * Answers whether motion is to be reduced, from either of two sources: a mark on the root element
 * that scripts can set, or the system's media query. The answer is read afresh on each call. The
 * hook listens to both sources, so a change in either makes its component check again.
 */
import { useSyncExternalStore } from "react";
import { createEmitter } from "@/renderer/platform/state/emitter";

const forcedChanges = /* @__PURE__ */ createEmitter();
let systemQuery: MediaQueryList | undefined;

export function useReducedMotion(): boolean {
  return useSyncExternalStore(subscribe, prefersReducedMotion);
}

export function prefersReducedMotion(): boolean {
  return document.documentElement.dataset.motion === "reduced" || system().matches;
}

/** Reduces motion whatever the system says, in styles and scripts alike. */
export function forceReducedMotion(isForced: boolean): void {
  const { dataset } = document.documentElement;
  if (isForced) dataset.motion = "reduced";
  else delete dataset.motion;
  // Changing the attribute notifies no hook by itself.
  forcedChanges.emit();
}

function subscribe(listener: () => void): () => void {
  const unsubscribe = forcedChanges.subscribe(listener);
  system().addEventListener("change", listener);
  return () => {
    unsubscribe();
    system().removeEventListener("change", listener);
  };
}

function system(): MediaQueryList {
  // One query object is kept, so a listener is removed from the same object it was added to.
  systemQuery ??= matchMedia("(prefers-reduced-motion: reduce)");
  return systemQuery;
}
