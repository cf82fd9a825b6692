import { setTimeout as wait } from "node:timers/promises";
import type { Page, Request } from "playwright-core";
import type { WindowAttention } from "@/packages/desktop-contract/window";
import type { ServiceStandIn } from "@/stand-ins/service/service";
import { signedInWindow, signInByPhone } from "@/tests/harness/signed-in";
import type { System } from "@/tests/harness/system";
import type { Figure } from "./figure";
import { createSteppedClock, type SteppedClock } from "./stepped-clock";
import { withClient } from "./with-client";

const SECOND_MS = 1000;
const MINUTE_MS = 60 * SECOND_MS;
const HOUR_MS = 60 * MINUTE_MS;
const STEP_MS = 5 * SECOND_MS;
const MESSAGES = 180;
const MESSAGES_A_MENU = 30;
/** These are real. The browser writes after the page. */
const PAUSE_MS = 10;
const SETTLED_MS = 3 * SECOND_MS;
/** A prime, so that steps of this length reach every chat. */
const STRIDE = 7_919;

type Client = Readonly<{
  page: Page;
  service: ServiceStandIn;
  system: System;
  clock: SteppedClock;
  chats: readonly Chat[];
  /** What the page has asked and not yet been answered. */
  open: ReadonlySet<Request>;
}>;
type Chat = Readonly<{ id: string; author?: string | undefined }>;
type RecordingWindow = Window & { writtenRecords: Map<string, number> };

/**
 * What the client asks the service and writes to the disk in an hour with 2,000 chats, beside one with 50:
 * - `hour-requests`, `hour-written`: somebody is there, gets 180 messages and opens the command menu six times;
 * - `idle-hour-requests`, `idle-hour-written`: nobody is, and nothing comes.
 * The clocks of the page and of the service are put on in steps, that of the host isn't.
 */
export function measure(folder: string): Promise<Figure[]> {
  return withChats(folder, 2_000, (large) =>
    withChats(folder, 50, async (small) => {
      const busy = await compare("hour", large, small, useForAnHour);
      await Promise.all([large, small].map(leaveAlone));
      return [...busy, ...(await compare("idle-hour", large, small, passAnHour))];
    }),
  );
}

async function compare(name: string, large: Client, small: Client, pass: (client: Client) => Promise<void>) {
  const [value, baseline] = await Promise.all([count(large, pass), count(small, pass)]);
  tell(name, value);
  return [
    {
      name: `${name}-requests`,
      unit: "requests",
      value: value.routes.length,
      baseline: baseline.routes.length,
    },
    { name: `${name}-written`, unit: "MB", value: megabytes(value), baseline: megabytes(baseline) },
  ];
}

type Count = Awaited<ReturnType<typeof count>>;

async function count(client: Client, pass: (client: Client) => Promise<void>) {
  const { page, service, system } = client;
  await wait(SETTLED_MS);
  await page.evaluate(() => (window as unknown as RecordingWindow).writtenRecords.clear());
  const asked = service.requests.length;
  const written = await system.writtenBytes();
  await pass(client);
  await wait(SETTLED_MS);
  const { host, browser } = await system.writtenBytes();
  return {
    bytes: { host: host - written.host, browser: browser - written.browser },
    routes: service.requests
      .slice(asked)
      .map(({ method, path }) => `${method} ${path.replaceAll(/[0-9a-f]{24}/g, "…")}`),
    records: await page.evaluate(() => [...(window as unknown as RecordingWindow).writtenRecords]),
  };
}

const megabytes = ({ bytes: { host, browser } }: Count) => (host + browser) / 1e6;

/** What the larger figures are made of, out of the way of whoever reads only those. */
function tell(name: string, { routes, bytes, records }: Count): void {
  const times = new Map<string, number>();
  for (const route of routes) times.set(route, (times.get(route) ?? 0) + 1);
  const parts = [
    ...[...times].map(([route, count]) => [`${count} ×`, route]),
    ...Object.entries(bytes).map(([process, size]) => [`${(size / 1e6).toFixed(1)} MB`, `by the ${process}`]),
    // The browser packs them.
    ...records.map(([record, size]) => [
      `${(size / 1e6).toFixed(1)} MB`,
      `of “${record}” given to the browser`,
    ]),
  ];
  for (const part of parts) console.error([name, ...part].join("\t"));
}

function withChats<Result>(folder: string, count: number, use: (client: Client) => Promise<Result>) {
  const clock = createSteppedClock();
  return withClient(
    { folder, surroundings: { clock }, seed: (service) => seedChats(service, count) },
    async (page, service, chats, system) => {
      await signInByPhone(page);
      await signedInWindow(page).waitFor();
      // Timers that were set before would stay real.
      await page.clock.install();
      await page.addInitScript(watchPage);
      await page.reload();
      await signedInWindow(page).waitFor();
      const open = new Set<Request>();
      page.on("request", (request) => !request.url().endsWith("/chat/events") && open.add(request));
      const close = (request: Request) => void open.delete(request);
      page.on("requestfinished", close).on("requestfailed", close);
      const client = { page, service, system, clock, chats, open };
      await pass(client, 2 * MINUTE_MS);
      return use(client);
    },
  );
}

/** Runs in the page, whose clock has an idle period without any time left in it. */
function watchPage() {
  window.requestIdleCallback = (run) =>
    window.setTimeout(() => run({ didTimeout: false, timeRemaining: () => 50 }), 1);
  window.cancelIdleCallback = window.clearTimeout;

  const writtenRecords = new Map<string, number>();
  Object.assign(window, { writtenRecords });
  const { put } = IDBObjectStore.prototype;
  IDBObjectStore.prototype.put = function (value, ...key) {
    const record = [this.name, ...key].join(" ");
    writtenRecords.set(record, (writtenRecords.get(record) ?? 0) + JSON.stringify(value).length);
    return put.call(this, value, ...key);
  };
}

/** Of twenty chats three are direct ones and two small groups without a name. */
function seedChats({ accounts, chat }: ServiceStandIn, count: number): Chat[] {
  const missing = count - chat.threads().length;
  const addPerson = () => accounts.add({ display_name: `Person ${accounts.all().length}` }).id;
  const createChats = (share: number, kind: "direct" | "group", others: number) =>
    Array.from({ length: share * count }, () => {
      const people = Array.from({ length: others }, addPerson);
      const id = chat.createThread({ kind, people });
      chat.seedMessages({ thread: id, count: 1 });
      return { id, author: people[0] };
    });
  const withPeople = [...createChats(0.15, "direct", 1), ...createChats(0.1, "group", 2)];
  const topics = chat.seedThreads({ count: missing - withPeople.length });
  return [...withPeople, ...topics.map((id) => ({ id }))];
}

async function useForAnHour(client: Client): Promise<void> {
  const { page, service, clock, chats } = client;
  const startedAt = clock.now();
  for (let number = 1; number <= MESSAGES; number++) {
    const { id: thread, author } = chats[(number * STRIDE) % chats.length] as Chat;
    const text = `News ${number}`;
    service.chat.post({ thread, user_id: author ?? null, blocks: [{ type: "text", text }] });
    // What comes at once mustn't be seconds apart by the page's clock.
    await page.locator("nav").getByText(text, { exact: true }).waitFor();
    if (number % MESSAGES_A_MENU === 0) await openMenu(page);
    await untilQuiet(client);
    await passUntil(client, startedAt + (number / MESSAGES) * HOUR_MS);
  }
}

async function openMenu(page: Page): Promise<void> {
  const menu = page.getByRole("dialog", { name: "Command menu" });
  await page.keyboard.press("Meta+k");
  await menu.getByRole("option").first().waitFor();
  await page.keyboard.press("Meta+k");
  await menu.waitFor({ state: "detached" });
}

async function leaveAlone(client: Client): Promise<void> {
  await client.system.setIdleSeconds(HOUR_MS / SECOND_MS);
  await client.system.leaveApplication();
  await pass(client, 2 * MINUTE_MS);
  const { focused, untouched } = await client.page.evaluate<WindowAttention>(
    "desktopBridge.getWindowAttention()",
  );
  if (focused || !untouched) throw new Error("The page believes that somebody is there");
}

const passAnHour = (client: Client) => pass(client, HOUR_MS);
const pass = (client: Client, ms: number) => passUntil(client, client.clock.now() + ms);

async function passUntil(client: Client, endsAt: number): Promise<void> {
  const { page, clock } = client;
  while (clock.now() < endsAt) {
    clock.advance(STEP_MS);
    await page.clock.fastForward(STEP_MS);
    await untilQuiet(client);
  }
}

/** A request that waits while the clock is put on would be given up, or come late to whoever asks again after it. */
async function untilQuiet({ page, open }: Client): Promise<void> {
  for (let quietTurns = 0; quietTurns < 2; quietTurns = open.size > 0 ? 0 : quietTurns + 1) {
    await wait(PAUSE_MS);
    // A busy page answers when it comes to it.
    await page.evaluate("0");
  }
}
