import { useInsertionEffect, useRef } from "react";
import { areSameItems } from "@/renderer/platform/state/shallow-equality";

/**
 * The last render's list, while `rows` holds the same rows in the same order. With `areEqual`, for rows that are
 * built anew each time, a row that equals the one which stood in its place stays that object too.
 */
export function useStableRows<Row>(
  rows: readonly Row[],
  areEqual?: (last: Row, next: Row) => boolean,
): readonly Row[] {
  // Not state: setting that while rendering would run the owner, and its passes over the list, a second time.
  const committed = useRef(rows);
  const last = committed.current;
  const next = areEqual ? reuseEqualRows(last, rows, areEqual) : rows;
  const stable = areSameItems(last, next) ? last : next;
  useInsertionEffect(() => {
    committed.current = stable;
  });
  return stable;
}

function reuseEqualRows<Row>(
  lastRows: readonly Row[],
  rows: readonly Row[],
  areEqual: (last: Row, next: Row) => boolean,
): Row[] {
  return rows.map((row, index) => {
    const last = lastRows[index];
    return last !== undefined && areEqual(last, row) ? last : row;
  });
}
