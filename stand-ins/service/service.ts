import { createServer, type IncomingMessage, type Server, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { buffer } from "node:stream/consumers";
import { APP_HOST_PATH } from "./apps/app-host";
import { GLOBAL_CLOCK } from "./clock";
import { type ServiceFile, ServiceStream } from "./routes";
import { type Answer, createServiceCore, type ServiceControls } from "./service-core";

export type ServiceStandIn = ServiceControls &
  Readonly<{
    /** What the client is given as the service's address. */
    address: string;
    stop(): Promise<void>;
  }>;

/**
 * Answers for the online service on the loopback address, with its state in memory. Tests script what happens
 * next through the returned object; a person does it with requests to `stand-in/…`.
 */
export async function startService({ port = 0, clock = GLOBAL_CLOCK } = {}): Promise<ServiceStandIn> {
  // Apps keep what they store under their origin, so by hand its port is the same in every run, too.
  const appHost = await listen(port && port + 1);
  const service = await listen(port).catch((error: unknown) => {
    appHost.server.close();
    throw error;
  });
  const core = createServiceCore(clock, { address: service.address, appHost: appHost.address });
  serve(service.server, "/");
  serve(appHost.server, `/${APP_HOST_PATH}`);
  service.server.on("upgrade", core.media.accept);

  return {
    address: service.address,
    ...core.controls,
    async stop() {
      const closed = [service, appHost].map(({ server }) => new Promise((resolve) => server.close(resolve)));
      core.stop();
      service.server.closeAllConnections();
      appHost.server.closeAllConnections();
      await Promise.all(closed);
    },
  };

  function serve(server: Server, root: string): void {
    server.on("request", (message, response) => {
      answer(root, message, response).catch((error: unknown) => {
        console.error("The service stand-in failed", message.method, message.url, error);
        if (response.headersSent) response.destroy();
        else
          response
            .writeHead(500, { "content-type": "application/json" })
            .end('{"error_code":"stand_in_failed"}');
      });
    });
  }

  async function answer(root: string, message: IncomingMessage, response: ServerResponse): Promise<void> {
    allowEveryOrigin(message, response);
    response.setHeader("date", new Date(clock.now()).toUTCString());
    if (message.method === "OPTIONS") return void response.writeHead(204).end();
    const { method = "GET", headers } = message;
    const url = new URL(`${root}${message.url?.slice(1) ?? ""}`, "http://service");
    const answered = await core.answer({ method, url, headers, bytes: await buffer(message) });
    if (answered && !response.destroyed) send(response, answered, headers.range);
    else response.destroy();
  }
}

async function listen(port: number): Promise<{ server: Server; address: string }> {
  const server = createServer();
  await new Promise<void>((resolve, reject) => {
    server.once("error", reject).listen(port, "127.0.0.1", resolve);
  });
  return { server, address: `http://127.0.0.1:${(server.address() as AddressInfo).port}/` };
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

function send(response: ServerResponse, { status, headers, body }: Answer, range: string | undefined): void {
  if (body instanceof ServiceStream) response.writeHead(status, headers).on("close", body.connect(response));
  else if (body && range && status === 200) sendPart(response, body, range);
  else response.writeHead(status, headers).end(body?.contents);
}

/** A player goes to a place in a file only if it can ask for the bytes there. */
function sendPart(response: ServerResponse, { contentType, contents }: ServiceFile, range: string): void {
  const bytes = Buffer.from(contents);
  const [, first, last] = /^bytes=(\d+)-(\d*)$/.exec(range) ?? [];
  const start = Number(first);
  const end = Math.min(Number(last || Infinity), bytes.length - 1);
  if (!(start <= end)) {
    response.writeHead(416, { "content-range": `bytes */${bytes.length}` }).end();
    return;
  }
  response
    .writeHead(206, {
      "content-type": contentType,
      "content-range": `bytes ${start}-${end}/${bytes.length}`,
    })
    .end(bytes.subarray(start, end + 1));
}
