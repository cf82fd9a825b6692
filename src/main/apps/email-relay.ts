import type { AppViewEmailAnswer } from "@/packages/desktop-contract/apps";

/** The longest request that is read. */
export const MAX_REVIEW_CHARS = 1_100_000;
/** How long one question for the next request waits in the page. */
export const RELAY_WAIT_MS = 60_000;

const RELAY_KEY = "vesk.desktop-host";
const RELAY_WAITING = 8;

type Relay = Readonly<{ next(): string | Promise<string | null> }>;
type RelayWindow = Window & { readonly [key: symbol]: Relay | undefined };

/**
 * An app asks to send an e-mail with a message to its own window. This script collects these for the host, which
 * can't hear them, and answers true.
 */
export const INSTALL_RELAY = `(${installRelay})(${[
  JSON.stringify(RELAY_KEY),
  RELAY_WAITING,
  RELAY_WAIT_MS,
  MAX_REVIEW_CHARS,
]})`;

/** Answers the app's next request as text, null if none came in time, or false if there is no relay. */
export const TAKE_REQUEST = `window[Symbol.for(${JSON.stringify(RELAY_KEY)})]?.next() ?? false`;

/** Tells the app how its request ended. */
export function answerScript(requestId: string, answer: AppViewEmailAnswer, origin: string): string {
  const json = JSON.stringify({
    v: 1,
    type: "email.write.result",
    id: crypto.randomUUID(),
    payload: { request_id: requestId, ...answer },
  });
  return `window.postMessage(${JSON.stringify({ __veskBridge: true, json })}, ${JSON.stringify(origin)}), true`;
}

/** Runs in the app's page, so it uses nothing of this module. */
function installRelay(name: string, mostWaiting: number, waitMs: number, maximumLength: number): boolean {
  const key = Symbol.for(name);
  if ((window as unknown as RelayWindow)[key]) return true;
  const waiting: string[] = [];
  let take: ((text: string | null) => void) | undefined;

  window.addEventListener("message", ({ source, data }) => {
    if (source !== window || data?.__veskBridge !== true) return;
    const { json } = data;
    if (typeof json !== "string" || json.length > maximumLength) return;
    let request: { type?: unknown; payload?: { request_id?: unknown } } | null;
    try {
      request = JSON.parse(json);
    } catch {
      return;
    }
    if (request?.type !== "email.write.review") return;
    if (take) take(json);
    else if (waiting.length < mostWaiting) waiting.push(json);
    else refuse(request.payload?.request_id);
  });

  function refuse(requestId: unknown): void {
    if (typeof requestId !== "string") return;
    const json = JSON.stringify({
      v: 1,
      type: "email.write.result",
      id: crypto.randomUUID(),
      payload: { request_id: requestId, status: "cancelled", reason: "review_busy" },
    });
    window.postMessage({ __veskBridge: true, json }, location.origin);
  }

  const relay: Relay = {
    next() {
      // Whoever waited before has stopped listening.
      take?.(null);
      return (
        waiting.shift() ??
        new Promise((resolve) => {
          const timer = setTimeout(() => take?.(null), waitMs);
          take = (text) => {
            clearTimeout(timer);
            take = undefined;
            resolve(text);
          };
        })
      );
    },
  };
  Object.defineProperty(window, key, { value: relay });
  return true;
}
