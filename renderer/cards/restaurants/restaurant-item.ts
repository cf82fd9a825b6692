/*
 * Turns the raw content of a restaurant tool's result into items that the cards can draw.
 * readRestaurantItems finds the entries, checks them one by one against the schemas, gives them
 * ids and drops the slots where no table can be chosen. The other exported functions build on
 * those items: they name a booking across calls, and name the table that a reply quotes.
 */
import * as z from "zod/mini";
import { currency, optionalLink, optionalWords, readableOf } from "@/renderer/cards/kit/lenient-fields";
import { flag, id, mapped } from "@/renderer/chat/wire/fields";
import { isJsonObject, orAbsent, wireRecord } from "@/renderer/platform/api/wire-schemas";
import type { CardQuote, ToolInvocation, ToolSnapshot } from "@/renderer/transcript/tools/tool-card";

/**
 * A phone number has to be a plus sign and 7 to 15 digits, the first not zero, which suits a tel:
 * address as it stands.
 */
const restaurantSchema = wireRecord({
  id,
  name: id,
  address: optionalWords,
  phoneNumber: orAbsent(z.string().check(z.regex(/^\+[1-9]\d{6,14}$/))),
  photoUrl: optionalLink,
  url: optionalLink,
  cuisines: readableOf("restaurant.cuisines", id),
  rating: orAbsent(z.number()),
  /** Of the partner's test environment. */
  sandbox: z.catch(flag, false),
});

const restaurantSlotSchema = wireRecord({
  slotRef: id,
  policy: orAbsent(wireRecord({ type: orAbsent(z.string()) })),
  /** As the clock at the restaurant shows it. */
  localDatetime: id,
  partySize: orAbsent(z.number()),
});

const paymentSchema = wireRecord({
  /** What the booking may cost. */
  amountMinor: z.optional(z.number()),
  /** The part of it that is paid with the booking. */
  chargeNowMinor: z.optional(z.number()),
  currency: orAbsent(currency),
  /** Why the terms aren't known. */
  unavailable: optionalWords,
});

const restaurantItemSchema = wireRecord({
  restaurant: restaurantSchema,
  /** The prepared booking. */
  checkoutId: optionalWords,
  status: optionalWords,
  localDatetime: optionalWords,
  partySize: orAbsent(z.number()),
  timezone: optionalWords,
  /** The partner's own lines. */
  policy: optionalWords,
  policyText: optionalWords,
  reason: optionalWords,
  confirmationNumber: orAbsent(
    mapped(z.union([z.string(), z.number()]), (number) => String(number) || undefined),
  ),
  manageUrl: optionalLink,
  authenticationUrl: optionalLink,
  paymentUrl: optionalLink,
  cancellation: orAbsent(wireRecord({ reason: optionalWords })),
  slots: readableOf("restaurant.slots", restaurantSlotSchema),
  payment: orAbsent(paymentSchema),
});

export type Restaurant = z.infer<typeof restaurantSchema>;
export type RestaurantSlot = z.infer<typeof restaurantSlotSchema> & Readonly<{ id: string }>;
export type RestaurantPayment = z.infer<typeof paymentSchema>;
export type RestaurantItem = Omit<z.infer<typeof restaurantItemSchema>, "slots"> &
  Readonly<{ id: string; slots: readonly RestaurantSlot[] }>;

/** What was found, booked or cancelled. The same restaurant or booking counts once. */
export function readRestaurantItems({ use, result }: ToolInvocation): readonly RestaurantItem[] {
  const items = new Map<string, RestaurantItem>();
  for (const entry of entriesOf(contentOf(result?.content))) {
    // An entry that doesn't fit the schema is skipped, and the others are still read.
    const read = restaurantItemSchema.safeParse(entry).data;
    if (!read) continue;
    const { checkoutId, status, partySize } = read;
    // Call t1 with checkout c9 gives t1:c9, so two bookings at one restaurant stay two cards.
    // Without a checkout the restaurant's own id serves.
    const cardId = checkoutId ? `${use.id}:${checkoutId}` : read.restaurant.id;
    // Tables can be chosen for a ready booking, or where there is neither a status nor a checkout
    // yet. A status of confirmed, or a checkout without a status, leaves the slots empty.
    const canChoose = status === "ready" || !(status || checkoutId);
    const slots = canChoose
      ? read.slots.map((slot) => ({ ...slot, id: slot.slotRef, partySize: slot.partySize ?? partySize }))
      : [];
    // The first entry with an id wins, and the Map keeps the order in which they came.
    if (!items.has(cardId)) items.set(cardId, { ...read, id: cardId, slots });
  }
  return [...items.values()];
}

/** All results about one booking are the same card. */
export function restaurantSnapshot(invocation: ToolInvocation): ToolSnapshot | undefined {
  // A list of reservations is not one booking, so it gets no snapshot even if it holds a single
  // one.
  if (Array.isArray(contentOf(invocation.result?.content).reservations)) return undefined;
  const [item] = readRestaurantItems(invocation);
  // The key leaves out the call's id, since results of later calls about the booking have to match
  // it.
  return item?.checkoutId ? { key: item.checkoutId, terminal: item.status === "cancelled" } : undefined;
}

export function restaurantIdentity({ checkoutId, id }: RestaurantItem): string {
  return checkoutId ?? id;
}

/** Names the table too, once there is one to choose. */
export function restaurantQuoteId({ id }: RestaurantItem, slot: RestaurantSlot | undefined): string {
  return slot ? `${id}:${slot.slotRef}` : id;
}

export function restaurantQuoteOf(
  messageId: string,
  item: RestaurantItem,
  slot: RestaurantSlot | undefined,
): CardQuote {
  return { messageId, cardId: restaurantQuoteId(item, slot), preview: item.restaurant.name };
}

function contentOf(content: unknown): Record<string, unknown> {
  return isJsonObject(content) ? content : {};
}

/**
 * Found restaurants are wrapped to look like bookings, so one schema reads both. Content with
 * neither list counts as a single entry.
 */
function entriesOf(content: Record<string, unknown>): readonly unknown[] {
  const { restaurants, reservations } = content;
  if (Array.isArray(restaurants)) return restaurants.map((restaurant) => ({ restaurant }));
  return Array.isArray(reservations) ? reservations : [content];
}
