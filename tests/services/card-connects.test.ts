import { QueryObserver } from "@tanstack/react-query";
import { expect, onTestFinished, test, vi } from "vitest";
import { configureLogging, consoleSink, type LogEntry } from "@/packages/log/logger";
import { createCardConnectStore } from "@/renderer/connectors/card-connects";
import { connectorAccountsQuery } from "@/renderer/connectors/connector-queries";
import { connectorServices } from "@/renderer/connectors/connector-services";
import { connectorQueryKeys } from "@/renderer/platform/query/query-keys";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { startConnectorSession } from "./connector-session";

function openCards() {
  const started = startConnectorSession();
  const { session, ids, reservePresenter } = started;
  const returns = createEmitter();
  const cards = createCardConnectStore(session, reservePresenter, returns);
  const heard: string[] = [];
  // Each entry holds the first card's state and then the second's, such as `connecting idle`, so a
  // test can check their order and what they were at the same moment.
  cards.subscribe(() => heard.push(["first", "second"].map((id) => cards.get(id).kind).join(" ")));
  return {
    ...started,
    cards,
    comeBack: returns.emit,
    heard,
    connect: (toolCallId: string, setupOnly = false) =>
      cards.connect({ provider: "slack", threadId: ids.main, toolCallId, setupOnly }),
  };
}

test("a card follows its latest connect, and another card's takes its place", async () => {
  const { service, connect, browser, cards, heard } = openCards();
  connect("first");
  await browser.pageOpens();
  connect("first");
  // The number counts the pages opened so far, across both cards.
  await browser.pageOpens(2);
  connect("second", true);
  await browser.pageOpens(3);
  // Only one card connects at a time: the second one's press has put the first back to `idle`.
  expect(heard.at(-1)).toBe("idle connecting");

  await browser.press("Cancel");
  await expect.poll(() => cards.get("second").kind).toBe("idle");
  connect("first");
  await browser.pageOpens(4);
  await browser.press("Continue as Robin Ellery");
  await expect.poll(() => cards.get("first").kind).toBe("connected");
  const asked = service.requests.filter(({ path }) => path === "api/v1/slack/connect");
  expect(asked).toHaveLength(4);
  // Attempts that were replaced or cancelled return to `idle` and aren't shown as failures. All
  // the same, each of the four presses made a request of its own.
  expect(heard).not.toContain("failed idle");
});

test("whoever comes back without an answer can press again, and an answer still counts", async () => {
  const { connect, browser, cards, comeBack, heard } = openCards();
  connect("first");
  await browser.pageOpens();
  // Only `setTimeout` is faked, and before the return, so the wait that the return starts can be
  // skipped over. Everything else keeps running in real time.
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  comeBack();
  expect(cards.get("first").kind).toBe("connecting");
  vi.advanceTimersByTime(1000);
  vi.useRealTimers();
  await browser.press("Continue as Robin Ellery");
  await expect.poll(() => cards.get("first").kind).toBe("connected");
  // After the return the card waits and falls back to `idle`. The attempt itself lives on, so the
  // late answer takes the card through `connecting` to `connected`.
  expect(heard).toEqual(["connecting idle", "idle idle", "connecting idle", "connected idle"]);
});

test("only a failure that nobody expects is logged", async () => {
  const { service, connect, cards, session } = openCards();
  const logged: LogEntry[] = [];
  configureLogging({ sinks: [{ write: (entry) => logged.push(entry) }], minimumLevel: "error" });
  // Logging is set up for the whole process, so the usual sink is put back for the tests that
  // follow.
  onTestFinished(() => configureLogging({ sinks: [consoleSink], minimumLevel: "debug" }));
  service.faults.next("POST api/v1/slack/connect", { refuse: { status: 500 } });
  connect("first");
  await expect.poll(() => cards.get("first").kind).toBe("failed");
  expect(logged).toEqual([]);

  // Replaces the method on the services that belong to this session, which the store uses too. A
  // `TypeError` isn't a refusal by the service, so it is logged, and the card fails just the same.
  vi.spyOn(connectorServices(session).attempts, "connect").mockRejectedValue(new TypeError("A fault"));
  connect("first");
  await expect.poll(() => logged).toMatchObject([{ category: "connectors" }]);
  expect(cards.get("first").kind).toBe("failed");
});

test("a provider's lists are read again when an account is asked for, and the add menu's when it is there", async () => {
  const { service, session, cards } = openCards();
  const { accounts } = connectorServices(session);
  const list = new QueryObserver(session.queryClient, connectorAccountsQuery(accounts, "slack"));
  // The subscription keeps the query active. An invalidated query is read again at once only while
  // somebody observes it.
  onTestFinished(list.subscribe(() => {}));
  const reads = () => service.requests.filter(({ path }) => path === "api/v1/slack/accounts").length;
  await expect.poll(() => list.getCurrentResult().isSuccess).toBe(true);

  const itemSources = connectorQueryKeys.itemSources("");
  // Seeds a list that nobody observes. Its invalidation therefore stays visible as a flag instead
  // of setting off a read.
  session.queryClient.setQueryData(itemSources, ["drive"]);

  const notes = [
    undefined,
    undefined,
    "registration_completed",
    "registration_completed",
    undefined,
  ] as const;
  const counted: number[] = [];
  const outdated: unknown[] = [];
  for (const event of notes) {
    cards.noteConnectionRequested("slack", "first", event);
    await expect.poll(() => list.getCurrentResult().isFetching).toBe(false);
    counted.push(reads());
    outdated.push(session.queryClient.getQueryState(itemSources)?.isInvalidated);
  }
  // The list was read once at the start. The first request adds a read and its repeat none;
  // completion adds one more and its repeat none. The last request comes after completion and
  // changes nothing either, so the counts stay at 3.
  expect(counted).toEqual([2, 2, 3, 3, 3]);
  expect(outdated).toEqual([false, false, true, true, true]);
});
