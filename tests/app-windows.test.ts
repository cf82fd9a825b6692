import { readFile } from "node:fs/promises";
import { join } from "node:path";
import type { Page } from "playwright-core";
import { expect, test, vi } from "vitest";
import { inUsualBrowser } from "./harness/client";
import { openChat } from "./harness/conversation";
import { shareToken } from "./harness/session";
import {
  type ClientOnService,
  signedInWindow,
  signInPage,
  signOut,
  startSignedIn,
} from "./harness/signed-in";
import { START_WAIT, until } from "./harness/until";

const isPopout = (address: string) => address.includes("/popout/");
const windowOf = async ({ system }: ClientOnService) =>
  (await system.windows()).find(({ address }) => isPopout(address));
const popoutOf = ({ pages }: ClientOnService) =>
  vi.waitUntil(() => pages().find((page) => isPopout(page.url())), START_WAIT);

async function drag(popout: Page, from: Readonly<{ x: number; y: number }>, x: number, y: number) {
  await popout.mouse.move(from.x, from.y);
  await popout.mouse.down();
  await popout.mouse.move(from.x + x, from.y + y);
  await popout.mouse.up();
}

test("an app on the desktop goes its own way, until its account is signed out", async () => {
  const client = await startSignedIn(inUsualBrowser());
  const { page, service, system } = client;
  const { threads, apps } = service.chat.world;
  await openChat(page, threads.apps);
  await page.getByRole("button", { name: /^Thank-you note/ }).click({ button: "right" });
  await page.getByRole("menuitem", { name: "Show on desktop" }).click();

  const popout = await popoutOf(client);
  const card = popout.getByRole("button", { name: "Thank-you note" });
  await card.waitFor();
  // It runs, rather than showing how the app once looked.
  await card.locator("[data-ready]").waitFor({ state: "attached" });
  const { x, y } = (await windowOf(client))?.bounds ?? { x: 0, y: 0 };
  // By its bar.
  await drag(popout, { x: 90, y: 10 }, 40, 30);
  await expect.poll(() => windowOf(client)).toMatchObject({ bounds: { x: x + 40, y: y + 30, width: 180 } });
  await card.click();
  const app = { x: x + 40, y: y + 30, width: 360, height: 564 };
  await expect.poll(() => windowOf(client)).toMatchObject({ bounds: app });

  // It runs there: Tab leads to its own button.
  await expect.poll(client.log).toContain("An app's page showed warm=true");
  // That may have been another app's page, on a busy machine.
  await popout.locator("[data-covered]").waitFor({ state: "attached" });
  const middle = [app.width / 2, app.height / 2] as const;
  // It follows the window's new size a moment later, and the press would meet the page beneath.
  await until(() =>
    popout.evaluate((point) => document.elementFromPoint(...point)?.localName === "desktop-views", middle),
  );
  await popout.mouse.click(...middle);
  await popout.keyboard.press("Tab");
  await popout.keyboard.press("Enter");
  await popout.getByRole("dialog", { name: "Send this email?" }).waitFor();
  await popout.getByRole("button", { name: "Cancel" }).click();

  await system.closeWindow();
  service.chat.changeApp({ app: apps.thanks, title: "A note for Ada" });
  await expect.poll(() => popout.title()).toBe("A note for Ada");
  expect((await system.windows()).filter(({ isVisible }) => isVisible)).toHaveLength(1);

  // Each token is about to expire from now on.
  service.signIn.setTokenLifetime(30);
  const next = await client.restart({
    environment: { ...inUsualBrowser().environment, VESK_PLATFORM: "win32" },
  });
  await signedInWindow(next.page).waitFor();
  const restored = await popoutOf(next);
  await restored.getByRole("button", { name: "Show as a widget" }).waitFor();
  await expect.poll(() => windowOf(next)).toMatchObject({ bounds: app, isVisible: true });
  // Windows gives it no edges, so the page does.
  await drag(restored, { x: app.width - 3, y: app.height - 3 }, 60, -40);
  await expect.poll(() => windowOf(next)).toMatchObject({ bounds: { ...app, width: 420, height: 524 } });

  // Every answer has a token of its own. The pages' own requests may have come in between.
  await expect.poll(() => shareToken(service, [next.page, restored]), START_WAIT).toBe(true);

  await signOut(next.page);
  await signInPage(next.page).waitFor();
  await expect.poll(() => windowOf(next)).toBeUndefined();
  await expect.poll(() => readFile(join(next.userData, "app-windows.json"), "utf8")).toBe("[]");
});
