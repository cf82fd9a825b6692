import { useRef } from "react";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { useIsImporting } from "@/renderer/vault/import/use-import-run";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import { VaultView } from "./vault-view";

type Props = Readonly<{
  wallet: WalletStore;
  open: boolean;
  onOpenChange(open: boolean): void;
  /** The item that it opens on, above the list. */
  initialHandle?: string;
}>;

/** A person's own vault, as large as the window. */
export function VaultDialog({ wallet, open, onOpenChange, initialHandle }: Props) {
  const initialFocus = useRef<HTMLButtonElement>(null);
  // Whoever left now would not learn whether their values arrived.
  const isFilling = useStorePart(wallet, ({ pendingFills }) => pendingFills.length > 0);
  // An import has its number of those that it lacks.
  const isImporting = useIsImporting(wallet);
  const tellUnseen = useUnseenFailure();

  function change(opens: boolean) {
    // The vault locks, which ends it.
    if (!opens && isImporting) {
      tellUnseen({
        message: rendererCopy["wallet.import.title"],
        detail: rendererCopy["wallet.import.failed"],
        hasNoPlace: true,
      });
    }
    onOpenChange(opens);
  }

  return (
    <Dialog
      {...{ open, initialFocus }}
      onOpenChange={change}
      title={rendererCopy["vault.title"]}
      size="window"
      colorScheme="dark"
      dismissible={!isFilling || isImporting}
    >
      <VaultView key={initialHandle ?? "inventory"} {...{ wallet, initialHandle, initialFocus }} />
    </Dialog>
  );
}
