export type FreshRead = Readonly<{
  /** Settles with a read that began after this call. One runs at a time, and callers who wait share the next. */
  run(): Promise<void>;
  running(): Promise<void> | undefined;
}>;

export function createFreshRead(read: () => Promise<void>): FreshRead {
  let running: Promise<void> | undefined;
  let next: Promise<void> | undefined;
  return { run, running: () => running };

  function run(): Promise<void> {
    if (next) return next;
    if (!running) return begin();
    next = running.then(begin, begin);
    return next;
  }

  function begin(): Promise<void> {
    next = undefined;
    running = read().finally(() => {
      running = undefined;
    });
    return running;
  }
}
