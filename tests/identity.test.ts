import { createHash } from "node:crypto";
import { readdir, stat } from "node:fs/promises";
import { join } from "node:path";
import { expect, test, vi } from "vitest";
import { desktopCallbackScheme } from "@/packages/desktop-contract/provider-sign-in";
import type { AuthBinding, AuthSnapshot } from "@/packages/desktop-contract/shared-records";
import type { ServiceStandIn } from "@/stand-ins/service/service";
import type { Client } from "./harness/client";
import { filesHolding } from "./harness/files-holding";
import { startOnService } from "./harness/signed-in";
import { START_WAIT } from "./harness/until";

test("a person stays signed in over a restart, and no token is readable on the disk", async () => {
  const client = await startOnService();
  const { service } = client;
  const customToken = service.signIn.issueCustomToken(service.accounts.ready);
  const firstToken = await tokenOf(client, await signIn(client, customToken));

  // Nobody signs in again after this, so the binding and the token below come from what the client
  // had stored.
  const again = await client.restart();
  const binding = await bindingOf(again);
  expect(binding.identity.uid).toBe(service.accounts.ready.uid);
  const token = await tokenOf(again, binding);
  expect(service.accounts.signedIn({ headers: { authorization: `Bearer ${token}` } })).toBe(
    service.accounts.ready,
  );
  expect(await ask(again, "getUpdateRequired")).toBe("none");
  await again.quit();

  const [credentialFile = ""] = await credentialFiles(client);
  // The mask drops the bits for the file type. What remains is 0o600: the owner reads and writes,
  // and nobody else does either.
  expect((await stat(join(client.userData, "auth", credentialFile))).mode & 0o777).toBe(0o600);

  // The one renewal ahead of the window served the page as well.
  const renewals = service.requests.filter(({ path }) => path === "identity/v1/token");
  expect(renewals).toHaveLength(1);
  // The client never hands out its refresh token, so the test takes it from the form that the
  // renewal posted.
  const refreshToken = new URLSearchParams(String(renewals[0]?.body)).get("refresh_token") ?? "";
  expect(await filesHolding(client.userData, [customToken, refreshToken, firstToken, token])).toEqual([]);
  // The search does reach the log.
  expect(await filesHolding(client.userData, ["Started"])).toContain(join("logs", "vesk.log"));
});

test("a lost network signs nobody out, and a rejected refresh token does", async () => {
  const client = await startOnService();
  const { service } = client;
  // With tokens this short-lived a request for one leads to a renewal, which is where a lost
  // network or a rejected refresh token shows. Set before the sign-in, so that it holds for the
  // first token too.
  service.signIn.setTokenLifetime(30);
  const binding = await signIn(client, service.signIn.issueCustomToken(service.accounts.ready));
  await client.page.evaluate("heard = []; void desktopBridge.onAuthChanged(({ kind }) => heard.push(kind))");
  // A request may join a renewal that the page began a moment earlier.
  const failure = () => tokenOf(client, binding).catch(String);

  service.setOffline(true);
  // failure gives the error as text, or the token when the call succeeds, so the poll goes on
  // until the expected error appears.
  await expect.poll(failure).toContain("network-unavailable");
  expect(await credentialFiles(client)).toHaveLength(1);

  // Comes before the network is back, since a renewal in between could still succeed.
  service.signIn.rejectRefreshTokens(service.accounts.ready);
  service.setOffline(false);
  await expect.poll(failure).toContain("credentials-rejected");
  // Exactly one event since the listener was added, so the time offline announced nothing.
  await expect.poll(() => client.page.evaluate("heard")).toEqual(["signed-out"]);
  expect(await credentialFiles(client)).toEqual([]);
});

test("without the keychain nobody signs in, until it is back", async () => {
  const client = await startOnService({ environment: { VESK_KEYCHAIN: "unavailable" } });
  const { service } = client;
  const customToken = service.signIn.issueCustomToken(service.accounts.ready);
  await expect(signIn(client, customToken)).rejects.toThrow("persistence-unavailable");
  await client.system.setKeychainAvailable(true);
  // The custom token of the refused attempt serves again, and the client needs no restart.
  await signIn(client, customToken);
  expect(await credentialFiles(client)).toHaveLength(1);
});

test.each([
  ["google", "darwin"],
  ["apple", "win32"],
])("the page of %s opens in the browser, and its answer comes back on %s", async (method, platform) => {
  const client = await startOnService({ environment: { VESK_PLATFORM: platform } });
  const { service } = client;
  const code_verifier = "the verifier";
  // The attempt starts with only the SHA-256 hash of the verifier. The later calls send the
  // verifier itself, which ties them to whoever began the attempt.
  const { attempt_id } = await post(service, "api/v1/auth/attempts", {
    code_challenge: createHash("sha256").update(code_verifier).digest("base64url"),
    intent: "continue",
    platform: "desktop",
  });
  const attempt = `api/v1/auth/attempts/${attempt_id}`;
  const { challenge_id, url } = await post(service, `${attempt}/challenge`, { code_verifier, method });

  await client.page.evaluate("links = []; void desktopBridge.onOAuthCallback((link) => links.push(link))");
  // Neither this link, with a foreign scheme, nor the next, with the right scheme but an unknown
  // host, may reach the page. The first link that it hears has to be the provider's answer.
  await client.system.openLink("elsewhere://google-connected/?code=1");
  await client.system.openLink(`${desktopCallbackScheme}://unknown-connected/?code=1`);
  await ask(client, "openOAuth", url);
  await client.answerProvider("Continue as Robin Ellery");

  // links[0] is undefined until a link arrives, and waitUntil goes on asking until it gets a
  // value.
  const link = await vi.waitUntil(() => client.page.evaluate<string>("links[0]"), START_WAIT);
  const response = Object.fromEntries(new URL(link).searchParams);
  expect(await post(service, `${attempt}/verify`, { code_verifier, challenge_id, response })).toMatchObject({
    complete: true,
  });
  await expect.poll(() => client.pages().length).toBe(1);
});

function ask<Answer>({ page }: Client, operation: string, ...values: unknown[]): Promise<Answer> {
  // The values travel as a JSON array that is spread into the call, so they must survive JSON.
  // Without any, the call is made with ...[], which passes no arguments.
  return page.evaluate(`desktopBridge.${operation}(...${JSON.stringify(values)})`);
}

async function signIn(client: Client, customToken: string): Promise<AuthBinding> {
  await ask(client, "signInWithCustomToken", customToken);
  return bindingOf(client);
}

async function bindingOf(client: Client): Promise<AuthBinding> {
  const snapshot = await ask<AuthSnapshot>(client, "prepareAuth");
  // A client that isn't signed in fails here with its state in the message, rather than later for
  // want of a binding.
  if (snapshot.kind !== "authenticated") throw new Error(`The client is ${snapshot.kind}`);
  return snapshot.binding;
}

function tokenOf(client: Client, binding: AuthBinding): Promise<string> {
  return ask(client, "getAuthToken", binding);
}

async function post({ address }: ServiceStandIn, path: string, body: object) {
  const headers = { "content-type": "application/json" };
  const response = await fetch(new URL(path, address), {
    method: "POST",
    headers,
    body: JSON.stringify(body),
  });
  return (await response.json()) as Record<string, string>;
}

function credentialFiles({ userData }: Client): Promise<string[]> {
  // An empty list means that the folder exists and holds nothing, because readdir rejects when
  // there is no folder.
  return readdir(join(userData, "auth"));
}
