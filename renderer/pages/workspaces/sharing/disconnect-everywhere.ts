import { createLogger } from "@/packages/log/logger";
import type { AccountSession } from "@/renderer/account/account-session";
import { disconnectProvider } from "@/renderer/connectors/connect-provider";
import { repeatWhileUnknown } from "@/renderer/platform/api/retries";
import { createMutex } from "@/renderer/platform/async/mutex";
import type { WorkspaceConnectorShare } from "@/renderer/platform/workspaces/workspace";
import { refreshWorkspaces, workspacesQuery } from "@/renderer/platform/workspaces/workspace-queries";
import { endConnectorShares, sameConnectorShare } from "./update-workspace-connectors";

type Account = Pick<WorkspaceConnectorShare, "source" | "handle">;

const log = createLogger("workspaces");

/** The service refuses the second of two lists of shares that began from the same one. */
const inTurn = /* @__PURE__ */ createMutex();

/**
 * Disconnects an account of the viewer's, and takes it back from all workspaces in which they can: the service would
 * share it again as soon as it is back.
 */
export async function disconnectEverywhere(session: AccountSession, account: Account): Promise<void> {
  const { source: provider, handle } = account;
  await disconnectProvider(session, { provider, handle });
  // Disconnected it is, whatever becomes of this. A later try would take back what is shared anew by then.
  await inTurn(() => repeatWhileUnknown(() => endShares(session, account), session.signal)).catch((error) =>
    log.error("Could not take a disconnected account back", { error }),
  );
}

async function endShares(session: AccountSession, account: Account): Promise<void> {
  const { queryClient, workspaces } = session;
  const ended = { ...account, ownerId: session.account.profileId };
  const isEnded = (share: WorkspaceConnectorShare) => sameConnectorShare(share, ended);
  const all = await queryClient.ensureQueryData(workspacesQuery(workspaces));
  const sharing = all.filter(({ isAdmin, connectors }) => isAdmin && connectors.some(isEnded));
  if (sharing.length === 0) return;
  await Promise.all(sharing.map(({ id }) => endConnectorShares(session, id, isEnded)));
  await refreshWorkspaces(queryClient);
}
