import { expect, test } from "vitest";
import { openChat } from "./harness/conversation";
import { filesHolding } from "./harness/files-holding";
import {
  chooseInSettings,
  signedInWindow,
  signInByPhone,
  signInPage,
  startSignedIn,
} from "./harness/signed-in";

test("an app takes clicks and keys, and keeps what it stores until the person signs out", async () => {
  const client = await startSignedIn();
  const { accounts, chat, requests, signIn } = client.service;
  const { threads, apps } = chat.world;
  await openChat(client.page, threads.apps);
  await client.page.getByRole("button", { name: "Packing list" }).first().click();
  const { page: list, click } = await client.app(apps.packing);
  await click(list.getByRole("checkbox", { name: "Passport" }));
  await click(list.getByRole("textbox"));
  await client.page.keyboard.type("Tent");
  await client.page.keyboard.press("Enter");
  await list.getByRole("checkbox", { name: "Tent" }).waitFor();

  // The app changes under a half-written word, and goes on only when the person says so.
  await client.page.keyboard.type("Peg");
  chat.changeApp({ app: apps.packing, title: "Travel list", version: 2 });
  const update = client.page.getByRole("button", { name: "Update" });
  await update.waitFor();
  expect(await list.getByRole("textbox").inputValue()).toBe("Peg");
  await update.click();
  await list.getByRole("heading", { name: "Travel list" }).waitFor();
  chat.changeApp({ app: apps.packing, title: "Packing list", version: 3 });
  await list.getByRole("heading", { name: "Packing list" }).waitFor();

  // From now on it opens with its chat.
  chat.raiseCacheEpoch();
  const next = await client.restart();
  await openChat(next.page, threads.apps);
  const { page: kept } = await next.app(apps.packing);
  await kept.getByRole("checkbox", { name: "Tent" }).waitFor();
  expect(await kept.getByRole("checkbox", { name: "Passport" }).isChecked()).toBe(true);

  // The service signs the person out, who comes back days later.
  signIn.rejectRefreshTokens(accounts.ready);
  accounts.expireTokens();
  await signInPage(next.page).waitFor();
  const last = await next.restart();
  await signInByPhone(last.page);
  await signedInWindow(last.page).waitFor();
  await openChat(last.page, threads.apps);
  const { page: found } = await last.app(apps.packing);
  await found.getByRole("checkbox", { name: "Tent" }).waitFor();

  await chooseInSettings(last.page, "Sign out");
  const question = last.page.getByRole("alertdialog");
  await question.getByText("What your chats’ apps keep only on this device").waitFor();
  await question.getByRole("button", { name: "Sign out" }).click();
  await signInPage(last.page).waitFor();
  await signInByPhone(last.page);
  await signedInWindow(last.page).waitFor();
  await openChat(last.page, threads.apps);
  const { page: anew } = await last.app(apps.packing);
  const passport = anew.getByRole("checkbox", { name: "Passport" });
  await passport.waitFor();
  expect(await passport.isChecked()).toBe(false);
  expect(await anew.getByRole("checkbox", { name: "Tent" }).count()).toBe(0);

  const credentials = requests.flatMap(({ path, headers: { authorization } }) =>
    path.startsWith("app-host/") && authorization ? authorization.replace("Bearer ", "") : [],
  );
  expect(credentials).not.toEqual([]);
  await last.quit();
  expect(await filesHolding(last.userData, credentials)).toEqual([]);
});
