import { createContext, use } from "react";
import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import type { OutgoingSend } from "@/renderer/chat/model/draft";
import { type Message, writtenTextOf } from "@/renderer/chat/model/message";
import { stripBidiMarks } from "@/renderer/platform/localization/messages";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { withoutAssistantName } from "@/renderer/transcript/mentions/name-assistant";
import type { CardQuote } from "./tool-card";

type Chat = Pick<ConversationSnapshot, "sends" | "messages" | "history" | "turnState">;
/** On its way, or in the chat. */
type Answer = OutgoingSend | Message;

/** The conversation in which the cards around here stand. */
export const AnswersContext = createContext<Observable<Chat>>(
  createObservableValue({ sends: [], messages: [] }),
);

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

/**
 * Which of the cards the viewer has chosen: the latest of their messages that says what the card's request would say now. It
 * quotes the card, or nothing. When all of the assistant's answer has failed or was cancelled, the choice is open again.
 */
export function useChosenCard(
  viewerId: string,
  messageId: string,
  requests: ReadonlyMap<string, string>,
): string | undefined {
  function chosenBy(message: Answer): string | undefined {
    const { replyTo } = message;
    const isAboutAnother = replyTo
      ? replyTo.messageId !== messageId
      : "id" in message && message.id < messageId;
    const said = saidIn(message);
    if (!said || isAboutAnother) return undefined;
    const choices = [...requests].filter(([cardId]) => !replyTo || replyTo.cardId === cardId);
    return choices.find(([, request]) => stripBidiMarks(request) === said)?.[0];
  }
  const choice = useAnswer(
    use(AnswersContext),
    viewerId,
    (message, chat) => chosenBy(message) !== undefined && progressOf(message, chat) !== "lost",
  );
  return choice && chosenBy(choice);
}

/** Whether the viewer has asked this about a card, and the assistant is still to answer. */
export function useIsAwaited(viewerId: string, { cardId }: CardQuote, text: string): boolean {
  const request = useAnswer(
    use(AnswersContext),
    viewerId,
    (message, chat) =>
      message.replyTo?.cardId === cardId &&
      saidIn(message) === stripBidiMarks(text) &&
      progressOf(message, chat) === "awaited",
  );
  return request !== undefined;
}

/** What has become of a request. The assistant may take several messages to answer, some of them empty and cancelled. */
function progressOf(request: Answer, { messages, turnState }: Chat): "awaited" | "answered" | "lost" {
  if (!("id" in request)) return "awaited";
  const answers: Message[] = [];
  for (const message of messages) {
    if (message.id <= request.id) continue;
    if (message.role === "user" && answers.length > 0) break;
    // It may write by itself later.
    const isAnswer = message.role === "assistant" && message.turnId === (answers[0] ?? message).turnId;
    if (isAnswer) answers.push(message);
  }
  const last = answers.at(-1);
  const { activeTurn, agentReadMessageId: readId = last?.id ?? "" } = turnState ?? {};
  const isAboutMore = last !== undefined && last.id < readId;
  if (readId < request.id || (activeTurn && !isAboutMore)) return "awaited";
  return answers.some(({ status }) => status !== "failed" && status !== "cancelled") ? "answered" : "lost";
}

/** What a person said, unless it was refused or deleted since, and so asks for nothing. */
function saidIn(message: Answer): string | undefined {
  const isSend = "deliveryState" in message;
  if (isSend ? message.deliveryState === "failed" : message.deletedAt) return undefined;
  const text = isSend ? message.text : writtenTextOf(message);
  return text && withoutAssistantName(text);
}

/** The viewer's message that is an answer: the newest, and those on their way come after all others. */
export function useAnswer(
  conversation: Observable<Chat>,
  viewerId: string,
  isAnswer: (message: Answer, chat: Chat) => boolean,
): Answer | undefined {
  return useStorePart(conversation, (latest) => {
    const { sends, history } = latest;
    const messages = history?.status === "open" ? [...history.messages, ...latest.messages] : latest.messages;
    const chat = { ...latest, messages };
    return (
      sends.findLast((send) => !send.isHidden && isAnswer(send, chat)) ??
      messages.findLast(
        (message) =>
          message.role === "user" && (message.userId ?? viewerId) === viewerId && isAnswer(message, chat),
      )
    );
  });
}
