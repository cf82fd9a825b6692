/** Runs a step after all that were handed in before it. */
export type TaskQueue = <Result>(step: () => Result | Promise<Result>) => Promise<Result>;

export function createTaskQueue(): TaskQueue {
  let last: Promise<unknown> = Promise.resolve();
  return (step) => {
    const result = last.then(() => step());
    // The caller hears of a failure; the next step goes ahead.
    last = result.catch(() => {});
    return result;
  };
}
