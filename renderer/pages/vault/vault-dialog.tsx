import { useRef } from "react";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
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
  return (
    <Dialog
      {...{ open, onOpenChange, initialFocus }}
      title={rendererCopy["vault.title"]}
      size="window"
      colorScheme="dark"
    >
      <VaultView key={initialHandle ?? "inventory"} {...{ wallet, initialHandle, initialFocus }} />
    </Dialog>
  );
}
