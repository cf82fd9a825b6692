/*
 * Drives the session manager through starts, failures, sign-outs and changes of identity, with
 * storage, auth and services replaced by fakes. `startPage` builds them, starts the manager and
 * returns its actions together with levers such as `identity`, `gate` and `elsewhere`. The fakes
 * note their calls in one list and the snapshots go into another; `since` empties both, so a look
 * shows just what happened after the last one. A fault strikes a single time, which is what lets a
 * retry succeed in the same test.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { AuthBinding, AuthSnapshot } from "@/packages/desktop-contract/shared-records";
import type { UserProfile } from "@/renderer/platform/account/user-profile";
import { ApiStatusError, ApiTransportError } from "@/renderer/platform/api/api-errors";
import { CredentialError } from "@/renderer/platform/api/credentials";
import { NEVER_ABORTED, untilAborted } from "@/renderer/platform/async/abort";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { createObservableValue } from "@/renderer/platform/state/observable";
import type { AccountStorage } from "@/renderer/platform/storage/account-storage";
import { ChatRecordsError, type ChatShapes } from "@/renderer/platform/storage/chat-storage";
import type { OpenedAccount } from "@/renderer/platform/storage/opened-account";
import { createSessionManager } from "./session-manager";
import type { SessionGate } from "./session-snapshot";
import type { SessionCore } from "./start-account";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

/**
 * Moves no time, so work that waits on promises finishes while a later timer, such as the second
 * try after a second, stays pending.
 */
const settled = () => vi.advanceTimersByTimeAsync(0);
/**
 * The generation is fresh at each call, so two calls with the same uid are two different sign-ins.
 * Tests that mean the same sign-in copy the present snapshot instead.
 */
const signedIn = (uid: string): AuthSnapshot => {
  const binding: AuthBinding = {
    identity: { uid, projectId: "p", tenantId: null },
    generation: crypto.randomUUID(),
  };
  return { kind: "authenticated", binding };
};

type Step = "prepare" | "profile" | "open" | "services" | "stop" | "signOut";

/** A page whose surroundings note what is asked of them, and fail or hang once where a test says so. */
async function startPage(faults: Partial<Record<Step, Error | "hang">> = {}, storedProfile?: UserProfile) {
  const calls: string[] = [];
  const identity = createObservableValue<AuthSnapshot>({ kind: "restoring" });
  const gate = createObservableValue<SessionGate>("onboarding");
  const elsewhere = createEmitter<{ uid: string }>();
  const reconnects = createEmitter();
  const reach = { ...reconnects, getSnapshot: () => true };
  const step = async (name: Step, signal = NEVER_ABORTED) => {
    calls.push(name);
    const fault = faults[name];
    // Removed before it takes effect, from the very object that the test passed in: a test that
    // wants the fault twice has to put it back.
    delete faults[name];
    // Ends when the signal aborts. Just `profile` passes one on, so a hang in another step would
    // last for good.
    if (fault === "hang") await untilAborted(new Promise(() => {}), signal);
    else if (fault) throw fault;
  };
  const currentUser = { read: async () => storedProfile, write: async () => {} };
  const storage: AccountStorage<ChatShapes> = {
    currentUser: () => currentUser,
    async open() {
      await step("open");
      return { currentUser, close: () => calls.push("close") } as unknown as OpenedAccount<ChatShapes>;
    },
    // The count of flushes stands for the messages, so a result of 1 shows that the services were
    // flushed before storage was asked.
    unsentWork: async () => ({ messages: calls.filter((call) => call === "flush").length, drafts: 0 }),
    clear: async ({ uid }, { unsentWork }) =>
      void calls.push(`clear ${uid}${unsentWork ? " with work" : ""}`),
    clearLeftovers: async () => {},
    clearUnclaimed: async () => {},
    announceSignOut: () => calls.push("announce"),
    onSignedOutElsewhere: elsewhere.subscribe,
  };
  const sessions = createSessionManager<SessionCore, ChatShapes>({
    environment: "test",
    storage,
    reach,
    showsApps: true,
    auth: {
      ...identity,
      // The identity is set after the step, so a failed `prepare` leaves it at `restoring`.
      prepare: () => step("prepare").then(() => identity.set(signedIn("ada"))),
      async signOut(mayReturn?: boolean) {
        await step("signOut");
        if (mayReturn) calls.push("apps wait");
        identity.set({ kind: "signed-out" });
      },
      getToken: async () => "token",
      signInWithCustomToken: async () => {},
      dispose() {},
    },
    loadProfile: (_, signal) => step("profile", signal).then(() => ({ id: "profile", username: "name" })),
    async startServices({ core }) {
      await step("services");
      // A flush has to come while the session's signal is still live; one after the abort is noted
      // under another name and fails the comparison.
      const flush = async () => void calls.push(core.signal.aborted ? "flush too late" : "flush");
      const endedShares = () => ["contacts" as const];
      return {
        session: core,
        gate,
        flush,
        countUnsavedForms: () => 1,
        hasApps: () => true,
        endedShares,
        stop: () => step("stop"),
      };
    },
  });
  // Joins the text fields of each snapshot, so a start that is at the profile reads `starting
  // profile`. Sessions and flags are left out.
  const shown: string[] = [];
  sessions.subscribe(() =>
    shown.push(
      Object.values(sessions.getSnapshot())
        .filter((value) => typeof value === "string")
        .join(" "),
    ),
  );
  // The subscription comes before the start, so the first stage is caught as well.
  sessions.start();
  await settled();
  const session = () => {
    const snapshot = sessions.getSnapshot();
    if (snapshot.kind !== "ready") throw new Error(`The session is ${snapshot.kind}`);
    return snapshot.session;
  };
  /** What was asked and shown since the last look. */
  const since = async () => {
    await settled();
    return { calls: calls.splice(0), shown: shown.splice(0) };
  };
  return { sessions, ...sessions.actions, session, since, identity, gate, elsewhere, reconnects };
}

test("starts stage by stage, and keeps its session when the gate opens", async () => {
  const page = await startPage();
  expect(await page.since()).toEqual({
    calls: ["prepare", "profile", "open", "services"],
    shown: ["starting profile", "starting storage", "starting services", "ready onboarding"],
  });
  const session = page.session();
  page.gate.set("application");
  // A new object for the same sign-in, which must not restart anything.
  page.identity.set({ ...page.identity.getSnapshot() });
  expect(await page.since()).toEqual({ calls: [], shown: ["ready application"] });
  expect(page.session()).toBe(session);
});

test("with a stored profile it needs no network", async () => {
  // The network's profile never comes, so getting as far as a session shows that the stored one
  // was enough.
  const page = await startPage({ profile: "hang" }, { id: "stored", username: "name" });
  expect(page.session().account.profileId).toBe("stored");
});

test.each([
  ["secure-storage", { prepare: new CredentialError("persistence-unavailable") }],
  ["auth", { prepare: new CredentialError("unavailable") }],
  ["auth", { profile: new ApiStatusError(401) }],
  ["profile", { profile: new ApiStatusError(404) }],
  ["storage", { open: new ChatRecordsError("open", "blocked") }],
  ["outdated", { open: new ChatRecordsError("open", "outdated") }],
  ["services", { services: new Error("broken") }],
])("needs recovery for %s, from which a retry leads on", async (issue, faults) => {
  const page = await startPage(faults);
  expect(await page.sessions.resolve({ signal: NEVER_ABORTED })).toEqual({ kind: "recovery", issue });
  // Just a failure of the services comes after the storage was opened; the other faults leave
  // nothing to close.
  expect((await page.since()).calls.includes("close")).toBe(issue === "services");
  // Nobody knows the chats then, and a sign-out would delete what was entered in their apps.
  expect(await page.unsentWork()).toMatchObject({ hasApps: true });
  page.retry();
  await settled();
  expect(page.session().signal.aborted).toBe(false);
});

test("a first start without the network says so after the second try, and goes on by itself", async () => {
  const faults = { profile: new ApiTransportError("network") };
  // Kept aside, since the first try deletes it from `faults`.
  const { profile } = faults;
  const page = await startPage(faults);
  expect(page.sessions.getSnapshot().kind).toBe("starting");
  // Put back while the manager waits, so the second try, a second later, fails too.
  Object.assign(faults, { profile });
  await vi.advanceTimersByTimeAsync(1_000);
  expect(page.sessions.getSnapshot()).toEqual({ kind: "recovery", issue: "profile" });
  // No retry is called: the return of the connection alone starts the next try.
  page.reconnects.emit();
  await settled();
  expect(page.sessions.getSnapshot().kind).toBe("ready");
});

// Work that is kept gets flushed first, while work that is to be deleted isn't flushed at all. In
// both rows the account is closed before the host signs out, and storage is cleared last.
test.each([
  [true, ["stop", "close", "signOut", "announce", "clear ada with work"]],
  [false, ["flush", "stop", "close", "signOut", "apps wait", "clear ada"]],
])("signs out, deleting unsent work: %s", async (deleteUnsentWork, calls) => {
  const page = await startPage();
  const session = page.session();
  expect(await page.unsentWork()).toEqual({
    ...{ messages: 1, drafts: 1, hasApps: true },
    endedShares: ["contacts"],
  });
  // Drops the flush that `unsentWork` caused, so that a flush in the next look belongs to the
  // sign-out.
  await page.since();
  await page.signOut({ deleteUnsentWork });
  expect(await page.since()).toEqual({ calls, shown: ["stopping sign-out", "signed-out"] });
  await expect(session.credentials.getToken(NEVER_ABORTED)).rejects.toMatchObject({ name: "AbortError" });
});

test.each([
  ["sign-out", { signOut: new CredentialError("persistence-unavailable") }],
  ["teardown", { stop: new Error("broken") }],
])("a sign-out that fails with %s deletes nothing and is finished by a retry", async (issue, faults) => {
  const page = await startPage(faults);
  const done = vi.fn();
  // Not awaited, because the promise stays open until the retry has finished the sign-out.
  page.signOut({ deleteUnsentWork: true }).then(done);
  expect((await page.since()).calls).not.toContain("clear ada with work");
  expect(page.sessions.getSnapshot()).toEqual({ kind: "recovery", issue });
  expect(done).not.toHaveBeenCalled();
  page.retry();
  // Stopping and closing aren't repeated: the retry resumes with the host's sign-out and still
  // knows that the work is to go.
  expect((await page.since()).calls).toEqual(["signOut", "announce", "clear ada with work"]);
  expect(done).toHaveBeenCalled();
});

test.each([
  { next: { kind: "signed-out" } as const, shows: "signed-out" },
  { next: signedIn("bob"), shows: "ready" },
])("a sign-out that failed is dropped when the sign-in ends otherwise: $shows", async ({ next, shows }) => {
  const page = await startPage({ signOut: new CredentialError("unavailable") });
  page.signOut({ deleteUnsentWork: true });
  await page.since();
  page.identity.set(next);
  const { calls } = await page.since();
  // The failed sign-out was to delete the work. As the sign-in ends in another way, that wish
  // lapses and just the ordinary clearing follows.
  expect(calls.filter((call) => /^(?:clear|signOut|announce)/.test(call))).toEqual(["clear ada"]);
  expect(page.sessions.getSnapshot().kind).toBe(shows);
});

test("a sign-out interrupts a start, and neither a retry nor a second wish repeats it", async () => {
  // The start hangs before storage is opened, so neither `stop` nor `close` appears below.
  const page = await startPage({ profile: "hang" });
  await page.since();
  const first = page.signOut({ deleteUnsentWork: true });
  page.retry();
  await Promise.all([first, page.signOut({ deleteUnsentWork: true })]);
  expect(await page.since()).toEqual({
    calls: ["signOut", "announce", "clear ada with work"],
    shown: ["stopping sign-out", "signed-out"],
  });
});

type Page = Awaited<ReturnType<typeof startPage>>;

test.each([
  ["the service ends it", (page: Page) => page.identity.set({ kind: "signed-out" }), "clear ada"],
  ["somebody else comes", (page: Page) => page.identity.set(signedIn("bob")), "clear ada"],
  ["the person signs out", (page: Page) => page.signOut({ deleteUnsentWork: true }), "clear ada with work"],
])("an account is cleared when, as it makes way for its own next sign-in, %s", async (_, happen, cleared) => {
  const page = await startPage();
  // Fires while the running session makes way for the next sign-in, so `happen` comes in the
  // middle of the change.
  page.session().signal.addEventListener("abort", () => happen(page));
  page.identity.set(signedIn("ada"));
  expect((await page.since()).calls.filter((call) => call.startsWith("clear"))).toEqual([cleared]);
});

test("a sign-in that the service ended keeps the drafts and clears the rest", async () => {
  const page = await startPage();
  await page.since();
  page.identity.set({ kind: "signed-out" });
  expect(await page.since()).toEqual({
    calls: ["flush", "stop", "close", "clear ada"],
    shown: ["stopping sign-out", "signed-out"],
  });
  // Whoever then gives up what is kept, as with a sign-out everywhere, has the host hear of it.
  await page.signOut({ deleteUnsentWork: true });
  expect((await page.since()).calls).toEqual(["signOut"]);
});

test("an account that was deleted elsewhere leaves nothing, also where its drafts lie since an earlier run", async () => {
  const page = await startPage();
  await page.since();
  page.identity.set({ kind: "signed-out", deletedUid: "ada" });
  // The first clearing belongs to the ordinary end and spares the work; the second follows from
  // `deletedUid` and takes it too.
  expect((await page.since()).calls).toEqual(["flush", "stop", "close", "clear ada", "clear ada with work"]);
  expect(page.sessions.getSnapshot()).toEqual({ kind: "signed-out", forGood: true });

  // No account is opened in this run, so the uid alone must be enough to clear what is stored.
  const next = await startPage({ prepare: new CredentialError("unavailable") });
  next.identity.set({ kind: "signed-out", deletedUid: "ada" });
  expect((await next.since()).calls).toEqual(["prepare", "clear ada with work"]);
});

test("a sign-in that another page ended isn't taken up again, but the next one is", async () => {
  const page = await startPage();
  page.elsewhere.emit({ uid: "ada" });
  // The same generation again, an echo of the sign-in that has ended. The fresh one below is
  // accepted.
  page.identity.set({ ...page.identity.getSnapshot() });
  await settled();
  expect(page.sessions.getSnapshot().kind).toBe("signed-out");
  page.identity.set(signedIn("ada"));
  await settled();
  expect(page.sessions.getSnapshot().kind).toBe("ready");
});

test.each([{}, { profile: "hang" as const }])(
  "another identity takes over, also during a start: %o",
  async (faults) => {
    const page = await startPage(faults);
    await page.since();
    page.identity.set(signedIn("bob"));
    const { calls, shown } = await page.since();
    // Looks at the end of the list, as the steps before it depend on whether a session was running
    // or still starting.
    expect(calls.slice(-4)).toEqual(["clear ada", "profile", "open", "services"]);
    expect(shown[0]).toBe("stopping identity-changed");
    expect(page.session().account.auth.uid).toBe("bob");
  },
);
