/*
 * Describes what an offer card may hold and reads the cards out of an invocation. The schemas
 * build on each other, from prices and facts up to the whole card, and the types are inferred from
 * them. Reading is lenient towards parts and strict about the core: a fact that doesn't fit is
 * left out, while a card without a usable link or offer is dropped whole.
 */
import * as z from "zod/mini";
import {
  currency,
  link,
  optionalWords,
  picture,
  readableOf,
  recordsIn,
} from "@/renderer/cards/kit/lenient-fields";
import { localDay } from "@/renderer/cards/kit/travel-fields";
import { count, id, time } from "@/renderer/chat/wire/fields";
import { orAbsent, wireRecord } from "@/renderer/platform/api/wire-schemas";
import { readLocalTime } from "@/renderer/platform/localization/local-time";

/**
 * An amount of 1500 in USD, with every as { unit: "month", count: 3 }, is $15 every 3 months.
 * Without a count it is every single month.
 */
const priceSchema = wireRecord({
  /** In the currency's smallest unit. */
  amountMinor: z.int(),
  currency,
  /** A price that comes again. */
  every: z.optional(
    wireRecord({ unit: z.enum(["day", "week", "month", "year"]), count: z._default(count, 1) }),
  ),
});

/** As written, since that tells the clock at the place. */
const eventTime = z.string().check(z.refine(readLocalTime));
const segmentSchema = wireRecord({ origin: id, destination: id, carrier: id, departsAt: eventTime });
/**
 * The default is a function, so each itinerary gets an empty array of its own.
 */
const segments = z._default(z.array(segmentSchema), () => []);

/**
 * The literal type tells the kinds apart. An entry of another kind, or with a wrong field, matches
 * none and is left out alone. A new kind needs a member here before offerDetails can see it.
 */
const factSchema = z.union([
  wireRecord({ type: z.literal("text"), text: id }),
  wireRecord({ type: z.literal("delivery"), text: id }),
  wireRecord({ type: z.literal("facts"), items: z.array(wireRecord({ label: id, value: id })) }),
  wireRecord({ type: z.literal("tags"), items: z.array(id) }),
  wireRecord({
    type: z.literal("rating"),
    score: z.number(),
    scale: z.number(),
    source: id,
    count: z.optional(count),
  }),
  wireRecord({ type: z.literal("reviews"), items: z.array(wireRecord({ text: id })) }),
  wireRecord({
    type: z.literal("schedule"),
    startsAt: eventTime,
    endsAt: orAbsent(eventTime),
    venue: z.optional(z.string()),
  }),
  wireRecord({ type: z.literal("location"), address: id }),
  wireRecord({ type: z.literal("policy"), text: id }),
  wireRecord({
    type: z.literal("stay"),
    checkIn: localDay,
    checkOut: localDay,
    adults: count,
    children: z._default(count, 0),
    rooms: count,
  }),
  wireRecord({ type: z.literal("itinerary"), outbound: segments, inbound: segments }),
  wireRecord({ type: z.literal("visit"), at: eventTime, partySize: count }),
]);

/**
 * An offer without a price is still an offer.
 */
const offerSchema = wireRecord({ id, name: id, price: orAbsent(priceSchema) });

/**
 * The minimum is checked on the offers that could be read, so a card whose offers all fail goes as
 * well.
 */
const offerCardSchema = wireRecord({
  id,
  title: id,
  /** Stands in place of the seller. */
  subtitle: optionalWords,
  seller: optionalWords,
  images: readableOf("offer.images", picture),
  url: link,
  observedAt: orAbsent(time),
  offers: readableOf("offer.offers", offerSchema).check(z.minLength(1)),
  facts: readableOf("offer.facts", factSchema),
});

export type OfferFact = z.infer<typeof factSchema>;
export type Offer = z.infer<typeof offerSchema>;
export type OfferCard = z.infer<typeof offerCardSchema>;

export const readOfferCards = recordsIn("offer_cards", offerCardSchema);
