import { useEffect, useState } from "react";

const LONG_STEP_MS = 60_000;
const SHORT_STEP_MS = 1000;

/** The time, as often as a countdown to the deadline needs it. Without a deadline it stands still. */
export function useDeadlineClock(deadline: number | undefined): number {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    if (deadline === undefined) return;
    let timer: ReturnType<typeof setTimeout>;
    function tick(): void {
      const time = Date.now();
      setNow(time);
      if (deadline !== undefined && time < deadline)
        timer = setTimeout(tick, delayToNextTick(deadline - time));
    }
    tick();
    return () => clearTimeout(timer);
  }, [deadline]);
  return now;
}

/** Ticks fall on whole steps before the deadline. Those of the long ones come just after, when a minute less is left. */
function delayToNextTick(left: number): number {
  if (left <= 0) return 0;
  if (left <= LONG_STEP_MS) return left % SHORT_STEP_MS || SHORT_STEP_MS;
  return (left % LONG_STEP_MS) + 1;
}
