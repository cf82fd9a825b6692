/*
 * Draws one tool server of this computer as a cell in a list, with its tile, name and state, and
 * with a Connect button where it is disconnected and idle. It holds no state: what it shows comes
 * from the server view it is given. Connecting also opens the server's page, where the attempt can
 * be followed.
 */
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import type { LocalMcpServerView, McpBridge } from "@/renderer/device/mcp-bridge";
import { ConnectButton } from "@/renderer/pages/connectors/parts/connect-button";
import { ConnectorCell, ConnectorStatus } from "@/renderer/pages/connectors/parts/connector-cell";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { LocalMcpServerTile } from "./local-mcp-server-tile";
import {
  KNOWN_LOCAL_MCP_SERVERS,
  localMcpAnalyticsKey,
  localMcpName,
  localMcpServerWarning,
} from "./local-mcp-servers";

type Props = Readonly<{
  servers: Pick<McpBridge, "connect">;
  server: LocalMcpServerView;
  onOpen(): void;
}>;

export function LocalMcpServerCell({ servers, server, onOpen }: Props) {
  const { id, status, connecting } = server;
  const name = localMcpName(server);
  const track = useTrackAction();
  const element = `connector_${localMcpAnalyticsKey(server)}`;

  // The page opens without waiting for the attempt to end, so a code or hint for signing in can be
  // seen in time.
  function connect() {
    void servers.connect(id);
    onOpen();
  }

  return (
    <ConnectorCell
      tile={<LocalMcpServerTile server={server} />}
      name={name}
      status={<LocalMcpServerStatus server={server} />}
      action={
        status === "disconnected" &&
        !connecting && <ConnectButton name={name} onClick={track(`${element}_connect_account`, connect)} />
      }
      onOpen={track(element, onOpen)}
    />
  );
}

/**
 * The first match wins: connecting, then a warning, then connected, then the tagline. A server
 * that is connected but not listed therefore shows its warning and not "on this Mac", and a
 * disconnected one without a known entry shows nothing.
 */
function LocalMcpServerStatus({ server }: Readonly<{ server: LocalMcpServerView }>) {
  const { id, status, connecting } = server;
  if (connecting)
    return <ConnectorStatus tone="pending">{rendererCopy["connectors.status.connecting"]}</ConnectorStatus>;
  const warning = localMcpServerWarning(server);
  if (warning) return <ConnectorStatus tone="warning">{warning}</ConnectorStatus>;
  const onThisMac = status === "connected" ? rendererCopy["connectors.status.on_this_mac"] : undefined;
  const text = onThisMac ?? KNOWN_LOCAL_MCP_SERVERS[id]?.tagline;
  return text && <ConnectorStatus>{text}</ConnectorStatus>;
}
