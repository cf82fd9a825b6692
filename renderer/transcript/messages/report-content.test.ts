/*
 * Checks which part of a message a report covers, from the row's kind and sender and the media
 * picked on it.
 */
import { expect, test } from "vitest";
import type { MessageRow } from "@/renderer/transcript/rows/transcript-row";
import { reportContentOf } from "./report-content";

const PICKED = { mediaUrl: "https://a.test/map.png" };

// Each case gives a name, the row's fields, the picked media and the expected content, where
// undefined means that nothing can be reported.
test.each<[string, object, object, object | undefined]>([
  ["a tool's picture", { kind: "tool" }, PICKED, { kind: "toolImage", url: PICKED.mediaUrl }],
  ["the rest of a tool's card", { kind: "tool" }, {}, undefined],
  ["another's text", { kind: "text" }, PICKED, { kind: "message" }],
  ["a receipt of the vault", { kind: "text", walletReceipt: {} }, {}, undefined],
  ["the viewer's own text", { kind: "text", sender: "own" }, {}, undefined],
])("a report of %s", (_, row, picked, content) => {
  // Rows count as another person's unless the case sets its own sender, which the spread lets win.
  expect(reportContentOf({ sender: "other", ...row } as MessageRow, picked)).toEqual(content);
});
