/*
 * Follows the apps of a chat through their whole life in one run: made by a message, put in order,
 * moved to another chat, deleted, opened and found again by a link. Changes are first refused by a
 * fault and then repeated, to see both the message about the failure and the recovery. The order
 * of the steps matters, since World clock has to be in Sourdough before the link to it is
 * followed, and Packing list has to be open before the reload.
 */
import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { chatRow, chooseInMenu } from "./harness/chat-list";
import { composer, messageRow, openChat } from "./harness/conversation";
import { moveByKeyboard } from "./harness/move-by-keyboard";
import { startSignedIn } from "./harness/signed-in";
import { untilFocused } from "./harness/until";

const tiles = (page: Page) => page.getByRole("list", { name: "Apps" });
const tile = (page: Page, title: string) => tiles(page).getByRole("button", { name: title });
/**
 * The title is what comes before the first comma of a tile's label, so these helpers suit titles
 * without a comma.
 */
const titles = (page: Page) =>
  tiles(page)
    .getByRole("button")
    .evaluateAll((buttons) => buttons.map((button) => button.getAttribute("aria-label")?.split(",")[0]));
const panel = (page: Page, title: string) => page.getByRole("complementary", { name: title });

const REFUSAL = { refuse: { status: 500 } };

test("a chat's apps are made, arranged, moved and deleted beside it, and an open one stays open", async () => {
  const { page, service } = await startSignedIn();
  const { chat, faults } = service;
  const { threads, apps } = chat.world;
  await openChat(page, threads.apps);
  await tile(page, "World clock").waitFor();

  await composer(page).fill("Build an app called Tea timer");
  await composer(page).press("Enter");
  await tile(page, "Tea timer").waitFor();
  await expect
    .poll(async () => (await titles(page)).slice(0, 3))
    .toEqual(["Tea timer", "Packing list", "World clock"]);

  // Once refused and once saved.
  const moveDown = (title: string) => moveByKeyboard(tile(page, title), "ArrowDown");
  // There are two refusals, so that a save which the client repeats by itself is refused as well.
  faults.next("PUT api/v1/threads/:thread/widget-order", { ...REFUSAL, times: 2 });
  await moveDown("Packing list");
  await page.getByText("The new order wasn’t saved").waitFor();
  // After the refusal the old order is back. Tea timer has the first place, so the two that change
  // places are at 1 and 2.
  await expect.poll(async () => (await titles(page)).slice(1, 3)).toEqual(["Packing list", "World clock"]);
  await moveDown("Packing list");
  await expect.poll(async () => (await titles(page)).slice(1, 3)).toEqual(["World clock", "Packing list"]);

  // The menu is opened anew for each attempt, as a refused move leaves the tile where it was.
  const moveTo = async (chatName: string) => {
    await tile(page, "World clock").click({ button: "right" });
    await chooseInMenu(page, "Move to another chat");
    await page.getByRole("dialog").getByRole("option", { name: chatName }).click();
  };
  faults.next("POST api/v1/apps/:app/move", REFUSAL);
  await moveTo("Sourdough");
  await page.getByText("The app wasn’t moved").waitFor();
  await moveTo("Sourdough");
  await page.getByText("App moved").waitFor();
  await tile(page, "World clock").waitFor({ state: "detached" });

  const remove = async () => {
    await tile(page, "Thank-you note").click({ button: "right" });
    await chooseInMenu(page, "Delete");
    await page.getByRole("alertdialog").getByRole("button", { name: "Delete" }).click();
  };
  faults.next("DELETE api/v1/apps/:app", { ...REFUSAL, times: 2 });
  await remove();
  await page.getByText("The app wasn’t deleted").waitFor();
  await remove();
  await tile(page, "Thank-you note").waitFor({ state: "detached" });
  // The focus goes on to another tile when the focused one is deleted, so the keyboard keeps its
  // place in the list.
  await expect
    .poll(() => tile(page, "Slow starter").evaluate((button) => button === document.activeElement))
    .toBe(true);

  await tile(page, "Packing list").click();
  await panel(page, "Packing list").waitFor();
  await composer(page).fill("What’s missing?");
  await composer(page).press("Enter");
  // Looks up the latest message that was posted, whatever requests came after it. Polling calls
  // this again until the body is there.
  const sent = () =>
    service.requests.findLast(({ method, path }) => method === "POST" && path.endsWith("/messages"))?.body;
  // The message tells the service which app is open beside it. The empty list must match exactly:
  // with the panel open, no tile counts as visible.
  await expect.poll(sent).toMatchObject({ page_context: { open_app_id: apps.packing, visible_app_ids: [] } });

  // The open app survives a reload, but the focus belongs to the composer and not to the app.
  await page.reload();
  await panel(page, "Packing list").waitFor();
  await expect.poll(() => composer(page).evaluate((field) => field === document.activeElement)).toBe(true);

  // Also an app that was open already gives the focus to its tile as it closes.
  await openChat(page, threads.theo);
  await openChat(page, threads.apps);
  await panel(page, "Packing list").getByRole("button", { name: "Close" }).click();
  await untilFocused(tile(page, "Packing list"));

  // A link to an app leads to where it is now.
  const address = `https://vesk.example/widget/${apps.clock}`;
  chat.write({ thread: threads.apps, text: address });
  await messageRow(page, address).getByRole("link").click();
  await panel(page, "World clock").waitFor();
  // The link was written in the apps chat, but World clock was moved to Sourdough above, so
  // Sourdough becomes the current chat.
  await chatRow(page, threads.sourdough).and(page.locator("[aria-current=page]")).waitFor();

  // Whatever others would lose by it asks first.
  chat.addApps({ thread: threads.lisbon, count: 1 });
  await openChat(page, threads.lisbon);
  await tile(page, "App 1").click({ button: "right" });
  await chooseInMenu(page, "Move to another chat");
  const target = page.getByRole("option", { name: "Sourdough" });
  const answer = (name: string) =>
    page.getByRole("alertdialog", { name: "Move app" }).getByRole("button", { name }).click();
  await target.click();
  await page
    .getByText("“App 1” will move to “Sourdough”, and be gone for everyone who is only in “Lisbon weekend”.")
    .waitFor();
  await answer("Cancel");
  // Cancelling leads back to the choice of chats, so the same option can be pressed again without
  // opening the menu.
  await target.click();
  await answer("Move to another chat");
  await tile(page, "App 1").waitFor({ state: "detached" });
});
