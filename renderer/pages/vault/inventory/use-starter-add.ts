/*
 * Joins the creation of a starter's item with the state its tile needs. `add` remembers the
 * category, waits for the item and then hands its handle to `onOpen`, while the wallet action
 * tracks progress and failure.
 */
import { useState } from "react";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { isLifetimeAlive } from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import type { VaultStarter } from "@/renderer/pages/vault/vault-starters";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { WalletCategory } from "@/renderer/vault/items/wallet-item";
import { useWalletAction } from "@/renderer/vault/kit/use-wallet-action";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import { createStarterOnce } from "./create-starter-once";

/** Makes the item that a starter suggests, and opens it. */
export function useStarterAdd(wallet: WalletStore, onOpen: (handle: string) => void) {
  const { busy, failed, lifetime, run } = useWalletAction();
  const [category, setCategory] = useState<WalletCategory>();
  const track = useTrackAction();

  const add = track("wallet_starter", (starter: VaultStarter) => {
    const create = async () => {
      setCategory(starter.category);
      const { handle } = await createStarterOnce(wallet, starter);
      // The view may have gone away during the wait. The item exists by then, but it is no longer
      // opened.
      if (isLifetimeAlive(lifetime)) onOpen(handle);
    };
    void run(create, () => rendererCopy["vault.save_failed"]);
  });

  // The stored category isn't cleared at the end, so `busy` decides whether it still counts as
  // being added.
  return { adding: busy ? category : undefined, failed, add };
}
