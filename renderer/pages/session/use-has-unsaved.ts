import type { UnsavedForms } from "@/renderer/platform/state/unsaved-forms";
import { useOptionalStore } from "@/renderer/platform/state/use-store";

/** Whether something half-filled would be lost with the page: on screen, or kept in its memory for the person's return. */
export function useHasUnsaved(forms: Pick<UnsavedForms, "count"> | undefined): boolean {
  return (useOptionalStore(forms?.count) ?? 0) > 0;
}
