import type { WorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";

/**
 * Asked before an invitation is taken back. The service removes members by the same request, and the person may have
 * accepted since the viewer's list was read.
 */
export async function hasJoined(
  workspaces: Pick<WorkspacesApi, "list">,
  workspaceId: string,
  personId: string,
): Promise<boolean> {
  const workspace = (await workspaces.list()).find(({ id }) => id === workspaceId);
  return workspace?.members.some(({ id, status }) => id === personId && status === "active") ?? false;
}
