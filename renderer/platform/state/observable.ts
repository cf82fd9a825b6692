import { createEmitter, type Subscribable } from "./emitter";

/** State that screens follow. A snapshot is immutable and keeps its identity while nothing changed. */
export type Observable<Snapshot> = Readonly<{
  getSnapshot(): Snapshot;
  /** Returns the end of it. */
  subscribe(listener: () => void): () => void;
}>;

export type ObservableValue<Snapshot> = Observable<Snapshot> & Readonly<{ set(snapshot: Snapshot): void }>;

/** Its functions work detached from it, so a service can hand out `getSnapshot` and `subscribe` alone. */
export function createObservableValue<Snapshot>(initial: Snapshot): ObservableValue<Snapshot> {
  let current = initial;
  const { subscribe, emit } = createEmitter();
  return {
    getSnapshot: () => current,
    subscribe,
    set(snapshot) {
      if (Object.is(snapshot, current)) return;
      current = snapshot;
      emit();
    },
  };
}

/** A part of a store's snapshot. Its subscribers hear only when that part changes. */
export function selectFrom<Snapshot, Part>(
  store: Observable<Snapshot>,
  select: (snapshot: Snapshot) => Part,
): Observable<Part> {
  return deriveFrom(store, () => select(store.getSnapshot()));
}

/** A value that each of the changes may alter. Its subscribers hear only when it differs. */
export function deriveFrom<Value>(changes: Subscribable, getSnapshot: () => Value): Observable<Value> {
  return {
    getSnapshot,
    subscribe(listener) {
      let heard = getSnapshot();
      return changes.subscribe(() => {
        const now = getSnapshot();
        if (Object.is(heard, now)) return;
        heard = now;
        listener();
      });
    },
  };
}
