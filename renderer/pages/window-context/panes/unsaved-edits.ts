import { createContext, use } from "react";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";

/** The new text of a message, which the service doesn't have. */
export type UnsavedEdit = Readonly<{
  threadId: string;
  messageId: string;
  text: string;
  /** The message's own text. Absent when it can no longer be edited. */
  before?: string;
}>;

/** What was edited in vain, waiting in its chat until the person takes it up again. At most one a message. */
export type UnsavedEdits = Observable<readonly UnsavedEdit[]> &
  Readonly<{ put(edit: UnsavedEdit): void; remove(messageId: string): void }>;

export function createUnsavedEdits(): UnsavedEdits {
  const { getSnapshot, subscribe, set } = createObservableValue<readonly UnsavedEdit[]>([]);
  const othersThan = (messageId: string) => getSnapshot().filter((edit) => edit.messageId !== messageId);
  return {
    getSnapshot,
    subscribe,
    put: (edit) => set([...othersThan(edit.messageId), edit]),
    remove: (messageId) => set(othersThan(messageId)),
  };
}

export const UnsavedEditsContext = createContext<UnsavedEdits | undefined>(undefined);

export function useUnsavedEdits(): UnsavedEdits {
  const edits = use(UnsavedEditsContext);
  if (!edits) throw new Error("Unsaved edits are provided by the workspace.");
  return edits;
}
