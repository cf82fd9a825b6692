/*
 * Draws one hotel as a compact ticket that opens a dialog, with a stub for the dates and the
 * price. The amounts and notes come from the shared helpers in hotel-option, so the ticket agrees
 * with the details. StayFigures serves both places: the ticket gives it the bare stay, the details
 * add texts with clock times.
 */
import { ChosenPill } from "@/renderer/cards/kit/chosen-pill";
import { TicketCard } from "@/renderer/cards/tickets/ticket-card";
import {
  TicketBadge,
  TicketCaption,
  TicketFigure,
  TicketFigureGroup,
  TicketLargeText,
} from "@/renderer/cards/tickets/ticket-parts";
import { VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { averageNightLabel, type HotelOption, totalLabelOf, totalNoteOf } from "./hotel-option";
import styles from "./hotels.module.css";
import { CoverPhoto } from "./photo-carousel";

type OfOption = Readonly<{ option: HotelOption }>;

type TicketProps = OfOption & Readonly<{ isChosen: boolean; onOpen(): void }>;

export function HotelOptionTicket({ option, isChosen, onOpen }: TicketProps) {
  const { photos, name, location, rating, isTest, reason, stay } = option;
  // The stub depends on the stay, so a hotel without dates shows no price here, even if it has
  // one. The rating label is a bare number, which is why hidden words before it tell screen
  // readers what it measures.
  return (
    <TicketCard
      tone="caution"
      aria-haspopup="dialog"
      onClick={onOpen}
      stub={stay && <StayStub option={option} />}
    >
      <CoverPhoto photos={photos} />
      <span className={styles.heading}>
        <span className={styles.column} dir="auto">
          <TicketLargeText>{name}</TicketLargeText>
          {location && <TicketCaption>{location}</TicketCaption>}
        </span>
        <span className={styles.badges}>
          {isChosen && <ChosenPill />}
          {rating && (
            <TicketBadge toned>
              <span
                className={VISUALLY_HIDDEN_STYLE}
              >{`${rendererCopy["chat.tool.hotels.guest_rating"]} `}</span>
              {rating.label}
            </TicketBadge>
          )}
          {isTest && <TicketBadge>{rendererCopy["chat.tool.hotels.test_inventory"]}</TicketBadge>}
        </span>
      </span>
      {reason && (
        <span className={styles.text} dir="auto">
          {reason}
        </span>
      )}
    </TicketCard>
  );
}

/**
 * Rendered only where the option has a stay, though the type doesn't say so.
 */
function StayStub({ option }: OfOption) {
  const { stay, price } = option;
  // Undefined without an amount, and the line is then left out.
  const average = averageNightLabel(option);
  // Asks whether a total exists but shows the expected amount, which may be higher: a total of 200
  // with a known extra charge of 30 reads 230, and the note says that the extras are in it. A
  // total of 0 counts as a price. Without a total there can be no sum with extras either, so the
  // one check covers both.
  return (
    <>
      <StayFigures stay={stay} />
      {price?.total === undefined ? (
        <TicketCaption>{rendererCopy["chat.tool.hotels.price_unavailable"]}</TicketCaption>
      ) : (
        <span className={styles.amounts}>
          <span className={styles.column}>
            <TicketLargeText>{totalLabelOf(price)}</TicketLargeText>
            <TicketCaption>
              {`${rendererCopy["chat.tool.hotels.entire_stay"]} · ${totalNoteOf(price)}`}
            </TicketCaption>
          </span>
          {average && <TicketCaption>{average}</TicketCaption>}
        </span>
      )}
    </>
  );
}

type StayProps = Readonly<{
  stay: HotelOption["stay"];
  /** In place of the days alone. */
  checkIn?: string;
  /**
   * Falls back on its own, so a time may be given for one of the two days alone.
   */
  checkOut?: string;
}>;

/**
 * Takes a missing stay and draws nothing, since the option's type allows for one.
 */
export function StayFigures({ stay, checkIn, checkOut }: StayProps) {
  if (!stay) return null;
  // The third figure has the nights as its label and the party as its value, so both fit in one
  // column.
  return (
    <TicketFigureGroup>
      <TicketFigure label={rendererCopy["chat.tool.hotels.check_in"]}>{checkIn ?? stay.checkIn}</TicketFigure>
      <TicketFigure label={rendererCopy["chat.tool.hotels.check_out"]}>
        {checkOut ?? stay.checkOut}
      </TicketFigure>
      <TicketFigure label={rendererCopy["chat.tool.hotels.nights"]({ count: stay.nights })}>
        {stay.party}
      </TicketFigure>
    </TicketFigureGroup>
  );
}
