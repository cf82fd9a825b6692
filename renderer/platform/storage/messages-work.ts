/*
 * Stores drafts for the computer's Messages in IndexedDB, with the contents of their attachments
 * in a second store. Opening reads both stores in one transaction and joins them into records; a
 * draft that fails its schema or lacks a file is listed by id instead, and later writes to that id
 * are refused. A write takes the record apart again, and drops files that the draft gave up and no
 * other draft lists. What a draft counts as unsent is worked out from the record alone, without
 * the database.
 */
import type { DBSchema, IDBPDatabase } from "idb";
import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import { areSameItems } from "@/renderer/platform/state/shallow-equality";
import type { UnsentWork } from "./chat-storage";
import { type MessagesContent, messagesSendKey } from "./messages-send-key";
import { commit, openDatabase } from "./open-database";
import { createReopenableDatabase } from "./reopenable-database";

const log = createLogger("messages-work");

const MAX_ATTACHMENTS = 4;

/** A draft in a chat of the computer's own Messages. The inbox keeps further fields in it, which pass unread. */
export type MessagesDraftRecord = Omit<z.output<typeof storedSchema>, "fileIds">;

export type MessagesWork = Readonly<{
  /** Each attachment with its contents as `url`. */
  records: readonly MessagesDraftRecord[];
  /** The ids of drafts that didn't read. They can't be written either. */
  unavailable: ReadonlySet<string>;
  /**
   * Replaces the whole stored draft. `records` and `unavailable` stay as they were at opening.
   */
  put(record: MessagesDraftRecord): Promise<void>;
  close(): void;
}>;

const storedSchema = z.object({
  version: z.number(),
  id: z.string(),
  draft: z.looseObject({
    text: z.string(),
    attachments: z
      .array(
        z.looseObject({
          id: z.string(),
          url: z.optional(z.string()),
          /** Its contents are still being read, and lie elsewhere. */
          isWaiting: z.optional(z.boolean()),
        }),
      )
      .check(z.maxLength(MAX_ATTACHMENTS)),
    pastedTexts: z.array(z.unknown()),
    replyTo: z.optional(z.unknown()),
  }),
  recipient: z.optional(z.unknown()),
  uncertainKeys: z.optional(z.array(z.string())),
  attempt: z.optional(z.looseObject({ key: z.string() })),
  fileIds: z.array(z.string()),
});

const fileSchema = z.object({ id: z.string(), url: z.string().check(z.startsWith("data:")) });

interface Schema extends DBSchema {
  /**
   * `files` has one entry for each id in a draft's `fileIds`, so counting an id tells how many
   * drafts still need that file.
   */
  work: { key: string; value: unknown; indexes: { files: string } };
  /** Apart from the drafts, so that a keystroke doesn't write a photo again. */
  files: { key: string; value: unknown };
}

export async function openMessagesWork(name: string): Promise<MessagesWork> {
  const handle = createReopenableDatabase((terminated) =>
    openDatabase<Schema>(name, 1, {
      terminated,
      upgrade(created) {
        created
          .createObjectStore("work", { keyPath: "id" })
          .createIndex("files", "fileIds", { multiEntry: true });
        created.createObjectStore("files", { keyPath: "id" });
      },
    }),
  );
  const { records, unavailable } = await withAccessError(async () => readAll(await handle.get())).catch(
    (error: unknown) => {
      // The caller gets no object to close when reading fails, so the connection has to be closed
      // here.
      handle.close();
      throw error;
    },
  );
  if (unavailable.size > 0) {
    log.warning("Some local Messages drafts could not be opened", { metadata: { count: unavailable.size } });
  }

  return {
    records,
    unavailable,
    put: (record) =>
      withAccessError(async () => {
        if (unavailable.has(record.id)) throw new Error("The stored draft does not read");
        // This may run twice if the browser ends the connection. That does no harm, as `write`
        // reads the stored state anew and puts the whole record.
        await handle.use((database) => write(database, record));
      }),
    close: handle.close,
  };
}

/** A text on its way stays in the draft until Messages has it, and counts as a message only. */
export function unsentWorkOfMessagesDraft({
  draft,
  uncertainKeys = [],
  attempt,
}: MessagesDraftRecord): UnsentWork {
  // A set, because the attempt's key may be among the uncertain ones already. With uncertain key A
  // and attempt A there is one message; the draft counts as well only once its content gives
  // another key.
  const keys = new Set(attempt ? [...uncertainKeys, attempt.key] : uncertainKeys);
  const hasDraft = draft.text.trim() || draft.attachments.length || draft.pastedTexts.length || draft.replyTo;
  const isOnItsWay = keys.size > 0 && keys.has(messagesSendKey(draft as MessagesContent));
  return { messages: keys.size, drafts: hasDraft && !isOnItsWay ? 1 : 0 };
}

async function readAll(database: IDBPDatabase<Schema>) {
  // Both lists of the "work" store come in key order from the same transaction, so `keys[index]`
  // belongs to `drafts[index]`. The key is needed where a value is too broken to give its id.
  const [keys, drafts, files] = await commit(database.transaction(["work", "files"]), (transaction) =>
    Promise.all([
      transaction.objectStore("work").getAllKeys(),
      transaction.objectStore("work").getAll(),
      transaction.objectStore("files").getAll(),
    ]),
  );
  const urls = new Map(
    files.flatMap((file) => fileSchema.safeParse(file).data ?? []).map(({ id, url }) => [id, url]),
  );
  const records: MessagesDraftRecord[] = [];
  const unavailable = new Set<string>();
  for (const [index, value] of drafts.entries()) {
    const stored = readStored(value);
    // True also when `stored` is undefined. A draft without files passes, since `every` holds for
    // an empty list.
    if (!stored?.fileIds.every((id) => urls.has(id))) {
      unavailable.add(String(keys[index]));
      continue;
    }
    const { fileIds, draft, ...record } = stored;
    const attachments = draft.attachments.map((attachment) => ({
      ...attachment,
      url: urls.get(attachment.id),
    }));
    records.push({ ...record, draft: { ...draft, attachments } });
  }
  return { records, unavailable };
}

function write(database: IDBPDatabase<Schema>, record: MessagesDraftRecord): Promise<void> {
  return commit(database.transaction(["work", "files"], "readwrite"), async (transaction) => {
    const work = transaction.objectStore("work");
    const files = transaction.objectStore("files");
    const value = await work.get(record.id);
    const before = readStored(value);
    if (value !== undefined && !before) throw new Error("The stored draft does not read");

    const { attachments } = record.draft;
    const draft = { ...record.draft, attachments: attachments.map(({ url, ...attachment }) => attachment) };
    // This must precede the clean-up below, which counts drafts by the `fileIds` just put. A
    // failed parse, as with five attachments, throws and so aborts the transaction.
    await work.put(storedSchema.parse({ ...record, draft, fileIds: fileIdsOf(attachments) }));
    for (const attachment of attachments.filter(({ isWaiting }) => !isWaiting)) {
      const file = fileSchema.parse(attachment);
      // Contents are written once for an id; a file that is already there is not replaced.
      if ((await files.count(file.id)) === 0) await files.add(file);
    }
    // If the draft listed a and b and now lists b, a counts 0 and is deleted unless another draft
    // has it.
    for (const id of before?.fileIds ?? []) {
      if ((await work.index("files").count(id)) === 0) await files.delete(id);
    }
  });
}

/**
 * Gives undefined also when `fileIds` disagrees with the draft's attachments, because the index
 * and the clean-up rely on that list.
 */
function readStored(value: unknown) {
  const stored = storedSchema.safeParse(value).data;
  return stored && areSameItems(stored.fileIds, fileIdsOf(stored.draft.attachments)) ? stored : undefined;
}

function fileIdsOf(attachments: readonly Readonly<{ id: string; isWaiting?: boolean }>[]): string[] {
  return attachments.flatMap(({ id, isWaiting }) => (isWaiting ? [] : id));
}

async function withAccessError<Result>(work: () => Promise<Result>): Promise<Result> {
  try {
    return await work();
  } catch (cause) {
    throw new Error("Could not access local Messages drafts.", { cause });
  }
}
