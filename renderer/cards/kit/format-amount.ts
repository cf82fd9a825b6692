import { memoizeByLocale } from "@/renderer/platform/localization/regional-locale";

/** An amount in the currency's smallest unit, such as cents. A whole one is written without decimals. */
export function formatMinorAmount(minor: number, currency: string): string {
  return formatAmount(minor / currencyFormats().of(currency).divisor, currency);
}

/** An amount in the currency's own unit. The currency has three letters. */
export function formatAmount(amount: number, currency: string): string {
  const { whole, exact } = currencyFormats().of(currency);
  return (Number.isInteger(amount) ? whole : exact).format(amount);
}

const currencyFormats = memoizeByLocale((locale) => {
  const formats = new Map<string, ReturnType<typeof create>>();

  function create(currency: string) {
    const exact = new Intl.NumberFormat(locale, { style: "currency", currency });
    const whole = new Intl.NumberFormat(locale, {
      style: "currency",
      currency,
      minimumFractionDigits: 0,
      maximumFractionDigits: 0,
    });
    return { exact, whole, divisor: 10 ** (exact.resolvedOptions().maximumFractionDigits ?? 2) };
  }

  return {
    of(currency: string) {
      const known = formats.get(currency) ?? create(currency);
      formats.set(currency, known);
      return known;
    },
  };
});
