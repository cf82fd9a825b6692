/*
 * Turns the hotel records of a tool result into options that are ready to show, and words their
 * amounts, notes and times. Control starts in readHotelOptions, which prepares the price, the
 * stay, the score and the rates once. Later, withRate lays a picked rate over an option, and the
 * label helpers work on the result just as on the original. Nothing here changes its input; new
 * objects are built instead.
 */
import { formatAmount } from "@/renderer/cards/kit/format-amount";
import { partyLabel, taxNote } from "@/renderer/cards/kit/travel-texts";
import { scoreFormat, type TimeFormat } from "@/renderer/platform/localization/formats";
import {
  formatLocalDays,
  localDayFormat,
  localTimeFormat,
  readLocalTime,
} from "@/renderer/platform/localization/local-time";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ToolInvocation } from "@/renderer/transcript/tools/tool-card";
import { expectedAmount, type HotelPrice, preparePrice } from "./hotel-price";
import { type HotelOptionRecord, type HotelRateRecord, hotelOptionRecords } from "./hotel-records";

type HotelStay = Readonly<{
  dates: string;
  checkIn: string;
  checkOut: string;
  nights: number;
  party: string;
}>;

export type HotelRoomRate = Omit<HotelRateRecord, "price"> &
  Readonly<{ price: HotelPrice; totalLabel: string; priceCaption: string; facts: string }>;

export type HotelOption = Omit<HotelOptionRecord, "price" | "stay" | "rating" | "rooms"> &
  Readonly<{
    price: HotelPrice | undefined;
    stay: HotelStay | undefined;
    rating: Readonly<{ label: string; reviewCount?: number; source?: string }> | undefined;
    rooms: readonly HotelRoomRate[];
    offersRoomChoice: boolean;
  }>;

export function readHotelOptions(invocation: ToolInvocation): readonly HotelOption[] {
  return hotelOptionRecords(invocation).map((record) => {
    const { price, stay, rating, rooms } = record;
    // The spread comes first so that prepared values replace the raw ones. `needsRooms` holds only
    // while no rates are there: a record that has the flag but lists two rates ends up with
    // `needsRooms` false and `offersRoomChoice` true.
    return {
      ...record,
      price: price && preparePrice(price),
      stay: stay && prepareStay(stay),
      rating: rating && { ...rating, label: scoreFormat().format(rating.score) },
      rooms: rooms.map(prepareRate),
      offersRoomChoice: rooms.length > 0,
      needsRooms: record.needsRooms && rooms.length === 0,
    };
  });
}

function prepareStay({ checkIn, checkOut, adults, children, rooms }: NonNullable<HotelOptionRecord["stay"]>) {
  // 86,400,000 is a day in milliseconds. Rounding evens out clock changes: a night of 23 hours
  // gives about 0.96 and still counts as 1.
  const nights = Math.round((Number(checkOut) - Number(checkIn)) / 86_400_000);
  // Equal or reversed days give 0 or less, and the stay is then dropped whole. averageNightLabel
  // divides by `nights` and relies on at least 1.
  if (nights < 1) return undefined;
  return {
    dates: formatLocalDays(checkIn, checkOut),
    checkIn: localDayFormat().format(checkIn),
    checkOut: localDayFormat().format(checkOut),
    nights,
    party: partyLabel([
      [adults, rendererCopy["chat.tool.hotels.adults"]],
      [children, rendererCopy["chat.tool.hotels.children"]],
      [rooms, rendererCopy["chat.tool.hotels.rooms"]],
    ]),
  };
}

function prepareRate(record: HotelRateRecord): HotelRoomRate {
  const { size, maxOccupancy: count, beds } = record;
  // Label and caption below are made from this one prepared price, so they can't disagree on
  // whether extras are in the amount.
  const price = preparePrice(record.price);
  // False where the limit is unknown, which the filter then takes out of the facts.
  const guests = count !== undefined && rendererCopy["chat.tool.hotels.max_guests"]({ count });
  return {
    ...record,
    price,
    totalLabel: totalLabelOf(price),
    priceCaption: totalNoteOf(price),
    facts: [size, guests, ...beds].filter(Boolean).join(" · "),
  };
}

/** The offer with the room that was picked for it. */
export function withRate(option: HotelOption, rate: HotelRoomRate | undefined): HotelOption {
  // Without a pick the very same object comes back, not a copy.
  if (!rate) return option;
  // The price is replaced outright, but the terms fall back: a rate without a meal plan keeps the
  // option's. The other fields, `rooms` among them, are untouched, so the choice of rooms stays
  // complete.
  return {
    ...option,
    price: rate.price,
    mealPlan: rate.mealPlan ?? option.mealPlan,
    cancellationPolicy: rate.cancellationPolicy ?? option.cancellationPolicy,
  };
}

/** The same amount wherever the offer shows, so that nobody finds it dearer in its details. */
export function totalLabelOf(price: HotelPrice | undefined): string {
  // Compared with undefined below, so 0 is formatted as an amount and doesn't read as unavailable.
  const amount = expectedAmount(price);
  return price && amount !== undefined
    ? formatAmount(amount, price.currency)
    : rendererCopy["chat.tool.hotels.price_unavailable"];
}

/** What that amount holds, or what may come on top of it. */
export const totalNoteOf = (price: HotelPrice): string =>
  surchargeNoteOf(price) ?? rendererCopy["chat.tool.hotels.including_listed_extras"];

/** What may come on top of the amount. Nothing does where that holds the taxes and the listed extras. */
export function surchargeNoteOf({ withListedExtras, taxesIncluded }: HotelPrice): string | undefined {
  // No sum with extras means that the amount is the bare quote, and the taxes alone decide the
  // note. With a sum, the note goes away only where taxes are known to be included; unknown is
  // treated like not included.
  if (withListedExtras === undefined) return taxNote(taxesIncluded);
  return taxesIncluded ? undefined : rendererCopy["chat.tool.hotels.additional_fees_notice"];
}

export function averageNightLabel({ price, stay }: Pick<HotelOption, "price" | "stay">): string | undefined {
  // Spreads the expected amount, known extras included, over the nights: 250 for 3 nights is
  // 83.333…, rounded to 83.33.
  const amount = expectedAmount(price);
  if (!price || !stay || amount === undefined) return undefined;
  return rendererCopy["chat.tool.hotels.average_night"]({
    price: formatAmount(Math.round((amount / stay.nights) * 100) / 100, price.currency),
  });
}

/** The day, with the time from which or until which the room is there. */
export function dayWithTime(day: string, time: string | undefined, timeFormat: TimeFormat): string {
  // The date merely completes the text for the reader; only the clock time is shown. A time that
  // yields no clock appears as it came, and without a time the day stands alone.
  const clock = time && readLocalTime(`2000-01-01T${time}`);
  return [day, clock ? localTimeFormat.format(clock, timeFormat) : time].filter(Boolean).join(" · ");
}
