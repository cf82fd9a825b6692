import { useRouter } from "@tanstack/react-router";
import { createContext, use, useEffect, useState } from "react";
import { isPageCovered } from "@/renderer/design/foundation/overlays/page-covers";
import { leadTypingTo, takeTypingAhead } from "@/renderer/platform/typing-ahead";
import { type PersonWatch, watchPerson } from "@/renderer/platform/watch-person";
import { rowIdAt } from "@/renderer/threads/messages-row-id";

/**
 * Whether the focus is the person's own since they went to the open screen, which may take its time to show. `wouldSend`:
 * something waits in the field that is to have it, and goes out with Enter.
 */
export type HasMovedFocus = (wouldSend?: boolean) => boolean;

export const MovedFocusContext = createContext<HasMovedFocus>(() => false);

export const useMovedFocus = (): HasMovedFocus => use(MovedFocusContext);

/** For a chat in which nobody can write: no field will come for what is typed. */
export function useNoField(rowId: string, isSo: boolean): void {
  useEffect(() => (isSo ? takeTypingAhead(rowId, () => {}) : undefined), [rowId, isSo]);
}

/** For the window, since a screen whose script still loads can't watch for itself. */
export function useFocusWatch(): HasMovedFocus {
  const router = useRouter();
  const [visit] = useState(createVisit);
  useEffect(() => {
    const { history } = router;
    let { pathname } = history.location;
    visit.start();
    return history.subscribe(({ location, action }) => {
      if (location.pathname === pathname) return;
      const isFromHome = pathname === "/";
      pathname = location.pathname;
      if (action.type === "REPLACE") return visit.leadOn(isFromHome);
      visit.begin();
      const lead = () => leadTypingTo(rowIdAt(pathname));
      // A dialog that has led here leaves at once, and one that stays has the keys.
      if (isPageCovered()) setTimeout(() => isPageCovered() || lead());
      else lead();
    });
  }, [router, visit]);
  return visit.hasMovedFocus;
}

function createVisit() {
  let inWindow: PersonWatch | undefined;
  let onScreen: PersonWatch | undefined;
  let isLedOn = false;
  /** A chat has gone from under the person, and another came up in its place. */
  let isInstead = false;
  return {
    start(): void {
      inWindow = watchPerson();
      onScreen = inWindow;
    },
    begin(): void {
      onScreen = watchPerson();
      isLedOn = false;
      isInstead = false;
    },
    /** With a replacement the client goes on by itself, as from an empty window to the first chat. */
    leadOn(isFromHome: boolean): void {
      isLedOn = true;
      isInstead = isFromHome && onScreen !== inWindow;
    },
    // Whoever goes on writing doesn't mean a chat that they haven't chosen, nor does an Enter send what lies there.
    hasMovedFocus: (wouldSend = false) =>
      Boolean(onScreen?.hasMovedFocus() || (isLedOn && inWindow?.isWriting()) || (isInstead && wouldSend)),
  };
}
