import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import type { OutgoingSend } from "@/renderer/chat/model/draft";
import type { Message } from "@/renderer/chat/model/message";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { sampleMessage, sampleSend } from "@/renderer/transcript/rows/testing/sample-messages";
import { AnswersContext, useAnsweredCard } from "./use-answer";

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
  const chat = createObservableValue({ sends, messages });
  const { result } = await renderHook(
    () => useAnsweredCard("viewer", { messageId: "m", cardIds: ["a", "b"], text: "Choose" }),
    { wrapper: ({ children }) => <AnswersContext value={chat}>{children}</AnswersContext> },
  );
  expect(result.current).toBe(expected);
});
