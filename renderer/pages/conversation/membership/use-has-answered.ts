import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { Thread } from "@/renderer/chat/model/thread";
import { useStorePart } from "@/renderer/platform/state/use-store";

/**
 * Whether the viewer has answered who writes to them, or joined a group, where many only read. Without a thread they aren't let
 * in yet.
 */
export function useHasAnswered(
  conversation: Conversation,
  viewerId: string,
  thread: Thread | undefined,
): boolean {
  const hasWritten = useStorePart(
    conversation,
    ({ sends, messages }) =>
      sends.length > 0 || messages.some(({ role, userId }) => role === "user" && userId === viewerId),
  );
  if (!thread) return false;
  return thread.kind !== "direct" || hasWritten || thread.recentSpeakerIds.includes(viewerId);
}
