/*
 * Holds the ends that a status can be given and turns a chosen one into milliseconds. Labels and
 * durations stand in one table, so a new row is at once a new choice and a new member of the type.
 */
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;
const DAY_MS = 24 * HOUR_MS;

/** When a status ends, from the moment in which it is saved. Analytics hears of the values. */
export const STATUS_EXPIRIES = [
  { value: "never", label: rendererCopy["members.status.expiry.never"], duration: undefined },
  { value: "30_minutes", label: rendererCopy["members.status.expiry.half_hour"], duration: 30 * MINUTE_MS },
  { value: "1_hour", label: rendererCopy["members.status.expiry.hour"], duration: HOUR_MS },
  { value: "4_hours", label: rendererCopy["members.status.expiry.four_hours"], duration: 4 * HOUR_MS },
  { value: "1_day", label: rendererCopy["members.status.expiry.day"], duration: DAY_MS },
  { value: "1_week", label: rendererCopy["members.status.expiry.week"], duration: 7 * DAY_MS },
] as const;

export type StatusExpiry = (typeof STATUS_EXPIRIES)[number]["value"];

export const DEFAULT_EXPIRY: StatusExpiry = "1_day";

export function expiryMs(expiry: StatusExpiry): number | undefined {
  // "4_hours" gives 14,400,000. For "never" the row is found, but its duration is undefined, which
  // the caller must tell from a number.
  return STATUS_EXPIRIES.find(({ value }) => value === expiry)?.duration;
}
