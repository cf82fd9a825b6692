import type { Page } from "playwright-core";
import type { ServiceStandIn } from "@/stand-ins/service/service";
import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";
import { watchFrames } from "./watch-frames";
import { withSignedInClient } from "./with-signed-in-client";

/**
 * With 5,000 chats of which 500 are archived, beside 50 of which half are, which fill a screen as well: from the chord to the painted first section of
 * the settings, from a press on the archived chats right after that to their painted rows, and the longest frame until
 * all sections are drawn.
 */
export function measure(folder: string): Promise<Figure[]> {
  return withSettings(folder, { count: 5_000, archived: 500 }, (large) =>
    withSettings(folder, { count: 50, archived: 25 }, (small) =>
      compareInTurns({ large, small, unit: "ms", warmUps: 2, runs: 15, run: openSettings }),
    ),
  );
}

function withSettings<Result>(
  folder: string,
  chats: Readonly<{ count: number; archived: number }>,
  use: (page: Page) => Promise<Result>,
) {
  const seed = ({ chat }: ServiceStandIn) => chat.seedThreads(chats);
  return withSignedInClient(folder, seed, async (page) => {
    // The list comes a page at a time, and the world has one archived chat of its own.
    await page.keyboard.press("Meta+,");
    await page.getByRole("button", { name: `Archived chats ${chats.archived + 1}` }).waitFor();
    await closeSettings(page);
    return use(page);
  });
}

async function openSettings(page: Page) {
  const frames = await page.evaluateHandle(watchFrames, 0);
  const times = await page.evaluateHandle(watchSections);
  await page.keyboard.press("Meta+,");
  await page.waitForFunction(({ archivedMs }) => archivedMs > 0, times);
  await page.waitForTimeout(500);
  const { openMs, archivedMs } = await times.jsonValue();
  const longestMs = await frames.evaluate(({ longestMs }) => longestMs);
  await closeSettings(page);
  return { "settings-open": openMs, "settings-archived": archivedMs, "settings-open-frame": longestMs };
}

async function closeSettings(page: Page) {
  await page.keyboard.press("Escape");
  await page.getByRole("dialog", { name: "Settings" }).waitFor({ state: "detached" });
  await page.waitForTimeout(200);
}

/** Runs in the page. */
function watchSections() {
  const times = { openMs: 0, archivedMs: 0 };
  const shown = (selector: string) =>
    [...document.querySelectorAll<HTMLElement>(`[role=dialog] ${selector}`)].find((each) =>
      each.checkVisibility(),
    );
  const painted = async (isShown: () => unknown) => {
    while (!isShown()) await new Promise(requestAnimationFrame);
    // Such a message is taken up as soon as the frame is painted.
    const { port1, port2 } = new MessageChannel();
    await new Promise((resolve) => {
      port1.onmessage = resolve;
      port2.postMessage(null);
    });
    return performance.now();
  };

  const onKey = async ({ timeStamp }: Event) => {
    times.openMs = (await painted(() => shown("h2")?.textContent === "General")) - timeStamp;
    const pressed = performance.now();
    [...document.querySelectorAll("nav button")]
      .find((each) => each.textContent.startsWith("Archived chats"))
      ?.dispatchEvent(new MouseEvent("click", { bubbles: true }));
    times.archivedMs = (await painted(() => shown("li img, li [aria-hidden]"))) - pressed;
  };
  addEventListener("keydown", onKey, { capture: true, once: true });
  return times;
}
