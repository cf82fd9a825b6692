import { createHash } from "node:crypto";
import type { AuthSnapshot } from "@/packages/desktop-contract/shared-records";

/**
 * Which account is signed in now, for everything outside the window. A page names the account in what it asks, so
 * that a call sent just before its account ended never reaches the next one.
 */
export type AccountGate = Readonly<{
  follow(snapshot: AuthSnapshot): void;
  /** Whether the host knows yet if somebody is signed in. */
  settled: boolean;
  key: string | undefined;
  owns(uid: string): boolean;
}>;

export function createAccountGate(backend: string): AccountGate {
  let current: AuthSnapshot = { kind: "restoring" };
  return {
    follow(snapshot) {
      current = snapshot;
    },
    get settled() {
      return current.kind !== "restoring";
    },
    get key() {
      return directoryAccount(current, backend);
    },
    owns: (uid) => current.kind === "authenticated" && current.binding.identity.uid === uid,
  };
}

const KEY_LENGTH = 22;

/** Names the account on this backend to the client's extensions, without telling them who it is. */
function directoryAccount(snapshot: AuthSnapshot, backend: string): string | undefined {
  if (snapshot.kind !== "authenticated") return undefined;
  const { projectId, tenantId, uid } = snapshot.binding.identity;
  const account = JSON.stringify([new URL(backend).href, projectId, tenantId, uid]);
  return createHash("sha256").update(account).digest("base64url").slice(0, KEY_LENGTH);
}
