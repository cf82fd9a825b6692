// What the account's storage offers the chat engine. The records are the engine's own: the storage knows only
// their keys, and reads them with the functions that it is given.

export type ChatShapes = Readonly<{
  /** A thread's unsent work: its draft, its sends, its creation. */
  record: Readonly<{ threadId: string }>;
  threadList: unknown;
  conversation: Readonly<{ threadId: string; writtenAt: number; version: number; profileId: string }>;
}>;

/** A stored value that doesn't read gives nothing. None of these throws. */
export type ChatCodec<Shapes extends ChatShapes> = Readonly<{
  readRecord(value: unknown): Shapes["record"] | undefined;
  readThreadList(value: unknown, profileId: string): Shapes["threadList"] | undefined;
  readConversation(value: unknown, profileId: string, threadId: string): Shapes["conversation"] | undefined;
  acceptsEnvelope(envelope: Readonly<{ version: unknown; profileId: unknown }>, profileId: string): boolean;
  /** What a sign-out would delete with this record. */
  unsentWorkOf(record: Shapes["record"]): UnsentWork;
  /** Whether what lies in this place of the unfinished work counts, too. What belongs to a draft counts already. */
  countsAsDraft(place: string, value: unknown): boolean;
}>;

/** What stands beside the chats in their list, such as their members' names. */
export type ListRecords = Readonly<{
  read(name: ListRecordName): unknown;
  write(name: ListRecordName, value: unknown): Promise<void>;
}>;

export type ListRecordName = "answered-chats" | "home-pins" | "queries";

export type UnsentWork = Readonly<{ messages: number; drafts: number }>;

/** The unsent chat work, which all pages of the account share. */
export type ChatRecordStore<Record extends ChatShapes["record"]> = Readonly<{
  /** As they stood when the storage was opened. */
  records: readonly Record[];
  /** How many stored records didn't read. */
  unreadable: number;
  /**
   * Changes one record in one transaction. The updater returns the record to store, nothing to delete it, or what
   * it was given to write nothing. Fails with `ChatRecordsError`, or with what the updater threw.
   */
  update(threadId: string, updater: (record: Record | undefined) => Record | undefined): Promise<void>;
  /** Hears, at once if it has happened, that a page of a newer build took the records over. */
  onOutdated(listener: () => void): () => void;
  close(): void;
}>;

export const KEPT_CONVERSATIONS = 30;

export type ChatCacheStore<Shapes extends ChatShapes> = Readonly<{
  /** As it stood when the storage was opened. */
  threadList: Shapes["threadList"] | undefined;
  writeThreadList(record: Shapes["threadList"]): Promise<void>;
  readConversation(threadId: string): Promise<Shapes["conversation"] | undefined>;
  /** Keeps the `KEPT_CONVERSATIONS` that were written last. */
  writeConversation(record: Shapes["conversation"]): Promise<void>;
  deleteConversations(predicate: (threadId: string) => boolean): Promise<void>;
  close(): void;
}>;

export class ChatRecordsError extends Error {
  override readonly name = "ChatRecordsError";

  constructor(
    readonly operation: "open" | "read" | "write",
    readonly reason: "blocked" | "unavailable" | "outdated",
    options?: ErrorOptions,
  ) {
    super(`Chat records could not ${operation}: ${reason}`, options);
  }
}

/** Why an opened account refuses to write. It is the `cause` of a `ChatRecordsError`, and what the cache throws. */
export class SignedOutElsewhereError extends Error {
  override readonly name = "SignedOutElsewhereError";

  constructor() {
    super("Another tab or window signed this account out");
  }
}
