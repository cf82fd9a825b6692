import type { ReconnectPolicy } from "livekit-client";

/** A line that is lost for longer may come back to a person who has gone, and whose microphone is open. */
const LONGEST_OUTAGE_MS = 10 * 60_000;
const LONGEST_PAUSE_MS = 3000;

/** By itself the library would give up within a minute. */
export const reconnectPolicy: ReconnectPolicy = {
  nextRetryDelayInMs({ elapsedMs, retryCount }) {
    if (elapsedMs > LONGEST_OUTAGE_MS) return null;
    // Whoever was cut off together doesn't come back in one moment.
    return Math.min(300 * (retryCount + 1) ** 2, LONGEST_PAUSE_MS) * (0.5 + Math.random());
  },
};
