import { useCallback, useEffect, useRef, useState } from "react";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";

type Stay = Readonly<{
  /** Whether somebody has had it in sight for a moment. */
  hasStayed: Observable<boolean>;
  /** Something else is to be seen there now. */
  arrive(): void;
}>;

const PASSING_MS = 300;

/**
 * For what counts as read once it is seen. Whoever goes on sooner was on their way elsewhere, and has read nothing: past this
 * chat to another, or with a notification, which brings the window to the front before it leads to its own chat.
 */
export function useStay(isInSight: Observable<boolean>): Stay {
  const [hasStayed] = useState(() => createObservableValue(false));
  const passing = useRef(0);
  const arrive = useCallback(() => {
    hasStayed.set(false);
    clearTimeout(passing.current);
    if (isInSight.getSnapshot()) passing.current = window.setTimeout(hasStayed.set, PASSING_MS, true);
  }, [hasStayed, isInSight]);
  useEffect(() => {
    arrive();
    const stop = isInSight.subscribe(arrive);
    return () => {
      stop();
      clearTimeout(passing.current);
    };
  }, [arrive, isInSight]);
  return { hasStayed, arrive };
}
