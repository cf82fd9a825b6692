import { createHash } from "node:crypto";
import { writeFileSync } from "node:fs";
import * as z from "zod/mini";
import type { AuthSnapshot } from "@/packages/desktop-contract/shared-records";
import { createLogger } from "@/packages/log/logger";
import { readJsonFile } from "@/src/main/files/read-json-file";
import { retryWhileHeld } from "@/src/main/files/retry-while-held";
import { createMoment, type Listen } from "./moment";

/**
 * Which account is signed in now, and what happens when that changes: first everything of the account that ended is
 * forgotten, while it still has its name here, and only then does anybody hear of the next.
 */
export type CurrentAccount = Readonly<{
  snapshot(): AuthSnapshot;
  /** Whether the host knows yet if somebody is signed in. */
  settled: boolean;
  /** Names the account on this backend to the client's extensions, without telling them who it is. */
  key: string | undefined;
  /**
   * A page names the account in what it asks, so that a call sent just before its account ended never reaches the
   * next one.
   */
  owns(uid: string): boolean;
  /**
   * For whatever holds something of an account, which must not stay. What takes time goes on in the background, and
   * `failure` is for the log.
   *
   * `mayReturn`: the person hasn't signed out, so what only lies here waits for them. If somebody else signs in, all
   * hear again, and then it has to go.
   */
  onEnding(forget: (uid: string | undefined, mayReturn: boolean) => unknown, failure?: string): void;
  /** Whoever hadn't signed out is back, in this run or since the last one. */
  onResumed: Listen;
  /** `wasEnded`: the service no longer takes the sign-in, though nobody has signed out here. */
  onChanged: Listen<[snapshot: AuthSnapshot, wasEnded?: boolean]>;
  follow(next: AuthSnapshot, wasEnded?: boolean): void;
  /**
   * The person signs out. It comes before their credential goes: that one is gone doesn't mean that they did. Returns
   * what takes it back.
   */
  giveUp(): () => void;
  /** Has all forgotten that may be left of an account. */
  end(): void;
}>;

const log = createLogger("main");

/** `ownerFile` tells the next run whose things it finds. */
export function createCurrentAccount(backend: string, ownerFile: string): CurrentAccount {
  const ending = createMoment<[uid: string | undefined, mayReturn: boolean]>();
  const resumed = createMoment();
  const changed = createMoment<[snapshot: AuthSnapshot, wasEnded?: boolean]>();
  let current: AuthSnapshot = { kind: "restoring" };
  /** Whoever hasn't signed out since they were last here. */
  let owner = readJsonFile(ownerFile, z.string());
  let lastUid = owner;
  let canResume = true;

  function end(mayReturn = false): void {
    canResume = mayReturn;
    ending.tell(lastUid, mayReturn);
    if (!mayReturn) setOwner(undefined);
  }

  function setOwner(uid: string | undefined): void {
    if (uid === owner) return;
    owner = uid;
    // At once: however this run ends, the next must not take one person's things for another's.
    retryWhileHeld(async () => writeFileSync(ownerFile, JSON.stringify(owner ?? null))).catch(
      (error: unknown) => log.error("Could not note whose data lies here", { error }),
    );
  }

  return {
    snapshot: () => current,
    get settled() {
      return current.kind !== "restoring";
    },
    get key() {
      return directoryAccount(current, backend);
    },
    owns: (uid) => uidOf(current) === uid,
    onEnding(forget, failure = "Could not forget the account that ended") {
      // Whoever fails mustn't keep the others from forgetting.
      ending.listen(async (uid, mayReturn) => {
        try {
          await forget(uid, mayReturn);
        } catch (error) {
          log.error(failure, { error });
        }
      });
    },
    onResumed: resumed.listen,
    onChanged: changed.listen,
    follow(next, wasEnded) {
      const uid = uidOf(next);
      const isOther = uid !== undefined && lastUid !== undefined && uid !== lastUid;
      if (next.kind === "signed-out") end(owner !== undefined && next.deletedUid === undefined);
      else if (isOther) end();
      current = next;
      if (uid !== undefined) {
        lastUid = uid;
        setOwner(uid);
      }
      if (uid !== undefined && canResume) {
        canResume = false;
        resumed.tell();
      }
      changed.tell(next, wasEnded);
    },
    giveUp() {
      const before = owner;
      setOwner(undefined);
      return () => setOwner(before);
    },
    end: () => end(),
  };
}

const uidOf = (snapshot: AuthSnapshot) =>
  snapshot.kind === "authenticated" ? snapshot.binding.identity.uid : undefined;

const KEY_LENGTH = 22;

function directoryAccount(snapshot: AuthSnapshot, backend: string): string | undefined {
  if (snapshot.kind !== "authenticated") return undefined;
  const { projectId, tenantId, uid } = snapshot.binding.identity;
  const account = JSON.stringify([new URL(backend).href, projectId, tenantId, uid]);
  return createHash("sha256").update(account).digest("base64url").slice(0, KEY_LENGTH);
}
