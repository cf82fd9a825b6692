import type { Message } from "@/renderer/chat/model/message";
import { isAboutPerson, type PersonalNotice } from "@/renderer/transcript/notices/notice-text";
import type { MessageIndex } from "./message-index";
import type { NoticesRow } from "./transcript-row";

/** Many who come or go in the same way, without a word between them, are under one toggle. */
export type NoticeFold = Readonly<{
  /** The first line's, until more are loaded above it. */
  foldId: string;
  notice: PersonalNotice["kind"];
  firstLineId: string;
  lastLineId: string;
  count: number;
  expanded: boolean;
}>;

/** Fewer are read at a glance, and each can be waved at. */
const FEWEST = 6;

/** By the id of each of their lines. */
export function foldNotices(index: MessageIndex, expandedIds?: ReadonlySet<string>): Map<string, NoticeFold> {
  const runs: Message[][] = [];
  for (const line of index.personNotices()) {
    const run = runs.at(-1);
    const last = run?.at(-1);
    if (last?.notice?.kind === line.notice?.kind && index.above(line.id) === last) run?.push(line);
    else runs.push([line]);
  }
  const folds = new Map<string, NoticeFold>();
  for (const run of runs) {
    const [first, last] = [run[0], run.at(-1)];
    if (!last || !first?.notice || !isAboutPerson(first.notice) || run.length < FEWEST) continue;
    const expandedId = expandedIds && run.find(({ id }) => expandedIds.has(id))?.id;
    const fold = {
      foldId: expandedId ?? first.id,
      notice: first.notice.kind,
      firstLineId: first.id,
      lastLineId: last.id,
      count: run.length,
      expanded: expandedId !== undefined,
    };
    for (const { id } of run) folds.set(id, fold);
  }
  return folds;
}

export function noticesRow(
  { foldId, notice, firstLineId, lastLineId, count, expanded }: NoticeFold,
  index: MessageIndex,
): NoticesRow {
  const lineIds = index.personNotices().map(({ id }) => id);
  return {
    kind: "notices",
    key: `notices:${firstLineId}`,
    foldId,
    notice,
    lineIds: lineIds.slice(lineIds.indexOf(firstLineId), lineIds.indexOf(lastLineId) + 1),
    count,
    expanded,
  };
}
