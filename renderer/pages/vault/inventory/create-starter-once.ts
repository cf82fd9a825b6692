import type { WalletCategory, WalletItem } from "@/renderer/vault/items/wallet-item";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";

/**
 * Makes the item that a starter suggests. The service would make another one each time, and a try may have lost only its
 * answer: what that one made is looked for at once, and again before the next.
 */
export async function createStarterOnce(
  wallet: Pick<WalletStore, "create" | "refresh" | "getSnapshot">,
  { label, category }: Readonly<{ label: string; category: WalletCategory }>,
): Promise<WalletItem> {
  const made = await findMade();
  if (made) return made;
  try {
    return await wallet.create(label, category);
  } catch (error) {
    const item = await findMade();
    if (item) return item;
    throw error;
  }

  /** Whoever had such an item before wouldn't have been offered one. */
  async function findMade(): Promise<WalletItem | undefined> {
    if (!wallet.getSnapshot().isStale) return undefined;
    await wallet.refresh();
    return wallet.getSnapshot().items.find((item) => item.category === category);
  }
}
