/*
 * Carries commands and notices between this process and a browser over a pair of pipes, with many
 * sessions sharing the one connection. A command gets a number and waits under it until the answer
 * with that number arrives; a notice is emitted on the session that it names. When a session or
 * the output closes, the commands still waiting there are rejected with `TargetGoneError`, which
 * callers can tell apart from a real refusal.
 */
import { EventEmitter } from "node:events";
import type { Readable, Writable } from "node:stream";
import type { CDPSession } from "playwright-core";

/** One page, or the browser itself, as the browser's own protocol shows it. */
export type DevtoolsSession = Pick<CDPSession, "send" | "on" | "once" | "off"> &
  Readonly<{
    /** For what nobody waits for. A page that closes meanwhile is no fault. */
    tell: (...command: Parameters<CDPSession["send"]>) => void;
  }>;

/** The document, its page or the whole browser went away before it answered. */
export class TargetGoneError extends Error {}

/** For commands to something that may close meanwhile. */
export function passIfGone(error: unknown): void {
  if (!(error instanceof TargetGoneError)) throw error;
}

type Answer = Readonly<{ id: number; result?: unknown; error?: Readonly<{ message: string }> }>;
type Notice = Readonly<{ method: string; params: Record<string, unknown>; sessionId?: string }>;
type Waiting = Readonly<{
  method: string;
  session: Session;
  resolve(result: unknown): void;
  reject(error: Error): void;
}>;

/** Speaks the protocol over two pipes: messages are JSON texts that end with a zero byte. */
export class DevtoolsConnection {
  readonly browser: DevtoolsSession;
  readonly #input: Writable;
  /**
   * The browser's own session has the key `undefined`, just as its messages carry no `sessionId`.
   */
  readonly #sessions = new Map<string | undefined, Session>();
  /**
   * Numbers come from one counter for all sessions, so an answer is matched by its number alone.
   */
  readonly #waiting = new Map<number, Waiting>();
  #lastId = 0;

  constructor(input: Writable, output: Readable) {
    this.#input = input;
    this.browser = asTyped(this.#open(undefined));
    let rest: Buffer[] = [];
    output.on("data", (chunk: Buffer) => {
      let start = 0;
      // One chunk may hold several messages or only part of one. After `{"a":1}`, a zero byte and
      // `{"b"`, the first message is taken, `start` is 8, and the remainder stays in `rest` until
      // a later chunk brings its zero byte.
      for (let end = chunk.indexOf(0); end >= 0; end = chunk.indexOf(0, start)) {
        rest.push(chunk.subarray(start, end));
        // Decoded only once the message is whole, since a chunk may end in the middle of a
        // character.
        this.#take(JSON.parse(Buffer.concat(rest).toString()));
        rest = [];
        start = end + 1;
      }
      if (start < chunk.length) rest.push(chunk.subarray(start));
    });
    output.on("close", () => {
      for (const sessionId of [...this.#sessions.keys()]) this.#close(sessionId);
    });
    // The other end's death shows as a closed output.
    input.on("error", () => {});
  }

  /** The session that an attach notice named. */
  session(sessionId: string): DevtoolsSession {
    return asTyped(this.#sessions.get(sessionId) ?? this.#open(sessionId));
  }

  #open(sessionId: string | undefined): Session {
    const session: Session = new Session((method, params) => {
      // Compares the object and not just the id: a closed session stays closed even if its id is
      // opened again.
      if (this.#sessions.get(sessionId) !== session) return Promise.reject(new TargetGoneError(method));
      const id = ++this.#lastId;
      // `JSON.stringify` leaves out an undefined `params` or `sessionId`, and escapes zero
      // characters inside texts, so the only zero byte is the one that ends the message.
      this.#input.write(`${JSON.stringify({ id, method, params, sessionId })}\0`);
      return new Promise((resolve, reject) => {
        this.#waiting.set(id, { method, session, resolve, reject });
      });
    });
    this.#sessions.set(sessionId, session);
    return session;
  }

  #close(sessionId: string | undefined): void {
    const session = this.#sessions.get(sessionId);
    if (!session) return;
    // Taken out first, so that a command sent by a `close` listener is rejected at once instead of
    // waiting for an answer.
    this.#sessions.delete(sessionId);
    for (const [id, waiting] of this.#waiting) {
      if (waiting.session !== session) continue;
      this.#waiting.delete(id);
      waiting.reject(new TargetGoneError(waiting.method));
    }
    session.emit("close", session);
  }

  #take(message: Answer | Notice): void {
    if ("method" in message) {
      // The new session must exist before listeners hear of it, and before its own first notices,
      // which would otherwise be dropped.
      if (message.method === "Target.attachedToTarget") this.session(String(message.params.sessionId));
      this.#sessions.get(message.sessionId)?.emit(message.method, message.params);
      // Closed after the listeners have had the notice, so they still find the session open.
      if (message.method === "Target.detachedFromTarget") this.#close(String(message.params.sessionId));
      return;
    }
    const waiting = this.#waiting.get(message.id);
    this.#waiting.delete(message.id);
    if (!message.error) waiting?.resolve(message.result);
    else waiting?.reject(readError(waiting.method, message.error.message));
  }
}

class Session extends EventEmitter {
  constructor(readonly send: (method: string, params?: object) => Promise<unknown>) {
    super();
    // Zero lifts the limit above which Node warns of a listener leak.
    this.setMaxListeners(0);
  }

  tell(method: string, params?: object): void {
    this.send(method, params).catch((error: Error) => {
      if (!(error instanceof TargetGoneError)) console.error("The browser refused a command.", error.message);
    });
  }
}

/**
 * The protocol reports a vanished target only in the wording of its message, so the wording
 * decides. “No target with given id found” becomes a `TargetGoneError`; other messages become
 * plain errors with the method in front.
 */
function readError(method: string, message: string): Error {
  const isGone =
    /Cannot find context|Inspected target navigated or closed|(?:Session|Browser window|Target).* not found|No target with given id|Target crashed/i.test(
      message,
    );
  return isGone ? new TargetGoneError(method) : new Error(`${method}: ${message}`);
}

function asTyped(session: Session): DevtoolsSession {
  return session as unknown as DevtoolsSession;
}
