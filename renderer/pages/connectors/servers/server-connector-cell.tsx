/*
 * Draws the list cell of a connector that the service runs. The connector arrives with its
 * accounts, so unlike a provider's cell this one has no checking state. The status looks at the
 * activity first, then the accounts, then the summary.
 */
import type { ServerConnector } from "@/renderer/connectors/server-connector";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { unlessDoubleClick } from "@/renderer/design/foundation/buttons/unless-double-click";
import type { ConnectorActivity } from "@/renderer/pages/connectors/connector-activity";
import { AccountsStatus } from "@/renderer/pages/connectors/parts/accounts-status";
import { ConnectButton } from "@/renderer/pages/connectors/parts/connect-button";
import { ConnectorCell, ConnectorStatus } from "@/renderer/pages/connectors/parts/connector-cell";
import { ConnectorIconTile } from "@/renderer/pages/connectors/parts/connector-tiles";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { serverConnectorAnalyticsKey } from "./server-connectors";

type Props = Readonly<{
  connector: ServerConnector;
  activity: ConnectorActivity;
  onOpen(): void;
  onConnect(): void;
}>;

export function ServerConnectorCell({ connector, activity, onOpen, onConnect }: Props) {
  const { title, iconUrl, accounts, canConnect } = connector;
  const track = useTrackAction();
  // Custom tool servers share one key, which keeps their ids out of the event names.
  const key = serverConnectorAnalyticsKey(connector);
  // The button stays usable during a connect, so that someone who closed the browser page can
  // start over at once; a new connect ends the old one. That is also why the click is guarded
  // against double clicks, which would otherwise start the connect twice.
  return (
    <ConnectorCell
      tile={<ConnectorIconTile iconUrl={iconUrl} />}
      name={title}
      status={<ServerConnectorStatus connector={connector} activity={activity} />}
      action={
        canConnect &&
        accounts.length === 0 && (
          <ConnectButton
            name={title}
            // Nobody tells us that the person has closed the page in their browser.
            disabled={activity.kind === "removing"}
            onClick={unlessDoubleClick(track(`connector_${key}_connect_account`, onConnect))}
          />
        )
      }
      onOpen={track(`connector_${key}`, onOpen)}
    />
  );
}

function ServerConnectorStatus({ connector, activity }: Pick<Props, "connector" | "activity">) {
  const { accounts, summary } = connector;
  // Wins over accounts that are already there. A removal has no text of its own and leaves the
  // status as it was.
  if (activity.kind === "connecting")
    return <ConnectorStatus tone="pending">{rendererCopy["connectors.status.connecting"]}</ConnectorStatus>;
  if (accounts.length > 0) return <AccountsStatus accounts={accounts} />;
  // Without a summary there is no status text.
  return summary && <ConnectorStatus>{summary}</ConnectorStatus>;
}
