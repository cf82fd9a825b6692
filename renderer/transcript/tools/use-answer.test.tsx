import type { PropsWithChildren } from "react";
import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import type { OutgoingSend } from "@/renderer/chat/model/draft";
import type { Message } from "@/renderer/chat/model/message";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { sampleMessage, sampleSend } from "@/renderer/transcript/rows/testing/sample-messages";
import { AnswersContext, useAnsweredCard, useChosenCard, useIsAwaited } from "./use-answer";

const answer = { replyTo: { messageId: "m", cardId: "b", kind: "card", preview: "" } } as const;
const send = (deliveryState: OutgoingSend["deliveryState"], fields: Partial<OutgoingSend> = {}) =>
  sampleSend("s", { text: "Choose", deliveryState, ...answer, ...fields });
const message = (fields: Parameters<typeof sampleMessage>[1] = {}) =>
  sampleMessage(1, { text: "Choose", userId: "viewer", ...answer, ...fields });

type Chat = Readonly<{ sends?: OutgoingSend[]; messages?: Message[] }>;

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
  const { result } = await renderHook(
    () => useAnsweredCard("viewer", { messageId: "m", cardIds: ["a", "b"], text: "Choose" }),
    inChat({ sends, messages }),
  );
  expect(result.current).toBe(expected);
});

test.each([
  ["in another language and format", "Dieses Zimmer\n2 Gäste · 1.250 €", "€1,250", "b"],
  ["in other digits", "هذه الغرفة\nضيفان · ١٬٢٥٠ €", "€1,250", "b"],
  ["for another price", "This room\n2 guests · €1,250", "€250", undefined],
  ["before there was a price", "This room\n2 guests · No price yet", "€250", undefined],
  ["while there is none", "This room\n2 guests · No price yet", "Kein Preis", "b"],
  ["in a plain reply", "Is there a pool?\nThanks", "No price yet", undefined],
])("a card that was chosen %s", async (_, text, price, expected) => {
  const { result } = await renderHook(
    () => useChosenCard("viewer", "m", new Map([["b", price]])),
    inChat({ messages: [message({ text })] }),
  );
  expect(result.current).toBe(expected);
});

test("a request is awaited until the assistant has answered it", async () => {
  const quote = { messageId: "m", cardId: "b", preview: "" };
  const asked = message({ text: "Cancel it" });
  const answer = sampleMessage(2);
  const isAwaited = async (chat: Chat) =>
    (await renderHook(() => useIsAwaited("viewer", quote, "Cancel it"), inChat(chat))).result.current;
  expect(await isAwaited({ sends: [send("sending", { text: "Cancel it" })], messages: [answer] })).toBe(true);
  expect(await isAwaited({ messages: [sampleMessage(0), asked] })).toBe(true);
  expect(await isAwaited({ messages: [asked, { ...answer, status: "in_progress" }] })).toBe(true);
  expect(await isAwaited({ messages: [asked, answer] })).toBe(false);
});

function inChat({ sends = [], messages = [] }: Chat) {
  const chat = createObservableValue({ sends, messages });
  return {
    wrapper: ({ children }: PropsWithChildren) => <AnswersContext value={chat}>{children}</AnswersContext>,
  };
}
