import type { Surroundings } from "@/renderer/chat/ports";
import { log } from "@/renderer/chat/store/log";
import { createNoveltyCheck } from "@/renderer/chat/store/novelty-check";
import { createTimers } from "@/renderer/chat/store/timers";
import { CHAT_EVENTS_PATH } from "@/renderer/chat/wire/stream-events";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import { type Credentials, withToken } from "@/renderer/platform/api/credentials";
import type { StreamItem } from "@/renderer/platform/api/event-stream-parser";
import {
  impatientBackOffMs,
  isLastingRefusal,
  type ServiceReach,
  spreadBackOffMs,
} from "@/renderer/platform/api/retries";
import type { StreamClient } from "@/renderer/platform/api/stream-client";
import { abortError, onAbort } from "@/renderer/platform/async/abort";
import { type Observable, type ObservableValue, selectFrom } from "@/renderer/platform/state/observable";

/**
 * `connected` while the stream is open, and `live` once what happened before it has been read, too. `unreachable` when
 * there has been no answer for long, through all further tries.
 */
export type ConnectionStatus = "connecting" | "unreachable" | "connected" | "live";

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

/** On a slow line a token, the leave to ask from this origin and the stream take five seconds each. */
const UNREACHABLE_AFTER_MS = 15_000;
const STEADY_AFTER_MS = 10_000;
/** A new stream begins with the events that were missed. If none has come by then, there are none. */
const FIRST_EVENTS_MS = 500;
const REMEMBERED_EVENTS = 128;

/** Whether the service answers, however long it takes to catch up. */
export function reachOf(connection: Observable<ConnectionStatus>): ServiceReach {
  return selectFrom(connection, (status) => status === "connected" || status === "live");
}

/** Keeps the event stream open for as long as the session lasts. */
export function createConnection(needs: Needs): Connection {
  const { status, stream, token, surroundings, apply, catchUp, signal } = needs;
  const reach = reachOf(status);
  const timers = createTimers(signal);
  let isStarted = false;
  let attempt: AbortController | undefined;
  let failures = 0;
  let lastEventId: string | undefined;

  return {
    status,
    start() {
      if (isStarted) return;
      isStarted = true;
      const subscriptions = [
        surroundings.online.subscribe(begin),
        // A connection that slept looks open, and would take half a minute to be found dead.
        surroundings.wake.subscribe(begin),
        surroundings.focus.subscribe(() => attempt || reconnect()),
      ];
      for (const end of [...subscriptions, disconnect]) onAbort(signal, end);
      begin();
    },
  };

  function begin(): void {
    // A network that is back often fails the first request, and all that failed without one says nothing of it.
    failures = 0;
    expectAnswer();
    reconnect();
  }

  function expectAnswer(): void {
    timers.restart("answer", UNREACHABLE_AFTER_MS, () => status.set("unreachable"));
    status.set("connecting");
  }

  function reconnect(): void {
    disconnect();
    if (signal.aborted) return;
    attempt = new AbortController();
    const own = attempt.signal;
    const ended = (error: unknown) => own.aborted || retry(error);
    withToken({ getToken: token }, own, (token) => listen(own, token)).then(ended, ended);
  }

  function disconnect(): void {
    timers.cancel("retry");
    timers.cancel("steady");
    attempt?.abort(abortError());
    attempt = undefined;
    if (reach.getSnapshot()) expectAnswer();
  }

  async function listen(own: AbortSignal, token: string): Promise<void> {
    const isNew = createNoveltyCheck(REMEMBERED_EVENTS);
    let isBehind = true;
    const onOpen = () => {
      if (own.aborted) return;
      timers.cancel("answer");
      status.set("connected");
      timers.restart("first events", FIRST_EVENTS_MS, readMissed);
    };
    const readMissed = () => {
      if (!isBehind || own.aborted) return;
      isBehind = false;
      catchUp().then(() => own.aborted || becomeLive());
    };
    const request = { path: CHAT_EVENTS_PATH, token, lastEventId, signal: own, onOpen };
    for await (const items of stream.open(request)) {
      if (own.aborted) return;
      const events = items.filter(isEvent);
      apply(events.filter(({ id, data }) => !id || isNew(id, data)).map(({ data }) => data));
      lastEventId = events.findLast(({ id }) => id)?.id ?? lastEventId;
      if (!isBehind) continue;
      onOpen();
      readMissed();
    }
  }

  function becomeLive(): void {
    timers.restart("steady", STEADY_AFTER_MS, () => {
      failures = 0;
    });
    status.set("live");
  }

  function retry(error: unknown): void {
    // An outage is one line in the log, however long it lasts.
    log[failures === 0 ? "info" : "debug"]("The chat stream ended", { error });
    // The service may no longer know the event, and would refuse it for ever.
    if (lastEventId && isLastingRefusal(error) && !hasStatus(error, 401)) {
      lastEventId = undefined;
      reconnect();
      return;
    }
    disconnect();
    // The system can be wrong about the network. Where it's right, it will tell of its return.
    const backOffMs = surroundings.online.getSnapshot() ? impatientBackOffMs : spreadBackOffMs;
    timers.restart("retry", backOffMs(++failures, error), reconnect);
  }
}

function isEvent(item: StreamItem): item is Extract<StreamItem, { kind: "event" }> {
  return item.kind === "event";
}
