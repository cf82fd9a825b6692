import { useEffect, useState } from "react";
import { subscribeWindowReturn } from "@/renderer/platform/page-attention";

const TICK_MS = 60_000;

/** The time, at most a minute old, and never that of a day which has ended. */
export function useDayClock(): Date {
  const [now, setNow] = useState(() => new Date());

  useEffect(() => {
    const tick = () => setNow(new Date());
    const midnight = new Date(now.getFullYear(), now.getMonth(), now.getDate() + 1);
    const timer = setTimeout(tick, Math.min(TICK_MS, midnight.getTime() - Date.now()));
    // Timers stand still while the machine sleeps.
    const unsubscribe = subscribeWindowReturn(tick);
    return () => {
      clearTimeout(timer);
      unsubscribe();
    };
  }, [now]);

  return now;
}
