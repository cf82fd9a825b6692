import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { openChat } from "./harness/conversation";
import { filesHolding } from "./harness/files-holding";
import {
  type ClientOnService,
  signedInWindow,
  signInByPhone,
  signInPage,
  signOut,
  startSignedIn,
} from "./harness/signed-in";

const openTile = (page: Page, title: string) => page.getByRole("button", { name: title }).first().click();

test("an app takes clicks and keys, and keeps what it stores until the person signs out", async () => {
  const client = await startSignedIn();
  const { chat, requests } = client.service;
  const { threads, apps } = chat.world;
  await openChat(client.page, threads.apps);
  await openTile(client.page, "Packing list");
  const { page: list, click } = await client.app(apps.packing);
  await click(list.getByRole("checkbox", { name: "Passport" }));
  await click(list.getByRole("textbox"));
  await client.page.keyboard.type("Tent");
  await client.page.keyboard.press("Enter");
  await list.getByRole("checkbox", { name: "Tent" }).waitFor();

  // From now on it opens with its chat.
  chat.raiseCacheEpoch();
  const next = await client.restart();
  await openChat(next.page, threads.apps);
  const { page: kept } = await next.app(apps.packing);
  await kept.getByRole("checkbox", { name: "Tent" }).waitFor();
  expect(await kept.getByRole("checkbox", { name: "Passport" }).isChecked()).toBe(true);

  await signOut(next.page);
  await signInPage(next.page).waitFor();
  await signInByPhone(next.page);
  await signedInWindow(next.page).waitFor();
  await openChat(next.page, threads.apps);
  const { page: anew } = await next.app(apps.packing);
  const passport = anew.getByRole("checkbox", { name: "Passport" });
  await passport.waitFor();
  expect(await passport.isChecked()).toBe(false);
  expect(await anew.getByRole("checkbox", { name: "Tent" }).count()).toBe(0);

  const credentials = requests.flatMap(({ path, headers: { authorization } }) =>
    path.startsWith("app-host/") && authorization ? authorization.replace("Bearer ", "") : [],
  );
  expect(credentials).not.toEqual([]);
  expect(await filesHolding(next.userData, credentials)).toEqual([]);
});

test("an app that tries every way out finds none but a link that the person clicks", async () => {
  const client = await startSignedIn();
  const { chat, requests } = client.service;
  const { threads, apps } = chat.world;
  await openChat(client.page, threads.apps);
  await openTile(client.page, "Ways out");
  const { page, click } = await client.app(apps.waysOut);
  await expect
    .poll(() => chat.waysOut().at(-1), { timeout: 60_000 })
    .toEqual({ way: "The client’s own address", outcome: "closed" });
  expect(chat.waysOut().filter(({ outcome }) => outcome === "open")).toEqual([]);
  const left = () => requests.filter(({ path }) => path.startsWith("app-host/outside/"));
  expect([left(), await openedAddresses(client)]).toEqual([[], []]);

  await click(page.getByRole("button", { name: "Open a link twice" }));
  await expect.poll(() => openedAddresses(client)).toEqual([expect.stringMatching(/\/outside\/first$/)]);
  expect(new URL(page.url()).pathname).toContain(apps.waysOut);
});

/** What the host had the system's browser open. */
const openedAddresses = async ({ system }: ClientOnService) =>
  (await system.requests()).flatMap((request) => (request.kind === "open-address" ? request.address : []));
