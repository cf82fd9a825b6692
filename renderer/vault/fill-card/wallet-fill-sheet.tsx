import type { ReactNode } from "react";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { NavStack } from "@/renderer/design/composites/dialogs/nav-stack";
import { useNavStackModel } from "@/renderer/design/composites/dialogs/use-nav-stack-model";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { VaultPageBody } from "@/renderer/vault/kit/vault-page";
import type { FillSheet } from "./use-fill-sheet";

type Props = Readonly<{ sheet: FillSheet; title: string; children: ReactNode }>;

/** Beside the chat, or over it in a narrow window. */
export function WalletFillSheet({ sheet: { open, locked, close }, title, children }: Props) {
  return (
    <Dialog
      panel
      size="compact"
      colorScheme="dark"
      title={title}
      isFilledIn
      open={open}
      onOpenChange={(isOpen) => isOpen || close()}
    >
      {open && !locked && <SheetPages>{children}</SheetPages>}
    </Dialog>
  );
}

/** A stack of their own: on the one around, a page that leaves would show once more after a lock. */
function SheetPages({ children }: Readonly<{ children: ReactNode }>) {
  return (
    <AnalyticsScreen name="WalletFill">
      <NavStack stack={useNavStackModel()}>
        <VaultPageBody>{children}</VaultPageBody>
      </NavStack>
    </AnalyticsScreen>
  );
}
