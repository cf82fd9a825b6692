import { isLostAnswer } from "@/renderer/platform/api/is-lost-answer";
import { delay } from "@/renderer/platform/async/abort";
import { ConnectionFailedError } from "@/renderer/platform/host/connection-failed-error";
import type { ReservedPage } from "@/renderer/platform/host/reserved-page";
import type { StartedConnect } from "./provider-accounts-api";
import type { RemoteConnectStatus, ServerConnectorsApi } from "./server-connectors-api";

/** The connector of signing in to a hosted tool server. */
export const MCP_CONNECTOR = "mcp";

const REMOTE_CONNECT_POLL_MS = 2000;
/** The service can call a connect ended while the provider's answer is still on its way. */
const REMOTE_CONNECT_ENDED_LIMIT = 3;

/** Waits until a connect is over that the service runs itself, with the person at its page. */
export async function awaitRemoteConnect(
  api: Pick<ServerConnectorsApi, "status">,
  connector: string,
  { state, connectUrl }: StartedConnect,
  opener: Pick<ReservedPage, "open">,
  signal: AbortSignal,
): Promise<"connected" | "ended"> {
  if (!opener.open(connectUrl)) throw new ConnectionFailedError("could-not-start");
  for (let ended = 0; ended <= REMOTE_CONNECT_ENDED_LIMIT; ) {
    await delay(REMOTE_CONNECT_POLL_MS, signal);
    const status = await readStatus();
    if (status === "connected") return "connected";
    if (status === "ended") ended += 1;
  }
  return "ended";

  async function readStatus(): Promise<RemoteConnectStatus> {
    try {
      return await api.status(connector, state, signal);
    } catch (error) {
      signal.throwIfAborted();
      return isLostAnswer(error) ? "pending" : "ended";
    }
  }
}
