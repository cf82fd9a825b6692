import { createContext } from "react";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";

/** Asks the person, and runs `leave` once they have given up what they wrote. */
type AskToLeave = (leave: () => void) => void;

/** Has whatever would take a page away ask first. Returns the end of the hold. */
export type HoldPage = (ask: AskToLeave) => () => void;

const held = /* @__PURE__ */ createObservableValue(0);

/** How many open surfaces hold what would be lost with the window's page. */
export const heldSurfaces: Observable<number> = held;

/** Returns the end of it. */
export function countHeldSurface(): () => void {
  held.set(held.getSnapshot() + 1);
  return () => held.set(held.getSnapshot() - 1);
}

/** Set where another page takes away what is declared here. */
export const HoldPageContext = createContext<HoldPage>(() => () => {});

export type PageHolds = Readonly<{
  hold: HoldPage;
  /** Runs `leave` once everybody who holds has asked. What was written last lies on top, and asks first. */
  ask: AskToLeave;
  isHeld(): boolean;
}>;

export function createPageHolds(): PageHolds {
  const asks: AskToLeave[] = [];
  function ask(leave: () => void): void {
    const top = asks.at(-1);
    if (top) top(() => ask(leave));
    else leave();
  }
  return {
    hold(ask) {
      asks.push(ask);
      return () => void asks.splice(asks.indexOf(ask), 1);
    },
    ask,
    isHeld: () => asks.length > 0,
  };
}
