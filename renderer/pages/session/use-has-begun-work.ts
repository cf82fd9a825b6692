import type { AccountSession } from "@/renderer/account/account-session";
import { useInAssistantCall } from "@/renderer/calls/hooks/session-calls";
import { isInGroupCall } from "@/renderer/calls/records/group-call-state";
import { useOptionalStorePart } from "@/renderer/platform/state/use-store";
import { useHasUnsaved } from "./use-has-unsaved";

/**
 * Whether another page in the window's place would end what the person is at: a call or a half-filled form. Drafts are none of
 * that: they are there again later.
 */
export function useHasBegunWork(session: AccountSession | undefined): boolean {
  const isInAssistantCall = useInAssistantCall(session?.calls);
  const isInCall = useOptionalStorePart(session?.groupCalls?.call, isInGroupCall) ?? false;
  const hasUnsaved = useHasUnsaved(session?.unsavedForms);
  return session !== undefined && (isInAssistantCall || isInCall || hasUnsaved);
}
