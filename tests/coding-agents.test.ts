/*
 * Follows coding agents through the app's settings: connecting, approving, revoking and refusing.
 * The proof lies in three places, namely the window, the agents' own configuration files under the
 * test's home folder, and the tokens the service holds. The steps build on each other, as what is
 * revoked later was connected or listed earlier.
 */
import { readFile } from "node:fs/promises";
import { join } from "node:path";
import { expect, test, vi } from "vitest";
import { type Client, leaveBy } from "./harness/client";
import { button, chooseInSettings, startSignedIn } from "./harness/signed-in";
import { START_WAIT } from "./harness/until";

test("a coding agent gets the service's tools, and signs in with the person's passkey until they revoke it", async () => {
  const client = await startSignedIn();
  const { page, system, service, userData } = client;
  const inHome = (file: string) => readFile(join(userData, "Home", file), "utf8");
  const endpoint = `${service.address}api/v1/mcp`;

  await chooseInSettings(page, "Coding agents");
  const before = await inHome(".codex/config.toml");
  await button(page, "Connect Codex").click();
  await page.getByText("Vesk was added to Codex").waitFor();
  // The person's own configuration must be kept to the letter, with the new section after it, so
  // the file is compared as a whole.
  expect(await inHome(".codex/config.toml")).toBe(`${before}\n[mcp_servers.vesk]\nurl = "${endpoint}"\n`);

  await button(page, "Connect Claude Code").click();
  await continueInVesk(client);
  const asked = page.getByRole("dialog", { name: "Claude Code wants to connect" });
  // A hurried double click must count as one approval.
  await asked.getByRole("button", { name: "Connect", exact: true }).dblclick();
  // The account has no passkey yet: one is made, and then signs.
  await system.answerSheet("confirm");
  await system.answerSheet("confirm");
  await button(page, "Revoke Claude Code’s access").click();
  // Read while the question about revoking is still open, when the entry must be in place beside
  // the person's own settings.
  expect(JSON.parse(await inHome(".claude.json"))).toMatchObject({
    theme: "dark",
    mcpServers: { weather: {}, vesk: { url: endpoint } },
  });
  const confirm = () => page.getByRole("alertdialog").getByRole("button", { name: "Revoke" }).click();
  await confirm();
  await button(page, "Connect Claude Code").waitFor();

  // Another device is faster.
  const headers = { authorization: `Bearer ${service.accounts.issueToken(service.accounts.ready)}` };
  const { tokens } = await (await fetch(`${service.address}api/v1/me/mcp-tokens`, { headers })).json();
  await button(page, "Revoke Review helper’s access").click();
  // The token goes while the app is asking for confirmation, so the app's own request comes too
  // late. The row must vanish all the same.
  await fetch(`${service.address}api/v1/me/mcp-tokens/${tokens[0].id}`, { method: "DELETE", headers });
  await confirm();
  await button(page, "Revoke Review helper’s access").waitFor({ state: "detached" });
  // count doesn't wait, so it is asked after the row has gone.
  expect(await page.getByRole("alert").count()).toBe(0);

  const asking = await fetch(`${service.address}stand-in/agents/ask`, { method: "POST" });
  const { link } = await asking.json();
  const next = await client.restart({ parameters: [link] });
  await button(next.page, "Don’t connect").click();
  await next.page.getByText("Claude Code wasn’t connected").waitFor();
  // The same link, now to a running app instead of as a start parameter. Refusing was an answer
  // too, so it can't be used again.
  await next.system.openLink(link);
  await next.page.getByText("This request has already been answered").waitFor();
});

/** On the service's page, to which the agent has sent the person. */
async function continueInVesk({ pages }: Client): Promise<void> {
  // The page opens some time after the click, so the list is asked repeatedly until one has the
  // address.
  const page = await vi.waitUntil(
    () => pages().find((each) => each.url().includes("/agents/authorize")),
    START_WAIT,
  );
  await leaveBy(page.getByRole("link", { name: "Continue in Vesk" }));
}
