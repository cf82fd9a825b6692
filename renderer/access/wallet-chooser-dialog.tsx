import { type ReactNode, useMemo } from "react";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { DialogBody, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { VaultItemsChoice, type VaultItemsChoiceProps } from "./vault-items-choice";

type Props = Omit<VaultItemsChoiceProps, "selected"> &
  Readonly<{
    open: boolean;
    onOpenChange(open: boolean): void;
    /** The handles of the items that are switched on. */
    handles: readonly string[];
    /** Under the items. */
    feedback: ReactNode;
  }>;

/** Which items of the vault the assistant may use in a chat. It stays open after a choice. */
export function WalletChooserDialog({ open, onOpenChange, handles, feedback, ...choice }: Props) {
  const selected = useMemo(() => new Set(handles), [handles]);
  return (
    <Dialog panel size="compact" open={open} onOpenChange={onOpenChange}>
      <DialogHeader
        title={rendererCopy["thread_settings.access.connections.wallet_title"]}
        description={rendererCopy["thread_settings.access.connections.wallet_description"]}
      />
      <DialogBody>
        <VaultItemsChoice {...choice} selected={selected} />
        {feedback}
      </DialogBody>
    </Dialog>
  );
}
