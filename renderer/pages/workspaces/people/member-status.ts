import type { WorkspaceMember } from "@/renderer/platform/workspaces/workspace";
import type { WorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";

/**
 * Asked before an invitation is taken back. The service removes members by the same request, and the person may have
 * accepted since the viewer's list was read. Nothing for somebody whom the list lacks.
 */
export async function readMemberStatus(
  workspaces: Pick<WorkspacesApi, "list">,
  workspaceId: string,
  personId: string,
): Promise<WorkspaceMember["status"] | undefined> {
  const workspace = (await workspaces.list()).find(({ id }) => id === workspaceId);
  if (!workspace) throw new Error("The workspace isn't listed");
  return workspace.members.find(({ id }) => id === personId)?.status;
}
