/*
 * Shows a delete button that asks before it acts. The only state kept here is whether the question
 * is open; the deletion and its progress belong to the parent, which passes them in as `busy` and
 * `removing`.
 */
import { useState } from "react";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { WalletItem } from "@/renderer/vault/items/wallet-item";

type Props = Readonly<{
  item: WalletItem;
  /** Something runs, this or another thing. */
  busy: boolean;
  /**
   * Narrower than `busy`: it is for the deletion alone and puts the button in its loading state,
   * while `busy` merely disables it.
   */
  removing: boolean;
  onAsk(): void;
  onConfirm(): void;
}>;

export function WalletItemDelete({ item, busy, removing, onAsk, onConfirm }: Props) {
  const track = useTrackAction();
  const [isAsking, setAsking] = useState(false);
  const isProfile = item.kind === "browseruse_profile";

  // The parent hears of the question before it opens. `WalletItemView` uses that moment to hide a
  // revealed secret.
  function ask() {
    onAsk();
    setAsking(true);
  }

  return (
    <>
      <Button
        variant="secondary"
        destructive
        disabled={busy}
        loading={removing}
        onClick={track("delete_item", ask)}
      >
        {rendererCopy["wallet.delete.action"]}
      </Button>
      <ConfirmDialog
        open={isAsking}
        onOpenChange={setAsking}
        colorScheme="dark"
        title={rendererCopy["wallet.delete.title"]}
        description={rendererCopy[isProfile ? "wallet.delete.browser_warning" : "wallet.delete.warning"]}
        confirmLabel={rendererCopy["wallet.delete.action"]}
        onConfirm={track("delete_item_confirm", onConfirm)}
      />
    </>
  );
}
