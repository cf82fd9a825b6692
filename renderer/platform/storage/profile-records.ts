// The small records of an account in local storage. Each names its profile, and reads as nothing for another.
import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";

const log = createLogger("session");

export type ProfileRecord<Value> = Readonly<{ read(): Value | undefined; write(value: Value): void }>;

export type OnboardingCompletion = Readonly<{
  read(): boolean;
  write(isComplete: boolean): void;
  clear(): void;
}>;

export function createHomePinsRecord(key: string, profileId: string): ProfileRecord<readonly unknown[]> {
  const record = createProfileRecord(key, profileId, z.object({ items: z.array(z.unknown()) }));
  return { read: () => record.read()?.items, write: (items) => record.write({ items: [...items] }) };
}

/** Where the person was going before the onboarding. A restart would forget it otherwise. */
export function createOnboardingReturnRecord(key: string, profileId: string): ProfileRecord<string> {
  const record = createProfileRecord(key, profileId, z.object({ returnTo: z.string() }));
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

/**
 * For what the service can send again: a record that can't be read or written costs only a moment at a start. Never for
 * what others shouldn't read here later, since the browser keeps the text of a deleted one in its files.
 */
function createProfileRecord<Value extends object>(
  key: string,
  profileId: string,
  schema: z.ZodMiniType<Value>,
): ProfileRecord<Value> {
  return {
    read() {
      try {
        const value = JSON.parse(localStorage.getItem(key) ?? "null");
        return value?.profileId === profileId ? schema.safeParse(value).data : undefined;
      } catch (error) {
        log.debug("A stored record does not read", { error });
        return undefined;
      }
    },
    write(value) {
      try {
        localStorage.setItem(key, JSON.stringify({ profileId, ...value }));
      } catch (error) {
        log.debug("A record could not be stored", { error });
      }
    },
  };
}
