import { isSignedOutElsewhere, logSetback } from "@/renderer/chat/store/log";
import { createSavePace } from "@/renderer/chat/store/save-pace";
import { createEmitter, type Subscribable } from "@/renderer/platform/state/emitter";
import type { Observable } from "@/renderer/platform/state/observable";
import { haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import type { UnfinishedRecords } from "@/renderer/platform/storage/unfinished-records";

/**
 * Keeps what somebody has begun in a place that has no draft of its own, until they have sent it or given it up. It is
 * stored as often as a draft, is there at once after a restart, and ends with its chat and with the account. A page
 * knows what was there when it started and what it has written itself.
 */
export type Unfinished = Subscribable &
  Readonly<{
    get<Value>(place: Place<Value>): Value | undefined;
    /** Also finds what another page has kept since this one started. */
    load<Value>(place: Place<Value>): Promise<Value | undefined>;
    /** Without a value, nothing is left to keep. */
    set<Value>(place: Place<Value>, value: Value | undefined): void;
    /** All places of this kind in which something waits. */
    find<Value>(kind: PlaceKind<Value>): readonly Readonly<{ place: Place<Value>; value: Value }>[];
    /**
     * Whether something couldn't be stored there, and ends with the page unless a later try succeeds. What the place leaves
     * open may be anything.
     */
    isFailing(place: Place<unknown>): boolean;
    /** In how many places that is so. */
    failing: Observable<number>;
  }>;

/** `fits` refuses what another build has stored in another shape, and leaves it there. */
export type PlaceKind<Value> = Readonly<{ name: string; fits(value: unknown): value is Value }>;

export type Place<Value> = Readonly<{
  kind: PlaceKind<Value>;
  /** The chat that it belongs to. */
  threadId?: string;
  /** Whose it is in the chat, or where there is no chat of the service. */
  owner?: string | undefined;
  /** Where a chat, or the account, has several places of a kind. */
  id?: string;
}>;

type Store = Unfinished &
  Readonly<{
    /** Whether any of it has something with this id, such as an upload. */
    holds(id: string): boolean;
    /** All that waits there, whatever its place. */
    valuesIn(threadId: string): readonly unknown[];
    /** The chats that it belongs to. */
    threadIds(): readonly string[];
    forgetThread(threadId: string): void;
    /** Never rejects. */
    flush(): Promise<unknown>;
  }>;

/** Without records, all of it ends with the page. */
export function createUnfinished(records: UnfinishedRecords | undefined, signal: AbortSignal): Store {
  const values = new Map(records?.entries);
  const changes = createEmitter();
  const unsaved = new Set<string>();
  const writes = new Set<Promise<void>>();
  const pace = createSavePace(write, signal);
  const failing = new Set<string>();

  return {
    subscribe: changes.subscribe,
    get,
    async load({ kind, ...place }) {
      const key = keyOf(kind.name, place);
      if (!values.has(key)) {
        await Promise.all(writes);
        const stored = await records?.read(key);
        if (stored !== undefined && !values.has(key)) values.set(key, stored);
      }
      return get({ kind, ...place });
    },
    set: ({ kind, ...place }, value) => change(keyOf(kind.name, place), value),
    find: (kind) =>
      [...values].flatMap(([key, value]) => {
        const { name, ...place } = placeOf(key);
        return name === kind.name && kind.fits(value) ? [{ place: { kind, ...place }, value }] : [];
      }),
    isFailing: ({ kind, ...wanted }) =>
      [...failing].some((key) => {
        const found = placeOf(key);
        const isWanted = { ...found, ...wanted, name: kind.name };
        return values.has(key) && haveSameMembers(found, isWanted);
      }),
    failing: {
      getSnapshot: () => [...failing].filter((key) => values.has(key)).length,
      subscribe: changes.subscribe,
    },
    holds: (id) => [...values.values()].some((value) => JSON.stringify(value).includes(JSON.stringify(id))),
    valuesIn: (threadId) =>
      [...values].filter(([key]) => placeOf(key).threadId === threadId).map(([, value]) => value),
    threadIds: () => [...values.keys()].flatMap((key) => placeOf(key).threadId ?? []),
    forgetThread(threadId) {
      for (const key of values.keys()) if (placeOf(key).threadId === threadId) change(key, undefined);
    },
    async flush() {
      for (const key of unsaved) write(key);
      await Promise.all(writes);
    },
  };

  function get<Value>({ kind, ...place }: Place<Value>): Value | undefined {
    const value = values.get(keyOf(kind.name, place));
    return kind.fits(value) ? value : undefined;
  }

  function change(key: string, value: unknown): void {
    if (Object.is(values.get(key), value)) return;
    if (value === undefined) values.delete(key);
    else values.set(key, value);
    unsaved.add(key);
    // What was sent or deleted must not come back after a crash.
    if (value === undefined) write(key);
    else pace.noteChange(key);
    changes.emit();
  }

  function write(key: string): void {
    pace.cancel(key);
    unsaved.delete(key);
    if (!records || signal.aborted) return;
    const writing = records
      .put(key, values.get(key))
      .then(
        () => void (failing.delete(key) && changes.emit()),
        (error: unknown) => {
          if (isSignedOutElsewhere(error)) return;
          if (failing.size === 0) logSetback("Could not store unfinished work", error);
          unsaved.add(key);
          pace.noteFailure(key);
          if (failing.has(key)) return;
          failing.add(key);
          changes.emit();
        },
      )
      .finally(() => writes.delete(writing));
    writes.add(writing);
  }
}

type Address = Omit<Place<unknown>, "kind">;

function keyOf(name: string, { threadId = "", id = "", owner }: Address): string {
  return JSON.stringify([name, threadId, id, ...(owner ? [owner] : [])]);
}

export function placeOf(key: string): Address & Readonly<{ name: string }> {
  const [name, threadId, id, owner]: [string, string, string, string?] = JSON.parse(key);
  return { name, ...(threadId && { threadId }), ...(id && { id }), ...(owner && { owner }) };
}
