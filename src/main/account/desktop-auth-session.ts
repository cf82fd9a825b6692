import { randomUUID } from "node:crypto";
import type { AuthBinding, AuthSnapshot } from "@/packages/desktop-contract/shared-records";
import { createLogger } from "@/packages/log/logger";
import { createTaskQueue } from "@/src/main/tasks/task-queue";
import type { CredentialStore } from "./credential-store";
import { type FirebaseRest, FirebaseRestError, type IssuedTokens } from "./firebase-rest";

/** Who is signed in on this computer. Pages get its snapshots and short-lived ID tokens, never the refresh token. */
export type DesktopAuthSession = Readonly<{
  getSnapshot(): AuthSnapshot;
  /** Gets the stored credential its first ID token, before a page asks for one. */
  renewAhead(): Promise<void>;
  /** Publishes the stored identity, or that there is none. It never waits for the network. */
  prepare(): Promise<AuthSnapshot>;
  signInWithCustomToken(token: string): Promise<void>;
  /** Only the current binding gets one. Whoever hears first that one is `refused` has it renewed for all. */
  getToken(binding: AuthBinding, refused?: string): Promise<string>;
  /** In epoch milliseconds, as it was told with the latest token, or null. */
  serviceTime(): number | null;
  /** `giveUp` runs in its turn, right before the credential goes, and is taken back if that one stays. */
  signOut(giveUp?: () => () => void): Promise<void>;
}>;

type Needs = Readonly<{
  rest: FirebaseRest;
  store: CredentialStore;
  projectId: string;
  /** `wasEnded`: the service no longer takes the sign-in, though nobody has signed out here. */
  onChange(snapshot: AuthSnapshot, wasEnded: boolean): void;
  now?(): number;
  /** A clock that nobody sets, in milliseconds. It may stand still while the computer sleeps. */
  uptime?(): number;
}>;

type LiveCredential = Readonly<{
  uid: string;
  refreshToken: string;
  /** New for every sign-in and restore; a renewal keeps it. */
  generation: string;
  idToken?: Readonly<{ value: string; expiresAt: number }>;
}>;
type Moment = Readonly<{ serviceTime?: number; uptime: number; bootedAt: number }>;

/** A token must outlast the request that it is asked for. */
const RENEWAL_MARGIN_MS = 60_000;
/** Only a renewal tells that the account was signed out elsewhere, and what time it is for the service. */
const CHECK_AFTER_MS = 180_000;
/** Where the service refuses every token, whoever asks every other second mustn't have each renewed. */
const LEAST_SERVICE_MS = 10_000;

const log = createLogger("auth");

export function createDesktopAuthSession({
  rest,
  store,
  projectId,
  onChange,
  now = Date.now,
  uptime = () => performance.now(),
}: Needs): DesktopAuthSession {
  let snapshot: AuthSnapshot = { kind: "restoring" };
  let liveCredential: LiveCredential | undefined;
  /** Whatever reads or changes the identity takes its turn here. */
  const inTurn = createTaskQueue();
  /** When the latest token came. */
  let latest: Moment | undefined;
  /** When a renewal last began. */
  let checkedAt = Number.NEGATIVE_INFINITY;
  /** When a refused token got its successor. */
  let replacedAt = Number.NEGATIVE_INFINITY;
  let renewal: Readonly<{ generation: string; token: Promise<string> }> | undefined;

  return {
    getSnapshot: () => snapshot,
    async renewAhead() {
      const credential = await inTurn(restore);
      if (credential && !credential.idToken) await renew(credential);
    },
    prepare: () =>
      inTurn(async () => {
        if (snapshot.kind !== "restoring") return snapshot;
        const credential = await restore();
        if (credential) publishLive(credential);
        // This also removes a credential of another project.
        else await forget();
        return snapshot;
      }),
    signInWithCustomToken: (token) =>
      inTurn(async () => {
        const issued = await rest.exchangeCustomToken(token);
        noteTime(issued);
        checkedAt = uptime();
        await save(issued);
        publishLive(credentialOf(issued, randomUUID()));
      }),
    async getToken({ generation, identity }, refused) {
      const credential = liveCredential;
      if (
        credential?.generation !== generation ||
        credential.uid !== identity.uid ||
        identity.projectId !== projectId
      ) {
        throw new FirebaseRestError("credentials-rejected");
      }
      const { idToken } = credential;
      const isRefused = idToken && idToken.value === refused && uptime() - replacedAt > LEAST_SERVICE_MS;
      if (!idToken || isRefused || idToken.expiresAt - now() <= RENEWAL_MARGIN_MS) {
        const token = await renew(credential);
        if (isRefused) replacedAt = uptime();
        return token;
      }
      // Nobody waits for it, and while it fails or hangs the token still serves.
      if (hasClockMoved() || uptime() - checkedAt > CHECK_AFTER_MS)
        renew(credential).catch((error) => log.info("Could not renew a token early", { error }));
      return idToken.value;
    },
    serviceTime: () =>
      latest?.serviceTime === undefined ? null : latest.serviceTime + uptime() - latest.uptime,
    signOut: (giveUp) =>
      inTurn(async () => {
        const takeBack = giveUp?.();
        try {
          await forget();
        } catch (error) {
          takeBack?.();
          throw error;
        }
      }),
  };

  /** Somebody has set it, or the computer has slept: nobody knows what time it is. */
  function hasClockMoved(): boolean {
    return latest !== undefined && Math.abs(now() - uptime() - latest.bootedAt) > RENEWAL_MARGIN_MS / 2;
  }

  function noteTime({ servedAt }: IssuedTokens): void {
    latest = { serviceTime: servedAt, uptime: uptime(), bootedAt: now() - uptime() };
  }

  async function restore(): Promise<LiveCredential | undefined> {
    if (snapshot.kind !== "restoring" || liveCredential) return liveCredential;
    const stored = await store.read();
    if (stored?.projectId !== projectId) return undefined;
    liveCredential = { uid: stored.uid, refreshToken: stored.refreshToken, generation: randomUUID() };
    return liveCredential;
  }

  function save({ uid, refreshToken }: IssuedTokens): Promise<void> {
    return store.write({ uid, projectId, refreshToken });
  }

  async function forget(ended?: Readonly<{ deletedUid: string | undefined }>): Promise<void> {
    // First: when the file stays, the person is still signed in, with a credential that works.
    await store.clear();
    liveCredential = undefined;
    publish({ kind: "signed-out", deletedUid: ended?.deletedUid }, ended !== undefined);
  }

  function publishLive(credential: LiveCredential): void {
    liveCredential = credential;
    const { uid, generation } = credential;
    publish({ kind: "authenticated", binding: { identity: { uid, projectId, tenantId: null }, generation } });
  }

  function publish(next: AuthSnapshot, wasEnded = false): void {
    snapshot = next;
    onChange(next, wasEnded);
  }

  /** Those who ask meanwhile share the renewal, unless they signed in after it began. */
  function renew(credential: LiveCredential): Promise<string> {
    const { generation } = credential;
    if (renewal?.generation === generation) return renewal.token;
    checkedAt = uptime();
    const token = fetchToken(credential).finally(() => {
      if (renewal?.token === token) renewal = undefined;
    });
    renewal = { generation, token };
    return token;
  }

  async function fetchToken({ uid, refreshToken, generation }: LiveCredential): Promise<string> {
    const isLive = () => liveCredential?.generation === generation;
    try {
      // Out of turn, so that a slow network doesn't hold up a sign-out.
      const issued = await rest.refresh(refreshToken);
      noteTime(issued);
      if (issued.uid !== uid) throw new FirebaseRestError("credentials-rejected");
      await inTurn(async () => {
        if (!isLive()) throw new FirebaseRestError("credentials-rejected");
        if (issued.refreshToken !== refreshToken) await save(issued);
        liveCredential = credentialOf(issued, generation);
      });
      return issued.idToken;
    } catch (error) {
      if (error instanceof FirebaseRestError && error.failure === "credentials-rejected") {
        // Judged in its turn: a sign-in that is under way must not end with the old credential.
        const deletedUid = error.isAccountGone ? uid : undefined;
        await inTurn(async () => isLive() && forget({ deletedUid })).catch((removalError: unknown) => {
          log.error("Could not remove a rejected credential", { error: removalError });
        });
      }
      throw error;
    }
  }
}

function credentialOf(
  { uid, refreshToken, idToken, expiresAt }: IssuedTokens,
  generation: string,
): LiveCredential {
  return { uid, refreshToken, generation, idToken: { value: idToken, expiresAt } };
}
