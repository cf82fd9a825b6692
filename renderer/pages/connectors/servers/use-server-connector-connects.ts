/*
 * Runs connects and disconnects for service-run connectors through useConnectRuns. A connect
 * reserves a page in the click, asks the service to start, then waits for the remote side to
 * finish. Whatever the outcome, the page is closed and the list is read again, which is how a new
 * account comes to show.
 */
import { awaitRemoteConnect } from "@/renderer/connectors/await-remote-connect";
import type { ConnectorAccount } from "@/renderer/connectors/connector-account";
import { useLifetimeController } from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import type { ConnectorActivity, ConnectorFailure } from "@/renderer/pages/connectors/connector-activity";
import { useConnectRuns } from "@/renderer/pages/connectors/use-connect-runs";
import { untilAborted, withSignals } from "@/renderer/platform/async/abort";
import type { ReservedPage } from "@/renderer/platform/host/reserved-page";
import type { ServerConnectors } from "./server-connectors";

export type ServerConnectorConnects = Readonly<{
  /** Ends the connect that runs, whichever connector it is for. */
  connect(id: string): void;
  cancel(): void;
  disconnect(id: string, account: ConnectorAccount): void;
  activity(id: string): ConnectorActivity;
}>;

export function useServerConnectorConnects(
  servers: ServerConnectors | undefined,
  onFailure: (id: string, failure: ConnectorFailure) => void,
): ServerConnectorConnects {
  const lifetime = useLifetimeController();
  const runs = useConnectRuns<string>({
    list: "servers",
    threadId: servers?.threadId,
    // Whatever was thrown, the person is told the same: that connecting failed.
    readFailure: () => "connect",
    onFailure,
  });

  return {
    connect(id) {
      if (!servers) return;
      // Ends the earlier run before a new page is reserved for this one.
      runs.cancel();
      const page = servers.reservePage();
      // Read now and not inside the run, so that the run keeps the signal that was current at the
      // click.
      const pageLife = lifetime.current.signal;
      runs.connect(id, async (signal) => {
        try {
          // Either signal ends the wait: the run's own, or the one from the lifetime controller.
          const answer = await withSignals([signal, pageLife], (both) => connectOn(servers, id, page, both));
          // "ended" arrives as an answer, not as an error, so it is turned into a failure here.
          return answer === "ended" ? "connect" : undefined;
        } finally {
          page.close();
          // Also needed after a failure or a cancel, as the service may have added the account by
          // then.
          servers.refresh();
        }
      });
    },
    cancel: runs.cancel,
    disconnect(id, { handle }) {
      runs.disconnect(id, async () => {
        // Thrown inside the run, so that it is reported as a failure; connect returns silently in
        // the same case.
        if (!servers) throw new Error("Server connectors unavailable");
        // The list is read again even if the disconnect fails, and the error still reaches the
        // run.
        await servers.api.disconnect(id, handle).finally(servers.refresh);
      });
    },
    activity: runs.activity,
  };
}

async function connectOn(
  { api, threadId }: ServerConnectors,
  id: string,
  page: ReservedPage,
  signal: AbortSignal,
): Promise<"connected" | "ended"> {
  if (threadId === undefined) throw new Error("Main thread unavailable");
  // start takes no signal, so an abort ends the waiting but not the request itself.
  const started = await untilAborted(api.start(id, threadId), signal);
  return awaitRemoteConnect(api, id, started, page, signal);
}
