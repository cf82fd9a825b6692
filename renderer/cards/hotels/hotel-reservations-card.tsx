import { useMemo } from "react";
import { CardColumn } from "@/renderer/cards/kit/card-column";
import { CardContextMenu } from "@/renderer/cards/kit/card-context-menu";
import { ItemSheet } from "@/renderer/cards/kit/item-sheet";
import { useDetailSheet } from "@/renderer/cards/kit/use-detail-sheet";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { ShareIcon } from "@/renderer/design/foundation/icons/icons";
import { useShareText } from "@/renderer/design/foundation/notices/use-share-text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import type { TextShare } from "./hotel-cards";
import { readHotelReservations, reservationShareText } from "./hotel-reservation";
import { HotelReservationDetails, HotelReservationTicket } from "./hotel-reservation-ticket";
import styles from "./hotels.module.css";

type Props = ToolCardProps & TextShare;

/** Rooms that the assistant has booked or looked up. */
export function HotelReservationsCard({ state: { invocation }, context, share }: Props) {
  const items = useMemo(() => readHotelReservations(invocation), [invocation]);
  const sheet = useDetailSheet(items, context);
  const track = useTrackAction();
  const shareConfirmation = useShareText(share);
  const { messageId } = invocation;
  const shown = sheet.item;
  const isBlocked = !sheet.open || sheet.blocked;

  return (
    <CardColumn>
      {items.map((item) => (
        <CardContextMenu
          key={item.id}
          reply={context.reply}
          quote={{ messageId, cardId: item.id, preview: `${item.hotel} · ${item.dates}` }}
        >
          <HotelReservationTicket
            item={item}
            onOpen={track("open_hotel_reservation", () => sheet.show(item))}
          />
        </CardContextMenu>
      ))}
      {shown && (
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
                  onClick={track("share_confirmation", () => shareConfirmation(reservationShareText(shown)))}
                >
                  <ShareIcon size={16} />
                </IconButton>
              )}
              <Button
                variant="secondary"
                disabled={isBlocked}
                onClick={track("refresh", () =>
                  sheet.request(
                    rendererCopy["chat.tool.reservations.refresh_request"]({ reference: shown.id }),
                  ),
                )}
              >
                {rendererCopy["chat.tool.reservations.refresh"]}
              </Button>
              {shown.canReviewCancellation && (
                <Button
                  variant="secondary"
                  disabled={isBlocked}
                  onClick={track("review_cancellation", () =>
                    sheet.request(
                      rendererCopy["chat.tool.reservations.cancel_request"]({ reference: shown.id }),
                    ),
                  )}
                >
                  {rendererCopy["chat.tool.reservations.review_cancellation"]}
                </Button>
              )}
            </>
          }
        >
          <HotelReservationDetails item={shown} />
        </ItemSheet>
      )}
    </CardColumn>
  );
}
