/*
 * Draws a reservation as a ticket that opens its details in a dialog when pressed. The status line
 * and one route for each journey fill the body, while travellers, booking reference and price go
 * on a stub. `ReservationStatusLine` is exported so that the same line can stand outside the
 * ticket.
 */
import { TicketCard } from "@/renderer/cards/tickets/ticket-card";
import {
  TicketBadge,
  TicketCaption,
  TicketFigure,
  TicketFigureGroup,
  TicketLargeText,
} from "@/renderer/cards/tickets/ticket-parts";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { FlightReservationItem } from "./flight-reservation";
import styles from "./flights.module.css";
import { JourneyRoute } from "./route-line";

export function ReservationTicket({
  item,
  onOpen,
}: Readonly<{ item: FlightReservationItem; onOpen(): void }>) {
  const { travelers, airlinePnr, priceLabel, flight, tone } = item;
  // One of the three is enough for a stub. If all are missing, this is falsy and the ticket is
  // drawn without one, rather than with an empty strip.
  const hasStub = travelers.length > 0 || airlinePnr || priceLabel;
  // Inside the stub the number of travellers is compared with 0, because React would print a bare
  // 0 as text.
  return (
    <TicketCard
      tone={tone}
      aria-haspopup="dialog"
      onClick={onOpen}
      stub={
        hasStub && (
          <span className={styles.stub}>
            <TicketFigureGroup>
              {travelers.length > 0 && (
                <TicketFigure label={rendererCopy["chat.tool.reservations.travelers"]}>
                  {travelers.join(" · ")}
                </TicketFigure>
              )}
              {airlinePnr && (
                <TicketFigure label={rendererCopy["chat.tool.reservations.booking_reference"]}>
                  {airlinePnr}
                </TicketFigure>
              )}
            </TicketFigureGroup>
            {priceLabel && (
              <span className={styles.price}>
                <TicketLargeText>{priceLabel}</TicketLargeText>
              </span>
            )}
          </span>
        )
      }
    >
      <ReservationStatusLine item={item} />
      {flight.journeys.map((journey) => (
        <JourneyRoute key={journey.first.departsAt.raw} journey={journey} />
      ))}
    </TicketCard>
  );
}

export function ReservationStatusLine({
  item: { dates, isTest, statusLabel },
}: Readonly<{ item: FlightReservationItem }>) {
  // The test badge comes in addition to the status and never replaces it.
  return (
    <span className={styles.status}>
      <TicketCaption>{dates}</TicketCaption>
      <span className={styles.badges}>
        {isTest && <TicketBadge>{rendererCopy["chat.tool.flight_reservation.sandbox"]}</TicketBadge>}
        <TicketBadge toned>{statusLabel}</TicketBadge>
      </span>
    </span>
  );
}
