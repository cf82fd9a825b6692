import type { TimeFormat } from "@/renderer/platform/localization/formats";
import { localDayFormat, localTimeFormat, readLocalTime } from "@/renderer/platform/localization/local-time";
import { formattingLocale } from "@/renderer/platform/localization/regional-locale";
import type { RestaurantSlot } from "./restaurant-item";

const LOCAL_TIME = /^\d{4}-\d{2}-\d{2}T\d{2}:\d{2}(?::00)?$/;

// As the calendar and the clock at the restaurant show it, whatever those here do. What can't be read stays as it was
// written.

export function formatLocalDay(text: string): string {
  const clock = clockOf(text);
  return clock ? localDayFormat().format(clock) : text;
}

export function formatLocalTime(text: string, timeFormat: TimeFormat, zone?: string): string {
  const clock = clockOf(text);
  if (!clock) return text;
  return [localTimeFormat.format(clock, timeFormat), zone && zoneNameOf(zone)].filter(Boolean).join(" ");
}

export function formatLocalDateTime(text: string, timeFormat: TimeFormat, zone?: string): string {
  return clockOf(text) ? `${formatLocalDay(text)} · ${formatLocalTime(text, timeFormat, zone)}` : text;
}

function clockOf(text: string): Date | undefined {
  return LOCAL_TIME.test(text) ? readLocalTime(text) : undefined;
}

/** The days in their order, each with its times in theirs. */
export function groupSlotsByDay(
  slots: readonly RestaurantSlot[],
): readonly Readonly<{ day: string; slots: readonly RestaurantSlot[] }>[] {
  const days = new Map<string, RestaurantSlot[]>();
  for (const slot of slots.toSorted((a, b) => compareTexts(a.localDatetime, b.localDatetime))) {
    const day = formatLocalDay(slot.localDatetime);
    const known = days.get(day);
    if (known) known.push(slot);
    else days.set(day, [slot]);
  }
  return [...days].map(([day, ofDay]) => ({ day, slots: ofDay }));
}

/** The name that holds in summer and winter. */
function zoneNameOf(timeZone: string): string | undefined {
  try {
    const format = new Intl.DateTimeFormat(formattingLocale(), { timeZone, timeZoneName: "shortGeneric" });
    return format.formatToParts().find(({ type }) => type === "timeZoneName")?.value;
  } catch {
    // This platform doesn't know the zone.
    return undefined;
  }
}

function compareTexts(a: string, b: string): number {
  if (a === b) return 0;
  return a < b ? -1 : 1;
}
