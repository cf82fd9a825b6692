/*
 * Checks what the hooks behind cards conclude from a chat's sends, messages and turn state: which
 * card the viewer answered or chose, and whether the assistant still owes a reply. Each table row
 * describes a small chat, which `inChat` puts into an observable value and provides through
 * context. Unless a row says otherwise, requests built by `send` and `message` quote card "b" of
 * message "m".
 */
import type { PropsWithChildren } from "react";
import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import type { OutgoingSend } from "@/renderer/chat/model/draft";
import type { Message } from "@/renderer/chat/model/message";
import type { TurnState } from "@/renderer/chat/model/turn";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { sampleMessage, sampleSend } from "@/renderer/transcript/rows/testing/sample-messages";
import { type ThreadPeople, ThreadPeopleContext } from "@/renderer/transcript/senders/thread-people";
import { AnswersContext, useAnsweredCard, useChosenCard, useIsAwaited } from "./use-answer";

const answer = { replyTo: { messageId: "m", cardId: "b", kind: "card", preview: "" } } as const;
/**
 * The row's fields come last, so that they can replace the text or the quote.
 */
const send = (deliveryState: OutgoingSend["deliveryState"], fields: Partial<OutgoingSend> = {}) =>
  sampleSend("s", { text: "Choose", deliveryState, ...answer, ...fields });
/**
 * The user id equals the first argument of the hooks, which is what makes this the viewer's own
 * message.
 */
const message = (fields: Parameters<typeof sampleMessage>[1] = {}) =>
  sampleMessage(1, { text: "Choose", userId: "viewer", ...answer, ...fields });

type Chat = Readonly<{ sends?: OutgoingSend[]; messages?: Message[]; turnState?: TurnState }>;

// A send counts while it is on its way or may have arrived, but not once it failed or was hidden.
// A message counts if it is the viewer's, still there, about this message's card and begins with
// the expected words. The last row has both: the failed send doesn't hide the message that got
// through.
test.each<[string, Chat, string | undefined]>([
  ["on its way", { sends: [send("sending")] }, "b"],
  ["that may have arrived", { sends: [send("uncertain")] }, "b"],
  ["that was refused", { sends: [send("failed")] }, undefined],
  ["that is being cancelled", { sends: [send("sending", { isHidden: true })] }, undefined],
  ["sent earlier, or from another window", { messages: [message()] }, "b"],
  ["that names the terms", { messages: [message({ text: "Choose\nFriday · €25" })] }, "b"],
  ["of another member", { messages: [message({ userId: "other" })] }, undefined],
  ["that was deleted", { messages: [message({ deletedAt: new Date() })] }, undefined],
  ["in other words", { messages: [message({ text: "Does it fly on Sundays?" })] }, undefined],
  [
    "about another message's card",
    { messages: [message({ replyTo: { ...answer.replyTo, messageId: "n" } })] },
    undefined,
  ],
  ["that was refused, and then sent once more", { sends: [send("failed")], messages: [message()] }, "b"],
])("a card's answer %s", async (_, { sends = [], messages = [] }, expected) => {
  // Card "a" comes first in the list, so "b" can only be the result of reading the quote.
  const { result } = await renderHook(
    () => useAnsweredCard("viewer", { messageId: "m", cardIds: ["a", "b"], text: "Choose" }),
    inChat({ sends, messages }),
  );
  expect(result.current).toBe(expected);
});

// Each row has the text that was sent, the request that the card would send now, and the card
// expected. In another language the numbers have to agree: "1.250,50 €" matches "€1,250.50", while
// 12 doesn't pass for 2, nor 17:30 for 7:30. Equal numbers aren't enough, though: a card with
// another name, month or cancellation term in the same language isn't the one that was chosen, and
// neither is one whose number merely turns up in a question.
test.each([
  ["as it is", "This room\nJan 20 · €250", "This room\nJan 20 · €250", "b"],
  ["for another price", "This room\nJan 20 · €1,250", "This room\nJan 20 · €250", undefined],
  ["for another day", "This room\nJan 20 · €250", "This room\nFeb 20 · €250", undefined],
  ["under another name", "The balcony\nJan 20 · €250", "The attic\nJan 20 · €250", undefined],
  ["in a plain reply", "Is there a pool?\nThanks", "This room\nJan 20 · €250", undefined],
  ["in another language", "Dieses Zimmer\n20. Jan. · 1.250,50 €", "This room\nJan 20 · €1,250.50", "b"],
  ["in one that doesn't part thousands", "Esta\n20 ene · 1250 €", "This room\nJan 20 · €1,250", "b"],
  // Its month could as well be a day.
  ["in one that counts months", "この部屋\n1月20日 · €250", "This room\nJan 20 · €250", undefined],
  ["in one with digits of its own", "এই রুম\n২০ জানু · ২৫০€", "This room\nJan 20 · €250", "b"],
  [
    "in another language, for another price",
    "Dieses Zimmer\n20. Jan. · 1.250 €",
    "This room\nJan 20 · €250",
    undefined,
  ],
  [
    "in another language, for another day",
    "Dieses Zimmer\n12. Jan. · 250 €",
    "This room\nJan 2 · €250",
    undefined,
  ],
  [
    "in another language, for another time",
    "Dieser Tisch\n20. Jan., 17:30 · 2 Personen",
    "This table\nJan 20, 7:30 · 2 people",
    undefined,
  ],
  [
    "in another language, on other terms",
    "Dieses Zimmer\nFree cancellation · 20. Jan. · 250 €",
    "This room\nNon-refundable · Jan 20 · €250",
    undefined,
  ],
  ["in a plain question", "Is the 25hours Hotel loud?", "I’d like to stay at 25hours Hotel.", undefined],
  ["in a question of two lines", "Is that a night?\nI have 250", "This room\n€250", undefined],
])("a card that was chosen %s", async (_, text, request, expected) => {
  // The map goes from a card's id to the request that it would send.
  const { result } = await renderHook(
    () => useChosenCard("viewer", "m", new Map([["b", request]])),
    inChat({ messages: [message({ text })] }),
  );
  expect(result.current).toBe(expected);
});

// The three requests differ in the size alone and share the price, so numbers couldn't tell them
// apart. With no quote to go by, only the whole text can.
test("what was chosen without a quote is named by the very words", async () => {
  const choice = (size: string) => `Me quedo con «${size}» de Sneakers.\n50 €`;
  const { result } = await renderHook(
    () => useChosenCard("viewer", "m", new Map(["M", "S", "L"].map((size) => [size, choice(size)]))),
    inChat({ messages: [message({ text: choice("L"), replyTo: undefined })] }),
  );
  expect(result.current).toBe("L");
});

/**
 * The viewer's request, then what follows it in the rows below: a reply, and a further message
 * from the viewer.
 */
const asked = message();
const reply = sampleMessage(2);
const more = sampleMessage(3, { userId: "viewer" });
/**
 * The assistant has read the request and has no turn under way. `atWork` differs only in having an
 * active turn.
 */
const idle = { revision: 1, hasBackgroundWork: false, agentReadMessageId: asked.id };
const atWork = { ...idle, activeTurn: { turnId: "turn" } };

// "Awaited" and "answered" both mean that the card counts as chosen, before and after the
// assistant is done; "open" means that it can be chosen again. A cancelled or failed reply opens
// it, unless another reply follows the cancelled one. That later reply doesn't count if it belongs
// to a different turn, as with "a" and "b".
test.each<[string, Chat, "awaited" | "answered" | "open"]>([
  ["on its way", { sends: [send("sending")], messages: [reply] }, "awaited"],
  ["just sent", { messages: [sampleMessage(0), asked] }, "awaited"],
  ["unread", { messages: [asked], turnState: { ...idle, agentReadMessageId: "m" } }, "awaited"],
  [
    "being answered",
    { messages: [asked, { ...reply, status: "in_progress" }], turnState: atWork },
    "awaited",
  ],
  ["answered in part", { messages: [asked, reply], turnState: atWork }, "awaited"],
  ["answered", { messages: [asked, reply], turnState: idle }, "answered"],
  ["answered, as far as is known", { messages: [asked, reply] }, "answered"],
  [
    "answered before the next one",
    { messages: [asked, reply, more], turnState: { ...atWork, agentReadMessageId: more.id } },
    "answered",
  ],
  [
    "answered after an empty start",
    { messages: [asked, { ...reply, status: "cancelled" }, sampleMessage(3)], turnState: idle },
    "answered",
  ],
  ["stopped before the first word", { messages: [asked], turnState: idle }, "open"],
  ["stopped later", { messages: [asked, { ...reply, status: "cancelled" }], turnState: idle }, "open"],
  [
    "stopped before the assistant writes by itself",
    { messages: [asked, { ...reply, status: "cancelled", turnId: "a" }, sampleMessage(3, { turnId: "b" })] },
    "open",
  ],
  ["failed", { messages: [asked, { ...reply, status: "failed" }, more, sampleMessage(4)] }, "open"],
])("a request that is %s", async (_, chat, expected) => {
  const quote = { messageId: "m", cardId: "b", preview: "" };
  const { result } = await renderHook(() => {
    const isAwaited = useIsAwaited("viewer", quote, ["Choose"]);
    const isChosen = useChosenCard("viewer", "m", new Map([["b", "Choose"]])) !== undefined;
    // The two hooks must agree. A request that is awaited but not chosen gives false here, which
    // equals none of the three words and fails the test.
    return isAwaited ? isChosen && "awaited" : isChosen ? "answered" : "open";
  }, inChat(chat));
  expect(result.current).toBe(expected);
});

/**
 * The quote is set to undefined explicitly, and `quoting` puts one back for a given card.
 */
const later = { userId: "viewer", text: "Shorter, please", replyTo: undefined };
const quoting = (cardId: string) => ({ ...later, replyTo: { ...answer.replyTo, cardId } });

// The booleans say whether the chat is a group and whether the change is awaited. A quote decides
// by itself in either kind of chat. Without one, the request is taken to concern the card only
// where nobody but the assistant could be meant.
test.each<[string, Partial<Message> & Readonly<{ text: string }>, boolean, boolean]>([
  ["quotes the card", quoting("b"), true, true],
  ["quotes another card", quoting("a"), false, false],
  ["quotes nothing, to the assistant alone", later, false, true],
  ["quotes nothing, to others as well", later, true, false],
])("a change is awaited from a request that %s", async (_, fields, isGroup, expected) => {
  const people = { viewerId: "viewer", members: new Map(), isGroup, resolvesMentions: false };
  const request = sampleMessage(2, fields);
  // No words are passed this time, so a request with any text can count, such as "Shorter,
  // please".
  const { result } = await renderHook(
    () => useIsAwaited("viewer", { messageId: sampleMessage(1).id, cardId: "b" }),
    inChat(
      { messages: [sampleMessage(1), request], turnState: { ...atWork, agentReadMessageId: request.id } },
      people,
    ),
  );
  expect(result.current).toBe(expected);
});

/**
 * The observable is created once, outside the wrapper, so that another render gets the same
 * object. Without `people` the context holds undefined, as it does by default.
 */
function inChat({ sends = [], messages = [], turnState }: Chat, people?: ThreadPeople) {
  const chat = createObservableValue({ sends, messages, turnState });
  return {
    wrapper: ({ children }: PropsWithChildren) => (
      <ThreadPeopleContext value={people}>
        <AnswersContext value={chat}>{children}</AnswersContext>
      </ThreadPeopleContext>
    ),
  };
}
