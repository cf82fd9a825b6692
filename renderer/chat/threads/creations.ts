import { LATE_MS } from "@/renderer/chat/model/draft";
import type { ThreadMembers } from "@/renderer/chat/model/members";
import { DEFAULT_APPEARANCE, isUntouched, type Thread } from "@/renderer/chat/model/thread";
import { hasContent } from "@/renderer/chat/outbox/draft-content";
import { sendWhenReachable } from "@/renderer/chat/outbox/send-when-reachable";
import type { SharedRecords } from "@/renderer/chat/outbox/shared-records";
import type { Randomness } from "@/renderer/chat/ports";
import type { ChatRecord, StoredCreation } from "@/renderer/chat/storage/stored-shapes";
import type { Changes } from "@/renderer/chat/store/changes";
import { logSetback } from "@/renderer/chat/store/log";
import { createRowMap, type RowMap } from "@/renderer/chat/store/row-map";
import { readUntilAnswered, type ServiceReach } from "@/renderer/platform/api/retries";
import { createLimiter } from "@/renderer/platform/host/limiter";
import type { ThreadRows } from "./thread-rows";

/** `blank`: the service has it, and it is untouched. */
export type StartedThread = Readonly<{
  status: "creating" | "failed" | "blank" | "discarded";
  thread: Thread;
}>;

/**
 * Threads that show at once, under an id of the client's choosing, while the service creates them. They, and all that
 * were only opened, on whatever device, are on the list for as long as something is written in them.
 */
export type Creations = Readonly<{
  started: Pick<RowMap<StartedThread>, "get" | "snapshot">;
  /** Present while the service doesn't have the thread. */
  pendingStatus(threadId: string): "creating" | "failed" | undefined;
  /** A chat with the assistant that was only opened, and that nobody else can read. */
  findBlank(workspaceId?: string): string | undefined;
  start(wish: CreationWish): Promise<string>;
  /** Repeats what an earlier page left on its way. */
  resume(): void;
  retry(threadId: string): Promise<void>;
  /** The person left a thread with nothing written in it. */
  abandon(threadId: string): void;
  /** Something was said in the thread, or somebody is being invited into it. Its row may not tell of that. */
  noteUse(threadId: string): void;
  /** Puts an unfinished creation back into a record that lacks it: its write failed, or another window gave it up. */
  anchor(record: ChatRecord): ChatRecord;
}>;

type CreationWish = Omit<StoredCreation, "status" | "requestId" | "createdAt">;

/** What the person wrote and the service doesn't have, as a row shows it. Drafts it has already. */
export type Writing = Pick<Thread, "lastMessageAt" | "lastMessageText">;

type Needs = Readonly<{
  rows: ThreadRows;
  records: SharedRecords;
  changes: Changes;
  post(threadId: string, creation: StoredCreation): Promise<Thread>;
  read(threadId: string, signal: AbortSignal): Promise<Thread>;
  members(threadId: string, signal: AbortSignal): Promise<ThreadMembers>;
  writingIn(threadId: string): Writing | undefined;
  onCreated(threadId: string): void;
  onFailed(threadId: string): void;
  reach: ServiceReach;
  viewerId: string;
  random: Randomness;
  now(): number;
  signal: AbortSignal;
}>;

const LOOKS_AT_ONCE = 2;

export function createCreations(needs: Needs): Creations {
  const {
    rows,
    records,
    changes,
    post,
    read,
    members,
    writingIn,
    onCreated,
    onFailed,
    reach,
    viewerId,
    random,
    now,
    signal,
  } = needs;
  const started = createRowMap<StartedThread>(changes);
  const creations = new Map<string, StoredCreation>();
  /** By `noteUse`. */
  const begun = new Set<string>();
  /** The latest for each blank thread, with the time of the row that caused it. */
  const looks = new Map<string, Readonly<{ at: number; isAlone: boolean }>>();
  const limited = createLimiter(LOOKS_AT_ONCE);

  for (const { threadId, started: creation } of records.lastSeen()) if (creation) show(threadId, creation);
  for (const { id } of rows.allConfirmed()) if (!creations.has(id)) followRow(id);
  rows.changed.subscribe(followRow);
  rows.removed.subscribe(discard);
  records.seen.subscribe(({ threadId }) => list(threadId));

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
      const failed = creations.get(threadId);
      if (failed?.status !== "failed") return;
      const creation: StoredCreation = { ...failed, status: "creating", createdAt: new Date(now()) };
      advance(threadId, creation);
      await create(threadId, creation);
    },
    abandon(threadId) {
      if (pendingStatus(threadId) !== "failed") return;
      creations.delete(threadId);
      // Another window may have written in it.
      store(threadId, (record) => (hasWriting(record) ? record.started : undefined));
      discard(threadId);
    },
    findBlank(workspaceId) {
      const isFree = ({ status, thread }: StartedThread) =>
        (status === "creating" || (status === "blank" && looks.get(thread.id)?.isAlone === true)) &&
        thread.kind === "private" &&
        thread.workspaceId === workspaceId &&
        !begun.has(thread.id) &&
        !writingIn(thread.id);
      return [...started.snapshot().values()].find(isFree)?.thread.id;
    },
    noteUse,
    anchor: (record) =>
      pendingStatus(record.threadId) && !record.started && hasWriting(record)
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
    // A group is for others to see. After an outage of hours it is only looked for, and fails if it hadn't arrived.
    const isLate = () => creation.kind === "group" && now() - creation.createdAt.getTime() > LATE_MS;
    const attempt = () => (isLate() ? read(threadId, signal) : post(threadId, creation));
    try {
      rows.put(await sendWhenReachable(attempt, reach, signal));
    } catch (error) {
      signal.throwIfAborted();
      // An event may have brought the thread while its answer was lost.
      if (pendingStatus(threadId) !== "creating") return;
      advance(threadId, { ...creation, status: "failed" });
      onFailed(threadId);
      throw error;
    }
  }

  /** However the service's row arrives, it proves that the thread exists. */
  function followRow(threadId: string): void {
    const row = rows.shown(threadId);
    if (!row) return;
    const wasPending = pendingStatus(threadId) !== undefined;
    const isBlank = isUntouched(row) && !begun.has(threadId);
    end(threadId, isBlank ? { status: "blank", thread: row } : undefined);
    if (wasPending) {
      looks.set(threadId, { at: row.updatedAt.getTime(), isAlone: true });
      onCreated(threadId);
    }
    if (isBlank) lookForInvited(row).catch((error) => logSetback("Could not read who is invited", error));
  }

  function noteUse(threadId: string): void {
    if (!started.get(threadId)) return;
    begun.add(threadId);
    followRow(threadId);
  }

  /** Whoever is invited reads along, so their chat belongs on the list, and nobody should begin another subject in it. */
  async function lookForInvited({ id, updatedAt }: Thread): Promise<void> {
    const at = updatedAt.getTime();
    if (looks.get(id)?.at === at) return;
    const look = { at, isAlone: false };
    looks.set(id, look);
    const read = () => limited(() => members(id, signal), signal);
    const { pendingInvitations = [] } = await readUntilAnswered(read, { reach, signal });
    if (pendingInvitations.length > 0) noteUse(id);
    else if (looks.get(id) === look) looks.set(id, { at, isAlone: true });
  }

  function advance(threadId: string, creation: StoredCreation): void {
    show(threadId, creation);
    store(threadId, () => creation);
  }

  function show(threadId: string, creation: StoredCreation): void {
    creations.set(threadId, creation);
    put(threadId, { status: creation.status, thread: predictThread(threadId, creation, viewerId) });
  }

  function discard(threadId: string): void {
    const thread = started.get(threadId)?.thread;
    if (thread) end(threadId, { status: "discarded", thread });
  }

  function end(threadId: string, remnant: StartedThread | undefined): void {
    if (creations.delete(threadId)) store(threadId, () => undefined);
    put(threadId, remnant);
  }

  function put(threadId: string, next: StartedThread | undefined): void {
    changes.batch(() => {
      started.set(threadId, next);
      list(threadId);
    });
  }

  /** A started thread is on the list while something is written in it, at the time of that. */
  function list(threadId: string): void {
    const held = started.get(threadId);
    const writing = writingIn(threadId);
    if (!held || held.status === "discarded") rows.listAs(threadId, undefined);
    else rows.listAs(threadId, writing ? { ...held.thread, ...writing } : null);
  }

  /** Never brings back a creation that another window has ended. */
  function store(threadId: string, next: (record: ChatRecord) => StoredCreation | undefined): void {
    records
      .update(threadId, (record) => (record.started ? { ...record, started: next(record) } : record))
      .catch((error) => logSetback("Could not store the state of a new chat", error));
  }
}

function hasWriting({ draft, sends }: ChatRecord): boolean {
  return hasContent(draft) || sends.length > 0;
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
