/*
 * Gives everything below it, through a context, a function that draws the vault's items as a
 * choice. The list's code and the wallet are loaded together as one piece, and a spinner stands in
 * until both are there.
 */
import { type ReactNode, useCallback, useState } from "react";
import { type VaultItemsChoiceProps, VaultListContext } from "@/renderer/access/vault-items-choice";
import type { AccountSession } from "@/renderer/account/account-session";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { PieceOnDemand } from "@/renderer/design/foundation/on-demand/piece-on-demand";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { onDemand } from "@/renderer/platform/on-demand";

type Props = Readonly<{ session: AccountSession; children: ReactNode }>;

/** Lets whatever asks for access to the vault list its items. */
export function VaultListProvider({ session, children }: Props) {
  // Made once per mount, with the session of the first render, so the choices drawn here share one
  // piece.
  const [vaultList] = useState(() =>
    onDemand(async () => {
      const [{ WalletConnectionsList }, wallet] = await Promise.all([
        import("@/renderer/pages/vault/wallet-connections-list"),
        session.wallet.load(),
      ]);
      return { WalletConnectionsList, wallet };
    }),
  );
  // Stays the same function between renders, so those who read the context do not render again for
  // nothing.
  const draw = useCallback(
    (choice: VaultItemsChoiceProps) => (
      <PieceOnDemand
        piece={vaultList}
        fallback={
          <CenterBox>
            <Spinner label={rendererCopy["vault.title"]} />
          </CenterBox>
        }
      >
        {({ WalletConnectionsList, wallet }) => <WalletConnectionsList {...choice} wallet={wallet} />}
      </PieceOnDemand>
    ),
    [vaultList],
  );
  return <VaultListContext value={draw}>{children}</VaultListContext>;
}
