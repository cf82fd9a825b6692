/*
 * Runs an OAuth provider for one protected path and shows its consent page. The provider sends the
 * browser to that page, whose answer either creates a grant or denies access. The ids of the
 * grants are remembered, so that everything allowed so far can be taken back at once.
 */
import type { IncomingMessage, ServerResponse } from "node:http";
import { text } from "node:stream/consumers";
import Provider from "oidc-provider";

/** What a token allows. */
export const TOOLS_SCOPE = "tools";
/**
 * The provider redirects here and answer recognises the page by it, so both have to use the same
 * prefix.
 */
const CONSENT_PATH = "/consent/";

type Options = Readonly<{
  origin: string;
  /** The paths that tokens are good for. */
  resourcePath: string;
  /**
   * In seconds, and for access tokens alone; refresh tokens have their own time below.
   */
  tokenLifetimeS: number;
}>;

export type AuthorizationServer = Readonly<{
  answer(request: IncomingMessage, response: ServerResponse): Promise<void>;
  takes(accessToken: string): Promise<boolean>;
  /** As when the person takes back all that they have allowed. */
  revokeGrants(): Promise<void>;
}>;

/** Real OAuth: clients register themselves, prove their codes, and get a new refresh token with each refresh. */
export function createAuthorizationServer({
  origin,
  resourcePath,
  tokenLifetimeS,
}: Options): AuthorizationServer {
  // Filled with each consent and emptied by revokeGrants.
  const grants = new Set<string>();
  const provider = new Provider(origin, {
    scopes: [TOOLS_SCOPE],
    cookies: { keys: ["stand-in"] },
    features: {
      devInteractions: { enabled: false },
      registration: { enabled: true },
      resourceIndicators: {
        enabled: true,
        getResourceServerInfo: (_context, resource) => ({
          scope: new URL(resource).pathname === resourcePath ? TOOLS_SCOPE : "",
          accessTokenFormat: "opaque",
        }),
        // A client that names no resource when it asks for a token gets the one already granted.
        useGrantedResource: () => true,
      },
    },
    interactions: { url: (_context, { uid }) => `${CONSENT_PATH}${uid}` },
    // Takes any id as an account, as there is no store of people. The consent below signs in as
    // “person”.
    findAccount: (_context, accountId) => ({ accountId, claims: () => ({ sub: accountId }) }),
    // By default the provider also wants the offline_access scope for this. Here the client's
    // registered grant types decide.
    issueRefreshToken: (_context, client) => client.grantTypeAllowed("refresh_token"),
    // Tokens outlast the browser's session, so a client stays connected after it ends.
    expiresWithSession: () => false,
    ttl: {
      AccessToken: tokenLifetimeS,
      Grant: 86_400,
      Interaction: 600,
      RefreshToken: 86_400,
      Session: 86_400,
    },
  });

  return {
    async answer(request, response) {
      if (request.url?.startsWith(CONSENT_PATH)) await answerConsent(request, response);
      else await provider.callback()(request, response);
    },
    // Opaque tokens say nothing by themselves, so the provider's store is asked. It finds nothing
    // for an unknown, expired or revoked one.
    takes: async (accessToken) => (await provider.AccessToken.find(accessToken)) !== undefined,
    async revokeGrants() {
      // Tokens are revoked by the grant that they came from. The grant itself may have expired
      // from the store, hence the optional call.
      for (const grantId of grants) {
        await provider.AccessToken.revokeByGrantId(grantId);
        await provider.RefreshToken.revokeByGrantId(grantId);
        await (await provider.Grant.find(grantId))?.destroy();
      }
      grants.clear();
    },
  };

  async function answerConsent(request: IncomingMessage, response: ServerResponse): Promise<void> {
    // Finds the interaction through the request's cookie and throws without it, or once its 600
    // seconds are over.
    const { params } = await provider.interactionDetails(request, response);
    const clientId = String(params.client_id);
    // The form posts back to its own address, so the same path first shows the page and then takes
    // the answer.
    if (request.method !== "POST") {
      const client = await provider.Client.find(clientId);
      response
        .writeHead(200, { "content-type": "text/html; charset=utf-8" })
        .end(consentPage(client?.clientName ?? clientId));
      return;
    }
    // Anything but “allow”, a missing answer included, counts as declined.
    const isAllowed = new URLSearchParams(await text(request)).get("answer") === "allow";
    // Login and consent are settled together, after which the provider redirects the browser
    // onwards. A grant is made just when the answer was yes.
    await provider.interactionFinished(
      request,
      response,
      isAllowed
        ? {
            login: { accountId: "person" },
            consent: { grantId: await grant(clientId, String(params.resource)) },
          }
        : { error: "access_denied" },
    );
  }

  async function grant(clientId: string, resource: string): Promise<string> {
    const allowed = new provider.Grant({ accountId: "person", clientId });
    // The provider checks its own scopes and those of the resource separately, so the grant needs
    // both.
    allowed.addOIDCScope(TOOLS_SCOPE);
    allowed.addResourceScope(resource, TOOLS_SCOPE);
    const grantId = await allowed.save();
    grants.add(grantId);
    return grantId;
  }
}

function consentPage(client: string): string {
  // Clients choose their names when they register, so characters with a meaning in HTML are
  // replaced: “<” becomes a reference to its code, 60.
  const name = client.replace(/[&<>"]/g, (character) => `&#${character.charCodeAt(0)};`);
  return `<!doctype html>
<html lang="en">
<meta name="viewport" content="width=device-width">
<title>Allow ${name}?</title>
<style>
  :root { color-scheme: light dark; font: 1rem/1.5 system-ui, sans-serif; }
  form { margin: 20vh auto; max-width: 22rem; text-align: center; }
  button { font: inherit; padding: .4rem 1.2rem; }
</style>
<form method="post">
  <h1>Allow ${name}?</h1>
  <p>It wants to use this server’s tools.</p>
  <button name="answer" value="decline">Decline</button>
  <button name="answer" value="allow">Allow</button>
</form>
</html>`;
}
