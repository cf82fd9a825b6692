import { createLogger } from "@/packages/log/logger";
import { type Draft, draftAfterSend, EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { hasContent } from "@/renderer/chat/outbox/draft-content";
import { createSavePace } from "@/renderer/chat/store/save-pace";
import { onAbort } from "@/renderer/platform/async/abort";
import { createMutex } from "@/renderer/platform/async/mutex";
import { createEmitter, type Subscribable } from "@/renderer/platform/state/emitter";
import type { MessagesWork } from "@/renderer/platform/storage/messages-work";

/** `submitted` and `sent` are successes. After `unknown` the message may or may not have gone out. */
export type MessagesSendOutcome = "submitted" | "sent" | "not_sent" | "unknown" | "not_allowed";
export type MessagesAttempt = Readonly<{ key: string; status: MessagesSendOutcome }>;

type DraftRecord = Readonly<{
  version: 2;
  id: string;
  draft: Draft;
  /** Of a conversation that was composed to somebody. */
  recipient?: string;
  /** Of the tries that may have gone out. */
  uncertainKeys: readonly string[];
  attempt?: MessagesAttempt;
}>;

export type MessagesDrafts = Subscribable &
  Readonly<{
    /** Resolves once what is stored has been read. */
    ready(): Promise<void>;
    draft(id: string): Draft;
    /** What was last sent from here, until the page ends. */
    completed(id: string): Draft | undefined;
    /** The stored draft doesn't read, and is never written over. */
    unavailable(id: string): boolean;
    entries(): Iterable<DraftRecord>;
    recipient(id: string): string | undefined;
    attempt(id: string, key?: string): MessagesAttempt | undefined;
    setDraft(id: string, draft: Draft): void;
    compose(id: string, recipient: string): Promise<void>;
    /** Stores that a try starts. It rejects when that fails, and then nothing may be sent. */
    begin(id: string, key: string): Promise<void>;
    finish(id: string, key: string, status: MessagesSendOutcome, sent?: Draft): Promise<void>;
  }>;

const log = createLogger("messages-inbox");

/** Keeps what the person writes to a Messages chat, and which tries to send it may have gone out. */
export function createMessagesDrafts(
  openWork: () => Promise<MessagesWork>,
  signal: AbortSignal,
  onStorage: (failed: boolean) => void,
): MessagesDrafts {
  const records = new Map<string, DraftRecord>();
  const attempts = new Map<string, MessagesAttempt>();
  const completed = new Map<string, Draft>();
  const inOrder = createMutex();
  const pace = createSavePace((id) => {
    // The first failure was logged, and each other sets the next try.
    write(recordOf(id, records.get(id)?.draft)).catch(() => undefined);
  }, signal);
  const { subscribe, emit } = createEmitter();
  let opening: Promise<MessagesWork> | undefined;
  let unavailable: ReadonlySet<string> = new Set();

  onAbort(signal, () => {
    void inOrder(async () => {
      records.clear();
      attempts.clear();
      completed.clear();
      // One that never opened has nothing to close.
      (await opening?.catch(() => undefined))?.close();
    });
  });

  return {
    subscribe,
    async ready() {
      signal.throwIfAborted();
      await open();
    },
    draft: (id) => records.get(id)?.draft ?? EMPTY_DRAFT,
    completed: (id) => completed.get(id),
    unavailable: (id) => unavailable.has(id),
    entries: () => records.values(),
    recipient: (id) => records.get(id)?.recipient,
    attempt(id, key) {
      const isUncertain = key !== undefined && records.get(id)?.uncertainKeys.includes(key);
      return isUncertain ? { key, status: "unknown" } : attempts.get(id);
    },

    setDraft(id, draft) {
      if (signal.aborted || unavailable.has(id)) return;
      // Who empties the field has dealt with what may have gone out. The same words are a new message from then on.
      if (!hasContent(draft)) {
        attempts.delete(id);
        forgetKeys(id);
      }
      void write(recordOf(id, draft)).catch(toldByStorage);
    },

    async compose(id, recipient) {
      signal.throwIfAborted();
      await open();
      signal.throwIfAborted();
      await write({ version: 2, id, recipient, draft: EMPTY_DRAFT, uncertainKeys: [] });
    },

    async begin(id, key) {
      signal.throwIfAborted();
      attempts.set(id, { key, status: "unknown" });
      try {
        await write(recordOf(id, records.get(id)?.draft));
      } catch (error) {
        attempts.set(id, { key, status: "not_sent" });
        forgetKeys(id, key);
        throw error;
      } finally {
        emit();
      }
    },

    async finish(id, key, status, sent) {
      attempts.set(id, { key, status });
      if (status !== "unknown") forgetKeys(id, key);
      let draft = records.get(id)?.draft;
      if (sent && (status === "sent" || status === "submitted")) {
        completed.set(id, withoutAddresses(sent));
        draft = draft && draftAfterSend(draft, sent);
      }
      const writing = write(recordOf(id, draft));
      emit();
      await writing.catch(toldByStorage);
    },
  };

  function open(): Promise<MessagesWork> {
    opening ??= openWork().then(
      (work) => {
        unavailable = work.unavailable;
        for (const stored of work.records) load(stored as unknown as DraftRecord);
        return work;
      },
      (error: unknown) => {
        opening = undefined;
        throw error;
      },
    );
    return opening;
  }

  function load({ uncertainKeys = [], attempt, ...stored }: DraftRecord): void {
    if (signal.aborted || records.has(stored.id)) return;
    records.set(stored.id, { ...stored, uncertainKeys, attempt });
    if (attempt) attempts.set(stored.id, attempt);
  }

  function recordOf(id: string, draft = EMPTY_DRAFT): DraftRecord {
    const before = records.get(id);
    const last = attempts.get(id);
    const attempt = last?.status === "unknown" ? last : undefined;
    const uncertainKeys = new Set(before?.uncertainKeys);
    if (attempt) uncertainKeys.add(attempt.key);
    return {
      version: 2,
      id,
      draft,
      ...(before?.recipient !== undefined && { recipient: before.recipient }),
      uncertainKeys: [...uncertainKeys],
      ...(attempt && { attempt }),
    };
  }

  function forgetKeys(id: string, key?: string): void {
    const record = records.get(id);
    if (!record) return;
    const { attempt, ...rest } = record;
    const uncertainKeys = record.uncertainKeys.filter((each) => key !== undefined && each !== key);
    records.set(id, { ...rest, uncertainKeys });
  }

  async function write(record: DraftRecord): Promise<void> {
    if (unavailable.has(record.id)) throw new Error("This saved Messages draft is unavailable.");
    records.set(record.id, record);
    try {
      await inOrder(async () => (await open()).put(record as never));
    } catch (error) {
      if (!signal.aborted) onStorage(true);
      pace.noteFailure(record.id);
      throw error;
    }
    pace.cancel(record.id);
    if (!signal.aborted) onStorage(false);
  }
}

/** The person learns it from `onStorage`. */
function toldByStorage(error: unknown): void {
  log.warning("Could not store a Messages draft", { error });
}

function withoutAddresses(draft: Draft): Draft {
  const attachments = draft.attachments.map(({ url, downloadUrl, ...attachment }) => attachment);
  return { ...draft, attachments };
}
