import * as z from "zod/mini";
import { parseJson } from "@/src/main/files/parse-json";

/** A server's own description of how to sign in to it. Every address is on the server's origin. */
export type SignInDescription = Readonly<{
  resource: URL;
  issuer: string | undefined;
  /** Empty when the server names none. */
  scope: string;
  /** Whether the server renews its tokens. */
  refreshes: boolean;
  registrationEndpoint: URL;
  tokenEndpoint: URL;
  consent: URL;
}>;

/** The server needs no token, or takes a key that the person has. */
export class NoSignIn extends Error {
  override readonly name = "NoSignIn";

  constructor() {
    super("The server describes no sign-in");
  }
}

/** This client can't use the server's sign-in, and trying again won't help. */
export class SignInUnsupported extends Error {
  override readonly name = "SignInUnsupported";
}

/** Asks a server how to sign in to it, as RFC 9728 and RFC 8414 say. */
export async function discover(
  endpoint: string,
  fetch: typeof globalThis.fetch,
  signal: AbortSignal,
): Promise<SignInDescription> {
  const resource = new URL(endpoint);
  const onOrigin = (address: string) => {
    const url = URL.canParse(address, resource) ? new URL(address, resource) : undefined;
    // Whoever answers at the endpoint could otherwise send the person's consent and the token anywhere.
    if (url?.origin !== resource.origin) throw new SignInUnsupported("Discovery left the server's origin");
    return url;
  };
  const read = (name: string, path: string) =>
    readDocument(onOrigin(`/.well-known/${name}${path === "/" ? "" : path}`), fetch, signal);

  const described =
    (await read("oauth-protected-resource", resource.pathname)) ??
    (await read("oauth-protected-resource", "/"));
  const { authorization_servers: servers, scopes_supported: resourceScopes } = described
    ? resourceSchema.parse(described.json)
    : { authorization_servers: [resource.origin] };

  const offered = await read("oauth-authorization-server", onOrigin(servers[0] ?? "").pathname);
  if (!offered) throw described ? new Error("The server's sign-in did not answer") : new NoSignIn();
  const offer = authorizationSchema.safeParse(offered.json).data;
  if (!offer) throw new SignInUnsupported("The server's sign-in is not one Vesk can use");
  if (offer.code_challenge_methods_supported?.includes("S256") === false) {
    throw new SignInUnsupported("The server does not take S256");
  }

  return {
    resource,
    issuer: offer.issuer,
    scope: (resourceScopes ?? offer.scopes_supported ?? []).join(" "),
    refreshes: offer.grant_types_supported?.includes("refresh_token") === true,
    registrationEndpoint: onOrigin(offer.registration_endpoint),
    tokenEndpoint: onOrigin(offer.token_endpoint),
    consent: onOrigin(offer.authorization_endpoint),
  };
}

const textsSchema = z.array(z.string());
const resourceSchema = z.object({
  authorization_servers: textsSchema.check(z.minLength(1)),
  scopes_supported: z.optional(textsSchema),
});
const authorizationSchema = z.object({
  issuer: z.optional(z.string()),
  authorization_endpoint: z.string(),
  token_endpoint: z.string(),
  registration_endpoint: z.string(),
  code_challenge_methods_supported: z.optional(textsSchema),
  scopes_supported: z.optional(textsSchema),
  grant_types_supported: z.optional(textsSchema),
});

/** Nothing for anything but JSON: a web application may answer every path with its page. */
async function readDocument(url: URL, fetch: typeof globalThis.fetch, signal: AbortSignal) {
  const response = await fetch(url, { headers: { accept: "application/json" }, redirect: "error", signal });
  if (response.ok && response.headers.get("content-type")?.includes("application/json")) {
    return { json: parseJson(await response.text()) };
  }
  await response.body?.cancel();
  return undefined;
}
