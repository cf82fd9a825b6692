import type { AbortableScope } from "./abortable-scope";

/**
 * Handles one item at a time and lets at most one wait, the latest: a burst of offers during a run causes one
 * further run. Returns the offer.
 */
export function createLatestQueue<Item = void>(
  scope: AbortableScope,
  handler: (item: Item, signal: AbortSignal) => Promise<unknown>,
): (item: Item) => void {
  let waiting: { item: Item } | undefined;
  let isWorking = false;

  return (item) => {
    waiting = { item };
    if (!isWorking) work();
  };

  function work(): void {
    const next = waiting;
    waiting = undefined;
    isWorking = next !== undefined;
    if (!next) return;
    scope.fork(async (signal) => {
      try {
        await handler(next.item, signal);
      } finally {
        work();
      }
    });
  }
}
