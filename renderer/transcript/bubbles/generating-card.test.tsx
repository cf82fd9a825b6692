/*
 * Renders assistant activity rows through `RowContent` and counts the canvases, each of which
 * stands for one shimmering card.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { RowContent } from "@/renderer/transcript/list/row-content";
import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";

const working = (label: string): TranscriptRow => ({
  kind: "working",
  key: "working",
  author: "assistant",
  startsRun: true,
  label,
});
/**
 * The label stays "Generating" whoever types, so the case with a second typist shows that a
 * group's card depends on more than the label.
 */
const typing = (...people: string[]): TranscriptRow => ({
  kind: "typing",
  key: "typing",
  typists: [{ kind: "vesk", turnId: "1" }, ...people.map((userId) => ({ kind: "person", userId }) as const)],
  label: "Generating",
});

// The last column is the number of canvases expected.
test.each([
  ["the assistant generates in its chat", working("Generating"), 1],
  ["it does something else", working("Searching"), 0],
  ["it generates in a group", typing(), 1],
  ["others type there, too", typing("maya"), 0],
])("a card shimmers only for it: %s", async (_, row, cards) => {
  const { container } = await render(<RowContent row={row} actions={{}} now={0} isSeen={false} />);
  expect(container.querySelectorAll("canvas")).toHaveLength(cards);
});
