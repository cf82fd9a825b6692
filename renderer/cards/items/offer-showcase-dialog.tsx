/*
 * Shows all the offer cards it is given as tiles in a dialog, below a title and their count. It
 * holds no state: the caller decides whether it is open, and a press on a tile is left to the
 * onShow passed through to it.
 */
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { DialogBody, DialogFill, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./items.module.css";
import type { OfferCard } from "./offer-records";
import { OfferTile, type OfferTileProps } from "./offer-tile";

/**
 * Taken from the tile's own props, so the two can't drift apart.
 */
type BodyProps = Pick<OfferTileProps, "viewerId" | "messageId" | "onShow"> &
  Readonly<{ cards: readonly OfferCard[] }>;
/**
 * Open and its handler stay with the dialog; the rest goes on to the body.
 */
type Props = BodyProps & Readonly<{ open: boolean; onOpenChange(open: boolean): void }>;

/** All that the card has no room for. */
export function OfferShowcaseDialog({ open, onOpenChange, ...body }: Props) {
  return (
    <Dialog
      panel
      open={open}
      onOpenChange={onOpenChange}
      title={rendererCopy["chat.tool.offers.showcase_title"]}
    >
      <AnalyticsScreen name="OfferShowcase" isReported={open}>
        <OfferShowcaseBody {...body} />
      </AnalyticsScreen>
    </Dialog>
  );
}

/**
 * Whatever isn't the cards is handed to each tile unchanged.
 */
function OfferShowcaseBody({ cards, ...tile }: BodyProps) {
  return (
    <DialogFill>
      <DialogHeader
        title={rendererCopy["chat.tool.offers.showcase_title"]}
        description={rendererCopy["chat.tool.offers.count"]({ count: cards.length })}
      />
      <DialogBody>
        <div className={styles.showcase}>
          {cards.map((card) => (
            <OfferTile
              key={card.id}
              {...tile}
              card={card}
              className={styles.showcaseTile}
              imageSize={{ blockSize: 120 }}
            />
          ))}
        </div>
      </DialogBody>
    </DialogFill>
  );
}
