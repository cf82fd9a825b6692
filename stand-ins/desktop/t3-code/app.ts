/*
 * Runs a local HTTP server that offers the tools of `TOOLS` over MCP at `/mcp`. Each request goes
 * to the sign-in first, which answers its own paths. What remains is either `/mcp`, which needs an
 * access token that the sign-in has granted, or gets a plain page. The tools' state lives in the
 * threads module, so it outlasts both a request and a stopped app.
 */
import { once } from "node:events";
import { createServer, type IncomingMessage, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { Server } from "@modelcontextprotocol/sdk/server/index.js";
import { StreamableHTTPServerTransport } from "@modelcontextprotocol/sdk/server/streamableHttp.js";
import { CallToolRequestSchema, ListToolsRequestSchema } from "@modelcontextprotocol/sdk/types.js";
import { createSignIn } from "./sign-in";
import { TOOLS } from "./threads";

type App = Readonly<{ endpoint: string; stop(): void }>;

const USUAL_PORT = 3773;

/** T3 Code, an app for coding agents whose threads other programs on this computer may use. */
export async function startApp(port = USUAL_PORT): Promise<App> {
  // The handler uses `signIn`, which is created further down because its origin contains the port,
  // known only once the server listens.
  const server = createServer(async (request, response) => {
    try {
      if (await signIn.answer(request, response)) return;
      // The app answers all that it doesn't know with its own page.
      if (request.url !== "/mcp")
        response.writeHead(200, { "content-type": "text/html" }).end("<h1>T3 Code</h1>");
      else if (signIn.takes(request)) await answerTools(request, response);
      else response.writeHead(401, { "www-authenticate": "Bearer" }).end();
    } catch (error) {
      console.error("T3 Code failed", error);
      // The head may already have been sent, so the connection is cut instead of answered with an
      // error status.
      response.destroy();
    }
  });
  server.listen(port, "127.0.0.1").unref();
  await once(server, "listening");
  const origin = `http://localhost:${(server.address() as AddressInfo).port}`;
  const signIn = createSignIn(origin);
  return {
    endpoint: `${origin}/mcp`,
    stop() {
      server.close();
      // `close` alone stops new connections but lets active ones go on, such as a tool call that
      // still waits.
      server.closeAllConnections();
    },
  };
}

/**
 * Server and transport are made anew for each request and closed with its response, so no MCP
 * session carries over.
 */
async function answerTools(request: IncomingMessage, response: ServerResponse): Promise<void> {
  const server = new Server({ name: "t3-code", version: "1.0.0" }, { capabilities: { tools: {} } });
  server.setRequestHandler(ListToolsRequestSchema, () => ({
    tools: Object.entries(TOOLS).map(([name, { description, isReadOnly }]) => ({
      name,
      description,
      inputSchema: { type: "object" as const },
      annotations: { readOnlyHint: isReadOnly },
    })),
  }));
  server.setRequestHandler(CallToolRequestSchema, async ({ params: { name, arguments: given = {} } }) => {
    const tool = TOOLS[name];
    if (!tool) throw new Error(`There is no tool “${name}”.`);
    const result = (await tool.run(given)) as Record<string, unknown>;
    // The same result goes out twice, as text and as structured content, so a tool must return a
    // plain object.
    return { content: [{ type: "text", text: JSON.stringify(result) }], structuredContent: result };
  });
  const transport = new StreamableHTTPServerTransport({ enableJsonResponse: false });
  response.once("close", () => void server.close());
  await server.connect(transport as Parameters<typeof server.connect>[0]);
  await transport.handleRequest(request, response);
}
