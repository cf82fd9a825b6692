import type { Page, Route } from "playwright-core";
import { expect, test } from "vitest";
import { composer, messageRow, openChat } from "./harness/conversation";
import { addressOf, startSignedIn } from "./harness/signed-in";

const menu = (page: Page) => page.getByRole("dialog", { name: "Command menu" });
const field = (page: Page) => menu(page).getByRole("combobox");
const highlighted = (page: Page) => menu(page).locator("[role=option][data-highlighted]");

test("the menu finds a chat, a message and a command, does each, and loses no key to a slow start", async () => {
  const { page, service } = await startSignedIn();
  const { main, theo, lunch } = service.chat.world.threads;
  const expectOpen = (threadId: string) =>
    expect.poll(() => addressOf(page)).toContain(`/threads/${threadId}`);
  await openChat(page, lunch);

  // In one go, as somebody types who knows what comes.
  await page.keyboard.press("Meta+k");
  await page.keyboard.type("theo");
  await page.keyboard.press("Enter");
  await expectOpen(theo);
  await composer(page).and(page.locator(":focus")).waitFor();

  await page.keyboard.press("Meta+k");
  await page.keyboard.type("mute");
  await page.keyboard.press("Enter");
  await expect.poll(() => service.chat.thread({ thread: theo }).is_muted).toBe(true);
  await page.keyboard.type("Half a thought");
  expect(await composer(page).inputValue()).toBe("Half a thought");

  await page.keyboard.press("Meta+k");
  await page.keyboard.type("noodle place");
  await highlighted(page).getByText("The noodle place has reopened").waitFor();
  await page.keyboard.press("Enter");
  await messageRow(page, "The noodle place has reopened").waitFor();

  await page.keyboard.press("Meta+k");
  await page.keyboard.type("Noodles or soup?");
  await page.keyboard.press("ArrowUp");
  await highlighted(page).getByText("Ask Vesk “Noodles or soup?”").waitFor();
  await page.keyboard.press("Enter");
  await expectOpen(main);
  await expect.poll(() => composer(page).inputValue()).toBe("Noodles or soup?");
  expect(service.requests.filter(({ body }) => JSON.stringify(body)?.includes("Noodles or soup"))).toEqual(
    [],
  );

  // What is typed before the menu has loaded is its query.
  const held: Route[] = [];
  await page.route(/\/command-menu-dialog-/, (route) => void held.push(route));
  await page.reload();
  await openChat(page, theo);
  await composer(page).fill("Half a thought");

  await page.keyboard.press("Meta+k");
  await page.keyboard.type("never mind");
  await page.keyboard.press("Meta+k");
  await composer(page).and(page.locator(":focus")).waitFor();
  await page.keyboard.press("Meta+k");
  await page.keyboard.type("lis");
  for (const route of held) await route.continue();
  await menu(page).waitFor();
  await page.keyboard.type("bon");
  await highlighted(page).getByText("Lisbon weekend").waitFor();
  expect(await field(page).inputValue()).toBe("lisbon");

  await page.keyboard.press("Meta+k");
  await menu(page).waitFor({ state: "detached" });
  await composer(page).and(page.locator(":focus")).waitFor();
  expect(await composer(page).inputValue()).toBe("Half a thought");
});
