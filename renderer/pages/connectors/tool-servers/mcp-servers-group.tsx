import type { ServerConnector } from "@/renderer/connectors/server-connector";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { ServerConnectorCell } from "@/renderer/pages/connectors/servers/server-connector-cell";
import type { ServerConnectorConnects } from "@/renderer/pages/connectors/servers/use-server-connector-connects";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Props = Readonly<{
  /** Those that the service reaches for the person. */
  hosted: readonly ServerConnector[];
  connects: ServerConnectorConnects;
  onOpenServer(id: string): void;
}>;

/** The tool servers that the person has added. */
export function McpServersGroup({ hosted, connects, onOpenServer }: Props) {
  if (hosted.length === 0) return null;
  return (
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
    </OptionGroup>
  );
}
