import type { RouterHistory } from "@tanstack/react-router";
import { firstIndex, pathAt } from "@/renderer/pages/window-context/go-back";
import { leadTypingTo } from "@/renderer/platform/typing-ahead";
import { rowIdAt } from "@/renderer/threads/messages-row-id";

/**
 * Steps through the window's history. The browser takes its time for a step, and drops one back to where it still is: that
 * waits for the one before it.
 */
export function createHistorySteps(history: RouterHistory): (step: -1 | 1) => void {
  /** The index of the entry to which the person is on their way. */
  let goal: number | undefined;
  let first = 0;

  const walkTo = (index: number) => {
    goal = index;
    const end = () => {
      const next = goal;
      goal = undefined;
      // A page that holds what is unsaved stays, and so does whoever has opened another one meanwhile.
      const hasArrived = history.location.pathname === pathAt(index);
      if (hasArrived && next !== undefined && next !== index) walkTo(next);
    };
    // The router hears of the step only after this.
    const endSoon = () => setTimeout(end);
    const { finished } = navigation.traverseTo(navigation.entries()[index]?.key ?? "");
    Promise.resolve(finished).then(endSoon, endSoon);
  };

  return (step) => {
    const current = navigation.currentEntry?.index ?? 0;
    if (goal === undefined) first = firstIndex(history);
    const from = goal ?? current;
    const next = pathAt(from + step);
    if (next === undefined || from + step < first) return;
    // A step on the same page leaves the focus where it is.
    if (next !== pathAt(from)) leadTypingTo(rowIdAt(next));
    if (goal === undefined) walkTo(from + step);
    else goal = from + step;
  };
}
