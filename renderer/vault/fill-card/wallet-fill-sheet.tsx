import type { ReactNode } from "react";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { VaultPageBody } from "@/renderer/vault/kit/vault-page";

type Props = Readonly<{ open: boolean; title: string; onClose(): void; children: ReactNode }>;

/** Beside the chat, or over it in a narrow window. */
export function WalletFillSheet({ open, title, onClose, children }: Props) {
  return (
    <Dialog
      panel
      size="compact"
      colorScheme="dark"
      title={title}
      open={open}
      onOpenChange={(isOpen) => isOpen || onClose()}
    >
      {open && (
        <AnalyticsScreen name="WalletFill">
          <VaultPageBody>{children}</VaultPageBody>
        </AnalyticsScreen>
      )}
    </Dialog>
  );
}
