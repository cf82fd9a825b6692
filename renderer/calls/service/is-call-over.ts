import { delay } from "@/renderer/platform/async/abort";
import type { GroupCallApi } from "./group-call-api";

const LOOKS = 5;
const LOOK_AGAIN_MS = 1000;

/** Looks for a while: a call can ring before its caller is in it, and the service may count them later still. */
export async function isCallOver(
  presence: GroupCallApi["presence"],
  threadId: string,
  signal: AbortSignal,
): Promise<boolean> {
  for (let looks = 1; ; looks += 1) {
    if ((await presence([threadId], signal)).get(threadId)) return false;
    if (looks === LOOKS) return true;
    await delay(LOOK_AGAIN_MS, signal);
  }
}
