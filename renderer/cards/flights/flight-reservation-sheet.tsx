/*
 * Shows one reservation in full: a ticket with its status, routes and booking codes, then the
 * flights of each journey, the travelers, the price and the fare's conditions. The main action
 * pays and exists only while the item can be paid; the second one asks in the chat for the current
 * state, quoting the card. The sheet makes its own reading of the terms, hands the resulting holds
 * function to the payment action, and lets the notice of that reading take precedence over the
 * sheet's.
 */
import type { ReactNode } from "react";
import { ItemSheet } from "@/renderer/cards/kit/item-sheet";
import { LocalTime } from "@/renderer/cards/kit/local-time-text";
import type { DetailSheet } from "@/renderer/cards/kit/use-detail-sheet";
import { useReadTerms } from "@/renderer/cards/kit/use-read-terms";
import { TicketCard } from "@/renderer/cards/tickets/ticket-card";
import {
  TicketCaption,
  TicketFigure,
  TicketFigureGroup,
  TicketPriceLine,
  TicketSection,
  TicketText,
} from "@/renderer/cards/tickets/ticket-parts";
import { TicketRemark } from "@/renderer/cards/tickets/ticket-remark";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { CardQuote } from "@/renderer/transcript/tools/tool-card";
import type { FlightSegment } from "./flight-journey";
import type { FlightReservationItem } from "./flight-reservation";
import { reservationTerms } from "./flight-terms";
import styles from "./flights.module.css";
import { AirlineLabel } from "./itinerary";
import { PaymentAction, type PaymentActionProps } from "./payment-action";
import { ReservationStatusLine } from "./reservation-ticket";
import { JourneyRoute } from "./route-line";

type OfItem = Readonly<{ item: FlightReservationItem }>;

type Props = OfItem &
  Readonly<{
    sheet: DetailSheet<FlightReservationItem>;
    /**
     * Goes along with the refresh request, so that the message refers to this card.
     */
    quote: CardQuote;
    /**
     * The same props as on the ticket in the list; the variant and the holds function are added
     * here.
     */
    payment: PaymentActionProps;
    /** Why its payment page didn't open. */
    error: string | undefined;
  }>;

/**
 * The reading of the terms is tied to the item's id and to whether the sheet is open. Moving to
 * another reservation or closing the sheet changes that text, as from "a true" to "a false", and
 * so starts a new reading.
 */
export function FlightReservationSheet({ item, sheet, quote, payment, error }: Props) {
  const track = useTrackAction();
  // Its payment page may still be on its way when it has closed.
  const { holds, notice } = useReadTerms(reservationTerms(item), `${item.id} ${sheet.open}`);
  // A pending ticket means that the booking is paid but no ticket number has arrived, which the
  // remark near the end explains.
  const { flight, travelers, priceLabel, priceChanged, isTicketPending } = item;
  // Conditions that weren't given are left out here, whereas an option's sheet calls them unknown.
  // A fare named "Basic" without policies gives the single line "Basic".
  const conditions = [flight.fareName, flight.refundPolicy, flight.changePolicy].filter(Boolean);
  // The sheet is copied with its notice replaced, which leaves the shared object as it was. The
  // journeys are walked twice, for the routes on the ticket and for the flights below it.
  // Refreshing needs an open sheet that isn't blocked, and the request names the reservation by
  // its id.
  return (
    <ItemSheet
      sheet={{ ...sheet, notice: notice ?? sheet.notice }}
      title={rendererCopy["chat.tool.flights.detail_title"]}
      screen="FlightReservation"
      primary={item.canPay && <PaymentAction {...payment} variant="primary" holds={holds} />}
      actions={
        <Button
          variant="secondary"
          disabled={!sheet.open || sheet.blocked}
          onClick={track("refresh", () =>
            sheet.ask(
              rendererCopy["chat.tool.flight_reservation.refresh_request"]({ reference: item.id }),
              quote,
            ),
          )}
        >
          {rendererCopy["chat.tool.reservations.refresh"]}
        </Button>
      }
    >
      <TicketCard tone={item.tone} stub={codesOf(item)}>
        <ReservationStatusLine item={item} />
        {flight.journeys.map((journey) => (
          <JourneyRoute key={journey.first.departsAt.raw} journey={journey} />
        ))}
      </TicketCard>
      {flight.journeys.map(({ first, segments }) => (
        <TicketSection key={first.departsAt.raw}>
          {segments.map((segment) => (
            <ReservedSegment key={segment.departsAt.raw} segment={segment} />
          ))}
        </TicketSection>
      ))}
      <TicketText title={rendererCopy["chat.tool.reservations.travelers"]} text={travelers.join("\n")} />
      {priceLabel && (
        <TicketSection>
          <TicketPriceLine strong label={flight.title} value={priceLabel} />
          {priceChanged && (
            <TicketRemark>{rendererCopy["chat.tool.flight_reservation.price_changed"]}</TicketRemark>
          )}
        </TicketSection>
      )}
      <TicketText title={rendererCopy["chat.tool.flights.fare_title"]} text={conditions.join("\n")} />
      {isTicketPending && (
        <TicketRemark>{rendererCopy["chat.tool.flight_reservation.ticket_pending"]}</TicketRemark>
      )}
      {error && <Notice>{error}</Notice>}
    </ItemSheet>
  );
}

/** Every number by which somebody may ask for the booking. */
function codesOf({
  confirmationCode,
  bookingReference,
  airlineLocators,
  ticketNumbers,
}: FlightReservationItem): ReactNode {
  // The order here is the order on the ticket: confirmation code, booking reference, airline
  // locators, ticket numbers. A locator without an airline gets a general label. The filter runs
  // last, so an entry without a value goes away even when it has a label, such as an airline whose
  // locator is missing.
  const codes = [
    { label: rendererCopy["chat.tool.flight_reservation.code"], value: confirmationCode },
    { label: rendererCopy["chat.tool.reservations.booking_reference"], value: bookingReference },
    ...airlineLocators.map(({ airline, locator }) => ({
      label: airline ?? rendererCopy["chat.tool.flight_reservation.locator"],
      value: locator,
    })),
    ...ticketNumbers.map((value) => ({
      label: rendererCopy["chat.tool.flight_reservation.ticket_number"],
      value,
    })),
  ].filter(({ value }) => value);
  // Gives the ticket no stub instead of an empty group.
  if (codes.length === 0) return undefined;
  // Label and value together make the key, since several tickets share one label and two airlines
  // may share one locator.
  return (
    <TicketFigureGroup>
      {codes.map(({ label, value }) => (
        <TicketFigure key={`${label} ${value}`} label={label}>
          {value}
        </TicketFigure>
      ))}
    </TicketFigureGroup>
  );
}

/**
 * One flight of the reservation: its ends and name, then the departure and the arrival on a line
 * each, then the baggage if it is known.
 */
function ReservedSegment({ segment }: Readonly<{ segment: FlightSegment }>) {
  const { airline, origin, destination, name, departsAt, arrivesAt, baggage } = segment;
  // Departure and arrival share one piece of markup, so their order in the array is the order on
  // screen. The baggage text comes from the record and may run in another direction than the
  // interface, so bdi keeps it from disturbing its surroundings.
  return (
    <div className={styles.column}>
      <AirlineLabel airline={airline}>
        <strong>{`${origin} → ${destination} · ${name}`}</strong>
      </AirlineLabel>
      {[departsAt, arrivesAt].map(({ raw, day, clock }) => (
        <TicketCaption key={raw}>
          {`${day} · `}
          <LocalTime clock={clock} />
        </TicketCaption>
      ))}
      {baggage && (
        <TicketCaption>
          <bdi>{baggage}</bdi>
        </TicketCaption>
      )}
    </div>
  );
}
