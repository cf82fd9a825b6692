import { ToolCardFrame } from "@/renderer/cards/kit/tool-card-frame";
import { ToolCardImage } from "@/renderer/cards/kit/tool-card-image";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { DialogBody, DialogFill, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./items.module.css";
import type { OfferCard } from "./offer-records";
import { OfferSummary } from "./offer-summary";

type BodyProps = Readonly<{ cards: readonly OfferCard[]; onShow(card: OfferCard): void }>;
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

function OfferShowcaseBody({ cards, onShow }: BodyProps) {
  return (
    <DialogFill>
      <DialogHeader
        title={rendererCopy["chat.tool.offers.showcase_title"]}
        description={rendererCopy["chat.tool.offers.count"]({ count: cards.length })}
      />
      <DialogBody>
        <div className={styles.showcase}>
          {cards.map((card) => (
            <ToolCardFrame
              key={card.id}
              className={styles.showcaseTile}
              aria-haspopup="dialog"
              onClick={() => onShow(card)}
            >
              <ToolCardImage url={card.images[0]} fit="contain" style={{ blockSize: 120 }} />
              <OfferSummary card={card} />
            </ToolCardFrame>
          ))}
        </div>
      </DialogBody>
    </DialogFill>
  );
}
