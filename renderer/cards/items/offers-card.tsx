import { useMemo, useState } from "react";
import { CardColumn } from "@/renderer/cards/kit/card-column";
import { CardContextMenu } from "@/renderer/cards/kit/card-context-menu";
import { useDetailSheet } from "@/renderer/cards/kit/use-detail-sheet";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import styles from "./items.module.css";
import { OfferDetailsDialog } from "./offer-details-dialog";
import { type Offer, type OfferCard, readOfferCards } from "./offer-records";
import { OfferShowcaseDialog } from "./offer-showcase-dialog";
import { offerRequest, offerTerms } from "./offer-texts";
import { OfferTile } from "./offer-tile";

const INLINE_LIMIT = 3;

/** Things and services to choose from. The choice goes to the assistant as what it is. */
export function OffersCard({ state: { invocation }, context }: ToolCardProps) {
  const cards = useMemo(() => readOfferCards(invocation), [invocation]);
  const sheet = useDetailSheet(cards, context, { choicesOf: ({ offers }) => offers, termsOf: offerTerms });
  const [isShowcaseOpen, setShowcaseOpen] = useState(false);
  const track = useTrackAction();
  const { messageId } = invocation;
  const { viewerId } = context;

  const open = track("tool_card_offer_open", (card: OfferCard, chosen: Offer | undefined = card.offers[0]) =>
    sheet.show(card, chosen),
  );

  async function choose(card: OfferCard, offer: Offer): Promise<void> {
    if (await sheet.request(offerRequest(card, offer), undefined, { messageId, cardId: offer.id }))
      setShowcaseOpen(false);
  }

  return (
    <CardColumn>
      {cards.slice(0, INLINE_LIMIT).map((card) => (
        <CardContextMenu
          key={card.id}
          reply={context.reply}
          quote={{ messageId, cardId: card.id, preview: card.title }}
        >
          <OfferTile
            {...{ card, viewerId, messageId }}
            onShow={open}
            className={styles.offerRow}
            imageSize={{ inlineSize: 64, blockSize: 64 }}
          />
        </CardContextMenu>
      ))}
      {cards.length > INLINE_LIMIT && (
        <>
          <Button
            variant="secondary"
            size="small"
            aria-haspopup="dialog"
            className={styles.viewAll}
            onClick={track("tool_card_offer_view_all", () => setShowcaseOpen(true))}
          >
            {rendererCopy["chat.tool.offers.view_all"]}
          </Button>
          <OfferShowcaseDialog
            {...{ cards, viewerId, messageId }}
            open={isShowcaseOpen}
            onOpenChange={setShowcaseOpen}
            onShow={open}
          />
        </>
      )}
      {sheet.item && (
        <OfferDetailsDialog {...{ viewerId, messageId, sheet }} card={sheet.item} onChoose={choose} />
      )}
    </CardColumn>
  );
}
