/*
 * Measures how smoothly the chat list moves while new messages keep reordering it. Two clients
 * stay open side by side, a large and a small one, and are put into the same layout before their
 * runs are compared. A run goes back to the top, starts watching frames, scrolls by a fixed step a
 * frame while a timer writes messages, and reads the longest frame. It ends by proving that the
 * list still takes in news, so a dead list can't pass for a quick one.
 */
import type { Page } from "playwright-core";
import type { ServiceStandIn } from "@/stand-ins/service/service";
import { chatRow } from "@/tests/harness/chat-list";
import { listMessages } from "@/tests/harness/messages";
import type { System } from "@/tests/harness/system";
import { until } from "@/tests/harness/until";
import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";
import { watchFrames } from "./watch-frames";
import { withSignedInClient } from "./with-signed-in-client";

const MESSAGE_EVERY_MS = 100;
const FRAMES_A_RUN = 120;
/** A hard fling. */
const FLING_PX_A_FRAME = 100;
/** A prime, so that steps of this length reach every chat. */
const STRIDE = 7_919;
const FOLDERS = 10;
const LEAST_ROW_PX = 60;

type List = Readonly<{
  page: Page;
  system: System;
  service: ServiceStandIn;
  ids: readonly string[];
  writeNext(): void;
}>;

/**
 * The order counts: `folders` doesn't set a grouping itself, so it runs with the sections that the
 * entry before it stored in the page.
 */
const LAYOUTS: Readonly<Record<string, (list: List) => Promise<unknown>>> = {
  flat: ({ page }) => groupByType(page, false),
  sections: ({ page }) => groupByType(page, true),
  async folders({ page, service, ids }) {
    // Each folder gets a fiftieth of the chats, so ten hold a fifth of them: 100 each for 5,000
    // chats, 5 each for 250.
    const size = ids.length / 50;
    for (let index = 0; index < FOLDERS; index++) {
      const thread_ids = ids.slice(index * size, (index + 1) * size);
      service.chatFilters.addFolder({ name: `Folder ${index + 1}`, thread_ids });
    }
    await page.getByRole("button", { name: "Folder 1", exact: true }).waitFor();
  },
};

/**
 * The longest frame of the whole client while ten messages a second lift chats of 5,000, beside the same with 250:
 * the median run's. `list-scroll` flings the list, `list-sweep` crosses all of it in two seconds as its scrollbar
 * would, and `list-rest` stays at its top, where rows glide. `list-scroll-messages` is a fling with 500 chats of the
 * computer's own Messages behind the inbox, beside one without.
 */
export async function measure(folder: string): Promise<Figure[]> {
  return [...(await measureLayouts(folder)), ...(await measureMessages(folder))];
}

function measureLayouts(folder: string): Promise<Figure[]> {
  return withList(folder, 5_000, (large) =>
    withList(folder, 250, async (small) => {
      const figures: Figure[] = [];
      for (const [layout, choose] of Object.entries(LAYOUTS)) {
        for (const list of [large, small]) {
          await choose(list);
          await untilAllListed(list);
        }
        const run = async (list: List) => ({
          [`list-scroll-${layout}`]: await longestFrame(list, FLING_PX_A_FRAME),
          [`list-sweep-${layout}`]: await longestFrame(list, (await heightOf(list.page)) / FRAMES_A_RUN),
          [`list-rest-${layout}`]: await longestFrame(list, 0),
        });
        figures.push(...(await compareInTurns({ large, small, unit: "ms", warmUps: 0, runs: 3, run })));
      }
      return figures;
    }),
  );
}

function measureMessages(folder: string): Promise<Figure[]> {
  return withList(folder, 250, (large) =>
    withList(folder, 250, async (small) => {
      // Both clients have 250 chats of the service, and only the large one gets these on top.
      await large.system.addMessagesChats(500);
      await listMessages(large.page, large.system);
      await Promise.all([large, small].map(untilAllListed));
      const run = async (list: List) => ({
        "list-scroll-messages": await longestFrame(list, FLING_PX_A_FRAME),
      });
      return compareInTurns({ large, small, unit: "ms", warmUps: 1, runs: 7, run });
    }),
  );
}

function withList<Result>(folder: string, count: number, use: (list: List) => Promise<Result>) {
  const seed = ({ chat }: ServiceStandIn) => chat.seedThreads({ count });
  return withSignedInClient(folder, seed, (page, service, ids, system) => {
    let written = 0;
    function writeNext() {
      // With 250 chats the first messages go to index 169, then 88, then 7. No chat comes up twice
      // before all have had a turn, because the count and the stride share no factor.
      const thread = ids[(++written * STRIDE) % count] ?? "";
      service.chat.write({ thread, text: `News ${written}` });
    }
    return use({ page, system, service, ids, writeNext });
  });
}

async function groupByType(page: Page, groupDirect: boolean) {
  const layout = JSON.stringify({ show: "all", groupDirect });
  // The choice is stored first and the page then reloaded, so that it starts with it. It stays
  // stored for later layouts.
  await page.evaluate((text) => localStorage.setItem("duvo.chat-list-layout", text), layout);
  await page.reload();
  await scrollerOf(page).waitFor();
  if (groupDirect) await scrollerOf(page).getByRole("heading").first().waitFor();
}

const scrollerOf = (page: Page) => page.locator("nav:has([data-thread-id])");
const heightOf = (page: Page) => scrollerOf(page).evaluate(({ scrollHeight }) => scrollHeight);
/**
 * The list counts as complete once it is taller than 60 px for each chat, so 250 chats need more
 * than 15,000 px.
 */
const untilAllListed = ({ page, ids }: List) =>
  until(async () => (await heightOf(page)) > ids.length * LEAST_ROW_PX);

async function longestFrame(list: List, pxAFrame: number): Promise<number> {
  const { page, writeNext } = list;
  const scroller = await scrollerOf(page).elementHandle();
  if (!scroller) throw new Error("There is no list");
  // Every run starts from the top, and ten frames pass so that the work of getting there falls
  // before the watching.
  await scroller.evaluate(async (element) => {
    element.scrollTop = 0;
    for (let frame = 0; frame < 10; frame++) await new Promise(requestAnimationFrame);
  });

  const frames = await page.evaluateHandle(watchFrames, 0);
  const writing = setInterval(writeNext, MESSAGE_EVERY_MS);
  try {
    await scroller.evaluate(
      async (element, { count, step }) => {
        // One step for each frame makes 120 steps, so a fling covers up to 12,000 px. A step of 0
        // leaves the list where it is and only lets the frames pass.
        for (let frame = 0; frame < count; frame++) {
          element.scrollBy(0, step);
          await new Promise(requestAnimationFrame);
        }
      },
      { count: FRAMES_A_RUN, step: pxAFrame },
    );
  } finally {
    // The timer must stop even if scrolling fails, or it would go on writing into the next
    // measurement.
    clearInterval(writing);
  }
  // The figure is read before the check below, whose own message and scrolling would otherwise
  // count.
  const longest = await frames.evaluate(({ longestMs }) => longestMs);
  await checkThatItFollows(list);
  return longest;
}

/** A list that had stopped listening would be fast too. */
async function checkThatItFollows({ page, service }: List) {
  const thread = service.chat.world.threads.main;
  // The time in the text sets it apart from those of earlier checks, which wrote to the same chat.
  const text = `Still there at ${Date.now()}`;
  service.chat.write({ thread, text });
  await scrollerOf(page).evaluate((element) => element.scrollTo(0, 0));
  await chatRow(page, thread).getByText(text).waitFor();
}
