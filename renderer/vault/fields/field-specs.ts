/*
 * Holds one table that says, for each field type, how its input is arranged, hidden, filled in by
 * the browser, checked and labelled, with small functions that look a type up and apply one part
 * of it. Text passes through shapeFieldInput on each change, then canonicalFieldValue, and its
 * result goes to isFieldValueValid. An unknown type gets an empty spec, so each function has a
 * fallback for a missing part. The table is built once, when the module loads.
 */
import { appLanguage } from "@/renderer/platform/localization/app-language";
import { fieldNameLabel } from "@/renderer/platform/localization/field-name";
import { digitsIn } from "@/renderer/platform/localization/plain-digits";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import {
  canonicalCardExpiry,
  groupCardNumber,
  isCardExpiryValid,
  isLuhnValid,
  shapeCardExpiry,
} from "./card-digits";
import { meetsPasswordRules, type PasswordRules } from "./password-rules";
import { COUNTRY_SUGGESTIONS, STATE_SUGGESTIONS, type Suggestions } from "./place-suggestions";

/** How one type of field is typed, checked and stored. */
export type WalletFieldSpec = Readonly<{
  /**
   * Where this is set, autocompleteFor isn't asked.
   */
  autocomplete?: AutoFill;
  /** Where the token depends on the field. A login identifier is what its site knows the person by. */
  autocompleteFor?(name: string, isLoginIdentifier: boolean): AutoFill;
  inputKind?: "email";
  /** Hidden until the person wants to see it. */
  masked?: boolean;
  numeric?: boolean;
  /** Arranges the digits of what is being typed. */
  shape?(digits: string): string;
  /** The value that is checked and sent. */
  canonical?(text: string): string;
  /**
   * Without it every value is valid. The rules matter only to new_password.
   */
  valid?(value: string, rules?: PasswordRules): boolean;
  label?: string;
  placeholder?: string;
  error?: string;
  /** It takes rules, so the person can have a password made. */
  rules?: boolean;
  suggestions?: Suggestions & Readonly<{ emptyLabel: string }>;
}>;

export const USERNAME_FIELD_NAMES: readonly string[] = ["username", "email", "login", "account"];
export const CARD_FIELD_TYPES: readonly string[] = ["card_number", "card_expiry", "card_cvv"];
export const PASSWORD_FIELD_TYPES: readonly string[] = ["password", "new_password"];

/**
 * Read only for fields of type text. A name that isn't here gets “off”, so the browser offers
 * nothing for a field nobody has mapped.
 */
const FIELD_AUTOCOMPLETE_BY_NAME: Readonly<Record<string, AutoFill>> = {
  username: "username",
  login: "username",
  account: "username",
  phone: "tel",
  phone_number: "tel",
  name: "name",
  full_name: "name",
  first_name: "given-name",
  last_name: "family-name",
  cardholder: "cc-name",
  cardholder_name: "cc-name",
  address: "street-address",
  street_address: "street-address",
  address_line_1: "address-line1",
  address_line1: "address-line1",
  address_line_2: "address-line2",
  address_line2: "address-line2",
  city: "address-level2",
  region: "address-level1",
  postal_code: "postal-code",
  zip_code: "postal-code",
};

/**
 * Looks idle but isn't: a spec without canonical has its text trimmed, and a space at either end
 * of a password or key is part of it.
 */
const asTyped = (text: string) => text;

const WALLET_FIELD_SPECS: Readonly<Record<string, WalletFieldSpec>> = {
  text: { autocompleteFor: (name) => entryOf(FIELD_AUTOCOMPLETE_BY_NAME, name) ?? "off" },
  email: {
    // Both conditions are needed. A login identifier called work_email still fills as an email,
    // because its name isn't in the list.
    autocompleteFor: (name, isLoginIdentifier) =>
      isLoginIdentifier && USERNAME_FIELD_NAMES.includes(name) ? "username" : "email",
    inputKind: "email",
    // A loose check: one at sign, and after it a dot with something on both sides. “robin@example”
    // fails for want of the dot.
    valid: (value) => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(value),
    error: rendererCopy["chat.tool.wallet.hint_email"],
  },
  password: { autocomplete: "current-password", masked: true, canonical: asTyped },
  new_password: {
    autocomplete: "new-password",
    masked: true,
    rules: true,
    canonical: asTyped,
    valid: meetsPasswordRules,
    label: rendererCopy["chat.tool.wallet.field_new_password"],
    error: rendererCopy["chat.tool.wallet.hint_password_requirements"],
  },
  api_key: { autocomplete: "off", masked: true, canonical: asTyped },
  card_number: {
    autocomplete: "cc-number",
    numeric: true,
    shape: groupCardNumber,
    canonical: digitsIn,
    // The length has to be checked too, since the check digit alone would pass an empty text,
    // whose sum is 0.
    valid: (value) => /^\d{12,19}$/.test(value) && isLuhnValid(value),
    label: rendererCopy["chat.tool.wallet.field_card_number"],
    placeholder: rendererCopy["chat.tool.wallet.card_number_placeholder"],
    error: rendererCopy["chat.tool.wallet.hint_card_number"],
  },
  card_expiry: {
    autocomplete: "cc-exp",
    numeric: true,
    shape: shapeCardExpiry,
    canonical: canonicalCardExpiry,
    // The date is read at each check, so a form left open past the end of a month judges by the
    // new month.
    valid: (value) => isCardExpiryValid(value, new Date()),
    label: rendererCopy["chat.tool.wallet.field_expiry"],
    placeholder: rendererCopy["chat.tool.wallet.expiry_placeholder"],
    error: rendererCopy["chat.tool.wallet.hint_expiry"],
  },
  card_cvv: {
    autocomplete: "cc-csc",
    masked: true,
    numeric: true,
    shape: (digits) => digits.slice(0, 4),
    canonical: digitsIn,
    valid: (value) => /^\d{3,4}$/.test(value),
    label: rendererCopy["chat.tool.wallet.field_cvv"],
    placeholder: rendererCopy["chat.tool.wallet.cvv_placeholder"],
    error: rendererCopy["chat.tool.wallet.hint_cvv"],
  },
  otp: {
    autocomplete: "one-time-code",
    numeric: true,
    // Spaces and dashes are gone by now, so the limit counts digits only: “12 34 56 78 9” keeps
    // 12345678.
    shape: (digits) => digits.slice(0, 8),
    canonical: digitsIn,
    valid: (value) => /^\d{4,8}$/.test(value),
    label: rendererCopy["chat.tool.wallet.field_otp"],
    error: rendererCopy["chat.tool.wallet.hint_otp"],
  },
  state: {
    autocomplete: "address-level1",
    label: rendererCopy["chat.tool.wallet.field_state"],
    suggestions: { ...STATE_SUGGESTIONS, emptyLabel: rendererCopy["chat.tool.wallet.state.empty"] },
  },
  country: {
    autocomplete: "country-name",
    label: rendererCopy["chat.tool.wallet.field_country"],
    suggestions: { ...COUNTRY_SUGGESTIONS, emptyLabel: rendererCopy["chat.tool.wallet.country.empty"] },
  },
};

/** A type that a newer service sends is plain text. */
export function walletFieldSpec(type: string): WalletFieldSpec {
  // The empty spec means no shaping, trimming before it is sent, and no check.
  return entryOf(WALLET_FIELD_SPECS, type) ?? {};
}

export function fieldAutocomplete(name: string, type: string, isLoginIdentifier: boolean): AutoFill {
  const { autocomplete, autocompleteFor } = walletFieldSpec(type);
  return autocomplete ?? autocompleteFor?.(name, isLoginIdentifier) ?? "off";
}

/** What a field shows after each change. */
export function shapeFieldInput(text: string, type: string): string {
  // A shape gets bare digits and puts its separators in again each time. The zero has to be added
  // while the slash is still there: “1/27” becomes “01/27” and then 0127, whereas 127 alone would
  // come out as “12/7”.
  const { shape } = walletFieldSpec(type);
  // “1/27” is in January.
  return shape ? shape(digitsIn(text.replace(/^(\d)\//, "0$1"))) : text;
}

/**
 * Call this before isFieldValueValid, whose patterns expect the result. “4111 1111 1111 1111”
 * fails with its spaces and passes as sixteen digits.
 */
export function canonicalFieldValue(text: string, type: string): string {
  const { canonical } = walletFieldSpec(type);
  return canonical ? canonical(text) : text.trim();
}

/** Of a canonical value that isn't empty. */
export function isFieldValueValid(value: string, type: string, rules?: PasswordRules): boolean {
  return walletFieldSpec(type).valid?.(value, rules) ?? true;
}

/**
 * A missing name and a null both give empty text, so an input can take the result as it is.
 */
export function draftFieldValue(values: Readonly<Record<string, string | null>>, name: string): string {
  return entryOf(values, name) ?? "";
}

export function fieldLabel(name: string, type: string): string {
  const { label } = walletFieldSpec(type);
  // The type's label wins over the name, so a card_number field reads the same whatever it is
  // called. The names below matter only for types without a label, such as text.
  if (label) return label;
  if (name === "cardholder_name") return rendererCopy["chat.tool.wallet.field_cardholder"];
  if (name === "api_key") return rendererCopy["wallet.kind.api_key"];
  return fieldNameLabel(name);
}

/** For use inside a sentence, where English writes it small. Other languages have their own ways with nouns. */
export function spacedFieldName(name: string): string {
  return appLanguage === "en" ? name.replaceAll("_", " ") : fieldNameLabel(name);
}

/**
 * An api_key is masked as well but doesn't count as a password here.
 */
export function isPasswordField({ type }: Readonly<{ type: string }>): boolean {
  return PASSWORD_FIELD_TYPES.includes(type);
}

/** The service names fields and types freely, also like something that every object has. */
function entryOf<Value>(table: Readonly<Record<string, Value>>, name: string): Value | undefined {
  // A plain table[name] would find the function that objects inherit under “toString”, and the
  // callers' ?? would then never reach its fallback.
  return Object.hasOwn(table, name) ? table[name] : undefined;
}
