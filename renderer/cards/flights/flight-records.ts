// The results of the flight tools as they arrive. These load with the registry; what cards say of them doesn't.
import * as z from "zod/mini";
import { optionalLink, optionalWords, readableOf, recordsIn } from "@/renderer/cards/kit/lenient-fields";
import { optionalTime, price } from "@/renderer/cards/kit/travel-fields";
import { countOrZero, flag, id, mapped } from "@/renderer/chat/wire/fields";
import { orAbsent, wireRecord } from "@/renderer/platform/api/wire-schemas";
import { readLocalTime } from "@/renderer/platform/localization/local-time";

/** With the offset from UTC: the airport's clock tells the time, and the offset how long a flight takes. */
const MOMENT = /^\d{4}-\d{2}-\d{2}T\d{2}:\d{2}(?::\d{2}(?:\.\d+)?)?(?:Z|[+-]\d{2}:\d{2})$/;

const moment = z.pipe(
  mapped(z.string().check(z.regex(MOMENT)), (raw) => ({
    raw,
    at: new Date(raw),
    clock: readLocalTime(raw),
  })),
  z.object({ raw: z.string(), at: z.date(), clock: z.date() }),
);

const segmentSchema = wireRecord({
  origin: id,
  destination: id,
  departsAt: moment,
  arrivesAt: moment,
  airline: id,
  operatingAirline: optionalWords,
  /** Such as "TP 209". */
  name: id,
  cabin: optionalWords,
  baggage: optionalWords,
});

const journeySchema = wireRecord({
  // All of them or none: a journey without one of its flights would lead elsewhere.
  segments: z.array(segmentSchema).check(z.minLength(1)),
  selfTransfer: orAbsent(z.boolean()),
});

const fareTerms = { fareName: optionalWords, changePolicy: optionalWords, refundPolicy: optionalWords };

const optionSchema = wireRecord({
  id,
  title: id,
  reason: optionalWords,
  journeys: z.array(journeySchema).check(z.minLength(1)),
  isTest: z.catch(flag, false),
  passengers: z.catch(wireRecord({ adults: countOrZero, children: countOrZero, infants: countOrZero }), {
    adults: 1,
    children: 0,
    infants: 0,
  }),
  price: orAbsent(price),
  ...fareTerms,
  sourceUrl: optionalLink,
  observedAt: optionalTime,
  expiresAt: optionalTime,
});

const reservationSchema = wireRecord({
  /** The checkout's. */
  id: z.string().check(z.regex(/^fc_[\da-f]{32}$/)),
  status: z.catch(z.string(), ""),
  /** False once the time to pay is over. */
  paymentAvailable: orAbsent(z.boolean()),
  isTest: z.catch(flag, false),
  travelers: readableOf("flight_reservation.travelers", id),
  airlinePnr: optionalWords,
  confirmationCode: optionalWords,
  bookingReference: optionalWords,
  airlineLocators: readableOf(
    "flight_reservation.airline_locators",
    wireRecord({ airline: optionalWords, locator: optionalWords }),
  ),
  ticket: orAbsent(
    wireRecord({
      tickets: readableOf("flight_reservation.tickets", wireRecord({ number: optionalWords })),
    }),
  ),
  price: orAbsent(price),
  priceChanged: orAbsent(z.boolean()),
  flight: wireRecord({
    title: id,
    journeys: z.array(journeySchema).check(z.minLength(1)),
    ...fareTerms,
  }),
});

export type JourneyRecord = z.infer<typeof journeySchema>;
export type FlightOptionRecord = z.infer<typeof optionSchema>;
export type FlightReservationRecord = z.infer<typeof reservationSchema>;

export const flightOptionRecords = recordsIn("options", optionSchema);
export const flightReservationRecords = recordsIn("reservations", reservationSchema);
