import { useRouteContext } from "@tanstack/react-router";
import { SessionRecoveryScreen } from "@/renderer/pages/session/session-recovery-screen";
import { StartupErrorScreen } from "@/renderer/pages/session/startup-error-screen";
import { WarmupScreen } from "@/renderer/pages/session/warmup-screen";
import {
  isSettled,
  type SessionIssue,
  SessionRecoveryError,
} from "@/renderer/platform/session/session-snapshot";
import { useStore } from "@/renderer/platform/state/use-store";
import { useRouteRetry } from "./use-route-retry";

/** Stands in for a route that failed. The live session says more than the error, which may be of a moment ago. */
export function SessionErrorScreen({ error }: Readonly<{ error: unknown }>) {
  const snapshot = useStore(useRouteContext({ from: "__root__" }).sessions);
  const { retrying, retry } = useRouteRetry();
  if (snapshot.kind === "recovery") return <Recovery issue={snapshot.issue} />;
  // A recovery that is over leaves this screen standing only until the guards have run again.
  if (!isSettled(snapshot) || error instanceof SessionRecoveryError) return <WarmupScreen />;
  return <StartupErrorScreen retrying={retrying} onRetry={retry} />;
}

export function Recovery({ issue }: Readonly<{ issue: SessionIssue }>) {
  const { sessionActions, host } = useRouteContext({ from: "__root__" });
  const { relaunch, updateRequirement, developerServers } = host.system;
  return (
    <SessionRecoveryScreen
      issue={issue}
      actions={sessionActions}
      relaunch={relaunch}
      updateRequirement={updateRequirement}
      developerServers={developerServers}
    />
  );
}
