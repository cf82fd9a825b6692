import type { AccountSession } from "@/renderer/account/account-session";
import type { WorkspaceConnectorShare } from "@/renderer/platform/workspaces/workspace";
import { updateCachedWorkspace } from "@/renderer/platform/workspaces/workspace-page-queries";
import { workspacesQuery } from "@/renderer/platform/workspaces/workspace-queries";
import { sameConnectorShare, updateWorkspaceConnectors } from "./update-workspace-connectors";

/**
 * Takes an account back from all workspaces in which its owner can: before it is disconnected, since the service would
 * share it again as soon as it is back.
 */
export async function endAccountShares(
  session: AccountSession,
  ended: WorkspaceConnectorShare,
): Promise<void> {
  const { queryClient, workspaces } = session;
  const isEnded = (share: WorkspaceConnectorShare) => sameConnectorShare(share, ended);
  for (const { id, isAdmin, connectors } of await queryClient.ensureQueryData(workspacesQuery(workspaces)))
    if (isAdmin && connectors.some(isEnded))
      await updateCachedWorkspace(
        queryClient,
        await updateWorkspaceConnectors(session, id, { remove: isEnded }),
      );
}
