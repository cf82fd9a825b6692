/*
 * Draws one provider's cell in the list, with a status and, if nothing is connected yet, a connect
 * button. The row says which provider it is and what is known of its accounts; the activity says
 * what is under way. Opening and connecting are left to the caller, and the clicks are tracked
 * under the provider's key.
 */
import { accountsIn } from "@/renderer/connectors/provider-inventories";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import type { ConnectorActivity } from "@/renderer/pages/connectors/connector-activity";
import { CONNECTOR_CATALOGUE, providerName } from "@/renderer/pages/connectors/connector-catalogue";
import { AccountsStatus } from "@/renderer/pages/connectors/parts/accounts-status";
import { ConnectButton } from "@/renderer/pages/connectors/parts/connect-button";
import { ConnectorCell, ConnectorStatus } from "@/renderer/pages/connectors/parts/connector-cell";
import type { ProviderRow } from "@/renderer/pages/connectors/provider-rows";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { ProviderTile } from "./provider-tile";

type Props = Readonly<{
  row: ProviderRow;
  activity: ConnectorActivity;
  onOpen(): void;
  onConnect(): void;
}>;

export function ProviderCell({ row, activity, onOpen, onConnect }: Props) {
  const { provider, inventory } = row;
  const name = providerName(provider);
  const track = useTrackAction();
  const accounts = accountsIn(inventory);
  // The button needs a known inventory, because no accounts during a check may just mean no answer
  // yet. row.canConnect isn't tested: splitMailRows keeps a row without accounts only if it can be
  // connected.
  return (
    <ConnectorCell
      tile={<ProviderTile provider={provider} accounts={accounts} />}
      name={name}
      status={<ProviderStatus row={row} activity={activity} />}
      action={
        inventory.kind === "known" &&
        accounts.length === 0 && (
          <ConnectButton
            name={name}
            disabled={activity.kind !== "idle"}
            onClick={track(`connector_${provider}_connect_account`, onConnect)}
          />
        )
      }
      onOpen={track(`connector_${provider}`, onOpen)}
    />
  );
}

/**
 * The order of the tests sets which state wins when several hold.
 */
function ProviderStatus({ row, activity }: Pick<Props, "row" | "activity">) {
  const { provider, inventory } = row;
  // Comes before the accounts, so that connecting a second account shows as under way though the
  // first is already there.
  if (activity.kind === "connecting")
    return <ConnectorStatus tone="pending">{rendererCopy["connectors.status.connecting"]}</ConnectorStatus>;
  if (inventory.kind === "checking")
    return <Spinner size={12} label={rendererCopy["connectors.status.checking"]} />;
  if (inventory.kind === "unavailable")
    return <ConnectorStatus>{rendererCopy["connectors.status.unavailable"]}</ConnectorStatus>;
  const accounts = accountsIn(inventory);
  if (accounts.length > 0) return <AccountsStatus accounts={accounts} />;
  // Reached with a known but empty inventory. A provider without a tagline gets no status text.
  const { tagline } = CONNECTOR_CATALOGUE[provider];
  return tagline && <ConnectorStatus>{tagline}</ConnectorStatus>;
}
