/*
 * Adds a tool server that wants the person's consent, and follows its connection through a
 * restart, a token refresh, withdrawn grants, the end of the sign-in and a sign-out. `ask` calls
 * the host over the same bridge as the client's pages, and the files under `mcp` show what is kept
 * on disk. The steps depend on their order, as each starts from the state that the one before has
 * left.
 */
import { readdir, readFile } from "node:fs/promises";
import { join } from "node:path";
import type { Page } from "playwright-core";
import { expect, onTestFinished, test, vi } from "vitest";
import type { InvokeName, OperationAnswer } from "@/packages/desktop-contract/contract";
import { startToolServers } from "@/stand-ins/tool-servers/tool-servers";
import { signedInWindow, signInByPhone, signInPage, signOut, startSignedIn } from "./harness/signed-in";
import { START_WAIT } from "./harness/until";

test("a tool server on this Mac answers over a restart and the end of its tokens, until the person takes it back", async () => {
  // Each use refreshes a token that ends within the minute.
  const { guarded, revokeGrants, stop } = await startToolServers({ tokenLifetimeS: 30 });
  // Registered right away, so that the servers stop even if a later check fails.
  onTestFinished(stop);
  const client = await startSignedIn();
  expect(await ask(client.page, "addMcpServer", { url: guarded, key: null })).toEqual({
    kind: "added",
    id: "local",
  });

  // Not awaited yet: the answer comes only after the consent below, and waiting here would block
  // the test.
  const connected = ask(client.page, "connectMcpServer", "local");
  const consent = await vi.waitUntil(
    () => client.pages().find((page) => page.url().includes("/consent/")),
    START_WAIT,
  );
  await consent.getByRole("button", { name: "Allow" }).click();
  await consent.getByRole("heading", { name: "Local is connected" }).waitFor();
  expect(await connected).toBe("connected");

  const again = await client.restart();
  const { page, userData } = again;
  // The list of servers waits only a moment for what each has to offer.
  const catalog = await vi.waitUntil(async () => (await localServer(page))?.catalog, START_WAIT);
  expect(catalog.tools.map(({ name }) => name)).toContain("echo");
  const echo = (callId: string) =>
    ask(page, "callMcpTool", {
      ...{ callId, server: "local", tool: "echo", arguments: { message: "hello" }, longWait: false },
      ...{ catalogHash: catalog.hash, readOnly: false, deadline: Date.now() + 60_000 },
    });
  // Compares the raw file, since a refresh shows as a change in its bytes.
  const credential = () => readFile(join(userData, "mcp", "local.credential"));
  const before = await credential();
  expect(await echo("1")).toMatchObject({ content: [{ text: "Echo: hello" }], isError: false });
  // The old token would still do.
  expect(await credential()).not.toEqual(before);

  await revokeGrants();
  // A withdrawn grant comes back as an answer with a reason, not as an exception, and the server's
  // status follows.
  expect(await echo("2")).toEqual({ kind: "unsupported", reason: "needs_reconnect" });
  expect(await localServer(page)).toMatchObject({ status: "needs_reconnect" });

  // A folder that doesn't exist counts as empty, so the check after the sign-out holds whether or
  // not the folder goes too.
  const files = () => readdir(join(userData, "mcp")).catch(() => []);
  const { accounts, signIn } = again.service;
  // This ends the sign-in without the person asking for it. The server and its credential have to
  // outlast that, whereas the deliberate sign-out below removes both.
  signIn.rejectRefreshTokens(accounts.ready);
  accounts.expireTokens();
  await signInPage(page).waitFor();
  await signInByPhone(page);
  await signedInWindow(page).waitFor();
  expect(await files()).toEqual(["added-servers.credential", "local.credential"]);
  expect(await localServer(page)).toMatchObject({ status: "needs_reconnect" });
  await signOut(page);
  await expect.poll(files).toEqual([]);
});

const localServer = async (page: Page) => (await ask(page, "getMcpServers")).find(({ id }) => id === "local");

/** Asks the host as the client's own pages do. */
function ask<Name extends InvokeName>(
  page: Page,
  operation: Name,
  ...values: unknown[]
): Promise<OperationAnswer<Name>> {
  // The values travel as JSON inside the expression, so they must survive that. For
  // "connectMcpServer" and "local" the page runs `desktopBridge.connectMcpServer(...["local"])`.
  return page.evaluate(`desktopBridge.${operation}(...${JSON.stringify(values)})`);
}
