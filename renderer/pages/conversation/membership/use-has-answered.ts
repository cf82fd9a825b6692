import { useEffect } from "react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import { assistantAnswersEveryMessage, type Thread } from "@/renderer/chat/model/thread";
import type { Preferences } from "@/renderer/platform/settings/preferences";
import { useStore, useStorePart } from "@/renderer/platform/state/use-store";

const MOST_REMEMBERED = 1_000;

/** Whether the viewer has ever written to the others in a chat. Without a thread they aren't let in yet. */
export function useHasAnswered(
  conversation: Conversation,
  viewerId: string,
  answeredChats: Preferences["answeredChats"],
  thread: Thread | undefined,
): boolean {
  const hasWritten = useStorePart(
    conversation,
    ({ sends, messages }) =>
      sends.length > 0 || messages.some(({ role, userId }) => role === "user" && userId === viewerId),
  );
  const isKnown =
    thread !== undefined &&
    (hasWritten || thread.recentSpeakerIds.includes(viewerId) || assistantAnswersEveryMessage(thread));

  // In a lively group, neither the newest messages nor the latest speakers tell of last week.
  const isRemembered = useStore(answeredChats).includes(thread?.id ?? "");
  const newId = isKnown && !isRemembered ? thread.id : undefined;
  useEffect(() => {
    if (newId) answeredChats.set([...answeredChats.getSnapshot(), newId].slice(-MOST_REMEMBERED));
  }, [newId, answeredChats]);
  return isKnown || isRemembered;
}
