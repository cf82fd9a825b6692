import { type CardMetadata, cardNickname } from "@/renderer/vault/cards/card-metadata";
import { canonicalFieldValue, draftFieldValue, isFieldValueValid } from "@/renderer/vault/fields/field-specs";
import type { RequestedField, WalletFillRequest } from "@/renderer/vault/items/fill-request";
import type { WalletItem } from "@/renderer/vault/items/wallet-item";
import type { WalletFormDraft, WalletFormTraits } from "./form-draft";

/** What a save would do now. */
export type WalletSavePlan = Readonly<{
  /** As the form shows it. */
  nickname: string;
  /** The values to send, by the fields' names. */
  submitted: Readonly<Record<string, string>>;
  submittedNickname?: string;
  /** A stored item's new name, where nothing else of it changes. */
  rename?: string;
  /** The names of fields that were emptied. The service clears no value, so nothing is saved until they have another. */
  emptied: readonly string[];
  canSave: boolean;
  /** Whose login it is, if that is sent. */
  account?: string;
}>;

type Form = Readonly<{
  request: WalletFillRequest;
  /** The item that is being changed. */
  storedItem?: WalletItem;
  traits: WalletFormTraits;
  draft: WalletFormDraft;
  /** The names of the fields that the person has typed in. */
  changedFields: ReadonlySet<string>;
  card: CardMetadata;
  /** It takes no values. */
  closed: boolean;
}>;

export const MAX_NICKNAME_LENGTH = 60;
const SHORTEST_CARD_NUMBER = 12;

export function planWalletSave(form: Form): WalletSavePlan {
  const { request, storedItem, traits, draft, card, closed } = form;
  const { nicknameEdited, automaticCard } = draft;
  const number = traits.cardField ? canonicalValue(draft, traits.cardField) : "";
  const nickname = automaticCard ? cardNickname(card, number, storedItem) : draft.label;

  const name = nickname.trim();
  const isNamed = nicknameEdited || (automaticCard && number.length >= SHORTEST_CARD_NUMBER);
  const submittedNickname = isNamed && name !== request.label.trim() ? name : undefined;
  const isNameAcceptable =
    !(nicknameEdited || automaticCard) || (name !== "" && nickname.length <= MAX_NICKNAME_LENGTH);

  const changes = changedFieldValues(form);
  const isValid = changes.every(({ field, value }) =>
    isFieldValueValid(value, field.type, field.password_rules),
  );
  const rename = storedItem && changes.length === 0 ? submittedNickname : undefined;
  const emptied = request.fields.filter((field) => isEmptied(draft, field)).map((field) => field.name);
  return {
    nickname,
    submitted: Object.fromEntries(changes.map(({ field, value }) => [field.name, value])),
    submittedNickname,
    rename,
    emptied,
    canSave:
      !closed &&
      emptied.length === 0 &&
      isValid &&
      isNameAcceptable &&
      (isAnswer(form, changes) || rename !== undefined),
    account: changes.find(({ field }) => field === traits.accountField)?.value,
  };
}

type FieldValue = Readonly<{ field: RequestedField; value: string }>;

/** Whoever asks for what the vault lacks isn't helped by the values that it has. */
function isAnswer({ request, storedItem }: Form, changes: readonly FieldValue[]): boolean {
  const isLacking = ({ status }: RequestedField) => status === "unset";
  const wantsMore = !storedItem && request.fields.some(isLacking);
  return changes.some((change) => !wantsMore || isLacking(change.field) || !isPrefill(change));
}

/** What is secured comes without its value, and an empty field leaves it as it is. */
function changedFieldValues({ request, storedItem, draft, changedFields }: Form): readonly FieldValue[] {
  return request.fields.flatMap((field) => {
    const value = canonicalValue(draft, field);
    const isChanged = !storedItem || (changedFields.has(field.name) && !isPrefill({ field, value }));
    return value && isChanged ? [{ field, value }] : [];
  });
}

function isEmptied(draft: WalletFormDraft, field: RequestedField): boolean {
  return !field.secured && !!field.prefill?.trim() && !canonicalValue(draft, field);
}

/** Whether it is what the form came with. Nothing secured comes with it. */
function isPrefill({ field: { secured, prefill = "", type }, value }: FieldValue): boolean {
  return !secured && value === canonicalFieldValue(prefill, type);
}

function canonicalValue({ values }: WalletFormDraft, { name, type }: RequestedField): string {
  return canonicalFieldValue(draftFieldValue(values, name), type);
}
