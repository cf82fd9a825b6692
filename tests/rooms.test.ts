import type { Page, Route } from "playwright-core";
import { expect, test } from "vitest";
import { openChat } from "./harness/conversation";
import { type ClientOnService, drawLittle, startSignedIn } from "./harness/signed-in";
import { until, untilFocused } from "./harness/until";

const call = (page: Page) => page.getByRole("region", { name: /^Call: / });
const control = (page: Page, name: string) => call(page).getByRole("button", { name, exact: true });
const drawings = (page: Page) => call(page).locator("canvas[data-engine]");
const callerTile = (page: Page) => call(page).getByRole("button", { name: "Focus on Caller 1" });

async function pickRoom(page: Page, name: string): Promise<void> {
  const rooms = page.getByRole("menuitem", { name: "Room" });
  const isOpen = () => page.locator('[aria-label="Call settings"][aria-expanded=true]').isVisible();
  // Drawing keeps the processor so busy that a call may reconnect, and it refuses a press for that moment.
  await until(async () => {
    // A menu that takes its time would be closed by another press.
    if (!(await isOpen())) await control(page, "Call settings").click();
    return rooms.waitFor({ timeout: 2000 }).then(
      () => true,
      () => false,
    );
  });
  await rooms.click();
  await page.getByRole("menuitemradio", { name }).click();
}

test("a call's host picks the room in which everybody meets, and its people show where none can be drawn", async () => {
  const client = await startSignedIn();
  await callTheClub(client);
  await pickRoom(client.page, "Frontier");
  await expect.poll(client.log).toContain("This Mac draws rooms in software");
  await callerTile(client.page).waitFor();
  const loaded = () =>
    client.page.evaluate(() => performance.getEntriesByType("resource").map(({ name }) => name));
  expect((await loaded()).filter((name) => /open-room|build-frontier/.test(name))).toEqual([]);
  client.service.calls.end();

  const { page, log, service } = await client.restart({ environment: { VESK_SOFTWARE_GPU: "1" } });
  // Without a graphics card, a busy machine may draw a single frame for as long as that.
  page.setDefaultTimeout(120_000);
  await drawLittle(page);
  await callTheClub({ page, service });
  const clearest = await watchPeople(page);
  const models: Route[] = [];
  await page.route(/\/globe-[\w-]+\.glb$/, (route) => void models.push(route));
  await pickRoom(page, "Globe");
  await expect.poll(() => models.length).toBe(1);
  await models[0]?.abort();
  await callerTile(page).waitFor();
  await expect.poll(log).toContain("Could not open a group call's room");

  await pickRoom(page, "Globe");
  await expect.poll(() => models.length).toBe(2);
  const scripts: Route[] = [];
  await page.route(/\/build-frontier-/, (route) => void scripts.push(route));
  // While the globe still waits for its model.
  await pickRoom(page, "Frontier");
  await expect.poll(() => scripts.length).toBe(1);
  await callerTile(page).focus();
  await scripts[0]?.continue();
  await callerTile(page).waitFor({ state: "detached" });
  await untilFocused(call(page));
  await call(page).getByText("Robin (you)").waitFor();
  await expect.poll(() => drawings(page).count()).toBe(1);

  const frontier = await drawings(page).elementHandle();
  await pickRoom(page, "Constellation");
  await frontier?.waitForElementState("hidden");
  await expect.poll(() => drawings(page).count()).toBe(1);

  await pickRoom(page, "Gallery");
  await callerTile(page).waitFor();
  await expect.poll(() => drawings(page).count()).toBe(0);
  // One who fades out is as clear at the least as the next one who fades in.
  expect(await clearest()).toBeGreaterThan(0.4);
});

/** Looks all the time from now on. Answers how opaque the name was that could be read best, when it was at its worst. */
async function watchPeople(page: Page): Promise<() => Promise<number>> {
  const worst = await page.evaluateHandle(() => {
    const seen = { opacity: 1 };
    const opacityOf = (node: Node | null): number =>
      node instanceof Element ? Number(getComputedStyle(node).opacity) * opacityOf(node.parentElement) : 1;
    const look = () => {
      const isPerson = "starts-with(text(), 'Caller') or starts-with(text(), 'Robin')";
      const names = document.evaluate(`//section//*[${isPerson}]`, document);
      let best = 0;
      for (let name = names.iterateNext(); name; name = names.iterateNext()) {
        best = Math.max(best, opacityOf(name));
      }
      seen.opacity = Math.min(seen.opacity, best);
      setTimeout(look, 16);
    };
    look();
    return seen;
  });
  return () => worst.evaluate(({ opacity }) => opacity);
}

async function callTheClub({ page, service }: Pick<ClientOnService, "page" | "service">): Promise<void> {
  await openChat(page, service.chat.world.threads.bookClub);
  await page.getByRole("button", { name: "Call group" }).click();
  // Its own beeps would have it speak.
  await control(page, "Mute").click();
  service.calls.addCallers({ count: 2 });
  await callerTile(page).waitFor();
}
