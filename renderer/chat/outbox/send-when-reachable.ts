import { hasStatus } from "@/renderer/platform/api/api-errors";
import { CredentialError } from "@/renderer/platform/api/credentials";
import {
  isLastingFailure,
  repeatWhileUnknown,
  type ServiceReach,
  spreadBackOffMs,
  untilWorthATry,
} from "@/renderer/platform/api/retries";

/** Half a minute of them, which is how long a broken line can leave the stream standing. */
const MOST_BREAKDOWNS = 4;

/** An outage is no failure of what is sent: it waits until the service is back. Only for what may be sent twice. */
export async function sendWhenReachable<Answer>(
  attempt: () => Promise<Answer>,
  reach: ServiceReach,
  signal: AbortSignal,
): Promise<Answer> {
  let breakdowns = 0;
  for (let failures = 1; ; failures += 1) {
    try {
      return await repeatWhileUnknown(attempt, signal);
    } catch (error) {
      if (isLastingFailure(error)) throw error;
      const isOutage = error instanceof CredentialError || hasStatus(error, 429, 502, 503, 504);
      // What else goes on failing beside a live stream may be this request alone, which mustn't hold up others for long.
      breakdowns = !isOutage && reach.getSnapshot() ? breakdowns + 1 : 0;
      if (breakdowns > MOST_BREAKDOWNS) throw error;
      await untilWorthATry(spreadBackOffMs(failures, error), reach, signal);
    }
  }
}
