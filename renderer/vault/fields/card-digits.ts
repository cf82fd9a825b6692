import { digitsIn } from "@/renderer/platform/localization/plain-digits";

const LONGEST_NUMBER = 19;

/** How the digits stand on the card. */
export function groupCardNumber(digits: string): string {
  const isAmex = /^3[47]/.test(digits);
  const groups = isAmex
    ? /(\d{1,4})(\d{1,6})?(\d{1,5})?/
    : /(\d{1,4})(\d{1,4})?(\d{1,4})?(\d{1,4})?(\d{1,3})?/;
  const [, ...shown] = groups.exec(digits.slice(0, LONGEST_NUMBER)) ?? [];
  return shown.filter(Boolean).join(" ");
}

/** The check digit of a card number, which finds a mistyped one. */
export function isLuhnValid(digits: string): boolean {
  const sum = [...digits].reverse().reduce((total, text, place) => {
    const digit = Number(text) * (place % 2 === 0 ? 1 : 2);
    return total + (digit > 9 ? digit - 9 : digit);
  }, 0);
  return sum % 10 === 0;
}

/** Month, slash and year while the digits are being typed. */
export function shapeCardExpiry(typed: string): string {
  const digits = withoutCentury((/^[2-9]/.test(typed) ? `0${typed}` : typed).slice(0, 6));
  // After “12/20” comes the rest of a year with its century, or nothing that fits.
  const shown = digits.slice(0, /^..20/.test(digits) ? 5 : 4);
  return shown.length > 2 ? `${shown.slice(0, 2)}/${shown.slice(2)}` : shown;
}

export function canonicalCardExpiry(text: string): string {
  const digits = withoutCentury(digitsIn(text));
  return digits.length === 4 ? `${digits.slice(0, 2)}/${digits.slice(2)}` : text.trim();
}

/** A card is good to the end of its month. */
export function isCardExpiryValid(text: string, now: Date): boolean {
  const [, month = 0, year = 0] = (/^(\d{2})\/(\d{2})$/.exec(text) ?? []).map(Number);
  const monthsLeft = (2000 + year - now.getFullYear()) * 12 + month - (now.getMonth() + 1);
  return month >= 1 && month <= 12 && monthsLeft >= 0;
}

function withoutCentury(digits: string): string {
  return digits.replace(/^(..)20(..)$/, "$1$2");
}
