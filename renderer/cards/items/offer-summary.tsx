/*
 * Sums up an offer card in a few short texts: its title, who offers it, and its price range. The
 * subtitle goes before the seller, and without either that text is omitted.
 */
import { ToolCardText, ToolCardTitle } from "@/renderer/cards/kit/tool-card-text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./items.module.css";
import type { OfferCard } from "./offer-records";
import { offerPriceRange } from "./offer-texts";

export function OfferSummary({ card }: Readonly<{ card: OfferCard }>) {
  const by = card.subtitle ?? card.seller;
  // Empty if a price is missing, and the summary then says that it is unconfirmed.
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
    </span>
  );
}
