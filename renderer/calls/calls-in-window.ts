import { createObservableValue } from "@/renderer/platform/state/observable";

type CallsInWindow = Readonly<{ threadIds: ReadonlySet<string>; rings: boolean }>;

const NONE: CallsInWindow = { threadIds: new Set(), rings: false };

/** The calls of which the window tells by itself right now. Whatever else would tell of a call asks here first. */
const callsInWindow = createObservableValue(NONE);

/** Returns the end of it. */
export function tellOfCalls(threadIds: Iterable<string>, rings: boolean): () => void {
  callsInWindow.set({ threadIds: new Set(threadIds), rings });
  return () => callsInWindow.set(NONE);
}

/** How the window tells of the thread's call, if it does. */
export function callInWindow(threadId: string): "shows" | "rings" | undefined {
  const { threadIds, rings } = callsInWindow.getSnapshot();
  if (!threadIds.has(threadId)) return undefined;
  return rings ? "rings" : "shows";
}
