import { isMessageRow, type TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import type { Departures } from "./departures";
import { haveSameKeys, sharedEnd, sharedStart } from "./shared-keys";

/**
 * - `rides`: new at the end, it rises while the list scrolls along.
 * - `arrives`: new above an indicator, it unfolds.
 * - `replaces`: it takes the place of an indicator.
 * - `leaves`: it fades and collapses.
 */
export type RowMotionKind = "rides" | "arrives" | "replaces" | "leaves";

export type PlannedMotion = Readonly<{
  kind: RowMotionKind;
  /** The key of the indicator that it replaces. */
  replaced?: string;
  /** A removed message keeps its place whatever else happens; other leaving rows give way to new ones. */
  keepsPlace?: boolean;
}>;

type Rows = readonly TranscriptRow[];
type Motions = ReadonlyMap<string, PlannedMotion>;

export type RowMotionState = Readonly<{
  source: Rows;
  /** The source, with the rows that are still leaving. */
  rows: Rows;
  /** By key, of the few rows that move. */
  motions: Motions;
}>;

/** More rows at once are a page of history or a catch-up, most of which is never drawn. */
const MOST_MOVING_ROWS = 12;
const NO_MOTIONS: Motions = new Map();

export function stillRows(source: Rows): RowMotionState {
  return { source, rows: source, motions: NO_MOTIONS };
}

/** Runs for every streamed frame of a long chat, so it looks closely only at the stretch in which keys differ. */
export function planRowMotion(
  state: RowMotionState,
  source: Rows,
  animates: boolean,
  departures?: Departures,
): RowMotionState {
  const previous = animates ? state : withoutArrivals(state);
  if (source === previous.source) return previous;
  if (haveSameKeys(previous.source, source)) return withSameKeys(previous, source);

  const start = sharedStart(previous.rows, source);
  const end = unchangedEnd(previous.rows, source, start);
  const after = source.slice(start, source.length - end);
  const before = withDatesPassedOn(previous.rows.slice(start, previous.rows.length - end), after, departures);
  const oldKeys = keysOf(before);
  const newKeys = keysOf(after);

  const motions = new Map<string, PlannedMotion>();
  for (const [key, motion] of previous.motions)
    if (motion.kind !== "leaves" && (newKeys.has(key) || !oldKeys.has(key))) motions.set(key, motion);

  const leave = (row: TranscriptRow, keepsPlace: boolean) => {
    const running = previous.motions.get(row.key);
    motions.set(row.key, running?.kind === "leaves" ? running : { kind: "leaves", keepsPlace });
    // A list redraws a row only when it is another object.
    return running?.kind === "leaves" ? row : { ...row };
  };

  const removed = removedRows(before, after, previous.motions, departures);
  const shown = keepInPlace(before, after, (row) => (removed.has(row) ? leave(row, true) : undefined));
  const lastSurvivor = before.findLastIndex((row) => newKeys.has(row.key) || removed.has(row));

  if (animates && end === 0 && (start > 0 || lastSurvivor >= 0)) {
    const oldTail = before.slice(lastSurvivor + 1);
    const newTail = newTailOf(shown, oldKeys, start > 0);
    if (newTail.length === 0 && oldTail.length <= MOST_MOVING_ROWS)
      shown.push(...oldTail.map((row) => leave(row, false)));
    else if (newTail.length <= MOST_MOVING_ROWS)
      for (const [key, motion] of arrivalsOf(newTail, oldTail, shown, oldKeys)) motions.set(key, motion);
  }

  return {
    source,
    rows:
      shown.length === after.length
        ? source
        : source.slice(0, start).concat(shown, source.slice(source.length - end)),
    motions: motions.size > 0 ? motions : NO_MOTIONS,
  };
}

/** The row stands still from now on, or is gone if it was leaving. */
export function endMotion(state: RowMotionState, key: string): RowMotionState {
  const motions = new Map(state.motions);
  motions.delete(key);
  if (motions.size === 0) return stillRows(state.source);
  const hasLeft = state.motions.get(key)?.kind === "leaves";
  return { ...state, motions, rows: hasLeft ? state.rows.filter((row) => row.key !== key) : state.rows };
}

export function isIndicatorRow(row: TranscriptRow): boolean {
  return row.kind === "working" || row.kind === "typing";
}

function withoutArrivals(state: RowMotionState): RowMotionState {
  const leaving = [...state.motions].filter(([, { kind }]) => kind === "leaves");
  return leaving.length === state.motions.size ? state : { ...state, motions: new Map(leaving) };
}

function withSameKeys({ rows, motions }: RowMotionState, source: Rows): RowMotionState {
  if (rows.length === source.length) return { source, rows: source, motions };
  let index = 0;
  const renewed = rows.map((row) => (source[index]?.key === row.key ? (source[index++] ?? row) : row));
  return { source, rows: renewed, motions };
}

/** Indicators alone don't count: what comes in above them is still new at the end. */
function unchangedEnd(a: Rows, b: Rows, start: number): number {
  const count = sharedEnd(a, b, start);
  const first = b[b.length - count];
  return first && isIndicatorRow(first) ? 0 : count;
}

function keysOf(rows: Rows): ReadonlySet<string> {
  return new Set(rows.map(({ key }) => key));
}

/** A date is keyed by the message under it. When that is removed, the next message's new date is the same row. */
function withDatesPassedOn(before: Rows, after: Rows, departures: Departures | undefined): Rows {
  return before.map((row, index) => {
    const below = before[index + 1];
    if (row.kind !== "dateSeparator" || !below || !departures?.pops(below)) return row;
    if (after.some(({ key }) => key === row.key)) return row;
    const isHeir = (other: TranscriptRow) =>
      other.kind === "dateSeparator" && !before.some(({ key }) => key === other.key);
    return after.find(isHeir) ?? row;
  });
}

/** The rows of messages that the person removed, and a date that stood over nothing else. */
function removedRows(before: Rows, after: Rows, motions: Motions, departures: Departures | undefined) {
  const newKeys = keysOf(after);
  const removed = new Set<TranscriptRow>();
  for (const [index, row] of before.entries()) {
    if (newKeys.has(row.key)) continue;
    const running = motions.get(row.key);
    if (!(running?.kind === "leaves" ? running.keepsPlace : departures?.pops(row))) continue;
    removed.add(row);
    const above = before[index - 1];
    if (above?.kind === "dateSeparator" && !newKeys.has(above.key)) removed.add(above);
  }
  return removed;
}

/** The new rows, with each kept one after the row that it followed. */
function keepInPlace(before: Rows, after: Rows, keep: (row: TranscriptRow) => TranscriptRow | undefined) {
  const followers = new Map<string, TranscriptRow[]>(after.map(({ key }) => [key, []]));
  const first: TranscriptRow[] = [];
  let place = first;
  for (const row of before) {
    const kept = keep(row);
    if (kept) place.push(kept);
    else place = followers.get(row.key) ?? place;
  }
  return first.concat(after.flatMap((row) => [row, ...(followers.get(row.key) ?? [])]));
}

function newTailOf(shown: Rows, oldKeys: ReadonlySet<string>, hasRowsAbove: boolean): Rows {
  const isOld = (row: TranscriptRow) => oldKeys.has(row.key);
  let join = shown.findLastIndex((row) => isOld(row) && !isIndicatorRow(row));
  if (join < 0 && !hasRowsAbove) join = shown.findLastIndex(isOld);
  return shown.slice(join + 1).filter((row) => !isOld(row));
}

function arrivalsOf(newTail: Rows, oldTail: Rows, shown: Rows, oldKeys: ReadonlySet<string>) {
  const indicator = oldTail.find(isIndicatorRow);
  const replacing = indicator && (newTail.find(isMessageRow) ?? newTail.find(isIndicatorRow));
  const pivot = shown.findLastIndex(
    (row) => row === replacing || (isIndicatorRow(row) && oldKeys.has(row.key)),
  );
  return newTail.map((row): [string, PlannedMotion] => [
    row.key,
    row === replacing
      ? { kind: "replaces", replaced: indicator?.key }
      : { kind: shown.lastIndexOf(row) < pivot ? "arrives" : "rides" },
  ]);
}
