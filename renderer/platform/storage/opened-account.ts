/*
 * Opens what one profile keeps on the device and hands it out as a single object. Three databases
 * open side by side: without the chat records the whole opening fails, while the cache and the
 * unfinished work may be missing. The end of `lifetime` closes them, and wrapped operations check
 * it at each call. Depending on the wrapper, they then throw, reject, or act as if nothing were
 * stored.
 */
import { createLogger } from "@/packages/log/logger";
import { onAbort } from "@/renderer/platform/async/abort";
import { openChatCache } from "./chat-cache";
import { openChatRecords } from "./chat-records";
import {
  type ChatCacheStore,
  type ChatCodec,
  type ChatRecordStore,
  ChatRecordsError,
  type ChatShapes,
} from "./chat-storage";
import { type CurrentUserStore, createCurrentUserStore } from "./current-user-store";
import { type MessagesWork, openMessagesWork } from "./messages-work";
import {
  createAnsweredChatsRecord,
  createHomePinsRecord,
  createOnboardingCompletion,
  createOnboardingReturnRecord,
  createQueryCacheRecord,
  type OnboardingCompletion,
  type ProfileRecord,
  type StoredQueries,
} from "./profile-records";
import type { StorageNames } from "./storage-names";
import { openUnfinishedRecords, type UnfinishedRecords } from "./unfinished-records";

const log = createLogger("session");

/** What a signed-in profile keeps on this device. */
export type OpenedAccount<Shapes extends ChatShapes> = Readonly<{
  records: ChatRecordStore<Shapes["record"]>;
  /** The account works without it. */
  cache: ChatCacheStore<Shapes> | undefined;
  /** Without it, what isn't a draft ends with the page. */
  unfinished: UnfinishedRecords | undefined;
  currentUser: CurrentUserStore;
  homePins: ProfileRecord<readonly unknown[]>;
  queryCache: ProfileRecord<StoredQueries>;
  /** The threads in which the person has written to the others. */
  answeredChats: ProfileRecord<readonly string[]>;
  /**
   * Its methods are synchronous, so they throw once the lifetime has ended.
   */
  onboardingCompletion: OnboardingCompletion;
  onboardingReturn: ProfileRecord<string>;
  /** Whoever opens it closes it. */
  openMessagesWork(): Promise<MessagesWork>;
  /**
   * Leaves the work from `openMessagesWork` open, which has its own `close`.
   */
  close(): void;
}>;

type Needs<Shapes extends ChatShapes> = Readonly<{
  names: StorageNames;
  /**
   * Completes the prefixes in `names`, which gives each profile its own databases. The chat cache
   * has a full name already and receives the id separately.
   */
  profileId: string;
  codec: ChatCodec<Shapes>;
  /** Aborts when another page signed the account out. From then on everything refuses, with its reason. */
  lifetime: AbortSignal;
}>;

export async function openAccount<Shapes extends ChatShapes>(
  { names, profileId, codec, lifetime }: Needs<Shapes>,
  signal: AbortSignal,
): Promise<OpenedAccount<Shapes>> {
  // Waits for all three even if one fails, so that those which did open are known and can be
  // closed.
  const [openedRecords, openedCache, openedUnfinished] = await Promise.allSettled([
    openChatRecords(names.chatRecordsPrefix + profileId, codec.readRecord),
    openChatCache(names.chatCache, profileId, codec),
    openUnfinishedRecords(names.unfinishedPrefix + profileId),
  ]);
  const cache = unlessFailed(openedCache, "Could not open the chat cache");
  const unfinished = unlessFailed(openedUnfinished, "Could not open the unfinished work");
  if (openedRecords.status === "rejected") {
    cache?.close();
    unfinished?.close();
    throw openedRecords.reason;
  }
  const records = openedRecords.value;
  const close = () => {
    for (const opened of [records, cache, unfinished]) opened?.close();
  };
  // `signal` concerns the opening alone and is looked at once, here. The openings don't receive
  // it, so an abort in the meantime has to close what they brought.
  if (signal.aborted) {
    close();
    throw signal.reason;
  }
  onAbort(lifetime, close);

  const currentUser = createCurrentUserStore(names.currentUser);
  const completion = createOnboardingCompletion(names.onboarding, profileId);
  return {
    records: {
      ...records,
      async update(threadId, updater) {
        // Wrapped in the error type of the chat records instead of throwing the bare reason, which
        // stays available as `cause`.
        if (lifetime.aborted) throw new ChatRecordsError("write", "unavailable", { cause: lifetime.reason });
        await records.update(threadId, updater);
      },
    },
    cache: cache && {
      ...cache,
      writeThreadList: rejecting(cache.writeThreadList),
      readConversation: rejecting(cache.readConversation),
      writeConversation: rejecting(cache.writeConversation),
      deleteConversations: rejecting(cache.deleteConversations),
    },
    unfinished: unfinished && { ...unfinished, put: rejecting(unfinished.put) },
    currentUser: {
      read: rejecting(currentUser.read),
      write: rejecting(currentUser.write),
    },
    homePins: silenced(createHomePinsRecord(cache?.listRecords, names.homePins, profileId)),
    queryCache: silenced(createQueryCacheRecord(cache?.listRecords, names.queryCache, profileId)),
    answeredChats: silenced(createAnsweredChatsRecord(cache?.listRecords, profileId)),
    onboardingCompletion: {
      read: throwing(completion.read),
      write: throwing(completion.write),
      clear: throwing(completion.clear),
    },
    onboardingReturn: silenced(createOnboardingReturnRecord(names.onboardingReturn, profileId)),
    openMessagesWork: rejecting(async () => {
      const work = await openMessagesWork(names.messagesWorkPrefix + profileId);
      // The account's `close` doesn't reach this database, so it is tied to the lifetime
      // separately.
      onAbort(lifetime, work.close);
      // `put` needs a check of its own, since the one around the opening covers only the moment of
      // that call.
      return { ...work, put: rejecting(work.put) };
    }),
    close,
  };

  function throwing<Arguments extends unknown[], Result>(operation: (...values: Arguments) => Result) {
    return (...values: Arguments) => {
      // Checked at each call, not when wrapping, so an operation handed out earlier also stops.
      // What is thrown is the signal's reason.
      lifetime.throwIfAborted();
      return operation(...values);
    };
  }

  function rejecting<Arguments extends unknown[], Result>(
    operation: (...values: Arguments) => Promise<Result>,
  ) {
    // Being async turns the throw into a rejection, so callers need to handle failure in one way
    // only.
    return async (...values: Arguments) => throwing(operation)(...values);
  }

  // After the end, `read` gives undefined, the same as for a missing record, and `write` resolves
  // without storing. This keeps the promise of `ProfileRecord` that a write doesn't reject.
  function silenced<Value>(record: ProfileRecord<Value>): ProfileRecord<Value> {
    return {
      read: () => (lifetime.aborted ? undefined : record.read()),
      async write(value) {
        if (!lifetime.aborted) await record.write(value);
      },
    };
  }
}

/**
 * Turns a failed opening into undefined after logging it, for the parts the account can do
 * without.
 */
function unlessFailed<Opened>(opened: PromiseSettledResult<Opened>, failure: string): Opened | undefined {
  if (opened.status === "fulfilled") return opened.value;
  log.error(failure, { error: opened.reason });
  return undefined;
}
