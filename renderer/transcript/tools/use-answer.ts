import { createContext, use } from "react";
import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import type { OutgoingSend } from "@/renderer/chat/model/draft";
import { type Message, writtenTextOf } from "@/renderer/chat/model/message";
import { stripBidiMarks } from "@/renderer/platform/localization/messages";
import { plainDigits } from "@/renderer/platform/localization/plain-digits";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { withoutAssistantName } from "@/renderer/transcript/mentions/name-assistant";
import { ThreadPeopleContext } from "@/renderer/transcript/senders/thread-people";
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
 *
 * A card can have several requests, since another of the person's computers may write times in another way.
 */
export function useChosenCard(
  viewerId: string,
  messageId: string,
  requests: Iterable<readonly [cardId: string, request: string]>,
): string | undefined {
  function chosenBy(message: Answer): string | undefined {
    const { replyTo } = message;
    const isAboutAnother = replyTo
      ? replyTo.messageId !== messageId
      : "id" in message && message.id < messageId;
    const said = saidIn(message);
    if (!said || isAboutAnother) return undefined;
    const isChoice = ([cardId, request]: readonly [string, string]) =>
      replyTo ? replyTo.cardId === cardId && isSameRequest(said, request) : stripBidiMarks(request) === said;
    return [...requests].find(isChoice)?.[0];
  }
  const choice = useAnswer(
    use(AnswersContext),
    viewerId,
    (message, chat) => chosenBy(message) !== undefined && progressOf(message, chat) !== "lost",
  );
  return choice && chosenBy(choice);
}

/**
 * Whether the viewer has asked something about a card, and the assistant is still to answer: one of the requests, or else
 * anything. Where only the assistant reads along, that needs no quote.
 */
export function useIsAwaited(
  viewerId: string,
  { messageId, cardId }: Pick<CardQuote, "messageId" | "cardId">,
  requests?: readonly string[],
): boolean {
  const people = use(ThreadPeopleContext);
  const needsQuote = requests !== undefined || people?.isGroup !== false;

  function isRequest(message: Answer): boolean {
    const said = saidIn(message);
    if (!said || requests?.every((request) => !isSameRequest(said, request))) return false;
    if (message.replyTo) return message.replyTo.cardId === cardId;
    return !needsQuote && (!("id" in message) || message.id > messageId);
  }
  return useStorePart(use(AnswersContext), (latest) => {
    const chat = wholeChat(latest);
    const request = answerIn(chat, viewerId, isRequest);
    return request !== undefined && progressOf(request, chat) === "awaited";
  });
}

/**
 * Whoever has asked in another language, on another computer, has said the same figures in each of the terms. One term alone
 * could as well be that of a question.
 */
function isSameRequest(said: string, request: string): boolean {
  const own = stripBidiMarks(request);
  if (said === own) return true;
  const [terms, ownTerms] = [termsIn(said), termsIn(own)];
  const differs = terms.map((term, place) => term !== ownTerms[place]);
  // Another language shows in the first line and below it. In the same one, any difference counts.
  const isTranslated = differs[0] && differs.includes(true, 1);
  if (!isTranslated || terms.length < 3 || terms.length !== ownTerms.length) return false;
  return terms.every((term, place) => {
    if (!differs[place]) return true;
    const figures = figuresIn(term);
    return (place === 0 || figures !== "") && figures === figuresIn(ownTerms[place] ?? "");
  });
}

function termsIn(request: string): readonly string[] {
  return request.split(/\n| · /);
}

/** The whole numbers, which a date has in another order elsewhere. Not everybody writes thousands apart. */
function figuresIn(term: string): string {
  const joined = plainDigits(term).replace(/(?<=\d)\D(?=\d{3}(?!\d))/g, "");
  return (joined.match(/\d+/g) ?? []).sort().join(" ");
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
    const chat = wholeChat(latest);
    return answerIn(chat, viewerId, (message) => isAnswer(message, chat));
  });
}

function wholeChat(latest: Chat): Chat {
  const { history, messages } = latest;
  return history?.status === "open" ? { ...latest, messages: [...history.messages, ...messages] } : latest;
}

function answerIn(
  { sends, messages }: Chat,
  viewerId: string,
  isAnswer: (message: Answer) => boolean,
): Answer | undefined {
  return (
    sends.findLast((send) => !send.isHidden && isAnswer(send)) ??
    messages.findLast(
      (message) => message.role === "user" && (message.userId ?? viewerId) === viewerId && isAnswer(message),
    )
  );
}
