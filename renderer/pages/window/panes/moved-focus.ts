import { useRouter } from "@tanstack/react-router";
import { createContext, use, useEffect, useState } from "react";

/** Whether the person has moved the focus since they went to the open screen, which may take its time to show. */
export type HasMovedFocus = () => boolean;

export const MovedFocusContext = createContext<HasMovedFocus>(() => false);

export const useMovedFocus = (): HasMovedFocus => use(MovedFocusContext);

/** For the window, since a screen whose script still loads can't watch for itself. */
export function useFocusWatch(): HasMovedFocus {
  const router = useRouter();
  const [watch] = useState(createFocusWatch);
  useEffect(() => {
    watch.begin(router.latestLocation.pathname);
    const stopFollowing = router.subscribe("onBeforeNavigate", ({ toLocation }) =>
      watch.begin(toLocation.pathname),
    );
    const listening = new AbortController();
    for (const type of ["keydown", "pointerdown"])
      addEventListener(type, watch.notePress, { capture: true, signal: listening.signal });
    return () => {
      stopFollowing();
      listening.abort();
    };
  }, [router, watch]);
  return watch.hasMoved;
}

function createFocusWatch() {
  let path: string | undefined;
  let start: WeakRef<Element> | undefined;
  // Without a press the focus was moved by the client, as when a dialog closes.
  let hasPressed = false;
  return {
    begin(nextPath: string): void {
      if (nextPath === path) return;
      path = nextPath;
      start = document.activeElement ? new WeakRef(document.activeElement) : undefined;
      hasPressed = false;
    },
    notePress(): void {
      hasPressed = true;
    },
    hasMoved(): boolean {
      const { activeElement, body } = document;
      return hasPressed && activeElement !== body && activeElement !== start?.deref();
    },
  };
}
