import { useClock } from "@/renderer/platform/localization/use-clock";

const MINUTE_MS = 60_000;
const COUNTDOWN_MIN = 5;

/** The minutes until the call ends, in its last five, else nothing. `view` is the window that shows them. */
export function useMinutesLeft(endsAt: number | undefined, view?: Window): number | undefined {
  const now = useClock({ stepMs: MINUTE_MS, until: endsAt, view });
  if (endsAt === undefined) return undefined;
  const left = (endsAt - now) / MINUTE_MS;
  return left <= COUNTDOWN_MIN ? left : undefined;
}
