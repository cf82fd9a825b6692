import { useLayoutEffect, useRef } from "react";

/** The value, or the last one while there is none, so that what closes keeps its content to the end. */
export function useLastDefined<Value>(value: Value | null | undefined): Value | undefined {
  // Not state: a value that each render makes anew would then never stop rendering.
  const last = useRef<Value>(undefined);
  const shown = value ?? last.current;
  useLayoutEffect(() => {
    last.current = shown;
  });
  return shown;
}
