/*
 * Draws a booking in two sizes: a ticket to press and the fuller details for a dialog. Both put
 * the same header on a ticket card and differ in the stub. The details go on with the amounts, the
 * supplier's terms, the known facts and the instructions for arrival. Days and amounts arrive as
 * finished text in the item, so the code here mainly decides what appears and in which order.
 */
import { TicketCard } from "@/renderer/cards/tickets/ticket-card";
import {
  TicketBadge,
  TicketCaption,
  TicketFigure,
  TicketFigureGroup,
  TicketLargeText,
  TicketPriceLine,
  TicketSection,
  TicketText,
} from "@/renderer/cards/tickets/ticket-parts";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { FeeRows } from "./hotel-price-section";
import type { HotelReservationItem } from "./hotel-reservation";
import styles from "./hotels.module.css";

type OfItem = Readonly<{ item: HotelReservationItem }>;

/**
 * The caption about extra charges needs at least one fee whose `included` is exactly `false`. Fees
 * of `true` and `undefined` alone don't bring it up, so an unknown fee isn't announced as a
 * charge. A missing hotel code is left out here, while the details may say that it is pending.
 */
export function HotelReservationTicket({ item, onOpen }: OfItem & Readonly<{ onOpen(): void }>) {
  const { tone, amountTitle, totalLabel, confirmationCode, fees } = item;
  return (
    <TicketCard
      tone={tone}
      aria-haspopup="dialog"
      onClick={onOpen}
      stub={
        <>
          <span className={styles.heading}>
            <span className={styles.column}>
              <TicketCaption>{amountTitle}</TicketCaption>
              <TicketLargeText>{totalLabel}</TicketLargeText>
            </span>
            {confirmationCode && (
              <TicketFigure label={rendererCopy["chat.tool.reservations.hotel_code"]}>
                {confirmationCode}
              </TicketFigure>
            )}
          </span>
          {fees.some(({ included }) => included === false) && (
            <TicketCaption>{rendererCopy["chat.tool.reservations.extra_charges"]}</TicketCaption>
          )}
        </>
      }
    >
      <HotelReservationHeader item={item} />
    </TicketCard>
  );
}

export function HotelReservationDetails({ item }: OfItem) {
  const { status, bookingId, supplierRemarks, checkinInstructions } = item;
  // A known code is shown whatever the status. Without one, a confirmed booking gets the pending
  // text and any other status gets no code figure, so a cancelled booking doesn't promise a code
  // that is still to come.
  const hotelCode =
    item.confirmationCode ??
    (status === "confirmed" ? rendererCopy["chat.tool.reservations.code_pending"] : undefined);
  return (
    <>
      <TicketCard
        tone={item.tone}
        stub={
          <TicketFigureGroup>
            {hotelCode && (
              <TicketFigure label={rendererCopy["chat.tool.reservations.hotel_code"]}>
                {hotelCode}
              </TicketFigure>
            )}
            <TicketFigure label={rendererCopy["chat.tool.reservations.booking_reference"]}>
              {bookingId}
            </TicketFigure>
          </TicketFigureGroup>
        }
      >
        <HotelReservationHeader item={item} />
      </TicketCard>
      <BookedAmounts item={item} />
      <TicketText title={rendererCopy["chat.tool.reservations.supplier_terms"]} text={supplierRemarks} />
      <BookedFacts item={item} />
      <TicketText title={rendererCopy["chat.tool.reservations.instructions"]} text={checkinInstructions} />
    </>
  );
}

/**
 * Shared by the ticket and the details, so that both name the same hotel, status, days and room.
 * `dir="auto"` takes the direction from the text itself, so an Arabic hotel name reads right to
 * left in a page that runs left to right.
 */
function HotelReservationHeader({ item }: OfItem) {
  const { hotel, location, statusLabel, isTest, checkIn, checkOut, room } = item;
  return (
    <>
      <span className={styles.heading}>
        <span className={styles.column} dir="auto">
          <TicketLargeText>{hotel}</TicketLargeText>
          {location && <TicketCaption>{location}</TicketCaption>}
        </span>
        <span className={styles.badges}>
          <TicketBadge toned>{statusLabel}</TicketBadge>
          {isTest && <TicketBadge>{rendererCopy["chat.tool.reservations.sandbox"]}</TicketBadge>}
        </span>
      </span>
      <TicketFigureGroup>
        <TicketFigure label={rendererCopy["chat.tool.hotels.check_in"]}>{checkIn}</TicketFigure>
        <TicketFigure label={rendererCopy["chat.tool.hotels.check_out"]}>{checkOut}</TicketFigure>
        <TicketFigure label={rendererCopy["chat.tool.hotels.room"]}>{room}</TicketFigure>
      </TicketFigureGroup>
    </>
  );
}

/**
 * The fee and refund labels are undefined when the record has no such figure, and then their rows
 * are dropped. A figure of zero still has a label and keeps its row, which tells "costs nothing"
 * from "not known".
 */
function BookedAmounts({ item }: OfItem) {
  const { amountTitle, totalLabel, fees, cancellationFeeLabel, refundLabel, refundNote } = item;
  return (
    <TicketSection>
      <TicketPriceLine strong label={amountTitle} value={totalLabel} />
      <FeeRows fees={fees} />
      {cancellationFeeLabel && (
        <TicketPriceLine
          label={rendererCopy["chat.tool.reservations.cancellation_fee"]}
          value={cancellationFeeLabel}
        />
      )}
      {refundLabel && (
        <TicketPriceLine
          label={rendererCopy["chat.tool.reservations.refund"]}
          note={refundNote}
          value={refundLabel}
        />
      )}
    </TicketSection>
  );
}

function BookedFacts({ item }: OfItem) {
  const { guests, contact, mealPlan, cancellationPolicy, amendmentLabel } = item;
  // Either name or the whole contact may be missing. A first name alone comes out without a
  // trailing space, and no contact at all gives an empty string.
  const name = [contact?.firstName, contact?.lastName].filter(Boolean).join(" ");
  // An empty text marks a fact as unknown, and the filter at the end drops it. No guests join to
  // an empty string, as does a contact without name and email, so no title stands over nothing.
  // The titles are also the React keys below and must differ from each other.
  const facts = [
    { title: rendererCopy["chat.tool.reservations.travelers"], text: guests.join("\n") },
    {
      title: rendererCopy["chat.tool.reservations.contact"],
      text: [name, contact?.email].filter(Boolean).join("\n"),
    },
    { title: rendererCopy["chat.tool.reservations.meal_plan"], text: mealPlan },
    { title: rendererCopy["chat.tool.hotels.cancellation"], text: cancellationPolicy },
    { title: rendererCopy["chat.tool.reservations.amendment"], text: amendmentLabel },
  ].filter(({ text }) => text);
  // Keeps an empty section out of the layout when nothing is known.
  if (facts.length === 0) return null;
  return (
    <div className={styles.sections}>
      {facts.map((fact) => (
        <TicketText key={fact.title} {...fact} />
      ))}
    </div>
  );
}
