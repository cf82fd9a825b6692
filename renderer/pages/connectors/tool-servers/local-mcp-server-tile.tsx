/*
 * Picks the picture for a tool server: the brand's tile where its id has a known entry, and a
 * general tool icon for any other.
 */
import { ToolServerIcon } from "@/renderer/design/foundation/icons/icons";
import type { LocalMcpServerView } from "@/renderer/device/mcp-bridge";
import { BrandTile, DesktopSourceTile } from "@/renderer/pages/connectors/parts/connector-tiles";
import { KNOWN_LOCAL_MCP_SERVERS } from "./local-mcp-servers";

export function LocalMcpServerTile({ server }: Readonly<{ server: LocalMcpServerView }>) {
  const known = KNOWN_LOCAL_MCP_SERVERS[server.id];
  if (known) return <BrandTile brand={known.brand} />;
  return (
    <DesktopSourceTile>
      <ToolServerIcon size={20} />
    </DesktopSourceTile>
  );
}
