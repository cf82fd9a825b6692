// PLACES_SEED=17 walks with that seed instead, and PLACES_STEPS=2000 for longer.
import { setTimeout as wait } from "node:timers/promises";
import { expect, onTestFailed, test } from "vitest";
import { desktopCallbackScheme } from "@/packages/desktop-contract/provider-sign-in";
import { AWAY_SECONDS } from "@/packages/desktop-contract/window";
import { LONG_ANSWER } from "@/stand-ins/service/chat/assistant-replies";
import { type MessageRecord, textOf } from "@/stand-ins/service/chat/records";
import { LATEST_EVENT_MS } from "@/stand-ins/service/moods";
import { createDice } from "@/tests/chat/random-use/dice";
import { chatRow } from "./harness/chat-list";
import { composer, openChat, untilOpen } from "./harness/conversation";
import { followReader, keyOf, type ShownMessage } from "./harness/reader";
import { chatOf } from "./harness/session";
import { startSignedIn } from "./harness/signed-in";

const SEED = Number(process.env.PLACES_SEED ?? 1);
const STEPS = Number(process.env.PLACES_STEPS ?? 150);
/** What each chat has from before, which everybody has read. */
const PASTS = { Amber: 0, Birch: 15, Cedar: 70, Daisy: 160 };
/** How far a line may move that somebody comes back to. */
const NEAR_PX = 8;
const TOLD_STEPS = 20;
const HAS_MOODS = process.env.SERVICE_SEED !== undefined;
const MORE = " with more to say";
/** What the assistant does while its answer stands half-written. */
const LOOK_UP = {
  name: "web_search",
  kind: "web",
  label: "Searched the web",
  loading_label: "Searching the web",
  input: {},
  summary: "Found 3 sources",
};
const TO_THE_NEWEST = ["Scroll to the newest message", "Go to the latest messages"];
const ELSEWHERE = ["Back", "New messages"];

test("wherever one comes from and goes, a chat opens where its unread messages begin, and only what somebody has seen there counts as read", {
  timeout: 60_000 + STEPS * 2_000,
}, async () => {
  const dice = createDice(SEED);
  const { page, service, system } = await startSignedIn();
  const { chat } = service;
  const viewer = service.accounts.ready;
  // From the next load on, the host looks each second whether nobody has touched the computer for long enough.
  await system.setIdleSeconds(AWAY_SECONDS - 1);
  const reader = await followReader(page, service);
  const story: string[] = [];
  onTestFailed(() => console.log(`With PLACES_SEED=${SEED}:\n${story.slice(-TOLD_STEPS).join("\n")}`));
  const titles = new Map<string, string>();
  const marks = new Map<string, string>();
  /** What was in the middle of the view when the person left its chat. */
  const left = new Map<string, ShownMessage | undefined>();
  /** Answers under which others have gone on before their end, for which nobody has to wait. */
  const goneOnUnder = new Set<MessageRecord>();
  /** Ends the answer that the assistant is writing in a chat. */
  const unfinished = new Map<string, () => void>();

  // It writes only when the walk says so, and not for long.
  chat.setAssistant({ answers: false, stepMs: 3 });
  for (const [title, count] of Object.entries(PASTS)) {
    const thread = chat.createThread({ kind: "group", title, people: ["maya", "ines"] });
    if (count > 0) chat.seedMessages({ thread, count });
    chat.setPreferences({ thread, is_pinned: true });
    titles.set(thread, title);
    marks.set(thread, markOf(thread));
  }

  const steps: readonly (readonly [weight: number, name: string, take: () => Promise<string | undefined>])[] =
    [
      [16, "others write", () => othersWrite()],
      [4, "somebody writes at length", () => writeAtLength()],
      [5, "others reply", othersReply],
      [6, "Vesk writes", assistantWrites],
      [8, "answer", answer],
      [2, "leave the computer as it is", leaveComputer],
      [12, "open", () => open(openInList)],
      [4, "break off in a long message", breakOff],
      [2, "open by ⌘K", () => open(openByName)],
      [2, "open by a link", () => open((thread) => openLink(thread))],
      [4, "go back", () => move("Meta+[")],
      [2, "go forward", () => move("Meta+]")],
      [2, "next unread", () => move("Alt+Shift+ArrowDown")],
      [4, "follow a link to a message", followLink],
      [12, "scroll", () => scroll(dice.pick([-300, 100, 300]))],
      [4, "press the way back", pressWayBack],
      [2, "start anew", startAnew],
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
  for (const thread of unfinished.keys()) await finishAnswer(thread);
  for (const [thread, title] of titles) {
    await openChat(page, thread);
    const unread = async () => [chat.thread({ thread }).unread_count, (await known(thread)).unreadCount];
    for (let presses = 0; presses < 5 && (await unread()).some(Boolean); presses++) {
      await reader.untilAtRest();
      // Where only the last lines are hidden, no button leads there.
      story.push(`to the end of ${title}: ${(await pressWayBack()) ?? (await scroll(300))}`);
    }
    const message = `Unread of ${title} after going to its end`;
    await expect.poll(unread, { message }).toEqual([0, 0]);
  }

  /** From the top, as “#12” to “#30”. */
  function tellView(): string {
    const shown = chat.messages({ thread: reader.view().thread }).filter(reader.shows);
    return `“${shown.map(nameOf)[0]}” to “${shown.map(nameOf).at(-1)}”`;
  }

  function markOf(thread: string): string {
    return chat.thread({ thread }).last_read_message_id ?? "";
  }

  /**
   * Whether the chat itself shows it. Other replies are folded under their message, and a chat has one mark for all, so
   * that nothing tells whether somebody has seen them.
   */
  function standsInChat({
    id,
    conversation_branch_id = id,
    reply_to,
    mentions = [],
  }: MessageRecord): boolean {
    const isToViewer =
      reply_to?.sender_id === viewer.id || mentions.some(({ user_id }) => user_id === viewer.id);
    return conversation_branch_id === id || isToViewer;
  }

  function isNews(message: MessageRecord): boolean {
    return message.user_id !== viewer.id && standsInChat(message);
  }

  async function checkMarks(): Promise<void> {
    for (const [thread, title] of titles) {
      const [before = "", mark] = [marks.get(thread), markOf(thread)];
      marks.set(thread, mark);
      const messages = chat.messages({ thread });
      const lastWord = messages.findLast(({ user_id }) => user_id && user_id !== viewer.id)?.id ?? "";
      for (const each of messages) if (isUnfinished(each) && each.id < lastWord) goneOnUnder.add(each);
      const passed = messages.filter(({ id }) => id > before && id <= mark);
      const isUnseen = (each: MessageRecord) =>
        isNews(each) && !reader.hasSeen(each) && !goneOnUnder.has(each) && !isOvertaken(each, passed);
      const unseen = () => passed.filter(isUnseen);
      // The service can hear of it in the very moment in which the list comes to rest there.
      if (unseen().length > 0) await reader.untilAtRest();
      if (unseen().length > 0)
        fail(`${title} counts as read what nobody saw: ${unseen().map(nameOf).join(", ")}`);
    }
  }

  /** A service in its moods may have told of it only after the person had read what comes later. */
  function isOvertaken({ id, created_at }: MessageRecord, passed: readonly MessageRecord[]): boolean {
    const latest = Date.parse(created_at) + LATEST_EVENT_MS;
    const isLater = (each: MessageRecord) => each.id > id && Date.parse(each.created_at) <= latest;
    return HAS_MOODS && passed.some((each) => isLater(each) && reader.hasSeen(each));
  }

  function fail(what: string): never {
    throw new Error(what);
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

  async function pickNearby(): Promise<string> {
    const thread = await openThread();
    return dice.chance(0.4) && titles.has(thread) ? thread : pickThread();
  }

  async function othersWrite(thread = pickThread()): Promise<string> {
    const count = dice.pick([1, 3, 10, 40, 130]);
    const first = chat.messages({ thread }).length + 1;
    for (let number = first; number < first + count; number++)
      say(thread, `#${number}${dice.chance(0.2) ? MORE.repeat(20) : ""}`);
    return `${count} in ${titles.get(thread)}`;
  }

  function say(thread: string, text: string, replyTo?: string): void {
    chat.write({ thread, by: dice.pick(["maya", "ines"]), text, replyTo });
  }

  async function writeAtLength(thread?: string): Promise<string | undefined> {
    const chosen = thread ?? (await pickNearby());
    const text = dice.pick([MORE.repeat(200), MORE.repeat(600), `\n\n${LONG_ANSWER}`.repeat(4)]);
    say(chosen, `#${chat.messages({ thread: chosen }).length + 1}${text}`);
    return titles.get(chosen);
  }

  async function othersReply(): Promise<string | undefined> {
    const thread = await pickNearby();
    const messages = chat.messages({ thread });
    const target = dice.pickIfAny(messages.slice(-dice.pick([5, 50])));
    if (!target) return undefined;
    const name = `#${messages.length + 1}`;
    say(thread, dice.chance(0.3) ? `${name} @${viewer.username}` : name, target.id);
    return `${name} to ${nameOf(target)} of ${titles.get(thread)}`;
  }

  async function assistantWrites(): Promise<string> {
    const [oldest] = unfinished.keys();
    const thread = oldest && dice.chance(0.5) ? oldest : await pickNearby();
    const title = titles.get(thread);
    if (unfinished.has(thread)) {
      await finishAnswer(thread);
      return `to the end in ${title}`;
    }
    const isOver = new Promise<void>((resolve) => unfinished.set(thread, resolve));
    const rest = () => isOver.then(() => ({ text: "That is all.", attachments: [] }));
    chat.streamReply({ thread, reply: [dice.pick(["Let me see.", LONG_ANSWER]), { ...LOOK_UP, run: rest }] });
    const isBegun = () =>
      chat.messages({ thread }).some((each) => isUnfinished(each) && each.blocks.length > 1);
    await expect.poll(isBegun, { interval: 10 }).toBe(true);
    return `the beginning of an answer in ${title}`;
  }

  async function finishAnswer(thread: string): Promise<void> {
    unfinished.get(thread)?.();
    unfinished.delete(thread);
    await expect.poll(() => chat.messages({ thread }).some(isUnfinished), { interval: 10 }).toBe(false);
  }

  async function answer(): Promise<string | undefined> {
    const thread = await openThread();
    if (!titles.has(thread)) return undefined;
    await untilOpen(page, thread);
    await composer(page).fill("I see");
    await composer(page).press("Enter");
    return titles.get(thread);
  }

  /** With the window in front. */
  async function leaveComputer(): Promise<string> {
    await touchBefore(AWAY_SECONDS);
    reader.leaveComputer();
    const what = await othersWrite(await pickNearby());
    await wait(300);
    await checkMarks();
    reader.comeBack();
    await touchBefore(AWAY_SECONDS - 1);
    return what;
  }

  /** The last touch was so long ago, and the page has heard whether that means that nobody is there. */
  async function touchBefore(seconds: number): Promise<void> {
    await page.evaluate("void (globalThis.hears = new Promise(desktopBridge.onWindowAttentionChanged))");
    await system.setIdleSeconds(seconds);
    await page.evaluate("globalThis.hears.then(() => {})");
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
    await reader.untilAtRest();
    const place = left.get(thread);
    const before = messages.find((message) => keyOf(message) === place?.key);
    // What comes only now is seen to come, and whoever is in the chat already may stay where they are.
    if (lastMessageId !== newestId || (isThere && (!before || reader.shows(before)))) return title;
    const firstUnread = messages.find((message) => message.id > lastReadMessageId && isNews(message));
    const wanted = unreadCount ? firstUnread : before;
    if (wanted && !reader.shows(wanted)) {
      const why = unreadCount ? "is the first unread message" : "was in view before";
      fail(`${title} opens at ${tellView()}, while “${nameOf(wanted)}” ${why}`);
    }
    if (place && wanted && wanted === before) checkLine(title, place);
    const shown = tellView();
    if (dice.chance(0.3)) await wait(500);
    if (tellView() !== shown) fail(`${title} moves from ${shown} to ${tellView()} while somebody reads it`);
    return title;
  }

  async function openInList(thread: string): Promise<void> {
    await chatRow(page, thread).evaluate((row: HTMLElement) => row.click());
  }

  async function startAnew(): Promise<string> {
    // What somebody has read in the last half second may not have left yet.
    await wait(600);
    return open(() => page.reload(), await openThread());
  }

  async function breakOff(): Promise<string | undefined> {
    const thread = await openThread();
    if (!titles.has(thread)) return undefined;
    await open(openInList);
    await writeAtLength(thread);
    await open(openInList, thread);
    await scroll(300);
    await reader.untilAtRest();
    await open(openInList);
    return open(openInList, thread);
  }

  /** Whoever had nothing but a long message in view goes on at the same line. */
  function checkLine(title: string, { key, top, bottom }: ShownMessage): void {
    const { messages, height } = reader.view();
    const now = messages.find((message) => message.key === key);
    if (!now || top > 0 || bottom < height) return;
    // The gap above it depends on what stands there, and its end on whether it was finished meanwhile.
    const moved = Math.round(Math.min(Math.abs(now.top - top), Math.abs(now.bottom - bottom)));
    if (moved > NEAR_PX) fail(`${title} comes back ${moved} px off, inside a long message`);
  }

  async function leave(): Promise<void> {
    const thread = await openThread();
    const isStill = await reader.hasRested(5);
    // Only now is it what the list has come to rest at.
    const { messages, height } = reader.view();
    left.set(thread, isStill ? messages.findLast(({ top }) => top <= height / 2) : undefined);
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
    const messages = chat.messages({ thread }).filter(standsInChat);
    const message = dice.pickIfAny(messages.slice(-dice.pick([5, 50, 500])));
    if (!message) return undefined;
    await leave();
    await openLink(thread, `?message_id=${message.id}`);
    await expect
      .poll(() => reader.shows(message), {
        message: `Whether a link to ${nameOf(message)} of ${titles.get(thread)} shows it`,
      })
      .toBe(true);
    await reader.untilAtRest();
    return `${nameOf(message)} of ${titles.get(thread)}`;
  }

  async function scroll(distance: number): Promise<string> {
    const turns = 1 + dice.below(8);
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
    const before = topLine(thread);
    const pressed = await page.evaluate(
      (labels) => {
        const buttons = document.querySelectorAll<HTMLElement>("main :not([inert]) > button[aria-label]");
        const button = [...buttons].findLast(({ ariaLabel }) => labels.includes(ariaLabel ?? ""));
        const isUp = button?.querySelector(".lucide-arrow-up") !== null;
        button?.click();
        return button && { label: button.ariaLabel ?? "", isUp };
      },
      [...TO_THE_NEWEST, ...ELSEWHERE],
    );
    if (!pressed) return undefined;
    const { label, isUp } = pressed;
    const what = `${label} ${isUp ? "↑" : "↓"}`;
    if (TO_THE_NEWEST.includes(label)) reader.pass(chat.messages({ thread }));
    const isOnWay = () => (isUp ? topLine(thread) < before : topLine(thread) > before);
    await expect.poll(isOnWay, { message: `Whether “${what}” leads there` }).toBe(true);
    return what;
  }

  /** Grows downwards, and inside a message by the pixel. */
  function topLine(thread: string): number {
    const messages = chat.messages({ thread });
    for (const { key, top } of reader.view().messages) {
      const index = messages.findIndex((message) => keyOf(message) === key);
      if (index >= 0) return index * 1e6 - top;
    }
    return 0;
  }
});

const nameOf = (message: MessageRecord) => textOf(message).slice(0, 12).replace(" with", "");
const isUnfinished = ({ status }: MessageRecord) => status === "in_progress";
