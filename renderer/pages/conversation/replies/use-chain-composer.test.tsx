/*
 * Checks the composer of a reply chain against real drafts and set-aside edits, with the chat and
 * the panel around it reduced to plain objects. A helper renders the hook over a chain of three
 * messages and hands back its state and actions together with the observable snapshot, so a test
 * can write, delete a message and look at what is left. Rendering twice over the same store of
 * unfinished drafts plays a chain that is opened again.
 */
import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import { begunReplies, REPLY } from "@/renderer/chat/outbox/begun-replies";
import { createUnfinished } from "@/renderer/chat/outbox/unfinished";
import { createSetAside, type SetAside } from "@/renderer/composer/set-aside";
import type { ConversationParts } from "@/renderer/pages/conversation/conversation-parts";
import type { ConversationComposer } from "@/renderer/pages/conversation/dock/use-conversation-composer";
import type { RepliesOpening } from "@/renderer/pages/conversation/side/use-side-panel";
import type { ChainActions } from "@/renderer/pages/conversation/use-transcript-actions";
import { createObservableValue } from "@/renderer/platform/state/observable";
import {
  sampleMessage,
  sampleMessageId,
  sampleSnapshot,
} from "@/renderer/transcript/rows/testing/sample-messages";
import { SAMPLE_TOOL_CARDS } from "@/renderer/transcript/rows/testing/sample-tool-cards";
import { useChainComposer } from "./use-chain-composer";
import { useReplyChain } from "./use-reply-chain";

/**
 * Messages 1 to 3 in one branch, of which the one with the given number is marked deleted. Without
 * a number none is, as undefined equals none of the three.
 */
const chainWithout = (deleted?: number) =>
  sampleSnapshot({
    messages: [1, 2, 3].map((number) =>
      sampleMessage(number, {
        conversationBranchId: "root",
        deletedAt: number === deleted ? new Date() : undefined,
      }),
    ),
  });

/**
 * Nobody aborts this signal, so the store isn't ended from outside during a test.
 */
const anyUnfinished = () => createUnfinished(undefined, new AbortController().signal);

async function renderComposer(opening: RepliesOpening = {}, unfinished = anyUnfinished()) {
  // Its functions are spread into the conversation below, so setting a snapshot here reaches the
  // hooks as a change of the chat would.
  const snapshot = createObservableValue(chainWithout());
  const parts = {
    session: { chat: { unfinished }, account: { profileId: "me" } },
    conversation: { ...snapshot, threadId: "thread", replyChain: async () => [] },
  } as unknown as ConversationParts;
  const composing = {
    takesSends: true,
    uploader: {},
    editing: (setAside: SetAside) => ({ setAside, async onEdit() {} }),
  } as unknown as ConversationComposer["besideComposing"];
  const toolCards = { registry: SAMPLE_TOOL_CARDS, context: { viewerId: "me" } } as ChainActions["toolCards"];
  // With nothing in view, the hook takes the last message of the chain as the newest one seen.
  const list = { lastInView: () => undefined, returnToEnd() {} };
  const { result, act } = await renderHook(() =>
    useChainComposer(parts, composing, "root", useReplyChain(parts, toolCards, "root"), opening, list),
  );
  return { ...result.current.composer, snapshot, unfinished, act };
}

test("a reply is the person's own once they go on with how it begins", async () => {
  const replyTo = { messageId: sampleMessageId(1), kind: "text", preview: "At eight?" } as const;
  const { actions, unfinished, act } = await renderComposer({ replyTo, prompt: "Change it to" });
  const begun = () => begunReplies(unfinished).map(({ value }) => value.text);
  // The prompt is kept at once, with a space to write on from, yet it isn't listed as begun until
  // something is added to it.
  expect(unfinished.find(REPLY)).toMatchObject([{ value: { text: "Change it to " } }]);
  expect(begun()).toEqual([]);
  await act(() => actions.setText("Change it to nine"));
  expect(begun()).toEqual(["Change it to nine"]);
});

test("an edit that was left open goes on, unless somebody comes for a message", async () => {
  const unfinished = anyUnfinished();
  const setAside = createSetAside(unfinished, "thread", "root");
  const message = { messageId: sampleMessageId(2), text: "At nine" };
  setAside.keepEdit(message, "At ten");
  setAside.noteOpen(message);
  const textAfter = async (opening: RepliesOpening) =>
    (await renderComposer(opening, unfinished)).state.getSnapshot().text;
  expect(await textAfter({ takesKeys: true })).toBe("At ten");
  // Coming for message 3 leaves the composer empty, but the edit of message 2 must still be set
  // aside, as the next line checks.
  expect(await textAfter({ focusMessageId: sampleMessageId(3) })).toBe("");
  expect(setAside.first()).toMatchObject({ text: "At ten" });
});

test("an edit and a reply end with their message, and with no other", async () => {
  const { state, actions, snapshot, act } = await renderComposer();
  // Each call sets a whole new snapshot, so a message that was deleted before is back: after 3 and
  // then 1, only 1 is deleted.
  const remove = (number: number) => act(() => snapshot.set(chainWithout(number)));

  await act(() => {
    actions.startReply({ messageId: sampleMessageId(1), kind: "text", preview: "" });
    actions.setText("Yes");
  });
  await remove(3);
  expect(state.getSnapshot().replyTo).toBeDefined();
  await remove(1);
  // Only the target goes. What was written stays as an ordinary draft.
  expect(state.getSnapshot()).toMatchObject({ replyTo: undefined, text: "Yes" });

  await act(() => void actions.startEdit({ messageId: sampleMessageId(2), text: "No" }));
  await remove(3);
  expect(state.getSnapshot().editing).toBeDefined();
  await remove(2);
  // The text from before the edit returns once the edit is broken off.
  expect(state.getSnapshot()).toMatchObject({ editing: undefined, text: "Yes" });
});
