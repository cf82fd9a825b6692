import type { Page } from "playwright-core";
import type { ServiceStandIn } from "@/stand-ins/service/service";
import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";
import { median } from "./median";
import { withSignedInClient } from "./with-signed-in-client";

/** Titles that both accounts have. Each digit of them finds another chat first. */
const TYPED = ["249", "137", "58", "206", "91"];
/** No multiple of a frame, so that the keys fall on all of its moments. */
const KEY_EVERY_MS = 43;

/**
 * From a key to its painted results, with 5,000 chats beside 250: of a letter in the open menu, and of the chord that
 * opens it. Both include the wait for a frame, up to 17 ms.
 */
export function measure(folder: string): Promise<Figure[]> {
  return withMenu(folder, 5_000, (large) =>
    withMenu(folder, 250, (small) =>
      compareInTurns({ large, small, unit: "ms", warmUps: 2, runs: 9, run: timeKeys }),
    ),
  );
}

function withMenu<Result>(folder: string, count: number, use: (page: Page) => Promise<Result>) {
  const seed = ({ chat }: ServiceStandIn) => chat.seedThreads({ count });
  return withSignedInClient(folder, seed, async (page) => {
    // The list comes a page at a time.
    await page.keyboard.press("Meta+k");
    await page.keyboard.type(`Topic ${count}`);
    await firstResult(page).getByText(`Topic ${count}`, { exact: true }).waitFor();
    await page.keyboard.press("Meta+k");
    await firstResult(page).waitFor({ state: "detached" });
    return use(page);
  });
}

const firstResult = (page: Page) => page.locator("[role=dialog] [role=option]").first();

async function timeKeys(page: Page) {
  const watch = await page.evaluateHandle(watchResults);
  await page.keyboard.press("Meta+k");
  await firstResult(page).waitFor();
  for (const digits of TYPED) {
    for (const digit of digits) {
      await page.waitForTimeout(KEY_EVERY_MS);
      await page.keyboard.press(digit);
    }
    await firstResult(page).getByText(`Topic ${digits}`, { exact: true }).waitFor();
    await page.keyboard.press("Escape");
  }
  await page.keyboard.press("Meta+k");
  await firstResult(page).waitFor({ state: "detached" });
  const { opening, letters } = await watch.evaluate(({ times, stop }) => {
    stop.abort();
    return times;
  });
  if (letters.length !== TYPED.join("").length || opening.length !== 1)
    throw new Error("The menu didn't show the results of every key");
  return { "command-menu": median(letters), "command-menu-open": median(opening) };
}

/** Runs in the page. */
function watchResults() {
  const times = { opening: [] as number[], letters: [] as number[] };
  const stop = new AbortController();
  const firstTitle = () => document.querySelector("[role=dialog] [role=option]")?.textContent;

  function onKey({ key, timeStamp, metaKey }: KeyboardEvent) {
    const isLetter = /^\d$/.test(key);
    if (!isLetter && !(metaKey && key === "k" && !firstTitle())) return;
    const list = isLetter ? times.letters : times.opening;
    const shows = () => {
      const field = document.querySelector<HTMLInputElement>("[role=dialog] input");
      return isLetter ? firstTitle() === `Topic ${field?.value}` : firstTitle() !== undefined;
    };
    requestAnimationFrame(function look() {
      if (!shows()) return requestAnimationFrame(look);
      // A message from a frame's callback is taken up as soon as that frame is painted.
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = () => list.push(performance.now() - timeStamp);
      port2.postMessage(null);
    });
  }
  addEventListener("keydown", onKey, { capture: true, signal: stop.signal });
  return { times, stop };
}
