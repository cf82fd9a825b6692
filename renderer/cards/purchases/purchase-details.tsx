import type { ComponentType } from "react";
import { Disclosure } from "@/renderer/cards/kit/disclosure";
import { ToolCardImage } from "@/renderer/cards/kit/tool-card-image";
import { ToolCardText, ToolCardTitle } from "@/renderer/cards/kit/tool-card-text";
import { ClockIcon, PaymentCardIcon } from "@/renderer/design/foundation/icons/icons";
import { dayFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./purchase-details.module.css";
import type { PurchaseApproval, PurchaseRequest, PurchaseTerms } from "./purchase-request";
import { describePurchase, type PurchasePrice } from "./purchase-summary";

/** What a checkout is decorated with. */
export type CheckoutArt = Readonly<{
  /** Fills the layer that it stands in. */
  Engraving: ComponentType;
  /** A card of the brand. */
  Card: ComponentType<Readonly<{ brand: string; width: number }>>;
}>;

type Props = Readonly<{
  purchase: PurchaseRequest["purchase"];
  price: PurchasePrice;
  note: string | undefined;
  approval: PurchaseApproval;
  status: string | undefined;
  art: CheckoutArt | undefined;
}>;

/** Everything that a person should know before they confirm a purchase, and afterwards its receipt. */
export function PurchaseDetails({ purchase, price, note, approval, status, art }: Props) {
  const { terms, offerDetails, receipt } = approval;
  const details = terms ? offerDetails : purchase.details;
  return (
    <div className={styles.details}>
      <div className={styles.head}>
        {art && (
          <span className={styles.engraving}>
            <art.Engraving />
          </span>
        )}
        <ToolCardImage url={purchase.images[0]} fit="contain" style={{ width: 160, height: 120 }} />
        <ToolCardTitle>{purchase.title}</ToolCardTitle>
        <ToolCardText ownDirection>{describePurchase(purchase)}</ToolCardText>
        <span className={styles.price}>
          {price.isLimit ? rendererCopy["chat.purchase.limit"]({ price: price.text }) : price.text}
        </span>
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
      <DeliveryAndTax {...purchase} />
      <PaymentMethodRow approval={approval} isBought={status === "purchased"} art={art} />
      {receipt?.confirmation && (
        <p className={styles.words} dir="auto">
          {receipt.confirmation}
        </p>
      )}
    </div>
  );
}

function DeliveryAndTax({ delivery, tax }: Pick<PurchaseRequest["purchase"], "delivery" | "tax">) {
  if (!delivery && !tax) return null;
  const rows = [
    [rendererCopy["chat.purchase.delivery"], delivery],
    [rendererCopy["chat.purchase.tax"], tax],
  ].filter(([, value]) => value);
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

type PaymentProps = Pick<Props, "approval" | "art"> & Readonly<{ isBought: boolean }>;

/** What pays, and what may be bought with it without asking again. */
function PaymentMethodRow({ approval, isBought, art }: PaymentProps) {
  const { receipt, primaryLabel, primaryCard: card, terms } = approval;
  const method = receipt?.paymentLabel ?? primaryLabel;
  const main = card?.label ?? method;
  if (!main) return null;
  const number = [card?.brand, card?.last4 && `•••• ${card.last4}`].filter(Boolean).join(" ");
  const second = number || method;
  return (
    <div className={styles.payment}>
      <span className={styles.method}>
        {art && card ? <art.Card brand={card.brand ?? ""} width={44} /> : <PaymentCardIcon size={18} />}
        <span className={styles.names}>
          <ToolCardTitle>{main}</ToolCardTitle>
          {second && second !== main && <ToolCardText>{second}</ToolCardText>}
        </span>
      </span>
      {!isBought && terms && (
        <Disclosure summary={rendererCopy["chat.purchase.details"]}>
          <TermsList {...terms} />
        </Disclosure>
      )}
    </div>
  );
}

function TermsList({ scope, expiresAt }: PurchaseTerms) {
  return (
    <ul className={styles.terms}>
      <li>{rendererCopy["chat.purchase.one_purchase"]}</li>
      {scope && <li dir="auto">{scope}</li>}
      {expiresAt && (
        <li>{rendererCopy["chat.purchase.valid_until"]({ date: dayFormat().format(expiresAt) })}</li>
      )}
    </ul>
  );
}
