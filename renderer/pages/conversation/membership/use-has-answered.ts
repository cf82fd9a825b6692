import { useState } from "react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import { useStorePart } from "@/renderer/platform/state/use-store";

/** Whether the viewer has ever written to the others in a chat, as far as this computer can tell. */
export function useHasAnswered(conversation: Conversation, viewerId: string, isLetIn: boolean): boolean {
  const hasWritten = useStorePart(
    conversation,
    ({ isShared, sends, hasOlder, messages }) =>
      !isShared ||
      sends.length > 0 ||
      // Only the end of it is loaded. Nobody lets others write that much who doesn't know them.
      hasOlder ||
      messages.some(({ role, userId }) => role === "user" && userId === viewerId),
  );
  // What shows stays, also once somebody has gone back to a beginning without them.
  const [hasAnswered, setHasAnswered] = useState(false);
  if (isLetIn && hasWritten && !hasAnswered) setHasAnswered(true);
  return hasAnswered;
}
