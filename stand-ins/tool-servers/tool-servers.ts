/*
 * Offers one tool server at two addresses: directly, and through a front that asks for a token.
 * The front describes its sign-in, passes sign-in requests to the authorization server and
 * forwards calls with a good token to the reference server. The order of the start matters, as the
 * front's port has to be known before the authorization server can be given its origin.
 */
import { once } from "node:events";
import { createServer, type IncomingMessage, request as passOn, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { pipeline } from "node:stream/promises";
import { createAuthorizationServer, TOOLS_SCOPE } from "./authorization-server";
import { startReferenceServer } from "./reference-server";

const ENDPOINT_PATH = "/mcp";

type Options = Readonly<{
  openPort?: number;
  guardedPort?: number;
  tokenLifetimeS?: number;
}>;

export type ToolServers = Readonly<{
  /** The server's address. */
  open: string;
  /** An address of the same server that wants a token. The sign-in for it is on the same origin. */
  guarded: string;
  /** The server forgets its sessions; who has signed in stays so. */
  restart(): Promise<void>;
  revokeGrants(): Promise<void>;
  stop(): Promise<void>;
}>;

/**
 * A port of 0 lets the system choose a free one, so several of these can run side by side.
 */
export async function startToolServers({
  openPort = 0,
  guardedPort = 0,
  tokenLifetimeS = 3600,
}: Options = {}): Promise<ToolServers> {
  const reference = await startReferenceServer(openPort);
  const front = createServer((request, response) => {
    answer(request, response).catch((error: unknown) => {
      console.error("The tool server's sign-in failed", request.method, request.url, error);
      response.destroy();
    });
  }).listen(guardedPort, "127.0.0.1");
  // Until this event the front has no address to read the port from.
  await once(front, "listening");
  const origin = `http://localhost:${(front.address() as AddressInfo).port}`;
  const authorization = createAuthorizationServer({ origin, resourcePath: ENDPOINT_PATH, tokenLifetimeS });

  return {
    open: `http://localhost:${reference.port}${ENDPOINT_PATH}`,
    guarded: `${origin}${ENDPOINT_PATH}`,
    restart: reference.restart,
    revokeGrants: authorization.revokeGrants,
    async stop() {
      // Closing alone stops new connections but waits for open ones. Streams to clients can stay
      // open for long, so they are cut.
      front.close();
      front.closeAllConnections();
      await reference.stop();
    },
  };

  async function answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const { url, headers } = request;
    const description = `/.well-known/oauth-protected-resource${ENDPOINT_PATH}`;
    if (url === description) {
      response.writeHead(200, { "content-type": "application/json" }).end(
        JSON.stringify({
          resource: `${origin}${ENDPOINT_PATH}`,
          authorization_servers: [origin],
          scopes_supported: [TOOLS_SCOPE],
        }),
      );
    } else if (url !== ENDPOINT_PATH) {
      // Sign-in shares the origin with the tools, so whatever is neither the description nor the
      // endpoint belongs to it, the consent page included.
      await authorization.answer(request, response);
    } else if (await authorization.takes(headers.authorization?.replace(/^Bearer /, "") ?? "")) {
      await forward(request, response);
    } else {
      // The header leads a client to the description, which in turn names the authorization
      // server. That is how it finds the sign-in from a bare 401.
      response
        .writeHead(401, { "www-authenticate": `Bearer resource_metadata="${origin}${description}"` })
        .end();
    }
  }

  async function forward(request: IncomingMessage, response: ServerResponse): Promise<void> {
    // The token is meant for the front, which has just checked it, so it isn't passed on.
    const { authorization: _token, ...headers } = request.headers;
    const forwarded = passOn({
      port: reference.port,
      host: "127.0.0.1",
      path: ENDPOINT_PATH,
      method: request.method,
      headers,
    });
    // Starts before the response is awaited, because the server may need the body before it
    // answers.
    request.pipe(forwarded);
    try {
      // Rejects if the request emits an error first, so a server that can't be reached ends up in
      // the catch too.
      const [answered] = (await once(forwarded, "response")) as [IncomingMessage];
      response.writeHead(answered.statusCode ?? 502, answered.headers);
      await pipeline(answered, response);
    } catch {
      // The server or the client has gone, which the other hears as a lost connection.
      forwarded.destroy();
      response.destroy();
    }
  }
}
