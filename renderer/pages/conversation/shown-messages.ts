import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import type { Message } from "@/renderer/chat/model/message";

/** Among the messages that the transcript shows. One that was on its way a moment ago may go by its client id. */
export function findMessage(
  conversation: Pick<Conversation, "getSnapshot">,
  messageId: string,
): Message | undefined {
  return shownMessages(conversation.getSnapshot()).findLast(
    ({ id, clientId }) => id === messageId || clientId === messageId,
  );
}

export function shownMessages({ history, messages }: ConversationSnapshot): readonly Message[] {
  return history?.status === "open" ? history.messages : messages;
}
