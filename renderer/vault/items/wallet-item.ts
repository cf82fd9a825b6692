/** Something that the service keeps for the person. What is secret of it stays there. */
export type WalletItem = Readonly<{
  handle: string;
  /** The person's own name for it. Empty, or equal to the handle, until they give it one. */
  label: string;
  /** An item, a profile of the assistant's browser, or an account at another service. */
  kind: "secure_item" | "browseruse_profile" | "provider_connection";
  category?: WalletCategory;
  /** Whose icon stands for the item. */
  iconHost?: string;
  fields: readonly WalletField[];
}>;

export const WALLET_CATEGORIES = [
  "identity",
  "address",
  "phone",
  "email",
  "note",
  "login",
  "api_key",
  "payment_card",
] as const;

export type WalletCategory = (typeof WALLET_CATEGORIES)[number];

export type WalletField = Readonly<{
  name: string;
  /** Never given for a secured field. */
  value?: string;
  /** Says how it is typed. A newer service may send other types than this build knows. */
  type: string;
  secured: boolean;
  status: "set" | "unset";
  /** Who fills it in. The service adds what it finds out about a card. */
  writer: "user" | "system";
  /** It tells this item from others, as a login's user name does. */
  identity: boolean;
}>;

/** A field's value, unless it is secured. */
export function walletItemField({ fields }: Pick<WalletItem, "fields">, name: string): string | undefined {
  return fields.find((field) => field.name === name)?.value;
}
