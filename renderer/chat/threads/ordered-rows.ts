import type { Thread } from "@/renderer/chat/model/thread";
import { firstIndexNotBefore } from "@/renderer/chat/store/ordering";

/** The listed threads, pinned ones first and the rest by last activity, with their unread total. */
export type OrderedRows = Readonly<{
  /** Without a row, takes the thread off the list. */
  set(threadId: string, row: Thread | undefined): void;
  all(): readonly Thread[];
  unreadTotal(): number;
}>;

/** Beyond this many changed rows, one sort is cheaper than moving each. */
const MOST_MOVES = 64;

export function createOrderedRows(): OrderedRows {
  const rows = new Map<string, Thread>();
  let ordered: readonly Thread[] = [];
  /** For each thread that changed since `ordered` was made, its row in there. */
  const outdated = new Map<string, Thread | undefined>();
  let unreadTotal = 0;

  return {
    set(threadId, row) {
      const held = rows.get(threadId);
      if (held === row) return;
      if (!outdated.has(threadId)) outdated.set(threadId, held);
      if (row) rows.set(threadId, row);
      else rows.delete(threadId);
      unreadTotal += countedUnread(row) - countedUnread(held);
    },
    all() {
      if (outdated.size === 0) return ordered;
      ordered = outdated.size > MOST_MOVES ? [...rows.values()].sort(compareRows) : moveOutdated();
      outdated.clear();
      return ordered;
    },
    unreadTotal: () => unreadTotal,
  };

  function moveOutdated(): Thread[] {
    const next = ordered.slice();
    const placeOf = (row: Thread) => firstIndexNotBefore(next, (each) => compareRows(each, row) < 0);
    for (const [threadId, old] of outdated) {
      const row = rows.get(threadId);
      if (old && row && compareRows(old, row) === 0) next[placeOf(old)] = row;
      else {
        if (old) next.splice(placeOf(old), 1);
        if (row) next.splice(placeOf(row), 0, row);
      }
    }
    return next;
  }
}

export function countedUnread(row: Thread | undefined): number {
  return !row || row.isArchived || row.isPending || row.isMuted ? 0 : row.unreadCount;
}

function compareRows(a: Thread, b: Thread): number {
  return (
    pinPlaceOf(a) - pinPlaceOf(b) ||
    activityOf(b) - activityOf(a) ||
    (a.id === b.id ? 0 : a.id < b.id ? -1 : 1)
  );
}

/** A thread that was pinned a moment ago has no rank yet, and stands last among the pinned. */
function pinPlaceOf({ isPinned, pinRank }: Thread): number {
  return isPinned ? (pinRank ?? Number.MAX_SAFE_INTEGER - 1) : Number.MAX_SAFE_INTEGER;
}

function activityOf(row: Thread): number {
  return (row.lastMessageAt ?? row.createdAt).getTime();
}
