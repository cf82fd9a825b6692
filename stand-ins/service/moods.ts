import type { Clock } from "./clock";
import type { PushEvent } from "./event-stream";
import type { ServiceRequest } from "./routes";

/**
 * By which the service answers in every way that it may: late, in shorter pages, with `null` where it leaves a field out
 * at other times, with fields, entries and events that only a later release knows, as if two releases took turns, and
 * its events late, twice and in another order.
 */
export type Moods = Readonly<{
  /** From now on, the same way for the same seed. Nothing makes it kind again. */
  set(seed: number | undefined): void;
  /** What `handle` answers, or a promise of it. */
  answer(request: ServiceRequest, handle: Handler): unknown;
  /** Hands on to `send` what an account is told, when it may. */
  tell(accountId: string, event: PushEvent, send: (event: PushEvent) => void): void;
}>;

type Fields = Record<string, unknown>;
type Handler = (request: ServiceRequest) => unknown;

const LATEST_MS = 600;
export const LATEST_EVENT_MS = 400;

export function createMoods(clock: Clock): Moods {
  let seed: number | undefined;
  const counts = new Map<string, number>();
  /** What is left of lists that were answered in part, by the cursor for it. */
  const rests = new Map<string, Fields>();
  /** Threads whose row the event of a message already speaks for, until this turn is over. */
  const told = new Set<string>();

  const wait = (ms: number) => new Promise<void>((resolve) => clock.after(ms, resolve));

  /** Between 0 and 1, by what is asked and how often it was, so that requests can overtake each other. */
  function draw(label: string): number {
    const count = (counts.get(label) ?? 0) + 1;
    counts.set(label, count);
    let hash = 2166136261 ^ (seed ?? 0);
    for (const letter of `${label} ${count}`) hash = Math.imul(hash ^ letter.charCodeAt(0), 16777619);
    hash = Math.imul(hash ^ (hash >>> 15), 2246822519);
    hash = Math.imul(hash ^ (hash >>> 13), 3266489917);
    return ((hash ^ (hash >>> 16)) >>> 0) / 2 ** 32;
  }
  const happens = (label: string, share: number) => draw(label) < share;

  return {
    set(next) {
      seed = next;
      counts.clear();
    },

    answer: (request, handle) =>
      seed === undefined || !request.path.startsWith("api/") ? handle(request) : answer(request, handle),

    tell(accountId, event, send) {
      if (seed === undefined) return send(event);
      const label = `${accountId} ${event.type}`;
      if (isToldAlready(event, label)) return;
      const written = varied(JSON.parse(JSON.stringify(event)), label) as PushEvent;
      const deliver = (when: number) => clock.after(when, () => send(written));
      if (happens(`${label} late`, 0.3)) deliver(LATEST_EVENT_MS * draw(`${label} ms`));
      else send(written);
      if (happens(`${label} twice`, 0.1)) deliver(LATEST_EVENT_MS);
      if (happens(`${label} unknown`, 0.05))
        send({ type: "of_the_next_release", thread_id: event.thread_id });
    },
  };

  async function answer(request: ServiceRequest, handle: Handler): Promise<unknown> {
    const label = `${request.method} ${request.path}`;
    if (happens(`${label} slow`, 0.2)) await wait(LATEST_MS * draw(`${label} ms`));
    const value = await inPages(request, label, handle);
    // Written down now, before another request can change the records that it names.
    const written = isPlain(value) ? varied(JSON.parse(JSON.stringify(value)), label) : value;
    if (happens(`${label} late`, 0.2)) await wait(LATEST_MS * draw(`${label} late ms`));
    return written;
  }

  /** What somebody says can come alone, without the event of its thread's row. */
  function isToldAlready({ type, thread, thread_id, message }: PushEvent, label: string): boolean {
    const { role, thread_id: toldIn } = (message ?? {}) as Fields;
    if (type === "message_persisted" && role !== "system") {
      const id = String(toldIn);
      told.add(id);
      queueMicrotask(() => told.delete(id));
    }
    const row = type === "thread_updated" ? (thread as Fields).id : type === "thread_state" && thread_id;
    return told.has(String(row)) && happens(`${label} alone`, 0.3);
  }

  async function inPages(request: ServiceRequest, label: string, handle: Handler): Promise<unknown> {
    const cursor = request.query.get("cursor") ?? "";
    const value = rests.get(cursor) ?? (await handle(withLimit(request, label)));
    if (request.method !== "GET" || !isPlain(value) || !("next_cursor" in value)) return value;
    const items = value.items as unknown[];
    if (items.length < 2 || !happens(`${label} short`, 0.5)) return value;
    // A page can be empty, too, if everything on it was filtered.
    const kept = Math.floor(items.length * draw(`${label} length`));
    const next_cursor = `rest-${rests.size + 1}`;
    rests.set(next_cursor, { ...value, items: items.slice(kept) });
    return { ...value, items: items.slice(0, kept), next_cursor };
  }

  /** A service has a largest page of its own. */
  function withLimit(request: ServiceRequest, label: string): ServiceRequest {
    const asked = Number(request.query.get("limit"));
    if (!(asked > 10) || !happens(`${label} limit`, 0.3)) return request;
    const query = new URLSearchParams(request.query);
    query.set("limit", String(Math.ceil(10 + (asked - 10) * draw(`${label} size`))));
    return { ...request, query };
  }

  /** A permission's lists of accounts, by their source, have no other fields. */
  function varied(value: unknown, label: string): unknown {
    const isNewRelease = happens(`${label} release`, 0.5);
    const vary = (each: unknown): unknown => {
      if (Array.isArray(each)) return each.map(vary);
      if (!isPlain(each)) return each;
      const entries = Object.entries(each)
        .filter(([, field]) => field !== null || isNewRelease)
        .map(([name, field]) => [name, name === "accounts" && isPlain(field) ? field : vary(field)]);
      return {
        ...Object.fromEntries(entries),
        ...(isNewRelease && { since_the_next_release: { is: true } }),
      };
    };
    return vary(value);
  }
}

const isPlain = (value: unknown): value is Fields =>
  typeof value === "object" &&
  value !== null &&
  [Object.prototype, null].includes(Object.getPrototypeOf(value));
