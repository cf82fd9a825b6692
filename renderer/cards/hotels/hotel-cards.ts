/*
 * Ties the hotel tools to the cards that show their results: search and room lookups to the
 * options card, bookings to the reservations card. Both entries read records out of the invocation
 * to decide whether there is anything to show, while the card modules themselves sit behind
 * dynamic imports.
 */
import { cardOnDemand } from "@/renderer/cards/kit/card-on-demand";
import { bookingSnapshot } from "@/renderer/cards/kit/travel-fields";
import type { HostSharing } from "@/renderer/platform/host/host";
import type { ToolCardEntry } from "@/renderer/transcript/tools/tool-card";
import { hotelOptionRecords, hotelReservationRecords } from "./hotel-records";

/** Missing where the platform shares no texts. */
export type TextShare = Readonly<{ share: HostSharing["shareText"] }>;

export const hotelCards: ToolCardEntry = {
  toolNames: ["search_hotels", "get_hotel_rooms"],
  Card: cardOnDemand(() => import("./hotel-options-card"), "HotelOptionsCard"),
  showsContent: (invocation) => hotelOptionRecords(invocation).length > 0,
};

/**
 * A function because this card is handed `share`, which may be undefined; the options entry takes
 * nothing and can be a constant.
 */
export function hotelReservationCards(share: TextShare["share"]): ToolCardEntry {
  return {
    toolNames: ["book_hotel", "get_hotel_booking", "list_hotel_bookings", "cancel_hotel_booking"],
    Card: cardOnDemand(() => import("./hotel-reservations-card"), "HotelReservationsCard", { share }),
    showsContent: (invocation) => hotelReservationRecords(invocation).length > 0,
    snapshot: (invocation) => bookingSnapshot(hotelReservationRecords(invocation)),
  };
}
