import { createContext, type ReactNode, use } from "react";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { describePasskeyFailure } from "@/renderer/platform/security/security-texts";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { useWalletAction, type WalletAction } from "@/renderer/vault/kit/use-wallet-action";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";

const AddingContext = createContext<WalletAction | undefined>(undefined);

/**
 * Stands around all places of the offer. Whoever adds a passkey may need a code that they read in another application: the
 * vault locks meanwhile, which takes every page away.
 */
export function PasskeyAdding({ children }: Readonly<{ children: ReactNode }>) {
  return <AddingContext value={useWalletAction()}>{children}</AddingContext>;
}

/** The way on for whoever wanted to see a password on a computer that has no passkey. */
export function PasskeyOffer({ wallet }: Readonly<{ wallet: WalletStore }>) {
  const isWanted = useStorePart(wallet, ({ mayLackPasskey }) => mayLackPasskey);
  const adding = use(AddingContext);
  const track = useTrackAction();
  if (!isWanted || !adding) return null;
  const { busy, failed, lifetime, run } = adding;

  function add() {
    void run(() => wallet.addPasskey(lifetime.current.signal), describePasskeyFailure);
  }

  return (
    <Notice
      tone={busy ? "waiting" : failed ? "failure" : "plain"}
      action={
        busy
          ? undefined
          : { label: rendererCopy["settings.passkeys.add"], onClick: track("add_passkey", add) }
      }
    >
      {failed ?? rendererCopy["wallet.reveal.needs_passkey"]}
    </Notice>
  );
}
