import type { Observable } from "@/renderer/platform/state/observable";
import { watchClock } from "./watch-clock";

/** The name of the computer's time zone, as in "Europe/Lisbon". People travel. */
export const timeZone: Observable<string> = {
  getSnapshot: () => globalThis.Temporal?.Now.timeZoneId() ?? readByFormatter(),
  subscribe: (listener) => watchClock((now) => now + 60_000, listener),
};

let known: Readonly<{ offsets: string; name: string }> | undefined;

/** Older browsers tell it only through a date formatter, and the first one takes longer than a frame to make. */
function readByFormatter(): string {
  const now = new Date();
  // Two zones can share their time for half a year.
  const moments = [now, new Date(now.getFullYear(), 0), new Date(now.getFullYear(), 6)];
  const offsets = moments.map((moment) => moment.getTimezoneOffset()).join();
  if (known?.offsets !== offsets)
    known = { offsets, name: new Intl.DateTimeFormat().resolvedOptions().timeZone };
  return known.name;
}
