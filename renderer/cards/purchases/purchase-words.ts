/*
 * Gathers the texts for a purchase's details out of the request and its approval, with the price
 * taken from `purchasePrice` so that card and details agree on the amount. Fields that don't apply
 * come back undefined.
 */
import { dayFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { PurchaseApproval, PurchaseRequest } from "./purchase-request";
import { purchasePrice } from "./purchase-view";

export type PurchaseWords = ReturnType<typeof purchaseWords>;

/** What the details of a purchase say, and the button below them. Whoever confirms it agrees to each of these. */
export function purchaseWords({ purchase }: PurchaseRequest, approval: PurchaseApproval) {
  const { title, details, delivery, tax } = purchase;
  const { isOwn, isBounded, receipt, primaryLabel, primaryCard: card, terms, offerDetails } = approval;
  const price = purchasePrice(purchase, approval);
  const method = receipt?.paymentLabel ?? primaryLabel;
  // Joining nothing gives an empty string, so `||` falls back to the payment method where `??`
  // would not.
  const number = [card?.brand, card?.last4 && `•••• ${card.last4}`].filter(Boolean).join(" ") || method;
  const payment = card?.label ?? method;
  // The card's number is left out when it would repeat `payment`. With `last4` "1234", no brand or
  // label and the method "Card", `payment` is "Card" and `number` is "•••• 1234"; without a card
  // both are "Card" and `number` goes.
  return {
    title,
    description: describePurchase(purchase),
    price: price.isLimit ? rendererCopy["chat.purchase.limit"]({ price: price.text }) : price.text,
    details: terms ? offerDetails : details,
    delivery: isOwn ? delivery : undefined,
    tax,
    payment,
    number: number === payment ? undefined : number,
    scope: terms?.scope,
    validUntil:
      terms?.expiresAt &&
      rendererCopy["chat.purchase.valid_until"]({ date: dayFormat().format(terms.expiresAt) }),
    press: rendererCopy[isBounded ? "chat.purchase.allow" : "chat.purchase.confirm"],
  };
}

export function describePurchase({ merchant, variant }: PurchaseRequest["purchase"]): string {
  // A missing or empty part takes its separator with it.
  return [merchant, variant].filter(Boolean).join(" · ");
}
