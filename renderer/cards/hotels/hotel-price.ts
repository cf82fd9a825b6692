/*
 * Works out what a stay costs and puts its fees into words. `preparePrice` adds the extra charges
 * to the quote where that can be done in full, and `expectedAmount` later prefers this sum over
 * the bare quote.
 */
import { formatAmount } from "@/renderer/cards/kit/format-amount";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { HotelPriceRecord } from "./hotel-records";

export type HotelFee = Readonly<{
  name: string;
  /** Missing where nobody said. */
  included?: boolean;
  inclusionLabel: string;
  amountLabel: string;
}>;

export type HotelPrice = Omit<HotelPriceRecord, "fees"> &
  Readonly<{
    fees: readonly HotelFee[];
    /** What the stay costs together with the fees on top, where all of those are known. */
    withListedExtras?: number;
  }>;

export function preparePrice(record: HotelPriceRecord): HotelPrice {
  const { total, currency, fees } = record;
  // Strictly false: a fee of unknown inclusion isn't treated as an extra and doesn't enter the
  // sum.
  const extras = fees.filter(({ included }) => included === false);
  // All or nothing: 200 with extras of 30 and 15 makes 245, but if the 15 were unknown there would
  // be no sum, as 230 would look complete. Without extras there is none either.
  const isKnown = total !== undefined && extras.length > 0 && extras.every((fee) => fee.amount !== undefined);
  return {
    ...record,
    fees: prepareFees(fees, currency),
    withListedExtras: isKnown ? extras.reduce((sum, fee) => sum + (fee.amount ?? 0), total) : undefined,
  };
}

/** What the person has to reckon with. */
export function expectedAmount(price: HotelPrice | undefined): number | undefined {
  return price?.withListedExtras ?? price?.total;
}

/**
 * Fees have no currency of their own and are shown in the price's.
 */
export function prepareFees(fees: HotelPriceRecord["fees"], currency: string): readonly HotelFee[] {
  return fees.map(({ name, included, amount }) => ({
    name,
    included,
    inclusionLabel: inclusionLabelOf(included),
    amountLabel:
      amount === undefined ? rendererCopy["chat.tool.hotels.amount_unknown"] : formatAmount(amount, currency),
  }));
}

function inclusionLabelOf(included: boolean | undefined): string {
  if (included === undefined) return rendererCopy["chat.tool.hotels.inclusion_unknown"];
  return rendererCopy[included ? "chat.tool.hotels.included_in_quote" : "chat.tool.hotels.extra_charge"];
}
