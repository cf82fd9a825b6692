/*
 * Turns reservation records into the items that the tickets, the sheet and the payment hooks work
 * with. Label, tone and flags are derived together from three inputs: the status, whether payment
 * is still available, and whether a ticket number exists. An issued ticket outranks the status: it
 * makes the item paid, ends payment and sets the label.
 */
import { formatAmount } from "@/renderer/cards/kit/format-amount";
import { bookingStatusLabel } from "@/renderer/cards/kit/travel-texts";
import type { TicketTone } from "@/renderer/cards/tickets/ticket-card";
import { formatLocalDays } from "@/renderer/platform/localization/local-time";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ToolInvocation } from "@/renderer/transcript/tools/tool-card";
import { type FlightJourney, prepareJourneys } from "./flight-journey";
import { type FlightReservationRecord, flightReservationRecords } from "./flight-records";

export type FlightReservationItem = Omit<FlightReservationRecord, "flight"> &
  Readonly<{
    flight: Omit<FlightReservationRecord["flight"], "journeys"> &
      Readonly<{ journeys: readonly FlightJourney[] }>;
    statusLabel: string;
    tone: TicketTone;
    canPay: boolean;
    isPaid: boolean;
    isTicketPending: boolean;
    /**
     * Empty when the journeys have no flights to take the days from.
     */
    dates: string;
    priceLabel: string | undefined;
    /** The numbers of the tickets that were issued. */
    ticketNumbers: readonly string[];
  }>;

/**
 * Statuses in which payment may start, a failed one included so that it can be tried again. Both
 * canPay and the tone rest on this list.
 */
const PAYABLE = ["ready", "awaiting_payment", "payment_failed"];

export function readFlightReservations(invocation: ToolInvocation): readonly FlightReservationItem[] {
  return flightReservationRecords(invocation).map((record) => {
    const { status, paymentAvailable, price, ticket, flight } = record;
    // A ticket without a number adds nothing, since flatMap flattens the empty list away: A,
    // missing, B gives A and B.
    const ticketNumbers = (ticket?.tickets ?? []).flatMap(({ number }) => number ?? []);
    const isIssued = ticketNumbers.length > 0;
    // A "confirmed" reservation without a ticket number is paid with its ticket pending; once a
    // number arrives, it is paid and no longer pending.
    const isPaid = isIssued || status === "confirmed";
    // Only an explicit false ends payment. An absent paymentAvailable counts as available, so
    // "ready" without it can be paid.
    return {
      ...record,
      flight: { ...flight, journeys: prepareJourneys(flight.journeys) },
      statusLabel: reservationStatusLabel(status, paymentAvailable, isIssued),
      tone: isPaid ? "success" : toneOf(status, paymentAvailable),
      canPay: !isIssued && paymentAvailable !== false && PAYABLE.includes(status),
      isPaid,
      isTicketPending: isPaid && !isIssued,
      dates: datesOf(flight.journeys),
      priceLabel: price && formatAmount(price.total, price.currency),
      ticketNumbers,
    };
  });
}

function reservationStatusLabel(
  status: string,
  paymentAvailable: boolean | undefined,
  isIssued: boolean,
): string {
  // Comes before the switch, so that a status which lags behind can't hide an issued ticket.
  if (isIssued) return rendererCopy["chat.tool.flight_reservation.ticket_issued"];
  switch (status) {
    case "awaiting_payment":
      // The status alone doesn't tell that the time to pay has run out.
      return paymentAvailable === false
        ? rendererCopy["chat.tool.flight_reservation.expired"]
        : rendererCopy["chat.tool.flight_reservation.ready"];
    case "ready":
      return rendererCopy["chat.tool.flight_reservation.ready"];
    case "payment_failed":
      return rendererCopy["chat.tool.flight_reservation.payment_failed"];
    case "expired":
      return rendererCopy["chat.tool.flight_reservation.expired"];
    case "travelers":
      return rendererCopy["chat.tool.flight_reservation.missing"];
    default:
      return bookingStatusLabel(status);
  }
}

/**
 * Asked only for items that aren't paid. A failed payment is tested first because its status is
 * also payable and would otherwise get the accent.
 */
function toneOf(status: string, paymentAvailable: boolean | undefined): TicketTone {
  if (status === "payment_failed") return "failure";
  if (status === "travelers") return "caution";
  return PAYABLE.includes(status) && paymentAvailable !== false ? "accent" : "quiet";
}

/**
 * Spans the whole trip, from the first departure of the first journey to the last arrival of the
 * last one, by the airports' clocks.
 */
function datesOf(journeys: FlightReservationRecord["flight"]["journeys"]): string {
  const first = journeys[0]?.segments[0];
  const last = journeys.at(-1)?.segments.at(-1);
  return first && last ? formatLocalDays(first.departsAt.clock, last.arrivesAt.clock) : "";
}
