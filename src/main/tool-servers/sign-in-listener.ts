import { once } from "node:events";
import { createServer } from "node:http";
import { SIGN_IN_PAGE_POLICY, signInPage } from "./sign-in-page";

type Options = Readonly<{
  timeoutMs: number;
  signal: AbortSignal;
  /** The server's, for the page that the person sees. */
  title: string;
  /** The person has answered, and may look at the client again. */
  returned(): void;
}>;

export type ConsentListener = Readonly<{
  redirectUri: string;
  /** The code of the consent that was asked for with this state. No other request ends the wait. */
  codeFor(state: string, issuer: string | undefined): Promise<string>;
  close(): void;
}>;

type Expected = Readonly<{
  state: string;
  issuer: string | undefined;
  resolve(code: string): void;
  reject(error: Error): void;
}>;

/** Takes the answer to one consent, which the browser brings to an address of this computer. */
export async function listenOnce({ timeoutMs, signal, title, returned }: Options): Promise<ConsentListener> {
  let expected: Expected | undefined;
  const server = createServer((request, response) => {
    const [path, query] = (request.url ?? "").split("?");
    const answer = new URLSearchParams(query);
    if (path !== "/callback" || !expected || answer.get("state") !== expected.state) {
      response.writeHead(404).end();
      return;
    }
    const { issuer, resolve, reject } = expected;
    const code = answer.get("code");
    const isValid = code && (answer.get("iss") ?? issuer) === issuer;
    // The sign-in closes all connections when it ends, and the page must have left by then.
    response.once("close", () => {
      returned();
      if (isValid) resolve(code);
      else reject(new Error(answer.get("error") ?? "The server's answer was not valid"));
    });
    response
      .writeHead(isValid ? 200 : 400, {
        "content-type": "text/html; charset=utf-8",
        "content-security-policy": SIGN_IN_PAGE_POLICY,
        connection: "close",
      })
      .end(signInPage(title, Boolean(isValid)));
  });
  await once(server.listen(0, "127.0.0.1"), "listening");

  const ended = new AbortController();
  const timer = setTimeout(() => ended.abort(new Error("The consent timed out")), timeoutMs);
  const cancel = () => ended.abort(new Error("The consent was cancelled"));
  if (signal.aborted) cancel();
  signal.addEventListener("abort", cancel);
  const close = () => {
    clearTimeout(timer);
    signal.removeEventListener("abort", cancel);
    server.close();
    server.closeAllConnections();
  };

  const address = server.address();
  if (typeof address !== "object" || !address?.port) {
    close();
    throw new Error("The loopback listener did not bind a port");
  }
  return {
    redirectUri: `http://127.0.0.1:${address.port}/callback`,
    codeFor: (state, issuer) =>
      new Promise((resolve, reject) => {
        expected = { state, issuer, resolve, reject };
        const fail = () => reject(ended.signal.reason);
        if (ended.signal.aborted) fail();
        ended.signal.addEventListener("abort", fail);
      }),
    close,
  };
}
