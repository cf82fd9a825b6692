/*
 * Turns the booking records of a tool call into items whose amounts, days and status are ready to
 * show, and builds the texts that are made from them: the terms of a cancellation, the request for
 * it and the message to share. Terms and request take the refund facts from one helper, so what is
 * read and what is asked rest on the same fields. No state is kept here.
 */
import { formatAmount } from "@/renderer/cards/kit/format-amount";
import { bookingStatusLabel } from "@/renderer/cards/kit/travel-texts";
import { nameTerms, type Terms } from "@/renderer/cards/kit/use-read-terms";
import type { TicketTone } from "@/renderer/cards/tickets/ticket-card";
import { formatLocalDays, localDayFormat } from "@/renderer/platform/localization/local-time";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ToolInvocation } from "@/renderer/transcript/tools/tool-card";
import { type HotelFee, prepareFees } from "./hotel-price";
import { type HotelReservationRecord, hotelReservationRecords } from "./hotel-records";
import { startOf } from "./hotel-terms";

/**
 * The omitted fields come back under the same names with other types: days as text and fees as
 * prepared for display. The rest of the record is carried over unchanged.
 */
export type HotelReservationItem = Omit<HotelReservationRecord, "checkIn" | "checkOut" | "fees"> &
  Readonly<{
    statusLabel: string;
    tone: TicketTone;
    /**
     * Both days in one text, for quotes, requests and sharing. The ticket shows the two apart.
     */
    dates: string;
    checkIn: string;
    checkOut: string;
    totalLabel: string;
    /** Of the booked amount. */
    amountTitle: string;
    fees: readonly HotelFee[];
    /**
     * Undefined when the record has no fee. The check is against `undefined`, so a fee of 0 is
     * still formatted.
     */
    cancellationFeeLabel: string | undefined;
    refundLabel: string | undefined;
    amendmentLabel: string | undefined;
    /**
     * Needs both a record that allows cancelling and the status "confirmed". The sheet shows its
     * cancel button by this.
     */
    canReviewCancellation: boolean;
  }>;

export function readHotelReservations(invocation: ToolInvocation): readonly HotelReservationItem[] {
  return hotelReservationRecords(invocation).map((record) => {
    const { status, checkIn, checkOut, total, currency, fees, cancellationFee, refundAmount } = record;
    // Any status other than these two counts as pending, an unfamiliar one included. Its amount is
    // then titled as a quoted stay, unless the record brings a payment label of its own.
    const isPending = status !== "confirmed" && status !== "cancelled";
    // The spread has to come first, so that the formatted days and prepared fees replace the raw
    // ones of the same name.
    return {
      ...record,
      statusLabel: bookingStatusLabel(status),
      tone: status === "confirmed" ? "success" : status === "cancelled" ? "quiet" : "caution",
      dates: formatLocalDays(checkIn, checkOut),
      checkIn: localDayFormat().format(checkIn),
      checkOut: localDayFormat().format(checkOut),
      totalLabel: formatAmount(total, currency),
      amountTitle:
        record.paymentLabel ??
        rendererCopy[isPending ? "chat.tool.hotels.quoted_stay" : "chat.tool.reservations.booked_amount"],
      fees: prepareFees(fees, currency),
      cancellationFeeLabel:
        cancellationFee === undefined ? undefined : formatAmount(cancellationFee, currency),
      refundLabel: refundAmount === undefined ? undefined : formatAmount(refundAmount, currency),
      amendmentLabel: amendmentLabelOf(record.amendmentStatus),
      canReviewCancellation: record.canCancel && status === "confirmed",
    };
  });
}

/** What cancelling agrees to. */
export function reservationTerms(item: HotelReservationItem): Terms {
  const { hotel, checkIn, checkOut, room, statusLabel, amountTitle, totalLabel } = item;
  return [
    hotel,
    checkIn,
    checkOut,
    room,
    statusLabel,
    `${amountTitle}: ${totalLabel}`,
    ...refundTerms(item),
    item.refundNote,
    item.supplierRemarks,
  ];
}

export function cancellationRequest(item: HotelReservationItem): string {
  const request = rendererCopy["chat.tool.reservations.cancel_request"]({ reference: item.id });
  // Each refund term is cut to its first line, and a long line at the first break after 60
  // characters. A policy of "Free until the day before" and a second line is quoted by the first
  // alone. An absent term becomes an empty string here.
  return nameTerms(request, [item.hotel, item.dates, ...refundTerms(item).map((term) => startOf(term))]);
}

/**
 * The `&&` keeps an absent amount from being written out as a title followed by "undefined".
 */
function refundTerms({ cancellationPolicy, cancellationFeeLabel, refundLabel }: HotelReservationItem): Terms {
  return [
    cancellationPolicy,
    cancellationFeeLabel &&
      `${rendererCopy["chat.tool.reservations.cancellation_fee"]}: ${cancellationFeeLabel}`,
    refundLabel && `${rendererCopy["chat.tool.reservations.refund"]}: ${refundLabel}`,
  ];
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
  // Drops what isn't known: a missing code, the empty string of no guests and the `false` of a
  // booking that is no test. The lines left close up without gaps.
  return lines.filter(Boolean).join("\n");
}

/**
 * No status means no label. Anything but the two settled answers reads as pending, also a status
 * that isn't known here.
 */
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
