import * as z from "zod/mini";
import { webUrlSchema } from "@/packages/desktop-contract/value-schemas";
import { orAbsent, skipUnreadableEntries, someText } from "@/renderer/platform/api/wire-schemas";
import { type ConnectorAccount, connectorAccountSchema } from "./connector-account";
import { CONNECTOR_PROVIDERS } from "./connector-providers";

/** A connector that the service runs for the person, a hosted tool server among them. */
export type ServerConnector = Readonly<{
  id: string;
  /** `mcp_server` is a hosted tool server, `mcp_add` the entry that adds one. */
  kind?: string;
  title: string;
  /** May be empty. */
  summary: string;
  iconUrl?: string;
  accounts: readonly ConnectorAccount[];
  canConnect: boolean;
}>;

/** What the service answers to a tool server's address. */
export type HostedMcpAddResult =
  /** Without a connector the list has to tell. */
  | Readonly<{ kind: "connected"; connector?: ServerConnector }>
  | Readonly<{ kind: "sign_in"; state: string; connectUrl: string }>
  /** `connector` is the provider's own, to be used instead. */
  | Readonly<{ kind: "refused"; reason: McpRefusalReason | "not_configured"; connector?: string }>;

export const MCP_REFUSAL_REASONS = [
  "invalid_url",
  "on_this_mac",
  "use_connector",
  "unreachable",
  "key_refused",
  "sign_in_unsupported",
  "limit",
] as const;

export type McpRefusalReason = (typeof MCP_REFUSAL_REASONS)[number];

const wireServerConnectorSchema = z.object({
  id: someText,
  kind: orAbsent(z.string()),
  title: someText,
  summary: z.catch(z.string(), ""),
  icon_url: orAbsent(webUrlSchema),
  accounts: z.catch(skipUnreadableEntries("connectors.accounts", connectorAccountSchema), []),
  can_connect: z.catch(z.boolean(), false),
  setup: orAbsent(z.string()),
});

/** Nothing for an entry that this build can't read, and for one that another list has. */
export function toServerConnector(entry: unknown): ServerConnector | undefined {
  const wire = wireServerConnectorSchema.safeParse(entry).data;
  const isProvider = CONNECTOR_PROVIDERS.some((provider) => provider === wire?.id);
  if (!wire || isProvider || wire.setup) return undefined;
  const { id, kind, title, summary, icon_url, accounts, can_connect } = wire;
  return { id, kind, title, summary, iconUrl: icon_url, accounts, canConnect: can_connect };
}
