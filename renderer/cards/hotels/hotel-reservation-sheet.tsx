/*
 * Shows one booking in a detail sheet, with buttons that share it, have it checked again or ask to
 * cancel it. The last two don't change the booking themselves: they hand a text and the card's
 * quote to the sheet. Sharing instead builds a plain text from the item and passes it to the
 * function that came in as `share`.
 */
import { ItemSheet } from "@/renderer/cards/kit/item-sheet";
import type { DetailSheet } from "@/renderer/cards/kit/use-detail-sheet";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { ShareIcon } from "@/renderer/design/foundation/icons/icons";
import { useShareText } from "@/renderer/design/foundation/notices/use-share-text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { CardQuote } from "@/renderer/transcript/tools/tool-card";
import { useIsAwaited } from "@/renderer/transcript/tools/use-answer";
import type { TextShare } from "./hotel-cards";
import { cancellationRequest, type HotelReservationItem, reservationShareText } from "./hotel-reservation";
import { HotelReservationDetails } from "./hotel-reservation-ticket";
import styles from "./hotels.module.css";

type Props = TextShare &
  Readonly<{
    item: HotelReservationItem;
    sheet: DetailSheet<HotelReservationItem>;
    quote: CardQuote;
    viewerId: string;
  }>;

export function HotelReservationSheet({ item, sheet, quote, viewerId, share }: Props) {
  const track = useTrackAction();
  // The share button is drawn only when there is a function here, so a caller without a way to
  // share gets no button.
  const shareConfirmation = useShareText(share);
  const cancellation = cancellationRequest(item);
  // The same string goes into this lookup and into `sheet.request` below, so the two can't drift
  // apart. While the answer is awaited only the cancel button shows it; checking again stays
  // possible.
  const isCancelling = useIsAwaited(viewerId, quote, [cancellation]);
  // A sheet that isn't open or that is blocked takes no requests, so both asking buttons are
  // disabled. Sharing doesn't depend on this.
  const isBlocked = !sheet.open || sheet.blocked;
  return (
    <ItemSheet
      sheet={sheet}
      title={rendererCopy["chat.tool.reservations.title"]}
      screen="HotelReservation"
      className={styles.details}
      actions={
        <>
          {shareConfirmation && (
            <IconButton
              label={rendererCopy["chat.tool.reservations.share"]}
              variant="tint"
              onClick={track("share_confirmation", () => shareConfirmation(reservationShareText(item)))}
            >
              <ShareIcon size={16} />
            </IconButton>
          )}
          <Button
            variant="secondary"
            disabled={isBlocked}
            onClick={track("refresh", () =>
              sheet.ask(
                rendererCopy["chat.tool.reservations.refresh_request"]({ reference: item.id }),
                quote,
              ),
            )}
          >
            {rendererCopy["chat.tool.reservations.refresh"]}
          </Button>
          {item.canReviewCancellation && (
            <Button
              variant="secondary"
              loading={isCancelling}
              disabled={isBlocked}
              onClick={track("review_cancellation", () => sheet.request(cancellation, quote))}
            >
              {rendererCopy["chat.tool.reservations.review_cancellation"]}
            </Button>
          )}
        </>
      }
    >
      <HotelReservationDetails item={item} />
    </ItemSheet>
  );
}
