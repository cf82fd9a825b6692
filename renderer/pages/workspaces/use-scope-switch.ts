/*
 * Turns the window to the personal scope or a workspace, and opens that scope's main agent thread
 * when asked to. Both ways go through turnTo, which aborts the wait that an earlier switch left
 * before it selects the scope. The returned function then starts a wait of its own, which the next
 * switch, an unmount or the end of the session cuts short.
 */
import { useEffect, useRef } from "react";
import { findMainAgentThread } from "@/renderer/chat/model/thread-order";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import { waitForThreadInList } from "@/renderer/chat/threads/wait-for-thread";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useLateOpening } from "@/renderer/design/foundation/notices/use-late-opening";
import { useWorkspaceCycleCommands } from "@/renderer/pages/window-context/commands/use-workspace-cycle-commands";
import {
  PERSONAL_SCOPE,
  useWorkspaceScope,
  workspaceIdOf,
} from "@/renderer/pages/window-context/scope/workspace-scope";
import { withSignals } from "@/renderer/platform/async/abort";
import type { Observable } from "@/renderer/platform/state/observable";

type Needs = Readonly<{
  list: Observable<ThreadListSnapshot>;
  /** The session's. */
  signal: AbortSignal;
  onOpenThread(threadId: string): void;
}>;

/**
 * The two ways to another scope. The commands that cycle through them only turn the sidebar; the function that is
 * returned also opens the scope's assistant chat, once the list has it.
 */
export function useScopeSwitch({ list, signal, onOpenThread }: Needs): (scope: string) => Promise<void> {
  const { enabled, workspaces, selected, select } = useWorkspaceScope();
  const openThread = useStableCallback(onOpenThread);
  const beginOpening = useLateOpening();
  const pending = useRef<AbortController>(undefined);
  // Reads the ref on unmount and not on mount, so that the latest wait is the one aborted.
  useEffect(() => () => pending.current?.abort(), []);

  function turnTo(scope: string): void {
    pending.current?.abort();
    select(scope);
  }

  useWorkspaceCycleCommands(
    enabled ? [PERSONAL_SCOPE, ...workspaces.map(({ id }) => id)] : [],
    selected,
    turnTo,
  );

  return async (scope) => {
    turnTo(scope);
    const own = new AbortController();
    pending.current = own;
    // The scope is selected by now even if the session has ended; only the chat isn't waited for.
    if (signal.aborted) return;
    const openLate = beginOpening();
    const workspaceId = workspaceIdOf(scope);
    await withSignals([own.signal, signal], async (either) => {
      const thread = await waitForThreadInList(list, (all) => findMainAgentThread(all, workspaceId), either);
      // Checked again after the wait, or a thread found just before another switch would open over
      // the newer scope.
      if (thread && !either.aborted) openLate(() => openThread(thread.id));
    });
  };
}
