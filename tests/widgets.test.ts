/*
 * Follows widgets from the page that lists them to the pinned row in the sidebar, and counts which
 * of them really run. Pins, their order and the chats live on the service, so the first test makes
 * it refuse changes and reloads the page to see what was truly kept. Its steps build on one
 * another: each expected list follows from the pins, moves and deletions before it. The second
 * test judges by the requests for widget frames that reached the service.
 */
import type { Locator, Page } from "playwright-core";
import { expect, test } from "vitest";
import { chatRow, chooseInMenu } from "./harness/chat-list";
import { moveByKeyboard } from "./harness/move-by-keyboard";
import { addressOf, button, startSignedIn } from "./harness/signed-in";

const main = (page: Page) => page.getByRole("main");
/**
 * A title can match more than one button, for instance when a widget is listed twice, so the first
 * is taken.
 */
const tile = (page: Page, title: string) => main(page).getByRole("button", { name: title }).first();
const homeRow = (page: Page) => page.locator("aside").getByRole("list", { name: "Pinned" });
const pinned = (page: Page) => main(page).getByRole("list", { name: "Pinned", exact: true });
/**
 * Takes the part of each label before its first comma. `evaluateAll` doesn't wait for elements, so
 * callers have to poll.
 */
const titles = (list: Locator) =>
  list
    .getByRole("listitem")
    .getByRole("button")
    .evaluateAll((tiles) => tiles.map((each) => each.getAttribute("aria-label")?.split(",")[0]));
const openWidgets = (page: Page) => page.keyboard.press("Meta+Shift+W");

async function choose(page: Page, title: string, item: string): Promise<void> {
  await tile(page, title).click({ button: "right" });
  await chooseInMenu(page, item);
}

const REFUSAL = { refuse: { status: 500 } };

test("widgets go to Home, where they keep the person's order, and an idea to explore starts a chat", async () => {
  const { page, service, system } = await startSignedIn();
  const { chat, faults } = service;
  const { threads } = chat.world;
  await openWidgets(page);

  // Two refusals, so that a single silent retry can't hide the failure. The row must then be gone
  // again, not keep a pin the service never took.
  faults.next("PUT api/v1/home-pins/:pin", { ...REFUSAL, times: 2 });
  await choose(page, "World clock", "Add to Home");
  await page.getByText("Home wasn’t updated").waitFor();
  await expect.poll(() => homeRow(page).isVisible()).toBe(false);
  for (const title of ["World clock", "Packing list", "Old calendar"])
    await choose(page, title, "Add to Home");
  await expect.poll(() => titles(homeRow(page))).toEqual(["World clock", "Packing list", "Old calendar"]);

  await button(page, "Group widgets").click();
  await page.getByRole("menuitemradio", { name: "Pinned first" }).click();
  const moveOn = (title: string) => moveByKeyboard(tile(page, title), "ArrowRight");
  faults.next("PUT api/v1/home-pins/order", { ...REFUSAL, times: 2 });
  await moveOn("World clock");
  await page.getByText("The new order wasn’t saved").waitFor();
  await expect.poll(() => titles(pinned(page))).toEqual(["World clock", "Packing list", "Old calendar"]);
  // One step to the right turns World clock, Packing list, Old calendar into Packing list, World
  // clock, Old calendar, in both lists.
  await moveOn("World clock");
  const order = ["Packing list", "World clock", "Old calendar"];
  await expect.poll(() => titles(pinned(page))).toEqual(order);
  await expect.poll(() => titles(homeRow(page))).toEqual(order);

  await choose(page, "World clock", "Move to another chat");
  await page.getByRole("dialog").getByRole("option", { name: "Sourdough" }).click();
  // The widget now belongs to another chat but has kept its pin and its place.
  await pinned(page).getByRole("link", { name: "Sourdough" }).waitFor();
  await choose(page, "Old calendar", "Delete");
  await page.getByRole("alertdialog").getByRole("button", { name: "Delete" }).click();
  await expect.poll(() => titles(homeRow(page))).toEqual(["Packing list", "World clock"]);

  // However much stands above the chats, three of them have room.
  for (const title of ["Harvest", "Regatta", "Choir", "Cinema"])
    chat.invite({ thread: chat.createThread({ by: "maya", kind: "group", title }), by: "maya" });
  // Attached is enough, since the last invitation may be scrolled out of sight.
  await page.getByRole("region", { name: "Pending" }).getByText("Cinema").waitFor({ state: "attached" });
  for (const height of [480, 640, 800]) {
    await system.moveWindow({ x: 0, y: 0, width: 1180, height });
    // The page learns of its new size a little after the window, and measuring earlier would give
    // the old layout.
    await page.waitForFunction((wanted) => innerHeight === wanted, height);
    const chats = page.getByRole("navigation", { name: "Chats" });
    // Three rows of 66 pixels make 198, which must remain even in the window of 480.
    await expect.poll(async () => (await chats.boundingBox())?.height).toBeGreaterThanOrEqual(3 * 66);
  }

  await page.reload();
  // After a reload the page has nothing in memory, so this order comes from what was saved.
  await expect.poll(() => titles(pinned(page))).toEqual(["Packing list", "World clock"]);
  await homeRow(page).getByRole("button", { name: "World clock" }).click();
  await page.getByRole("complementary", { name: "World clock" }).waitFor();
  // World clock was moved to Sourdough, so opening it from Home must also make that chat the
  // current one.
  await chatRow(page, threads.sourdough).and(page.locator("[aria-current=page]")).waitFor();

  await openWidgets(page);
  await tile(page, "Packing list").dblclick();
  await page.getByRole("complementary", { name: "Packing list" }).waitFor();
  await openWidgets(page);
  await expect.poll(() => addressOf(page)).toMatch(`/threads/${threads.sourdough}`);

  await button(page, "Explore").dblclick();
  await main(page).getByRole("button", { name: "A gift that fits" }).dblclick();
  await expect.poll(() => addressOf(page)).toMatch(/^\/threads\//);
  // The address already led to a chat before, so only a different one proves that a new chat was
  // started.
  expect(addressOf(page)).not.toContain(threads.sourdough);
  await main(page).getByText("A gift that fits").first().waitFor();
});

test("of a hundred widgets only those in view run", async () => {
  const { page, service } = await startSignedIn();
  service.chat.addApps({ count: 100 });
  await openWidgets(page);
  const tiles = main(page).getByRole("list", { name: "Widgets" }).getByRole("listitem");
  // The index counts from 0, so this waits for the hundredth tile.
  await tiles.nth(99).waitFor({ state: "attached" });
  // Gathers the distinct frames asked for so far. Paths of other requests add nothing, and a frame
  // that is fetched twice counts once.
  const started = () =>
    new Set(service.requests.flatMap(({ path }) => /^app-host\/frames\/(\w+)/.exec(path)?.[1] ?? []));
  // The list hasn't been scrolled yet, so a tile is in view when its top lies above the lower edge
  // of the window.
  const inView = await tiles.evaluateAll(
    (items) => items.filter((item) => item.getBoundingClientRect().top < innerHeight).length,
  );
  // The first one starts the apps' own browser.
  await expect.poll(() => started().size).toBe(inView);
  // The poll ends the moment the number is reached. This pause gives surplus widgets time to start
  // and be caught.
  await page.waitForTimeout(500);
  expect(started().size).toBe(inView);

  const before = started();
  await tiles.last().scrollIntoViewIfNeeded();
  await expect.poll(() => started().size).toBeGreaterThan(before.size);
  // Jumping to the end may start one more screenful, but not the tiles passed on the way: with 12
  // in view, at most 24.
  expect(started().size).toBeLessThanOrEqual(2 * inView);
});
