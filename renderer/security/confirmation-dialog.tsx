/*
 * Opens while the broker holds a pending request and hands that request to a panel. The panel is
 * keyed by the request's id, so the next request starts with no code, error or chosen mailbox from
 * the one before.
 */
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import type { ConfirmationBroker } from "@/renderer/platform/security/confirmation-broker";
import { useStore } from "@/renderer/platform/state/use-store";
import { ConfirmationPanel, type ConfirmationWays } from "./confirmation-panel";

type Props = ConfirmationWays & Readonly<{ confirmations: ConfirmationBroker }>;

/** Asks the person for whichever guarded change waits for them. Closing it gives that change up. */
export function ConfirmationDialog({ confirmations, ...ways }: Props) {
  const pending = useStore(confirmations);
  // Keeps the last request drawn after `pending` is gone, while the dialog closes.
  const shown = useLastDefined(pending);
  return (
    <Dialog size="small" open={pending !== undefined} onOpenChange={(open) => open || pending?.cancel()}>
      {shown && <ConfirmationPanel key={shown.id} request={shown} {...ways} />}
    </Dialog>
  );
}
