import { isLoopbackHost } from "@/packages/desktop-contract/loopback-host";
import type { ProviderKey } from "@/renderer/pages/connectors/connector-catalogue";

/** Who adds the tool server at an address, if anyone does. */
export type McpAddress = Readonly<
  | { kind: "service" | "mac" }
  /** The page has a connector for it. */
  | { kind: "connector"; provider: ProviderKey }
  | { kind: "refused"; problem: "invalid_url" | "on_this_mac" }
>;

/** Where providers serve the tools that their connectors give the assistant anyway. */
const PROVIDER_HOSTS: Readonly<Record<string, ProviderKey>> = {
  "api.githubcopilot.com": "github",
  "mcp.granola.ai": "granola",
  "mcp.notion.com": "notion",
  "mcp.slack.com": "slack",
};

export function classifyMcpAddress(
  address: string,
  connectors: readonly ProviderKey[],
  hasMac: boolean,
): McpAddress {
  const url = URL.canParse(address) ? new URL(address) : undefined;
  // Without a scheme, "localhost:3000" would be an address of the scheme "localhost".
  if (!url || !/^https?:$/.test(url.protocol)) return { kind: "refused", problem: "invalid_url" };
  const provider = PROVIDER_HOSTS[url.hostname];
  if (provider && connectors.includes(provider)) return { kind: "connector", provider };
  if (!isLoopbackHost(url.hostname)) return { kind: "service" };
  return hasMac ? { kind: "mac" } : { kind: "refused", problem: "on_this_mac" };
}
