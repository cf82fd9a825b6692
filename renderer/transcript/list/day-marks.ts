import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";

/** Times run forwards but for a send that has waited, so a short look back finds the latest. */
const LOOK_BACK_ROWS = 32;

/** The latest time up to and including this row. A row without a time counts as the one that follows it. */
export function dayMarkAt(rows: readonly TranscriptRow[], index: number): number | undefined {
  const times = [latestTimeBefore(rows, index + 1), borrowedTime(rows, index)].filter(
    (time) => time !== undefined,
  );
  return times.length > 0 ? Math.max(...times) : undefined;
}

/** A separator also stands after a long pause within one day. */
export function startsDay(rows: readonly TranscriptRow[], index: number): boolean {
  const row = rows[index];
  if (row?.kind !== "dateSeparator") return false;
  const before = latestTimeBefore(rows, index);
  return before === undefined || new Date(before).toDateString() !== new Date(row.at).toDateString();
}

function latestTimeBefore(rows: readonly TranscriptRow[], end: number): number | undefined {
  let last = end - 1;
  while (last >= 0 && timeOf(rows[last]) === undefined) last--;
  if (last < 0) return undefined;
  return Math.max(
    ...rows.slice(Math.max(0, last - LOOK_BACK_ROWS), last + 1).flatMap((row) => timeOf(row) ?? []),
  );
}

function borrowedTime(rows: readonly TranscriptRow[], index: number): number | undefined {
  if (index < 0 || timeOf(rows[index]) !== undefined) return undefined;
  const next = rows.slice(index + 1, index + 1 + LOOK_BACK_ROWS).find((row) => timeOf(row) !== undefined);
  return next?.kind === "dateSeparator" ? undefined : timeOf(next);
}

function timeOf(row: TranscriptRow | undefined): number | undefined {
  if (row?.kind === "dateSeparator") return row.at;
  return row && "sentAt" in row ? row.sentAt : undefined;
}
