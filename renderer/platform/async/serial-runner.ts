import type { AbortableScope, Effect, Task } from "./abortable-scope";

export type SerialRunner = Readonly<{ run(effect: Effect): void; cancel(): void }>;

/** Keeps only the latest task: a new one interrupts the one before. */
export function createSerialRunner(scope: AbortableScope): SerialRunner {
  let latest: Task | undefined;
  return {
    run(effect) {
      latest?.interrupt();
      latest = scope.fork(effect);
    },
    cancel() {
      latest?.interrupt();
      latest = undefined;
    },
  };
}
