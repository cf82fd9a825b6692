/*
 * Runs whole sign-ins against a real HTTP server on this computer, with a function in place of the
 * browser. Each test changes `pages`, the server's answers by path, then signs in and checks the
 * token, the failure or the paths that were requested. The function that opens the browser gets
 * the consent address and normally goes straight back to the redirect address in it. Server, pages
 * and recorded requests are made anew before each test.
 */
import { createServer, type Server } from "node:http";
import type { AddressInfo } from "node:net";
import { text } from "node:stream/consumers";
import { beforeEach, describe, expect, it, onTestFinished, vi } from "vitest";
import { keyToken, refresh, SignInUnsupported, signIn } from "./sign-in";
import { authorize } from "./sign-in-authorization";

/**
 * Without a status or type, a page is a 200 with JSON. A string body is sent as it stands,
 * anything else as JSON.
 */
type Page = Readonly<{ status?: number; type?: string; location?: string; body?: unknown }>;

/**
 * Discovery asks for this path first, as the endpoint ends in /mcp, and then for the same name
 * without the path. By default neither is served, so the server's own origin counts as its
 * sign-in.
 */
const RESOURCE = "/.well-known/oauth-protected-resource/mcp";
const OFFER = "/.well-known/oauth-authorization-server";
/**
 * The addresses are relative because the port is known only when the server runs. The issuer may
 * be on another host: it is just compared with the `iss` of the answer, not requested.
 */
const DESCRIPTION = {
  issuer: "http://issuer.example",
  authorization_endpoint: "/authorize?theme=dark&state=old",
  token_endpoint: "/token",
  registration_endpoint: "/register",
};

let pages: Record<string, Page>;
let requests: { path: string; body: string }[];
let server: Server;
let endpoint: string;

beforeEach(async () => {
  pages = {
    [OFFER]: { body: DESCRIPTION },
    "/register": { status: 201, body: { client_id: "client", client_secret: "hidden" } },
    "/token": { body: { access_token: "access", token_type: "Bearer" } },
  };
  requests = [];
  server = createServer(async (request, response) => {
    const path = request.url ?? "";
    requests.push({ path, body: await text(request) });
    // Looks up the whole request path, query included; whatever isn't listed is a 404 with an
    // empty body.
    const { status = 200, type = "application/json", location, body } = pages[path] ?? { status: 404 };
    response.writeHead(status, { "content-type": type, ...(location && { location }) });
    response.end(typeof body === "string" ? body : JSON.stringify(body));
  });
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  endpoint = `http://localhost:${(server.address() as AddressInfo).port}/mcp`;
  // `close` alone takes no new connections but lets open ones go on, so these are ended too.
  onTestFinished(() => {
    server.close();
    server.closeAllConnections();
  });
});

const NOW = 1_000_000;
/**
 * `change` is spread last and wins over each default. Every call makes a new signal, so an abort
 * in one test can't reach another.
 */
const options = (change: object = {}) => ({
  ...{ fetch, version: "1.0.0", now: () => NOW, signal: new AbortController().signal, title: "Notes" },
  ...{ returned: vi.fn(), openExternal: (url: string) => answer(url, { code: "code" }) },
  ...change,
});

/** Comes back from the server's page at `url`. */
async function answer(url: string, fields: Record<string, string>): Promise<void> {
  // Takes the state and the redirect address from the consent address, as the server's page would.
  // `fields` come last, so a test could replace even the state.
  const { searchParams } = new URL(url);
  const given = new URLSearchParams({ state: searchParams.get("state") ?? "", ...fields });
  await fetch(`${searchParams.get("redirect_uri")}?${given}`);
}

describe("a server's description", () => {
  it.each<{ fault: string; served: Record<string, Page>; error: Error | string }>([
    {
      fault: "leads to another port",
      served: {
        [OFFER]: { body: { ...DESCRIPTION, authorization_endpoint: "http://localhost:1/authorize" } },
      },
      error: new SignInUnsupported("Discovery left the server's origin"),
    },
    {
      fault: "names another computer for the sign-in",
      served: { [RESOURCE]: { body: { authorization_servers: ["https://login.example"] } } },
      error: new SignInUnsupported("Discovery left the server's origin"),
    },
    {
      fault: "is somewhere else",
      served: { [RESOURCE]: { status: 302, location: OFFER } },
      error: "fetch failed",
    },
    {
      fault: "has no safe way to prove a code",
      served: { [OFFER]: { body: { ...DESCRIPTION, code_challenge_methods_supported: ["plain"] } } },
      error: new SignInUnsupported("The server does not take S256"),
    },
    {
      fault: "offers no registration",
      served: { [OFFER]: { body: { ...DESCRIPTION, registration_endpoint: undefined } } },
      error: new SignInUnsupported("The server's sign-in is not one Vesk can use"),
    },
    {
      fault: "names a sign-in that isn't there",
      served: { [RESOURCE]: { body: { authorization_servers: ["/login"] } } },
      error: "The server's sign-in did not answer",
    },
  ])("that $fault is refused before anything is registered", async ({ served, error }) => {
    // Laid over the default pages, so each case differs from a working server only in what it
    // names. A field set to undefined disappears in the JSON.
    Object.assign(pages, served);
    await expect(signIn(endpoint, options())).rejects.toThrow(error);
    // The failure alone wouldn't show when it came; the paths prove that no client was registered
    // first.
    expect(requests.map(({ path }) => path)).not.toContain("/register");
  });

  it("is none when a web application answers every path with its page", async () => {
    const page = { type: "text/html", body: "<!doctype html>" };
    // Replaces all pages: both descriptions are HTML, which discovery takes for none, and the
    // endpoint itself asks for a sign-in with its 401.
    pages = { [RESOURCE]: page, [OFFER]: page, "/mcp": { status: 401 } };
    const refused = new SignInUnsupported("The server refused Vesk without a sign-in");
    await expect(signIn(endpoint, options())).rejects.toThrow(refused);
  });
});

describe("a consent", () => {
  // Used by a single case below. Once aborted it stays so, and a second case with it would fail
  // from the start.
  const ending = new AbortController();

  it("gives a token that lasts as long as the server says, or 30 days", async () => {
    const openExternal = vi.fn((url: string) => answer(url, { code: "code", iss: DESCRIPTION.issuer }));
    // The registration gave a secret, yet the token has none: without a refresh token there is
    // nothing to use it for.
    expect(await signIn(endpoint, options({ openExternal }))).toEqual({
      clientId: "client",
      accessToken: "access",
      expiresAt: NOW + 30 * 86_400_000,
    });
    const { searchParams } = new URL(openExternal.mock.calls[0]?.[0] ?? "");
    expect(Object.fromEntries(searchParams)).toMatchObject({ theme: "dark", resource: endpoint });
    // One value and not two shows that "old" was replaced. 16 random bytes make 22 characters in
    // base64url.
    expect(searchParams.getAll("state")).toEqual([expect.stringMatching(/^[\w-]{22}$/)]);

    pages["/token"] = { body: { access_token: "access", expires_in: 60, refresh_token: "refresh" } };
    const token = {
      clientId: "client",
      clientSecret: "hidden",
      tokenEndpoint: new URL("/token", endpoint).href,
    };
    const lasting = { ...token, accessToken: "access", expiresAt: NOW + 60_000, refreshToken: "refresh" };
    expect(await signIn(endpoint, options())).toEqual(lasting);

    // This answer has no refresh token, so the former one must carry over, along with the client
    // and the token endpoint.
    pages["/token"] = { body: { access_token: "next" } };
    const next = await refresh({ ...options(), endpoint, token: lasting });
    expect(next).toMatchObject({ ...token, accessToken: "next", refreshToken: "refresh" });
  });

  it.each<{ end: string; change: object; error: string }>([
    {
      end: "another server answers",
      change: { openExternal: (url: string) => answer(url, { code: "code", iss: "http://evil.example" }) },
      error: "The server's answer was not valid",
    },
    {
      end: "the client gives up",
      change: { openExternal: async () => ending.abort(), signal: ending.signal },
      error: "The consent was cancelled",
    },
    {
      end: "no browser opens",
      change: { openExternal: () => Promise.reject(new Error("No browser")) },
      error: "No browser",
    },
  ])("fails when $end", async ({ change, error }) => {
    await expect(signIn(endpoint, options(change))).rejects.toThrow(error);
  });

  it("isn't waited for for ever", async () => {
    // Calls `authorize` itself to set the 10 ms. They run from the moment the listener is bound,
    // so they may pass during the registration; the wait then fails as soon as it begins.
    const unanswered = {
      ...options({ openExternal: async () => {} }),
      endpoint,
      clientName: "Vesk",
      timeoutMs: 10,
    };
    await expect(authorize(unanswered)).rejects.toThrow("The consent timed out");
  });

  it("is given up when the server lets a request's time run out", async () => {
    const openExternal = vi.fn();
    // The next time limit that is asked for has already run out, so the test needs no waiting. The
    // sign-in then resolves to a state instead of throwing.
    vi.spyOn(AbortSignal, "timeout").mockReturnValueOnce(
      AbortSignal.abort(new DOMException("Too late", "TimeoutError")),
    );
    expect(await signIn(endpoint, options({ openExternal }))).toBe("not_running");
    expect(openExternal).not.toHaveBeenCalled();
  });

  it("survives whatever else reaches its address", async () => {
    const openExternal = async (url: string) => {
      const callback = new URL(url).searchParams.get("redirect_uri") ?? "";
      const { origin } = new URL(callback);
      // None of these carries the expected state, so each gets a 404 and leaves the wait as it
      // was. "//" is among them because it can't be parsed as a relative address.
      for (const path of ["/", "/callback", "//", "/callback?state=guessed&code=stolen"]) {
        // A failed check here rejects `openExternal`, and with it the sign-in, so it isn't lost.
        expect((await fetch(`${origin}${path}`)).status).toBe(404);
      }
      await answer(url, { code: "code" });
    };
    expect(await signIn(endpoint, options({ openExternal }))).toMatchObject({ accessToken: "access" });
  });

  it("never tells a token in its failure", async () => {
    // Form fields where JSON is due: the parse fails on text that holds the token, and an error
    // that quoted its input would reveal it.
    pages["/token"] = { body: "access_token=secret&token_type=bearer" };
    // Turns the rejection into a value. Had the sign-in succeeded, the next check would fail, as a
    // token is no Error.
    const failure = await signIn(endpoint, options()).catch((error: Error) => error);
    expect(failure).toBeInstanceOf(Error);
    expect(JSON.stringify([failure, String(failure)])).not.toMatch(/secret|access_token=/);
  });
});

// The second key has an ellipsis, which a header can't carry, so it is refused although the server
// would answer 200. A 500 says nothing about the key and counts as unreachable.
it.each([
  { key: "wrong", status: 401, reason: "key_refused" },
  { key: "sk-…4f2a", status: 200, reason: "key_refused" },
  { key: "right", status: 500, reason: "unreachable" },
])("the key $key is $reason where the server answers $status", async ({ key, status, reason }) => {
  pages["/mcp"] = { status };
  expect(await keyToken(endpoint, key, options())).toEqual({ kind: "refused", reason });
});
