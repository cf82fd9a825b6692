/*
 * Tests that unread chats are fetched before anybody opens them, and how that works with the
 * engine's memory and its cache on disk. The tests write messages as another person, let time
 * pass, and count the page requests that follow. To show that a chat opens without the network,
 * they delay those requests by a minute and look at the chat's status at once.
 */
import { expect, onTestFinished, test } from "vitest";
import { createLogger } from "@/packages/log/logger";
import { readNewsAhead } from "@/renderer/account/read-news-ahead";
import { createAbortableScope } from "@/renderer/platform/async/abortable-scope";
import { createChatDevice, pass, ROUTES, textOf } from "@/tests/chat/chat-device";

/** Everything is read, and an earlier run has left what Theo and Maya had said until then. */
async function start() {
  const device = createChatDevice();
  const { threads } = device;
  const earlier = await device.openWindow();
  await earlier.threads.markAllRead();
  for (const thread of [threads.theo, threads.maya]) (await earlier.show(thread)).leave();
  // The cache has to be flushed before the window is killed, or the next window might not find
  // these messages on disk.
  await earlier.engine.flushCache();
  earlier.kill();

  const window = await device.openWindow();
  const scope = createAbortableScope(createLogger("test"));
  onTestFinished(scope.close);
  readNewsAhead(window.engine, scope);
  await pass();
  // Requests made while the window was starting are counted here, so that the first `read()`
  // reports later ones only.
  let seen = device.requestsTo(ROUTES.page).length;
  // The order of the spreads matters: a window's `threads` has methods such as `markAllRead`,
  // while the device's `threads` holds the ids that the tests use, so the device comes last.
  return {
    ...window,
    ...device,
    async write(thread: string, text = "News") {
      device.chat.write({ thread, by: "theo", text });
      await pass(1000);
    },
    /** The chats that were read since the last call. */
    read() {
      const requests = device.requestsTo(ROUTES.page).slice(seen);
      seen += requests.length;
      return requests.map(({ path }) => path.split("/")[3]);
    },
  };
}

test("a chat opens on its news at once", async () => {
  const { threads, service, write, read, show, reconnect } = await start();
  await write(threads.theo, "Look at this");
  expect(read()).toEqual([threads.theo]);
  await write(threads.theo, "And at that");
  await reconnect();
  await write(threads.theo, "Are you there?");

  // From here a page takes a minute, so the three messages below can only come from what was read
  // ahead or arrived as events.
  service.faults.next(ROUTES.page, { delayMs: 60_000, times: 10 });
  const { now } = await show(threads.theo);
  expect(now().status).toBe("live");
  expect(now().messages.slice(-3).map(textOf)).toEqual(["Look at this", "And at that", "Are you there?"]);
});

test("only topmost unread chats are read, and again only after a failure or with news", async () => {
  const { threads, chat, service, read, write, reconnect, engine } = await start();
  chat.setPreferences({ thread: threads.maya, is_muted: true });
  chat.write({ thread: threads.maya, by: "maya", text: "Muted" });
  await write(threads.theo);
  expect(read()).toEqual([threads.theo]);
  await reconnect();
  expect(read()).toEqual([]);
  service.faults.next(ROUTES.page, { refuse: { status: 500 } });
  await write(threads.theo);
  await reconnect();
  await reconnect();
  // The refused read is the first of the two and the one after the next reconnect the second. The
  // last reconnect adds none, as the chat has been read by then.
  expect(read()).toEqual([threads.theo, threads.theo]);
  // Reading ahead doesn't mark anything as read: both messages still count as unread.
  expect(engine.threads.peek(threads.theo)?.unreadCount).toBe(2);

  for (let count = 0; count < 12; count++)
    chat.write({ thread: chat.createThread({ kind: "group", people: ["theo"] }), by: "theo", text: "News" });
  await pass();
  // Twelve groups have news, but ten are read.
  expect(read()).toHaveLength(10);
});

test("news in many chats pushes out none to which somebody may go back, neither from memory nor from the disk", async () => {
  const { threads, chat, service, show, write, createWindow, engine, kill } = await start();
  (await show(threads.maya)).leave();
  for (let count = 0; count < 31; count++)
    await write(chat.createThread({ kind: "group", people: ["theo"] }));
  // With pages held back, “live” has to come from memory, and “restored” in the new window from
  // the disk.
  service.faults.next(ROUTES.page, { delayMs: 60_000, times: 10 });
  expect((await show(threads.maya)).now().status).toBe("live");
  await engine.flushCache();
  kill();
  expect((await createWindow().show(threads.maya)).now().status).toBe("restored");
});

test("a chat is read again once its messages have gone from memory", async () => {
  const { threads, chat, write, read, engine } = await start();
  await write(threads.theo);
  for (let count = 0; count < 32; count++) {
    const id = chat.createThread({ kind: "group", people: ["theo"] });
    await write(id);
    // Marking each newer chat as read keeps Theo's among the topmost unread ones. Otherwise the 32
    // others would push it out of those that are read ahead, and it wouldn't be fetched a second
    // time.
    await engine.markRead(id);
  }
  expect(read().filter((id) => id === threads.theo)).toHaveLength(2);
});
