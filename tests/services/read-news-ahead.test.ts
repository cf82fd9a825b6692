import { expect, onTestFinished, test } from "vitest";
import { createLogger } from "@/packages/log/logger";
import { readNewsAhead } from "@/renderer/account/read-news-ahead";
import { createAbortableScope } from "@/renderer/platform/async/abortable-scope";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { createChatDevice, pass, ROUTES, textOf } from "@/tests/chat/chat-device";

/** Everything is read, and an earlier run has left what Theo and Maya had said until then. */
async function start({ watched = true } = {}) {
  const device = createChatDevice();
  const { threads } = device;
  const earlier = await device.openWindow();
  await earlier.threads.markAllRead();
  for (const thread of [threads.theo, threads.maya]) (await earlier.show(thread)).leave();
  await earlier.engine.flushCache();
  earlier.kill();

  const window = await device.openWindow();
  const isWatched = createObservableValue(watched);
  const scope = createAbortableScope(createLogger("test"));
  onTestFinished(scope.close);
  readNewsAhead(window.engine, isWatched, scope);
  await pass();
  let seen = device.requestsTo(ROUTES.page).length;
  return {
    ...window,
    ...device,
    isWatched,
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

test.each([true, false])(
  "a chat opens on its news at once (with somebody at the window: %s)",
  async (watched) => {
    const { threads, service, write, read, show, reconnect } = await start({ watched });
    await write(threads.theo, "Look at this");
    expect(read()).toEqual([threads.theo]);
    await write(threads.theo, "And at that");
    await reconnect();
    await write(threads.theo, "Are you there?");

    service.faults.next(ROUTES.page, { delayMs: 60_000, times: 10 });
    const { now } = await show(threads.theo);
    expect(now().status).toBe("live");
    expect(now().messages.slice(-3).map(textOf)).toEqual(["Look at this", "And at that", "Are you there?"]);
  },
);

test("only topmost unread chats are read, and those without news again only for whoever comes back", async () => {
  const { threads, chat, service, isWatched, read, write, reconnect, engine } = await start();
  const comeBack = async () => {
    isWatched.set(false);
    isWatched.set(true);
    await pass();
  };
  chat.setPreferences({ thread: threads.maya, is_muted: true });
  chat.write({ thread: threads.maya, by: "maya", text: "Muted" });
  await write(threads.theo);
  await comeBack();
  expect(read()).toEqual([threads.theo]);

  isWatched.set(false);
  await reconnect();
  expect(read()).toEqual([]);
  service.faults.next(ROUTES.page, { refuse: { status: 500 } });
  await comeBack();
  await comeBack();
  await comeBack();
  expect(read()).toEqual([threads.theo, threads.theo]);
  expect(engine.threads.peek(threads.theo)?.unreadCount).toBe(1);

  for (let count = 0; count < 12; count++)
    chat.write({ thread: chat.createThread({ kind: "group", people: ["theo"] }), by: "theo", text: "News" });
  await pass();
  expect(read()).toHaveLength(10);
});

test("news in many chats pushes out none to which somebody may go back, neither from memory nor from the disk", async () => {
  const { threads, chat, service, show, write, createWindow, engine, kill } = await start();
  (await show(threads.maya)).leave();
  for (let count = 0; count < 31; count++)
    await write(chat.createThread({ kind: "group", people: ["theo"] }));
  service.faults.next(ROUTES.page, { delayMs: 60_000, times: 10 });
  expect((await show(threads.maya)).now().status).toBe("live");
  await engine.flushCache();
  kill();
  expect((await createWindow().show(threads.maya)).now().status).toBe("restored");
});
