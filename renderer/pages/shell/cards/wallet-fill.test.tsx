/*
 * Checks which sends and messages of a chat count as the answer to one wallet request, and when
 * that answer can be retried. Each case fills a conversation, renders `useContinuation` for the
 * tool call "call" and then runs whatever retry it offers. The expected phrase settles both
 * checks: whether there is a receipt, and whether `retry` was called with the send's id.
 */
import { expect, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import type { OutgoingSend } from "@/renderer/chat/model/draft";
import type { Message } from "@/renderer/chat/model/message";
import type { WalletFill } from "@/renderer/chat/model/receipts";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { sampleCardHost } from "./testing/sample-card-host";
import { walletFillOf } from "./wallet-fill";

const FILL: WalletFill = { kind: "fill", label: "Market", fields: ["password"], tool_call_id: "call" };
/**
 * Without a `userId` the message has no sender, which must still count as the viewer's answer.
 */
const message = (walletFill: WalletFill, userId?: string) => ({ role: "user" as const, userId, walletFill });
const send = (deliveryState: OutgoingSend["deliveryState"]) => ({
  ...{ clientId: "send", deliveryState, walletFill: FILL },
});

type Chat = Readonly<{ sends?: Partial<OutgoingSend>[]; messages?: Partial<Message>[] }>;

test.each<[string, Chat, "nothing" | "an answer" | "an answer to retry"]>([
  ["one of another member", { messages: [message(FILL, "other")] }, "nothing"],
  ["one about another request", { messages: [message({ ...FILL, tool_call_id: "other" })] }, "nothing"],
  ["a deletion", { messages: [message({ ...FILL, kind: "delete" })] }, "nothing"],
  ["the viewer's own", { messages: [message(FILL, "viewer")] }, "an answer"],
  ["one without a sender", { messages: [message(FILL)] }, "an answer"],
  ["one on its way", { sends: [send("sending")] }, "an answer"],
  ["one that was refused", { sends: [send("failed")] }, "an answer to retry"],
  [
    "one that may have arrived",
    { sends: [send("uncertain")], messages: [message(FILL)] },
    "an answer to retry",
  ],
])("a receipt in the chat: %s", async (_, { sends = [], messages = [] }, expected) => {
  // Shared by the conversation and the last check, which reads its recorded calls.
  const retry = vi.fn(async () => {});
  const conversation = { ...createObservableValue({ sends, messages }), retry };
  const session = sampleCardHost({
    account: { profileId: "viewer" },
    chat: { conversation: () => conversation },
  });
  // Only the account and the chat matter here. The sample host fills in the rest of the session.
  const { useContinuation } = walletFillOf(sampleCardHost({ session }));
  const { result } = await renderHook(() => useContinuation("thread", "call"));
  // `toBe` compares identity, so the receipt has to be the very object that the send or message
  // carries.
  expect(result.current?.receipt).toBe(expected === "nothing" ? undefined : FILL);
  // Does nothing where there is no answer or no retry, and the next line then expects an empty
  // list of calls.
  await result.current?.retry?.();
  expect(retry.mock.calls).toEqual(expected === "an answer to retry" ? [["send"]] : []);
});
