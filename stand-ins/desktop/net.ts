import { type RequestOptions, request as requestOpenly } from "node:http";
import { request as requestSecurely } from "node:https";
import type { ClientRequestConstructorOptions, Net } from "electron";
import { playedAddress } from "./outside-addresses";

let isOnline = true;

export const net = {
  isOnline: () => isOnline,
  request: request as unknown as Net["request"],
  fetch: (input, init) => fetch((typeof input === "string" && playedAddress(input)) || input, init),
} satisfies Partial<Net>;

/** Node's own request, which answers to the same calls. Only the client of the update feed makes any. */
function request({ session: _, ...options }: ClientRequestConstructorOptions) {
  const send = options.protocol === "https:" ? requestSecurely : requestOpenly;
  return send(options as RequestOptions);
}

export function setOnline(online: boolean): void {
  isOnline = online;
}
