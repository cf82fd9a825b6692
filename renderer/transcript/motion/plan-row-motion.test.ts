import { expect, test } from "vitest";
import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import { createDepartures } from "./departures";
import { endMotion, planRowMotion, type RowMotionState, stillRows } from "./plan-row-motion";
import { sampleRows } from "./testing/sample-rows";

// The lists follow each other, and a message whose key begins with "x" is one that the person deleted.
test.each([
  ["new rows at the end ride", ["a", "a b c"], "a b:rides c:rides"],
  ["a ride goes on while rows change", ["a", "a b", "a b", "a b c"], "a b:rides c:rides"],
  [
    "a reply replaces the indicator",
    ["a working", "a date b c"],
    "a date:arrives b:replaces<working c:rides",
  ],
  ["also one that is already leaving", ["a typing", "a", "a b"], "a b:replaces<typing"],
  ["one indicator replaces another", ["a typing", "a working"], "a working:replaces<typing"],
  ["a notice replaces nothing", ["a typing", "a notice"], "a notice:rides"],
  ["a row unfolds above an indicator that stays", ["a typing", "a b typing"], "a b:arrives typing"],
  ["but not in a chat of nothing else", ["typing", "a typing"], "a typing"],
  ["rows at the end leave", ["a b typing", "a"], "a b:leaves typing:leaves"],
  ["they give way to a new row", ["a b c", "a", "a d"], "a d:rides"],
  ["a leaving row can come back", ["a typing", "a", "a typing"], "a typing"],
  ["rows in the middle just come and go", ["a b c", "a d c"], "a d c"],
  ["older rows come without motion", ["date c d", "date a b c d e"], "date a b c d e:rides"],
  ["so does another page", ["a b", "c d"], "c d"],
  ["and the first one", ["", "a"], "a"],
  ["and a long catch-up", ["a", "a b c d e f g h i j k l m n"], "a b c d e f g h i j k l m n"],
  ["a deleted message fades in place", ["a x b", "a b", "a b", "z a b c"], "z a x:leaves b c:rides"],
  ["with a date that has nothing else", ["date x date2 b", "date2 b"], "date:leaves x:leaves date2 b"],
  ["but not with one that has", ["date x b", "date b"], "date x:leaves b"],
  ["or that passes to the next message", ["a date x b", "a date2 b"], "a date2 x:leaves b"],
  ["and holds against new rows", ["a x", "a", "a b"], "a x:leaves b:rides"],
  ["and comes back when the service refuses", ["a x b", "a b", "a x b"], "a x b"],
])("%s", (_, lists, expected) => {
  expect(describe(play(lists, true))).toBe(expected);
});

test("away from the end only deleted messages move", () => {
  expect(describe(play(["a x b typing", "a b c"], false))).toBe("a x:leaves b c");
  const riding = play(["a x b", "a b c"], true);
  expect(describe(planRowMotion(riding, riding.source, false))).toBe("a x:leaves b c");
});

test("ending a motion removes a leaving row and keeps any other", () => {
  const state = play(["a x b", "a b c"], true);
  expect(describe(endMotion(state, "x"))).toBe("a b c:rides");
  expect(describe(endMotion(state, "c"))).toBe("a x:leaves b c");
});

test("changed rows are drawn while another leaves", () => {
  const next = sampleRows("a b");
  const { rows } = planRowMotion(play(["a x b", "a b"], true), next, true);
  expect(rows[0]).toBe(next[0]);
  expect(rows[2]).toBe(next[1]);
});

test("a change at the end of a long chat doesn't look into the rows above", () => {
  let reads = 0;
  const history = sampleRows("old ".repeat(20_000)).map((row, index) => ({
    ...row,
    get key() {
      reads++;
      return `old${index}`;
    },
  }));
  let state = stillRows(history);
  for (const end of ["working", "a", "a", "a b"])
    state = planRowMotion(state, [...history, ...sampleRows(end)], true);
  expect([...state.motions.keys()]).toEqual(["a", "b"]);
  expect(reads).toBe(0);
});

test("departures know a send by its client id, and forget", () => {
  let now = 0;
  const departures = createDepartures(() => now);
  const send = { ...sampleRows("a")[0], pending: { clientId: "c1", delivery: "failed" } } as TranscriptRow;
  expect(departures.pops(send)).toBe(false);
  departures.pop("c1");
  expect(departures.pops(send)).toBe(true);
  now = 60_000;
  expect(departures.pops(send)).toBe(false);
});

function play([first = "", ...rest]: readonly string[], animates: boolean): RowMotionState {
  const departures = createDepartures();
  departures.pop("x");
  return rest.reduce(
    (state, keys) => planRowMotion(state, sampleRows(keys), animates, departures),
    stillRows(sampleRows(first)),
  );
}

function describe({ rows, motions }: RowMotionState): string {
  const drawn = new Set(rows.map(({ key }) => key));
  expect([...motions.keys()].filter((key) => !drawn.has(key))).toEqual([]);
  return rows
    .map(({ key }) => {
      const { kind, replaced } = motions.get(key) ?? {};
      return `${key}${kind ? `:${kind}` : ""}${replaced ? `<${replaced}` : ""}`;
    })
    .join(" ");
}
