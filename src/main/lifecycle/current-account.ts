import { createHash } from "node:crypto";
import type { AuthSnapshot } from "@/packages/desktop-contract/shared-records";
import { createLogger } from "@/packages/log/logger";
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
   */
  onEnding(forget: (uid: string | undefined) => unknown, failure?: string): void;
  /** The account of the last run is back. */
  onResumed: Listen;
  /** `wasEnded`: the service no longer takes the sign-in, though nobody has signed out here. */
  onChanged: Listen<[snapshot: AuthSnapshot, wasEnded?: boolean]>;
  follow(next: AuthSnapshot, wasEnded?: boolean): void;
  /** Has all forgotten that may be left of an account. */
  end(): void;
}>;

const log = createLogger("main");

export function createCurrentAccount(backend: string): CurrentAccount {
  const ending = createMoment<[uid: string | undefined]>();
  const resumed = createMoment();
  const changed = createMoment<[snapshot: AuthSnapshot, wasEnded?: boolean]>();
  let current: AuthSnapshot = { kind: "restoring" };
  let lastUid: string | undefined;
  let canResume = true;

  function end(): void {
    canResume = false;
    ending.tell(lastUid);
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
      ending.listen(async (uid) => {
        try {
          await forget(uid);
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
      if (next.kind === "signed-out" || isOther) end();
      current = next;
      lastUid = uid ?? lastUid;
      if (uid !== undefined && canResume) {
        canResume = false;
        resumed.tell();
      }
      changed.tell(next, wasEnded);
    },
    end,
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
