/*
 * Runs a Slack sign-in from a single row that also shows its waiting and failed states. A click
 * reserves a presenter and passes it to the mutation, which looks up the workspace's main agent
 * thread and connects under a signal joined from the row's lifetime and a time limit. The
 * mutation's pending and error flags alone decide the text and the button.
 */
import { useMutation } from "@tanstack/react-query";
import { findMainAgentThread } from "@/renderer/chat/model/thread-order";
import { connectUnlessReplaced } from "@/renderer/connectors/connect-provider";
import { connectorServices } from "@/renderer/connectors/connector-services";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { unlessDoubleClick } from "@/renderer/design/foundation/buttons/unless-double-click";
import { useLifetimeController } from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { withSignals } from "@/renderer/platform/async/abort";
import { ConnectionFailedError } from "@/renderer/platform/host/connection-failed-error";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { OAuthPresenter } from "@/renderer/platform/sign-in/oauth-browser";
import type { SlackConnectSource } from "./slack-connect-source";
import { SlackRow } from "./slack-row";

type Props = Readonly<{
  source: SlackConnectSource;
  workspaceId: string;
  description?: string;
  /**
   * Called only when the outcome is "connected". Any other outcome that doesn't throw brings back
   * the idle text without a failure message.
   */
  onConnected?(): void;
}>;

/**
 * Two minutes, counted from the start of the mutation.
 */
const SLACK_CONNECT_TIMEOUT_MS = 120_000;

/** Connects Slack to the assistant of a workspace. */
export function SlackConnectRow({ source, workspaceId, description, onConnected }: Props) {
  const { session, reservePresenter } = source;
  const { attempts } = connectorServices(session);
  const lifetime = useLifetimeController();
  const track = useTrackAction();
  // The presenter is closed in `finally`, so success, failure and cancelling all release what the
  // click reserved.
  const { mutate, isPending, isError } = useMutation({
    mutationFn: (presenter: OAuthPresenter) =>
      withSignals(
        [lifetime.current.signal, AbortSignal.timeout(SLACK_CONNECT_TIMEOUT_MS)],
        async (signal) => {
          // Read when the mutation runs, not while rendering, so a thread that has just arrived in
          // the store is found.
          const { threads } = session.chat.threads.getSnapshot();
          const threadId = findMainAgentThread(threads, workspaceId)?.id;
          // Throwing makes this an ordinary failure of the mutation, with the failed text and a
          // retry button.
          if (!threadId) throw new ConnectionFailedError("thread-unavailable");
          return connectUnlessReplaced(session, { provider: "slack", threadId, presenter, signal });
        },
      ).finally(presenter.close),
    onSuccess: (outcome) => outcome.kind === "connected" && onConnected?.(),
  });

  function connect(): void {
    // The attempts belong to the session, not to this row, so whatever attempt is running there is
    // cancelled before the new one starts.
    attempts.cancel();
    // While the click still counts.
    mutate(reservePresenter());
  }

  const idleText = description ?? rendererCopy["workspace.slack.connect_detail"];
  const failedText = isError ? rendererCopy["workspace.slack.connect.failed"] : idleText;
  // Cancel appears where Connect was just clicked, so without `unlessDoubleClick` the second half
  // of a double click could cancel the sign-in it had started.
  return (
    <SlackRow
      detail={isPending ? rendererCopy["workspace.slack.connect.waiting"] : failedText}
      action={
        isPending ? (
          <Button
            variant="secondary"
            size="small"
            onClick={unlessDoubleClick(track("workspace_connect_slack_cancel", attempts.cancel))}
          >
            {rendererCopy["common.action.cancel"]}
          </Button>
        ) : (
          <Button variant="secondary" size="small" onClick={track("workspace_connect_slack", connect)}>
            {rendererCopy[isError ? "common.action.retry" : "connectors.action.connect"]}
          </Button>
        )
      }
    />
  );
}
