import { useMemo, useState } from "react";
import { CardColumn } from "@/renderer/cards/kit/card-column";
import { CardContextMenu } from "@/renderer/cards/kit/card-context-menu";
import { ToolCardFrame } from "@/renderer/cards/kit/tool-card-frame";
import { ToolCardImage } from "@/renderer/cards/kit/tool-card-image";
import { useDetailSheet } from "@/renderer/cards/kit/use-detail-sheet";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import styles from "./items.module.css";
import { OfferDetailsDialog } from "./offer-details-dialog";
import { type Offer, type OfferCard, readOfferCards } from "./offer-records";
import { OfferShowcaseDialog } from "./offer-showcase-dialog";
import { OfferSummary } from "./offer-summary";

const INLINE_LIMIT = 3;

/** Things and services to choose from. The choice goes to the assistant as what it is. */
export function OffersCard({ state: { invocation }, context }: ToolCardProps) {
  const cards = useMemo(() => readOfferCards(invocation), [invocation]);
  const sheet = useDetailSheet(cards, context);
  const [pickedId, setPickedId] = useState<string>();
  const [isShowcaseOpen, setShowcaseOpen] = useState(false);
  const track = useTrackAction();
  const { messageId } = invocation;

  const open = track("tool_card_offer_open", (card: OfferCard) => {
    setPickedId(undefined);
    sheet.show(card);
  });

  async function choose(card: OfferCard, offer: Offer): Promise<void> {
    const text = rendererCopy["chat.tool.offers.choice"]({ offer: offer.name, title: card.title });
    if (await sheet.request(text, undefined, { messageId, cardId: offer.id })) setShowcaseOpen(false);
  }

  return (
    <CardColumn>
      {cards.slice(0, INLINE_LIMIT).map((card) => (
        <CardContextMenu
          key={card.id}
          reply={context.reply}
          quote={{ messageId, cardId: card.id, preview: card.title }}
        >
          <ToolCardFrame className={styles.offerRow} aria-haspopup="dialog" onClick={() => open(card)}>
            <ToolCardImage url={card.images[0]} fit="contain" style={{ inlineSize: 64, blockSize: 64 }} />
            <OfferSummary card={card} />
          </ToolCardFrame>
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
            cards={cards}
            open={isShowcaseOpen}
            onOpenChange={setShowcaseOpen}
            onShow={open}
          />
        </>
      )}
      {sheet.item && (
        <OfferDetailsDialog
          card={sheet.item}
          sheet={sheet}
          pickedId={pickedId}
          onPick={setPickedId}
          onChoose={choose}
        />
      )}
    </CardColumn>
  );
}
