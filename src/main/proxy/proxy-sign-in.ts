import type { App, AuthInfo, Net } from "electron";

export type ProxyLogin = Readonly<{ username: string; password: string }>;

/** `refused` is what the proxy has just turned down. */
export type ProxyQuestion = Readonly<{ host: string; refused: ProxyLogin | undefined }>;

/**
 * Signs in to the proxy through which some companies send all traffic. The runtime remembers a login for each session
 * until the client ends, and asks for it anew in the next session. The person is asked once for all of them.
 */
export type ProxySignIn = Readonly<{
  /** The runtime's own, which asks nobody: it fails until the proxy has let another request through. */
  fetch(url: string, init: RequestInit): Promise<Response>;
  /** For the client of the update feed, whose requests are nobody's page. */
  answerUpdater(proxy: AuthInfo, answer: (username: string, password: string) => void): void;
}>;

type Needs = Readonly<{
  app: Pick<App, "on">;
  net: Pick<Net, "fetch" | "request">;
  apiBaseUrl: string;
  /** Answers with nothing when the person cancels. */
  ask(question: ProxyQuestion): Promise<ProxyLogin | undefined>;
  /** Whether the person is at one of the client's windows. */
  isInFront(): boolean;
  /** What has failed until now is worth another try. */
  onSignedIn(): void;
}>;

/** Who has cancelled is left in peace for a while, and in other applications altogether. */
const CANCELLED_FOR_MS = 30_000;

const PROXY_WANTS_LOGIN = 407;

export function createProxySignIn({ app, net, apiBaseUrl, ask, isInFront, onSignedIn }: Needs): ProxySignIn {
  /** Each for the proxy that it was typed for: another network may have one that only wants to know it. */
  const logins = new Map<string, ProxyLogin>();
  let givenToUpdater: ProxyLogin | undefined;
  let trial: Promise<void> | undefined;
  let cancelledAt: number | undefined;

  app.on("login", (event, _page, { url, firstAuthAttempt }, proxy, answer) => {
    if (!proxy.isProxy) return;
    event.preventDefault();
    // A proxy may also refuse an address to somebody whose login is right. Repeated, that would lock their account.
    if (!firstAuthAttempt) return answer();
    // Once the proxy is known, by the service: any other address may be one that it refuses, or never answer.
    void signIn(logins.has(nameOf(proxy)) ? apiBaseUrl : url).then(() => {
      const login = logins.get(nameOf(proxy));
      answer(login?.username, login?.password);
    });
  });

  return {
    async fetch(url, init) {
      const response = await net.fetch(url, init);
      if (response.status !== PROXY_WANTS_LOGIN) return response;
      // Nobody waits for the person here: the caller goes on as without a network.
      void signIn(apiBaseUrl);
      throw new Error("net::ERR_TUNNEL_CONNECTION_FAILED");
    },
    answerUpdater(proxy, answer) {
      // It passes on the runtime's own function, which cancels the request unless it is given a login.
      const cancel = answer as () => void;
      if (!proxy.isProxy) return cancel();
      void signIn(apiBaseUrl).then(() => {
        const login = logins.get(nameOf(proxy));
        // Its session remembers a login, and asks again only when that was refused.
        if (!login || login === givenToUpdater) return cancel();
        givenToUpdater = login;
        answer(login.username, login.password);
      });
    },
  };

  async function signIn(url: string): Promise<void> {
    if (cancelledAt !== undefined && (Date.now() - cancelledAt < CANCELLED_FOR_MS || !isInFront())) return;
    trial ??= tryProxy(new URL("/", url.replace(/^ws/, "http")).href).finally(() => {
      trial = undefined;
    });
    await trial;
  }

  /** One request tries the login for all others, so that a wrong one reaches the proxy once. */
  function tryProxy(url: string): Promise<void> {
    return new Promise((resolve) => {
      let tried: ProxyLogin | undefined;
      let name = "";
      let answered: Promise<void> | undefined;
      const request = net.request({ method: "HEAD", url });
      request.on("login", (proxy, answer) => {
        if (!proxy.isProxy) return answer();
        name = nameOf(proxy);
        answered = findLogin(proxy, tried).then((found) => {
          tried = found;
          answer(found?.username, found?.password);
        });
      });
      request.on("response", (response) => {
        // A cancelled question is an error of the response, too.
        response.on("error", () => {});
        if (response.statusCode === PROXY_WANTS_LOGIN) logins.delete(name);
        else if (tried) onSignedIn();
        resolve();
      });
      // It may fail while the question is still open, and another one would be a second window.
      request.on("error", () => void Promise.resolve(answered).then(resolve));
      request.end();
    });
  }

  async function findLogin(
    proxy: AuthInfo,
    refused: ProxyLogin | undefined,
  ): Promise<ProxyLogin | undefined> {
    const known = refused ? undefined : logins.get(nameOf(proxy));
    const found = known ?? (await ask({ host: proxy.host, refused }));
    if (found) logins.set(nameOf(proxy), found);
    cancelledAt = found ? undefined : Date.now();
    return found;
  }
}

const nameOf = ({ host, port }: AuthInfo) => `${host}:${port}`;
