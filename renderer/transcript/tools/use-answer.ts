import { createContext, use } from "react";
import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import type { OutgoingSend } from "@/renderer/chat/model/draft";
import type { Message } from "@/renderer/chat/model/message";
import { stripBidiMarks } from "@/renderer/platform/localization/messages";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { writtenTextOf } from "@/renderer/transcript/rows/editable-message";

type SaidMessages = Observable<Pick<ConversationSnapshot, "sends" | "messages" | "history">>;
/** On its way, or in the chat. */
export type Answer = OutgoingSend | Message;

/** The conversation in which the cards around here stand. */
export const AnswersContext = createContext<SaidMessages>(createObservableValue({ sends: [], messages: [] }));

type Question = Readonly<{
  messageId: string;
  /** Of the card, or of the items among which it lets the person choose. */
  cardIds: readonly string[];
  /** What the card has the person say, perhaps with more in the lines below it. Without it any reply is an answer. */
  text?: string;
}>;

/**
 * Which of the cards the viewer has answered. Whatever a card shows as answered follows the message that answers it, and
 * nothing that the card remembers: long after the press, that message can be refused, cancelled or deleted, and it may
 * come from another window or an earlier start.
 */
export function useAnsweredCard(viewerId: string, question: Question): string | undefined {
  const answer = useAnswer(use(AnswersContext), viewerId, (message) => answers(message, question));
  return answer?.replyTo?.cardId;
}

function answers(message: Answer, { messageId, cardIds, text }: Question): boolean {
  const { replyTo } = message;
  if (replyTo?.messageId !== messageId || !cardIds.includes(replyTo.cardId ?? "")) return false;
  const said = saidIn(message);
  return said !== undefined && (text === undefined || `${said}\n`.startsWith(`${stripBidiMarks(text)}\n`));
}

/** What a person said, unless it was refused or deleted since, and so asks for nothing. */
export function saidIn(message: Answer): string | undefined {
  if ("deliveryState" in message) return message.deliveryState === "failed" ? undefined : message.text;
  return message.deletedAt ? undefined : writtenTextOf(message);
}

/** The viewer's message that is an answer: the newest, and those on their way come after all others. */
export function useAnswer(
  conversation: SaidMessages,
  viewerId: string,
  isAnswer: (message: Answer) => boolean,
): Answer | undefined {
  const isOwnAnswer = (message: Message) =>
    message.role === "user" && (message.userId ?? viewerId) === viewerId && isAnswer(message);
  return useStorePart(
    conversation,
    ({ sends, messages, history }) =>
      sends.findLast((send) => !send.isHidden && isAnswer(send)) ??
      messages.findLast(isOwnAnswer) ??
      (history?.status === "open" ? history.messages.findLast(isOwnAnswer) : undefined),
  );
}
