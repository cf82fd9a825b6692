/*
 * Puts a real message composer on top of a real conversation and types faster than anything can be
 * sent. The composer hands drafts and sends to the conversation, which stores the one and delivers
 * the other, and the check is the same whether or not the composer survives.
 */
import { expect, it } from "vitest";
import { createMessageComposer } from "@/renderer/composer/message-composer";
import { createChatDevice, pass } from "./chat-device";

it.each(["stays", "goes away"])(
  "a fast typist's messages arrive once and the next stays a draft, when the composer %s",
  async (fate) => {
    const device = createChatDevice();
    const threadId = device.threads.maya;
    const { conversation } = await (await device.openWindow()).show(threadId);
    const { actions, dispose } = createMessageComposer(
      {
        draft: conversation.getDraft(),
        uploader: { upload: conversation.uploadAttachment, discard: conversation.discardAttachment },
        onDraftChange: conversation.setDraft,
        onSend: conversation.send,
        takesSends: true,
        mentionable: [],
        keys: { send: "Enter", attach: null },
      },
      {
        field: {
          focus() {},
          focusAtEnd() {},
          focusAfterWait() {},
          append: () => false,
          appendAside: () => false,
        },
      },
    );
    const before = conversation.getSnapshot().messages.length;

    // Each begins like the one before, which the engine alone would take for what is left of a send.
    for (const text of ["ok", "ok then"]) {
      actions.setText(text);
      actions.send();
    }
    actions.setText("ok then, bye");
    // No time has passed since the last keystroke, so whatever the composer still holds back has
    // to be handed over while it is disposed of, or the draft would be lost.
    if (fate === "goes away") dispose();
    await pass(2_000);

    const arrived = conversation.getSnapshot().messages.slice(before);
    expect(arrived.map(({ blocks }) => blocks)).toMatchObject([[{ text: "ok" }], [{ text: "ok then" }]]);
    expect(device.storage.record(threadId)?.draft.text).toBe("ok then, bye");
    expect(conversation.getDraftStatus().state).toBe("saved");
  },
);
