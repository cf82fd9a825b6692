/*
 * Checks how failed queries are read again in the background, with real query clients and a clock
 * that the tests move. The setup ties a client, a switch for the service's reach and a log of
 * requests together, and a query is answered with its own name unless a fault is set for it. A
 * test first lets the reads fail, then clears the faults or switches the reach, and compares what
 * was asked with what a screen was shown.
 */
import { InfiniteQueryObserver, QueryObserver, type QueryObserverOptions } from "@tanstack/react-query";
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { ApiStatusError } from "@/renderer/platform/api/api-errors";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { createQueryClient } from "./query-client";
import { readFailedQueriesAgain } from "./read-again";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

function setUp() {
  const client = createQueryClient();
  const reach = createObservableValue(true);
  const life = new AbortController();
  readFailedQueriesAgain(client, reach, life.signal);
  // Ending the signal first stops the waiting reads, so that none outlives its test.
  onTestFinished(() => {
    life.abort();
    client.clear();
  });
  const asked: string[] = [];
  const faults = new Map<string, Error>();
  const answer = async (name: string) => {
    asked.push(name);
    const fault = faults.get(name);
    if (fault) throw fault;
    return name;
  };
  /** A screen that shows the query, and what it has shown. */
  const watch = (name: string, fault: Error, options: Partial<QueryObserverOptions> = {}) => {
    faults.set(name, fault);
    const shown: string[] = [];
    const observer = new QueryObserver(client, { queryKey: [name], queryFn: () => answer(name), ...options });
    // Notes a status only when it differs from the last one, so a flicker back to "pending" during
    // a retry would show up in the list.
    const leave = observer.subscribe(({ status }) => status === shown.at(-1) || shown.push(status));
    return { shown, leave };
  };
  return { client, reach, asked, faults, answer, watch };
}

test("what failed is asked for again until there is an answer, and shows as failed meanwhile", async () => {
  const { asked, faults, watch } = setUp();
  const { shown } = watch("list", new ApiStatusError(503));
  watch("gone", new ApiStatusError(404));
  watch("creation", new ApiStatusError(503), { refetchOnReconnect: false });
  const { leave } = watch("left", new ApiStatusError(503));
  // Lets the first reads fail while all four are still watched, so that "left" is given up during
  // its wait and not before it.
  await vi.advanceTimersByTimeAsync(0);
  leave();
  await vi.advanceTimersByTimeAsync(7_000);
  // Only "list" comes back: a 404 lasts, "creation" opted out, and nobody watches "left" any more.
  expect(asked).toEqual(["list", "gone", "creation", "left", "list", "list", "list"]);
  faults.clear();
  await vi.advanceTimersByTimeAsync(8_000);
  expect(shown).toEqual(["pending", "error", "success"]);
  await vi.advanceTimersByTimeAsync(600_000);
  // Four first reads, three failed retries and the one that succeeded make eight, and ten more
  // minutes add none.
  expect(asked).toHaveLength(8);
});

test("while the service is out of reach nothing is asked, and everything at its return", async () => {
  const { reach, asked, faults, watch } = setUp();
  // Without the staleTime of 0, the initial data would count as fresh for 30 seconds and nothing
  // would be read at the start.
  watch("held", new ApiStatusError(500), { initialData: "held", staleTime: 0 });
  watch("slow", new ApiStatusError(429, { retry_after_seconds: 60 }));
  await vi.advanceTimersByTimeAsync(0);
  reach.set(false);
  await vi.advanceTimersByTimeAsync(50_000);
  expect(asked).toEqual(["held", "slow"]);
  faults.clear();
  reach.set(true);
  await vi.advanceTimersByTimeAsync(0);
  // "slow" was told to wait 60 seconds but is asked after 50, since the return of the service ends
  // the wait.
  expect(asked.slice(2)).toEqual(["held", "slow"]);
});

test("a list that failed at a later page keeps those that it has, and goes on with that one", async () => {
  const { client, faults, answer } = setUp();
  const observer = new InfiniteQueryObserver(client, {
    queryKey: ["pages"],
    queryFn: ({ pageParam }) => answer(`page ${pageParam}`),
    initialPageParam: 1,
    // With two pages held this gives 3, the page that is about to fail.
    getNextPageParam: (_, pages) => pages.length + 1,
  });
  onTestFinished(observer.subscribe(() => {}));
  await vi.advanceTimersByTimeAsync(0);
  await observer.fetchNextPage();
  faults.set("page 3", new ApiStatusError(503));
  await observer.fetchNextPage();
  await vi.advanceTimersByTimeAsync(1_000);
  expect(observer.getCurrentResult()).toMatchObject({ isError: true, data: { pages: ["page 1", "page 2"] } });
  faults.clear();
  await vi.advanceTimersByTimeAsync(2_000);
  expect(observer.getCurrentResult()).toMatchObject({
    isError: false,
    data: { pages: ["page 1", "page 2", "page 3"] },
  });
});

test("whoever reads again can tell by what is held whether to believe the answer", async () => {
  const { client } = setUp();
  const held: unknown[] = [];
  const observer = new QueryObserver(client, {
    queryKey: ["list"],
    // In a retry this client is the temporary one of that try, so the held value is found only
    // because it was handed over.
    queryFn({ client: own, queryKey }) {
      held.push(own.getQueryData(queryKey));
      if (held.length < 3) throw new ApiStatusError(503);
      return "new";
    },
    initialData: "held",
    staleTime: 0,
  });
  onTestFinished(observer.subscribe(() => {}));
  await vi.advanceTimersByTimeAsync(20_000);
  expect([held, observer.getCurrentResult().data]).toEqual([["held", "held", "held"], "new"]);
});
