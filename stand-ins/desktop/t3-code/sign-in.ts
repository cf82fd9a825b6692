/*
 * Plays an OAuth server with registration, consent, and tokens, all held in memory for one
 * `createSignIn` call. A client registers its redirect addresses, sends the person to
 * `/authorize`, and gets a code there once a pairing code from `takePairingCode` is accepted. It
 * trades that code at `/token` for an access token and a refresh token. `takes` then tells whether
 * a request carries an access token that is still valid.
 */
import { createHash, randomUUID } from "node:crypto";
import type { IncomingMessage, ServerResponse } from "node:http";
import { json, text } from "node:stream/consumers";
import page from "./consent-page.html?raw";
import { takePairingCode } from "./pairing";

type Consent = Readonly<{ redirect: string; client: string; challenge: string }>;

const LIFETIME_S = 3600;

/** The app's own OAuth sign-in, where the person proves with a pairing code that they are at this computer. */
export function createSignIn(origin: string) {
  const redirects = new Map<string, readonly string[]>();
  const consents = new Map<string, Consent>();
  const refreshTokens = new Set<string>();
  const accessTokens = new Map<string, number>();

  const metadata = {
    issuer: origin,
    authorization_endpoint: `${origin}/authorize`,
    token_endpoint: `${origin}/token`,
    registration_endpoint: `${origin}/register`,
    response_types_supported: ["code"],
    grant_types_supported: ["authorization_code", "refresh_token"],
    code_challenge_methods_supported: ["S256"],
    token_endpoint_auth_methods_supported: ["none"],
    scopes_supported: ["orchestration:read", "orchestration:operate"],
  };

  return {
    // A missing header or an unknown token counts as an end at 0, which has always passed.
    takes: (request: IncomingMessage) =>
      (accessTokens.get(request.headers.authorization?.replace(/^Bearer /, "") ?? "") ?? 0) > Date.now(),

    /** Answers false for a path that isn't its own. */
    async answer(request: IncomingMessage, response: ServerResponse): Promise<boolean> {
      const { pathname, searchParams } = new URL(request.url ?? "/", origin);
      const isPost = request.method === "POST";
      if (pathname === "/.well-known/oauth-authorization-server") sendJson(response, 200, metadata);
      else if (pathname === "/register" && isPost) await register(request, response);
      else if (pathname === "/authorize") await authorize(request, response, searchParams);
      else if (pathname === "/token" && isPost) await grant(request, response);
      else return false;
      return true;
    },
  };

  async function register(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const client = (await json(request)) as { redirect_uris: readonly string[] };
    const client_id = randomUUID();
    redirects.set(client_id, client.redirect_uris);
    sendJson(response, 201, { ...client, client_id });
  }

  async function authorize(request: IncomingMessage, response: ServerResponse, asked: URLSearchParams) {
    // An absent parameter comes back as null, which the defaults don't replace. The check below
    // turns it away, as it does an empty challenge.
    const [client = "", redirect = "", challenge = ""] = ["client_id", "redirect_uri", "code_challenge"].map(
      (name) => asked.get(name),
    ) as string[];
    // The redirect must equal a registered address exactly. This comes before anything is sent
    // there, so an unknown client gets a 400 and no redirect.
    const isKnown = redirects.get(client)?.includes(redirect);
    if (!isKnown || !challenge || asked.get("code_challenge_method") !== "S256") {
      response.writeHead(400).end("This request can’t be answered.");
      return;
    }
    const answer = request.method === "POST" ? new URLSearchParams(await text(request)) : undefined;
    const isDeclined = answer?.get("answer") === "decline";
    // Taking a pairing code uses it up, so this waits until the request itself is known to be
    // valid, and declining skips it. A GET has no form and tries an empty code, which fails, so
    // the person sees the page without a note; after a POST with a wrong code the note appears.
    if (!isDeclined && !takePairingCode(answer?.get("code") ?? "")) {
      const note = answer ? "That code doesn’t work." : "";
      response.writeHead(200, { "content-type": "text/html; charset=utf-8" }).end(page.replace("NOTE", note));
      return;
    }
    const code = randomUUID();
    if (!isDeclined) consents.set(code, { redirect, client, challenge });
    const back = new URL(redirect);
    const outcome = isDeclined ? { error: "access_denied" } : { code };
    for (const [name, value] of Object.entries({
      ...outcome,
      state: asked.get("state") ?? "",
      iss: origin,
    })) {
      back.searchParams.set(name, value);
    }
    // 303 makes the browser follow with a GET, although it has just posted the form.
    response.writeHead(303, { location: back.href }).end();
  }

  async function grant(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const given = Object.fromEntries(new URLSearchParams(await text(request)));
    // `delete` answers whether the token was there, so checking and using it up are one step. Each
    // refresh token works once, and its successor comes with the answer.
    const isGranted =
      given.grant_type === "refresh_token" ? refreshTokens.delete(given.refresh_token ?? "") : proves(given);
    if (!isGranted) {
      sendJson(response, 400, { error: "invalid_grant" });
      return;
    }
    const [access_token, refresh_token] = [randomUUID(), randomUUID()];
    // The map holds milliseconds, 3600 × 1000 from now, while the client is told the lifetime in
    // seconds.
    accessTokens.set(access_token, Date.now() + LIFETIME_S * 1000);
    refreshTokens.add(refresh_token);
    sendJson(response, 200, { access_token, refresh_token, token_type: "Bearer", expires_in: LIFETIME_S });
  }

  // The verifier's SHA-256 in base64url must equal the challenge from the authorize request, which
  // ties the code to whoever began the sign-in. The consent is deleted before the comparison, so a
  // failed attempt uses up the code too.
  function proves({
    code = "",
    code_verifier = "",
    redirect_uri,
    client_id,
  }: Record<string, string>): boolean {
    const consent = consents.get(code);
    consents.delete(code);
    return (
      consent !== undefined &&
      consent.redirect === redirect_uri &&
      consent.client === client_id &&
      consent.challenge === createHash("sha256").update(code_verifier).digest("base64url")
    );
  }
}

const sendJson = (response: ServerResponse, status: number, body: object) =>
  response.writeHead(status, { "content-type": "application/json" }).end(JSON.stringify(body));
