/*
 * Builds a reply chain over a conversation that is a plain observable, so that a test decides both
 * what the service's read returns and what the conversation hears. The first test covers how the
 * two are joined and when the snapshot keeps its identity, the second what overlapping and failed
 * reads leave in `reading`.
 */
import { expect, test } from "vitest";
import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import type { Message } from "@/renderer/chat/model/message";
import { createObservableValue } from "@/renderer/platform/state/observable";
import {
  sampleMessage,
  sampleMessageId,
  sampleSend,
  sampleSnapshot,
} from "@/renderer/transcript/rows/testing/sample-messages";
import { createReplyChain, replyCountOf } from "./reply-chain";

const ROOT_ID = sampleMessageId(1);
const reply = (number: number, fields: Parameters<typeof sampleMessage>[1] = {}) =>
  sampleMessage(number, { conversationBranchId: ROOT_ID, ...fields });

function open(fields: Partial<ConversationSnapshot>, replyChain: () => Promise<readonly Message[]>) {
  const conversation = createObservableValue(sampleSnapshot(fields));
  const change = (more: Partial<ConversationSnapshot>) =>
    conversation.set({ ...conversation.getSnapshot(), ...more });
  return {
    change,
    chain: createReplyChain({ ...conversation, replyChain }, ROOT_ID, createObservableValue(true)),
  };
}

test("joins what was read with what is heard, and stays the same while only the rest of the chat changes", async () => {
  const [edited, newest] = [reply(5, { text: "Edited" }), reply(7)];
  const answer = { messageId: edited.id, kind: "text", preview: "" } as const;
  const { chain, change } = open(
    {
      messages: [sampleMessage(4), edited],
      sends: [sampleSend("in chain", { replyTo: answer }), sampleSend("elsewhere")],
    },
    async () => [sampleMessage(1), reply(3), reply(5)],
  );
  await chain.read();
  change({ messages: [sampleMessage(4), edited, newest] });
  const snapshot = chain.getSnapshot();
  // Both sides have message 5, and the heard one wins. Message 4 isn't in the chain and the root
  // isn't counted, which leaves 3 replies.
  expect(snapshot.messages).toEqual([sampleMessage(1), reply(3), edited, newest]);
  expect(snapshot.sends.map(({ clientId }) => clientId)).toEqual(["in chain"]);
  expect(replyCountOf(snapshot.messages)).toBe(3);

  // The list is new and message 4 differs, but nothing in the chain does, so the very same object
  // must come back.
  change({ messages: [sampleMessage(4, { text: "More" }), edited, newest], isLoadingOlder: true });
  expect(chain.getSnapshot()).toBe(snapshot);
});

test("keeps what it has when a later read fails, and takes only the newest read's answer", async () => {
  const answers: ((messages: readonly Message[]) => void)[] = [];
  let fails = false;
  const { chain } = open({}, () =>
    fails ? Promise.reject(new Error("offline")) : new Promise((resolve) => answers.push(resolve)),
  );
  // Both calls ask before they first wait, so `answers` already holds two resolvers. The newer
  // read is answered first, and the late empty answer must change nothing.
  const all = [chain.read(), chain.read()];
  answers[1]?.([reply(3)]);
  answers[0]?.([]);
  await Promise.all(all);
  expect(chain.reading.getSnapshot()).toEqual({ messages: [reply(3)], isReading: false, hasFailed: false });

  fails = true;
  // `read` doesn't wait for the retries, so the failure shows here.
  await chain.read();
  expect(chain.reading.getSnapshot()).toEqual({ messages: [reply(3)], isReading: false, hasFailed: true });
});
