/*
 * Builds rows with replies hidden and checks which row, if any, is found for a message id.
 */
import { expect, test } from "vitest";
import {
  sampleMessageId as idOf,
  sampleMessage as message,
  sampleRows,
} from "@/renderer/transcript/rows/testing/sample-messages";
import { rowIndexOfMessage } from "./row-index-of-message";

test("a hidden reply isn't among those who joined meanwhile, and is looked for in its chain", () => {
  const join = (number: number) =>
    message(number, {
      role: "system",
      blocks: [],
      notice: { kind: "joined", user: { id: `p${number}`, username: `p${number}` } },
    });
  // The reply to message 1 falls between two runs of joins, 2 to 4 and 6 to 8, so a search by
  // position alone could mistake it for one of them.
  const reply = message(5, { conversationBranchId: idOf(1) });
  const messages = [message(1), ...[2, 3, 4].map(join), reply, ...[6, 7, 8].map(join)];
  const rows = sampleRows({ messages }, { hideReplies: true });
  // Messages 3 and 8 are found in folded notices. For 5 the index is -1, where the array holds
  // nothing, hence undefined.
  expect([3, 8, 5].map((number) => rows[rowIndexOfMessage(rows, idOf(number))]?.kind)).toEqual([
    "notices",
    "notices",
    undefined,
  ]);
});

test("a line that tells of a new reply isn't the message that it answers", () => {
  const reply = message(9, { conversationBranchId: idOf(1), userId: "maya" });
  const messages = [...[1, 2, 3, 4].map((number) => message(number)), reply];
  const rows = sampleRows({ messages, visitMark: idOf(4) }, { hideReplies: true });
  expect(rows.at(-1)).toMatchObject({ kind: "systemNotice", replyRootId: idOf(1) });
  // The line about the reply names message 1 too and stands last. The search runs from the end, so
  // it would win if it counted as showing that message.
  expect(rows[rowIndexOfMessage(rows, idOf(1))]).toMatchObject({ kind: "text", messageId: idOf(1) });
});
