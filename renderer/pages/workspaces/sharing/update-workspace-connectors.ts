import type { ApiClient } from "@/renderer/platform/api/api-client";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import { clientFor } from "@/renderer/platform/api/client-for";
import type { Workspace, WorkspaceConnectorShare } from "@/renderer/platform/workspaces/workspace";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";

type Changes = Readonly<{
  add?: readonly WorkspaceConnectorShare[];
  remove?(share: WorkspaceConnectorShare): boolean;
}>;

/**
 * Changes which accounts are shared. The service takes only the whole list, so that is read right before. It refuses
 * the new one when somebody else was quicker, and the next try starts from theirs.
 */
export async function updateWorkspaceConnectors(
  { api }: Readonly<{ api: ApiClient }>,
  workspaceId: string,
  { add = [], remove = () => false }: Changes,
): Promise<Workspace> {
  const workspaces = clientFor(api, createWorkspacesApi);
  const workspace = (await workspaces.list()).find(({ id }) => id === workspaceId);
  if (!workspace) throw new Error("The workspace is no longer available.");
  const kept = workspace.connectors.filter((share) => !remove(share));
  const added = add.filter((share) => !kept.some((each) => sameConnectorShare(each, share)));
  // Each write makes everybody read the workspace again.
  if (kept.length === workspace.connectors.length && added.length === 0) return workspace;
  const { connectorsVersion, unreadConnectors } = workspace;
  return workspaces.setConnectors(workspaceId, [...kept, ...added], connectorsVersion, unreadConnectors);
}

/** Where another admin is quicker, it starts again from their list. */
export async function endConnectorShares(
  session: Readonly<{ api: ApiClient }>,
  workspaceId: string,
  remove: (share: WorkspaceConnectorShare) => boolean,
): Promise<void> {
  const end = () => updateWorkspaceConnectors(session, workspaceId, { remove });
  try {
    await end();
  } catch (error) {
    if (!hasStatus(error, 409)) throw error;
    await end();
  }
}

export function sameConnectorShare(one: WorkspaceConnectorShare, other: WorkspaceConnectorShare): boolean {
  return one.ownerId === other.ownerId && one.source === other.source && one.handle === other.handle;
}
