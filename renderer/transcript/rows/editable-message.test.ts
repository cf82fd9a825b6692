import { expect, test } from "vitest";
import { EMPTY_DRAFT, type OutgoingSend } from "@/renderer/chat/model/draft";
import type { Message } from "@/renderer/chat/model/message";
import { lastEditableMessage } from "./editable-message";
import { sampleMessage, VIEWER_ID } from "./testing/sample-messages";

const own = { userId: VIEWER_ID, editableUntil: new Date(1000) };

test.for<[string, Partial<Message>, string | undefined]>([
  ["the viewer's own", {}, "Message 2"],
  ["too old", { editableUntil: new Date(500) }, undefined],
  ["somebody else's", { userId: "ann" }, "Message 1"],
  ["deleted", { deletedAt: new Date(0) }, "Message 1"],
  ["forwarded", { forwarded: true }, "Message 1"],
  ["without words", { blocks: [] }, "Message 1"],
])("the text to edit when the newest message is %s", ([, fields, text]) => {
  const messages = [sampleMessage(1, own), sampleMessage(2, { ...own, ...fields })];
  expect(lastEditableMessage(messages, [], VIEWER_ID, 500)?.text).toBe(text);
});

test.for<[string, Partial<OutgoingSend>, string]>([
  ["on its way", {}, "c"],
  ["a photo without words", { text: "" }, "2"],
  ["forwarded", { forwarded: true }, "2"],
  ["there already", { isHidden: true }, "2"],
  ["one that failed", { deliveryState: "failed", createdAt: new Date(9) }, "c"],
  ["one that failed before the last that arrived", { deliveryState: "failed", createdAt: new Date(-9) }, "2"],
])("the message to edit when what was sent last is %s", ([, fields, id]) => {
  const message = sampleMessage(2, { ...own, id: "2", createdAt: new Date(0) });
  const send = { ...EMPTY_DRAFT, clientId: "c", text: "Meet at 7", ...fields };
  expect(lastEditableMessage([message], [send], VIEWER_ID, 500)?.messageId).toBe(id);
});
