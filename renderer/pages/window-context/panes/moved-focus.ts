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
    const { history } = router;
    let { pathname } = history.location;
    watch.begin();
    const stopFollowing = history.subscribe(({ location, action }) => {
      const isSamePage = location.pathname === pathname;
      pathname = location.pathname;
      // With a replacement the client leads on by itself, as from an empty window to the first chat.
      if (!isSamePage && action.type !== "REPLACE") watch.begin();
    });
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
  let start: WeakRef<Element> | undefined;
  // Without a press the focus was moved by the client, as when a dialog closes.
  let hasPressed = false;
  return {
    begin(): void {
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
