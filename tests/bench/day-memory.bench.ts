/*
 * Takes one signed-in client through the same tour of features ten times and notes the page's heap
 * after each round. The chats that the tour needs come from addThreads, whose result reaches the
 * steps as part of one shared Day. A step that opens a panel, dialog or call also closes it and
 * waits until it is gone, so the next one starts without it in the way. Memory that the rounds
 * don't give back shows as the distance between the first and the last reading.
 */
import type { Page } from "playwright-core";
import { SPECIMENS } from "@/stand-ins/service/cards/specimens";
import type { ServiceStandIn } from "@/stand-ins/service/service";
import { openChat } from "@/tests/harness/conversation";
import { button, signedInWindow } from "@/tests/harness/signed-in";
import type { System } from "@/tests/harness/system";
import { until } from "@/tests/harness/until";
import type { Figure } from "./figure";
import { usedHeap } from "./used-heap";
import { callWith } from "./with-group-call";
import { withSignedInClient } from "./with-signed-in-client";

const ROUNDS = 10;

type Day = Readonly<{ page: Page; service: ServiceStandIn; system: System; threads: Threads }>;
type Threads = ReturnType<typeof addThreads>;

/** The page's heap after ten rounds through all features, beside that after the first, which has loaded them. */
export function measure(folder: string): Promise<Figure[]> {
  return withSignedInClient(folder, addThreads, async (page, service, threads, system) => {
    const heaps: number[] = [];
    for (let round = 0; round < ROUNDS; round++) {
      // The steps share one page and its keyboard focus, so each must have finished before the
      // next begins.
      for (const use of FEATURES) await use({ page, service, system, threads });
      heaps.push(await usedHeap(page));
    }
    // With ten rounds these are the readings at index 0 and index 9. NaN would stand only for an
    // empty list, which can't occur while ROUNDS is at least 1.
    const [baseline = Number.NaN] = heaps;
    return [{ name: "day-memory", unit: "MB", value: heaps.at(-1) ?? Number.NaN, baseline }];
  });
}

function addThreads({ chat }: ServiceStandIn) {
  const cards = chat.createThread({ kind: "private", title: "Cards" });
  // Answers are on just for these writes, one for each key of SPECIMENS, and off again before the
  // function returns.
  chat.setAssistant({ answers: true });
  for (const family of Object.keys(SPECIMENS)) chat.write({ thread: cards, text: `card ${family}` });
  chat.setAssistant({ answers: false });
  return { cards, calls: chat.createThread({ kind: "group", title: "Calls", people: ["theo"] }) };
}

const FEATURES: readonly ((day: Day) => Promise<void>)[] = [
  readChats,
  readDetails,
  lookThroughSettings,
  openVault,
  openApp,
  call,
  searchEverything,
  capture,
];

async function readChats({ page, service, threads }: Day): Promise<void> {
  const { main, lisbon, maya, bookClub } = service.chat.world.threads;
  for (const thread of [main, lisbon, maya, bookClub, threads.cards]) await openChat(page, thread);
}

async function readDetails({ page, service }: Day): Promise<void> {
  await openChat(page, service.chat.world.threads.lisbon);
  const details = page.locator("main [role=complementary]");
  // This field tells whether the details are there: the same header button opens and closes them,
  // so a second click before the field shows could not be told from the first.
  const proactivity = details.getByRole("combobox", { name: "Proactivity" });
  await page.locator("header h1 button").click();
  await proactivity.waitFor();
  await page.locator("header h1 button").click();
  await proactivity.waitFor({ state: "detached" });
}

async function lookThroughSettings({ page }: Day): Promise<void> {
  await page.keyboard.press("Meta+,");
  const sections = page.getByRole("navigation", { name: "Settings sections" }).getByRole("button");
  // The call to `all()` below takes the buttons present at that moment and doesn't wait, so one
  // must have appeared first.
  await sections.first().waitFor();
  // The two entries left out would lead away from the settings and end the loop early.
  for (const section of await sections.filter({ hasNotText: /Back to app|Sign out/ }).all())
    await section.click();
  await page.keyboard.press("Escape");
  await page.getByRole("dialog", { name: "Settings" }).waitFor({ state: "detached" });
}

async function openVault({ page, system }: Day): Promise<void> {
  await signedInWindow(page).click();
  await page.getByRole("menuitem", { name: "Vault" }).click();
  await button(page, "Unlock").click();
  await system.answerSheet("confirm");
  await page.getByRole("dialog").getByRole("button", { name: "Tax office" }).click();
  await button(page, "Back").click();
  await button(page, "Back to app").click();
  await page.getByRole("dialog", { name: "Vault" }).waitFor({ state: "detached" });
}

async function openApp({ page, service }: Day): Promise<void> {
  const { threads, apps } = service.chat.world;
  await openChat(page, threads.apps);
  await page.locator(`li[data-id="${apps.packing}"] button`).first().click();
  // Being in the document is enough here; without a state, `waitFor` would also ask for the
  // element to be visible.
  await page.locator("[data-covered]").first().waitFor({ state: "attached" });
  await button(page, "Close").click();
  await page.locator("[data-covered]").first().waitFor({ state: "detached" });
}

async function call({ page, service, threads }: Day): Promise<void> {
  await openChat(page, threads.calls);
  await callWith(2, page, service);
  await page.locator("main").getByRole("button", { name: "Leave call", exact: true }).click();
  service.calls.end();
  await page.locator("main video").first().waitFor({ state: "detached" });
}

async function searchEverything({ page }: Day): Promise<void> {
  const menu = page.getByRole("dialog", { name: "Command menu" });
  await page.keyboard.press("Meta+k");
  await page.keyboard.type("noodle place");
  await menu.getByText("The noodle place has reopened").first().waitFor();
  // The shortcut that opened the menu also closes it. It comes after the found message is shown,
  // so each round includes a finished search.
  await page.keyboard.press("Meta+k");
  await menu.waitFor({ state: "detached" });
}

async function capture({ page, system }: Day): Promise<void> {
  await system.pressGlobalShortcut("Alt+W");
  // The panel is a page of its own in the same browser context, so it is looked up by its address
  // until it exists.
  const panel = await until(() =>
    page
      .context()
      .pages()
      .find((each) => each.url().endsWith("/capture")),
  );
  await panel.locator("textarea:focus").waitFor();
  await panel.keyboard.press("Escape");
  // The comparison with `false` matters: while there is no second window the value is undefined,
  // and the wait goes on.
  await until(async () => (await system.windows())[1]?.isVisible === false);
}
