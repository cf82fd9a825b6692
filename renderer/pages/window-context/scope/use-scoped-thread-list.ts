import { useMemo } from "react";
import { focusedThreadIds, isInFocus } from "@/renderer/chat/model/focused-thread-ids";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import type { FocusFilter } from "@/renderer/platform/host/native-surfaces";
import { useOptionalStore } from "@/renderer/platform/state/use-store";
import { useWorkspaceScope } from "./workspace-scope";

export type ScopedThreadList<List = ThreadListSnapshot> = Readonly<{
  /** The given snapshot itself when nothing is left out of it. */
  list: List;
  /** The system's Focus narrows the list. */
  isFocused: boolean;
}>;

/** The list with only those threads that the workspace scope and the system's Focus show. */
export function useScopedThreadList<List extends Pick<ThreadListSnapshot, "threads">>(
  list: List,
  focus?: FocusFilter,
): ScopedThreadList<List> {
  const { shows } = useWorkspaceScope();
  const filter = useOptionalStore(focus);
  const all = list.threads;

  // Apart from the snapshot, which also changes with every draft and typist while its threads stay.
  const { threads, isFocused } = useMemo(() => {
    const focused = focusedThreadIds(filter, all);
    const shown = all.filter((thread) => shows(thread) && isInFocus(thread, focused));
    return { threads: shown.length === all.length ? all : shown, isFocused: focused !== undefined };
  }, [all, shows, filter]);

  return useMemo(
    () => ({ list: threads === list.threads ? list : { ...list, threads }, isFocused }),
    [list, threads, isFocused],
  );
}
