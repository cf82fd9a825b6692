import type { Subscribable } from "@/renderer/platform/state/emitter";
import { untilAborted } from "./abort";

const FIRST_WAIT_MS = 1000;
const LONGEST_WAIT_MS = 30_000;

/** 1, 2, 4 s and so on up to 30 s, for the first, second and third failure in a row. */
export function backOffMs(failures: number): number {
  return Math.min(FIRST_WAIT_MS * 2 ** (failures - 1), LONGEST_WAIT_MS);
}

/** The pause after so many failures in a row. It ends early when `reconnects` says that a try is worth it now. */
export async function waitForRetry(
  failures: number,
  reconnects: Subscribable,
  signal: AbortSignal,
): Promise<void> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let unsubscribe = () => {};
  const over = new Promise<void>((resolve) => {
    timer = setTimeout(resolve, backOffMs(failures));
    unsubscribe = reconnects.subscribe(resolve);
  });
  await untilAborted(over, signal).finally(() => {
    clearTimeout(timer);
    unsubscribe();
  });
}
