import type { MessageRow, TranscriptRow, WorkingRow } from "./transcript-row";

/** One item of the transcript: a message, a send, or the sign that someone is writing. */
export type Entry = Readonly<{
  /** Orders the entries: the message's id, or `END_ID`. */
  id: string;
  /** What its rows' keys begin with. */
  key: string;
  /** Without a time it gets no date above it. */
  at?: number;
  /** At least one. Their runs and spacing are left to `placeEntry`. */
  rows: readonly TranscriptRow[];
}>;

/** Of all that follows the messages. It comes after every message id. */
export const END_ID = "\uffff";

const DATE_GAP_MS = 3_600_000;

/** An entry's rows as they stand between its two neighbours, led by the separators that belong above it. */
export function placeEntry(
  entry: Entry,
  above: Entry | undefined,
  below: Entry | undefined,
  unreadId: string | undefined,
): TranscriptRow[] {
  const placed: TranscriptRow[] = [];
  const separators = separatorsAbove(entry, above, unreadId);
  let previous = above?.rows.at(-1);
  for (const [place, row] of entry.rows.entries()) {
    const next = entry.rows[place + 1] ?? below?.rows[0];
    const [separator, ...moreSeparators] = place === 0 ? separators : [];
    const spaceAbove = spaceBetween(previous, row);

    if (separator) placed.push({ ...separator, spaceAbove }, ...moreSeparators);
    if (isRunRow(row)) {
      placed.push({
        ...row,
        startsRun: !isSameRun(previous, row),
        endsRun: !isSameRun(row, next) || undefined,
        belowSeparator: separator && true,
      });
    } else placed.push(separator || row.kind === "typing" ? row : { ...row, spaceAbove });
    previous = row;
  }
  return placed;
}

/** Dates mark pauses, not calendar days. */
function separatorsAbove({ id, key, at }: Entry, above: Entry | undefined, unreadId: string | undefined) {
  const separators: Extract<TranscriptRow, { kind: "dateSeparator" | "unreadDivider" }>[] = [];
  if (at !== undefined && at - (above?.at ?? -Infinity) > DATE_GAP_MS)
    separators.push({ kind: "dateSeparator", key: `date:${key}`, at });
  if (unreadId !== undefined && id !== END_ID && id >= unreadId && (!above || above.id < unreadId))
    separators.push({ kind: "unreadDivider", key: "unread" });
  return separators;
}

function spaceBetween(above: TranscriptRow | undefined, row: TranscriptRow): "run" | "inRun" | undefined {
  if (!above) return undefined;
  if (isSameRun(above, row)) return "inRun";
  return isRunRow(row) || isRunRow(above) || row.kind === "phoneCall" ? "run" : undefined;
}

function isSameRun(above: TranscriptRow | undefined, below: TranscriptRow | undefined): boolean {
  return isRunRow(above) && isRunRow(below) && above.author === below.author;
}

function isRunRow(row: TranscriptRow | undefined): row is MessageRow | WorkingRow {
  return row !== undefined && "author" in row;
}
