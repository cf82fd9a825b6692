import { useEffect, useLayoutEffect, useRef, useState } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { withSignals } from "@/renderer/platform/async/abort";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { describeUnlockFailure } from "@/renderer/vault/kit/describe-unlock-failure";
import type { WalletAction } from "@/renderer/vault/kit/use-wallet-action";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";

export type FillSheet = Readonly<{
  open: boolean;
  /** The vault has just locked. The sheet leaves without its content, which would show until it is gone. */
  locked: boolean;
  /** A lock was what closed it last. */
  wasCutShort: boolean;
  /** Opens it once the person has shown who they are, also when the vault is open already. */
  begin(): void;
  close(): void;
}>;

/** The vault is open for as long as the sheet is. It locks only what it has unlocked itself. */
export function useFillSheet(
  wallet: WalletStore,
  active: boolean,
  { lifetime, run }: WalletAction,
): FillSheet {
  const attempt = useRef<Readonly<{ controller: AbortController; lockRevision?: number }>>(undefined);
  const [openedRevision, setOpenedRevision] = useState<number>();
  const [wasCutShort, setCutShort] = useState(false);
  const isStillOpen = useStorePart(wallet, ({ unlocked, lockRevision }) =>
    Boolean(unlocked && lockRevision === openedRevision),
  );
  const locked = openedRevision !== undefined && !isStillOpen;

  function begin() {
    const controller = new AbortController();
    const unlock = async () => {
      attempt.current = { controller };
      const wasOpen = wallet.getSnapshot().unlocked;
      await withSignals([controller.signal, lifetime.current.signal], (signal) =>
        wallet.unlock(true, signal),
      );
      const { unlocked, lockRevision } = wallet.getSnapshot();
      if (controller.signal.aborted || !unlocked) return;
      // Another card's sheet may be under this one.
      attempt.current = { controller, lockRevision: wasOpen ? undefined : lockRevision };
      setOpenedRevision(lockRevision);
      setCutShort(false);
    };
    void run(unlock, (error) => (controller.signal.aborted ? undefined : describeUnlockFailure(error)));
  }

  const release = useStableCallback(() => {
    const { controller, lockRevision } = attempt.current ?? {};
    attempt.current = undefined;
    controller?.abort();
    const now = wallet.getSnapshot();
    if (now.unlocked && now.lockRevision === lockRevision) wallet.lock();
  });

  function close() {
    release();
    setOpenedRevision(undefined);
  }

  useEffect(() => (active ? release : undefined), [active, release]);
  useLayoutEffect(() => {
    if (!locked) return;
    setOpenedRevision(undefined);
    setCutShort(true);
  }, [locked]);

  return { open: active && openedRevision !== undefined, locked, wasCutShort, begin, close };
}
