import { useEffect, useState } from "react";

const REST_MS = 500;

/** What tells of a hand on its way. One that brings a file moves no pointer. */
const MOVES = ["pointermove", "dragover", "wheel"] as const;
let movedAt = Number.NEGATIVE_INFINITY;
const noteMove = () => {
  movedAt = performance.now();
};

/**
 * What comes by itself, often, and moves much of the window, as it may show now: a hand on its way would meet something else,
 * so it waits until that has rested for `restMs`. What changes together with `asked` is the person's own wish, and shows at
 * once.
 */
export function useStillChange<Value>(latest: Value, asked?: unknown, restMs = REST_MS): Value {
  useEffect(() => {
    // The same listener counts once, however many ask for it.
    for (const type of MOVES) addEventListener(type, noteMove, { capture: true, passive: true });
  }, []);
  const [shown, setShown] = useState({ value: latest, asked });
  const isAsked = !Object.is(asked, shown.asked);
  if (isAsked) setShown({ value: latest, asked });
  const value = isAsked ? latest : shown.value;

  useEffect(() => {
    if (Object.is(value, latest)) return undefined;
    let timer: ReturnType<typeof setTimeout>;
    const showAtRest = () => {
      const restsIn = movedAt + restMs - performance.now();
      if (restsIn > 0) timer = setTimeout(showAtRest, restsIn);
      else setShown({ value: latest, asked });
    };
    showAtRest();
    return () => clearTimeout(timer);
  }, [value, latest, asked, restMs]);
  return value;
}
