import { useMemo, useSyncExternalStore } from "react";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import type { Observable } from "@/renderer/platform/state/observable";
import { haveSameMembers } from "@/renderer/platform/state/shallow-equality";

/**
 * A few things of a call's state. A call changes with every word that somebody speaks, and this renders again only when
 * one of them does. `select` keeps its identity.
 */
export function useCallSelection<Selection extends object>(
  call: Observable<GroupCallState>,
  select: (state: GroupCallState) => Selection,
): Selection {
  const getSelection = useMemo(() => {
    let last: Selection | undefined;
    return () => {
      const next = select(call.getSnapshot());
      last = last && haveSameMembers(last, next) ? last : next;
      return last;
    };
  }, [call, select]);
  return useSyncExternalStore(call.subscribe, getSelection);
}
