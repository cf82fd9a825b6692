import type { Message } from "@/renderer/chat/model/message";
import type { MessageIndex } from "./message-index";
import type { JoinsRow } from "./transcript-row";

/** Many who join one after another, without a word between them, go under one toggle. */
export type JoinFold = Readonly<{
  /** The first line's, until more are loaded above it. */
  foldId: string;
  firstLineId: string;
  lastLineId: string;
  count: number;
  expanded: boolean;
}>;

/** Fewer are read at a glance, and each can be waved at. */
const FEWEST = 6;

/** By the id of each of their lines. */
export function foldJoins(index: MessageIndex, expandedIds?: ReadonlySet<string>): Map<string, JoinFold> {
  const runs: Message[][] = [];
  for (const join of index.joins()) {
    const run = runs.at(-1);
    if (run && index.above(join.id) === run.at(-1)) run.push(join);
    else runs.push([join]);
  }
  const folds = new Map<string, JoinFold>();
  for (const run of runs) {
    const [first, last] = [run[0], run.at(-1)];
    if (!first || !last || run.length < FEWEST) continue;
    const expandedId = expandedIds && run.find(({ id }) => expandedIds.has(id))?.id;
    const fold = {
      foldId: expandedId ?? first.id,
      firstLineId: first.id,
      lastLineId: last.id,
      count: run.length,
      expanded: expandedId !== undefined,
    };
    for (const { id } of run) folds.set(id, fold);
  }
  return folds;
}

export function joinsRow(
  { foldId, firstLineId, lastLineId, count, expanded }: JoinFold,
  index: MessageIndex,
): JoinsRow {
  const lineIds = index.joins().map(({ id }) => id);
  return {
    kind: "joins",
    key: `joins:${firstLineId}`,
    foldId,
    lineIds: lineIds.slice(lineIds.indexOf(firstLineId), lineIds.indexOf(lastLineId) + 1),
    count,
    expanded,
  };
}
