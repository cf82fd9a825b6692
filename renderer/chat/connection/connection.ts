import type { Surroundings } from "@/renderer/chat/ports";
import { log } from "@/renderer/chat/store/log";
import { createNoveltyCheck } from "@/renderer/chat/store/novelty-check";
import { CHAT_EVENTS_PATH } from "@/renderer/chat/wire/stream-events";
import { type Credentials, withToken } from "@/renderer/platform/api/credentials";
import type { StreamItem } from "@/renderer/platform/api/event-stream-parser";
import { impatientBackOffMs } from "@/renderer/platform/api/retries";
import type { StreamClient } from "@/renderer/platform/api/stream-client";
import { abortError, onAbort } from "@/renderer/platform/async/abort";
import type { Observable, ObservableValue } from "@/renderer/platform/state/observable";

/** `live` while the stream is connected and what happened before it has been read. */
export type ConnectionStatus = "connecting" | "live";

export type Connection = Readonly<{ status: Observable<ConnectionStatus>; start(): void }>;

type Needs = Readonly<{
  /** Kept up to date from here. */
  status: ObservableValue<ConnectionStatus>;
  stream: StreamClient;
  token: Credentials["getToken"];
  surroundings: Surroundings;
  /** Takes the data of the events that came in one piece. */
  apply(batch: readonly string[]): void;
  /** Reads what the stream may have missed. Never rejects. */
  catchUp(): Promise<unknown>;
  signal: AbortSignal;
}>;

const STEADY_AFTER_MS = 10_000;
const REMEMBERED_EVENTS = 128;

/** Keeps the event stream open for as long as the session lasts. */
export function createConnection(needs: Needs): Connection {
  const { status, stream, token, surroundings, apply, catchUp, signal } = needs;
  let isStarted = false;
  let attempt: AbortController | undefined;
  /** Waits for the next attempt, or for the present one to prove steady. */
  let timer: ReturnType<typeof setTimeout> | undefined;
  let failures = 0;
  let lastEventId: string | undefined;

  return {
    status,
    start() {
      if (isStarted) return;
      isStarted = true;
      const subscriptions = [
        surroundings.online.subscribe(reconnect),
        // A connection that slept looks open, and would take half a minute to be found dead.
        surroundings.wake.subscribe(reconnect),
        surroundings.focus.subscribe(() => attempt || reconnect()),
      ];
      for (const end of [...subscriptions, disconnect]) onAbort(signal, end);
      reconnect();
    },
  };

  function reconnect(): void {
    disconnect();
    if (signal.aborted || !surroundings.online.getSnapshot()) return;
    attempt = new AbortController();
    const own = attempt.signal;
    const ended = (error: unknown) => own.aborted || retry(error);
    withToken({ getToken: token }, own, (token) => listen(own, token)).then(ended, ended);
  }

  function disconnect(): void {
    clearTimeout(timer);
    attempt?.abort(abortError());
    attempt = undefined;
    status.set("connecting");
  }

  async function listen(own: AbortSignal, token: string): Promise<void> {
    const isNew = createNoveltyCheck(REMEMBERED_EVENTS);
    let isConnected = false;
    for await (const items of stream.open({ path: CHAT_EVENTS_PATH, token, lastEventId, signal: own })) {
      if (own.aborted) return;
      const events = items.filter(isEvent);
      apply(events.filter(({ id, data }) => !id || isNew(id, data)).map(({ data }) => data));
      lastEventId = events.findLast(({ id }) => id)?.id ?? lastEventId;
      if (!isConnected) catchUp().then(() => own.aborted || becomeLive());
      isConnected = true;
    }
  }

  function becomeLive(): void {
    timer = setTimeout(() => {
      failures = 0;
    }, STEADY_AFTER_MS);
    status.set("live");
  }

  function retry(error: unknown): void {
    // An outage is one line in the log, however long it lasts.
    log[failures === 0 ? "info" : "debug"]("The chat stream ended", { error });
    disconnect();
    timer = setTimeout(reconnect, impatientBackOffMs(++failures, error));
  }
}

function isEvent(item: StreamItem): item is Extract<StreamItem, { kind: "event" }> {
  return item.kind === "event";
}
