/*
 * Connects and disconnects provider accounts from start to end, with a test browser in the
 * person's place. A connect opens the provider's page, waits for the callback and then asks the
 * service to complete it, so the tests start it without waiting, press something on the page and
 * only then await the outcome. Faults set on single routes show which failures are repeated and
 * what the person is told. The account lists are read from the cache, to prove that they follow
 * without a new read by the screen.
 */
import { expect, test } from "vitest";
import { connectProvider, disconnectProvider } from "@/renderer/connectors/connect-provider";
import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";
import { connectorAccountsQuery } from "@/renderer/connectors/connector-queries";
import { connectorServices } from "@/renderer/connectors/connector-services";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createFakeBridge } from "@/renderer/platform/host/fake-bridge";
import { adaptOAuthPresenter } from "@/renderer/platform/host/oauth-presenter";
import type { Fault } from "@/stand-ins/service/faults";
import { startConnectorSession } from "./connector-session";

const CANCELLED = { kind: "cancelled" };

function start() {
  const started = startConnectorSession();
  const { session, ids, reservePresenter } = started;
  const { accounts, attempts } = connectorServices(session);
  return {
    ...started,
    attempts,
    // The default presenter is made anew for each call, so connects that overlap don't share one.
    connect: (provider: ConnectorProvider, presenter = reservePresenter(), signal = NEVER_ABORTED) =>
      connectProvider(session, { provider, threadId: ids.main, presenter, signal }),
    /** What a screen shows that was loaded before, without reading anything again. */
    async load(provider: ConnectorProvider) {
      // The returned function looks only into the cache and never fetches. A change it shows was
      // therefore brought there by the connect or disconnect itself.
      const query = connectorAccountsQuery(accounts, provider);
      await session.queryClient.fetchQuery(query);
      return () =>
        session.queryClient.getQueryData(query.queryKey)?.map(({ handle, status }) => `${handle} ${status}`);
    },
  };
}

test("an account connects, connects again and disconnects, and the lists follow", async () => {
  const { service, session, connect, load, browser } = start();
  const shown = await load("gmail");
  expect(shown()).toEqual(["robin@example.com connected", "studio@example.com reconnect-required"]);
  // Not awaited yet: it can't settle before the person has pressed something on the page.
  const reconnecting = connect("gmail");
  await browser.pageOpens();
  // The person has agreed by now, so a lost answer is asked for once more.
  service.faults.next("POST api/v1/gmail/complete", { lose: "answer" });
  await browser.press("Continue as studio@example.com");
  expect(await reconnecting).toMatchObject({ kind: "connected", account: { email: "studio@example.com" } });
  expect(shown()).toEqual(["robin@example.com connected", "studio@example.com connected"]);

  // The account is gone at the service although the answer is lost, so the disconnect must succeed
  // and not report a failure.
  service.faults.next("DELETE api/v1/gmail/accounts/:handle", { lose: "answer" });
  await disconnectProvider(session, { provider: "gmail", handle: "robin@example.com" });
  expect(shown()).toEqual(["studio@example.com connected"]);

  // The fault holds for two requests, so a repeated one is refused as well. The account then has
  // to stay in the list.
  service.faults.next("DELETE api/v1/gmail/accounts/:handle", { refuse: { status: 500 }, times: 2 });
  const failing = disconnectProvider(session, { provider: "gmail", handle: "studio@example.com" });
  await expect(failing).rejects.toMatchObject({ status: 500 });
  expect(shown()).toEqual(["studio@example.com connected"]);
});

test("an answer to another attempt connects nothing, and declining is no failure", async () => {
  const { service, connect, load, browser, desktop } = start();
  const connecting = connect("docs");
  await browser.pageOpens();
  await browser.press("Answer with another state");
  // The listener is still there, so an answer with a foreign state is passed over and the attempt
  // goes on waiting for its own.
  expect(desktop.listenerCount()).toBe(1);
  await browser.press("Cancel");
  expect(await connecting).toEqual(CANCELLED);
  expect(desktop.listenerCount()).toBe(0);
  expect((await load("docs"))()).toEqual([]);
  // Neither the foreign answer nor the cancel may lead to a request for completion.
  expect(service.requests.some(({ path }) => path.endsWith("/complete"))).toBe(false);
});

test("a connect ends with the next one, a cancel or its screen", async () => {
  const { connect, attempts, browser, desktop } = start();
  const first = connect("slack");
  // The expectation is attached before the next connect starts. That one makes this promise
  // reject, and a rejection nobody handles yet would fail the run.
  const ended = expect(first).rejects.toMatchObject({ failure: "session-ended" });
  await browser.pageOpens();
  const second = connect("notion");
  await ended;
  // Pages are counted over the whole session, so the second attempt waits for two and the third
  // for three.
  await browser.pageOpens(2);
  // One listener for two attempts: the first has taken its own away.
  expect(desktop.listenerCount()).toBe(1);
  attempts.cancel();
  await expect(second).rejects.toMatchObject({ failure: "session-ended" });

  const leaving = new AbortController();
  const third = connect("github", undefined, leaving.signal);
  await browser.pageOpens(3);
  leaving.abort();
  // The connect rejects with the very reason of the signal, so the caller can tell its own leaving
  // from a failure.
  await expect(third).rejects.toBe(leaving.signal.reason);
  expect(desktop.listenerCount()).toBe(0);
});

const COMPLETE = "POST api/v1/finance/complete";
/**
 * Lasts for two requests, so that a repeat meets the same refusal and the number of completions
 * shows whether there was one.
 */
const refusal = (status: number, error_code?: string): Fault => ({
  refuse: { status, error_code },
  times: 2,
});

// The last number counts the requests for completion. A 502 or a lost answer is asked for again,
// which makes 2, while 400, 403 and 409 are final after 1. A failure at the start never gets that
// far and has 0. Where no failure is given, the connect counts as cancelled.
test.each<[string, Fault, string | undefined, number]>([
  [COMPLETE, refusal(409, "finance_pending"), "still-connecting", 1],
  [COMPLETE, refusal(403, "access_denied"), undefined, 1],
  [COMPLETE, refusal(400), "unavailable", 1],
  [COMPLETE, refusal(502), "unavailable", 2],
  [COMPLETE, { lose: "answer", times: 2 }, "network-unavailable", 2],
  ["POST api/v1/finance/connect", { lose: "request" }, "network-unavailable", 0],
  ["POST api/v1/finance/connect", refusal(500), "could-not-start", 0],
])("%s with %o", async (route, fault, failure, completions) => {
  const { service, connect, browser } = start();
  service.faults.next(route, fault);
  // Turns a rejection into a value, so that cancelled connects and failed ones can be checked in
  // the same way.
  const outcome = connect("finance").catch((error: unknown) => error);
  // A fault at the start ends the connect before any page opens, and waiting for one would only
  // time out.
  if (route === COMPLETE) {
    await browser.pageOpens();
    await browser.press("Continue as Robin Ellery");
  }
  expect(await outcome).toMatchObject(failure ? { name: "ConnectionFailedError", failure } : CANCELLED);
  expect(service.requests.filter(({ path }) => path.endsWith("/complete"))).toHaveLength(completions);
});

test("a window that can't show a provider's page doesn't connect", async () => {
  const { connect } = start();
  // A presenter over a capture window stands for a window that can't open the page. The connect
  // has to fail as one that could not start.
  const presenter = adaptOAuthPresenter(createFakeBridge({ windowKind: "capture" }).bridge);
  await expect(connect("drive", presenter)).rejects.toMatchObject({ failure: "could-not-start" });
});
