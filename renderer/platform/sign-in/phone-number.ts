/** In E.164 form, as in "+15550100001". Only `normalizePhoneNumber` makes one. */
export type PhoneNumber = string & { readonly __brand: "PhoneNumber" };

export function normalizePhoneNumber(text: string): PhoneNumber | undefined {
  // A plus may stand only in front, so "+1555+0100001" is refused instead of being joined up.
  if (!/^\+[0-9\-(). ]*$/.test(text.trim())) return undefined;
  const number = `+${text.replace(/\D/g, "")}`;
  return isPhoneNumber(number) ? number : undefined;
}

/**
 * Seven to fifteen digits, the first not zero.
 */
export function isPhoneNumber(value: unknown): value is PhoneNumber {
  return typeof value === "string" && /^\+[1-9]\d{6,14}$/.test(value);
}
