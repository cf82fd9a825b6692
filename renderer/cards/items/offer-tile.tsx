import type { CSSProperties } from "react";
import { ChosenPill } from "@/renderer/cards/kit/chosen-pill";
import { ToolCardFrame } from "@/renderer/cards/kit/tool-card-frame";
import { ToolCardImage } from "@/renderer/cards/kit/tool-card-image";
import { ToolCardText, ToolCardTitle } from "@/renderer/cards/kit/tool-card-text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./items.module.css";
import type { Offer, OfferCard } from "./offer-records";
import { offerPriceRange } from "./offer-texts";
import { useChosenOffer } from "./use-chosen-offer";

export type OfferTileProps = Readonly<{
  card: OfferCard;
  viewerId: string;
  messageId: string;
  onShow(card: OfferCard, chosen: Offer | undefined): void;
  className?: string;
  imageSize: CSSProperties;
}>;

/** Opens what there is to choose. */
export function OfferTile({ card, viewerId, messageId, onShow, className, imageSize }: OfferTileProps) {
  const chosen = useChosenOffer(viewerId, messageId, card);
  return (
    <ToolCardFrame className={className} aria-haspopup="dialog" onClick={() => onShow(card, chosen)}>
      <ToolCardImage url={card.images[0]} fit="contain" style={imageSize} />
      <OfferSummary card={card} isChosen={chosen !== undefined} />
    </ToolCardFrame>
  );
}

function OfferSummary({ card, isChosen }: Readonly<{ card: OfferCard; isChosen: boolean }>) {
  const by = card.subtitle ?? card.seller;
  const price = offerPriceRange(card);
  return (
    <span className={styles.summary}>
      <ToolCardTitle lines={2}>
        <span dir="auto">{card.title}</span>
      </ToolCardTitle>
      {by && (
        <ToolCardText lines={1} ownDirection>
          {by}
        </ToolCardText>
      )}
      {price ? (
        <ToolCardTitle>
          <span dir="auto">{price}</span>
        </ToolCardTitle>
      ) : (
        <ToolCardText>{rendererCopy["chat.price.unconfirmed"]}</ToolCardText>
      )}
      {isChosen && (
        <span>
          <ChosenPill />
        </span>
      )}
    </span>
  );
}
