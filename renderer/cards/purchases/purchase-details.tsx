/*
 * Lays out the inside of the purchase dialog, before the confirmation as well as after it. The
 * texts come ready from `PurchaseWords`, and a part whose text is missing is left out. The
 * approval and the status decide about the rest: which card is pictured, whether the terms can be
 * unfolded, and whether a confirmation from the receipt is shown.
 */
import type { ComponentType } from "react";
import { Disclosure } from "@/renderer/cards/kit/disclosure";
import { ToolCardImage } from "@/renderer/cards/kit/tool-card-image";
import { ToolCardText, ToolCardTitle } from "@/renderer/cards/kit/tool-card-text";
import { ClockIcon, PaymentCardIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./purchase-details.module.css";
import type { PurchaseApproval } from "./purchase-request";
import type { PurchaseWords } from "./purchase-words";

/** What a checkout is decorated with. */
export type CheckoutArt = Readonly<{
  /** Fills the layer that it stands in. */
  Engraving: ComponentType;
  /** A card of the brand. */
  Card: ComponentType<Readonly<{ brand: string; width: number }>>;
}>;

type Props = Readonly<{
  /**
   * Undefined for a purchase without images.
   */
  picture: string | undefined;
  words: PurchaseWords;
  /**
   * At most one remark below the price, chosen by the card: a previous price, a delay or a due
   * time.
   */
  note: string | undefined;
  approval: PurchaseApproval;
  /**
   * Matters only when it is "purchased": the terms then disappear from the payment part.
   */
  status: string | undefined;
  /**
   * Without it there is no engraving, and a plain icon stands for the payment card.
   */
  art: CheckoutArt | undefined;
}>;

/** Everything that a person should know before they confirm a purchase, and afterwards its receipt. */
export function PurchaseDetails({ picture, words, note, approval, status, art }: Props) {
  const { title, description, price, details } = words;
  // For anyone but the owner, `readPurchaseApproval` leaves at most an amount in the receipt, so
  // no confirmation text appears for them.
  const { receipt } = approval;
  return (
    <div className={styles.details}>
      <div className={styles.head}>
        {art && (
          <span className={styles.engraving}>
            <art.Engraving />
          </span>
        )}
        <ToolCardImage url={picture} fit="contain" style={{ width: 160, height: 120 }} />
        <ToolCardTitle>{title}</ToolCardTitle>
        <ToolCardText ownDirection>{description}</ToolCardText>
        <span className={styles.price}>{price}</span>
        {note && (
          <span className={styles.note}>
            <ClockIcon size={12} />
            {note}
          </span>
        )}
      </div>
      {details && (
        <p className={styles.words} dir="auto">
          {details}
        </p>
      )}
      <DeliveryAndTax {...words} />
      <PaymentMethodRow {...{ words, approval, art }} isBought={status === "purchased"} />
      {receipt?.confirmation && (
        <p className={styles.words} dir="auto">
          {receipt.confirmation}
        </p>
      )}
    </div>
  );
}

function DeliveryAndTax({ delivery, tax }: Pick<PurchaseWords, "delivery" | "tax">) {
  // Avoids an empty list. With a delivery but no tax, the filter below leaves a single row.
  if (!delivery && !tax) return null;
  const rows = [
    [rendererCopy["chat.purchase.delivery"], delivery],
    [rendererCopy["chat.purchase.tax"], tax],
  ].filter(([, value]) => value);
  // The labels differ from each other, so they can serve as keys. The values take their direction
  // from their own text, whatever the language of the labels.
  return (
    <dl className={styles.rows}>
      {rows.map(([label, value]) => (
        <div key={label} className={styles.row}>
          <dt>{label}</dt>
          <dd dir="auto">{value}</dd>
        </div>
      ))}
    </dl>
  );
}

type PaymentProps = Pick<Props, "words" | "approval" | "art"> & Readonly<{ isBought: boolean }>;

/** What pays, and what may be bought with it without asking again. */
function PaymentMethodRow({ words, approval, isBought, art }: PaymentProps) {
  const { payment, number } = words;
  // Present only for the owner. Without a card, or without art, the icon is drawn; a card of no
  // known brand is still drawn, with an empty brand.
  const { primaryCard: card } = approval;
  // The approval carries its terms whoever looks at it, so it is this check that keeps them to the
  // owner. They also go once the purchase is made, as there is nothing left to permit.
  const terms = isBought || !approval.isOwn ? undefined : approval.terms;
  // Either part can stand alone: a payment method without terms, or terms without a payment
  // method.
  if (!payment && !terms) return null;
  return (
    <div className={styles.payment}>
      {payment && (
        <span className={styles.method}>
          {art && card ? <art.Card brand={card.brand ?? ""} width={44} /> : <PaymentCardIcon size={18} />}
          <span className={styles.names}>
            <ToolCardTitle>{payment}</ToolCardTitle>
            {number && <ToolCardText>{number}</ToolCardText>}
          </span>
        </span>
      )}
      {terms && (
        <Disclosure summary={rendererCopy["chat.purchase.details"]}>
          <TermsList {...words} />
        </Disclosure>
      )}
    </div>
  );
}

/**
 * That it covers one purchase is stated in any case; the scope and the end of validity only where
 * they are known.
 */
function TermsList({ scope, validUntil }: Pick<PurchaseWords, "scope" | "validUntil">) {
  return (
    <ul className={styles.terms}>
      <li>{rendererCopy["chat.purchase.one_purchase"]}</li>
      {scope && <li dir="auto">{scope}</li>}
      {validUntil && <li>{validUntil}</li>}
    </ul>
  );
}
