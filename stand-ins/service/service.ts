import { createServer, type IncomingMessage, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { buffer } from "node:stream/consumers";
import { GLOBAL_CLOCK } from "./clock";
import { type ServiceFile, ServiceStream } from "./routes";
import { type Answer, createServiceCore, type ServiceControls, STREAM_HEADERS } from "./service-core";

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
export async function startService({ port = 0 }: { port?: number } = {}): Promise<ServiceStandIn> {
  const core = createServiceCore(GLOBAL_CLOCK);
  const server = createServer((message, response) => {
    answer(message, response).catch((error: unknown) => {
      console.error("The service stand-in failed", message.method, message.url, error);
      if (response.headersSent) response.destroy();
      else
        response
          .writeHead(500, { "content-type": "application/json" })
          .end('{"error_code":"stand_in_failed"}');
    });
  });
  await new Promise<void>((resolve, reject) => {
    server.once("error", reject).listen(port, "127.0.0.1", resolve);
  });
  const { port: usedPort } = server.address() as AddressInfo;

  return {
    address: `http://127.0.0.1:${usedPort}/`,
    ...core.controls,
    async stop() {
      const closed = new Promise((resolve) => server.close(resolve));
      core.stop();
      server.closeAllConnections();
      await closed;
    },
  };

  async function answer(message: IncomingMessage, response: ServerResponse): Promise<void> {
    allowEveryOrigin(message, response);
    if (message.method === "OPTIONS") return void response.writeHead(204).end();
    const { method = "GET", headers } = message;
    const url = new URL(message.url ?? "/", "http://service");
    const answered = await core.answer({ method, url, headers, bytes: await buffer(message) });
    if (answered && !response.destroyed) send(response, answered, headers.range);
    else response.destroy();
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

function send(response: ServerResponse, { status, body }: Answer, range: string | undefined): void {
  if (body instanceof ServiceStream)
    response.writeHead(status, STREAM_HEADERS).on("close", body.connect(response));
  else if (body && range && status === 200) sendPart(response, body, range);
  else response.writeHead(status, body && { "content-type": body.contentType }).end(body?.contents);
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
