import type { Draft, OutgoingSend } from "@/renderer/chat/model/draft";
import type { Message } from "@/renderer/chat/model/message";
import type { Thread } from "@/renderer/chat/model/thread";
import type { MessageBody } from "@/renderer/chat/wire/message-body";
import type { ChatCacheStore, ChatRecordStore } from "@/renderer/platform/storage/chat-storage";

/** Raise it whenever `Thread` or `Message` changes shape: the cache is then filled anew. */
export const CACHE_VERSION = 1;

/** A thread's unsent work. */
export type ChatRecord = Readonly<{
  threadId: string;
  draft: StoredDraft;
  /** In sending order. */
  sends: readonly StoredSend[];
  started?: StoredCreation;
}>;

/** Every write raises the version by one. Earlier builds didn't keep its time. */
type StoredDraft = Draft & Readonly<{ version: number; writtenAt?: Date }>;

export type StoredSend = Omit<OutgoingSend, "isHidden"> & Readonly<{ request: SendRequest }>;

/** A forward names the message that it copies. */
type SendRequest = Readonly<
  { kind: "message"; body: MessageBody } | { kind: "forward"; threadId: string; messageId: string }
>;

/** Of a thread that the service doesn't have yet. Earlier builds kept it, as `blank`, until the first message. */
export type StoredCreation = Readonly<{
  status: "creating" | "failed" | "blank";
  kind: "private" | "group";
  requestId: string;
  title?: string;
  participantIds: readonly string[];
  emailView?: string;
  workspaceId?: string;
  createdAt: Date;
}>;

export type ThreadListCacheRecord = Readonly<{
  version: number;
  profileId: string;
  threads: readonly Thread[];
  unreadTotal: number;
}>;

export type ConversationCacheRecord = Readonly<{
  version: number;
  profileId: string;
  writtenAt: number;
  threadId: string;
  messages: readonly Message[];
  olderBeforeId?: string;
  historyRevision: number;
}>;

export type StoredShapes = Readonly<{
  record: ChatRecord;
  threadList: ThreadListCacheRecord;
  conversation: ConversationCacheRecord;
}>;

export type ChatRecords = ChatRecordStore<ChatRecord>;
export type ChatCacheStorage = ChatCacheStore<StoredShapes>;
