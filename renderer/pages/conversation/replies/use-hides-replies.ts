/*
 * Tells whether a chat hides its replies, by the person's preference and the kind of thread, and
 * follows the preference as it changes.
 */
import type { ConversationParts } from "@/renderer/pages/conversation/conversation-parts";
import { hidesReplies } from "@/renderer/platform/settings/hide-replies";
import { useStore } from "@/renderer/platform/state/use-store";

export function useHidesReplies({
  preferences,
  thread,
}: Pick<ConversationParts, "preferences" | "thread">): boolean {
  return hidesReplies(useStore(preferences.hideReplies), thread?.kind);
}
