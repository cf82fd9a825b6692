import type { ConversationParts } from "@/renderer/pages/conversation/conversation-parts";
import { useStore } from "@/renderer/platform/state/use-store";

/** Whether replies are folded under the message that they answer, to be read beside the chat. */
export function useHidesReplies({
  preferences,
  thread,
}: Pick<ConversationParts, "preferences" | "thread">): boolean {
  const mode = useStore(preferences.hideReplies);
  return mode === "always" || (mode === "groups" && thread?.kind === "group");
}
