/*
 * Sorts vault items into the sections under which they are listed. `WALLET_SECTIONS` fixes the
 * order, titles and icons, and its `categories` double as the lookup table for `sectionOfItem`.
 * `chosenSection` puts each item through that same lookup, so a section counts as filled exactly
 * when some item is assigned to it.
 */
import type { IconComponent } from "@/renderer/design/foundation/icons/icon";
import {
  BrowserIcon,
  KeyIcon,
  LinkIcon,
  LockIcon,
  NoteIcon,
  PaymentCardIcon,
  PersonIcon,
} from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { WalletCategory, WalletItem } from "@/renderer/vault/items/wallet-item";

export type WalletSection = Readonly<{
  /**
   * A new id also needs an entry in `WALLET_SECTIONS`, since the type alone doesn't demand one.
   */
  id:
    | "personal"
    | "payments"
    | "logins"
    | "api_keys"
    | "notes"
    | "saved_items"
    | "other"
    | "browser_profiles";
  title: string;
  icon: IconComponent;
  /** Of the secure items that it holds. */
  categories?: readonly WalletCategory[];
}>;

/** In the order in which they are listed. */
export const WALLET_SECTIONS: readonly WalletSection[] = [
  {
    id: "personal",
    title: rendererCopy["vault.personal"],
    icon: PersonIcon,
    categories: ["identity", "address", "phone", "email"],
  },
  {
    id: "payments",
    title: rendererCopy["vault.payments"],
    icon: PaymentCardIcon,
    categories: ["payment_card"],
  },
  { id: "logins", title: rendererCopy["wallet.section.logins"], icon: KeyIcon, categories: ["login"] },
  { id: "api_keys", title: rendererCopy["wallet.section.api_keys"], icon: KeyIcon, categories: ["api_key"] },
  { id: "notes", title: rendererCopy["wallet.section.notes"], icon: NoteIcon, categories: ["note"] },
  { id: "saved_items", title: rendererCopy["wallet.section.saved_items"], icon: LockIcon },
  { id: "other", title: rendererCopy["wallet.section.other"], icon: LinkIcon },
  { id: "browser_profiles", title: rendererCopy["wallet.section.browser_profiles"], icon: BrowserIcon },
];

/**
 * The kind decides first, and the category matters only for secure items. Three sections have no
 * `categories` and are reached through the fixed returns alone.
 */
export function sectionOfItem({
  kind,
  category,
}: Pick<WalletItem, "kind" | "category">): WalletSection["id"] {
  if (kind === "browseruse_profile") return "browser_profiles";
  if (kind !== "secure_item") return "other";
  // A secure item with category "phone" lands in "personal". One without a category matches no
  // section and falls to "saved_items", as does one whose category no section lists.
  const section = WALLET_SECTIONS.find(({ categories }) => category && categories?.includes(category));
  return section?.id ?? "saved_items";
}

/** A section whose last item has gone gives way to all items. */
export function chosenSection(
  id: WalletSection["id"] | undefined,
  items: readonly WalletItem[] = [],
): WalletSection | undefined {
  // With "notes" chosen and no note among the items, the result is undefined. The same holds for
  // an undefined id or missing items.
  return WALLET_SECTIONS.find(
    (section) => section.id === id && items.some((item) => sectionOfItem(item) === id),
  );
}
