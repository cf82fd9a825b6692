import type { Page } from "playwright-core";
import type { ServiceStandIn } from "@/stand-ins/service/service";
import { openChat } from "@/tests/harness/conversation";
import { button } from "@/tests/harness/signed-in";
import type { Figure } from "./figure";
import { median } from "./median";
import { withSignedInClient } from "./with-signed-in-client";

/** A multiple of three, so that each way to open meets each kind of app equally often. */
const RUNS = 6;

type Run = Readonly<Record<"cold" | "prepared" | "retained", number>>;

/**
 * From the click on a tile to the app in its place: `app-open-prepared` for an app that loaded while the pointer rested
 * on its tile, and `app-open-retained` for one that was open before, both beside one that nothing has loaded yet.
 */
export function measure(folder: string): Promise<Figure[]> {
  const seed = ({ chat }: ServiceStandIn) => {
    const thread = chat.createThread({ kind: "private", title: "Many apps" });
    return { thread, apps: chat.addApps({ thread, count: 2 * RUNS + 1 }) };
  };
  return withSignedInClient(folder, seed, async (page, _service, { thread, apps: [first = "", ...apps] }) => {
    await openChat(page, thread);
    // The first one also starts the browser in which the desktop's stand-in runs apps.
    await open(page, first);
    const runs: Run[] = [];
    while (apps.length > 0) runs.push(await openThrice(page, apps.splice(0, 2)));

    const medianOf = (way: keyof Run) => median(runs.map((run) => run[way]));
    return (["prepared", "retained"] as const).map((way) => ({
      name: `app-open-${way}`,
      unit: "ms",
      value: medianOf(way),
      baseline: medianOf("cold"),
    }));
  });
}

async function openThrice(page: Page, [one = "", other = ""]: readonly string[]): Promise<Run> {
  const cold = await open(page, one);
  await tileOf(page, other).hover();
  // Long enough for a load, on however slow a machine.
  await page.waitForTimeout(2 * cold);
  // The page keeps one app ahead, so the first is now the host's alone.
  const prepared = await open(page, other);
  return { cold, prepared, retained: await open(page, one) };
}

/** In ms. Closes the app again. */
async function open(page: Page, appId: string): Promise<number> {
  // The tile that comes to lie under the pointer would be prepared.
  await page.mouse.move(0, 0);
  const tile = tileOf(page, appId);
  await tile.scrollIntoViewIfNeeded();
  await tile.locator("[data-ready]").waitFor({ state: "attached" });
  const ms = await tile.evaluate(async (element: HTMLElement) => {
    const start = performance.now();
    element.click();
    while (!document.querySelector("[data-covered]")) await new Promise(requestAnimationFrame);
    return performance.now() - start;
  });
  await button(page, "Close").click();
  await tile.and(page.locator(":not([inert] *)")).waitFor();
  return ms;
}

const tileOf = (page: Page, appId: string) => page.locator(`li[data-id="${appId}"] button`);
