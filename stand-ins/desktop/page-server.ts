import { randomUUID } from "node:crypto";
import { once } from "node:events";
import { createServer, type IncomingMessage, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { Readable } from "node:stream";
import { pipeline } from "node:stream/promises";
import type { ReadableStream } from "node:stream/web";
import { type DevtoolsSession, passIfGone } from "./devtools-connection";
import { claimedSchemes, claimScheme, toBrowserAddress, toHostAddress } from "./page-addresses";

export type PageHandler = (request: Request) => Response | Promise<Response>;

const handlers = new Map<string, PageHandler>();

/** Anything on this machine may knock at the port, but only the client's own pages hold this cookie. */
const KEY = { name: "vesk-page", value: randomUUID() };
/** What sandboxed frames load. Without an origin they send no cookie. */
const OPEN_SCRIPTS = /^\/assets\/browser-form-(?:runtime|transport)-[\w-]+\.js$/;

export function handleScheme(scheme: string, handler: PageHandler): void {
  if (handlers.has(scheme)) throw new Error(`The scheme ${scheme} has a handler already`);
  claimScheme(scheme);
  handlers.set(scheme, handler);
}

export function releaseScheme(scheme: string): void {
  handlers.delete(scheme);
}

export function isSchemeHandled(scheme: string): boolean {
  return handlers.has(scheme);
}

/** Documents whose pages can't take them yet. */
const held = new Map<string, Promise<unknown>>();

/**
 * Keeps a document back until its page is ready for it, while the browser is already on its way there. Answers
 * whether the document is one of those that are served here.
 */
export function holdDocument(address: string, isReady: Promise<unknown>): boolean {
  if (!handlers.has(address.slice(0, address.indexOf(":")))) return false;
  const requested = toHostAddress(toBrowserAddress(address)).replace(/#.*/, "");
  held.set(requested, isReady.catch(passIfGone));
  return true;
}

/** Serves the pages of every handled scheme on a free port, which it answers. */
export async function openPageServer(): Promise<number> {
  const server = createServer((request, response) => {
    serve(request, response).catch((error: Error) => {
      // A page that went away in the middle of an answer is no fault.
      if (!response.destroyed) console.error("A page request failed.", error);
      response.destroy();
    });
  });
  server.keepAliveTimeout = 60_000;
  server.listen(0, "127.0.0.1");
  server.unref();
  await once(server, "listening");
  return (server.address() as AddressInfo).port;
}

/** Longer than any run. The browser drops a cookie without an end when the last window closes. */
const KEY_LIFE_SECONDS = 365 * 86_400;

let keyArrival: Promise<unknown> | undefined;

export function giveKey(browser: DevtoolsSession): void {
  keyArrival = browser.send("Storage.setCookies", { cookies: keyCookies() }).catch(passIfGone);
}

/** On a busy machine a page's first request would overtake the key, and be refused. */
export async function whenKeyIsGiven(): Promise<void> {
  await keyArrival;
}

function keyCookies() {
  const expires = Date.now() / 1000 + KEY_LIFE_SECONDS;
  return [...claimedSchemes()].map((scheme) => ({
    ...KEY,
    domain: `.${scheme}.localhost`,
    path: "/",
    expires,
    httpOnly: true,
    sameSite: "Strict" as const,
  }));
}

async function serve(incoming: IncomingMessage, outgoing: ServerResponse): Promise<void> {
  const address = toHostAddress(`http://${incoming.headers.host}${incoming.url}`);
  const handler = handlers.get(address.slice(0, address.indexOf(":")));
  const hasKey = incoming.headers.cookie?.includes(`${KEY.name}=${KEY.value}`);
  if (!handler || !(hasKey || OPEN_SCRIPTS.test(incoming.url ?? ""))) {
    outgoing.writeHead(handler ? 403 : 404).end();
    return;
  }
  const response = await handler(readRequest(incoming, address));
  await held.get(address);
  outgoing.writeHead(response.status, Object.fromEntries(response.headers));
  if (response.body) await pipeline(Readable.fromWeb(response.body as ReadableStream), outgoing);
  else outgoing.end();
}

function readRequest(incoming: IncomingMessage, address: string): Request {
  const { cookie, host, connection, ...headers } = incoming.headers;
  const hasBody = incoming.method !== "GET" && incoming.method !== "HEAD";
  return new Request(address, {
    method: incoming.method,
    headers: headers as Record<string, string>,
    ...(hasBody && { body: Readable.toWeb(incoming) as BodyInit, duplex: "half" }),
  });
}
