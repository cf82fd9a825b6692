import { useEffect } from "react";
import { createLogger } from "@/packages/log/logger";
import type { AccountSession } from "@/renderer/account/account-session";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import { createLaterTries } from "@/renderer/platform/api/later-tries";
import { onDemand } from "@/renderer/platform/on-demand";
import type { Workspace, WorkspaceConnectorShare } from "@/renderer/platform/workspaces/workspace";
import { refreshWorkspaces } from "@/renderer/platform/workspaces/workspace-queries";

const log = createLogger("workspaces");
const sharing = onDemand(() => import("./sharing/update-workspace-connectors"));

/**
 * Ends what former members share, wherever the viewer is an admin. The service keeps it, so that whoever comes back and
 * connects the account would share it again unasked.
 */
export function useFormerSharesEnd(session: AccountSession): void {
  const { workspaces } = useWorkspaceScope();
  const shared = workspaces
    .filter((each) => each.isAdmin && each.connectors.some((share) => isFormer(share, each)))
    .map(({ id, connectors }) => [id, connectors] as const);
  // What the service keeps all the same isn't told to it without an end.
  const key = JSON.stringify(shared);
  useEffect(() => {
    const outdated = new AbortController();
    for (const [id] of JSON.parse(key) as typeof shared) {
      const end = () =>
        untilHeard(async () => {
          const { updateWorkspaceConnectors } = await sharing.load();
          await updateWorkspaceConnectors(session, id, { remove: isFormer });
          await refreshWorkspaces(session.queryClient);
        }).catch((error) => log.error("Could not end what a former member shares", { error }));
      const untilHeard = createLaterTries(end, outdated.signal);
      void end();
    }
    return () => outdated.abort();
  }, [session, key]);
}

function isFormer({ ownerId }: WorkspaceConnectorShare, { members }: Workspace): boolean {
  return !members.some(({ id, status }) => id === ownerId && status === "active");
}
