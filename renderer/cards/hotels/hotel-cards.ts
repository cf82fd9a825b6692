import { cardOnDemand } from "@/renderer/cards/kit/card-on-demand";
import type { HostSharing } from "@/renderer/platform/host/host";
import type { ToolCardEntry, ToolInvocation, ToolSnapshot } from "@/renderer/transcript/tools/tool-card";
import { hotelOptionRecords, hotelReservationRecords } from "./hotel-records";

/** Missing where the platform shares no texts. */
export type TextShare = Readonly<{ share: HostSharing["shareText"] }>;

export const hotelCards: ToolCardEntry = {
  toolNames: ["search_hotels", "get_hotel_rooms"],
  Card: cardOnDemand(() => import("./hotel-options-card"), "HotelOptionsCard"),
  showsContent: (invocation) => hotelOptionRecords(invocation).length > 0,
};

export function hotelReservationCards(share: TextShare["share"]): ToolCardEntry {
  return {
    toolNames: ["book_hotel", "get_hotel_booking", "list_hotel_bookings", "cancel_hotel_booking"],
    Card: cardOnDemand(() => import("./hotel-reservations-card"), "HotelReservationsCard", { share }),
    showsContent: (invocation) => hotelReservationRecords(invocation).length > 0,
    snapshot: reservationSnapshot,
  };
}

/** Results about one booking are the same card, which moves on with each. */
function reservationSnapshot(invocation: ToolInvocation): ToolSnapshot | undefined {
  const [reservation, ...others] = hotelReservationRecords(invocation);
  if (!reservation || others.length > 0) return undefined;
  return { key: reservation.id, terminal: reservation.status === "cancelled" };
}
