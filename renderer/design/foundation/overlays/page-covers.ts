import { useLayoutEffect } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { createObservableValue } from "@/renderer/platform/state/observable";

/** Something modal, such as a dialog. Asked to leave, it may first ask the person, or stay. */
type Cover = Readonly<{ leave(): void; fillsWindow: boolean }>;

/** The top one is last. */
const covers = /* @__PURE__ */ createObservableValue<readonly Cover[]>([]);
const PATIENCE_MS = 5000;
let waiting: { readonly unasked: Set<Cover>; run(): void } | undefined;

/** Whether something modal hides what the page shows. A menu or a question over it doesn't. */
export const isPageCovered = (): boolean => covers.getSnapshot().length > 0;
/** Whether nothing of the page is in sight. */
export const isPageHidden = (): boolean => covers.getSnapshot().some(({ fillsWindow }) => fillsWindow);
export const subscribePageCovers = covers.subscribe;

/** Asks whatever covers the page to leave, from the top, and runs `show` once all of it has. */
export function uncoverPage(show: () => void): void {
  waiting = { unasked: new Set(covers.getSnapshot()), run: show };
  proceed();
}

/** The person would rather stay: what was to show doesn't follow them when they leave later. */
export function stayCovered(): void {
  waiting = undefined;
}

/** The top one is busy. If it is done soon, it still makes way, and by later than that nobody expects it. */
export function staysBusy(): void {
  const wish = waiting;
  setTimeout(() => {
    if (waiting === wish) waiting = undefined;
  }, PATIENCE_MS);
}

/** While true, the page is covered by what `leave` closes. */
export function useCoversPage(open: boolean, leave: () => void, fillsWindow = false): void {
  const stableLeave = useStableCallback(leave);
  useLayoutEffect(() => {
    if (!open) return undefined;
    const cover = { leave: stableLeave, fillsWindow };
    covers.set([...covers.getSnapshot(), cover]);
    // Whoever goes on to something else stays there.
    waiting = undefined;
    return () => {
      covers.set(covers.getSnapshot().filter((each) => each !== cover));
      // At the end of this commit, React puts the focus back to where it was.
      queueMicrotask(proceed);
    };
  }, [open, stableLeave, fillsWindow]);
}

function proceed(): void {
  if (!waiting) return;
  const { unasked, run } = waiting;
  const top = covers.getSnapshot().at(-1);
  if (top) {
    if (unasked.delete(top)) top.leave();
    return;
  }
  waiting = undefined;
  run();
}
