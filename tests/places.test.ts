// PLACES_SEED=17 walks with that seed instead, and PLACES_STEPS=2000 for longer.
import { setTimeout as wait } from "node:timers/promises";
import { expect, test } from "vitest";
import { desktopCallbackScheme } from "@/packages/desktop-contract/provider-sign-in";
import { type MessageRecord, textOf } from "@/stand-ins/service/chat/records";
import { createDice } from "@/tests/chat/random-use/dice";
import { chatRow } from "./harness/chat-list";
import { openChat, untilOpen } from "./harness/conversation";
import { chatOf } from "./harness/session";
import { startSignedIn } from "./harness/signed-in";
import { until } from "./harness/until";

const SEED = Number(process.env.PLACES_SEED ?? 1);
const STEPS = Number(process.env.PLACES_STEPS ?? 150);
/** What each chat has from before, which everybody has read. */
const PASTS = { Amber: 0, Birch: 15, Cedar: 70, Daisy: 160 };
const REST_FRAMES = 12;
const TOLD_STEPS = 20;
const TO_THE_NEWEST = ["Scroll to the newest message", "Go to the latest messages"];
const ELSEWHERE = ["Back", "New messages"];

test("wherever one comes from and goes, a chat opens where its unread messages begin, and only what was in view counts as read", {
  timeout: 60_000 + STEPS * 2_000,
}, async () => {
  const dice = createDice(SEED);
  const { page, service, system } = await startSignedIn();
  const { chat } = service;
  const story: string[] = [];
  const titles = new Map<string, string>();
  const marks = new Map<string, string>();
  /** Messages that were in view, or that the person has passed on purpose. */
  const seen = new Set<string>();
  let view: readonly string[] = [];
  /** A message that was in the middle of the view when the person left its chat. */
  const left = new Map<string, string | undefined>();

  await page.exposeBinding("tellView", (_source, ids: string[]) => {
    view = ids;
    for (const id of ids) seen.add(id);
  });
  await page.addInitScript(tellWhatIsInView);
  await page.evaluate(tellWhatIsInView);
  for (const [title, count] of Object.entries(PASTS)) {
    const thread = chat.createThread({ kind: "group", title, people: ["maya", "ines"] });
    if (count > 0) chat.seedMessages({ thread, count });
    chat.setPreferences({ thread, is_pinned: true });
    titles.set(thread, title);
    marks.set(thread, markOf(thread));
  }

  const steps: readonly (readonly [weight: number, name: string, take: () => Promise<string | undefined>])[] =
    [
      [16, "others write", othersWrite],
      [12, "open", () => open((thread) => chatRow(page, thread).evaluate((row: HTMLElement) => row.click()))],
      [2, "open by ⌘K", () => open(openByName)],
      [2, "open by a link", () => open((thread) => openLink(thread))],
      [4, "go back", () => move("Meta+[")],
      [2, "go forward", () => move("Meta+]")],
      [2, "next unread", () => move("Alt+Shift+ArrowDown")],
      [4, "follow a link to a message", followLink],
      [12, "scroll", scroll],
      [4, "press the way back", pressWayBack],
      [1, "start anew", async () => open(() => page.reload(), await openThread())],
    ];
  const lots = steps.flatMap((step) => Array<typeof step>(step[0]).fill(step));

  for (let count = 1; count <= STEPS; count++) {
    const [, name, take] = dice.pickIfAny(lots) as (typeof steps)[number];
    story.push(`${count}. ${name}`);
    const what = await take();
    if (what) story.push(`${story.pop()}: ${what}`);
    await wait(dice.pick([0, 0, 50, 300]));
    await checkMarks();
  }
  for (const [thread, title] of titles) {
    await openChat(page, thread);
    const unread = async () => [chat.thread({ thread }).unread_count, (await known(thread)).unreadCount];
    for (let presses = 0; presses < 5 && (await unread()).some(Boolean); presses++) {
      await atRest();
      await pressWayBack();
    }
    const message = `Unread of ${title} after going to its end${tellStory()}`;
    await expect.poll(unread, { message }).toEqual([0, 0]);
  }

  function rangeOf(ids: readonly string[]): string {
    const shown = [...titles.keys()].flatMap((thread) =>
      chat.messages({ thread }).filter(({ id }) => ids.includes(id)),
    );
    return `“${shown.map(nameOf)[0]}” to “${shown.map(nameOf).at(-1)}”`;
  }

  function markOf(thread: string): string {
    return chat.thread({ thread }).last_read_message_id ?? "";
  }

  async function checkMarks(): Promise<void> {
    const now = [...titles.keys()].map((thread) => [thread, markOf(thread)] as const);
    // Whatever was in view before the service heard of it is told by then.
    await page.evaluate(() => new Promise(requestAnimationFrame));
    for (const [thread, mark] of now) {
      const before = marks.get(thread) ?? "";
      marks.set(thread, mark);
      const unseen = chat
        .messages({ thread })
        .filter(({ id }) => id > before && id <= mark && !seen.has(id))
        .map(({ id }) => id);
      if (unseen.length > 0)
        fail(`${titles.get(thread)} counts ${rangeOf(unseen)} as read, ${unseen.length} of which nobody saw`);
    }
  }

  function fail(what: string): never {
    throw new Error(what + tellStory());
  }

  function tellStory(): string {
    return `, with PLACES_SEED=${SEED} after\n${story.slice(-TOLD_STEPS).join("\n")}`;
  }

  function pickThread(): string {
    return dice.pickIfAny([...titles.keys()]) as string;
  }

  function openThread(): Promise<string> {
    return page.evaluate(() => location.pathname.split("/").at(-1) ?? "");
  }

  async function known(thread: string) {
    const engine = await chatOf(page);
    return engine.evaluate(({ threads }, id) => {
      const { unreadCount, lastReadMessageId, lastMessageId } = threads.peek(id) ?? {};
      return { unreadCount, lastReadMessageId, lastMessageId };
    }, thread);
  }

  /** In frames, since a busy page stands still in the middle of a move. */
  function atRest(): Promise<boolean> {
    return until(() => hasStoodStill(REST_FRAMES));
  }

  function hasStoodStill(frames: number): Promise<boolean> {
    return page.evaluate((least) => ((window as Telling).stillFrames ?? 0) >= least, frames);
  }

  async function othersWrite(): Promise<string> {
    const thread = pickThread();
    const count = dice.pick([1, 3, 10, 40, 130]);
    const first = chat.messages({ thread }).length + 1;
    for (let number = first; number < first + count; number++) {
      const more = dice.chance(0.2) ? ` ${"with more to say ".repeat(20)}` : "";
      chat.write({ thread, by: dice.pick(["maya", "ines"]), text: `#${number}${more}` });
    }
    return `${count} in ${titles.get(thread)}`;
  }

  /** Without a wish for a message. */
  async function open(enter: (thread: string) => Promise<unknown>, thread = pickThread()): Promise<string> {
    const title = titles.get(thread) ?? "another chat";
    const isThere = thread === (await openThread());
    const { unreadCount, lastReadMessageId = "", lastMessageId } = await known(thread);
    const messages = chat.messages({ thread });
    const newestId = messages.at(-1)?.id;
    await leave();
    await enter(thread);
    // A link takes a while to arrive, and would lead away again from what is opened meanwhile.
    await expect.poll(openThread).toBe(thread);
    if (!isThere && dice.chance(0.4)) return `${title}, in a hurry`;
    await untilOpen(page, thread);
    await atRest();
    // What comes only now is seen to come, and whoever is in the chat already may stay where they are.
    const place = left.get(thread);
    if (lastMessageId !== newestId || (isThere && (!place || view.includes(place)))) return title;
    const firstUnread = unreadCount ? messages.find(({ id }) => id > lastReadMessageId) : undefined;
    const wanted = messages.find(({ id }) => id === (firstUnread?.id ?? place));
    if (wanted && !view.includes(wanted.id)) {
      const why = firstUnread ? "is the first unread message" : "was in view before";
      fail(`${title} opens at ${rangeOf(view)}, while “${nameOf(wanted)}” ${why}`);
    }
    const before = view;
    if (dice.chance(0.3)) await wait(500);
    if (view !== before)
      fail(`${title} moves from ${rangeOf(before)} to ${rangeOf(view)} while somebody reads it`);
    return title;
  }

  async function leave(): Promise<void> {
    const thread = await openThread();
    const isStill = await hasStoodStill(5);
    // Only now is it what the list has come to rest at.
    left.set(thread, isStill ? view[Math.floor(view.length / 2)] : undefined);
  }

  async function move(keys: string): Promise<undefined> {
    await leave();
    await page.keyboard.press(keys);
  }

  async function openByName(thread: string): Promise<void> {
    await page.keyboard.press("Meta+k");
    await page.keyboard.type(titles.get(thread) ?? "");
    await page.keyboard.press("Enter");
  }

  function openLink(thread: string, search = ""): Promise<unknown> {
    return system.openLink(`${desktopCallbackScheme}://thread/${thread}${search}`);
  }

  async function followLink(): Promise<string | undefined> {
    const thread = pickThread();
    const message = dice.pickIfAny(chat.messages({ thread }).slice(-dice.pick([5, 50, 500])));
    if (!message) return undefined;
    await leave();
    await openLink(thread, `?message_id=${message.id}`);
    await expect
      .poll(() => view, { message: `What a link to ${nameOf(message)} shows${tellStory()}` })
      .toContain(message.id);
    return `${nameOf(message)} of ${titles.get(thread)}`;
  }

  async function scroll(): Promise<string> {
    const [turns, distance] = [1 + dice.below(8), dice.pick([-300, 100, 300])];
    await page.mouse.move(750, 400);
    for (let turn = 0; turn < turns; turn++) {
      await page.mouse.wheel(0, distance);
      await page.evaluate(() => new Promise(requestAnimationFrame));
    }
    return `${turns} × ${distance}`;
  }

  /** The button over the transcript. */
  async function pressWayBack(): Promise<string | undefined> {
    const thread = await openThread();
    const label = await page.evaluate(
      (labels) => {
        const buttons = document.querySelectorAll<HTMLElement>("main :not([inert]) > button[aria-label]");
        const button = [...buttons].findLast(({ ariaLabel }) => labels.includes(ariaLabel ?? ""));
        button?.click();
        (window as Telling).stillFrames = 0;
        return button?.ariaLabel ?? undefined;
      },
      [...TO_THE_NEWEST, ...ELSEWHERE],
    );
    if (label && TO_THE_NEWEST.includes(label)) for (const { id } of chat.messages({ thread })) seen.add(id);
    return label;
  }
});

const nameOf = (message: MessageRecord) => textOf(message).slice(0, 12).replace(" with", "");

type Telling = {
  tellView?(ids: string[]): void;
  isTelling?: boolean;
  /** For how many frames the list has shown the same. */
  stillFrames?: number;
};

/** Runs in the page, so it uses nothing of this module. */
function tellWhatIsInView(): void {
  const page = window as Telling;
  if (page.isTelling) return;
  page.isTelling = true;
  let told = "";
  const look = () => {
    const list = document.querySelector("main [role=log][aria-busy=false]");
    if (!list) return;
    const { top, bottom } = list.getBoundingClientRect();
    const inView = [...list.querySelectorAll<HTMLElement>("[data-row-key]")].flatMap((row) => {
      const place = row.getBoundingClientRect();
      return place.bottom > top && place.top < bottom ? (row.dataset.rowKey?.split(":")[0] ?? []) : [];
    });
    if (inView.join() === told) return;
    told = inView.join();
    page.stillFrames = 0;
    page.tellView?.(inView);
  };
  let place: string | undefined;
  const lookAtEachFrame = () => {
    const before = place;
    place = `${location.pathname} ${document.querySelector("main [role=log]")?.scrollTop}`;
    page.stillFrames = place === before ? (page.stillFrames ?? 0) + 1 : 0;
    look();
    requestAnimationFrame(lookAtEachFrame);
  };
  lookAtEachFrame();
  // Whoever hurries on can leave a list in the very frame in which it came.
  new MutationObserver(look).observe(document, {
    subtree: true,
    childList: true,
    attributeFilter: ["aria-busy"],
  });
}
