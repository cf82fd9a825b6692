/*
 * Checks that a change of rows carries measured heights along with their keys, and that an update
 * at the end leaves the rows above unread.
 */
import { expect, test } from "vitest";
import { createRowGeometry } from "./row-geometry";
import { textRow } from "./testing/sample-rows";

const rowsOf = (keys: string) => [...keys].map((key) => textRow(key));

// `moved` lists the new indexes of a, b, c and d in that order, with -1 for a row that has gone.
test.each([
  ["older rows", "xyabcd", [2, 3, 4, 5]],
  ["newer rows", "abcdx", [0, 1, 2, 3]],
  ["both", "xabcdy", [1, 2, 3, 4]],
  ["a row that goes", "abd", [0, 1, -1, 2]],
  ["a row that changes places", "acbd", [0, 2, 1, 3]],
  ["other rows altogether", "xy", [-1, -1, -1, -1]],
])("measured heights go with their rows through %s", (_, keys, moved) => {
  // The heights are 10, 20, 30 and 40, so the sum below is 100. Asking for it also fills the
  // running sums before the rows change.
  const heights = new Map([..."abcd"].map((key, index) => [key, 10 * (index + 1)]));
  const geometry = createRowGeometry();
  geometry.setRows(rowsOf("abcd"));
  for (const [index, height] of [...heights.values()].entries()) geometry.measure(index, height);
  expect(geometry.topOf(4)).toBe(100);

  const moves = geometry.setRows(rowsOf(keys));
  expect([0, 1, 2, 3].map((index) => moves?.(index))).toEqual(moved);
  let top = 0;
  for (const [index, key] of [...keys].entries()) {
    // The smallest row is 10 high, so `top + 9` still lies inside each one.
    expect([geometry.topOf(index), geometry.indexAt(top), geometry.indexAt(top + 9)]).toEqual([
      top,
      index,
      index,
    ]);
    // x and y were never measured and count with the estimate for a short text, 72.
    top += heights.get(key) ?? 72;
  }
});

test("a streamed delta reads no row but its own", () => {
  const read = new Set<string>();
  const watched = rowsOf("abc").map(
    (row) =>
      new Proxy(row, {
        get(target, name) {
          read.add(target.key);
          return Reflect.get(target, name);
        },
      }),
  );
  const geometry = createRowGeometry();
  geometry.setRows(watched);
  // The first `setRows` reads every row to estimate it, and those reads don't count.
  read.clear();
  expect(geometry.setRows(watched.with(2, textRow("c", { text: "More" })))).toBeUndefined();
  expect([...read]).toEqual(["c"]);
});
