import { use } from "react";
import { ItemSheet } from "@/renderer/cards/kit/item-sheet";
import type { DetailSheet } from "@/renderer/cards/kit/use-detail-sheet";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { ShareIcon } from "@/renderer/design/foundation/icons/icons";
import { useShareText } from "@/renderer/design/foundation/notices/use-share-text";
import { stripBidiMarks } from "@/renderer/platform/localization/messages";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStorePart } from "@/renderer/platform/state/use-store";
import type { CardQuote } from "@/renderer/transcript/tools/tool-card";
import { AnswersContext, saidIn, useAnswer } from "@/renderer/transcript/tools/use-answer";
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
  const shareConfirmation = useShareText(share);
  const isCancelling = useIsAwaited(
    viewerId,
    rendererCopy["chat.tool.reservations.cancel_request"]({ reference: item.id }),
  );
  const isBlocked = !sheet.open || sheet.blocked;
  const request = (text: string) => sheet.request(text, quote);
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
              request(rendererCopy["chat.tool.reservations.refresh_request"]({ reference: item.id })),
            )}
          >
            {rendererCopy["chat.tool.reservations.refresh"]}
          </Button>
          {item.canReviewCancellation && (
            <Button
              variant="secondary"
              loading={isCancelling}
              disabled={isBlocked}
              onClick={track("review_cancellation", () => request(cancellationRequest(item)))}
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

/** Whether the viewer has asked this, perhaps with more in the lines below it, and the assistant hasn't answered since. */
function useIsAwaited(viewerId: string, text: string): boolean {
  const chat = use(AnswersContext);
  const request = useAnswer(
    chat,
    viewerId,
    (message) => saidIn(message)?.startsWith(stripBidiMarks(text)) ?? false,
  );
  const sentId = request && "id" in request ? request.id : undefined;
  const isAnswered = useStorePart(
    chat,
    ({ messages }) =>
      sentId !== undefined &&
      messages.some(
        ({ id, role, status }) => id > sentId && role === "assistant" && status !== "in_progress",
      ),
  );
  return request !== undefined && !isAnswered;
}
