/*
 * Checks which messages the arrival tracker announces as a transcript changes. Each case is a list
 * of snapshots in a short notation, which `rowsOf` turns into rows and the test feeds in order to
 * one tracker. The ids announced, joined in order, are the result.
 */
import { expect, test } from "vitest";
import { createArrivalTracker } from "./arrival-tracker";
import { NOW, textRow } from "./testing/sample-rows";

/** `b…` is being written, `b!` is the viewer's own, `b<` was sent long ago; a leading `|` makes it a history view. */
const rowsOf = (step: string) =>
  (step.match(/\w\S?/g) ?? []).map(([id = "", mark], index) =>
    textRow(`${id}${index}`, {
      messageId: id,
      isInProgress: mark === "…",
      sender: mark === "!" ? "own" : "other",
      sentAt: mark === "<" ? NOW - 3_600_000 : NOW,
    }),
  );

// In the overtaken case, `c` is new and complete in the third step, and `b` completes only in the
// fourth, hence “cb”.
test.each([
  ["a new message, once", ["a", "a b", "a b", "a b c d"], "bcd"],
  ["the first message of a chat", ["", "a"], "a"],
  ["an answer of several rows when it is complete", ["a", "a b…", "a b b…", "a b b"], "b"],
  ["an answer that others have overtaken", ["a", "a b…", "a b… c", "a b c"], "cb"],
  ["an answer that was under way at the opening", ["a b…", "a b"], "b"],
  ["nothing of the viewer's own", ["a", "a b!"], ""],
  ["nothing of an older page", ["c", "a b c"], ""],
  ["nothing that the cache had missed", ["a", "a b< c<"], ""],
  ["nothing that comes back", ["a b", "a", "a b"], ""],
  ["nothing of a history view, or on leaving it", ["| a", "| a b", "x y", "x y z"], "z"],
])("announces %s", (_, steps, announced) => {
  // Opened at `NOW`, so a `<` row, an hour older, falls far outside the tracker's minute of slack.
  const track = createArrivalTracker(NOW);
  const arrivals = steps.flatMap((step) => track(rowsOf(step), step.startsWith("|")));
  expect(arrivals.map(([row]) => row?.messageId).join("")).toBe(announced);
});
