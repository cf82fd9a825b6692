import type { ApplicationWindowState } from "@/renderer/platform/host/call-window";

// Whatever shows a call asks here for its place, so that none is out of reach and none hides another.

/** What the application window shows of calls. */
export type CallsInWindow = Readonly<{
  /** The person is in a call. */
  live: boolean;
  /** A call rings that may take the floating window. */
  ringing: boolean;
  /** The person finds the live call's own screen in the application window. */
  screenShown: boolean;
}>;

/** Whether the floating window is needed, too. */
export function callFloats(
  { live, ringing, screenShown }: CallsInWindow,
  state: ApplicationWindowState,
): boolean {
  if (live) return !screenShown || state === "covered";
  // The window in front rings by itself.
  return ringing && state !== "focused";
}
