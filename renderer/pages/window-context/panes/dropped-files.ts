import { createContext, use } from "react";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";

/** Files that were dropped on a chat's row, or not yet uploaded there, until its composer is there to take them. */
export type DroppedFilesStore = Pick<Observable<unknown>, "subscribe"> &
  Readonly<{
    put(threadId: string, files: readonly File[]): void;
    take(threadId: string): readonly File[] | undefined;
    has(threadId: string): boolean;
  }>;

export function createDroppedFilesStore(): DroppedFilesStore {
  const { getSnapshot, set, subscribe } = createObservableValue<ReadonlyMap<string, readonly File[]>>(
    new Map(),
  );
  return {
    subscribe,
    put: (threadId, files) =>
      set(new Map(getSnapshot()).set(threadId, [...(getSnapshot().get(threadId) ?? []), ...files])),
    take(threadId) {
      const rest = new Map(getSnapshot());
      const files = rest.get(threadId);
      if (rest.delete(threadId)) set(rest);
      return files;
    },
    has: (threadId) => getSnapshot().has(threadId),
  };
}

export const DroppedFilesContext = createContext<DroppedFilesStore | undefined>(undefined);

export function useDroppedFiles(): DroppedFilesStore {
  const store = use(DroppedFilesContext);
  if (!store) throw new Error("Dropped files are provided by the workspace.");
  return store;
}
