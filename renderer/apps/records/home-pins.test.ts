/*
 * Tests Home's pins at two levels. The first tests give the API played answers and check what it
 * reads and stores. The later ones put the query and the mutations over a fake service whose
 * changes wait until a test answers or refuses them, and compare what a screen shows at each step.
 * `showHome` holds that service's list and the queue of waiting changes, and its helpers pause
 * after each step so that pending promises can run.
 */
import { MutationObserver, QueryObserver } from "@tanstack/react-query";
import { expect, onTestFinished, test, vi } from "vitest";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import type { HomePin } from "./home-pin";
import { type HomePinChange, homePinsMutation, homePinsQuery, refreshHomePins } from "./home-pins";
import { createHomePinsApi, type HomePinsApi } from "./home-pins-api";
import { sampleApp, wireApp } from "./testing/sample-app";

const app = wireApp(sampleApp("1"));
/**
 * Has no `app_id`, so it finds no record until a row adds one.
 */
const place = { kind: "app", id: "1", thread_id: "a" };
const message = { kind: "pinned_message", id: "p", thread_id: "a", message_id: "m", card_id: "text:0" };

// Each row gives an answer of the service and the pins expected from it, as kind and id. In the
// last one, a message with the id "1" loses to the clock that came before it.
test.for<[string, object, string[]]>([
  [
    "joins an app's place with its record",
    { items: [app], widgets: [{ ...place, app_id: "1" }, message] },
    ["app 1", "pinned_message p"],
  ],
  [
    "drops an app without a record, and a message that doesn't read",
    { items: [app], widgets: [place, { ...place, app_id: "2" }, { ...message, message_id: null }] },
    [],
  ],
  [
    "takes bare records",
    { items: [app, { ...app, id: "2" }, { id: "3" }], widgets: null },
    ["app 1", "app 2"],
  ],
  [
    "keeps the first of two with the same id, and what a later client knows",
    { items: [], widgets: [{ ...place, kind: "clock" }, message, { ...message, id: "1" }] },
    ["unknown 1", "pinned_message p"],
  ],
])("%s, and gives the same at the next start", async ([, answer, expected]) => {
  const store = { read: vi.fn(), write: vi.fn() };
  const homePins = createHomePinsApi(playApi(() => answer).api, store);
  expect(homePins.stored()).toBeUndefined();
  const pins = await homePins.list();
  expect(pins.map(({ kind, id }) => `${kind} ${id}`)).toEqual(expected);
  // Going through JSON does what a store on disk would: fields that are undefined, such as the
  // record of an app that wasn't found, disappear.
  store.read.mockReturnValue(JSON.parse(JSON.stringify(store.write.mock.lastCall?.[0])));
  expect(homePins.stored()).toEqual(pins);
});

test("stores nothing of an answer that nobody waits for any more", async () => {
  const abort = new AbortController();
  const store = { read: () => undefined, write: vi.fn() };
  const { api } = playApi(() => {
    // The abort is queued while the service answers, so it fires when the request has already been
    // made.
    queueMicrotask(() => abort.abort());
    return { items: [app] };
  });
  const homePins = createHomePinsApi(api, store);
  await expect(homePins.list(abort.signal)).rejects.toMatchObject({ name: "AbortError" });
  expect(store.write).not.toHaveBeenCalled();
});

const pinOf = (id: string): HomePin => ({ kind: "app", id, app: sampleApp(id) });
/**
 * A timer runs after the promise callbacks that are already queued, so the client has dealt with
 * an answer by the time this resolves.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));

/** A screen that shows Home, over a service that answers each change when it is told to. */
async function showHome(...ids: string[]) {
  const queryClient = createQueryClient();
  let served = ids;
  const waiting: { answer(): void; refuse(): void }[] = [];
  // A change is applied when it is answered, to the list as it is then. A refused one leaves
  // `served` untouched.
  const change = (apply: () => string[]) =>
    new Promise<HomePin[]>((resolve, reject) =>
      waiting.push({
        answer() {
          served = apply();
          resolve(served.map(pinOf));
        },
        refuse: () => reject(new Error("Refused")),
      }),
    );
  const api = {
    stored: () => undefined,
    list: vi.fn(async () => served.map(pinOf)),
    pin: (id: string) => change(() => [...served, id]),
    unpin: (id: string) => change(() => served.filter((other) => other !== id)),
    // Answers with the given ids alone and forgets the others, which lets a test tell the
    // service's list from the one shown ahead of it.
    reorder: (order: readonly string[]) => change(() => [...order]),
  } satisfies HomePinsApi;
  const screen = new QueryObserver(queryClient, homePinsQuery(api));
  // The query reads the list because it has a subscriber, and this is the first call of `api.list`
  // that the tests count.
  onTestFinished(screen.subscribe(() => {}));
  await settle();
  return {
    api,
    refresh: () => refreshHomePins(queryClient),
    shown: () => screen.getCurrentResult().data?.map(({ id }) => id),
    async change(wish: HomePinChange) {
      const result = new MutationObserver(queryClient, homePinsMutation(api, queryClient)).mutate(wish);
      // A refused change rejects here. Without a handler the test run would report an unhandled
      // rejection.
      result.catch(() => {});
      await settle();
    },
    async next(outcome: "answer" | "refuse") {
      // Settles the change that has waited longest, and does nothing when none waits.
      waiting.shift()?.[outcome]();
      await settle();
    },
  };
}

test("shows each change at once, sends them in turn, and reads the list again only after the last", async () => {
  const { api, change, next, refresh, shown } = await showHome("1", "2", "3");
  await change({ pin: pinOf("4"), isPinned: true });
  await change({ pin: pinOf("1"), isPinned: false });
  await change({ order: ["4", "2"] });
  // The order names "4" and "2". The unnamed "3" stays behind them, and "1" has been unpinned.
  expect(shown()).toEqual(["4", "2", "3"]);
  // Asks for a reading while changes are still waiting; the count below shows that it isn't made
  // then.
  await refresh();
  await next("answer");
  await next("answer");
  expect(shown()).toEqual(["4", "2", "3"]);
  expect(api.list).toHaveBeenCalledTimes(1);
  await next("answer");
  expect(api.list).toHaveBeenCalledTimes(2);
  // "3" is gone because the fake service kept just the order it was sent, so this list is the
  // service's and no longer the expected one.
  expect(shown()).toEqual(["4", "2"]);
});

test("after refusals, Home is as the service last confirmed it, even if it can't be read again", async () => {
  const { api, change, next, shown } = await showHome("1", "2");
  // The first reading has already succeeded with "1" and "2". From here on, going back can't rely
  // on another one.
  api.list.mockRejectedValue(new Error("Offline"));
  await change({ pin: pinOf("1"), isPinned: false });
  await change({ order: ["2", "1"] });
  await next("refuse");
  await next("refuse");
  expect(shown()).toEqual(["1", "2"]);

  await change({ pin: pinOf("3"), isPinned: true });
  await change({ pin: pinOf("4"), isPinned: true });
  await next("answer");
  await next("refuse");
  // The answer for "3" had become the confirmed list, so the refusal of "4" goes back to that and
  // not to the start.
  expect(shown()).toEqual(["1", "2", "3"]);
});
