/*
 * Holds a fixed list of suggested items and picks those that are still missing from a given list
 * of items, for one section or for all of them. Whoever creates an item from a suggestion takes
 * its category and label from here.
 */
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { WalletCategory, WalletItem } from "@/renderer/vault/items/wallet-item";
import type { WalletSection } from "./wallet-sections";

/** An item that most people want to have. */
export type VaultStarter = Readonly<{
  category: WalletCategory;
  /** Also the new item's name. */
  label: string;
  hint: string;
  group: WalletSection["id"];
}>;

const VAULT_STARTERS: readonly VaultStarter[] = [
  {
    category: "address",
    label: rendererCopy["vault.starter.home_address"],
    hint: rendererCopy["vault.starter.home_address_hint"],
    group: "personal",
  },
  {
    category: "phone",
    label: rendererCopy["wallet.kind.phone"],
    hint: rendererCopy["vault.starter.phone_hint"],
    group: "personal",
  },
  {
    category: "email",
    label: rendererCopy["vault.starter.email"],
    hint: rendererCopy["vault.starter.email_hint"],
    group: "personal",
  },
  {
    category: "payment_card",
    label: rendererCopy["wallet.kind.payment_card"],
    hint: rendererCopy["vault.starter.payment_card_hint"],
    group: "payments",
  },
];

/**
 * One item of a category is enough to drop its suggestion, whatever it is called. With a phone
 * number listed, "personal" gives the home address and the email; without a section the payment
 * card follows them.
 */
export function missingStarters(
  listed: readonly WalletItem[],
  section: WalletSection["id"] | undefined,
): readonly VaultStarter[] {
  const categories = new Set(listed.map(({ category }) => category));
  return VAULT_STARTERS.filter(
    ({ group, category }) => (!section || group === section) && !categories.has(category),
  );
}
