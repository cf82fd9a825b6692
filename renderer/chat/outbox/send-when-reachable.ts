import type { ConnectionStatus } from "@/renderer/chat/connection/connection";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import { isOfflineError } from "@/renderer/platform/api/is-offline-error";
import { repeatWhileUnknown, spreadBackOffMs } from "@/renderer/platform/api/retries";
import { delay } from "@/renderer/platform/async/abort";
import { waitForSnapshot } from "@/renderer/platform/async/wait-for-snapshot";
import type { Observable } from "@/renderer/platform/state/observable";

/** Half a minute of them. */
const MOST_BREAKDOWNS = 4;

/** An outage is no failure of what is sent: it waits until the service is back. Only for what may be sent twice. */
export async function sendWhenReachable<Answer>(
  attempt: () => Promise<Answer>,
  connection: Observable<ConnectionStatus>,
  signal: AbortSignal,
): Promise<Answer> {
  for (let outages = 1; ; outages += 1) {
    try {
      return await repeatWhileUnknown(attempt, signal);
    } catch (error) {
      // The stream may still stand then. What breaks the service may also be this request alone, which mustn't hold up
      // others for long.
      const isOut = hasStatus(error, 502, 503, 504) || (hasStatus(error, 500) && outages <= MOST_BREAKDOWNS);
      if (isOut) await delay(spreadBackOffMs(outages, Math.random(), error), signal);
      else if (connection.getSnapshot() === "live" || !(isOfflineError(error) || hasStatus(error, 500)))
        throw error;
    }
    await waitForSnapshot(connection, (status) => status === "live" || undefined, signal);
  }
}
