import { deleteApp, FirebaseError, initializeApp } from "firebase/app";
import {
  browserLocalPersistence,
  connectAuthEmulator,
  indexedDBLocalPersistence,
  initializeAuth,
  inMemoryPersistence,
  onAuthStateChanged,
  signInWithCustomToken,
  signOut,
  type User,
} from "firebase/auth";
import * as z from "zod/mini";
import {
  type AuthBinding,
  type AuthSnapshot,
  type CredentialFailure,
  isSameBinding,
} from "@/packages/desktop-contract/shared-records";
import { createLogger } from "@/packages/log/logger";
import { CredentialError, type IdentityProvider } from "@/renderer/platform/api/credentials";
import { abortError, untilAborted } from "@/renderer/platform/async/abort";
import { runEffect } from "@/renderer/platform/async/abortable-scope";
import { createMutex } from "@/renderer/platform/async/mutex";
import { noteServiceTime } from "@/renderer/platform/service-clock";
import { createObservableValue } from "@/renderer/platform/state/observable";

type Options = Readonly<{
  apiKey: string;
  projectId: string;
  /** Each environment has a stored session of its own. */
  environmentKey: string;
  /** The session ends with the page. */
  ephemeral?: boolean;
  /** Answers in the identity service's place. */
  standIn?: string;
}>;

/** Only a renewal tells that the account was signed out elsewhere, and what time it is for the service. */
const CHECK_AFTER_MS = 180_000;

const log = createLogger("auth");

/** Holds the identity in the page itself, where there is no host to hold it. */
export function createBrowserAuth(options: Options): IdentityProvider {
  const { apiKey, projectId, environmentKey, ephemeral, standIn } = options;
  const app = initializeApp({ apiKey, projectId }, `duvo:${environmentKey}`);
  const auth = initializeAuth(app, {
    // The first one hears of other tabs by itself. The second would look for their changes all the time.
    persistence: ephemeral ? inMemoryPersistence : [browserLocalPersistence, indexedDBLocalPersistence],
  });
  if (standIn) connectAuthEmulator(auth, standIn, { disableWarnings: true });

  const snapshot = createObservableValue<AuthSnapshot>({ kind: "restoring" });
  const lock = createMutex();
  let isDisposed = false;
  let checkedAt = Number.NEGATIVE_INFINITY;
  const stopFollowing = onAuthStateChanged(auth, () => publish());

  return {
    getSnapshot: snapshot.getSnapshot,
    subscribe: snapshot.subscribe,
    async prepare(signal) {
      await untilAborted(auth.authStateReady(), signal);
      publish();
    },
    async getToken(binding, signal, refused) {
      const user = userOf(binding);
      if (Math.abs(Date.now() - checkedAt) > CHECK_AFTER_MS) check(user);
      let token = await runEffect(() => translated(user.getIdToken()), signal);
      if (token === refused) token = await runEffect(() => translated(user.getIdToken(true)), signal);
      if (userOf(binding) !== user) throw bindingEnded();
      return token;
    },
    signInWithCustomToken: (token) =>
      lock(async () => {
        const before = snapshot.getSnapshot();
        await translated(signInWithCustomToken(auth, token));
        // Who signs in again as the same person isn't a change to the library.
        publish({ renews: snapshot.getSnapshot() === before });
      }),
    signOut: () =>
      lock(async () => {
        await translated(signOut(auth));
        publish();
      }),
    dispose() {
      isDisposed = true;
      stopFollowing();
      // Nothing depends on it any more.
      deleteApp(app).catch(() => {});
    },
  };

  function check(user: User): void {
    // Not by a clock that stands still while the computer sleeps.
    checkedAt = Date.now();
    user.getIdTokenResult(true).then(
      ({ issuedAtTime }) => noteServiceTime(Date.parse(issuedAtTime)),
      (error: unknown) => log.info("Could not renew a token early", { error }),
    );
  }

  /** A binding for the person who is signed in now: the one that they have, unless it `renews`. */
  function publish({ renews = false } = {}): void {
    if (isDisposed) return;
    const current = snapshot.getSnapshot();
    if (!auth.currentUser) {
      if (current.kind !== "signed-out") snapshot.set({ kind: "signed-out" });
      return;
    }
    const { tenantId } = auth.currentUser;
    const uid = firebaseUidSchema.parse(auth.currentUser.uid);
    const isSame =
      current.kind === "authenticated" &&
      current.binding.identity.uid === uid &&
      current.binding.identity.tenantId === tenantId;
    if (isSame && !renews) return;
    const binding = { identity: { uid, projectId, tenantId }, generation: crypto.randomUUID() };
    snapshot.set({ kind: "authenticated", binding });
  }

  function userOf(binding: AuthBinding): User {
    const current = snapshot.getSnapshot();
    const isCurrent = current.kind === "authenticated" && isSameBinding(current.binding, binding);
    if (!auth.currentUser || !isCurrent) throw bindingEnded();
    return auth.currentUser;
  }
}

const firebaseUidSchema = z.string().check(z.minLength(1));

const bindingEnded = () => abortError("Authentication binding has ended");

const FAILURES: Readonly<Record<string, CredentialFailure>> = {
  "auth/network-request-failed": "network-unavailable",
  "auth/invalid-custom-token": "credentials-rejected",
  "auth/custom-token-mismatch": "credentials-rejected",
  "auth/user-disabled": "credentials-rejected",
  "auth/user-not-found": "credentials-rejected",
  "auth/user-token-expired": "credentials-rejected",
  "auth/invalid-user-token": "credentials-rejected",
};

async function translated<Answer>(request: Promise<Answer>): Promise<Answer> {
  try {
    return await request;
  } catch (cause) {
    const failure = cause instanceof FirebaseError ? FAILURES[cause.code] : undefined;
    throw new CredentialError(failure ?? "unavailable", { cause });
  }
}
