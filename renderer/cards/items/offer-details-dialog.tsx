/*
 * Shows one offer card in a dialog, where the viewer picks among its offers and chooses one. The
 * sheet holds what is open and picked, and the body asks it which offer to show for the card as it
 * is now. A pick goes back to the sheet, while a choice goes to the caller through onChoose. An
 * offer already chosen has a pill in place of the button, and one that is lost can be neither
 * priced nor chosen.
 */
import { type Ref, use, useId, useRef } from "react";
import { ChosenPill } from "@/renderer/cards/kit/chosen-pill";
import type { DetailSheet } from "@/renderer/cards/kit/use-detail-sheet";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import {
  DialogBody,
  DialogFill,
  DialogFooter,
  DialogHeader,
} from "@/renderer/design/composites/dialogs/dialog-parts";
import { ChoiceRow } from "@/renderer/design/composites/fields/choice-row";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";
import type { Offer, OfferCard } from "./offer-records";
import { offerDetails, offerPriceText } from "./offer-texts";
import { ProductDetail } from "./product-detail";
import { useChosenOffer } from "./use-chosen-offer";

type Props = Readonly<{
  card: OfferCard;
  viewerId: string;
  messageId: string;
  /**
   * Owned by the caller. The dialog reads it and reports to it, and holds no choice itself.
   */
  sheet: DetailSheet<OfferCard, Offer>;
  onChoose(card: OfferCard, offer: Offer): Promise<void>;
}>;

export function OfferDetailsDialog(props: Props) {
  const { card, sheet } = props;
  // Focus starts on the details rather than on a control, so that opening the dialog readies
  // nothing to be pressed by accident.
  const detail = useRef<HTMLDivElement>(null);
  return (
    <Dialog
      panel
      open={sheet.open}
      onOpenChange={sheet.setOpen}
      size="compact"
      title={card.title}
      initialFocus={detail}
    >
      <AnalyticsScreen name="OfferDetails" isReported={sheet.open}>
        <OfferDetailsBody {...props} ref={detail} />
      </AnalyticsScreen>
    </Dialog>
  );
}

function OfferDetailsBody(props: Props & Readonly<{ ref: Ref<HTMLDivElement> }>) {
  const { ref, card, viewerId, messageId, sheet, onChoose } = props;
  const track = useTrackAction();
  // Compared with the shown offer by identity further down, so an equal copy of the offer wouldn't
  // count as chosen.
  const chosen = useChosenOffer(viewerId, messageId, card);
  const shown = sheet.choiceIn(card);
  // The hooks above have to run before this return. The later call of use doesn't, since React
  // allows that one to be conditional.
  if (!shown) return null;
  const { isLost, notice } = sheet;
  // A card with one offer just names it, and one with three lists them. A lost offer brings the
  // list up even if a single offer is left, because the viewer has to pick anew: the price is
  // withheld and the button disabled until then.
  const hasChoice = isLost || card.offers.length > 1;
  return (
    <DialogFill>
      <DialogHeader title={<bdi className={textLineStyles.line}>{card.title}</bdi>} />
      <DialogBody>
        <ProductDetail
          ref={ref}
          title={card.title}
          images={card.images}
          merchant={card.subtitle ?? card.seller}
          selection={hasChoice ? undefined : shown.name}
          price={isLost ? undefined : offerPriceText(shown)}
          isPricePending
          options={
            hasChoice && (
              <OfferChooser card={card} shownId={shown.id} onPick={track("select_option", sheet.pick)} />
            )
          }
          details={offerDetails(card, use(TimeFormatContext))}
          url={card.url}
          checkedAt={card.observedAt}
        />
      </DialogBody>
      <DialogFooter
        alert={notice && <Notice>{notice}</Notice>}
        primary={
          shown === chosen ? (
            <ChosenPill />
          ) : (
            <Button
              disabled={!sheet.open || sheet.blocked || isLost}
              onClick={track("choose_offer", () => onChoose(card, shown))}
            >
              {hasChoice
                ? rendererCopy["chat.tool.offers.choose_named"]({ offer: shown.name })
                : rendererCopy["chat.tool.offers.choose"]}
            </Button>
          )
        }
      />
    </DialogFill>
  );
}

type ChooserProps = Readonly<{ card: OfferCard; shownId: string; onPick(offer: Offer): void }>;

/**
 * The radio whose offer has shownId is checked. If no offer has it, none is, and the viewer sees
 * that a pick is due.
 */
function OfferChooser({ card: { title, offers }, shownId, onPick }: ChooserProps) {
  // Unique to this chooser, so its radios don't form a group with those of another on the page.
  const name = useId();
  return (
    <OptionGroup label={title} isChoice>
      {offers.map((offer) => (
        <ChoiceRow
          key={offer.id}
          name={name}
          label={<bdi>{offer.name}</bdi>}
          detail={offerPriceText(offer)}
          checked={offer.id === shownId}
          onChange={() => onPick(offer)}
        />
      ))}
    </OptionGroup>
  );
}
