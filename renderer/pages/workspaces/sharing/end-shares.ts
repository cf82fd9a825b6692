import type { AccountSession } from "@/renderer/account/account-session";
import { disconnectProvider } from "@/renderer/connectors/connect-provider";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { updateWorkspaceConnectors } from "./update-workspace-connectors";

/**
 * What somebody lends a workspace ends with their stay, but the service would leave it shared. It ends first: should the
 * rest then fail, nothing is shared that its owner can't see. Whoever is no admin can't change what is shared, only
 * disconnect an account of their own.
 */
export async function endSharesOf(
  ownerId: string,
  { id, isAdmin, connectors }: Workspace,
  session: Pick<AccountSession, "api" | "queryClient">,
): Promise<void> {
  const shares = connectors.filter((share) => share.ownerId === ownerId);
  if (shares.length === 0) return;
  if (isAdmin) {
    await updateWorkspaceConnectors(session, id, { remove: (share) => share.ownerId === ownerId });
    return;
  }
  for (const { source, handle } of shares) await disconnectProvider(session, { provider: source, handle });
}
