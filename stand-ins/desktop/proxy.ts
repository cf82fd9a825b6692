import type { AuthenticationResponseDetails, AuthInfo } from "electron";
import { appEvents } from "./app-lifecycle";
import type { DevtoolsSession } from "./devtools-connection";
import { isAllowed } from "./host-event";
import type { WebContents } from "./web-contents";

export type ProxyAnswer = readonly [username?: string, password?: string];

/** What the proxy of a company wants before it lets anything through: `VESK_PROXY` has it as "username:password". */
const wanted = process.env.VESK_PROXY;
export const hasProxy = wanted !== undefined;

export const PROXY: AuthInfo = {
  isProxy: true,
  scheme: "basic",
  host: "proxy.harbour-press.example",
  port: 3128,
  realm: "Harbour Press",
};

/** The runtime remembers a login for each session. The host's requests and the client's pages share the default one. */
const signedIn = new Set<unknown>();

/** Asks until the proxy is content, or until there is no answer. */
export async function passesProxy(
  session: unknown,
  ask: (isFirst: boolean) => Promise<ProxyAnswer>,
): Promise<boolean> {
  for (let isFirst = true; wanted && !signedIn.has(session); isFirst = false) {
    const [username, password] = await ask(isFirst);
    if (!username || !password) return false;
    if (`${username}:${password}` === wanted) signedIn.add(session);
  }
  return true;
}

/** Holds what a page asks of the service, which has an address of its own on this computer. */
export function holdBehindProxy(page: WebContents, devtools: DevtoolsSession): void {
  if (!wanted) return;
  devtools.on("Fetch.requestPaused", async ({ requestId, request: { url }, resourceType }) => {
    const details = { url, pid: page.getOSProcessId(), isRequestForNavigation: resourceType === "Document" };
    const passes = await passesProxy(keyOf(page), (firstAuthAttempt) =>
      askHost(page, { ...details, firstAuthAttempt }),
    );
    if (passes) devtools.tell("Fetch.continueRequest", { requestId });
    else devtools.tell("Fetch.fulfillRequest", { requestId, responseCode: 407 });
  });
  devtools.tell("Fetch.enable", { patterns: [{ urlPattern: "http://127.0.0.1:*" }] });
}

/** As `net` names it. */
const keyOf = ({ session }: WebContents) => (session.browser ? session : undefined);

function askHost(page: WebContents, details: AuthenticationResponseDetails): Promise<ProxyAnswer> {
  return new Promise((resolve) => {
    const answer = (...typed: ProxyAnswer) => resolve(typed);
    // Unless the host takes the question over, it is cancelled.
    if (isAllowed(appEvents, "login", {}, page, details, PROXY, answer)) resolve([]);
  });
}
