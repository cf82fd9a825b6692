/*
 * Gets and renews access tokens through OAuth with a code and PKCE. A sign-in discovers the
 * server's addresses, opens a loopback listener, registers a client for that listener's address,
 * sends the person to the consent page and exchanges the code that comes back. A refresh needs
 * none of this, because the token itself carries the client and the token endpoint. Both post a
 * form and end in the same check of the answer, which builds the token to keep.
 */
import { createHash, randomBytes } from "node:crypto";
import * as z from "zod/mini";
import { parseJson } from "@/src/main/files/parse-json";
import type { McpToken } from "./records";
import { discover, type SignInDescription, SignInUnsupported } from "./sign-in-discovery";
import { listenOnce } from "./sign-in-listener";

/** As long as the person has to answer. */
const CONSENT_TIMEOUT_MS = 600_000;
/**
 * In seconds: 30 days, for a server that doesn't say how long its token lasts.
 */
const DEFAULT_LIFETIME_S = 2_592_000;

/** Only a new consent helps. */
export class RefreshRefused extends Error {
  override readonly name = "RefreshRefused";
}

/**
 * `now` counts in milliseconds. `signal` ends whichever step is running, from discovery to the
 * exchange.
 */
type AuthorizeOptions = Readonly<{
  endpoint: string;
  clientName: string;
  openExternal(url: string): Promise<void>;
  fetch: typeof fetch;
  now(): number;
  signal: AbortSignal;
  timeoutMs?: number;
  /** What the person knows the server as. */
  title?: string;
  /**
   * Called when the browser's answer page has gone out, whether the consent was given or not, and
   * before the code is exchanged. A timeout or a cancelled wait doesn't call it.
   */
  returned(): void;
}>;

/** Gets a token with the person's consent, which they give on the server's page in their browser. */
export async function authorize({
  endpoint,
  clientName,
  openExternal,
  fetch,
  now,
  signal,
  timeoutMs = CONSENT_TIMEOUT_MS,
  title = "The server",
  returned,
}: AuthorizeOptions): Promise<McpToken> {
  const description = await discover(endpoint, fetch, signal);
  const { resource, issuer, scope, consent, tokenEndpoint } = description;
  // Must come before the registration, which needs the redirect address, and the port in it is
  // known only once the listener is bound.
  const listener = await listenOnce({ timeoutMs, signal, title, returned });
  try {
    const { redirectUri } = listener;
    const client = await register(description, { clientName, redirectUri, fetch, signal });
    // The verifier stays here until the exchange; the consent page gets only its SHA-256 hash.
    // Whoever sees the code in the browser can't redeem it without the verifier.
    const verifier = randomBytes(32).toString("base64url");
    const state = randomBytes(16).toString("base64url");

    const page = new URL(consent);
    const question = {
      response_type: "code",
      client_id: client.client_id,
      redirect_uri: redirectUri,
      code_challenge: createHash("sha256").update(verifier).digest("base64url"),
      code_challenge_method: "S256",
      state,
      resource: resource.href,
      ...(scope && { scope }),
    };
    // `set` replaces where `append` would add: "/authorize?theme=dark&state=old" keeps its theme,
    // but ends up with one state, the new one.
    for (const [name, value] of Object.entries(question)) page.searchParams.set(name, value);
    // It may be answered before the browser has said that it opened.
    const [code] = await Promise.all([listener.codeFor(state, issuer), openExternal(page.href)]);

    const response = await post(tokenEndpoint, fetch, signal, {
      grant_type: "authorization_code",
      code,
      redirect_uri: redirectUri,
      client_id: client.client_id,
      ...(client.client_secret && { client_secret: client.client_secret }),
      code_verifier: verifier,
      resource: resource.href,
    });
    if (!response.ok) throw new Error(`The token exchange failed with ${response.status}`);
    // No former refresh token is passed, so the result can be refreshed only if the server gives
    // one now.
    return await granted(response, now, {
      clientId: client.client_id,
      clientSecret: client.client_secret,
      tokenEndpoint: tokenEndpoint.href,
    });
  } finally {
    // Runs on every way out, also when no browser opens. It clears the consent's timer and lets go
    // of the signal as well as the port.
    listener.close();
  }
}

type RefreshOptions = Readonly<{
  token: McpToken;
  endpoint: string;
  fetch: typeof fetch;
  now(): number;
  signal: AbortSignal;
}>;

export async function refresh({ token, endpoint, fetch, now, signal }: RefreshOptions): Promise<McpToken> {
  const { clientId, clientSecret, refreshToken, tokenEndpoint } = token;
  // A token that was granted without a refresh token has no token endpoint either, and stops here
  // before any request.
  if (!clientId || !refreshToken || !tokenEndpoint) throw new Error("The token cannot refresh");
  const response = await post(new URL(tokenEndpoint), fetch, signal, {
    grant_type: "refresh_token",
    refresh_token: refreshToken,
    client_id: clientId,
    ...(clientSecret && { client_secret: clientSecret }),
    resource: new URL(endpoint).href,
  });
  // These two answers are about the grant itself. Others, such as a 503, throw a plain Error, so
  // that a caller can tell a passing fault from a lost consent.
  if (response.status === 400 || response.status === 401) {
    throw new RefreshRefused(`The refresh was refused with ${response.status}`);
  }
  if (!response.ok) throw new Error(`The refresh failed with ${response.status}`);
  return granted(response, now, { clientId, clientSecret, tokenEndpoint, refreshToken });
}

const registrationSchema = z.object({
  client_id: z.string().check(z.minLength(1)),
  client_secret: z.optional(z.string().check(z.minLength(1))),
});

type Registration = Readonly<{
  clientName: string;
  redirectUri: string;
  fetch: typeof fetch;
  signal: AbortSignal;
}>;

/** Each sign-in is a client of its own, since its redirect goes to a port of its own. */
async function register(
  { registrationEndpoint, refreshes, scope }: SignInDescription,
  { clientName, redirectUri, fetch, signal }: Registration,
) {
  // Asks to be a client without a secret. A server may still issue one, which is then sent with
  // the exchange and each refresh.
  const response = await fetch(registrationEndpoint, {
    method: "POST",
    headers: { "content-type": "application/json", accept: "application/json" },
    body: JSON.stringify({
      client_name: clientName,
      redirect_uris: [redirectUri],
      grant_types: refreshes ? ["authorization_code", "refresh_token"] : ["authorization_code"],
      response_types: ["code"],
      token_endpoint_auth_method: "none",
      ...(scope && { scope }),
    }),
    redirect: "error",
    signal,
  });
  if (response.status === 401 || response.status === 403) {
    throw new SignInUnsupported("The server's sign-in does not register Vesk");
  }
  if (!response.ok) throw new Error(`Registration failed with ${response.status}`);
  return registrationSchema.parse(parseJson(await response.text()));
}

function post(
  url: URL,
  fetch: typeof globalThis.fetch,
  signal: AbortSignal,
  fields: Readonly<Record<string, string>>,
): Promise<Response> {
  // The body holds codes and refresh tokens, so a redirect fails the request instead of being
  // followed. URLSearchParams sets the form's content type by itself.
  return fetch(url, {
    method: "POST",
    headers: { accept: "application/json" },
    body: new URLSearchParams(fields),
    redirect: "error",
    signal,
  });
}

/**
 * An `expires_in` of 0 or less fails the parse, so no token is stored that has already expired.
 */
const tokenSchema = z.object({
  access_token: z.string().check(z.minLength(1)),
  token_type: z.optional(z.string()),
  expires_in: z.optional(z.number().check(z.positive())),
  refresh_token: z.optional(z.string().check(z.minLength(1))),
});

type Grantee = Readonly<{
  clientId: string;
  clientSecret: string | undefined;
  tokenEndpoint: string;
  /** Stays good unless the server gives another. */
  refreshToken?: string;
}>;

async function granted(
  response: Response,
  now: () => number,
  { clientId, clientSecret, tokenEndpoint, refreshToken: former }: Grantee,
): Promise<McpToken> {
  const answer = tokenSchema.parse(parseJson(await response.text()));
  if ((answer.token_type ?? "bearer").toLowerCase() !== "bearer") {
    throw new Error("The server granted a token Vesk cannot use");
  }
  // With a former "refresh" and an answer that has only an access token, "refresh" is kept.
  const refreshToken = answer.refresh_token ?? former;
  // At 1,000,000 with `expires_in` 60, the token expires at 1,060,000. The token endpoint and the
  // client secret serve only a refresh, so they are left out where there is no refresh token.
  return {
    clientId,
    accessToken: answer.access_token,
    expiresAt: now() + (answer.expires_in ?? DEFAULT_LIFETIME_S) * 1000,
    ...(refreshToken && { refreshToken, tokenEndpoint, ...(clientSecret && { clientSecret }) }),
  };
}
