import { type RouterHistory, useRouter } from "@tanstack/react-router";
import { type ReactNode, useMemo } from "react";
import {
  createPageHolds,
  type HoldPage,
  HoldPageContext,
} from "@/renderer/design/composites/dialogs/page-hold";
import { isPageCovered } from "@/renderer/design/foundation/overlays/page-covers";

/** Has what the open page holds unsaved ask before the router leads to another one, wherever the wish came from. */
export function HoldOpenPage({ children }: Readonly<{ children: ReactNode }>) {
  const { history } = useRouter();
  const holdPage = useMemo(() => holdIn(history), [history]);
  return <HoldPageContext value={holdPage}>{children}</HoldPageContext>;
}

function holdIn(history: RouterHistory): HoldPage {
  const holds = createPageHolds();
  let unblock: (() => void) | undefined;

  const block = () =>
    history.block({
      // It would keep the window from being closed, and say nothing.
      enableBeforeUnload: false,
      blockerFn({ currentLocation, nextLocation, action }) {
        if (currentLocation.pathname === nextLocation.pathname) return false;
        // A browser's own Back is for what lies on top, and leaves the page where it is.
        if (isPageCovered() && action !== "PUSH" && action !== "REPLACE") return false;
        const { href, state } = nextLocation;
        const steps = state.__TSR_index - currentLocation.state.__TSR_index;
        holds.ask(() => {
          if (action === "PUSH") history.push(href, state);
          else if (action === "REPLACE") history.replace(href, state);
          else history.go(steps);
        });
        return true;
      },
    });

  return (ask) => {
    const letGo = holds.hold(ask);
    unblock ??= block();
    return () => {
      letGo();
      if (holds.isHeld()) return;
      unblock?.();
      unblock = undefined;
    };
  };
}
