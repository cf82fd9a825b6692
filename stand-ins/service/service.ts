import { createServer, type IncomingMessage, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { setTimeout as wait } from "node:timers/promises";
import { type AccountSide, addAccountSide } from "./account/account-side";
import { type Accounts, createAccounts } from "./accounts";
import { createEventStream, type EventStream } from "./event-stream";
import { createFaults, type Fault, type Faults } from "./faults";
import { createRoutes, ServiceFile, ServiceRefusal, type ServiceRequest } from "./routes";

export type ServiceStandIn = AccountSide &
  Readonly<{
    /** What the client is given as the service's address. */
    address: string;
    /** Every request that arrived, oldest first. */
    requests: readonly ServiceRequest[];
    faults: Faults;
    accounts: Accounts;
    events: EventStream;
    /** While offline, every connection fails: the API's, the stream's and the identity service's. */
    setOffline(isOffline: boolean): void;
    stop(): Promise<void>;
  }>;

/**
 * Answers for the online service on the loopback address, with its state in memory. Tests script what happens
 * next through the returned object; a person does it with requests to `stand-in/…` (see `addControls`).
 */
export async function startService({ port = 0 }: { port?: number } = {}): Promise<ServiceStandIn> {
  const requests: ServiceRequest[] = [];
  const faults = createFaults();
  const accounts = createAccounts();
  const events = createEventStream();
  const routes = createRoutes();
  const accountSide = addAccountSide({
    routes,
    accounts,
    now: Date.now,
    tell: (_account, event) => events.publish(event),
  });
  addControls();

  const server = createServer((message, response) => {
    answer(message, response).catch((error: unknown) => {
      console.error("The service stand-in failed", message.method, message.url, error);
      if (!response.headersSent) send(response, 500, { error_code: "stand_in_failed" });
      else response.destroy();
    });
  });
  await new Promise<void>((resolve, reject) => {
    server.once("error", reject).listen(port, "127.0.0.1", resolve);
  });
  const { port: usedPort } = server.address() as AddressInfo;

  return {
    address: `http://127.0.0.1:${usedPort}/`,
    requests,
    faults,
    accounts,
    events,
    ...accountSide,
    setOffline,
    async stop() {
      const closed = new Promise((resolve) => server.close(resolve));
      server.closeAllConnections();
      await closed;
    },
  };

  async function answer(message: IncomingMessage, response: ServerResponse): Promise<void> {
    allowEveryOrigin(message, response);
    if (message.method === "OPTIONS") return void response.writeHead(204).end();

    const { method = "GET" } = message;
    const url = new URL(message.url ?? "/", "http://service");
    const path = url.pathname.slice(1);
    const route = routes.find(method, path);
    const request: ServiceRequest = {
      method,
      path,
      parameters: route?.parameters ?? {},
      query: url.searchParams,
      headers: message.headers,
      body: await readBody(message),
    };
    if (!path.startsWith("stand-in/")) requests.push(request);

    const fault = faults.take(method, path);
    if (fault?.delayMs) await wait(fault.delayMs);
    if (fault?.lose === "request") return void response.destroy();
    if (fault?.refuse) {
      const { status, ...envelope } = fault.refuse;
      return send(response, status, envelope);
    }
    if (method === "GET" && path === "api/v1/chat/events") return events.open(message, response);
    if (!route) return send(response, 404, { error_code: "not_found" });

    try {
      const body = await route.handler(request);
      if (fault?.lose === "answer") return void response.destroy();
      send(response, body === undefined ? 204 : 200, body);
    } catch (error) {
      if (!(error instanceof ServiceRefusal)) throw error;
      send(response, error.status, error.envelope);
    }
  }

  function setOffline(isOffline: boolean): void {
    faults.setOffline(isOffline);
    if (isOffline) events.cut();
  }

  /** What a person who tries the client by hand can make the service do. */
  function addControls(): void {
    routes.on("GET stand-in/ready", () => ({ service: "vesk-stand-in" }));
    routes.on("POST stand-in/faults", ({ body }) => {
      const { route, ...fault } = body as Fault & { route: string };
      faults.next(route, fault);
    });
    routes.on("POST stand-in/events", ({ body }) => events.publish(body as Record<string, unknown>));
    routes.on("POST stand-in/cut", () => events.cut());
    routes.on("POST stand-in/offline", () => setOffline(true));
    routes.on("POST stand-in/online", () => setOffline(false));
  }
}

/** The client's pages have an origin of their own and send their token in a header. */
function allowEveryOrigin(message: IncomingMessage, response: ServerResponse): void {
  response.setHeader("access-control-allow-origin", "*");
  response.setHeader("access-control-allow-methods", "GET, POST, PUT, PATCH, DELETE");
  response.setHeader(
    "access-control-allow-headers",
    message.headers["access-control-request-headers"] ?? "*",
  );
  response.setHeader("access-control-max-age", "600");
}

async function readBody(message: IncomingMessage): Promise<unknown> {
  const chunks: Buffer[] = [];
  for await (const chunk of message) chunks.push(chunk as Buffer);
  const bytes = Buffer.concat(chunks);
  if (bytes.length === 0) return undefined;
  return message.headers["content-type"]?.includes("json") ? JSON.parse(bytes.toString("utf8")) : bytes;
}

function send(response: ServerResponse, status: number, body: unknown): void {
  if (body === undefined) return void response.writeHead(status).end();
  if (body instanceof ServiceFile) {
    return void response.writeHead(status, { "content-type": body.contentType }).end(body.contents);
  }
  response.writeHead(status, { "content-type": "application/json" }).end(JSON.stringify(body));
}
