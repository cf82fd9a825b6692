/*
 * Runs the presence store on fake time against a played service, and checks when it beats, what it
 * keeps through an outage and which answers it must ignore. An answer takes a second, which leaves
 * room for events while a beat is under way. The last test covers the wording of the labels and
 * the moment at which they change.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { ApiTransportError } from "@/renderer/platform/api/api-errors";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { createPresenceStore } from "./presence-store";
import { describePresence } from "./use-presence";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

/** The service says of everybody but Eve, who hides it, that they are online, and takes a second for that. */
function setUp() {
  // The bodies of the heartbeats alone; requests about visibility return before they would be
  // added.
  const beats: unknown[] = [];
  const reach = createObservableValue(true);
  const returns = createEmitter();
  const session = new AbortController();
  const person = { isActive: true };
  const { api } = playApi<{ enabled: boolean } | { user_ids: string[] }>(async ({ body }) => {
    if ("enabled" in body) return body;
    beats.push(body);
    await new Promise((resolve) => setTimeout(resolve, 1000));
    // Looked at after the second has passed, so a beat fails if the service is out of reach when
    // its answer is due.
    if (!reach.getSnapshot()) throw new ApiTransportError("network");
    return {
      users: body.user_ids.filter((id) => id !== "eve").map((id) => ({ user_id: id, is_online: true })),
    };
  });
  const store = createPresenceStore({
    api,
    reach,
    activity: { subscribe: returns.subscribe, isActive: async () => person.isActive },
    signal: session.signal,
  });
  // Before `start` this sends nothing, so the first beat already asks for both.
  store.setWatch(["ada", "bob"]);
  store.start();
  return { store, beats, returns, session, reach, person };
}

test("beats every 30 seconds and when the person is back, until the session ends", async () => {
  const { store, beats, returns, session } = setUp();
  await vi.advanceTimersByTimeAsync(2000);
  const people = store.getSnapshot();
  // The same people in another order are no change: no beat goes out, and the order in the bodies
  // below stays.
  store.setWatch(["bob", "ada"]);
  returns.emit();
  await vi.advanceTimersByTimeAsync(30_000);
  session.abort();
  await vi.advanceTimersByTimeAsync(90_000);
  // One beat at the start, one at 2 s for the return and one at 30 s from the timer. None follows
  // the abort at 32 s.
  expect(beats).toEqual(Array(3).fill({ active: true, user_ids: ["ada", "bob"] }));
  expect(store.getSnapshot()).toBe(people);
});

test("says every five minutes that nobody is there, and looks every 30 seconds for whoever is back", async () => {
  const { store, beats, reach, person } = setUp();
  await vi.advanceTimersByTimeAsync(2000);
  // Gives back the live array, which the next pass empties, so a result has to be checked before
  // that.
  const pass = async (minutes: number) => {
    beats.length = 0;
    await vi.advanceTimersByTimeAsync(minutes * 60_000);
    return beats;
  };
  person.isActive = false;
  reach.set(false);
  // A failed beat doesn't count as having told the service, so both ticks, at 30 s and 60 s, try
  // again.
  expect(await pass(1)).toHaveLength(2);
  reach.set(true);
  // The service being back sends a beat at 62 s, answered at 63 s. The ticks up to 300 s fall
  // within five minutes of that answer and stay silent.
  expect(await pass(4)).toMatchObject([{ active: false }]);
  store.setWatch(["cy"]);
  // The new watch doesn't break the silence either. The five minutes run from the last answer and
  // are looked at every 30 seconds: answered at 63 s, the next beat goes at 390 s, and answered at
  // 391 s, the one after at 720 s.
  expect(await pass(10)).toHaveLength(2);
  person.isActive = true;
  expect(await pass(0.5)).toEqual([{ active: true, user_ids: ["cy"] }]);
});

test("after a minute and a half without an answer nobody counts as online any more, until the service is back", async () => {
  const { store, returns, reach } = setUp();
  store.setWatch(["ada", "eve"]);
  await vi.advanceTimersByTimeAsync(2000);
  // A sleep is no outage, though the first beat after it finds no network yet.
  vi.setSystemTime(Date.now() + 8 * 3_600_000);
  reach.set(false);
  returns.emit();
  await vi.advanceTimersByTimeAsync(60_000);
  // The outage counts from the first failure, at 3 s on the timers' clock, and not from the last
  // answer hours before. By now the latest failure, at 61 s, is 58 seconds into it.
  expect([...store.getSnapshot().keys()]).toEqual(["ada", "eve"]);
  await vi.advanceTimersByTimeAsync(60_000);
  // The failure at 91 s is 88 seconds in, too early by two; the one at 121 s is past the limit.
  // Eve stays, since only those held as online are dropped.
  expect([...store.getSnapshot().keys()]).toEqual(["eve"]);
  reach.set(true);
  await vi.advanceTimersByTimeAsync(1000);
  expect(store.getSnapshot().get("ada")).toEqual({ isOnline: true });
});

test("it knows of everybody whom it has asked for, also of who hides, and of nobody else", async () => {
  const { store } = setUp();
  const others = Array.from({ length: 100 }, (_, index) => `p${index}`);
  store.setWatch(["eve", ...others]);
  await vi.advanceTimersByTimeAsync(2000);
  // Eve and the first 99 others make up the hundred; the last one is never asked for.
  expect([...store.getSnapshot().keys()]).toEqual(["eve", ...others.slice(0, 99)]);
  expect(store.getSnapshot().get("eve")).toEqual({ isOnline: false });
});

test("an answer that was under way undoes neither an event nor hiding one's presence", async () => {
  const { store, returns } = setUp();
  await vi.advanceTimersByTimeAsync(500);
  // Arrives halfway through the first beat, whose answer still says that Ada is online. Bob is
  // taken from that answer, Ada is not.
  store.receive({ presence: { user_id: "ada", is_online: false } });
  await vi.advanceTimersByTimeAsync(500);
  expect(Object.fromEntries(store.getSnapshot())).toEqual({
    ada: { isOnline: false },
    bob: { isOnline: true },
  });

  returns.emit();
  await vi.advanceTimersByTimeAsync(500);
  await store.setVisibility(false);
  // The beat from 1000 ms is answered at 2000 ms, within this wait, which ends at 2100 ms. The one
  // that `setVisibility` asks for can't be answered before 2500 ms, so it can't blur the result.
  await vi.advanceTimersByTimeAsync(600);
  expect(store.getSnapshot().size).toBe(0);
});

// Seconds since last seen, the label, and the second at which it changes. At 7199 s one whole hour
// has passed, so the next change is at 2 × 3600 = 7200 s. From seven days on the label stays as it
// is.
test.each([
  [59, "Last seen just now", 60],
  [60, "Last seen 1 minute ago", 120],
  [7199, "Last seen 1 hour ago", 7200],
  [2 * 86_400, "Last seen 2 days ago", 3 * 86_400],
  [7 * 86_400, "Last seen over a week ago", undefined],
])("after %i seconds it says “%s”", (seconds, label, changesAfter) => {
  const changesAt = changesAfter && changesAfter * 1000;
  expect(describePresence({ isOnline: false, lastSeenAt: 0 }, seconds * 1000)).toEqual({ label, changesAt });
});
