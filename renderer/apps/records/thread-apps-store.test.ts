/*
 * Runs the apps store against a mocked service, thread list and event stream, all held in memory.
 * The tests push rows, app events and reconnections in, then read the outcome from snapshots,
 * request counts and listener calls. Pushing is synchronous, while a listing's answer arrives
 * through promises, so a test has to settle before it looks for records that a request brings.
 * Minutes stand for update times throughout, because the store decides between a row and a record
 * by which is later.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import type { Thread } from "@/renderer/chat/model/thread";
import type { HostEvent } from "@/renderer/chat/wire/stream-events";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { createObservableValue } from "@/renderer/platform/state/observable";
import type { AppRecord } from "./app-record";
import type { AppsApi } from "./apps-api";
import { sampleApp, wireApp } from "./testing/sample-app";
import { createThreadAppsStore } from "./thread-apps-store";

/** A started store over a service that has these apps. */
function start(...served: AppRecord[]) {
  const lifetime = new AbortController();
  onTestFinished(() => lifetime.abort());
  // Neither remove nor move changes this map, so a later listing still returns the app as it was
  // first served.
  const apps = new Map(served.map((app) => [app.id, app]));
  const rows = new Map<string, Thread>();
  const listChanged = createEmitter();
  const hostEvents = createEmitter<HostEvent>();
  const live = createEmitter();
  const api = {
    list: vi.fn(async (threadId: string) => [...apps.values()].filter((app) => app.threadId === threadId)),
    remove: vi.fn<AppsApi["remove"]>(async () => "removed"),
    move: vi.fn(async (id: string, threadId: string) => sampleApp(id, { threadId, minute: 30 })),
  };
  const onDeletedOrMoved = vi.fn();
  const store = createThreadAppsStore({
    reach: createObservableValue(true),
    api: api as Partial<AppsApi> as AppsApi,
    apiBaseUrl: "https://api.test/",
    chat: {
      threads: { peek: (id) => rows.get(id), subscribe: listChanged.subscribe },
      hostEvents,
      follow: (_types, callback) => live.subscribe(callback),
    },
    onDeletedOrMoved,
    signal: lifetime.signal,
  });
  store.start();
  const heard = vi.fn();
  store.subscribe(heard);

  return {
    store,
    api,
    heard,
    onDeletedOrMoved,
    reconnect: live.emit,
    end: () => lifetime.abort(new DOMException("Signed out", "AbortError")),
    /** What the thread list says of a thread. */
    row(id: string, appIds: string[], minute = 0) {
      // A fresh object for each call matters: the store skips a row that is identical to the one
      // it saw last.
      rows.set(id, {
        id,
        appIds,
        updatedAt: sampleApp("", { minute }).updatedAt,
      } as Partial<Thread> as Thread);
      listChanged.emit();
    },
    removeRow(id: string) {
      rows.delete(id);
      listChanged.emit();
    },
    // The record takes the wire form and is parsed again, so fields that wireApp leaves out, such
    // as screenshots, don't travel with it.
    tell: (app: AppRecord) => hostEvents.emit({ type: "app_updated", payload: { app: wireApp(app) } }),
    idsIn: (threadId: string) => store.getSnapshot(threadId).apps.map(({ id }) => id),
    departedFrom: (threadId: string) => [...store.getSnapshot(threadId).departedIds],
  };
}

/**
 * A timer fires after the promise callbacks already queued, which lets the mocked answers reach
 * the store first.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));

test("lists a followed thread's apps when it names one that isn't known, and again after a lost connection", async () => {
  const { store, api, row, idsIn, reconnect } = start(sampleApp("1"), sampleApp("2"));
  const leave = store.follow("a");
  row("a", []);
  expect(api.list).not.toHaveBeenCalled();
  row("a", ["1"], 1);
  // The running request may have been answered before these.
  row("a", ["1", "2"], 2);
  // The first request is still running, so the rows at minutes 2 and 3 share one more: two
  // requests for three rows. The service has no app 3, which therefore stays out of the snapshot.
  row("a", ["1", "2", "3"], 3);
  await settle();
  expect(api.list).toHaveBeenCalledTimes(2);
  expect(idsIn("a")).toEqual(["1", "2"]);

  row("a", ["1", "2"], 4);
  expect(api.list).toHaveBeenCalledTimes(2);
  api.list.mockRejectedValueOnce(new Error("Offline"));
  reconnect();
  await settle();
  expect(api.list).toHaveBeenCalledTimes(3);
  expect(idsIn("a")).toEqual(["1", "2"]);

  // The second call has to do nothing, or the follower count would drop twice for one follower.
  leave();
  leave();
  reconnect();
  expect(api.list).toHaveBeenCalledTimes(3);
});

test("lists a thread's apps again at its next showing only after news there, a change under way or a lost connection", async () => {
  // A thread's list counts as current only if its apps have current screenshots; without them,
  // each showing would ask again.
  const screenshots = { fullUrl: "full", squareUrl: "square", clientBundleVersion: "1" };
  const { store, api, row, tell, reconnect } = start(sampleApp("1", { screenshots }));
  const show = async () => {
    const leave = store.follow("a");
    await settle();
    leave();
    const requests = api.list.mock.calls.length;
    api.list.mockClear();
    return requests;
  };
  row("a", ["1"], 1);
  expect([await show(), await show()]).toEqual([1, 0]);
  row("a", ["1"], 2);
  // App 1 is known, so this sends no request and the thread stays marked as listed for the older
  // row. The next showing still has to ask.
  await store.prepare("a");
  expect([await show(), await show()]).toEqual([1, 0]);
  // Nobody follows the thread now, so this only forgets what was listed. The failed request leaves
  // no mark either, hence a second request before the zero.
  reconnect();
  api.list.mockRejectedValueOnce(new Error("Offline"));
  expect([await show(), await show(), await show()]).toEqual([1, 1, 0]);
  // The service keeps answering with the record of minute 0, which loses to this one of minute 3.
  // The app stays unsettled, so both showings ask.
  tell(sampleApp("1", { minute: 3, status: "building" }));
  expect([await show(), await show()]).toEqual([1, 1]);
});

test("prepares a thread with one request, and only when an app of it is missing", async () => {
  const { store, api, row, tell } = start(sampleApp("1"));
  await store.prepare("unknown");
  row("a", ["1"]);
  await Promise.all([store.prepare("a"), store.prepare("a")]);
  await store.prepare("a");
  expect(api.list).toHaveBeenCalledTimes(1);
  // The event arrives before the row names app 2, so by then nothing is missing.
  tell(sampleApp("2"));
  row("a", ["1", "2"], 1);
  await store.prepare("a");
  expect(api.list).toHaveBeenCalledTimes(1);
});

test("takes the later of two records, and hears of nothing that changes nothing", async () => {
  const { store, heard, tell } = start();
  tell(sampleApp("1", { minute: 5, title: "New" }));
  const snapshot = store.getSnapshot("a");
  expect(heard).toHaveBeenCalledTimes(1);
  tell(sampleApp("1", { minute: 4, title: "Old" }));
  tell(sampleApp("2", { threadId: "" }));
  expect(heard).toHaveBeenCalledTimes(1);
  tell(sampleApp("3", { threadId: "b" }));
  // The same object, not just an equal one: a change in thread "b" must leave the cached snapshot
  // of "a" in place.
  expect(store.getSnapshot("a")).toBe(snapshot);
  // Only a strictly older record is refused, so on equal times the one that arrives last wins.
  tell(sampleApp("1", { minute: 5, title: "Same time" }));
  expect(store.getSnapshot("a").apps).toMatchObject([{ title: "Same time" }]);
});

test("drops an app that its thread no longer lists, unless the app is newer than that, and takes it back", async () => {
  const { store, row, removeRow, idsIn, departedFrom, tell } = start(sampleApp("1", { minute: 5 }));
  row("a", ["1"]);
  store.follow("a");
  await settle();
  // Minute 4 is before the record's minute 5, so the row can't speak against the app. At minute 6
  // it can, and the app goes although the previous row had already left it out.
  row("a", [], 4);
  expect(idsIn("a")).toEqual(["1"]);
  row("a", [], 6);
  expect(idsIn("a")).toEqual([]);
  expect(departedFrom("a")).toEqual(["1"]);
  // A straggler must not bring it back.
  tell(sampleApp("1", { minute: 5 }));
  expect(idsIn("a")).toEqual([]);

  const comesBack = async () => {
    row("a", ["1"], 7);
    // The row alone clears the departure at once; the record was deleted and returns only with the
    // listing.
    expect(departedFrom("a")).toEqual([]);
    await settle();
    expect(idsIn("a")).toEqual(["1"]);
  };
  await comesBack();

  // The person leaves the thread, and takes that back.
  removeRow("a");
  expect([idsIn("a"), departedFrom("a")]).toEqual([[], ["1"]]);
  await comesBack();
});

test("a deleted app is gone for good, also when the service no longer knew it", async () => {
  const { store, api, row, idsIn, tell, onDeletedOrMoved } = start(sampleApp("1"), sampleApp("2"));
  row("a", ["1", "2"]);
  store.follow("a");
  await settle();
  api.remove.mockRejectedValueOnce(new Error("Refused"));
  await expect(store.remove("1")).rejects.toThrow("Refused");
  expect(idsIn("a")).toEqual(["1", "2"]);
  expect(onDeletedOrMoved).not.toHaveBeenCalled();

  await store.remove("1");
  api.remove.mockResolvedValueOnce("gone");
  await store.remove("2");
  // Even a later record is refused, since removal is checked before the times are compared.
  tell(sampleApp("1", { minute: 9 }));
  expect(idsIn("a")).toEqual([]);
  // Deleted ids show as departed in whichever thread is asked about, even one that never held
  // them.
  expect(store.getSnapshot("b").departedIds).toEqual(new Set(["1", "2"]));
  expect(onDeletedOrMoved).toHaveBeenCalledTimes(2);
});

test("a moved app changes its thread at once, with one request for a double click", async () => {
  const { store, api, row, idsIn, departedFrom, onDeletedOrMoved } = start(sampleApp("1"));
  row("a", ["1"]);
  const leave = store.follow("a");
  await settle();
  const [app] = store.getSnapshot("a").apps;
  // The second call gets the promise of the first, and its target "c" is ignored.
  const moves = [store.move(app as AppRecord, "b"), store.move(app as AppRecord, "c")];
  expect(store.getSnapshot("a").movingIds).toEqual(new Set(["1"]));
  const [first, second] = await Promise.all(moves);
  expect(first).toBe(second);
  expect(api.move).toHaveBeenCalledExactlyOnceWith("1", "b");
  expect([idsIn("a"), idsIn("b"), departedFrom("a")]).toEqual([[], ["1"], ["1"]]);
  expect(store.getSnapshot("b").movingIds.size).toBe(0);
  expect(onDeletedOrMoved).toHaveBeenCalledTimes(1);

  // The old thread's row hasn't heard of it when somebody opens that thread again.
  leave();
  // The row of minute 0 still names app 1, but the moved record is of minute 30. The store
  // therefore disregards that mention; otherwise it would take the app off the departed list.
  store.follow("a");
  expect(departedFrom("a")).toEqual(["1"]);
});

test("a refused move leaves the app where it was, and one that a sign-out cuts off tells nobody", async () => {
  const { store, api, tell, idsIn, end } = start();
  tell(sampleApp("1"));
  api.move.mockRejectedValue(new Error("Refused"));
  await expect(store.move(sampleApp("1"), "b")).rejects.toThrow("Refused");
  expect(idsIn("a")).toEqual(["1"]);
  expect(store.getSnapshot("a").movingIds.size).toBe(0);

  const told = vi.fn();
  store.move(sampleApp("1"), "b").then(told, told);
  // The abort comes before the refusal is handled, so the move's promise stays pending and neither
  // callback runs.
  end();
  await settle();
  expect(told).not.toHaveBeenCalled();
});
