import { createObservableValue, type ObservableValue } from "@/renderer/platform/state/observable";

type Needs<Value> = Readonly<{
  /** Stands until the host has said otherwise. */
  initial: Value;
  read(): Promise<Value>;
  onFailure(error: unknown): void;
}>;

/** `set` is for a change that the page has learnt of. `load` asks the host, unless that is done or under way. */
export type HostValue<Value> = ObservableValue<Value> & Readonly<{ load(): void }>;

/** A value that the host holds. The first subscriber asks for it, and the next one again if that failed. */
export function createHostValue<Value>({ initial, read, onFailure }: Needs<Value>): HostValue<Value> {
  const value = createObservableValue(initial);
  let hasAsked = false;
  let hasChanged = false;

  return {
    getSnapshot: value.getSnapshot,
    subscribe(listener) {
      load();
      return value.subscribe(listener);
    },
    set(changed) {
      hasChanged = true;
      value.set(changed);
    },
    load,
  };

  function load(): void {
    if (hasAsked || hasChanged) return;
    hasAsked = true;
    read().then(
      // A change that came meanwhile is newer than the answer.
      (answer) => hasChanged || value.set(answer),
      (error: unknown) => {
        hasAsked = false;
        onFailure(error);
      },
    );
  }
}
