import {
  AsYouType,
  getCountryCallingCode,
  getExampleNumber,
  isSupportedCountry,
  parsePhoneNumberFromString,
} from "libphonenumber-js/min";
import metadata from "libphonenumber-js/min/metadata";
import examples from "libphonenumber-js/mobile/examples";
import { digitsIn } from "@/renderer/platform/localization/plain-digits";
import { parseDialled } from "@/renderer/platform/people/phone-numbers";
import { normalizePhoneNumber, type PhoneNumber } from "@/renderer/platform/sign-in/phone-number";

/** A number as it is being typed. Digits only, and the calling code may be one that no country has. */
export type PhoneEntry = Readonly<{ callingCode: string; national: string }>;

export type PhoneEdit = Readonly<{
  entry: PhoneEntry;
  /** The field in which the typing goes on. */
  focus: "callingCode" | "number";
  /** In that field's text. Its end when absent. */
  caret?: number;
}>;

export type NumberChange = Readonly<{ text: string; caret: number; deletion?: "backward" | "forward" }>;

const MAX_CALLING_CODE_DIGITS = 3;
const DEFAULT_PHONE_REGION = "US";

export function initialPhoneEntry(region = ""): PhoneEntry {
  return {
    callingCode: getCountryCallingCode(isSupportedCountry(region) ? region : DEFAULT_PHONE_REGION),
    national: "",
  };
}

export function applyCallingCodeInput(entry: PhoneEntry, text: string): PhoneEdit {
  // After the plus sign, 00 is once too often.
  const digits = digitsIn(text.replace(/.*[+＋]/, "")).replace(/^0+/, "");
  if (digits.length > MAX_CALLING_CODE_DIGITS) return splitInternationalDigits(digits);
  const isComplete = knownCallingCodePrefix(digits) === digits;
  return { entry: { ...entry, callingCode: digits }, focus: isComplete ? "number" : "callingCode" };
}

export function applyNumberInput(entry: PhoneEntry, { text, caret, deletion }: NumberChange): PhoneEdit {
  const defaultCallingCode = isKnownCallingCode(entry.callingCode) ? entry.callingCode : undefined;
  const copied = parsePhoneNumberFromString(text.slice(0, caret), { defaultCallingCode });
  // An extension's digits are none of the number's.
  if (copied?.ext) {
    const { countryCallingCode: callingCode, nationalNumber: national } = copied;
    return { entry: { callingCode, national }, focus: "number" };
  }
  // Copied numbers also begin with "tel:", a bracket or an invisible direction mark.
  if (/^\P{Nd}*[+＋]/u.test(text)) return splitInternationalDigits(digitsIn(text));
  let before = digitsIn(text.slice(0, caret));
  let after = digitsIn(text.slice(caret));
  // The key removed only a space or a bracket, which the formatting would put straight back.
  if (before + after === entry.national) {
    if (deletion === "backward") before = before.slice(0, -1);
    if (deletion === "forward") after = after.slice(1);
  }
  const next = { ...entry, national: before + after };
  return { entry: next, focus: "number", caret: caretAfterDigits(formatNationalNumber(next), before.length) };
}

export function formatNationalNumber({ callingCode, national }: PhoneEntry): string {
  if (!isKnownCallingCode(callingCode)) return national;
  const asDialledAtHome = new AsYouType({ defaultCallingCode: callingCode }).input(national);
  if (asDialledAtHome !== national) return asDialledAtHome;
  // Without its leading zero, a number of most countries is grouped only in the international form.
  const prefix = `+${callingCode} `;
  const international = new AsYouType().input(`+${callingCode}${national}`);
  return international.startsWith(prefix) ? international.slice(prefix.length) : national;
}

export function numberPlaceholder(callingCode: string, hostRegion: string | undefined): string {
  return formatNationalNumber({ callingCode, national: exampleNumber(callingCode, hostRegion) });
}

/** Nothing when no number of that country could look like this. */
export function toE164({ callingCode, national }: PhoneEntry): PhoneNumber | undefined {
  if (!isKnownCallingCode(callingCode)) return undefined;
  // With its calling code once more, a number is longer than any. Shorter ones may just begin like that.
  const repeatsCode = national.startsWith(callingCode) && national.length > exampleNumber(callingCode).length;
  const whole = repeatsCode ? parsePhoneNumberFromString(`+${national}`) : undefined;
  const phone = whole?.isValid()
    ? whole
    : parseDialled(national, metadata.country_calling_codes[callingCode]?.[0], callingCode);
  return phone && normalizePhoneNumber(phone.number);
}

/** For a sentence: on one line, and with its groups in order in every language. */
export function displayPhoneNumber(phone: PhoneNumber): string {
  return (parsePhoneNumberFromString(phone)?.formatInternational() ?? phone).replaceAll(" ", "\u00A0");
}

/** Of a mobile phone. Without its calling code. */
function exampleNumber(callingCode: string, hostRegion?: string): string {
  const regions = metadata.country_calling_codes[callingCode] ?? [];
  const region = regions.find((each) => each === hostRegion) ?? regions[0];
  return (region && getExampleNumber(region, examples)?.nationalNumber) ?? "";
}

function splitInternationalDigits(digits: string): PhoneEdit {
  const known = knownCallingCodePrefix(digits);
  const callingCode = known ?? digits.slice(0, MAX_CALLING_CODE_DIGITS);
  return {
    entry: { callingCode, national: digits.slice(callingCode.length) },
    focus: known ? "number" : "callingCode",
  };
}

function knownCallingCodePrefix(digits: string): string | undefined {
  return [1, 2, 3].map((length) => digits.slice(0, length)).find(isKnownCallingCode);
}

function isKnownCallingCode(digits: string): boolean {
  return Object.hasOwn(metadata.country_calling_codes, digits);
}

function caretAfterDigits(text: string, count: number): number {
  if (count === 0) return 0;
  const last = [...text.matchAll(/\d/g)][count - 1];
  return last ? last.index + 1 : text.length;
}
