import { useEffect, useState } from "react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import { assistantAnswersEveryMessage, type Thread } from "@/renderer/chat/model/thread";
import { useStorePart } from "@/renderer/platform/state/use-store";
import type { ProfileRecord } from "@/renderer/platform/storage/profile-records";

/** Whether the viewer has ever written to the others in a chat. Without a thread they aren't let in yet. */
export function useHasAnswered(
  conversation: Conversation,
  viewerId: string,
  answeredChats: ProfileRecord<readonly string[]>,
  thread: Thread | undefined,
): boolean {
  const hasWritten = useStorePart(
    conversation,
    ({ sends, messages }) =>
      sends.length > 0 || messages.some(({ role, userId }) => role === "user" && userId === viewerId),
  );
  // In a lively group, neither the newest messages nor the latest speakers tell of last week.
  const [remembered, remember] = useState(() => answeredChats.read() ?? []);
  const isAlone = thread !== undefined && assistantAnswersEveryMessage(thread);
  const hasAnswered =
    thread !== undefined &&
    (hasWritten || thread.recentSpeakerIds.includes(viewerId) || remembered.includes(thread.id));

  const newId = hasAnswered && !isAlone && !remembered.includes(thread.id) ? thread.id : undefined;
  useEffect(() => {
    if (!newId) return;
    const ids = [...(answeredChats.read() ?? []), newId];
    void answeredChats.write(ids);
    remember(ids);
  }, [newId, answeredChats]);
  return isAlone || hasAnswered;
}
