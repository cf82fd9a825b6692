import { expect, test } from "vitest";
import {
  sampleMessage,
  sampleMessageId,
  VIEWER_ID,
} from "@/renderer/transcript/rows/testing/sample-messages";
import { answeredIn } from "./answered-in";

const theirs = (number: number) => sampleMessage(number, { userId: "ann", text: "Theirs" });
const own = (number: number) => sampleMessage(number, { userId: VIEWER_ID, text: "Own" });
const justSaid = (number: number) => ({ ...own(number), createdAt: new Date() });
const deleted = (number: number) => ({ ...theirs(number), deletedAt: new Date(0) });

test.each([
  ["the last message", [own(1), theirs(2)], undefined, 2],
  ["what was there when it was begun", [theirs(1), theirs(2), theirs(3)], 2, 2],
  ["one’s own last message", [theirs(1), own(2)], undefined, 2],
  ["what one’s last words answered, a moment later", [theirs(1), theirs(2), justSaid(3)], undefined, 2],
  ["oneself where nobody else has said anything", [justSaid(1), justSaid(2)], undefined, 2],
  ["what came before a message that was deleted since", [theirs(1), deleted(2), theirs(3)], 2, 1],
  ["what has come since, where nothing else is left", [deleted(1), theirs(2)], 1, 2],
  ["nothing where all is gone", [deleted(1)], undefined, undefined],
])("what is written to a chain answers %s", (_what, messages, begunAt, answered) => {
  const idOf = (number: number | undefined) => (number === undefined ? undefined : sampleMessageId(number));
  expect(answeredIn(messages, VIEWER_ID, idOf(begunAt))?.messageId).toBe(idOf(answered));
});
