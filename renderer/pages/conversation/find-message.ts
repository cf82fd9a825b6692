/*
 * Looks a message up by id in the history's messages while that is open, else in the snapshot's
 * own; the last of duplicates wins.
 */
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { Message } from "@/renderer/chat/model/message";

/** Among the messages that the transcript shows. */
export function findMessage(
  conversation: Pick<Conversation, "getSnapshot">,
  messageId: string,
): Message | undefined {
  const { history, messages } = conversation.getSnapshot();
  const shown = history?.status === "open" ? history.messages : messages;
  return shown.findLast(({ id }) => id === messageId);
}
