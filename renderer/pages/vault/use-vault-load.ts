import { useEffect, useState } from "react";
import { useStore } from "@/renderer/platform/state/use-store";
import type { WalletState, WalletStore } from "@/renderer/vault/store/wallet-store";

type Reading = Readonly<{
  lockRevision: number;
  key: string | undefined;
  reload: number;
  failed: boolean;
  /** Some reading for the same key, since the vault was opened, has brought the items. */
  hasItems: boolean;
}>;

export type VaultLoad = Readonly<{
  snapshot: WalletState;
  /** What there is to read has been read, or has failed. */
  current: boolean;
  failed: boolean;
  /** The items can show. A retry leaves them there, with whatever is being typed about them. */
  usable: boolean;
  retry(): void;
}>;

/**
 * Reads the list of items while the vault is open: after every unlocking, on each retry, and for another `key`.
 * When the screen ends, the vault locks.
 */
export function useVaultLoad(wallet: WalletStore, key?: string): VaultLoad {
  const snapshot = useStore(wallet);
  const { unlocked, lockRevision } = snapshot;
  const [reload, setReload] = useState(0);
  const [last, setLast] = useState<Reading>();

  useEffect(() => () => wallet.lock(), [wallet]);
  useEffect(() => {
    if (!unlocked) return;
    const reading = new AbortController();
    function settle(failed: boolean) {
      if (reading.signal.aborted) return;
      setLast((before) => {
        const isRetry = before?.lockRevision === lockRevision && before.key === key;
        return { lockRevision, key, reload, failed, hasItems: !failed || (isRetry && before.hasItems) };
      });
    }
    wallet.refresh(reading.signal).then(
      () => settle(false),
      () => settle(true),
    );
    return () => reading.abort();
  }, [wallet, unlocked, lockRevision, reload, key]);

  const isOfNow = last?.lockRevision === lockRevision && last.key === key;
  const current = isOfNow && last.reload === reload;
  return {
    snapshot,
    current,
    failed: current && last.failed,
    usable: unlocked && isOfNow && last.hasItems,
    retry: () => setReload((count) => count + 1),
  };
}
