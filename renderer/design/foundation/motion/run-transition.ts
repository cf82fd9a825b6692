import { startTransition } from "react";

/** Makes a state update one that `SwapTransition` and `SharedTransition` animate. */
export function runTransition(update: () => void): void {
  startTransition(update);
}
