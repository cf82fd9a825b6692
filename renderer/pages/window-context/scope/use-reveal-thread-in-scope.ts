import { useEffect, useRef } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { PERSONAL_SCOPE, useWorkspaceScope } from "./workspace-scope";

/** What a reload has brought back, until a chat shows. Nobody has opened it. */
let reloadedPath = findReloadedPath();

/** Turns the sidebar to the scope of the chat that opens. Only then, so that the person can turn it away again. */
export function useRevealThreadInScope(thread?: Pick<Thread, "id" | "workspaceId">): void {
  const scope = useWorkspaceScope();
  const handledId = useRef<string>(undefined);

  useEffect(() => {
    if (!thread || !scope.known || thread.id === handledId.current) return;
    handledId.current = thread.id;
    const isReloaded = reloadedPath?.endsWith(`/${thread.id}`);
    reloadedPath = undefined;
    if (isReloaded || scope.shows(thread)) return;
    scope.select(scope.workspaces.find(({ id }) => id === thread.workspaceId)?.id ?? PERSONAL_SCOPE);
  }, [thread, scope]);
}

function findReloadedPath(): string | undefined {
  const [load] = performance.getEntriesByType("navigation") as PerformanceNavigationTiming[];
  return load?.type === "reload" ? new URL(load.name).pathname : undefined;
}
