import { localDayFormat, localTimeFormat, readLocalTime } from "@/renderer/cards/kit/local-time";
import { formattingLocale } from "@/renderer/platform/localization/regional-locale";
import type { RestaurantSlot } from "./restaurant-item";

type Mode = "full" | "day" | "time";

const LOCAL_TIME = /^\d{4}-\d{2}-\d{2}T\d{2}:\d{2}(?::00)?$/;

/** A time as the clock at the restaurant shows it, whatever the clock here does. Others stay as they were written. */
export function formatLocalDateTime(text: string, zone?: string, mode: Mode = "full"): string {
  const clock = LOCAL_TIME.test(text) ? readLocalTime(text) : undefined;
  if (!clock) return text;

  const day = localDayFormat().format(clock);
  if (mode === "day") return day;
  const time = [localTimeFormat().format(clock), zone && zoneNameOf(zone)].filter(Boolean).join(" ");
  return mode === "time" ? time : `${day} · ${time}`;
}

/** The days in their order, each with its times in theirs. */
export function groupSlotsByDay(
  slots: readonly RestaurantSlot[],
): readonly Readonly<{ day: string; slots: readonly RestaurantSlot[] }>[] {
  const days = new Map<string, RestaurantSlot[]>();
  for (const slot of slots.toSorted((a, b) => compareTexts(a.localDatetime, b.localDatetime))) {
    const day = formatLocalDateTime(slot.localDatetime, undefined, "day");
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
