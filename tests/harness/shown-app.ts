import { join } from "node:path";
import type { Locator, Page } from "playwright-core";
import { attachBrowser } from "./browser";
import type { System } from "./system";
import { until } from "./until";

/** An app of the assistant's that shows over a page of the client. */
export type ShownApp = Readonly<{
  /** To look into. What the person does there goes through the client: `click`, or the keyboard of the window's page. */
  page: Page;
  click(target: Locator): Promise<void>;
}>;

type Needs = Readonly<{ system: System; userData: string; pages(): Page[] }>;

/** Apps have a browser of their own, which starts with the first of them. */
export const appsProfile = (userData: string) => join(userData, "Partitions", "vesk-apps");

/** Waits until the app shows. */
export async function findShownApp(id: string, { system, userData, pages }: Needs): Promise<ShownApp> {
  const findView = () =>
    until(async () => {
      const views = await system.views();
      return views.find(
        ({ address, isShown }) => isShown && new URL(address).pathname.split("/").includes(id),
      );
    });
  const { targetId } = await findView();
  const browser = await attachBrowser(appsProfile(userData));
  const page = await until(() => findPage(browser.pages(), targetId));
  // While it loads, the client hides it under a style sheet, and no click arrives.
  await until(() => page.evaluate(() => getComputedStyle(document.documentElement).opacity === "1"));
  return {
    page,
    async click(target) {
      await target.scrollIntoViewIfNeeded();
      const [view, box] = await Promise.all([findView(), target.boundingBox()]);
      const window = pages().find((each) => each.url() === view.window);
      if (!window || !view.place || !box) throw new Error("There is nothing to click");
      const { x, y, scale } = view.place;
      const point = [x + (box.x + box.width / 2) / scale, y + (box.y + box.height / 2) / scale] as const;
      // A dialog that has just closed may still be on its way out.
      await until(() =>
        window.evaluate((at) => document.elementFromPoint(...at)?.localName === "desktop-views", point),
      );
      await window.mouse.click(...point);
    },
  };
}

async function findPage(pages: readonly Page[], targetId: string): Promise<Page | undefined> {
  for (const page of pages) {
    const session = await page.context().newCDPSession(page);
    const { targetInfo } = await session.send("Target.getTargetInfo");
    await session.detach();
    if (targetInfo.targetId === targetId) return page;
  }
  return undefined;
}
