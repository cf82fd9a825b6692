import type { Page } from "playwright-core";
import type { ServiceStandIn } from "@/stand-ins/service/service";
import { signedInWindow } from "@/tests/harness/signed-in";
import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";
import { withSignedInClient } from "./with-signed-in-client";

/**
 * From the chord that opens the widgets' page for the first time until it shows every widget by its name, with 400 chats
 * that have one each, beside 20.
 */
export function measure(folder: string): Promise<Figure[]> {
  return withWidgets(folder, 400, (large) =>
    withWidgets(folder, 20, (small) =>
      compareInTurns({
        large,
        small,
        unit: "ms",
        warmUps: 1,
        runs: 3,
        run: async (widgets) => ({ "widgets-open": await timeOpening(widgets) }),
      }),
    ),
  );
}

type Widgets = Readonly<{ page: Page; count: number }>;

function withWidgets<Result>(folder: string, count: number, use: (widgets: Widgets) => Promise<Result>) {
  const seed = ({ chat }: ServiceStandIn) => {
    const others = count - Object.keys(chat.world.apps).length;
    for (let index = 0; index < others; index++) {
      const thread = chat.createThread({ kind: "private", title: `Chat ${index + 1}` });
      chat.addApps({ thread, count: 1 });
    }
  };
  return withSignedInClient(folder, seed, (page) => use({ page, count }));
}

async function timeOpening({ page, count }: Widgets): Promise<number> {
  // A new page knows no app yet.
  await page.reload();
  await signedInWindow(page).waitFor();
  const opening = await page.evaluateHandle(watchOpening, count);
  await page.keyboard.press("Meta+Shift+W");
  const ms = await opening.evaluate((watch) => watch.ms);
  await page.keyboard.press("Meta+Shift+W");
  return ms;
}

/** Runs in the page, where looking costs next to nothing: the driver takes seconds to find hundreds of tiles by their roles. */
function watchOpening(count: number) {
  const tiles = "ul[aria-label=Widgets] > li";
  const isShown = () =>
    document.querySelectorAll(tiles).length === count &&
    !document.querySelector(`${tiles} [aria-label="Ready soon"]`);
  const ms = new Promise<number>((resolve) => {
    const onKey = async ({ timeStamp }: KeyboardEvent) => {
      while (!isShown()) await new Promise(requestAnimationFrame);
      resolve(performance.now() - timeStamp);
    };
    addEventListener("keydown", onKey, { capture: true, once: true });
  });
  return { ms };
}
