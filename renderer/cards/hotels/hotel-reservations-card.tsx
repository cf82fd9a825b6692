/*
 * Lists the bookings of one tool call as tickets and opens one sheet for all of them. Pressing a
 * ticket passes its item to the sheet's `show`, and the details are drawn while the hook gives an
 * item back. The reply menu and the sheet name a booking with the same quote.
 */
import { useMemo } from "react";
import { CardColumn } from "@/renderer/cards/kit/card-column";
import { CardContextMenu } from "@/renderer/cards/kit/card-context-menu";
import { useDetailSheet } from "@/renderer/cards/kit/use-detail-sheet";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import type { CardQuote, ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import type { TextShare } from "./hotel-cards";
import { type HotelReservationItem, readHotelReservations, reservationTerms } from "./hotel-reservation";
import { HotelReservationSheet } from "./hotel-reservation-sheet";
import { HotelReservationTicket } from "./hotel-reservation-ticket";

type Props = ToolCardProps & TextShare;

/** Rooms that the assistant has booked or looked up. */
export function HotelReservationsCard({ state: { invocation }, context, share }: Props) {
  // Read again only for another invocation, so the items stay the same objects through other
  // renders.
  const items = useMemo(() => readHotelReservations(invocation), [invocation]);
  const sheet = useDetailSheet(items, context, { termsOf: reservationTerms });
  const track = useTrackAction();

  // The booking's id serves as the card id, so a reply or request points to one booking and not to
  // the whole message.
  const quoteOf = ({ id, hotel, dates }: HotelReservationItem): CardQuote => ({
    messageId: invocation.messageId,
    cardId: id,
    preview: `${hotel} · ${dates}`,
  });

  return (
    <CardColumn>
      {items.map((item) => (
        <CardContextMenu key={item.id} reply={context.reply} quote={quoteOf(item)}>
          <HotelReservationTicket
            item={item}
            onOpen={track("open_hotel_reservation", () => sheet.show(item))}
          />
        </CardContextMenu>
      ))}
      {sheet.item && (
        <HotelReservationSheet
          item={sheet.item}
          sheet={sheet}
          quote={quoteOf(sheet.item)}
          viewerId={context.viewerId}
          share={share}
        />
      )}
    </CardColumn>
  );
}
