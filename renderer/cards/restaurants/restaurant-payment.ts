import { formatMinorAmount } from "@/renderer/cards/kit/format-amount";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { RestaurantItem, RestaurantPayment } from "./restaurant-item";

/** `fee`: nothing now, but perhaps later. */
export type PaymentKind = "paid" | "fee" | "free";

export type PaymentSummary = Readonly<{
  kind: PaymentKind;
  chargeNow: number;
  amount: number;
  /** There is one wherever something may be paid. */
  currency: string | undefined;
  /** More may be due than is paid now. */
  hasFee: boolean;
}>;

/** Nothing where the figures don't add up. */
export function paymentSummary(payment: RestaurantPayment | undefined): PaymentSummary | undefined {
  const { amountMinor: amount, chargeNowMinor: chargeNow, currency, unavailable } = payment ?? {};
  if (unavailable || !Number.isSafeInteger(amount) || !Number.isSafeInteger(chargeNow)) return undefined;
  if (amount === undefined || chargeNow === undefined || chargeNow < 0 || chargeNow > amount)
    return undefined;
  if (amount > 0 && !currency) return undefined;
  const kind = chargeNow > 0 ? "paid" : amount > 0 ? "fee" : "free";
  return { kind, chargeNow, amount, currency, hasFee: amount > chargeNow };
}

/** What a badge says about paying. Without figures the tables' own terms tell. */
export function bookingKinds({ payment, slots }: RestaurantItem): readonly PaymentKind[] {
  const summary = paymentSummary(payment);
  if (summary) {
    const { kind, hasFee } = summary;
    return [...(hasFee ? ["fee" as const] : []), kind === "paid" ? "paid" : "free"];
  }
  const has = (type: string) => slots.some(({ policy }) => policy?.type === type);
  return [...(has("Hold") ? ["fee" as const] : []), ...(has("Deposit") ? ["paid" as const] : [])];
}

export function depositLabel({ status }: RestaurantItem): string {
  const isBooked = status !== undefined && status !== "ready";
  return rendererCopy[
    isBooked ? "chat.tool.restaurants.reservation_deposit" : "chat.tool.restaurants.deposit_today"
  ];
}

/** What is paid now, or why that isn't known, and what may be due later. */
export function paymentTerms({ payment }: RestaurantItem): readonly [string | undefined, string | undefined] {
  const summary = paymentSummary(payment);
  if (!summary) return [payment?.unavailable, undefined];
  const { kind, chargeNow, amount, currency = "", hasFee } = summary;
  return [
    kind === "paid"
      ? formatMinorAmount(chargeNow, currency)
      : rendererCopy["chat.tool.restaurants.no_payment_today"],
    hasFee
      ? rendererCopy["chat.tool.restaurants.fee_cap"]({ amount: formatMinorAmount(amount, currency) })
      : undefined,
  ];
}
