/*
 * Talks to the service about the connectors it runs for the person, and turns its answers into the
 * app's own types. `createServerConnectorsApi` keeps nothing between calls: what it needs comes
 * from the `ApiClient` and the arguments. Connecting takes two steps, since `start` yields a state
 * that `status` is then asked about. Adding a tool server is the longest path: it notes which
 * servers exist, sends the address, and can compare a fresh list with that note when the request
 * leaves its outcome open.
 */
import * as z from "zod/mini";
import { type ApiClient, apiPath } from "@/renderer/platform/api/api-client";
import { ApiStatusError } from "@/renderer/platform/api/api-errors";
import { settleChange } from "@/renderer/platform/api/settle-change";
import { listConnectors } from "./connector-list";
import { disconnectAccount, type StartedConnect, startedConnectSchema } from "./provider-accounts-api";
import {
  type HostedMcpAddResult,
  MCP_REFUSAL_REASONS,
  type ServerConnector,
  toServerConnector,
} from "./server-connector";

export type ServerConnectorsApi = Readonly<{
  list(signal: AbortSignal, threadId?: string): Promise<readonly ServerConnector[]>;
  start(connector: string, threadId: string): Promise<StartedConnect>;
  status(connector: string, state: string, signal: AbortSignal): Promise<RemoteConnectStatus>;
  disconnect(connector: string, handle: string): Promise<void>;
  /** Adds a tool server that the service reaches for the person. */
  addMcpServer(server: HostedMcpServer): Promise<HostedMcpAddResult>;
}>;

export type RemoteConnectStatus = "pending" | "connected" | "ended";

type HostedMcpServer = Readonly<{ threadId: string; url: string; apiKey?: string | null }>;

/**
 * A word other than the two known ones counts as `ended`. A status of "expired", say, stops the
 * wait instead of passing for pending.
 */
const statusSchema = z.pipe(
  z.object({ status: z.string() }),
  z.transform(
    ({ status }): RemoteConnectStatus => (status === "pending" || status === "connected" ? status : "ended"),
  ),
);

/**
 * The literal `status` decides which branch fits. A connected answer whose connector is missing or
 * unreadable still counts as connected, just without `connector`.
 */
const addResultSchema = z.union([
  z.pipe(
    z.object({ status: z.literal("connected"), connector: z.optional(z.unknown()) }),
    z.transform(
      ({ connector }): HostedMcpAddResult => ({ kind: "connected", connector: toServerConnector(connector) }),
    ),
  ),
  z.pipe(
    z.intersection(z.object({ status: z.literal("sign_in") }), startedConnectSchema),
    z.transform(({ state, connectUrl }): HostedMcpAddResult => ({ kind: "sign_in", state, connectUrl })),
  ),
]);

export function createServerConnectorsApi(api: ApiClient): ServerConnectorsApi {
  return {
    list: listConnectors(api, toServerConnector),
    start: (connector, threadId) =>
      api.send({
        method: "POST",
        path: apiPath`api/v1/connectors/${connector}/connect`,
        body: { thread_id: threadId },
        response: startedConnectSchema,
      }),
    status: (connector, state, signal) =>
      api.send({
        method: "GET",
        path: apiPath`api/v1/connectors/${connector}/connect/${state}`,
        response: statusSchema,
        signal,
      }),
    disconnect: (connector, handle) => disconnectAccount(api, connector, handle),
    async addMcpServer({ threadId, url, apiKey }) {
      // Must be read before the address is sent, because `findAdded` knows a new server only by
      // its id not being in here. If this read fails, the method rejects and nothing has been
      // sent.
      const known = new Set((await toolServers(threadId)).map(({ id }) => id));
      const add = () =>
        api.send({
          method: "POST",
          path: "api/v1/mcp-servers",
          body: { thread_id: threadId, url, api_key: apiKey ?? undefined },
          response: addResultSchema,
        });
      // With a and b known and a, b and c listed now, it finds c. Undefined means that no new
      // server has turned up.
      const findAdded = async (): Promise<HostedMcpAddResult | undefined> => {
        const connector = (await toolServers(threadId)).find(({ id }) => !known.has(id));
        return connector && { kind: "connected", connector };
      };
      try {
        return await settleChange(add, findAdded);
      } catch (error) {
        // Refusals that the service explains become a result for the form to show. Everything
        // else, a lost connection included, is thrown on to the caller.
        const refusal = error instanceof ApiStatusError && readMcpRefusal(error);
        if (refusal) return refusal;
        throw error;
      }
    },
  };

  /** Also where an older service ignores the thread, since only what is new among them counts. */
  async function toolServers(thread_id: string): Promise<readonly ServerConnector[]> {
    // Entries are left unknown here and read one by one below, so one unreadable entry doesn't
    // cost the whole list.
    const response = z.object({ connectors: z.array(z.unknown()) });
    const query = { thread_id };
    const { connectors } = await api.send({ method: "GET", path: "api/v1/connectors", query, response });
    const entries = connectors.flatMap((entry) => toServerConnector(entry) ?? []);
    return entries.filter(({ kind }) => kind === "mcp_server");
  }
}

function readMcpRefusal({ status, errorCode, envelope }: ApiStatusError): HostedMcpAddResult | undefined {
  if (status === 404 && errorCode === "mcp_not_configured")
    return { kind: "refused", reason: "not_configured" };
  // A code that isn't in the list gives no reason, and then the caller throws the original error.
  const reason = MCP_REFUSAL_REASONS.find((known) => known === errorCode);
  if (status !== 400 || !reason) return undefined;
  // Comes unchecked from the error's body, so anything but a non-empty string is dropped.
  const connector = envelope?.connector;
  return {
    kind: "refused",
    reason,
    connector: typeof connector === "string" && connector ? connector : undefined,
  };
}
