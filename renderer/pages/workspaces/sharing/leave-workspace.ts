import { createLogger } from "@/packages/log/logger";
import type { AccountSession } from "@/renderer/account/account-session";
import { clientFor } from "@/renderer/platform/api/client-for";
import { createLaterTries } from "@/renderer/platform/api/later-tries";
import type { Workspace, WorkspaceConnectorShare } from "@/renderer/platform/workspaces/workspace";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";
import { disconnectEverywhere } from "./disconnect-everywhere";
import { updateWorkspaceConnectors } from "./update-workspace-connectors";

const log = createLogger("workspaces");

/**
 * Ends the viewer's stay, and with it what they share, which the service would go on sharing. Only admins can change
 * that, and only while they are in: their shares end right before, and are back if they stay. Everybody else disconnects
 * the accounts once they have left.
 */
export async function leaveWorkspace(session: AccountSession, workspace: Workspace): Promise<void> {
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
      await updateWorkspaceConnectors(session, id, { add: ended }).catch((failure) =>
        log.error("Could not share accounts again", { error: failure }),
      );
      throw error;
    });
  }
  await leave();
  for (const share of shares) {
    const end = () =>
      untilHeard(() => disconnectEverywhere(session, share)).catch((error) =>
        log.error("Could not disconnect an account after leaving", { error }),
      );
    const untilHeard = createLaterTries(end, session.signal);
    void end();
  }
}
