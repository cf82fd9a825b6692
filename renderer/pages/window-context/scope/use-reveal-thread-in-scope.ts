import { useEffect, useRef } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { PERSONAL_SCOPE, useWorkspaceScope } from "./workspace-scope";

/** Turns the sidebar to the scope of the chat that opens. Only then, so that the person can turn it away again. */
export function useRevealThreadInScope(thread?: Pick<Thread, "id" | "workspaceId">): void {
  const scope = useWorkspaceScope();
  const handledId = useRef<string>(undefined);

  useEffect(() => {
    if (!thread || thread.id === handledId.current) return;
    handledId.current = thread.id;
    if (!scope.loaded || !scope.viewsLoaded || scope.shows(thread)) return;
    scope.select(scope.workspaces.find(({ id }) => id === thread.workspaceId)?.id ?? PERSONAL_SCOPE);
  }, [thread, scope]);
}
