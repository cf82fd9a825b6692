import type { AccountSession } from "@/renderer/account/account-session";
import { useInAssistantCall } from "@/renderer/calls/hooks/session-calls";
import { isInGroupCall } from "@/renderer/calls/records/group-call-state";
import { longChanges } from "@/renderer/platform/api/settle-change";
import { useOptionalStorePart, useStore } from "@/renderer/platform/state/use-store";
import { useHasUnsaved } from "./use-has-unsaved";

/**
 * Whether another page in the window's place would end what the person is at: a call, a half-filled form, or the form whose
 * change isn't saved yet and may come back with a failure. Drafts are none of that: they are there again later.
 */
export function useHasBegunWork(session: AccountSession | undefined): boolean {
  const isInAssistantCall = useInAssistantCall(session?.calls);
  const isInCall = useOptionalStorePart(session?.groupCalls?.call, isInGroupCall) ?? false;
  const hasUnsaved = useHasUnsaved(session?.unsavedForms);
  const isSaving = useStore(longChanges) > 0;
  return session !== undefined && (isInAssistantCall || isInCall || hasUnsaved || isSaving);
}
