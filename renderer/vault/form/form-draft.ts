import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { isPasswordField, USERNAME_FIELD_NAMES } from "@/renderer/vault/fields/field-specs";
import type { RequestedField, WalletFillRequest } from "@/renderer/vault/items/fill-request";
import { walletRequestTitle } from "@/renderer/vault/items/item-texts";

/** What a form shows. */
export type WalletFormDraft = Readonly<{
  /** By the fields' names. */
  values: Readonly<Record<string, string>>;
  /** The nickname. */
  label: string;
  nicknameEdited: boolean;
  /** The card names itself while its number is typed. */
  automaticCard: boolean;
}>;

/** What the person has typed of it. */
export type TypedFormDraft = Partial<WalletFormDraft>;

export type WalletFormTraits = Readonly<{
  cardField?: RequestedField;
  paymentCard: boolean;
  /** The field by which a site knows the person who logs in. */
  loginIdentifier?: RequestedField;
  /** What tells the assistant whose login it got. */
  accountField?: RequestedField;
  /** The person may have the password reset instead. */
  resettable: boolean;
}>;

/** What an item is called that nobody has named. The vault's own suggestion has the longer text. */
const NAMES_OF_ANY_CARD: readonly string[] = [
  rendererCopy["vault.card"],
  rendererCopy["wallet.kind.payment_card"],
];

export function initialFormDraft(request: WalletFillRequest): WalletFormDraft {
  const { handle, fields } = request;
  const label = request.label.trim();
  const isUnnamed = !label || label === handle || NAMES_OF_ANY_CARD.includes(label);
  return {
    values: Object.fromEntries(
      fields.flatMap(({ name, secured, prefill }) => (!secured && prefill ? [[name, prefill]] : [])),
    ),
    label: walletRequestTitle(request),
    nicknameEdited: false,
    automaticCard: isUnnamed && fields.some(({ type, status }) => type === "card_number" && status !== "set"),
  };
}

export function formTraits({ category, alternatives, fields }: WalletFillRequest): WalletFormTraits {
  const cardField = fields.find(({ type }) => type === "card_number");
  const isLogin = category === "login" || fields.some(isPasswordField);
  return {
    cardField,
    paymentCard: category === "payment_card" || cardField !== undefined,
    loginIdentifier: isLogin ? loginIdentifierField(fields) : undefined,
    accountField: fields.find(({ name, secured }) => !secured && USERNAME_FIELD_NAMES.includes(name)),
    resettable:
      alternatives.includes("reset_password") &&
      fields.some(({ type }) => type === "password") &&
      !fields.some(({ type }) => type === "new_password"),
  };
}

/** An email address identifies the person only where no field asks for their name. */
function loginIdentifierField(fields: readonly RequestedField[]): RequestedField | undefined {
  return (
    fields.find(
      ({ name, type }) => ["text", "email"].includes(type) && ["username", "login", "account"].includes(name),
    ) ?? fields.find(({ name, type }) => name === "email" && type === "email")
  );
}
