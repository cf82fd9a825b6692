import { useCallback, useInsertionEffect, useRef } from "react";

/** One function for the component's life that always runs the latest `callback`. Not to be called while rendering. */
export function useStableCallback<Args extends unknown[], Result>(
  callback: (...args: Args) => Result,
): (...args: Args) => Result {
  const latest = useRef(callback);
  // Before every layout effect, also those of children.
  useInsertionEffect(() => {
    latest.current = callback;
  });
  return useCallback((...args) => latest.current(...args), []);
}
