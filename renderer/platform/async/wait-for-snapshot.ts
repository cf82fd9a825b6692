import type { Observable } from "@/renderer/platform/state/observable";
import { untilAborted } from "./abort";

/** The first value that `select` finds in the store's snapshots. Null, false and 0 are values. */
export async function waitForSnapshot<Snapshot, Value>(
  store: Observable<Snapshot>,
  select: (snapshot: Snapshot) => Value | undefined,
  signal: AbortSignal,
): Promise<Value> {
  signal.throwIfAborted();
  let unsubscribe = () => {};
  const found = new Promise<Value>((resolve, reject) => {
    const look = () => {
      try {
        const value = select(store.getSnapshot());
        if (value !== undefined) resolve(value);
      } catch (error) {
        reject(error);
      }
    };
    unsubscribe = store.subscribe(look);
    look();
  });
  return untilAborted(found, signal).finally(unsubscribe);
}
