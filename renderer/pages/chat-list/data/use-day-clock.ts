import { useMemo } from "react";
import { useClock } from "@/renderer/platform/localization/use-clock";

/** The time, at most a minute old, and never that of a day which has ended. */
export function useDayClock(): Date {
  // Days begin with a whole minute everywhere.
  const minute = useClock({ stepMs: 60_000, since: 0 });
  return useMemo(() => new Date(minute), [minute]);
}
