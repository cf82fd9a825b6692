import type { Message } from "@/renderer/chat/model/message";
import { DEFAULT_APPEARANCE, type Thread } from "@/renderer/chat/model/thread";
import { hasContent } from "@/renderer/chat/outbox/draft-content";
import type { SharedRecords } from "@/renderer/chat/outbox/shared-records";
import type { Randomness } from "@/renderer/chat/ports";
import type { ChatRecord, StoredCreation } from "@/renderer/chat/storage/stored-shapes";
import type { Changes } from "@/renderer/chat/store/changes";
import { logSetback } from "@/renderer/chat/store/log";
import { repeatWhileUnknown } from "@/renderer/chat/store/retries";
import { createRowMap, type RowMap } from "@/renderer/chat/store/row-map";
import type { ThreadRows } from "./thread-rows";

/** `blank`: created, and off the list until its first message. */
export type StartedThread = Readonly<{
  status: "creating" | "failed" | "blank" | "discarded";
  thread: Thread;
}>;

/** Threads that show at once, under an id of the client's choosing, while the service creates them. */
export type Creations = Readonly<{
  started: Pick<RowMap<StartedThread>, "get" | "snapshot">;
  /** Present while the service doesn't have the thread. */
  pendingStatus(threadId: string): "creating" | "failed" | undefined;
  start(wish: CreationWish): Promise<string>;
  /** Repeats what an earlier page left on its way. */
  resume(): void;
  retry(threadId: string): Promise<void>;
  /** The person left a thread with nothing written in it. */
  abandon(threadId: string): void;
  noteMessage(message: Message): void;
  /** Puts an unfinished creation back into a record that lacks it: its write failed, or another window gave it up. */
  anchor(record: ChatRecord): ChatRecord;
}>;

type CreationWish = Omit<StoredCreation, "status" | "requestId" | "createdAt">;

type Needs = Readonly<{
  rows: ThreadRows;
  records: SharedRecords;
  changes: Changes;
  post(threadId: string, creation: StoredCreation): Promise<Thread>;
  onCreated(threadId: string): void;
  viewerId: string;
  random: Randomness;
  now(): number;
  signal: AbortSignal;
}>;

export function createCreations(needs: Needs): Creations {
  const { rows, records, changes, post, onCreated, viewerId, random, now, signal } = needs;
  const started = createRowMap<StartedThread>(changes);
  const creations = new Map<string, StoredCreation>();

  for (const { threadId, started: creation } of records.lastSeen()) if (creation) show(threadId, creation);
  rows.changed.subscribe(followRow);
  rows.removed.subscribe(discard);

  return {
    started,
    pendingStatus,
    async start(wish) {
      signal.throwIfAborted();
      const threadId = random.uuid();
      const creation: StoredCreation = {
        ...wish,
        status: "creating",
        requestId: random.uuid(),
        createdAt: new Date(now()),
      };
      show(threadId, creation);
      const stored = records.update(threadId, (record) => ({ ...record, started: creation }));
      createQuietly(threadId, creation);
      await stored.catch((error) => logSetback("Could not store a new chat", error));
      return threadId;
    },
    resume() {
      for (const [threadId, creation] of creations) {
        followRow(threadId);
        if (pendingStatus(threadId) === "creating") createQuietly(threadId, creation);
      }
    },
    async retry(threadId) {
      const creation = creations.get(threadId);
      if (creation?.status !== "failed") return;
      advance(threadId, "creating");
      await create(threadId, creation);
    },
    abandon(threadId) {
      if (pendingStatus(threadId) !== "failed") return;
      creations.delete(threadId);
      // Another window may have written in it.
      store(threadId, (record) => (hasContent(record.draft) ? record.started : undefined));
      discard(threadId);
    },
    noteMessage({ threadId }) {
      if (started.get(threadId) && rows.shown(threadId)) enlist(threadId);
    },
    anchor: (record) =>
      pendingStatus(record.threadId) && !record.started && hasContent(record.draft)
        ? { ...record, started: creations.get(record.threadId) }
        : record,
  };

  function pendingStatus(threadId: string): "creating" | "failed" | undefined {
    const status = creations.get(threadId)?.status;
    return status === "blank" ? undefined : status;
  }

  function createQuietly(threadId: string, creation: StoredCreation): void {
    create(threadId, creation).catch((error) => logSetback("Could not create a chat", error));
  }

  async function create(threadId: string, creation: StoredCreation): Promise<void> {
    try {
      rows.put(await repeatWhileUnknown(() => post(threadId, creation), signal));
    } catch (error) {
      signal.throwIfAborted();
      // An event may have brought the thread while its answer was lost.
      if (pendingStatus(threadId) !== "creating") return;
      advance(threadId, "failed");
      throw error;
    }
  }

  /** However the service's row arrives, it proves that the thread exists. */
  function followRow(threadId: string): void {
    const row = started.get(threadId) && rows.shown(threadId);
    if (!row) return;
    const wasPending = pendingStatus(threadId) !== undefined;
    if (row.lastMessageId !== undefined || !creations.has(threadId)) enlist(threadId);
    else advance(threadId, "blank");
    if (wasPending) onCreated(threadId);
  }

  function advance(threadId: string, status: StoredCreation["status"]): void {
    const held = creations.get(threadId);
    if (!held) return;
    show(threadId, { ...held, status });
    if (status !== held.status) store(threadId, () => ({ ...held, status }));
  }

  function show(threadId: string, creation: StoredCreation): void {
    creations.set(threadId, creation);
    const thread = rows.shown(threadId) ?? predictThread(threadId, creation, viewerId);
    changes.batch(() => {
      rows.keepOffList(threadId, true);
      started.set(threadId, { status: creation.status, thread });
    });
  }

  function enlist(threadId: string): void {
    end(threadId, undefined);
  }

  function discard(threadId: string): void {
    const thread = started.get(threadId)?.thread;
    if (thread) end(threadId, { status: "discarded", thread });
  }

  function end(threadId: string, remnant: StartedThread | undefined): void {
    if (creations.delete(threadId)) store(threadId, () => undefined);
    changes.batch(() => {
      rows.keepOffList(threadId, false);
      started.set(threadId, remnant);
    });
  }

  /** Never brings back a creation that another window has ended. */
  function store(threadId: string, next: (record: ChatRecord) => StoredCreation | undefined): void {
    records
      .update(threadId, (record) => (record.started ? { ...record, started: next(record) } : record))
      .catch((error) => logSetback("Could not store the state of a new chat", error));
  }
}

function predictThread(id: string, creation: StoredCreation, viewerId: string): Thread {
  const { kind, title = "", participantIds, workspaceId, createdAt } = creation;
  return {
    id,
    kind,
    title,
    workspaceId,
    ownerId: viewerId,
    participantIds: [...new Set([viewerId, ...participantIds])],
    recentSpeakerIds: [],
    appIds: [],
    appOrder: [],
    appearance: DEFAULT_APPEARANCE,
    appearanceRevision: 0,
    historyRevision: 0,
    callOnly: false,
    unreadCount: 0,
    isPinned: false,
    isMuted: false,
    isArchived: false,
    isPending: false,
    createdAt,
    updatedAt: createdAt,
  };
}
