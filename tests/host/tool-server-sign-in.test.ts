/*
 * Takes a client through signing in, renewing and losing access at real local tool servers, one
 * guarded by a sign-in and one open. The helpers fill in what the calls have in common and start
 * fresh servers for each test, stopped when it finishes. Tokens are passed from step to step,
 * because a renewal replaces the one before it.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import type { McpToken } from "@/src/main/tool-servers/records";
import { createConnection } from "@/src/main/tool-servers/session";
import { RefreshRefused, refresh, signIn } from "@/src/main/tool-servers/sign-in";
import { isUnreachable } from "@/src/main/tool-servers/unreachable";
import { answerConsent } from "@/stand-ins/tool-servers/answer-consent";
import { startToolServers } from "@/stand-ins/tool-servers/tool-servers";

const REACH = { fetch, version: "1.0.0" };
const SIGN_IN = {
  ...REACH,
  now: Date.now,
  signal: new AbortController().signal,
  title: "Reference",
  returned() {},
};

test("a person signs in to a server, stays signed in, and takes it back", async () => {
  const { guarded, revokeGrants } = await start();
  const shown: string[] = [];
  const returned = vi.fn();
  const token = await connect(
    guarded,
    async (url) => {
      // Another page can't answer in the person's place.
      const callback = new URL(url).searchParams.get("redirect_uri");
      // An answer with the wrong state gets a 404 and must not end the sign-in, since the person's
      // real consent follows on the same callback.
      expect((await fetch(`${callback}?state=guessed&code=stolen`)).status).toBe(404);
      shown.push(await (await answerConsent(url, "allow")).text());
    },
    returned,
  );
  expect(shown[0]).toContain("<h1>Reference is connected</h1>");
  expect(returned).toHaveBeenCalledOnce();
  expect(await toolsOf(guarded, token)).toMatchObject({ kind: "listed" });
  expect(await toolsOf(guarded, { accessToken: "" })).toEqual({ kind: "refused", reason: "needs_reconnect" });

  const fresh = await renew(guarded, token);
  expect(fresh.refreshToken).not.toBe(token.refreshToken);
  expect(await toolsOf(guarded, fresh)).toMatchObject({ kind: "listed" });
  // Renews with the token from the first renewal, so the replacement has to work in its turn and
  // not just look different.
  const later = await renew(guarded, fresh);

  await revokeGrants();
  expect(await toolsOf(guarded, later)).toEqual({ kind: "refused", reason: "needs_reconnect" });
  // Once the grants are revoked, the refresh token is worthless too. The error's type sets this
  // apart from a server that merely can't be reached.
  await expect(renew(guarded, later)).rejects.toThrow(RefreshRefused);
});

test("a declined consent fails the sign-in, and its page says so", async () => {
  const { guarded } = await start();
  const pages: Promise<Response>[] = [];
  // Doesn't wait for the page, only keeps its promise, so that the page can be read after the
  // sign-in has failed.
  const declined = connect(guarded, async (url) => void pages.push(answerConsent(url, "decline")));
  await expect(declined).rejects.toThrow("access_denied");
  const page = await pages[0];
  expect(page?.status).toBe(400);
  expect(await page?.text()).toContain("<h1>Reference didn’t connect</h1>");
});

test("a server without a sign-in connects at once, and its restart costs one call", async () => {
  const { open, restart, stop } = await start();
  const openExternal = vi.fn();
  const token = await connect(open, openExternal);
  expect(token.accessToken).toBe("");
  expect(openExternal).not.toHaveBeenCalled();

  // One connection is kept through the restarts, as the test is about how it recovers.
  const connection = createConnection({ ...REACH, ...token, endpoint: open });
  const echo = () => connection.call("echo", { message: "hello" }, 5000);
  const heard = { kind: "ran", result: { content: [{ type: "text", text: "Echo: hello" }] } };
  expect(await echo()).toEqual(heard);
  await restart();
  // The first call after the restart is reported as lost and not repeated silently. The one after
  // it works again on the same connection.
  expect(await echo()).toMatchObject({ kind: "lost" });
  expect(await echo()).toEqual(heard);

  // Its answer can't come any more, so nobody waits until the call's time is up.
  const running = connection.call("trigger-long-running-operation", { duration: 600 }, 600_000);
  // Completes a short call first, which gives the long one time to get under way before the
  // restart cuts it off.
  await echo();
  await restart();
  expect(await running).toMatchObject({ kind: "lost" });
  expect(await connection.list()).toMatchObject({ kind: "listed" });

  await stop();
  expect(await echo()).toEqual({ kind: "refused", reason: "server_unavailable" });
  // Turns the rejection into a value, so that `isUnreachable` can judge the error itself.
  expect(isUnreachable(await connect(open, openExternal).catch((error) => error))).toBe(true);
});

async function start() {
  const servers = await startToolServers();
  onTestFinished(servers.stop);
  return servers;
}

type OpenExternal = (url: string) => Promise<void>;

async function connect(endpoint: string, openExternal: OpenExternal, returned = () => {}): Promise<McpToken> {
  const token = await signIn(endpoint, { ...SIGN_IN, openExternal, returned });
  // Narrows the type to a token for the callers, and fails at once if the server wasn't there.
  if (token === "not_running") throw new Error("The server runs");
  return token;
}

function renew(endpoint: string, token: McpToken): Promise<McpToken> {
  return refresh({ ...SIGN_IN, endpoint, token });
}

function toolsOf(endpoint: string, { accessToken }: Pick<McpToken, "accessToken">) {
  return createConnection({ ...REACH, endpoint, accessToken }).list();
}
