import type { AccountSession } from "@/renderer/account/account-session";
import { disconnectProvider } from "@/renderer/connectors/connect-provider";
import { clientFor } from "@/renderer/platform/api/client-for";
import type { Workspace, WorkspaceConnectorShare } from "@/renderer/platform/workspaces/workspace";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";
import { updateWorkspaceConnectors } from "./update-workspace-connectors";

/**
 * Ends the viewer's stay, and with it what they share, which the service would go on sharing. Only admins can change
 * that, and only while they are in: their shares end right before, and are back if they stay. Everybody else disconnects
 * the accounts once they have left. `onStillConnected` hears of those where that fails.
 */
export async function leaveWorkspace(
  session: AccountSession,
  workspace: Workspace,
  onStillConnected: (share: WorkspaceConnectorShare, error: unknown) => void,
): Promise<void> {
  const { id, role, isAdmin, connectors } = workspace;
  const { profileId } = session.account;
  const isOwn = ({ ownerId }: WorkspaceConnectorShare) => ownerId === profileId;
  const shares = connectors.filter(isOwn);
  const leave = () => clientFor(session.api, createWorkspacesApi).leave(workspace, profileId);
  // Nothing is left of a deleted workspace.
  if (role === "owner" || shares.length === 0) return leave();

  if (isAdmin) {
    // The service may have fewer of them by now.
    const ended: WorkspaceConnectorShare[] = [];
    await updateWorkspaceConnectors(session, id, {
      remove: (share) => isOwn(share) && ended.push(share) > 0,
    });
    return leave().catch(async (error: unknown) => {
      await updateWorkspaceConnectors(session, id, { add: ended });
      throw error;
    });
  }
  await leave();
  for (const share of shares) {
    const { source: provider, handle } = share;
    disconnectProvider(session, { provider, handle }).catch((error) => onStillConnected(share, error));
  }
}
