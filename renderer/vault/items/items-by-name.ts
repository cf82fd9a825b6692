import { appLanguage } from "@/renderer/platform/localization/app-language";
import { walletItemSummary, walletItemTitle } from "./item-texts";
import type { WalletItem } from "./wallet-item";

const { compare } = new Intl.Collator(appLanguage, { numeric: true });

/** In the order in which people look for them. Those of one name follow by what tells them apart. */
export function itemsByName(items: readonly WalletItem[]): readonly WalletItem[] {
  return items
    .map((item) => ({ item, title: walletItemTitle(item), summary: walletItemSummary(item) }))
    .sort((one, other) => compare(one.title, other.title) || compare(one.summary, other.summary))
    .map(({ item }) => item);
}
