import type { ReadState, Thread } from "@/renderer/chat/model/thread";
import type { Changes } from "@/renderer/chat/store/changes";
import { keepUnchanged } from "@/renderer/chat/store/keep-unchanged";
import { createProposals, type Edit } from "@/renderer/chat/store/proposals";
import { createEmitter, type Subscribable } from "@/renderer/platform/state/emitter";
import { createOrderedRows } from "./ordered-rows";

/** Every thread as the service last told of it, and as it shows with the viewer's unconfirmed changes laid over. */
export type ThreadRows = Readonly<{
  shown(threadId: string): Thread | undefined;
  confirmed(threadId: string): Thread | undefined;
  allConfirmed(): Thread[];
  /** Without call-only threads, and as `listAs` has it. */
  listed(): readonly Thread[];
  unreadTotal(): number;
  offersPinning(): boolean;
  /** Takes a thread from an answer, unless a newer copy is held. */
  put(thread: Thread): void;
  /** The same, if the thread is held: an answer about it must not bring back one that went meanwhile. */
  update(thread: Thread): void;
  /** As `put` for an event, which may be a straggler from before the thread's removal. */
  putAnnounced(thread: Thread): void;
  putReadState(threadId: string, state: ReadState): void;
  amend(threadId: string, edit: Edit<Thread>): void;
  remove(threadId: string): void;
  /** `proven` is as much of the edit as the service's consent proves. */
  propose(threadId: string, edit: Edit<Thread>, proven?: Edit<Thread>): Proposal;
  /** Puts this on the list in place of the thread's own row; `null` keeps the thread off it. */
  listAs(threadId: string, row: Thread | null | undefined): void;
  /** Makes the rows those that `read` finds. What is written while it runs shows at once, and again on top of them. */
  replaceAll(read: () => Promise<readonly Thread[]>, replaced: () => void): Promise<void>;
  /** A removed row is back, or one came during the read of a list that lacks it. */
  doubtful: Subscribable<string>;
  /** A list didn't have the row. It stays, since a list that is read in pages can miss one. */
  missed: Subscribable<string>;
  /** A row, confirmed or shown, came, changed or went. */
  changed: Subscribable<string>;
  /** The service said that the thread is gone. */
  removed: Subscribable<string>;
}>;

export type Proposal = Readonly<{
  withdraw(): void;
  /** The edit stays, unless the service has spoken of the thread meanwhile. */
  confirm(): void;
}>;

export function createThreadRows(changes: Changes, cached: readonly Thread[]): ThreadRows {
  const confirmed = new Map<string, Thread>();
  const shown = new Map<string, Thread>();
  const list = createOrderedRows();
  const listedAs = new Map<string, Thread | null>();
  const proposals = createProposals<Thread>((threadId) => changes.batch(() => show(threadId)));
  /** For each removed thread, the `updatedAt` of its last row. */
  const lastUpdateOfRemoved = new Map<string, number>();
  /** A row that comes after one of these may be older, and still bring news of its own. */
  const timedReadStates = new Map<string, Readonly<{ updatedAt: Date; state: ReadState }>>();
  const doubtful = createEmitter<string>();
  const missed = createEmitter<string>();
  const changed = createEmitter<string>();
  const removed = createEmitter<string>();
  let writesDuringRead: Write[] | undefined;
  let offersPinning = false;

  for (const thread of cached) store(thread.id, thread);

  return {
    shown: (threadId) => shown.get(threadId),
    confirmed: (threadId) => confirmed.get(threadId),
    allConfirmed: () => [...confirmed.values()],
    listed: list.all,
    unreadTotal: list.unreadTotal,
    offersPinning: () => offersPinning,
    put,
    update(arriving) {
      const thread = withTime(arriving);
      amend(thread.id, (held) => later(held, withLatestReadState(thread)));
    },
    putAnnounced(thread) {
      const time = thread.updatedAt.getTime();
      if (!time || time > (lastUpdateOfRemoved.get(thread.id) ?? -Infinity)) put(thread);
    },
    putReadState(threadId, { updatedAt, ...state }) {
      if (!updatedAt) amend(threadId, (row) => (isOutOfDate(state, row) ? row : { ...row, ...state }));
      else if (updatedAt >= (timedReadStates.get(threadId)?.updatedAt ?? updatedAt)) {
        timedReadStates.set(threadId, { updatedAt, state });
        amend(threadId, withLatestReadState);
      }
    },
    amend,
    remove: (threadId) =>
      changes.batch(() => {
        write(threadId, () => undefined);
        removed.emit(threadId);
      }),
    propose(threadId, edit, proven = edit) {
      const before = confirmed.get(threadId);
      const withdraw = proposals.add(threadId, edit);
      return {
        withdraw,
        confirm: () =>
          changes.batch(() => {
            // A list that is being read may already have what came after the edit.
            if (before && confirmed.get(threadId) === before)
              amend(threadId, (row) => (row.updatedAt > before.updatedAt ? row : proven(row)));
            withdraw();
          }),
      };
    },
    listAs(threadId, wanted) {
      const held = listedAs.get(threadId);
      const row = keepUnchanged(held, wanted);
      if (row === held) return;
      if (row === undefined) listedAs.delete(threadId);
      else listedAs.set(threadId, row);
      relist(threadId);
    },
    async replaceAll(read, replaced) {
      const writes: Write[] = [];
      writesDuringRead = writes;
      try {
        const threads = await read();
        changes.batch(() => {
          replace(threads, writes);
          replaced();
        });
      } finally {
        writesDuringRead = undefined;
      }
    },
    doubtful,
    missed,
    changed,
    removed,
  };

  function put(arriving: Thread): void {
    const thread = withTime(arriving);
    const wasRemoved = lastUpdateOfRemoved.has(thread.id);
    write(thread.id, (held) =>
      held ? later(held, withLatestReadState(thread)) : withLatestReadState(thread),
    );
    if (wasRemoved && !writesDuringRead) doubtful.emit(thread.id);
  }

  /** One whose time couldn't be read is taken for as new as all that is known of its thread. */
  function withTime(thread: Thread): Thread {
    if (thread.updatedAt.getTime()) return thread;
    const known = [confirmed, timedReadStates].map((each) => each.get(thread.id)?.updatedAt.getTime() ?? 0);
    return { ...thread, updatedAt: new Date(Math.max(...known)) };
  }

  function withLatestReadState(thread: Thread): Thread {
    const latest = timedReadStates.get(thread.id);
    const applies = latest && latest.updatedAt > thread.updatedAt && !isBehind(latest.state, thread);
    return applies ? { ...thread, ...latest.state } : thread;
  }

  function amend(threadId: string, edit: Edit<Thread>): void {
    write(threadId, (held) => held && edit(held));
  }

  function write(threadId: string, edit: Edit<Thread | undefined>): void {
    writesDuringRead?.push([threadId, edit]);
    changes.batch(() => store(threadId, edit(confirmed.get(threadId))));
  }

  function replace(threads: readonly Thread[], writes: readonly Write[]): void {
    const next = new Map<string, Thread | undefined>(threads.map((thread) => [thread.id, withTime(thread)]));
    const written = new Set(writes.map(([threadId]) => threadId));
    for (const threadId of confirmed.keys())
      if (!next.has(threadId)) (written.has(threadId) ? doubtful : missed).emit(threadId);
    for (const [threadId, edit] of writes)
      if (next.has(threadId)) next.set(threadId, edit(next.get(threadId)));
    for (const [threadId, thread] of next) {
      const held = confirmed.get(threadId);
      if (thread === held) continue;
      // Nothing is newer than a read with all that came after it, so its read state stands, even one that is behind.
      store(threadId, held && thread && thread.updatedAt < held.updatedAt ? held : thread);
    }
  }

  function store(threadId: string, thread: Thread | undefined): void {
    const held = confirmed.get(threadId);
    const row = keepUnchanged(held, thread);
    if (row === held) return;
    if (row) {
      confirmed.set(threadId, row);
      lastUpdateOfRemoved.delete(threadId);
      offersPinning ||= row.pinnedMessages !== undefined;
    } else if (held) {
      confirmed.delete(threadId);
      timedReadStates.delete(threadId);
      lastUpdateOfRemoved.set(threadId, held.updatedAt.getTime());
    }
    show(threadId);
  }

  function show(threadId: string): void {
    const base = confirmed.get(threadId);
    const held = shown.get(threadId);
    const row = keepUnchanged(held, base && proposals.over(threadId, base));
    if (row) shown.set(threadId, row);
    else shown.delete(threadId);
    if (row !== held) relist(threadId);
    changed.emit(threadId);
  }

  function relist(threadId: string): void {
    const own = shown.get(threadId);
    const row = listedAs.has(threadId) ? listedAs.get(threadId) : own;
    list.set(threadId, row && !row.callOnly ? row : undefined);
    changes.touchRow(threadId);
  }
}

/** For a request whose answer has no rows: the proposals are confirmed when it succeeds, withdrawn when it fails. */
export async function confirmWhenDone(
  proposals: readonly Proposal[],
  changes: Changes,
  request: () => Promise<unknown>,
): Promise<void> {
  let ending: keyof Proposal = "withdraw";
  try {
    await request();
    ending = "confirm";
  } finally {
    changes.batch(() => {
      for (const proposal of proposals) proposal[ending]();
    });
  }
}

type Write = readonly [threadId: string, edit: Edit<Thread | undefined>];

function later(held: Thread, arriving: Thread): Thread {
  if (arriving.updatedAt < held.updatedAt) return held;
  if (!isBehind(arriving, held)) return arriving;
  const { lastMessageId = "", unreadCount } = arriving;
  const isNews =
    lastMessageId !== (held.lastMessageId ?? "") && lastMessageId > (held.lastReadMessageId ?? "");
  return {
    ...arriving,
    lastReadMessageId: held.lastReadMessageId,
    // A count that goes with an older mark is too high, but it is the only one that knows of a new message.
    unreadCount: isNews ? unreadCount : Math.min(unreadCount, held.unreadCount),
  };
}

/** Read marks only move forward. */
function isBehind(state: ReadState, held: ReadState): boolean {
  return (state.lastReadMessageId ?? "") < (held.lastReadMessageId ?? "");
}

/** For a read state without a time. One that counts nothing, at the same mark, is older than a row with a message beyond it. */
function isOutOfDate(state: ReadState, held: Thread): boolean {
  const mark = state.lastReadMessageId ?? "";
  const missesLast = state.unreadCount === 0 && mark < (held.lastMessageId ?? "");
  return isBehind(state, held) || (missesLast && state.lastReadMessageId === held.lastReadMessageId);
}
