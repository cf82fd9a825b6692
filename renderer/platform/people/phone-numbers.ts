import { isSupportedCountry, parsePhoneNumberFromString } from "libphonenumber-js/min";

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
  const phone = parsePhoneNumberFromString(text.replace(/^00/, "+"), {
    defaultCountry: region && isSupportedCountry(region) ? region : undefined,
    extract: false,
  });
  return phone?.isPossible() && !phone.ext ? phone.number : undefined;
}
