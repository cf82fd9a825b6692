import { isSupportedCountry, type PhoneNumber, parsePhoneNumberFromString } from "libphonenumber-js/min";
import { plainDigits } from "@/renderer/platform/localization/plain-digits";

/** As people write it, and never wrapped. Only an international number reads; any other text stays as it is. */
export function formatPhoneNumber(text: string): string {
  const phone = parsePhoneNumberFromString(text, { extract: false });
  if (!phone?.isPossible()) return text;
  const written =
    phone.countryCallingCode === "1" ? `+1 ${phone.formatNational()}` : phone.formatInternational();
  return written.replaceAll(" ", "\u00A0").replaceAll("-", "\u2011");
}

/** The E.164 form of a number as somebody in that region dials it. Nothing for an extension. */
export function normalizeContactPhone(text: string, region: string | undefined): string | undefined {
  const phone = parseDialled(text, region);
  return phone && !phone.ext ? phone.number : undefined;
}

/** In any script's digits. Nothing when no number could look like this. */
export function parseDialled(
  text: string,
  region: string | undefined,
  defaultCallingCode?: string,
): PhoneNumber | undefined {
  // Copied numbers bring invisible direction marks along, and may be links or stand in brackets.
  const dialled = plainDigits(text)
    .replace(/\p{Cf}/gu, "")
    .replace(/^\s*(tel:)?\s*\(?[+＋]/i, "+");
  const defaultCountry = region && isSupportedCountry(region) ? region : undefined;
  const readings = [
    // Most people mean the plus sign by 00, also abroad. It may still begin the region's own 0011 or 001.
    ...(/^\s*00/.test(dialled)
      ? [parsePhoneNumberFromString(dialled.replace("00", "+"), { extract: false })]
      : []),
    parsePhoneNumberFromString(dialled, { defaultCountry, defaultCallingCode, extract: false }),
  ];
  return readings.find((phone) => phone?.isValid()) ?? readings.find((phone) => phone?.isPossible());
}
