/*
 * Lists providers in a dialog and starts a connection attempt when a row is pressed. The dialog
 * holds no state of its own: `attempt` and `open` belong to the caller, so closing it doesn't by
 * itself cancel what runs. During an attempt every row is disabled, the provider's own row shows
 * progress, and a notice offers to cancel. A failure and the caller's feedback follow below.
 */
import type { ReactNode } from "react";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import { connectorBrandKey } from "@/renderer/connectors/connector-account";
import { accountsIn, type ProviderInventory } from "@/renderer/connectors/provider-inventories";
import { providerTitle } from "@/renderer/connectors/provider-title";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { DialogBody, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { ShimmerText } from "@/renderer/design/composites/status/shimmer-text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ConnectAttempt } from "./use-connect-attempt";

type Props = Readonly<{
  open: boolean;
  onOpenChange(open: boolean): void;
  /**
   * Each provider may appear once, since it is the key of its row.
   */
  providers: readonly ProviderInventory[];
  /**
   * In `useConnectAttempt`, a rejected connect ends up in `failure` or in a notice elsewhere,
   * which is why the click can drop the promise of `start`.
   */
  attempt: ConnectAttempt;
  /** Under the rows. */
  feedback: ReactNode;
}>;

/** Connects another account without leaving the chat. The person may close it while they are in their browser. */
export function ConnectMoreDialog({ open, onOpenChange, providers, attempt, feedback }: Props) {
  // One `running` value serves the whole list, so a second attempt can't begin from here until the
  // first one has ended.
  const { running, failure, start, cancel } = attempt;
  return (
    <Dialog panel size="compact" open={open} onOpenChange={onOpenChange}>
      <DialogHeader title={rendererCopy["thread_settings.access.connections.connect_more"]} />
      <DialogBody>
        <OptionGroup>
          {providers.map(({ provider, inventory }) => (
            <Row
              key={provider}
              leading={<BrandLogo brand={connectorBrandKey(provider, accountsIn(inventory))} size={20} />}
              title={providerTitle(provider)}
              detail={
                running === provider ? (
                  <ShimmerText tone="tertiary">{rendererCopy["connectors.status.connecting"]}</ShimmerText>
                ) : (
                  detailOf(inventory)
                )
              }
              busy={running === provider}
              disabled={inventory.kind !== "known" || running !== undefined}
              onClick={() => void start(provider)}
            />
          ))}
        </OptionGroup>
        {running && (
          <Notice tone="waiting" action={{ label: rendererCopy["common.action.cancel"], onClick: cancel }}>
            {rendererCopy["connectors.connect.waiting"]({ provider: providerTitle(running) })}
          </Notice>
        )}
        {failure && <Notice>{failure}</Notice>}
        {feedback}
      </DialogBody>
    </Dialog>
  );
}

function detailOf(inventory: ProviderInventory["inventory"]): string | undefined {
  // Says nothing about accounts before they are known. The row is disabled in that state, too, and
  // shows its title alone.
  if (inventory.kind !== "known") return undefined;
  // A known list with two accounts offers to add one more. An empty list is known as well, and
  // reads as not connected.
  return inventory.accounts.length > 0
    ? rendererCopy["thread_settings.access.connections.add_account"]
    : rendererCopy["connectors.status.not_connected"];
}
