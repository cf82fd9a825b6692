/*
 * Lays out one purchase as a row: a pressable product with its image and words, then the price and
 * one action. Pressing the product calls `onOpen`, as does the standard button, so the details
 * stay within reach when `action` takes that button's place. The row keeps no state and calculates
 * nothing: the amount arrives already formatted, and `describePurchase` joins the line under the
 * title.
 */
import type { ReactNode } from "react";
import { ToolCardImage } from "@/renderer/cards/kit/tool-card-image";
import { ToolCardText, ToolCardTitle } from "@/renderer/cards/kit/tool-card-text";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./purchase-card.module.css";
import type { PurchaseRequest } from "./purchase-request";
import type { purchasePrice } from "./purchase-view";
import { describePurchase } from "./purchase-words";

type Props = Readonly<{
  purchase: PurchaseRequest["purchase"];
  /**
   * `isLimit` reveals the "up to" words before the amount, and `text` already contains the
   * currency.
   */
  price: ReturnType<typeof purchasePrice>;
  /**
   * Chooses between receipt and review as the words on the standard button. It changes nothing
   * once `action` is given.
   */
  isBought: boolean;
  onOpen(): void;
  /** In place of the button that opens the details. */
  action: ReactNode;
}>;

/** A product with its price. */
export function PurchaseSummary({ purchase, price, isBought, onOpen, action }: Props) {
  // `action` is tested with `||`, so null, false or an empty string bring the standard button
  // back.
  return (
    <div className={styles.summary}>
      <button
        type="button"
        aria-haspopup="dialog"
        className={classNames(styles.product, FOCUS_RINGS.outside)}
        onClick={onOpen}
      >
        <ToolCardImage url={purchase.images[0]} fit="contain" style={{ width: 56, height: 56 }} />
        <span className={styles.words}>
          <ToolCardTitle lines={2}>{purchase.title}</ToolCardTitle>
          <ToolCardText lines={1} ownDirection>
            {describePurchase(purchase)}
          </ToolCardText>
        </span>
      </button>
      <span className={styles.cost}>
        <Reveal inline open={price.isLimit}>
          <ToolCardText style={{ paddingInlineEnd: 4 }}>{rendererCopy["chat.purchase.up_to"]}</ToolCardText>
        </Reveal>
        <AnimatedText className={styles.price}>{price.text}</AnimatedText>
        {action || (
          <Button variant="secondary" size="small" aria-haspopup="dialog" onClick={onOpen}>
            {rendererCopy[isBought ? "chat.purchase.receipt" : "chat.purchase.review"]}
          </Button>
        )}
      </span>
    </div>
  );
}
