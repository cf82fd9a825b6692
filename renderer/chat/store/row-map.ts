import type { Changes } from "./changes";
import { keepUnchanged } from "./keep-unchanged";

/** Something that some threads have, and that the list shows beside them. */
export type RowMap<Value> = Readonly<{
  get(threadId: string): Value | undefined;
  /** Without a value, takes the thread out. An equal value changes nothing. */
  set(threadId: string, value: Value | undefined): void;
  /** A copy, made when the first reader asks after a change. */
  snapshot(): ReadonlyMap<string, Value>;
}>;

export function createRowMap<Value>(changes: Pick<Changes, "touchRow">): RowMap<Value> {
  const values = new Map<string, Value>();
  let copy: ReadonlyMap<string, Value> | undefined;
  return {
    get: (threadId) => values.get(threadId),
    set(threadId, value) {
      const held = values.get(threadId);
      const next = keepUnchanged(held, value);
      if (next === held) return;
      if (next === undefined) values.delete(threadId);
      else values.set(threadId, next);
      copy = undefined;
      changes.touchRow(threadId);
    },
    snapshot: () => (copy ??= new Map(values)),
  };
}
