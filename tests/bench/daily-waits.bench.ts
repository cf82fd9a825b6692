import type { Locator, Page } from "playwright-core";
import type { ServiceStandIn } from "@/stand-ins/service/service";
import { chatRow } from "@/tests/harness/chat-list";
import { composer, openChat, transcript } from "@/tests/harness/conversation";
import type { System } from "@/tests/harness/system";
import { until } from "@/tests/harness/until";
import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";
import { withSignedInClient } from "./with-signed-in-client";

/** On an ordinary line. */
const ANSWER_MS = 500;
/** What a start leaves for later has been asked for by then. */
const SETTLED_MS = 5000;
const PAUSE_MS = 1000;
/** A hand stays on its place for that long before it presses. */
const AIM_MS = 150;

type Chats = ReturnType<typeof seed>;
type Day = Readonly<{
  page: Page;
  service: ServiceStandIn;
  system: System;
  chats: Chats;
  /** Makes its texts differ from those of the days before. */
  number: number;
  /** Until whatever was asked for has been answered. */
  rest(): Promise<void>;
}>;

/** What the person is after: an element that may have to say something. */
type Wish = Readonly<{ selector: string; text?: string }>;

/**
 * From ten everyday presses to what each is for on the screen, while every answer of the service takes 500 ms, beside
 * the same with answers at once. The difference is the wait for the service. It includes no questions of the browser
 * whether a page may ask, which are answered at once.
 */
export function measure(folder: string): Promise<Figure[]> {
  return withSignedInClient(folder, seed, (page, service, chats, system) => {
    let number = 0;
    const run = (answerMs: number) => {
      service.setAnswerTime(answerMs);
      const rest = () => page.waitForTimeout(answerMs + PAUSE_MS);
      return spend({ page, service, system, chats, number: ++number, rest });
    };
    return compareInTurns({ large: ANSWER_MS, small: 0, unit: "ms", warmUps: 1, runs: 5, run });
  });
}

function seed({ chat }: ServiceStandIn) {
  const { main, maya, theo, sourdough } = chat.world.threads;
  const [group = "", pictures = "", long = ""] = ["Rowing", "Pictures", "Long chat"].map((title) =>
    chat.createThread({ kind: "group", title, people: ["maya", "theo"] }),
  );
  chat.seedMessages({ thread: group, count: 6 });
  chat.seedMessages({ thread: long, count: 900 });
  chat.seedPictures({ thread: pictures, count: 6 });
  for (const picture of chat.messages({ thread: pictures }).flatMap(({ attachments }) => attachments)) {
    const { url, width = 0, height = 0 } = picture;
    Object.assign(picture, { previews: [{ url: `${url}?preview`, width: width / 2, height: height / 2 }] });
  }
  const chats = { main, maya, theo, sourdough, group, pictures };
  // Near the top of the list, where their rows are drawn.
  for (const thread of Object.values(chats)) chat.setPreferences({ thread, is_pinned: true });
  return chats;
}

async function spend(day: Day) {
  const { page, chats } = day;
  // Nothing is in memory then, and what was read before is stored.
  await page.reload();
  await page.waitForTimeout(SETTLED_MS);
  const times: Record<string, number> = {};
  for (const [name, wait] of Object.entries(WAITS)) {
    await open(day, chats.main);
    times[`daily-waits-${name}`] = await wait(day);
  }
  return times;
}

const WAITS: Readonly<Record<string, (day: Day) => Promise<number>>> = {
  chat: ({ page, chats }) => press(chatRow(page, chats.sourdough), message("Flat usually means")),

  async news({ page, service, chats, number, rest }) {
    for (const text of ["Have you read", "what they wrote", "about the ferry"])
      service.chat.write({ by: "maya", thread: chats.maya, text: `${text} ${number}` });
    await rest();
    const ms = await press(chatRow(page, chats.maya), message(`about the ferry ${number}`));
    // Long enough to have read it.
    await rest();
    return ms;
  },

  async notification({ page, service, system, chats, number, rest }) {
    const text = `Where are you ${number}`;
    await system.leaveApplication();
    service.chat.write({ by: "theo", thread: chats.theo, text });
    await until(async () => (await system.notifications()).some(({ body }) => body === text));
    await rest();
    const ms = await timeOf(page, () => system.clickNotification(text), message(text));
    await rest();
    return ms;
  },

  async send({ page, number }) {
    const text = `Water the plants ${number}`;
    await composer(page).fill(text);
    return timeOf(page, () => composer(page).press("Enter"), message(text));
  },

  async photo(day) {
    const { page, chats } = day;
    await open(day, chats.pictures);
    const picture = transcript(page).getByRole("button", { name: "picture-6.svg" });
    // Otherwise it counts as shown only once it has flown there from its tile.
    await page.emulateMedia({ reducedMotion: "reduce" });
    const ms = await press(picture, { selector: '[role=dialog] img[alt="picture-6.svg"]' });
    await page.keyboard.press("Escape");
    await page.emulateMedia({ reducedMotion: null });
    return ms;
  },

  async details(day) {
    const { page, chats } = day;
    await open(day, chats.group);
    return press(page.locator("header h1 button"), { selector: "main button", text: "Appearance" });
  },

  async profile(day) {
    await open(day, day.chats.group);
    return press(sender(day.page), { selector: "main p", text: "Maya restores old maps" });
  },

  async message(day) {
    const { page, chats, number, rest } = day;
    await open(day, chats.group);
    await sender(page).click();
    await rest();
    return press(page.getByRole("button", { name: "Start chat" }), message(`about the ferry ${number}`));
  },

  async search({ page, number }) {
    const text = farBack(number);
    await searchField(page).fill(text.slice(0, -1));
    const ms = await timeOf(page, () => searchField(page).press(text.slice(-1)), { selector: HIT, text });
    await searchField(page).fill("");
    return ms;
  },

  async found({ page, number, rest }) {
    const text = farBack(number);
    await searchField(page).fill(text);
    const hit = page.locator(HIT).filter({ hasText: text });
    await hit.waitFor();
    await rest();
    const ms = await press(hit, message(text));
    await searchField(page).fill("");
    return ms;
  },
};

const HIT = "nav a";
const searchField = (page: Page) => page.getByRole("searchbox", { name: "Search", exact: true });
const sender = (page: Page) => transcript(page).getByRole("button", { name: "Maya", exact: true }).last();
const message = (text: string): Wish => ({ selector: "main [role=log] [data-message-text]", text });
/** In the long chat, a page or more from its end and from those of other days. */
const farBack = (number: number) => `Message ${100 + 50 * number}`;

async function open({ page, rest }: Day, thread: string): Promise<void> {
  await openChat(page, thread);
  await rest();
}

async function press(target: Locator, wish: Wish): Promise<number> {
  const page = target.page();
  await target.hover();
  await page.waitForTimeout(AIM_MS);
  return timeOf(page, () => page.mouse.down().then(() => page.mouse.up()), wish);
}

/** From the press in `act`, or from its beginning where the page gets none, to the painted wish. */
async function timeOf(page: Page, act: () => Promise<unknown>, wish: Wish): Promise<number> {
  const watch = await page.evaluateHandle(watchFor, wish);
  const orderedAt = Date.now();
  await act();
  await page.waitForFunction(({ shownAt }) => shownAt > 0, watch, { timeout: 15_000 });
  const { shownAt, pressedAt } = await watch.jsonValue();
  const ms = shownAt - (pressedAt || orderedAt);
  if (ms <= 0) throw new Error(`${wish.text ?? wish.selector} showed before the press`);
  return ms;
}

/** Runs in the page. */
function watchFor({ selector, text = "" }: Wish) {
  const watch = { pressedAt: 0, shownAt: 0 };
  const isInView = (element: Element) => {
    const { x, y, width, height } = element.getBoundingClientRect();
    return element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
  };
  const isThere = () =>
    [...document.querySelectorAll(selector)].some(
      (element) =>
        element.textContent.includes(text) &&
        !element.closest("[aria-busy=true]") &&
        !(element instanceof HTMLImageElement && !(element.complete && element.naturalWidth)) &&
        element.checkVisibility({ opacityProperty: true }) &&
        isInView(element),
    );
  if (isThere()) throw new Error(`${text || selector} is there already`);

  const onPress = ({ timeStamp }: Event) => {
    watch.pressedAt ||= performance.timeOrigin + timeStamp;
  };
  for (const type of ["pointerdown", "keydown"])
    addEventListener(type, onPress, { capture: true, once: true });
  requestAnimationFrame(function look() {
    if (!isThere()) return requestAnimationFrame(look);
    // A message from a frame's callback is taken up as soon as that frame is painted.
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => {
      watch.shownAt = performance.timeOrigin + performance.now();
    };
    port2.postMessage(null);
  });
  return watch;
}
