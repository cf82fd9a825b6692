/*
 * Shows one grid of tool servers: first those that the service reaches, then those on this
 * computer, then a cell that leads to adding one. The parent owns both lists and the navigation,
 * and this component keeps only whether the dialog for adding is open. The callbacks it hands to
 * the dialog lead on to the page of the server that was added, or to a connector that already
 * covers the address.
 */
import { useState } from "react";
import type { ServerConnector } from "@/renderer/connectors/server-connector";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import type { LocalMcpServerView, McpBridge } from "@/renderer/device/mcp-bridge";
import type { ProviderKey } from "@/renderer/pages/connectors/connector-catalogue";
import { ConnectorCell, ConnectorStatus } from "@/renderer/pages/connectors/parts/connector-cell";
import { ConnectorIconTile } from "@/renderer/pages/connectors/parts/connector-tiles";
import { ServerConnectorCell } from "@/renderer/pages/connectors/servers/server-connector-cell";
import type { ServerConnectors } from "@/renderer/pages/connectors/servers/server-connectors";
import type { ServerConnectorConnects } from "@/renderer/pages/connectors/servers/use-server-connector-connects";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { AddMcpServerButton, AddMcpServerDialog } from "./add-mcp-server-dialog";
import type { McpAddInputs } from "./add-mcp-server-form";
import { LocalMcpServerCell } from "./local-mcp-server-cell";

type Props = Readonly<{
  /** Those that the service reaches for the person. */
  hosted: readonly ServerConnector[];
  /** Leads to adding one. */
  addEntry: ServerConnector | undefined;
  /** Absent where the client reaches no tool servers on this computer. */
  mac: McpBridge | undefined;
  /**
   * Ignored while `mac` is undefined, since their cells need the bridge to act on.
   */
  macServers: readonly LocalMcpServerView[];
  /**
   * Without these, `useHostedMcpAdd` reports "not_configured" instead of asking the service.
   */
  servers: ServerConnectors | undefined;
  connects: ServerConnectorConnects;
  /** The providers that the page has a row for. */
  connectors: readonly ProviderKey[];
  /**
   * Takes an id from the computer's list. Ids of hosted servers go to `onOpenServer`, as the two
   * lists are looked up separately.
   */
  onOpenMacServer(id: string): void;
  onOpenServer(id: string): void;
  onOpenConnector(provider: ProviderKey): void;
}>;

/** The tool servers that the person has added, or could connect on this computer. */
export function McpServersGroup(props: Props) {
  const { hosted, addEntry, mac, servers, connects, connectors } = props;
  const { onOpenMacServer, onOpenServer, onOpenConnector } = props;
  const track = useTrackAction();
  // Kept here because the cell that opens the dialog sits in the grid, while the dialog is
  // rendered beside it.
  const [isAdding, setAdding] = useState(false);
  const macServers = mac ? props.macServers : [];
  // An entry for adding is enough to keep the group on the page with both lists empty.
  if (hosted.length + macServers.length === 0 && !addEntry) return null;

  const inputs: McpAddInputs = {
    mac,
    hosted: servers,
    connectors,
    onMacAdded: onOpenMacServer,
    // After a sign-in `useHostedMcpAdd` has no id to give, so no page opens then and the person
    // finds the server in the refreshed list.
    onHostedAdded: (id) => id && onOpenServer(id),
    onConnector: onOpenConnector,
  };

  // There is one way to add at a time. With an entry, its cell opens the dialog; without one, the
  // separate button stands in, but only where there is a bridge to this computer.
  return (
    <>
      <OptionGroup layout="grid" title={rendererCopy["connectors.section.mcp_servers"]}>
        {hosted.map((connector) => (
          <ServerConnectorCell
            key={connector.id}
            connector={connector}
            activity={connects.activity(connector.id)}
            onOpen={() => onOpenServer(connector.id)}
            onConnect={() => {
              connects.connect(connector.id);
              onOpenServer(connector.id);
            }}
          />
        ))}
        {mac &&
          macServers.map((server) => (
            <LocalMcpServerCell
              key={`mac:${server.id}`}
              servers={mac}
              server={server}
              onOpen={() => onOpenMacServer(server.id)}
            />
          ))}
        {addEntry && (
          <ConnectorCell
            tile={<ConnectorIconTile iconUrl={addEntry.iconUrl} />}
            name={addEntry.title}
            status={addEntry.summary && <ConnectorStatus>{addEntry.summary}</ConnectorStatus>}
            onOpen={track("add_mcp_server", () => setAdding(true))}
          />
        )}
      </OptionGroup>
      {addEntry && <AddMcpServerDialog {...inputs} open={isAdding} onOpenChange={setAdding} />}
      {!addEntry && mac && <AddMcpServerButton {...inputs} />}
    </>
  );
}
