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
  useEffect(() => {
    const outdated = new AbortController();
    for (const workspace of workspaces) {
      if (!workspace.isAdmin || !workspace.connectors.some((share) => isFormer(share, workspace))) continue;
      const end = () =>
        untilHeard(async () => {
          const { updateWorkspaceConnectors } = await sharing.load();
          await updateWorkspaceConnectors(session, workspace.id, { remove: isFormer });
          await refreshWorkspaces(session.queryClient);
        }).catch((error) => log.error("Could not end what a former member shares", { error }));
      const untilHeard = createLaterTries(end, outdated.signal);
      void end();
    }
    return () => outdated.abort();
  }, [session, workspaces]);
}

function isFormer({ ownerId }: WorkspaceConnectorShare, { members }: Workspace): boolean {
  return !members.some(({ id, status }) => id === ownerId && status === "active");
}
