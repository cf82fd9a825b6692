export type Lock = <Result>(work: () => Result | Promise<Result>) => Promise<Result>;

/** Runs functions one at a time, in order. A waiting one runs even if its caller has lost interest. */
export function createMutex(): Lock {
  let released: Promise<unknown> = Promise.resolve();
  return (work) => {
    const result = released.then(work);
    released = Promise.allSettled([result]);
    return result;
  };
}
