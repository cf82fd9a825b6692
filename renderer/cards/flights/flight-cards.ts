/*
 * Ties the flight tools to their cards, with one entry for options and one for bookings. The
 * components load through dynamic imports, while the record readers are imported directly, so
 * `showsContent` can judge an invocation without them.
 */
import { cardOnDemand } from "@/renderer/cards/kit/card-on-demand";
import { createPageReturnTracker } from "@/renderer/cards/kit/page-return";
import { bookingSnapshot } from "@/renderer/cards/kit/travel-fields";
import type { ToolCardEntry } from "@/renderer/transcript/tools/tool-card";
import { flightOptionRecords, flightReservationRecords } from "./flight-records";
import type { FlightPaymentHost } from "./use-flight-payment";

/** Flights to choose from. */
export function flightOptionCards(): ToolCardEntry {
  return {
    toolNames: ["search_flights"],
    Card: cardOnDemand(() => import("./flight-options-card"), "FlightOptionsCard"),
    showsContent: (invocation) => flightOptionRecords(invocation).length > 0,
  };
}

/** Flights as they are booked and paid. `signal` ends with the account's session. */
export function flightCheckoutCards({
  signal,
  ...host
}: FlightPaymentHost & Readonly<{ signal: AbortSignal }>): ToolCardEntry {
  // Each call makes one tracker, which the cards of this entry share. `signal` goes to the tracker
  // alone and stays out of `host`.
  return {
    toolNames: ["prepare_flight_booking", "get_flight_booking", "list_flight_bookings"],
    Card: cardOnDemand(() => import("./flight-reservation-card"), "FlightReservationCard", {
      host,
      returns: createPageReturnTracker(signal),
    }),
    showsContent: (invocation) => flightReservationRecords(invocation).length > 0,
    // Reads the same records as `showsContent`, so both judge the same bookings.
    snapshot: (invocation) => bookingSnapshot(flightReservationRecords(invocation)),
  };
}
