import { useIsMutating } from "@tanstack/react-query";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { workspaceQueryKeys } from "@/renderer/platform/query/query-keys";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";

/**
 * The workspace as the list has it. One that the person is leaving stays until that is answered: the list may tell first
 * that it is gone, which then looks as if somebody else had taken it away.
 */
export function useKeptWorkspace(id: string, listed: Workspace | undefined): Workspace | undefined {
  const isLeaving = useIsMutating({ mutationKey: workspaceQueryKeys.leaving(id) }) > 0;
  const last = useLastDefined(listed);
  return listed ?? (isLeaving ? last : undefined);
}
