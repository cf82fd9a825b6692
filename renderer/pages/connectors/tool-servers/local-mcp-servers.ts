import type { BrandId } from "@/renderer/brands/brand-logos";
import type { LocalMcpServerView } from "@/renderer/device/mcp-bridge";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type KnownServer = Readonly<{ brand: BrandId; tagline: string; description: string; accessHint: string }>;

/** What the page knows of an app that the host knows by name, by the server's id. */
export const KNOWN_LOCAL_MCP_SERVERS: Readonly<Record<string, KnownServer>> = {
  t3: {
    brand: "t3-code",
    tagline: rendererCopy["connectors.mcp.t3.tagline"],
    description: rendererCopy["connectors.mcp.t3.description"],
    accessHint: rendererCopy["connectors.mcp.t3.access_hint"],
  },
};

/** A person's own tool servers are none of analytics' business. */
export function localMcpAnalyticsKey({ id, host }: LocalMcpServerView): string {
  return host ? "custom_mcp" : id;
}

/** All that were added on one computer have the same title, so only their address tells which is meant. */
export function localMcpName({ title, host }: LocalMcpServerView): string {
  return host ?? title;
}

export function localMcpDescription({ id, title: app, host }: LocalMcpServerView): string {
  if (host) return rendererCopy["connectors.mcp.added.description"]({ app, host });
  return KNOWN_LOCAL_MCP_SERVERS[id]?.description ?? rendererCopy["connectors.mcp.description"];
}

/** What the person has to see to. It stands below the server's name. */
export function localMcpServerWarning(server: LocalMcpServerView): string | undefined {
  const { title: app, host, status, listed, failure } = server;
  const isSilent = status === "connected" && !listed;
  if (host && (failure === "not_running" || isSilent))
    return rendererCopy["connectors.mcp.added.unreachable"]({ app });
  if (failure === "not_running") return rendererCopy["connectors.mcp.status.open_to_connect"]({ app });
  if (failure === "sign_in_unsupported")
    return rendererCopy["connectors.mcp.error.sign_in_unsupported"]({ app });
  if (failure === "failed") return rendererCopy["connected_accounts.error.connect"]({ provider: app });
  if (status === "needs_reconnect") return rendererCopy["connectors.status.reconnect_required"];
  return isSilent ? rendererCopy["connectors.mcp.status.not_running"]({ app }) : undefined;
}
