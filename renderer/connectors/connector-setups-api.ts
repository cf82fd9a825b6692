/*
 * Sends the requests that set up a connector with a code. `begin` answers with a `state`, which
 * `status`, `submit` and `cancel` then need to name that one setup. `disconnect` goes by connector
 * and thread instead, so it works without a running setup. The three calls that report progress
 * share one schema, and a caller can treat each answer as the latest standing.
 */
import { type ApiClient, apiPath, NO_ANSWER } from "@/renderer/platform/api/api-client";
import { hasStatus, orGoneAlready } from "@/renderer/platform/api/api-errors";
import { repeatUntilSettled } from "@/renderer/platform/api/settle-change";
import { listConnectors } from "./connector-list";
import {
  type ConnectorSetupEntry,
  type SetupProgress,
  setupProgressSchema,
  toConnectorSetupEntry,
} from "./connector-setup";

export type ConnectorSetupsApi = Readonly<{
  list(signal: AbortSignal, threadId?: string): Promise<readonly ConnectorSetupEntry[]>;
  begin(connector: string, threadId: string): Promise<SetupProgress>;
  status(connector: string, state: string, signal: AbortSignal): Promise<SetupProgress>;
  submit(connector: string, state: string, code: string): Promise<SetupProgress>;
  /** One that the service has forgotten is cancelled already. */
  cancel(connector: string, state: string): Promise<void>;
  disconnect(connector: string, threadId: string): Promise<void>;
}>;

export function createConnectorSetupsApi(api: ApiClient): ConnectorSetupsApi {
  const list = listConnectors(api, toConnectorSetupEntry);
  const setupPath = (connector: string) => apiPath`api/v1/connectors/${connector}/setup`;
  const runningPath = (connector: string, state: string) =>
    apiPath`api/v1/connectors/${connector}/setup/${state}`;
  const response = setupProgressSchema;

  return {
    list,
    // Takes no signal, so a caller that leaves early must wait for the `state` before it can
    // cancel the setup.
    begin: (connector, threadId) =>
      api.send({ method: "POST", path: setupPath(connector), body: { thread_id: threadId }, response }),
    status: (connector, state, signal) =>
      api.send({ method: "GET", path: runningPath(connector, state), response, signal }),
    // Sent once. Whoever calls it has to find out through `status` whether a code arrived when the
    // answer was lost.
    submit: (connector, state, code) =>
      api.send({ method: "POST", path: runningPath(connector, state), body: { code }, response }),
    async cancel(connector, state) {
      try {
        await api.send({ method: "DELETE", path: runningPath(connector, state), ...NO_ANSWER });
      } catch (error) {
        // Both statuses mean that nothing is left to cancel. If they were thrown, a forgotten
        // setup would keep a new one from starting, since the session cancels the old one first.
        if (!hasStatus(error, 404, 410)) throw error;
      }
    },
    disconnect: (connector, threadId) =>
      repeatUntilSettled(() =>
        orGoneAlready(
          api.send({
            method: "DELETE",
            path: setupPath(connector),
            body: { thread_id: threadId },
            ...NO_ANSWER,
          }),
        ),
      ),
  };
}
