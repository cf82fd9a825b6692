/*
 * Answers fetch calls in memory by handing them to the service core. A call becomes a method, URL,
 * headers and bytes; the core's answer becomes a `Response`, whose body is either fixed contents
 * or a live stream. The caller's signal is watched twice: until the response is handed over, and
 * then by a streamed body until it closes.
 */
import { APP_HOST_PATH } from "./apps/app-host";
import { type Clock, GLOBAL_CLOCK } from "./clock";
import { ServiceStream } from "./routes";
import { type Answer, createServiceCore, type ServiceControls } from "./service-core";

export type SocketlessService = ServiceControls &
  Readonly<{
    /** Only `fetch` knows it. */
    address: string;
    /** Fails as the real one does: with a `TypeError` for a broken connection, with its signal's reason for an abort. */
    fetch: typeof fetch;
    stop(): void;
  }>;

/** The same service behind a `fetch` function. All its waiting is on `clock`, so it runs under fake timers. */
export function createSocketlessService({ clock = GLOBAL_CLOCK }: { clock?: Clock } = {}): SocketlessService {
  const address = "http://localhost/";
  const core = createServiceCore(clock, { address, appHost: `${address}${APP_HOST_PATH}` });
  return {
    address,
    ...core.controls,
    fetch: (input, init = {}) =>
      new Promise((resolve, reject) => {
        const signal = init.signal ?? new AbortController().signal;
        // Throwing inside the executor rejects the promise, so a call that was aborted beforehand
        // never reaches the core.
        signal.throwIfAborted();
        // A request that has left still arrives when its sender gives up.
        const giveUp = () => reject(signal.reason);
        signal.addEventListener("abort", giveUp);
        exchange(new URL(String(input)), init)
          .then((answer) => {
            // The promise is already rejected by now; this keeps a stream from being connected for
            // a caller who has gone.
            signal.throwIfAborted();
            if (!answer) throw new TypeError("fetch failed");
            resolve(toResponse(answer, signal));
          })
          .catch(reject)
          .finally(() => signal.removeEventListener("abort", giveUp));
      }),
    stop: core.stop,
  };

  async function exchange(url: URL, { method = "GET", headers: given, body }: RequestInit) {
    const headers: Record<string, string> = { host: url.host, ...Object.fromEntries(new Headers(given)) };
    if (!body || typeof body === "string")
      return core.answer({ method, url, headers, bytes: Buffer.from(body ?? "") });
    // Encoding a form picks its boundary, so the bytes and the content type have to come from the
    // same `Response`. A content type that the caller gave is kept.
    const encoded = new Response(body);
    headers["content-type"] ??= encoded.headers.get("content-type") ?? "application/octet-stream";
    return core.answer({ method, url, headers, bytes: Buffer.from(await encoded.arrayBuffer()) });
  }
}

function toResponse({ status, headers, body }: Answer, signal: AbortSignal): Response {
  const contents = body instanceof ServiceStream ? toReadable(body, signal) : body?.contents;
  return new Response(contents, { status, headers });
}

function toReadable(stream: ServiceStream, signal: AbortSignal): ReadableStream<Uint8Array> {
  let close: (how?: () => void) => void;
  return new ReadableStream({
    start(controller) {
      let isOpen = true;
      let disconnect: (() => void) | undefined;
      const abort = () => close(() => controller.error(signal.reason));
      // Runs once, whichever of end, destroy, abort or cancel comes first. `isOpen` falls before
      // anything else, so late writes can't reach a closed controller, which would throw.
      close = (how) => {
        if (!isOpen) return;
        isOpen = false;
        signal.removeEventListener("abort", abort);
        how?.();
        disconnect?.();
      };
      signal.addEventListener("abort", abort);
      disconnect = stream.connect({
        write: (text) => void (isOpen && controller.enqueue(Buffer.from(text))),
        end: () => close(() => controller.close()),
        destroy: () => close(() => controller.error(new TypeError("terminated"))),
      });
      // The stream may end while `connect` is still running, when `close` has no `disconnect` to
      // call yet.
      if (!isOpen) disconnect();
    },
    cancel: () => close(),
  });
}
