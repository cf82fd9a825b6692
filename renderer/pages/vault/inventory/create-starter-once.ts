import { settleChange } from "@/renderer/platform/api/settle-change";
import type { WalletCategory, WalletItem } from "@/renderer/vault/items/wallet-item";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";

/**
 * Makes the item that a starter suggests. The service would make another one each time, so what an earlier try may have
 * made is looked for first.
 */
export async function createStarterOnce(
  wallet: Pick<WalletStore, "create" | "refresh" | "getSnapshot">,
  { label, category }: Readonly<{ label: string; category: WalletCategory }>,
): Promise<WalletItem> {
  const made = wallet.getSnapshot().isStale ? await findMade() : undefined;
  return made ?? settleChange(() => wallet.create(label, category), findMade);

  /** Whoever had such an item before wouldn't have been offered one. */
  async function findMade(): Promise<WalletItem | undefined> {
    await wallet.refresh();
    return wallet.getSnapshot().items.find((item) => item.category === category);
  }
}
