import { formatAmount } from "@/renderer/cards/kit/format-amount";
import { formatLocalDays, localDayFormat } from "@/renderer/cards/kit/local-time";
import { bookingStatusLabel } from "@/renderer/cards/kit/travel-texts";
import type { TicketTone } from "@/renderer/cards/tickets/ticket-card";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ToolInvocation } from "@/renderer/transcript/tools/tool-card";
import { type HotelFee, prepareFees } from "./hotel-price";
import { type HotelReservationRecord, hotelReservationRecords } from "./hotel-records";

export type HotelReservationItem = Omit<HotelReservationRecord, "checkIn" | "checkOut" | "fees"> &
  Readonly<{
    statusLabel: string;
    tone: TicketTone;
    dates: string;
    checkIn: string;
    checkOut: string;
    totalLabel: string;
    /** Of the booked amount. */
    amountTitle: string;
    fees: readonly HotelFee[];
    amendmentLabel: string | undefined;
    canReviewCancellation: boolean;
  }>;

export function readHotelReservations(invocation: ToolInvocation): readonly HotelReservationItem[] {
  return hotelReservationRecords(invocation).map((record) => {
    const { status, checkIn, checkOut, total, currency, fees } = record;
    return {
      ...record,
      statusLabel: bookingStatusLabel(status),
      tone: status === "confirmed" ? "success" : status === "cancelled" ? "quiet" : "caution",
      dates: formatLocalDays(checkIn, checkOut),
      checkIn: localDayFormat().format(checkIn),
      checkOut: localDayFormat().format(checkOut),
      totalLabel: formatAmount(total, currency),
      amountTitle: record.paymentLabel ?? rendererCopy["chat.tool.reservations.booked_amount"],
      fees: prepareFees(fees, currency),
      amendmentLabel: amendmentLabelOf(record.amendmentStatus),
      canReviewCancellation: record.canCancel && status === "confirmed",
    };
  });
}

/** For whoever gets it in a message. */
export function reservationShareText(item: HotelReservationItem): string {
  const { hotel, statusLabel, dates, room, bookingId, confirmationCode, guests, totalLabel, isTest } = item;
  const lines = [
    hotel,
    statusLabel,
    dates,
    room,
    `${rendererCopy["chat.tool.reservations.booking_reference"]}: ${bookingId}`,
    confirmationCode && `${rendererCopy["chat.tool.reservations.hotel_code"]}: ${confirmationCode}`,
    guests.join(", "),
    totalLabel,
    isTest && rendererCopy["chat.tool.reservations.sandbox"],
  ];
  return lines.filter(Boolean).join("\n");
}

function amendmentLabelOf(status: string | undefined): string | undefined {
  switch (status) {
    case undefined:
      return undefined;
    case "accepted":
      return rendererCopy["chat.tool.reservations.amendment_accepted"];
    case "declined":
      return rendererCopy["chat.tool.reservations.amendment_declined"];
    default:
      return rendererCopy["chat.tool.reservations.amendment_pending"];
  }
}
