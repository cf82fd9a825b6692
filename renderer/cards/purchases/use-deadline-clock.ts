import { useClock } from "@/renderer/platform/localization/use-clock";

const MINUTE_MS = 60_000;

/** The time, as often as a countdown to the deadline needs it. Without a deadline it stands still. */
export function useDeadlineClock(deadline: number | undefined): number {
  const isLastMinute = (deadline ?? 0) - Date.now() <= MINUTE_MS;
  return useClock({ stepMs: isLastMinute ? 1000 : MINUTE_MS, until: deadline });
}
