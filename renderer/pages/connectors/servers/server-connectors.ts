import type { ServerConnector } from "@/renderer/connectors/server-connector";
import type { ServerConnectorsApi } from "@/renderer/connectors/server-connectors-api";
import type { ReservedPage } from "@/renderer/platform/host/reserved-page";

/** The connectors that the service runs, for one thread. */
export type ServerConnectors = Readonly<{
  connectors: readonly ServerConnector[];
  api: ServerConnectorsApi;
  /** A connect fails without one. */
  threadId: string | undefined;
  /** To be called in the person's click. */
  reservePage(): ReservedPage;
  /** Reads the list again. */
  refresh(): void;
}>;

/** A person's own tool servers are none of analytics' business. */
export function serverConnectorAnalyticsKey({ id, kind }: ServerConnector): string {
  return kind === "mcp_server" ? "custom_mcp" : id;
}
