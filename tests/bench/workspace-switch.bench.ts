/*
 * Times the switch from one workspace to another, in a client with many chats and one with few.
 * Preparation visits each workspace and scrolls its list to the end, so that the runs meet lists
 * that were loaded before. A run takes the next workspace in a fixed round, arms a click listener
 * in the page, picks the workspace from the menu and reads the time once a chat of that workspace
 * has been painted.
 */
import type { Page } from "playwright-core";
import type { ServiceStandIn } from "@/stand-ins/service/service";
import { chatRow } from "@/tests/harness/chat-list";
import { signedInWindow } from "@/tests/harness/signed-in";
import { until } from "@/tests/harness/until";
import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";
import { withSignedInClient } from "./with-signed-in-client";

const WORKSPACES = 10;

type Place = Readonly<{ name: string; chats: readonly string[] }>;
type Switcher = Readonly<{ page: Page; next(): Place }>;

/** From the pick in the account menu to the painted list, with 5,000 chats in ten workspaces beside 250. */
export function measure(folder: string): Promise<Figure[]> {
  return withWorkspaces(folder, 5_000, (large) =>
    withWorkspaces(folder, 250, (small) =>
      compareInTurns({ large, small, unit: "ms", warmUps: WORKSPACES, runs: 2 * WORKSPACES, run: pickNext }),
    ),
  );
}

function withWorkspaces<Result>(folder: string, count: number, use: (switcher: Switcher) => Promise<Result>) {
  const seed = ({ chat }: ServiceStandIn) =>
    Array.from({ length: WORKSPACES }, (_, index): Place => {
      const name = `Studio ${index + 1}`;
      const workspace = chat.createWorkspace({ name }).id;
      // The count is for all workspaces together: 5,000 makes 500 chats in each, 250 makes 25.
      return { name, chats: chat.seedThreads({ count: count / WORKSPACES, workspace }) };
    });
  return withSignedInClient(folder, seed, async (page, _service, places) => {
    let picked = 0;
    // Goes round without end: the tenth pick gets index 9, the eleventh 10 % 10 = 0. The
    // preparation ends in the last workspace, so the first run, at index 0, is a real switch too.
    const next = () => places[picked++ % WORKSPACES] as Place;
    // The list comes a page at a time.
    for (const place of places) {
      await pick(page, place);
      await until(async () => {
        await page
          .locator("nav:has([data-thread-id])")
          .evaluate((list) => list.scrollTo(0, list.scrollHeight));
        // The last seeded chat must come into view. Until then each try scrolls again, as the list
        // grows with what has loaded.
        return chatRow(page, place.chats.at(-1) ?? "").isVisible();
      });
    }
    return use({ page, next });
  });
}

async function pickNext({ page, next }: Switcher) {
  const place = next();
  const watch = await page.evaluateHandle(watchPick, place.chats[0] ?? "");
  await pick(page, place);
  await page.waitForFunction(({ ms }) => ms > 0, watch);
  const { ms } = await watch.jsonValue();
  // The workspace's chat with the assistant opens beside the list.
  await page.waitForTimeout(500);
  return { "workspace-switch": ms };
}

async function pick(page: Page, { name }: Place) {
  await signedInWindow(page).click();
  await page.getByRole("menuitemradio").getByText(name, { exact: true }).click();
  await page.getByRole("menu").waitFor({ state: "detached" });
}

/** Runs in the page. */
function watchPick(chat: string) {
  const watch = { ms: 0 };
  function onClick({ target, timeStamp }: Event) {
    // The press that opens the account menu comes first and must not count. That is why the
    // listener removes itself at the right click instead of being added with `once`.
    if (!(target as Element).closest("[role=menuitemradio]")) return;
    removeEventListener("click", onClick, true);
    requestAnimationFrame(function look() {
      if (!document.querySelector(`nav [data-thread-id="${chat}"]`)) return requestAnimationFrame(look);
      // A message from a frame's callback is taken up as soon as that frame is painted.
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = () => {
        watch.ms = performance.now() - timeStamp;
      };
      port2.postMessage(null);
    });
  }
  addEventListener("click", onClick, true);
  return watch;
}
