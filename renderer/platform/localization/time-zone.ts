import type { Observable } from "@/renderer/platform/state/observable";
import { watchClock } from "./watch-clock";

/** The computer's distance from universal time. People travel, and clocks change twice a year. */
export const timeZoneOffset: Observable<number> = {
  getSnapshot: () => new Date().getTimezoneOffset(),
  subscribe: (listener) => watchClock((now) => now + 60_000, listener),
};
