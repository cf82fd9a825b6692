/*
 * Runs the API client and its helpers against answers that the tests supply, either through an
 * injected `fetch` or through a fake XMLHttpRequest for large bodies. Requests are recorded on the
 * way out, so a test can check what was sent as well as what came back. Time limits run on fake
 * timers, which a test must switch on before it sends, since the client starts its timer with the
 * request.
 */
import { afterEach, expect, onTestFinished, test, vi } from "vitest";
import * as z from "zod/mini";
import type { AuthBinding, AuthSnapshot } from "@/packages/desktop-contract/shared-records";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { type ApiClientOptions, apiPath, createApiClient, NO_ANSWER, scopeApiClient } from "./api-client";
import { bindCredentials, createAuthenticatedClient } from "./credentials";
import { hasNeverLeft } from "./has-never-left";
import { dropUnreadablePart, enumWithFallback, skipUnreadableEntries } from "./wire-schemas";

afterEach(() => vi.useRealTimers());

function clientOver(
  answer: (request: Request) => Response | Promise<Response>,
  options?: Partial<ApiClientOptions>,
) {
  const requests: Request[] = [];
  // Building a real Request resolves the headers and the signal as the platform would, so `answer`
  // can listen for the client's abort.
  const fetch = async (url: RequestInfo | URL, init?: RequestInit) => {
    const request = new Request(url, init);
    requests.push(request);
    return answer(request);
  };
  // Since `fetch` is given, even a request with `silenceMs` goes through it and not through
  // XMLHttpRequest.
  return { requests, api: createApiClient({ baseUrl: "https://api.test/prefix", fetch, ...options }) };
}

/**
 * Settles only by an abort that comes after the call; a signal aborted earlier fires no event and
 * would leave it pending.
 */
const never = ({ signal }: Request) =>
  new Promise<Response>((_, reject) => signal.addEventListener("abort", () => reject(signal.reason)));
const GET_ME = { method: "GET", path: "api/v1/me", response: z.object({ id: z.string() }) } as const;

test("sends under the base's path, with the context that has a value, and leaves nothing in the browser", async () => {
  const context = { timeZone: () => "", appLanguage: "de", clientFeatures: ["a", "b"], onboardingVersion: 2 };
  // The text isn't JSON, so the send succeeds only because `NO_ANSWER` has the body cancelled and
  // undefined parsed in its place.
  const { api, requests } = clientOver(() => new Response("unread"), context);
  const query = { q: "a b", absent: undefined };
  await api.send({
    method: "POST",
    path: apiPath`users/${"a/b?"}/x`,
    query,
    body: { a: 1 },
    token: "t",
    ...NO_ANSWER,
  });

  // The base gains a final slash, without which `prefix` would be replaced. The id "a/b?" stays
  // one segment as `a%2Fb%3F`, and `absent` leaves no trace in the query.
  expect(requests[0]).toMatchObject({
    url: "https://api.test/prefix/users/a%2Fb%3F/x?q=a+b",
    credentials: "omit",
    cache: "no-store",
    redirect: "error",
  });
  // Compares the whole set, so an additional header fails the test too. Headers gives the names in
  // lower case.
  expect(Object.fromEntries(requests[0]?.headers ?? [])).toEqual({
    accept: "application/json",
    authorization: "Bearer t",
    "content-type": "application/json",
    "x-app-language": "de",
    "x-client-features": "a,b",
    "x-onboarding-version": "2",
  });
  // A leading slash would resolve from the host's root and lose `/prefix`.
  await expect(api.send({ ...GET_ME, path: "/api/v1/me" })).rejects.toThrow(
    "API paths are relative to the base URL",
  );
  expect(() => apiPath`users/${".."}/block`).toThrow();
});

// The last two rows differ in where the 30 comes from: the envelope's own number, or the header
// once the schema has turned the null into undefined.
test.each([
  ["a page of text", () => new Response("<html>"), { failure: "invalid-response" }],
  ["another shape", () => Response.json({ id: 1 }), { failure: "invalid-response" }],
  ["no connection", () => Promise.reject(new TypeError("fetch failed")), { failure: "network" }],
  ["a proxy's page", () => new Response("<html>", { status: 502 }), { status: 502, envelope: undefined }],
  [
    "a refusal",
    () => Response.json({ error_code: "slow", retry_after_seconds: 30, reason: "x" }, { status: 429 }),
    { status: 429, errorCode: "slow", retryAfterSeconds: 30, envelope: { reason: "x" } },
  ],
  [
    "a refusal with a null",
    () =>
      Response.json(
        { error_code: "slow", retry_after_seconds: null },
        { status: 429, headers: { "Retry-After": "30" } },
      ),
    { errorCode: "slow", retryAfterSeconds: 30 },
  ],
])("fails on %s", async (_, answer, error) => {
  await expect(clientOver(answer).api.send(GET_ME)).rejects.toMatchObject(error);
});

test.each([
  { computer: "with a network", hasNetwork: true, neverLeft: false },
  { computer: "without one", hasNetwork: false, neverLeft: true },
  { computer: "that is wrong about having none", hasNetwork: false, isAnswered: true, neverLeft: false },
])("on a computer $computer, a failed request has never left: $neverLeft", async (given) => {
  // `pop` hands the one answer to the first request, so the next finds none and fails like a lost
  // connection.
  const answers = given.isAnswered ? [Response.json({ id: "me" })] : [];
  const answer = () => answers.pop() ?? Promise.reject(new TypeError("fetch failed"));
  const { api } = clientOver(answer, { hasNetwork: () => given.hasNetwork });
  // This success, though `hasNetwork` says false, makes the client distrust the system from then
  // on. The failure that follows therefore no longer counts as never having left.
  if (given.isAnswered) await api.send(GET_ME);
  expect(hasNeverLeft(await api.send(GET_ME).catch((error: unknown) => error))).toBe(given.neverLeft);
});

test("tells a time-out from the caller's abort and from the end of the session", async () => {
  vi.useFakeTimers();
  const [caller, session] = [new AbortController(), new AbortController()];
  const { api } = clientOver(never);
  // The outcomes are gathered before anything is aborted, so each rejection already has a handler
  // when it comes.
  const outcomes = Promise.allSettled([
    api.send(GET_ME),
    api.send({ ...GET_ME, signal: caller.signal }),
    scopeApiClient(api, session.signal).send(GET_ME),
  ]);
  caller.abort("left");
  session.abort("ended");
  // The default limit is 20 s. It ends only the first request, because the other two already ended
  // with their signals' reasons.
  await vi.advanceTimersByTimeAsync(20_000);
  expect(await outcomes).toMatchObject([
    { reason: { failure: "timeout" } },
    { reason: "left" },
    { reason: "ended" },
  ]);
});

/**
 * Replaces XMLHttpRequest for the running test and returns the exchanges in the order they were
 * sent. None ends by itself: the test calls `onload` or `onerror`, and an abort calls `onabort` at
 * once. `open` has to record the address, because `fetchHeard` takes a differing `responseURL` for
 * a redirect and rejects.
 */
function playExchanges() {
  const played: PlayedExchange[] = [];
  class PlayedExchange {
    upload = { onprogress() {} };
    status = 200;
    responseText = `{"id":"me"}`;
    responseURL = "";
    onload() {}
    onerror() {}
    onabort() {}
    onloadend() {}
    open = (_method: string, url: URL) => {
      this.responseURL = url.href;
    };
    setRequestHeader() {}
    getAllResponseHeaders = () => "retry-after: 5\r\n";
    send = () => void played.push(this);
    abort = () => this.onabort();
  }
  vi.stubGlobal("XMLHttpRequest", PlayedExchange);
  onTestFinished(() => void vi.unstubAllGlobals());
  return played;
}

test("a large body takes as long as it needs, until the line takes nothing more of it", async () => {
  vi.useFakeTimers();
  const played = playExchanges();
  // Without a `fetch` option, `silenceMs` selects the path that hears upload progress.
  const api = createApiClient({ baseUrl: "https://api.test/" });
  const upload = async () => {
    const sent = api.send({ ...GET_ME, method: "POST", body: new FormData(), silenceMs: 1_000 });
    const outcome = sent.catch((error: unknown) => error);
    // Nine parts 900 ms apart take 8,100 ms, far beyond the limit of 1,000 ms, yet each part
    // restarts the timer before it runs out.
    for (let part = 0; part < 9; part += 1) {
      await vi.advanceTimersByTimeAsync(900);
      played.at(-1)?.upload.onprogress();
    }
    // The promise travels inside an object, since an async function that returned it directly
    // would wait for an end that the test has yet to play.
    return { outcome, exchange: played.at(-1) };
  };

  const whole = await upload();
  whole.exchange?.onload();
  expect(await whole.outcome).toEqual({ id: "me" });
  const refused = await upload();
  // The status must change before `onload`, which reads it. The body names no delay, so the 5
  // comes from the header.
  if (refused.exchange) refused.exchange.status = 503;
  refused.exchange?.onload();
  expect(await refused.outcome).toMatchObject({ status: 503, retryAfterSeconds: 5 });
  const cut = await upload();
  cut.exchange?.onerror();
  expect(await cut.outcome).toMatchObject({ failure: "network" });
  const stuck = await upload();
  await vi.advanceTimersByTimeAsync(1_000);
  expect(await stuck.outcome).toMatchObject({ failure: "timeout" });
});

// A return after an outage adds a 45 s timer beside the 180 s one, and the earliest wins. In the
// second row the return at 20 gives 65, which the later one at 50 can't extend. In the third,
// progress at 30 clears both timers and starts 180 s anew, giving 210. In the first nothing was
// lost, so the original 180 stands.
test.each<[string, endsAfter: number, events: Record<number, "lost" | "reached" | "moves">]>([
  ["the service is reached for the first time", 180, { 5: "reached" }],
  ["its line died in an outage", 65, { 0: "reached", 10: "lost", 20: "reached", 40: "lost", 50: "reached" }],
  ["its line moves after an outage", 210, { 0: "reached", 10: "lost", 20: "reached", 30: "moves" }],
])("of a large body that is repeated, when %s, the end comes after %i s", async (_, endsAfter, events) => {
  vi.useFakeTimers();
  const played = playExchanges();
  const reach = createObservableValue(false);
  const ended = vi.fn();
  createApiClient({ baseUrl: "https://api.test/" })
    .send({ ...GET_ME, method: "POST", body: new FormData(), silenceMs: 180_000, reach })
    .catch(ended);
  // The check comes before each step, so the request must still be open one second before
  // `endsAfter` and have ended once the last step is done.
  for (let second = 0; second < endsAfter; second += 1) {
    if (events[second] === "moves") played[0]?.upload.onprogress();
    else if (events[second]) reach.set(events[second] === "reached");
    expect(ended).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(1_000);
  }
  expect(ended.mock.lastCall).toMatchObject([{ failure: "timeout" }]);
});

test("a token that arrives after the sign-out is never sent", async () => {
  const binding: AuthBinding = { identity: { uid: "u", projectId: "p", tenantId: null }, generation: "g" };
  let snapshot: AuthSnapshot = { kind: "authenticated", binding };
  // Runs inside `getToken`, between the binding check before the token is asked for and the one
  // after it arrives.
  let whileAsking = () => {};
  const getToken = async () => {
    whileAsking();
    return "token";
  };
  const { api, requests } = clientOver(() => Response.json({ id: "me" }));
  const credentials = bindCredentials({ getSnapshot: () => snapshot, getToken }, binding, NEVER_ABORTED);
  const client = createAuthenticatedClient(api, credentials);

  await client.send(GET_ME);
  whileAsking = () => (snapshot = { kind: "signed-out" });
  await expect(client.send(GET_ME)).rejects.toMatchObject({
    name: "AbortError",
    message: "Authentication binding has ended",
  });
  // The first send's token is the only one recorded, so the second was stopped before it reached
  // `fetch`.
  expect(requests.map(({ headers }) => headers.get("authorization"))).toEqual(["Bearer token"]);
});

test("what a newer service adds costs only the part that doesn't read", () => {
  const schema = z.object({
    items: skipUnreadableEntries("test.items", z.number()),
    kind: enumWithFallback("test.kind", ["a"], "unknown"),
    extra: dropUnreadablePart("test.extra", z.number()),
    missing: dropUnreadablePart("test.missing", z.number()),
  });
  expect(schema.parse({ items: [1, "two", 3], kind: "b", extra: "x" })).toEqual({
    items: [1, 3],
    kind: "unknown",
  });
  // Leniency covers the entries, not the list: `items` that isn't an array fails the whole object.
  // The absent `extra` isn't the cause, as `missing` was absent above.
  expect(schema.safeParse({ items: "none", kind: "a" }).success).toBe(false);
});
