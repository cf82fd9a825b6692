import { settleChange } from "@/renderer/platform/api/settle-change";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import type { WorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";

type Service = Pick<WorkspacesApi, "list" | "create" | "rename">;
type Try = Readonly<{ name: string; others: readonly Workspace[] }>;

/**
 * Gives the function that creates a workspace, to be called until it succeeds. The service would make another one each
 * time, and an earlier call may have lost only its answer: what that one made is looked for first.
 */
export function createWorkspaceOnce(service: Service) {
  let last: Try | undefined;
  return async (name: string, email: string): Promise<Workspace> => {
    const workspaces = await service.list();
    const made = last && findMade(workspaces, last);
    if (made) return made.name === name ? made : service.rename(made.id, name);
    const current = { name, others: workspaces };
    last = current;
    return settleChange(
      () => service.create(name, email),
      async () => findMade(await service.list(), current),
    );
  };
}

function findMade(workspaces: readonly Workspace[], { name, others }: Try): Workspace | undefined {
  return workspaces.find(
    (workspace) => workspace.name === name && !others.some(({ id }) => id === workspace.id),
  );
}
