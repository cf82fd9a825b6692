import type { CardMetadata } from "@/renderer/vault/cards/card-metadata";
import type { PasswordRules } from "@/renderer/vault/fields/password-rules";
import { type WalletCategory, type WalletField, type WalletItem, walletItemField } from "./wallet-item";

/** An item whose values somebody is to fill in: the assistant asks for them, or its owner changes it. */
export type WalletFillRequest = Readonly<{
  handle: string;
  label: string;
  category?: WalletCategory;
  /** Whose vault it is in. Empty for an item of one's own vault. */
  ownerId: string;
  site?: string;
  iconHost?: string;
  /** What may be answered instead, such as `reset_password`. */
  alternatives: readonly string[];
  /** What tells the item from others, as a login's user name does. */
  identity: readonly Readonly<{ name: string; value: string }>[];
  cardMetadata?: CardMetadata;
  fields: readonly RequestedField[];
}>;

export type RequestedField = Pick<WalletField, "name" | "secured" | "type" | "status"> &
  Readonly<{
    /** The value that it has. */
    prefill?: string;
    password_rules?: PasswordRules;
  }>;

/** For the owner to change what they have stored. */
export function fillRequestFromItem(item: WalletItem): WalletFillRequest {
  const { handle, label, category, iconHost, fields } = item;
  return {
    ...{ handle, label, category, iconHost },
    ownerId: "",
    site: walletItemField(item, "site"),
    alternatives: [],
    identity: fields.flatMap(({ name, value, identity, secured }) =>
      identity && !secured && value ? [{ name, value }] : [],
    ),
    fields: fieldsToFill(item).map(({ name, secured, type, value, status }) => ({
      ...{ name, secured, type, status },
      prefill: secured ? undefined : value,
    })),
  };
}

/** A secure item that still waits for its values. */
export function isUnfilledSecureItem(item: WalletItem): boolean {
  const fields = fieldsToFill(item);
  return item.kind === "secure_item" && fields.length > 0 && fields.every(({ status }) => status === "unset");
}

/** The item's own name is typed apart from them. */
function fieldsToFill({ fields }: WalletItem): WalletField[] {
  return fields.filter(({ name, writer }) => writer === "user" && name !== "label");
}
