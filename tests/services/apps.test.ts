import { expect, onTestFinished, test, vi } from "vitest";
import type { AppRecord } from "@/renderer/apps/records/app-record";
import { createAppsApi } from "@/renderer/apps/records/apps-api";
import type { HomePin } from "@/renderer/apps/records/home-pin";
import { createHomePinsApi } from "@/renderer/apps/records/home-pins-api";
import { createThreadAppsStore } from "@/renderer/apps/records/thread-apps-store";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { clientsOf, present } from "@/tests/chat/api-clients";
import { pass } from "@/tests/chat/chat-device";
import { createPunctualDevice } from "./punctual-device";

/** A window that shows the apps of one chat. */
async function openApps() {
  const device = createPunctualDevice();
  const { engine } = await device.openWindow();
  const lifetime = new AbortController();
  // Aborting the signal ties the store's life to the test, so its work doesn't run on into the
  // next one.
  onTestFinished(() => lifetime.abort());
  const { api } = clientsOf(device.service);
  const onDeletedOrMoved = vi.fn();
  const store = createThreadAppsStore({
    api: createAppsApi(api),
    apiBaseUrl: api.baseUrl,
    chat: engine,
    reach: createObservableValue(true),
    onDeletedOrMoved,
    signal: lifetime.signal,
  });
  store.start();
  store.follow(device.threads.apps);
  await pass();
  // Both helpers read the snapshot anew at each call. After a change, ask again rather than keep a
  // record from before.
  const titlesIn = (thread: string) => store.getSnapshot(thread).apps.map(({ title }) => title);
  const appNamed = (title: string): AppRecord =>
    present(store.getSnapshot(device.threads.apps).apps.find((app) => app.title === title));
  return { ...device, api, store, titlesIn, appNamed };
}

test("a chat's apps follow what the assistant and the person do with them", async () => {
  const { chat, threads, store, titlesIn, appNamed } = await openApps();
  const { packing } = chat.world.apps;
  expect(titlesIn(threads.apps)).toContain("Packing list");
  expect(appNamed("Packing list").renderManifest?.frameUrl).toMatch(/^http/);
  // An app can be listed without anything to render, so a reader of `renderManifest` has to allow
  // for `undefined`.
  expect(appNamed("Budget").renderManifest).toBeUndefined();

  await pass(1000);
  chat.changeApp({ app: "packing", title: "Suitcase" });
  await pass();
  expect(titlesIn(threads.apps)).toContain("Suitcase");
  chat.addApps({ count: 1 });
  await pass();
  expect(titlesIn(threads.apps)).toContain("App 1");

  await pass(1000);
  await store.move(appNamed("Suitcase"), threads.lisbon);
  await store.remove(appNamed("App 1").id);
  await pass();
  expect(titlesIn(threads.apps)).not.toContain("App 1");
  expect(titlesIn(threads.apps)).not.toContain("Suitcase");
  // The moved app keeps its id and its changed title, and it shows up in the other chat's snapshot
  // although the test follows only the first chat.
  expect(store.getSnapshot(threads.lisbon).apps).toMatchObject([{ id: packing, title: "Suitcase" }]);
});

test("what was done with an app counts, though the answer was lost", async () => {
  const { api, chat, service, threads, store, appNamed } = await openApps();
  // This storage keeps nothing, so the results below come from the service and not from an earlier
  // stored list.
  const homePins = createHomePinsApi(api, { read: () => undefined, write() {} });
  const { clock, packing } = chat.world.apps;
  // Loses the answer to one request, starts the change and lets time pass before awaiting it, so
  // that waits inside the client can run out. The empty `catch` only keeps an early rejection from
  // counting as unhandled; `done` itself is returned, so a failure still reaches the test.
  const after = async <Result>(route: string, change: () => Promise<Result>) => {
    service.faults.next(route, { lose: "answer" });
    const done = change();
    done.catch(() => {});
    await pass(30_000);
    return done;
  };
  const ids = (pins: readonly HomePin[]) => pins.map(({ id }) => id);
  expect(ids(await after(`PUT api/v1/home-pins/${clock}`, () => homePins.pin(clock)))).toEqual([clock]);
  await homePins.pin(packing);
  // Turns `[clock, packing]` round. The result has to be the new order although the service's
  // reply to it was dropped.
  const reordered = await after("PUT api/v1/home-pins/order", () => homePins.reorder([packing, clock]));
  expect(ids(reordered)).toEqual([packing, clock]);
  expect(ids(await after(`DELETE api/v1/home-pins/${clock}`, () => homePins.unpin(clock)))).toEqual([
    packing,
  ]);

  const app = appNamed("Packing list");
  // The route is given as a pattern with `:app`, whereas the pin routes above name the id itself.
  await after("POST api/v1/apps/:app/move", () => store.move(app, threads.lisbon));
  expect(store.getSnapshot(threads.lisbon).apps).toMatchObject([{ id: packing }]);
  // Removes the app from the chat it was just moved to, so this step relies on the move having
  // counted.
  await after("DELETE api/v1/apps/:app", () => store.remove(packing));
  expect(store.getSnapshot(threads.lisbon).apps).toEqual([]);
});

test("an app gets a credential of its own", async () => {
  const { store, appNamed } = await openApps();
  const { id } = appNamed("World clock");
  const principal = await store.principal(id, NEVER_ABORTED);
  expect(principal).toMatchObject({ appId: id, token: expect.any(String) });
  // The credential comes with a limited life, so whoever uses it has to mind `expiresAt`.
  expect(principal.expiresAt.getTime()).toBeGreaterThan(Date.now());
});

test("apps and pinned messages stand on Home in the person's order, also at the next start", async () => {
  const { api, appNamed, threads, service } = await openApps();
  // Stands for what a client keeps from one start to the next. It lives outside the API object,
  // which reads and writes it through the two functions below.
  let stored: readonly unknown[] | undefined;
  const homePins = createHomePinsApi(api, {
    read: () => stored,
    write(entries) {
      stored = entries;
    },
  });
  const { messages, threads: threadsApi } = clientsOf(service);
  const [message] = (await messages.page(threads.lisbon, { limit: 1 })).messages;
  const pinned = await threadsApi.pinMessage(threads.lisbon, present(message).id, "text:0");
  // Home pins a message by the id of its pin in the chat, not by the id of the message.
  const pinId = present(pinned.pinnedMessages?.[0]).id;
  const clock = appNamed("World clock").id;

  // Pinning a message in its chat doesn't put it on Home; that takes a pin of its own.
  expect(await homePins.list()).toEqual([]);
  await homePins.pin(clock);
  expect(await homePins.pin(pinId)).toMatchObject([
    { kind: "app", id: clock, app: { title: "World clock" } },
    { kind: "pinned_message", id: pinId, threadId: threads.lisbon, message: { messageId: message?.id } },
  ]);
  const reordered = await homePins.reorder([pinId, clock]);
  expect(reordered.map(({ id }) => id)).toEqual([pinId, clock]);
  // What was stored equals the reordered list, so the next start can show the same order before
  // the service has answered.
  expect(homePins.stored()).toEqual(reordered);
  expect(await homePins.unpin(clock)).toHaveLength(1);
});
