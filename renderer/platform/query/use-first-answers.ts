import { useEffect, useState } from "react";

/** On a poor line most answers take up to three seconds. */
const PATIENCE_MS = 4_000;

/**
 * True for good once a screen's first answers are there, so that none pushes away what the person is about to press. One
 * that takes long doesn't hold back the rest.
 */
export function useFirstAnswers(arePending: boolean): boolean {
  const [isReady, setReady] = useState(!arePending);
  if (!arePending && !isReady) setReady(true);
  useEffect(() => {
    if (isReady) return;
    const timer = setTimeout(() => setReady(true), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, [isReady]);
  return isReady;
}
