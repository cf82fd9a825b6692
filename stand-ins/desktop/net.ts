import type { EventEmitter } from "node:events";
import { type RequestOptions, request as requestOpenly } from "node:http";
import { request as requestSecurely } from "node:https";
import { PassThrough } from "node:stream";
import { urlToHttpOptions } from "node:url";
import type { ClientRequestConstructorOptions, Net } from "electron";
import { playedAddress } from "./outside-addresses";
import { hasProxy, PROXY, type ProxyAnswer, passesProxy } from "./proxy";

let isOnline = true;

export const net = {
  isOnline: () => isOnline,
  request: request as unknown as Net["request"],
  async fetch(input, init) {
    // It has no listeners whom it could ask.
    if (!(await passesProxy(undefined, async () => []))) return new Response(null, { status: 407 });
    return fetch((typeof input === "string" && playedAddress(input)) || input, init);
  },
} satisfies Partial<Net>;

const NETWORK_FAILURES: Readonly<Record<string, string>> = {
  ECONNREFUSED: "CONNECTION_REFUSED",
  ECONNRESET: "CONNECTION_RESET",
  ENOTFOUND: "NAME_NOT_RESOLVED",
  ETIMEDOUT: "TIMED_OUT",
};

/** Node's own request, which answers to the same calls. */
function request({ session, url, ...others }: ClientRequestConstructorOptions) {
  const options = { ...(url && urlToHttpOptions(new URL(url))), ...others } as RequestOptions;
  const sent = (options.protocol === "https:" ? requestSecurely : requestOpenly)(options);
  // In the runtime's words, by which a lost network is told from all else.
  sent.on("error", (error: NodeJS.ErrnoException) => {
    const failure = NETWORK_FAILURES[error.code ?? ""];
    if (failure) error.message = `net::ERR_${failure}`;
  });
  if (!hasProxy) return sent;
  const end = sent.end.bind(sent);
  const ask = () =>
    new Promise<ProxyAnswer>((resolve) => {
      if (!sent.emit("login", PROXY, (...typed: ProxyAnswer) => resolve(typed))) resolve([]);
    });
  sent.end = () => {
    void passesProxy(session, ask).then((passes) => {
      if (passes) end();
      else refuse(sent);
    });
    return sent;
  };
  return sent;
}

/** Without a login the answer is the proxy's refusal, and then an error of its own. */
function refuse(request: EventEmitter): void {
  const response = Object.assign(new PassThrough(), { statusCode: 407, headers: {} });
  request.emit("response", response);
  response.destroy(new Error("net::ERR_INVALID_AUTH_CREDENTIALS"));
}

export function setOnline(online: boolean): void {
  isOnline = online;
}
