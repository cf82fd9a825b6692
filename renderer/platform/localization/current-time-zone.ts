import { timeZoneOffset } from "./time-zone";

let known: Readonly<{ offset: number; name: string }> | undefined;

/** The time zone's name, as in "Europe/Lisbon". */
export function currentTimeZone(): string {
  const offset = timeZoneOffset.getSnapshot();
  if (known?.offset !== offset) known = { offset, name: readTimeZone() };
  return known.name;
}

/** Only older browsers don't tell it without a date formatter, and the first one takes longer than a frame to make. */
function readTimeZone(): string {
  return globalThis.Temporal?.Now.timeZoneId() ?? new Intl.DateTimeFormat().resolvedOptions().timeZone;
}
