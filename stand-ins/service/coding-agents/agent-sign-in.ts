/*
 * Lets a coding agent sign in by OAuth. The discovery answers lead it to registration, which gives
 * it a client id, and authorization turns its query into a connect request whose link the person
 * follows. The code that comes back from the person's answer is redeemed at the token endpoint,
 * and the consent goes on to connect. Registered clients are kept in memory for as long as the
 * service runs, so an agent has to register before it authorizes. A played agent takes the same
 * way through ask and redeem, with a verifier that the service holds for it.
 */
import { randomUUID } from "node:crypto";
import * as z from "zod/mini";
import { outsidePage } from "@/stand-ins/service/outside-page";
import { readFields } from "@/stand-ins/service/read-fields";
import { type Routes, refuse, ServiceRefusal, type ServiceRequest } from "@/stand-ins/service/routes";
import { type ConnectRequests, type Consent, challengeOf } from "./connect-requests";

type Needs = Readonly<{
  routes: Routes;
  requests: ConnectRequests;
  /** The agent has taken its token. */
  connect(consent: Consent): void;
}>;

type Client = Readonly<{ client_name: string; redirect_uris: readonly string[] }>;

/** By the tool protocol's own OAuth, an agent signs in to the service's endpoint. The person is asked in their client. */
export function addAgentSignIn({ routes, requests, connect }: Needs): void {
  const clients = new Map<string, Client>();

  routes.on("GET .well-known/oauth-protected-resource/api/v1/mcp", (request) => ({
    resource: addressIn(request, "api/v1/mcp"),
    authorization_servers: [addressIn(request)],
    scopes_supported: ["read", "write", "chats"],
  }));
  // The methods named here are the ones that the routes below keep to: a code as the answer, an
  // S256 challenge, and no client secret.
  routes.on("GET .well-known/oauth-authorization-server", (request) => ({
    issuer: addressIn(request),
    registration_endpoint: addressIn(request, "agents/register"),
    authorization_endpoint: addressIn(request, "agents/authorize"),
    token_endpoint: addressIn(request, "agents/token"),
    response_types_supported: ["code"],
    code_challenge_methods_supported: ["S256"],
    token_endpoint_auth_methods_supported: ["none"],
  }));
  routes.on("POST agents/register", (request) => {
    const client = readFields(request, { client_name: z.string(), redirect_uris: z.array(z.url()) });
    const client_id = randomUUID();
    clients.set(client_id, client);
    return { ...client, client_id };
  });

  routes.on("GET agents/authorize", ({ query }) => {
    const { client_name, redirect_uris } = clients.get(query.get("client_id") ?? "") ?? refuse(400, "client");
    // The address has to equal a registered one letter for letter, so an answer can't be sent
    // anywhere that the client didn't name when it registered.
    const redirect = redirect_uris.find((uri) => uri === query.get("redirect_uri"));
    // Only S256 will do, because redeem compares the challenge with a SHA-256 hash of the
    // verifier.
    if (!redirect || query.get("code_challenge_method") !== "S256") refuse(400, "invalid_request");
    const scopes = query.get("scope")?.split(" ") ?? [];
    // The chats scope travels as a flag of its own, and read is asked for in any case. So "write
    // chats" becomes read and write with asks_all_chats true, while an empty scope becomes read
    // alone.
    const link = requests.ask({
      client_name,
      scopes: scopes.includes("write") ? ["read", "write"] : ["read"],
      asks_all_chats: scopes.includes("chats"),
      redirect: new URL(`?${new URLSearchParams({ state: query.get("state") ?? "" })}`, redirect),
      challenge: query.get("code_challenge") ?? "",
    });
    return outsidePage({
      title: `Connect ${client_name} to Vesk`,
      links: [{ label: "Continue in Vesk", href: link }],
    });
  });
  routes.on("POST agents/token", ({ body }) => {
    // A token request is form encoded, so it is parsed here and not by readFields.
    const form = new URLSearchParams(String(body));
    // Redeeming uses the code up even if the verifier is wrong, so a failed exchange can't be
    // repeated with the same code.
    const consent = requests.redeem(form.get("code") ?? "", form.get("code_verifier") ?? "");
    if (!consent) throw new ServiceRefusal(400, { error: "invalid_grant" });
    connect(consent);
    return { access_token: randomUUID(), token_type: "Bearer", scope: consent.scopes.join(" ") };
  });

  addPlayedAgent({ routes, requests, connect });
}

/** An agent that asks on command, to try its link by hand. */
function addPlayedAgent({ routes, requests, connect }: Needs): void {
  // One verifier serves all requests of the played agent, so the answer route can redeem any of
  // them without knowing which one it was.
  const verifier = randomUUID();
  routes.on("POST stand-in/agents/ask", (request) => {
    const wish = readFields(request, {
      client_name: z._default(z.string(), "Claude Code"),
      scopes: z._default(z.array(z.enum(["read", "write"])), ["read", "write"]),
      asks_all_chats: z._default(z.boolean(), true),
    });
    const redirect = new URL(addressIn(request, "agents/answer"));
    return { link: requests.ask({ ...wish, redirect, challenge: challengeOf(verifier) }) };
  });
  routes.on("GET agents/answer", ({ query }) => {
    // After a refusal the address carries an error and no code. The empty code finds no consent,
    // and the page says that nothing was connected.
    const consent = requests.redeem(query.get("code") ?? "", verifier);
    if (!consent) return outsidePage({ title: "The agent wasn’t connected" });
    connect(consent);
    return outsidePage({ title: `${consent.clientName} is connected` });
  });
}

/**
 * Uses the host that the caller reached, so that the addresses in an answer lead back to the same
 * service.
 */
function addressIn({ headers }: ServiceRequest, path = ""): string {
  return `http://${headers.host ?? "service"}/${path}`;
}
