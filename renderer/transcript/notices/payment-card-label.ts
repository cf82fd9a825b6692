/** A card by its brand and last digits, short enough for a row. */
export function paymentCardLabel(brand: string | undefined, last4: string | undefined): string | undefined {
  if (!last4) return undefined;
  const name = brand && brand.charAt(0).toUpperCase() + brand.slice(1);
  return [name, `•••• ${last4}`].filter(Boolean).join(" ");
}
