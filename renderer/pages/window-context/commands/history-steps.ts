import { rowIdAt } from "@/renderer/pages/window-context/use-workspace-navigation";
import { leadTypingTo } from "@/renderer/platform/typing-ahead";

/**
 * Steps through the window's history. The browser takes its time for a step, and drops one back to where it still is: that
 * waits for the one before it.
 */
export function createHistorySteps(): (step: -1 | 1) => void {
  /** The index of the entry to which the person is on their way. */
  let goal: number | undefined;

  const walkTo = (index: number) => {
    goal = index;
    const arrive = () => {
      const next = goal;
      goal = undefined;
      if (next !== undefined && next !== index) walkTo(next);
    };
    // Whoever has opened something else meanwhile stays there.
    const stay = () => {
      goal = undefined;
    };
    navigation.traverseTo(navigation.entries()[index]?.key ?? "").finished.then(arrive, stay);
  };

  return (step) => {
    const from = goal ?? navigation.currentEntry?.index ?? 0;
    const next = pathAt(from + step);
    if (next === undefined) return;
    // A step on the same page leaves the focus where it is.
    if (next !== pathAt(from)) leadTypingTo(rowIdAt(next));
    if (goal === undefined) walkTo(from + step);
    else goal = from + step;
  };
}

function pathAt(index: number): string | undefined {
  const url = navigation.entries()[index]?.url;
  return url ? new URL(url).pathname : undefined;
}
