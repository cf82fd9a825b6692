/*
 * Shows one service-run connector with its accounts, the notice for what is under way and, while
 * there are no accounts, a button to connect. It keeps no state: the connector and activity come
 * in as props, and the callbacks are wrapped in tracking before they are handed on. The
 * connector's own icon stands for the page and for each account, since accounts get no picture of
 * their own here.
 */
import { accountDisplayName, type ConnectorAccount } from "@/renderer/connectors/connector-account";
import type { ServerConnector } from "@/renderer/connectors/server-connector";
import { useScreenView } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import type { ConnectorActivity } from "@/renderer/pages/connectors/connector-activity";
import { ConnectNotice } from "@/renderer/pages/connectors/parts/connect-notice";
import { ConnectedAccounts } from "@/renderer/pages/connectors/parts/connected-accounts";
import { ConnectorPage } from "@/renderer/pages/connectors/parts/connector-page";
import { ConnectorIconTile } from "@/renderer/pages/connectors/parts/connector-tiles";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { serverConnectorAnalyticsKey } from "./server-connectors";

type Props = Readonly<{
  connector: ServerConnector;
  activity: ConnectorActivity;
  onConnect(): void;
  onCancel(): void;
  onDisconnect(account: ConnectorAccount): void;
  onBack(): void;
}>;

/**
 * Depends on no props, so it stands outside the component and stays the same object between
 * renders. The question's text is just the account's name.
 */
const QUESTION = {
  description: accountDisplayName,
  confirmLabel: () => rendererCopy["gmail.accounts.action.disconnect"],
};

/** The page of one connector that the service runs. */
export function ServerConnectorPage(props: Props) {
  const { connector, activity, onConnect, onCancel, onDisconnect, onBack } = props;
  const { title, summary, iconUrl, accounts, canConnect } = connector;
  const track = useTrackAction();
  const key = serverConnectorAnalyticsKey(connector);
  // True during a connect and during a removal, so neither can be started on top of the other from
  // this page.
  const busy = activity.kind !== "idle";
  // The screen name is the same for all connectors, so it doesn't tell which one was viewed.
  useScreenView({ name: "ServerConnectorAccounts" });

  // canConnect rules both ways in: without it, accounts get no reconnect action and an empty page
  // gets no button. The button is for the first account alone, and it gives way to the notice
  // during a connect. During a removal it is disabled rather than hidden.
  return (
    <ConnectorPage
      logo={<ConnectorIconTile iconUrl={iconUrl} />}
      name={title}
      description={summary}
      onBack={onBack}
    >
      <ConnectedAccounts
        provider={title}
        accounts={accounts}
        tileOf={() => <ConnectorIconTile iconUrl={iconUrl} />}
        detailOf={() => rendererCopy["connectors.status.connected"]}
        busy={busy}
        onReconnect={canConnect ? track(`connector_${key}_reconnect`, onConnect) : undefined}
        question={QUESTION}
        onDisconnect={track(`connector_${key}_disconnect`, onDisconnect)}
      />
      <ConnectNotice
        provider={title}
        activity={activity}
        onCancel={track(`connector_${key}_cancel`, onCancel)}
      />
      {accounts.length === 0 && canConnect && activity.kind !== "connecting" && (
        <div>
          <Button disabled={busy} onClick={track(`connector_${key}_connect_account`, onConnect)}>
            {rendererCopy["connected_accounts.action.connect"]({ provider: title })}
          </Button>
        </div>
      )}
    </ConnectorPage>
  );
}
