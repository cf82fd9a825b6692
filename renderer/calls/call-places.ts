import type { ApplicationWindowState } from "@/renderer/platform/host/call-window";

// Whatever shows a call asks here for its place, so that none is out of reach and none hides another.

/** The call of this page, from its beginning until the person has left what its end shows. */
type OwnCall = Readonly<{
  threadId: string;
  /** It has ended or failed. */
  isOver: boolean;
}>;

/** Where the window has its own call: on a screen in place of the open chat, or beside whatever else is open. */
export function placeOfCall(
  { threadId, isOver }: OwnCall,
  openThreadId: string | undefined,
  ringing: Readonly<{ has(threadId: string): boolean }>,
): "screen" | "beside" | "nowhere" {
  if (!isOver) return threadId === openThreadId ? "screen" : "beside";
  // The next call is answered in the chat, which the end of the last one would hide.
  return threadId === openThreadId && !ringing.has(threadId) ? "screen" : "nowhere";
}

/** Where the window offers to answer the thread's call. */
export function placeOfRing(threadId: string, openThreadId: string | undefined): "chat" | "row" {
  return threadId === openThreadId ? "chat" : "row";
}

/** What the application window shows of calls. */
export type CallsInWindow = Readonly<{
  /** The person is in a call. */
  live: boolean;
  /** A call rings that may take the floating window. */
  ringing: boolean;
  /** The person finds the live call's own screen in the application window, */
  screenShown: boolean;
  /** or there can answer whatever rings. */
  answerShown: boolean;
}>;

/** Whether the floating window is needed, too. */
export function callFloats(
  { live, ringing, screenShown, answerShown }: CallsInWindow,
  state: ApplicationWindowState,
): boolean {
  if (live) return !screenShown || state === "covered";
  // Whoever is in another window doesn't look for the chat that rings.
  return ringing && !(answerShown && state === "focused");
}
