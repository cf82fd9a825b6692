import type { Observable } from "@/renderer/platform/state/observable";
import { watchClock } from "./watch-clock";

const offset = () => new Date().getTimezoneOffset();

/** The computer's distance from universal time. People travel, and clocks change twice a year. */
export const timeZoneOffset: Observable<number> = {
  getSnapshot: offset,
  subscribe: (listener) => watchClock((now) => now + 60_000, listener),
};

let known: Readonly<{ offset: number; name: string }> | undefined;

/** The time zone's name, as in "Europe/Lisbon". */
export function currentTimeZone(): string {
  if (known?.offset !== offset()) known = { offset: offset(), name: readTimeZone() };
  return known.name;
}

/** Only older browsers don't tell it without a date formatter, and the first one takes longer than a frame to make. */
function readTimeZone(): string {
  return globalThis.Temporal?.Now.timeZoneId() ?? new Intl.DateTimeFormat().resolvedOptions().timeZone;
}
