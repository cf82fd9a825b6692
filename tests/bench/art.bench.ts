import type { Page } from "playwright-core";
import { desktopCallbackScheme } from "@/packages/desktop-contract/provider-sign-in";
import { reduce, signedInWindow, signInByPhone, signInPage } from "@/tests/harness/signed-in";
import type { System } from "@/tests/harness/system";
import { compressedSize } from "./compressed-size";
import type { Figure } from "./figure";
import { usedHeap } from "./used-heap";
import { withClient } from "./with-client";

const OPENINGS = 10;
const SETTLED_MS = 1500;

/**
 * What the client's own pictures cost, drawn in software: the page's heap after ten openings of an invitation beside
 * that after the first, the WebGL contexts that then live beside those of an open one, and the compressed files that
 * the sign-in page's lens, the glass of an invitation and the assistant's orb load, each beside all that the page has
 * loaded without it.
 */
export function measure(folder: string): Promise<Figure[]> {
  const run = { folder, seed: () => {}, environment: { VESK_SOFTWARE_GPU: "1" } };
  return withClient(run, async (page, { chat }, _seeded, system) => {
    const network = await page.context().newCDPSession(page);
    await network.send("Network.enable");
    const reloadWithout = async (...scripts: readonly string[]) => {
      await network.send("Network.setBlockedURLs", { urls: scripts.map((name) => `*/assets/${name}-*`) });
      await page.reload();
    };
    const weigh = async (name: string, show: () => Promise<void>): Promise<Figure> => {
      const before = await loadedFiles(page);
      await show();
      const added = (await loadedFiles(page)).filter((file) => !before.includes(file));
      const [value, baseline] = [await compressedSize(folder, added), await compressedSize(folder, before)];
      return { name, unit: "kB", value, baseline };
    };

    await reloadWithout("intro-hero");
    const intro = await weigh("art-bytes-intro", async () => {
      await reloadWithout();
      await signInPage(page).waitFor();
    });
    await signInByPhone(page);
    await signedInWindow(page).waitFor();

    // Soap bubbles, for which every open chat prepares, share a library with the orb and the foil.
    await reloadWithout("bubble-bursts");
    await reduce(page, "motion", "transparency");
    chat.setAssistant({ answers: true, holdsAt: "thinking" });
    chat.write({ thread: chat.world.threads.main, text: "Think" });
    const orb = await weigh("art-bytes-orb", async () => {
      await reduce(page, "transparency");
      await page.locator("canvas[data-live]").first().waitFor();
    });
    chat.setAssistant({ answers: false, holdsAt: null });

    await reloadWithout("bubble-bursts");
    await openInvitation(page, system);
    const glass = await weigh("art-bytes-glass", async () => {
      await reduce(page);
      await glassOf(page).waitFor();
    });

    await reloadWithout();
    return [...(await measureOpenings(page, system)), intro, glass, orb];
  });
}

async function measureOpenings(page: Page, system: System): Promise<Figure[]> {
  const heaps: number[] = [];
  let openContexts = Number.NaN;
  for (let number = 1; number <= OPENINGS; number++) {
    await openInvitation(page, system);
    await glassOf(page).waitFor();
    await page.waitForTimeout(SETTLED_MS);
    openContexts = await countContexts(page);
    await page.keyboard.press("Escape");
    await invitation(page).waitFor({ state: "detached" });
    heaps.push(await usedHeap(page));
  }
  const [firstHeap = Number.NaN] = heaps;
  return [
    { name: "art-memory", unit: "MB", value: heaps.at(-1) ?? Number.NaN, baseline: firstHeap },
    { name: "art-contexts", unit: "contexts", value: await countContexts(page), baseline: openContexts },
  ];
}

const invitation = (page: Page) => page.getByRole("dialog", { name: "Invite friends to Vesk" });
const glassOf = (page: Page) => invitation(page).locator("figure canvas").first();

async function openInvitation(page: Page, system: System): Promise<void> {
  await signedInWindow(page).waitFor();
  await system.openLink(`${desktopCallbackScheme}://my-invites`);
  await invitation(page).waitFor();
}

/** Resolves once the page has asked for nothing more for a while. */
async function loadedFiles(page: Page): Promise<readonly string[]> {
  const read = () =>
    page.evaluate(() => {
      const resources = performance.getEntriesByType("resource") as PerformanceResourceTiming[];
      const paths = resources
        .filter(({ responseStatus }) => responseStatus === 200)
        .map(({ name }) => new URL(name).pathname);
      return [...new Set(paths)].filter((path) => path.startsWith("/assets/"));
    });
  let files = await read();
  while (true) {
    await page.waitForTimeout(SETTLED_MS);
    const now = await read();
    if (now.length === files.length) return files;
    files = now;
  }
}

/** Those that can still draw, wherever the page holds them. */
async function countContexts(page: Page): Promise<number> {
  const session = await page.context().newCDPSession(page);
  const { result: prototype } = await session.send("Runtime.evaluate", {
    expression: "WebGL2RenderingContext.prototype",
  });
  const { objects } = await session.send("Runtime.queryObjects", {
    prototypeObjectId: prototype.objectId ?? "",
  });
  const { result } = await session.send("Runtime.callFunctionOn", {
    objectId: objects.objectId ?? "",
    functionDeclaration: "function () { return this.filter((context) => !context.isContextLost()).length; }",
    returnByValue: true,
  });
  await session.detach();
  return result.value;
}
