/*
 * Times calls to a tool on a local MCP server, from the service's request until its answer is
 * back. `withTools` starts the server, has a signed-in client add and connect it, and lends a
 * function that makes one call. `measure` nests two such set-ups, so both clients stay connected
 * while `compareInTurns` goes between them. The servers differ only in how many tools they list.
 */
import { once } from "node:events";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { json } from "node:stream/consumers";
import type { ServiceStandIn } from "@/stand-ins/service/service";
import { until } from "@/tests/harness/until";
import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";
import { median } from "./median";
import { withSignedInClient } from "./with-signed-in-client";

const CALLS_A_RUN = 40;

type CallTool = () => Promise<void>;

/** From the push event that asks for a tool of this Mac to the posted answer: with a server of 300 tools, beside 10. */
export function measure(folder: string): Promise<Figure[]> {
  return withTools(folder, 300, (large) =>
    withTools(folder, 10, (small) =>
      compareInTurns({ large, small, unit: "ms", warmUps: 1, runs: 7, run: medianCall }),
    ),
  );
}

/**
 * The calls go one after the other, each awaited, so none waits behind another. The median keeps a
 * few slow ones out of the figure.
 */
async function medianCall(callTool: CallTool) {
  const times: number[] = [];
  for (let call = 0; call < CALLS_A_RUN; call++) {
    const askedAt = performance.now();
    await callTool();
    times.push(performance.now() - askedAt);
  }
  return { "tool-call": median(times) };
}

async function withTools<Result>(
  folder: string,
  count: number,
  use: (callTool: CallTool) => Promise<Result>,
): Promise<Result> {
  const server = await startToolServer(count);
  const nothing = () => {};
  try {
    return await withSignedInClient(folder, nothing, async (page, service) => {
      await page.evaluate(`desktopBridge.addMcpServer({ url: "${server.address}", key: null })`);
      await page.evaluate(`desktopBridge.connectMcpServer("local")`);
      // The request needs the catalog's hash and a tool's name, and both come from the client's
      // report. It arrives some time after the connection, so calling has to wait for it.
      const { catalog_hash, tools } = await until(() => reportedServer(service));
      // The last one listed: in the server's order `tool_299` of 300, or `tool_9` of 10.
      const { name } = tools.at(-1) ?? {};
      const request = {
        ...{ server: "local", tool: name, arguments: { text: "Hello" }, catalog_hash },
        ...{ read_only: true, long_wait: false },
      };
      return use(async () => {
        const answer = await service.devices.call({ kind: "mcp_call", request });
        // A refused or failed call would otherwise be timed as if the tool had done its work.
        if (answer?.result.kind !== "ran") throw new Error(`The tool did not run: ${JSON.stringify(answer)}`);
      });
    });
  } finally {
    server.stop();
  }
}

type ReportedServer = Readonly<{ catalog_hash: string; tools: readonly Readonly<{ name: string }>[] }>;

/**
 * Gives undefined while there is no report, or none with a server that has tools, so that `until`
 * can go on asking.
 */
function reportedServer({ accounts, devices }: ServiceStandIn): ReportedServer | undefined {
  const report = devices.reports.get(accounts.ready.id)?.mcp as { servers: ReportedServer[] } | undefined;
  return report?.servers.find(({ tools }) => tools.length > 0);
}

type Message = Readonly<{ id?: number; method: string; params: Readonly<{ protocolVersion: string }> }>;

/** Answers at once, whatever it lists: only the client's own work is measured. */
async function startToolServer(count: number) {
  const tools = Array.from({ length: count }, (_, index) => ({
    name: `tool_${index}`,
    title: `Tool ${index}`,
    description: `Says back what it is told, and that it is number ${index}. `.repeat(4),
    inputSchema: {
      type: "object",
      properties: { text: { type: "string", description: "What to say" }, loud: { type: "boolean" } },
      required: ["text"],
    },
    annotations: { readOnlyHint: true },
  }));
  const server = createServer(async (request, response) => {
    // An MCP client may try a GET to open a stream of events. 405 tells it that this server has
    // none.
    if (request.method !== "POST") return void response.writeHead(405).end();
    const { id, method, params } = (await json(request)) as Message;
    // A JSON-RPC message without an id is a notification and gets no result. The check is for
    // undefined because 0 is a valid id.
    if (id === undefined) return void response.writeHead(202).end();
    // Functions, so that `params` is read for `initialize` alone: other methods may come without
    // it.
    const results: Readonly<Record<string, () => object>> = {
      initialize: () => ({
        protocolVersion: params.protocolVersion,
        capabilities: { tools: {} },
        serverInfo: { name: "bench", version: "1" },
      }),
      "tools/list": () => ({ tools }),
      "tools/call": () => ({ content: [{ type: "text", text: "Hello" }] }),
    };
    const result = results[method]?.();
    response.writeHead(200, { "content-type": "application/json" });
    response.end(JSON.stringify({ jsonrpc: "2.0", id, result }));
  }).listen(0, "127.0.0.1");
  // Port 0 lets the system pick a free one, so two servers can run side by side. The port is known
  // only once the server listens.
  await once(server, "listening");
  return {
    address: `http://127.0.0.1:${(server.address() as AddressInfo).port}/mcp`,
    stop() {
      server.close();
      // `close` only turns new connections away. Those the client keeps alive would hold the
      // server open.
      server.closeAllConnections();
    },
  };
}
