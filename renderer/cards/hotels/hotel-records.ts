// The results of the hotel tools as they arrive. These load with the registry; what cards say of them doesn't.
import * as z from "zod/mini";
import {
  currency,
  optionalLink,
  optionalWords,
  picture,
  readableOf,
  recordsIn,
} from "@/renderer/cards/kit/lenient-fields";
import { amount, localDay, optionalTime } from "@/renderer/cards/kit/travel-fields";
import { count, countOrZero, flag, id } from "@/renderer/chat/wire/fields";
import { orAbsent, wireRecord } from "@/renderer/platform/api/wire-schemas";

/**
 * Shared by options and rates, which both carry their own photos.
 */
const photos = readableOf("hotel.photos", picture);

/**
 * `included` may be absent and must not default to false, since `preparePrice` would then add the
 * fee to the total.
 */
const fees = readableOf(
  "hotel.fees",
  wireRecord({ name: id, included: orAbsent(z.boolean()), amount: orAbsent(amount) }),
);

/**
 * The total may be absent, and the cards then say that the price is unavailable. The one currency
 * holds for the total and the fees alike.
 */
const price = wireRecord({
  total: orAbsent(amount),
  currency,
  taxesIncluded: orAbsent(z.boolean()),
  fees,
});

/**
 * The price isn't optional here as it is in an option, because `prepareRate` prepares it without
 * checking whether it is there.
 */
const rateSchema = wireRecord({
  id,
  /** The room's, which other rates may share. */
  name: id,
  mealPlan: optionalWords,
  cancellationPolicy: optionalWords,
  price,
  maxOccupancy: orAbsent(count),
  size: optionalWords,
  beds: readableOf("hotel.beds", id),
  photos,
  description: optionalWords,
  amenities: readableOf("hotel.amenities", id),
  remarks: readableOf("hotel.remarks", id),
});

/**
 * A hotel may come without a price, a stay or coordinates, and the cards leave out or reword what
 * depends on them. The two flags become false when they can't be read, so a bad value there
 * doesn't cost the whole hotel.
 */
const optionSchema = wireRecord({
  id,
  name: id,
  address: optionalWords,
  location: optionalWords,
  coordinates: orAbsent(
    wireRecord({
      latitude: z.number().check(z.gte(-90), z.lte(90)),
      longitude: z.number().check(z.gte(-180), z.lte(180)),
    }),
  ),
  photos,
  // The best hotels claim seven.
  stars: orAbsent(z.int().check(z.gte(1), z.lte(7))),
  rating: orAbsent(wireRecord({ score: z.number(), reviewCount: orAbsent(count), source: optionalWords })),
  isTest: z.catch(flag, false),
  price: orAbsent(price),
  stay: orAbsent(
    wireRecord({
      checkIn: localDay,
      checkOut: localDay,
      adults: countOrZero,
      children: countOrZero,
      rooms: countOrZero,
    }),
  ),
  checkInTime: optionalWords,
  checkOutTime: optionalWords,
  reason: optionalWords,
  propertyAmenities: readableOf("hotel.property_amenities", id),
  sourceUrl: optionalLink,
  observedAt: optionalTime,
  rooms: readableOf("hotel.rooms", rateSchema),
  /** The assistant hasn't asked for them yet. */
  needsRooms: z.catch(flag, false),
  roomName: optionalWords,
  mealPlan: optionalWords,
  cancellationPolicy: optionalWords,
});

/**
 * Days, room, booking id and total aren't wrapped as absent here, unlike the optional price and
 * stay of an option. A status that isn't a string becomes an empty one, and an unreadable
 * `canCancel` becomes false, so a reservation counts as cancellable only if the result says so.
 */
const reservationSchema = wireRecord({
  id,
  hotel: id,
  location: optionalWords,
  status: z.catch(z.string(), ""),
  checkIn: localDay,
  checkOut: localDay,
  room: id,
  bookingId: id,
  confirmationCode: optionalWords,
  total: amount,
  currency,
  paymentLabel: optionalWords,
  fees,
  cancellationFee: orAbsent(amount),
  refundAmount: orAbsent(amount),
  refundNote: optionalWords,
  guests: readableOf("hotel_reservation.guests", id),
  contact: orAbsent(wireRecord({ firstName: optionalWords, lastName: optionalWords, email: optionalWords })),
  mealPlan: optionalWords,
  cancellationPolicy: optionalWords,
  amendmentStatus: optionalWords,
  supplierRemarks: optionalWords,
  checkinInstructions: optionalWords,
  canCancel: z.catch(flag, false),
  isTest: z.catch(flag, false),
});

/**
 * These types are inferred, so a change to a schema reaches the preparing code as a type error
 * where the two no longer fit.
 */
export type HotelPriceRecord = z.infer<typeof price>;
export type HotelRateRecord = z.infer<typeof rateSchema>;
export type HotelOptionRecord = z.infer<typeof optionSchema>;
export type HotelReservationRecord = z.infer<typeof reservationSchema>;

/**
 * Used by `showsContent` as well as by readHotelOptions, so whether there is something to show and
 * what the card lists rest on the same reading. A change to the schema affects both.
 */
export const hotelOptionRecords = recordsIn("options", optionSchema);
/**
 * The registry entry takes both its content check and its booking snapshot from this reader.
 */
export const hotelReservationRecords = recordsIn("reservations", reservationSchema);
