import { type AuthBinding, isSameBinding } from "@/packages/desktop-contract/shared-records";
import { createLogger } from "@/packages/log/logger";
import type { IdentityProvider } from "@/renderer/platform/api/credentials";
import { abortError, isAbortError, NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createMutex } from "@/renderer/platform/async/mutex";
import { waitForSnapshot } from "@/renderer/platform/async/wait-for-snapshot";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import type { ChatShapes, UnsentWork } from "@/renderer/platform/storage/chat-storage";
import {
  isSettled,
  type SessionIssue,
  SessionRecoveryError,
  type SessionSnapshot,
  type SettledSnapshot,
} from "./session-snapshot";
import {
  type AccountNeeds,
  credentialIssue,
  type EndedShare,
  type RunningAccount,
  startAccount,
} from "./start-account";

const log = createLogger("session");

export type SessionManager<Session> = Observable<SessionSnapshot<Session>> &
  Readonly<{
    start(): void;
    /** The first settled snapshot that is still current when it is handed out. */
    resolve(options: Readonly<{ signal: AbortSignal }>): Promise<SettledSnapshot<Session>>;
    actions: SessionActions;
  }>;

export type SessionActions = Readonly<{
  /** Acts only in recovery. */
  retry(): void;
  /** Resolves when the window is signed out. Until then a failure stands as the session's recovery. */
  signOut(options: SignOutOptions): Promise<void>;
  unsentWork(): Promise<SignOutEffects>;
}>;

/** What a sign-out would delete here, and what it would leave at the service. */
export type SignOutEffects = UnsentWork &
  Readonly<{ hasApps?: boolean; endedShares?: readonly EndedShare[] }>;

type SignOutOptions = Readonly<{ deleteUnsentWork: boolean }>;

/** `mayReturn` leaves what only the host keeps for the person's return. */
type Identity = IdentityProvider & Readonly<{ signOut(mayReturn?: boolean): Promise<void> }>;

type Needs<Session, Shapes extends ChatShapes> = AccountNeeds<Session, Shapes> &
  Readonly<{
    /** Absent in a build where nobody can sign in. */
    auth: Identity | undefined;
    /** Whether this run can show apps, and so keeps what the person enters in them. */
    showsApps: boolean;
  }>;

/**
 * Keeps the page's session in step with who is signed in. Whatever happens (a start, another identity, a retry, a
 * sign-out) interrupts the step that runs and leads to the same one, `settle`, which goes from what is to what
 * should be.
 */
export function createSessionManager<Session, Shapes extends ChatShapes>(
  needs: Needs<Session, Shapes>,
): SessionManager<Session> {
  const { auth, storage, showsApps } = needs;
  const state = createObservableValue<SessionSnapshot<Session>>({ kind: "restoring" });
  const lock = createMutex();
  let operation = new AbortController();
  /** The sign-in that the page works for, whether or not its services came up. */
  let adopted: AuthBinding | undefined;
  let running: (RunningAccount<Session> & { unfollowGate(): void }) | undefined;
  /** Signed out in another page, though this one's provider may not have heard yet. */
  let revoked: AuthBinding | undefined;
  /** Outlasts a failure, so that a retry finishes it. */
  let signOutWish: SignOutOptions | undefined;

  const actions: SessionActions = {
    retry() {
      if (state.getSnapshot().kind === "recovery") schedule();
    },
    async signOut(options) {
      signOutWish = options;
      await schedule();
      await waitForSnapshot(state, ({ kind }) => kind === "signed-out" || undefined, NEVER_ABORTED);
    },
    async unsentWork() {
      await running?.flush();
      // Only a running account knows its chats.
      const hasApps = showsApps && (running?.hasApps() ?? true);
      if (!adopted) return { messages: 0, drafts: 0, hasApps };
      const { messages, drafts } = await storage.unsentWork(adopted.identity);
      return {
        messages,
        drafts: drafts + (running?.countUnsavedForms() ?? 0),
        hasApps,
        endedShares: running?.endedShares(),
      };
    },
  };

  return {
    getSnapshot: state.getSnapshot,
    subscribe: state.subscribe,
    actions,
    start() {
      auth?.subscribe(() => {
        const { kind } = state.getSnapshot();
        const binding = wantedBinding();
        if (binding ? isSame(binding, adopted) : kind === "signed-out") return;
        // A sign-out that failed was meant for the sign-in that has now ended. Carried out this late, it would
        // delete what the person has written since in another window, or sign the next person out.
        if (kind === "recovery") signOutWish = undefined;
        schedule();
      });
      storage.onSignedOutElsewhere(({ uid }) => {
        if (adopted?.identity.uid !== uid) return;
        revoked = adopted;
        schedule();
      });
      lock(storage.clearLeftovers).catch((error: unknown) => {
        log.error("Could not look for data that an earlier sign-out left", { error });
      });
      schedule();
    },
    async resolve({ signal }) {
      for (;;) {
        const snapshot = await waitForSnapshot(state, (each) => (isSettled(each) ? each : undefined), signal);
        if (snapshot === state.getSnapshot()) return snapshot;
      }
    },
  };

  function schedule(): Promise<void> {
    operation.abort(abortError());
    operation = new AbortController();
    const { signal } = operation;
    return lock(async () => {
      try {
        if (!signal.aborted) await settle(signal);
      } catch (error) {
        const { issue, cause } =
          error instanceof SessionRecoveryError ? error : { issue: "services" as const, cause: error };
        if (!isAbortError(cause))
          log.error("A step of the session failed", { metadata: { issue }, error: cause });
        // An interrupted step leaves the outcome to the one that follows it.
        if (!signal.aborted) state.set({ kind: "recovery", issue });
      }
    });
  }

  async function settle(signal: AbortSignal): Promise<void> {
    if (!auth) return state.set({ kind: "recovery", issue: "unavailable" });
    if (signOutWish) await signOut(auth, signOutWish);

    if (auth.getSnapshot().kind === "restoring") {
      if (state.getSnapshot().kind !== "restoring") state.set({ kind: "restoring" });
      await auth.prepare(signal).catch(failAs(credentialIssue));
    }
    if (adopted && !isSame(adopted, wantedBinding())) await leave(adopted, signal);
    signal.throwIfAborted();

    const binding = wantedBinding();
    if (!binding) {
      const deletedUid = deletedAccount();
      if (deletedUid) await storage.clear({ uid: deletedUid }, { unsentWork: true });
      const forGood = deletedUid !== undefined;
      if (state.getSnapshot().kind !== "signed-out") state.set({ kind: "signed-out", forGood });
      // A sign-in can end before this page has learned whose it was, as when the keychain refuses.
      await storage.clearUnclaimed();
    } else if (!running) {
      await adopt(auth, binding, signal);
    }
  }

  async function adopt(auth: IdentityProvider, binding: AuthBinding, signal: AbortSignal): Promise<void> {
    adopted = binding;
    const account = await startAccount(needs, { auth, binding }, state.set, signal);
    const publish = () =>
      state.set({ kind: "ready", session: account.session, gate: account.gate.getSnapshot() });
    running = { ...account, unfollowGate: account.gate.subscribe(publish) };
    publish();
  }

  /** The sign-in ended without this page asking for it, so what the person hasn't sent is kept for their return. */
  async function leave({ identity }: AuthBinding, signal: AbortSignal): Promise<void> {
    const next = wantedBinding();
    await stop(next ? "identity-changed" : "sign-out", { keepsDrafts: true });
    // Who comes next, and with that what is to be cleared, may have changed meanwhile.
    signal.throwIfAborted();
    if (next?.identity.uid !== identity.uid) await storage.clear(identity, { unsentWork: false });
    adopted = undefined;
  }

  async function signOut(auth: Identity, { deleteUnsentWork }: SignOutOptions): Promise<void> {
    await stop("sign-out", { keepsDrafts: !deleteUnsentWork });
    // Also where the service has ended the sign-in: what only lies here then waits for the person, who now gives it up.
    await auth.signOut(!deleteUnsentWork).catch(failAs(() => "sign-out"));
    if (adopted) {
      // First, so that no other page writes into what is being deleted.
      if (deleteUnsentWork) storage.announceSignOut(adopted.identity);
      await storage.clear(adopted.identity, { unsentWork: deleteUnsentWork });
    }
    adopted = undefined;
    signOutWish = undefined;
    state.set({ kind: "signed-out", forGood: true });
  }

  async function stop(reason: "sign-out" | "identity-changed", { keepsDrafts }: { keepsDrafts: boolean }) {
    const account = running;
    running = undefined;
    account?.unfollowGate();
    state.set({ kind: "stopping", reason });
    if (keepsDrafts) await account?.flush();
    await account?.end().catch(failAs(() => "teardown"));
  }

  function deletedAccount(): string | undefined {
    const snapshot = auth?.getSnapshot();
    return snapshot?.kind === "signed-out" ? snapshot.deletedUid : undefined;
  }

  function wantedBinding(): AuthBinding | undefined {
    const snapshot = auth?.getSnapshot();
    return snapshot?.kind === "authenticated" && !isSame(snapshot.binding, revoked)
      ? snapshot.binding
      : undefined;
  }
}

function isSame(binding: AuthBinding, other: AuthBinding | undefined): boolean {
  return other !== undefined && isSameBinding(binding, other);
}

function failAs(issueOf: (error: unknown) => SessionIssue) {
  return (cause: unknown): never => {
    throw new SessionRecoveryError(issueOf(cause), { cause });
  };
}
