import { createContext, use } from "react";
import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import type { OutgoingSend } from "@/renderer/chat/model/draft";
import type { Message } from "@/renderer/chat/model/message";
import { stripBidiMarks } from "@/renderer/platform/localization/messages";
import { digitsIn } from "@/renderer/platform/localization/plain-digits";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { writtenTextOf } from "@/renderer/transcript/rows/editable-message";
import type { CardQuote } from "./tool-card";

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

/**
 * Which of the cards the viewer has chosen last, for the price that it has now. The request that chooses a card names its
 * terms in a line of their own, and the price last, or for a table how many come. Only the digits of that count: another
 * language, clock or format changes the rest, and another price makes it another choice.
 */
export function useChosenCard(
  viewerId: string,
  messageId: string,
  prices: ReadonlyMap<string, string | undefined>,
): string | undefined {
  const choice = useAnswer(use(AnswersContext), viewerId, (message) => {
    const { messageId: quoted, cardId = "" } = message.replyTo ?? {};
    if (quoted !== messageId || !prices.has(cardId)) return false;
    const [, price] = /\n.* · (.*)$/.exec(saidIn(message) ?? "") ?? [];
    return price !== undefined && digitsIn(price) === digitsIn(prices.get(cardId) ?? "");
  });
  return choice?.replyTo?.cardId;
}

/** Whether the viewer has asked this about a card, and the assistant hasn't answered since. */
export function useIsAwaited(viewerId: string, { cardId }: CardQuote, text: string): boolean {
  const chat = use(AnswersContext);
  const request = useAnswer(
    chat,
    viewerId,
    (message) => message.replyTo?.cardId === cardId && saidIn(message) === stripBidiMarks(text),
  );
  const sentId = request && "id" in request ? request.id : undefined;
  const isAnswered = useStorePart(
    chat,
    ({ messages }) =>
      sentId !== undefined &&
      messages.some(
        ({ id, role, status }) => id > sentId && role === "assistant" && status !== "in_progress",
      ),
  );
  return request !== undefined && !isAnswered;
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
