import { useSyncExternalStore } from "react";
import type { Place, Unfinished } from "@/renderer/chat/outbox/unfinished";

/** Whether something that was begun in any of these places can't be stored, which the person has to know where they see it. */
export function useIsUnsaved(
  store: Pick<Unfinished, "isFailing" | "subscribe"> | undefined,
  places: () => readonly Place<unknown>[],
): boolean {
  return useSyncExternalStore(
    store?.subscribe ?? noChanges,
    () => store !== undefined && places().some(store.isFailing),
  );
}

const noChanges = () => () => {};
