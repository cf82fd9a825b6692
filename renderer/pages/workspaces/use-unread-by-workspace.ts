import { useLayoutEffect, useState } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { countedUnread } from "@/renderer/chat/threads/ordered-rows";
import {
  PERSONAL_SCOPE,
  useWorkspaceScope,
  type WorkspaceScope,
} from "@/renderer/pages/window-context/scope/workspace-scope";
import type { Observable } from "@/renderer/platform/state/observable";
import { haveSameEntries } from "@/renderer/platform/state/shallow-equality";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";

/** How many chats are unread in each scope that has any. */
export type UnreadByScope = ReadonlyMap<string, number>;

const NOTHING_UNREAD: UnreadByScope = new Map();

/** The list can change many times in a frame, and each count reads all of it. */
const RECOUNT_MS = 100;

/** Renders again only when a count changes, and doesn't follow the list at all while there is one scope. */
export function useUnreadByWorkspace(
  list: Observable<Readonly<{ threads: readonly Thread[] }>>,
): UnreadByScope {
  const { enabled, workspaces, scopeOf } = useWorkspaceScope();
  const hasScopes = enabled && workspaces.length > 0;
  const [unread, setUnread] = useState(NOTHING_UNREAD);

  useLayoutEffect(() => {
    if (!hasScopes) return;
    let shown: UnreadByScope | undefined;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const recount = () => {
      timer = undefined;
      const counts = countUnreadByWorkspace(list.getSnapshot().threads, workspaces, scopeOf);
      if (shown && haveSameEntries(shown, counts)) return;
      shown = counts;
      setUnread(counts);
    };
    recount();
    const unsubscribe = list.subscribe(() => {
      timer ??= setTimeout(recount, RECOUNT_MS);
    });
    return () => {
      unsubscribe();
      clearTimeout(timer);
    };
  }, [list, hasScopes, workspaces, scopeOf]);

  return hasScopes ? unread : NOTHING_UNREAD;
}

function countUnreadByWorkspace(
  threads: readonly Thread[],
  workspaces: readonly Pick<Workspace, "id">[],
  scopeOf: WorkspaceScope["scopeOf"],
): UnreadByScope {
  const scopes = new Set([PERSONAL_SCOPE, ...workspaces.map(({ id }) => id)]);
  const counts = new Map<string, number>();
  for (const thread of threads) {
    const scope = scopeOf(thread);
    if (countedUnread(thread) > 0 && scopes.has(scope)) counts.set(scope, (counts.get(scope) ?? 0) + 1);
  }
  return counts;
}
