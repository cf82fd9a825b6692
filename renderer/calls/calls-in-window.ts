type CallsInWindow = Readonly<{ threadIds: ReadonlySet<string>; rings: boolean }>;

const NONE: CallsInWindow = { threadIds: new Set(), rings: false };

/** The calls of which the window tells by itself right now. Whatever else would tell of a call asks here first. */
let current = NONE;

/** Returns the end of it. */
export function tellOfCalls(threadIds: Iterable<string>, rings: boolean): () => void {
  current = { threadIds: new Set(threadIds), rings };
  return () => {
    current = NONE;
  };
}

/** How the window tells of the thread's call, if it does. */
export function callInWindow(threadId: string): "shows" | "rings" | undefined {
  if (!current.threadIds.has(threadId)) return undefined;
  return current.rings ? "rings" : "shows";
}
