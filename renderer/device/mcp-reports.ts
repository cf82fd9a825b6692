import type { McpServer } from "@/packages/desktop-contract/local-tool-servers";
import { createLogger } from "@/packages/log/logger";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import { onAbort } from "@/renderer/platform/async/abort";
import { createMutex } from "@/renderer/platform/async/mutex";
import type { McpServersSource } from "@/renderer/platform/host/source-adapters";
import type { McpCallsRecord } from "@/renderer/platform/settings/device-records";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import type { DeviceWireApi, McpCatalogueReport } from "./device-wire-api";

/** `asked`: something happened that the service should hear of even if it refused the last report. */
export type McpReportReason = "change" | "asked" | "heartbeat" | "retry";

type Needs = Readonly<{
  source: Pick<McpServersSource, "servers">;
  record: LocalSetting<McpCallsRecord>;
  wire: Pick<DeviceWireApi, "reportMcp">;
  onServers(servers: readonly McpServer[]): void;
  signal: AbortSignal;
  now(): number;
}>;

type Catalog = NonNullable<McpServer["catalog"]>;

const log = createLogger("device");

/** How often the service hears the same again. */
export const HEARTBEAT_MS = 10 * 60_000;
/** A service without this endpoint may get it with its next version. */
const UNKNOWN_ENDPOINT_MS = 60 * 60_000;

/** Tells the service which tools the servers on this computer have. Returns a queue of reports. */
export function createMcpReports({ source, record, wire, onServers, signal, now }: Needs) {
  const inTurn = createMutex();
  const catalogs = new Map<string, Catalog>();
  // Not `createReportFilter`: a heartbeat repeats what the service has heard, and one that doesn't know this endpoint
  // has heard nothing new.
  let last: Readonly<{ text: string; time: number }> | undefined;
  let backsOffUntil = Number.NEGATIVE_INFINITY;
  let retry: ReturnType<typeof setTimeout> | undefined;
  onAbort(signal, () => clearTimeout(retry));

  const report = (reason: McpReportReason): Promise<void> => inTurn(() => reportFor(reason));
  return { report, drain: (): Promise<void> => inTurn(() => {}) };

  async function reportFor(reason: McpReportReason): Promise<void> {
    if (signal.aborted) return;
    let servers: readonly McpServer[];
    try {
      servers = await source.servers();
    } catch (error) {
      if (!signal.aborted) log.warning("Could not read this Mac's MCP servers", { error });
      return;
    }
    if (signal.aborted) return;
    onServers(servers);
    keepCatalogs(servers);
    if (servers.some(({ id, status }) => status === "connected" && !catalogs.has(id))) return;
    const body = reportOf(servers);
    if (isWorthSending(body, reason)) await send(body, reason);
  }

  /** A server that is off for a moment keeps its tools. */
  function keepCatalogs(servers: readonly McpServer[]): void {
    const present = servers.filter(({ status }) => status !== "disconnected");
    for (const id of catalogs.keys()) if (!present.some((server) => server.id === id)) catalogs.delete(id);
    for (const { id, catalog } of present) if (catalog) catalogs.set(id, catalog);
  }

  function reportOf(servers: readonly McpServer[]): McpCatalogueReport {
    return {
      servers: servers.flatMap(({ id, title, status }) => {
        const catalog = catalogs.get(id);
        if (status === "disconnected" || !catalog) return [];
        const tools = catalog.tools.map(({ name, title, description, inputSchema, annotations }) => ({
          name,
          title,
          description,
          input_schema: inputSchema,
          annotations,
        }));
        return [{ id, title, status, catalog_hash: catalog.hash, tools }];
      }),
    };
  }

  function isWorthSending(body: McpCatalogueReport, reason: McpReportReason): boolean {
    if ((reason === "change" || reason === "heartbeat") && now() < backsOffUntil) return false;
    if (body.servers.length === 0 && !record.getSnapshot().reported) return false;
    const isKnown = last?.text === JSON.stringify(body) && now() - last.time < HEARTBEAT_MS;
    return reason === "heartbeat" || !isKnown;
  }

  async function send(body: McpCatalogueReport, reason: McpReportReason): Promise<void> {
    const listsServers = body.servers.length > 0;
    // Before the answer: it may arrive though the page ends, or though it fails here.
    if (listsServers) noteReported(true);
    try {
      await wire.reportMcp(body, signal);
      clearTimeout(retry);
      backsOffUntil = Number.NEGATIVE_INFINITY;
      last = { text: JSON.stringify(body), time: now() };
      if (!listsServers) noteReported(false);
    } catch (error) {
      if (signal.aborted) return;
      if (hasStatus(error, 404)) {
        backsOffUntil = now() + UNKNOWN_ENDPOINT_MS;
        if (reason === "retry") return;
        clearTimeout(retry);
        retry = setTimeout(report, UNKNOWN_ENDPOINT_MS, "retry");
        return;
      }
      last = undefined;
      log.warning("Could not report this Mac's MCP servers", { error });
    }
  }

  function noteReported(reported: boolean): void {
    if (record.getSnapshot().reported !== reported) record.set({ ...record.getSnapshot(), reported });
  }
}
