/*
 * Carries one OAuth sign-in from start to end: it listens on the loopback address, has the SDK's
 * `auth` send the person to the browser, waits for the callback, and calls `auth` again with the
 * code that came back. Both calls go through one provider, and what the first saves in `kept` is
 * there for the second. The listener has to be up before the provider is made, because its port is
 * part of the redirect address.
 */
import { randomUUID } from "node:crypto";
import { once } from "node:events";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import type { OAuthClientProvider } from "@modelcontextprotocol/sdk/client/auth.js";
import { showInBrowser } from "@/stand-ins/desktop/system-browser";
import { ProgramFailure } from "./play-programs";

type Kept = {
  client?: Awaited<ReturnType<OAuthClientProvider["clientInformation"]>>;
  tokens?: Awaited<ReturnType<OAuthClientProvider["tokens"]>>;
  verifier?: string;
};

/** Signs a coding agent in to a tool server with the protocol's own client. Nothing is done with the token. */
export async function signAgentIn(agent: string, serverUrl: string, signal: AbortSignal): Promise<void> {
  const { auth } = await import("@modelcontextprotocol/sdk/client/auth.js");
  const state = randomUUID();
  // Port 0 has the system pick a free port, so the address can be read only after "listening".
  const listener = createServer().listen(0, "127.0.0.1");
  signal.addEventListener("abort", () => listener.close());
  await once(listener, "listening");
  const redirectUrl = `http://127.0.0.1:${(listener.address() as AddressInfo).port}/callback`;
  const answered = new Promise<string | null>((resolve) => {
    listener.on("request", ({ url = "" }, response) => {
      const answer = new URL(url, redirectUrl).searchParams;
      // A request without this sign-in's own state, such as a browser's for an icon, gets a 404
      // and doesn't end the wait.
      if (answer.get("state") !== state) return void response.writeHead(404).end();
      response.end(`${agent} has its answer. You can close this page.`);
      // An answer without a code gives null here, which ends below as a declined sign-in.
      resolve(answer.get("code"));
    });
  });

  const kept: Kept = {};
  const provider: OAuthClientProvider = {
    redirectUrl,
    clientMetadata: {
      client_name: agent,
      redirect_uris: [redirectUrl],
      grant_types: ["authorization_code", "refresh_token"],
      response_types: ["code"],
      token_endpoint_auth_method: "none",
    },
    state: () => state,
    clientInformation: () => kept.client,
    saveClientInformation(client) {
      kept.client = client;
    },
    tokens: () => kept.tokens,
    saveTokens(tokens) {
      kept.tokens = tokens;
    },
    redirectToAuthorization: ({ href }) => showInBrowser(href),
    saveCodeVerifier(verifier) {
      kept.verifier = verifier;
    },
    codeVerifier: () => kept.verifier ?? "",
  };
  try {
    await auth(provider, { serverUrl });
    const authorizationCode = await answered;
    if (!authorizationCode) throw new ProgramFailure("The sign-in was declined");
    await auth(provider, { serverUrl, authorizationCode });
  } finally {
    listener.close();
    listener.closeAllConnections();
  }
}
