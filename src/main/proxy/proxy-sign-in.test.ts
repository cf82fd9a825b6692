import { EventEmitter, once } from "node:events";
import type { App, Net } from "electron";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createProxySignIn, type ProxyLogin } from "./proxy-sign-in";

const PROXY = { isProxy: true, scheme: "basic", host: "proxy.example", port: 3128, realm: "" };
const WRONG = { username: "robin", password: "wrong" };
const RIGHT = { username: "robin", password: "right" };

beforeEach(() => void vi.useFakeTimers({ toFake: ["Date"] }));
afterEach(() => void vi.useRealTimers());

/** `answers` are what the person types, one after the other. Then they cancel. */
function startBehindProxy(answers: ProxyLogin[]) {
  const app = new EventEmitter();
  const tried: (string | undefined)[] = [];
  let isOpen = false;
  const net = {
    fetch: async () => new Response(null, { status: isOpen ? 204 : 407 }),
    request() {
      const request = new EventEmitter();
      const respond = (statusCode: number) => {
        const response = Object.assign(new EventEmitter(), { statusCode });
        request.emit("response", response);
        return response;
      };
      const knock = () => {
        if (isOpen) return respond(204);
        return request.emit("login", PROXY, (_username?: string, password?: string) => {
          if (password === undefined) return respond(407)?.emit("error", new Error("cancelled"));
          tried.push(password);
          isOpen = password === RIGHT.password;
          return knock();
        });
      };
      requests.push(request);
      return Object.assign(request, { end: () => void setImmediate(knock) });
    },
  };
  const requests: EventEmitter[] = [];
  const ask = vi.fn(async () => answers.shift());
  const isInFront = vi.fn(() => true);
  const onSignedIn = vi.fn();
  const apiBaseUrl = "https://api.vesk.example/";
  const { fetch, answerUpdater } = createProxySignIn({
    ...{ app: app as unknown as App, net: net as unknown as Net, apiBaseUrl, ask, isInFront, onSignedIn },
  });
  const passwordFrom = (start: (answer: (username?: string, password?: string) => void) => void) =>
    new Promise((resolve) => start((_username, password) => resolve(password)));
  return {
    ...{ app, tried, ask, isInFront, onSignedIn, requests },
    fetch: () => fetch(apiBaseUrl, {}),
    fromPage: (url = apiBaseUrl, firstAuthAttempt = true, proxy = PROXY) =>
      passwordFrom((answer) => {
        const preventDefault = () => {};
        app.emit("login", { preventDefault }, null, { url, firstAuthAttempt }, proxy, answer);
      }),
    fromUpdater: () => passwordFrom((answer) => answerUpdater(PROXY, answer)),
  };
}

test("one question answers all requests, and no refused password goes to the proxy again", async () => {
  const { fetch, fromPage, fromUpdater, ask, tried, onSignedIn } = startBehindProxy([WRONG, RIGHT]);
  const host = expect(fetch()).rejects.toThrow("ERR_TUNNEL_CONNECTION_FAILED");
  const asking = [fromPage(), fromPage("wss://calls.example/room?token=1"), fromUpdater()];
  expect(await Promise.all(asking)).toEqual(["right", "right", "right"]);
  await host;
  expect(ask.mock.calls).toEqual([
    [{ host: "proxy.example", refused: undefined }],
    [{ host: "proxy.example", refused: WRONG }],
  ]);
  expect(tried).toEqual(["wrong", "right"]);
  expect(onSignedIn).toHaveBeenCalledOnce();

  expect(await fetch()).toMatchObject({ status: 204 });
  expect(await fromPage("https://an-app.example/")).toBe("right");
  // Another network's may only want to know it.
  expect(await fromPage(undefined, true, { ...PROXY, host: "another.example" })).toBe(undefined);
  // Some proxies answer so to whoever may not open an address.
  expect(await Promise.all([fromPage("https://forbidden.example/", false), fromUpdater()])).toEqual([
    undefined,
    undefined,
  ]);
  expect(ask).toHaveBeenCalledTimes(2);
});

test("who cancels is left in peace for a while, and asked again only in the client", async () => {
  const { fromPage, fromUpdater, ask, tried, isInFront } = startBehindProxy([]);
  expect(await Promise.all([fromPage(), fromPage(), fromUpdater()])).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
  for (const [seconds, inFront, questions] of [
    [29, true, 1],
    [60, false, 1],
    [0, true, 2],
  ] as const) {
    vi.setSystemTime(Date.now() + seconds * 1000);
    isInFront.mockReturnValue(inFront);
    expect(await fromPage()).toBe(undefined);
    expect(ask).toHaveBeenCalledTimes(questions);
  }
  expect(tried).toEqual([]);
});

test("a request that fails while the question is open opens no second one, and what is typed still counts", async () => {
  const { fromPage, ask, requests } = startBehindProxy([]);
  const typing = new EventEmitter();
  ask.mockReturnValueOnce(once(typing, "done").then(() => RIGHT));
  const first = fromPage();
  await expect.poll(() => ask).toHaveBeenCalledOnce();
  requests[0]?.emit("error", new Error("net::ERR_NETWORK_CHANGED"));
  const second = fromPage();
  typing.emit("done");
  expect(await Promise.all([first, second, fromPage()])).toEqual(["right", "right", "right"]);
  expect(ask).toHaveBeenCalledOnce();
});

test("a website's own question stays cancelled", () => {
  const { app, ask } = startBehindProxy([RIGHT]);
  const preventDefault = vi.fn();
  app.emit(
    "login",
    { preventDefault },
    null,
    { firstAuthAttempt: true },
    { ...PROXY, isProxy: false },
    vi.fn(),
  );
  expect([preventDefault, ask].map(({ mock }) => mock.calls)).toEqual([[], []]);
});
