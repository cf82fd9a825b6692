// The small records of an account. Each names its profile, and reads as nothing for another.
import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import type { ListRecordName, ListRecords } from "./chat-storage";

const log = createLogger("session");

export type ProfileRecord<Value> = Readonly<{
  read(): Value | undefined;
  /** Never rejects. */
  write(value: Value): Promise<void>;
}>;

export type StoredQueries = z.output<typeof storedQueriesSchema>;

export type OnboardingCompletion = Readonly<{
  read(): boolean;
  write(isComplete: boolean): void;
  clear(): void;
}>;

export function createHomePinsRecord(
  records: ListRecords | undefined,
  formerKey: string,
  profileId: string,
): ProfileRecord<readonly unknown[]> {
  const schema = z.object({ items: z.array(z.unknown()) });
  const record = createProfileRecord(among(records, "home-pins", formerKey), profileId, schema);
  return { read: () => record.read()?.items, write: (items) => record.write({ items: [...items] }) };
}

export function createQueryCacheRecord(
  records: ListRecords | undefined,
  formerKey: string,
  profileId: string,
): ProfileRecord<StoredQueries> {
  return createProfileRecord(among(records, "queries", formerKey), profileId, storedQueriesSchema);
}

export function createAnsweredChatsRecord(
  records: ListRecords | undefined,
  profileId: string,
): ProfileRecord<readonly string[]> {
  const schema = z.object({ ids: z.array(z.string()) });
  const record = createProfileRecord(among(records, "answered-chats"), profileId, schema);
  return { read: () => record.read()?.ids, write: (ids) => record.write({ ids: [...ids] }) };
}

/** Where the person was going before the onboarding. A restart would forget it otherwise. */
export function createOnboardingReturnRecord(key: string, profileId: string): ProfileRecord<string> {
  const record = createProfileRecord(inLocalStorage(key), profileId, z.object({ returnTo: z.string() }));
  return { read: () => record.read()?.returnTo, write: (returnTo) => record.write({ returnTo }) };
}

export function createOnboardingCompletion(key: string, profileId: string): OnboardingCompletion {
  const clear = () => localStorage.removeItem(key);
  return {
    read: () => localStorage.getItem(key) === profileId,
    write: (isComplete) => (isComplete ? localStorage.setItem(key, profileId) : clear()),
    clear,
  };
}

const storedQueriesSchema = z.object({
  version: z.number(),
  queries: z.array(z.object({ queryKey: z.array(z.unknown()), data: z.optional(z.unknown()) })),
});

type Store = Readonly<{ read(): unknown; write(value: object): unknown }>;

/** Its files keep the text of what is deleted, so it is only for what others may read there later. */
const inLocalStorage = (key: string): Store => ({
  read: () => JSON.parse(localStorage.getItem(key) ?? "null"),
  write: (value) => localStorage.setItem(key, JSON.stringify(value)),
});

/** Earlier versions kept some in local storage, until the first write here. */
const among = (records: ListRecords | undefined, name: ListRecordName, formerKey = ""): Store => ({
  read: () => records?.read(name) ?? inLocalStorage(formerKey).read(),
  write(value) {
    localStorage.removeItem(formerKey);
    return records?.write(name, value);
  },
});

/** For what the service can send again: a record that can't be read or written costs only a moment at a start. */
function createProfileRecord<Value extends object>(
  store: Store,
  profileId: string,
  schema: z.ZodMiniType<Value>,
): ProfileRecord<Value> {
  const ownSchema = z.object({ profileId: z.literal(profileId) });
  let written: string | undefined;
  return {
    read() {
      try {
        const value = store.read();
        return ownSchema.safeParse(value).success ? schema.safeParse(value).data : undefined;
      } catch (error) {
        log.debug("A stored record does not read", { error });
        return undefined;
      }
    },
    async write(value) {
      // Whoever reads something by the clock writes it each time.
      const text = JSON.stringify(value);
      if (text === written) return;
      written = text;
      try {
        await store.write({ profileId, ...value });
      } catch (error) {
        written = undefined;
        log.debug("A record could not be stored", { error });
      }
    },
  };
}
