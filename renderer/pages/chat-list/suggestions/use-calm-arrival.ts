import { useEffect, useState } from "react";

const CALM_MS = 500;

/**
 * Whether something that is wanted may show. It moves what lies below it, so it comes while the pointer rests: on its
 * way to a row, the pointer would meet another one. Once there, it stays for as long as it is wanted.
 */
export function useCalmArrival(isWanted: boolean): boolean {
  const [hasArrived, setArrived] = useState(false);
  if (!isWanted && hasArrived) setArrived(false);

  useEffect(() => {
    if (!isWanted) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const stop = () => {
      clearTimeout(timer);
      removeEventListener("pointermove", awaitCalm);
    };
    function awaitCalm() {
      clearTimeout(timer);
      timer = setTimeout(() => {
        stop();
        setArrived(true);
      }, CALM_MS);
    }
    addEventListener("pointermove", awaitCalm, { passive: true });
    awaitCalm();
    return stop;
  }, [isWanted]);

  return hasArrived;
}
