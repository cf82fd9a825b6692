import { useEffect, useState } from "react";

/** State that is forgotten after a while, which starts anew each time that it is set. */
export function usePassingState<Value>(
  ms: number,
): readonly [Value | undefined, (value: Value | undefined) => void] {
  const [state, setState] = useState<Readonly<{ value: Value | undefined }>>();
  useEffect(() => {
    if (!state) return;
    const timer = setTimeout(() => setState(undefined), ms);
    return () => clearTimeout(timer);
  }, [state, ms]);
  return [state?.value, (value) => setState({ value })];
}
