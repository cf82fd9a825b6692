import * as z from "zod/mini";
import { EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import type { DraftChannel } from "@/renderer/chat/ports";
import type { ChatRecord, ChatRecords } from "@/renderer/chat/storage/stored-shapes";
import type { Changes } from "@/renderer/chat/store/changes";
import { isSignedOutElsewhere, logSetback } from "@/renderer/chat/store/log";
import type { Edit } from "@/renderer/chat/store/proposals";
import { createTimers } from "@/renderer/chat/store/timers";
import { onAbort } from "@/renderer/platform/async/abort";
import { createEmitter, type Subscribable } from "@/renderer/platform/state/emitter";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { ChatRecordsError } from "@/renderer/platform/storage/chat-storage";
import { draftsEqual } from "./draft-content";

/** `outdated` once a page of a newer build has taken the records over. */
export type StorageStatus = "current" | "outdated";

/** The unsent work on this device, which other windows write too: only inside `update` is a record known for sure. */
export type SharedRecords = Readonly<{
  status: Observable<StorageStatus>;
  /** As this window last saw them. */
  lastSeen(): Iterable<ChatRecord>;
  peek(threadId: string): ChatRecord | undefined;
  /**
   * A thread's updates run one after another. `edit` runs inside the transaction, which may still fail; memory
   * changes in `committed`, before `seen` tells of the record and before the next `edit` runs.
   */
  update(threadId: string, edit: Edit<ChatRecord>, committed?: () => void): Promise<ChatRecord>;
  /** Finds out what other windows did. */
  reread(threadId: string): void;
  /** Deletes the record, whatever it holds. */
  erase(threadId: string): void;
  /** Each record as an update or a reread left it. */
  seen: Subscribable<ChatRecord>;
  /** Waits for the updates that were asked for so far. Never rejects. */
  settled(): Promise<unknown>;
}>;

type Needs = Readonly<{
  records: ChatRecords;
  draftChannel: DraftChannel;
  changes: Changes;
  signal: AbortSignal;
}>;

const REREAD_AFTER_MS = 5_000;
const announcementSchema = z.object({ threadId: z.string() });

export function createSharedRecords({ records, draftChannel, changes, signal }: Needs): SharedRecords {
  const status = createObservableValue<StorageStatus>("current");
  const lastSeen = new Map(records.records.map((record) => [record.threadId, record]));
  const queues = new Map<string, Promise<unknown>>();
  const seen = createEmitter<ChatRecord>();
  const rereads = createTimers(signal);

  const stopWatching = records.onOutdated(() => status.set("outdated"));
  const stopListening = draftChannel.subscribe((message) => {
    const threadId = announcementSchema.safeParse(message).data?.threadId;
    if (threadId) reread(threadId);
  });
  onAbort(signal, stopWatching);
  onAbort(signal, stopListening);

  return {
    status,
    lastSeen: () => lastSeen.values(),
    peek: (threadId) => lastSeen.get(threadId),
    update,
    reread: (threadId) => reread(threadId),
    erase(threadId) {
      update(threadId, () => blankRecord(threadId)).catch((error) =>
        logSetback("Could not delete the unsent work of a removed chat", error),
      );
    },
    seen,
    settled: () => Promise.all(queues.values()),
  };

  function update(threadId: string, edit: Edit<ChatRecord>, committed?: () => void): Promise<ChatRecord> {
    const run = () => transact(threadId, edit, committed);
    const result = queues.get(threadId)?.then(run) ?? run();
    const end = Promise.allSettled([result]).then(() => {
      if (queues.get(threadId) === end) queues.delete(threadId);
    });
    queues.set(threadId, end);
    return result;
  }

  async function transact(threadId: string, edit: Edit<ChatRecord>, committed?: () => void) {
    signal.throwIfAborted();
    if (status.getSnapshot() === "outdated") throw new ChatRecordsError("write", "outdated");
    let before = blankRecord(threadId);
    let after = before;
    await records
      .update(threadId, (stored) => {
        before = stored ?? before;
        after = edit(before);
        if (after === before) return stored;
        return after.draft.version === 0 && holdsNothing(after) ? undefined : after;
      })
      .catch((error) => {
        throw signal.aborted ? signal.reason : error;
      });
    // What is stored now is a success even after the session's end: told otherwise, the person would send it again.
    if (signal.aborted) return after;
    if (holdsNothing(after)) lastSeen.delete(threadId);
    else lastSeen.set(threadId, after);
    changes.batch(() => {
      committed?.();
      seen.emit(after);
    });
    if (after !== before) draftChannel.post({ threadId });
    return after;
  }

  function reread(threadId: string, isRepeat = false): void {
    rereads.cancel(threadId);
    update(threadId, (record) => record).catch((error) => {
      if (isFinalFailure(error)) return;
      if (!isRepeat) logSetback("Could not read the unsent work", error);
      rereads.restart(threadId, REREAD_AFTER_MS, () => reread(threadId, true));
    });
  }
}

/** A cleared draft stays stored for its version, until the next start finds nothing else in its record. */
export function dropSpentRecords(records: SharedRecords): void {
  for (const { threadId } of [...records.lastSeen()].filter(holdsNothing)) {
    records
      .update(threadId, (record) => (holdsNothing(record) ? blankRecord(threadId) : record))
      .catch((error) => logSetback("Could not tidy the unsent work", error));
  }
}

/** No later write of this page can succeed. */
export function isFinalFailure(error: unknown): boolean {
  return isSignedOutElsewhere(error) || (error instanceof ChatRecordsError && error.reason === "outdated");
}

function holdsNothing({ draft, sends, started }: ChatRecord): boolean {
  return draftsEqual(draft, EMPTY_DRAFT) && sends.length === 0 && !started;
}

function blankRecord(threadId: string): ChatRecord {
  return { threadId, draft: { ...EMPTY_DRAFT, version: 0 }, sends: [] };
}
