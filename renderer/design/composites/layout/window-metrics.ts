import { useSyncExternalStore } from "react";

export function useWindowWidth(): number {
  return useSyncExternalStore(onResize, () => window.innerWidth);
}

/** The height in pixels that the window's own controls take at its top. */
export function useWindowInsetTop(): number {
  return useSyncExternalStore(onRootStyleChange, readInsetTop);
}

function onResize(listener: () => void) {
  window.addEventListener("resize", listener);
  return () => window.removeEventListener("resize", listener);
}

function onRootStyleChange(listener: () => void) {
  const observer = new MutationObserver(listener);
  observer.observe(document.documentElement, { attributeFilter: ["style"] });
  return () => observer.disconnect();
}

/** Runs at every render, so it reads the inline style: asking for the computed one would restyle the page first. */
function readInsetTop(): number {
  return Number.parseFloat(document.documentElement.style.getPropertyValue("--window-inset-top")) || 0;
}
