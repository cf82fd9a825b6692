import { formatAmount } from "@/renderer/cards/kit/format-amount";
import type { HotelPriceRecord } from "./hotel-records";

export type HotelFee = Readonly<{
  name: string;
  /** Missing where nobody said. */
  included?: boolean;
  amountLabel?: string;
}>;

export type HotelPrice = Omit<HotelPriceRecord, "fees"> &
  Readonly<{
    fees: readonly HotelFee[];
    /** What the stay costs together with the fees on top, where all of those are known. */
    withListedExtras?: number;
  }>;

export function preparePrice(record: HotelPriceRecord): HotelPrice {
  const { total, currency, fees } = record;
  const extras = fees.filter(({ included }) => included === false);
  const isKnown = total !== undefined && extras.length > 0 && extras.every((fee) => fee.amount !== undefined);
  return {
    ...record,
    fees: prepareFees(fees, currency),
    withListedExtras: isKnown ? extras.reduce((sum, fee) => sum + (fee.amount ?? 0), total) : undefined,
  };
}

export function prepareFees(fees: HotelPriceRecord["fees"], currency: string): readonly HotelFee[] {
  return fees.map(({ name, included, amount }) => ({
    name,
    included,
    amountLabel: amount === undefined ? undefined : formatAmount(amount, currency),
  }));
}
