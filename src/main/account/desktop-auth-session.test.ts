/*
 * Drives the session through sign-in, restore, renewal and sign-out against an in-memory identity
 * service and store, on a clock that moves only when a test sets it. `setUp` ties these to one
 * `world`, from which the store and the clocks read and into which each published change is
 * written, so tests judge the session by `world.stored`, `world.published` and the tokens it
 * gives. Races are staged with `hold`, which keeps an answer back until the test has put another
 * call in its way.
 */
import { expect, test, vi } from "vitest";
import type { AuthBinding } from "@/packages/desktop-contract/shared-records";
import { CredentialStoreError, type StoredCredential } from "./credential-store";
import { createDesktopAuthSession } from "./desktop-auth-session";
import { FirebaseRestError, type IssuedTokens } from "./firebase-rest";

const HOUR_MS = 3_600_000;
/**
 * A default answer carries this same refresh token, so a renewal with it finds nothing rotated and
 * leaves the store unwritten.
 */
const STORED = { uid: "ada", projectId: "vesk", refreshToken: "stored" };
const REJECTED = { failure: "credentials-rejected" };

function setUp(stored?: StoredCredential) {
  // Uptime is `time - bootedAt`. Raising `time` alone lets real time pass on both clocks; shifting
  // both fields by the same amount sets the wall clock while uptime stands still.
  const world = { stored, time: 0, bootedAt: 0, published: [] as string[] };
  const issue = (changes: Partial<IssuedTokens> = {}): IssuedTokens => ({
    uid: "ada",
    idToken: `renewed at ${world.time}`,
    refreshToken: "stored",
    expiresAt: world.time + HOUR_MS,
    ...changes,
  });
  // The custom token doubles as the uid, so signing in with "grace" makes grace the current
  // person.
  const rest = {
    exchangeCustomToken: vi.fn(async (uid: string) => issue({ uid, idToken: `first of ${uid}` })),
    refresh: vi.fn(async () => issue()),
  };
  const store = {
    read: vi.fn(async () => world.stored),
    write: vi.fn(async (credential: StoredCredential) => {
      world.stored = credential;
    }),
    clear: vi.fn(async () => {
      world.stored = undefined;
    }),
  };
  const session = createDesktopAuthSession({
    rest,
    store,
    projectId: "vesk",
    now: () => world.time,
    uptime: () => world.time - world.bootedAt,
    // One word is kept for each change: the uid, the snapshot's kind, or "ended" when the service
    // and not the person closed the sign-in.
    onChange(snapshot, wasEnded) {
      const person = snapshot.kind === "authenticated" ? snapshot.binding.identity.uid : snapshot.kind;
      world.published.push(wasEnded ? "ended" : person);
    },
  });
  // The first call restores from the store; later ones return the current snapshot. Neither needs
  // an answer from `rest`, so this works while a refresh is held.
  async function binding(): Promise<AuthBinding> {
    const snapshot = await session.prepare();
    if (snapshot.kind !== "authenticated") throw new Error("Nobody is signed in");
    return snapshot.binding;
  }
  /** Keeps the next answer of a call on the wire. */
  function hold(call: keyof typeof rest) {
    // The Promise constructor runs its callback at once, so the real resolver has replaced this
    // placeholder before `hold` returns.
    let settle: (answer: IssuedTokens | Promise<never>) => void = () => {};
    rest[call].mockReturnValueOnce(new Promise((resolve) => (settle = resolve)));
    return {
      answer: (changes?: Partial<IssuedTokens>) => settle(issue(changes)),
      // Resolving with a rejected promise makes the held one reject. It is created only now, so no
      // rejection lies unhandled before.
      reject: () => settle(Promise.reject(new FirebaseRestError("credentials-rejected"))),
    };
  }
  return { world, rest, store, session, binding, hold, issue };
}

test("a sign-in is stored, and its token serves until a minute before it ends", async () => {
  const { world, rest, store, session, binding } = setUp();
  // The snapshot also has `deletedUid: undefined`, which `toEqual` ignores.
  expect(await session.prepare()).toEqual({ kind: "signed-out" });
  await session.signInWithCustomToken("ada");
  expect(world.stored).toEqual(STORED);
  const own = await binding();

  rest.refresh.mockRejectedValueOnce(new FirebaseRestError("network-unavailable"));
  // Of the hour, 60_001 ms are left, just over the margin, so the old token is returned. The last
  // check is over three minutes old, though, so a renewal starts in the background and takes the
  // network failure.
  world.time = HOUR_MS - 60_001;
  expect(await session.getToken(own)).toBe("first of ada");
  // Lets that failed renewal settle. Otherwise the next calls would join it and fail with it.
  await new Promise(setImmediate);
  // Now exactly 60_000 ms are left, which counts as too few: both callers must wait, and they
  // share one renewal.
  world.time += 1;
  const renewed = `renewed at ${world.time}`;
  expect(await Promise.all([session.getToken(own), session.getToken(own)])).toEqual([renewed, renewed]);
  expect(await session.getToken(own)).toBe(renewed);
  expect(rest.refresh).toHaveBeenCalledTimes(2);
  expect(store.write).toHaveBeenCalledOnce();
  expect(world.published).toEqual(["signed-out", "ada"]);
});

test("an account that was signed out elsewhere is so here within minutes", async () => {
  const { world, rest, session, binding } = setUp();
  await session.signInWithCustomToken("ada");
  const own = await binding();
  rest.refresh.mockRejectedValue(new FirebaseRestError("credentials-rejected"));
  // Exactly 180_000 ms since the sign-in is not yet past the limit; one more millisecond starts
  // the check, whose outcome only the next caller would feel.
  world.time = 180_000;
  await session.getToken(own);
  expect(rest.refresh).not.toHaveBeenCalled();
  world.time += 1;
  expect(await session.getToken(own)).toBe("first of ada");
  await expect.poll(() => world.published).toEqual(["ada", "ended"]);
});

test("a token is renewed once the service refuses it or the clock was set, and tells the service's time", async () => {
  const { world, rest, session, binding } = setUp(STORED);
  const own = await binding();
  expect(session.serviceTime()).toBeNull();
  rest.refresh.mockImplementation(async () => ({
    uid: "ada",
    idToken: `token ${rest.refresh.mock.calls.length}`,
    refreshToken: "stored",
    expiresAt: world.time + HOUR_MS,
    servedAt: 5_000,
  }));
  expect(await session.getToken(own)).toBe("token 1");
  // The first call replaces "token 1". The second names a token that is no longer current, so it
  // gets the successor without another renewal.
  expect([await session.getToken(own, "token 1"), await session.getToken(own, "token 1")]).toEqual([
    "token 2",
    "token 2",
  ]);
  // Where the service refuses every token, whoever asks every other second mustn't have each renewed.
  expect(await session.getToken(own, "token 2")).toBe("token 2");
  world.time += 1_000;
  // The service said 5_000 at uptime 0, and uptime is now 1_000.
  expect(session.serviceTime()).toBe(6_000);
  // Sets the wall clock back two hours. Service time is counted by uptime and stays at 6_000, but
  // the shift makes the session renew early.
  world.time -= 2 * HOUR_MS;
  world.bootedAt -= 2 * HOUR_MS;
  expect(session.serviceTime()).toBe(6_000);
  // An identity service that hangs mustn't hold up a token that may be good.
  expect(await session.getToken(own)).toBe("token 2");
  await expect.poll(() => session.getToken(own)).toBe("token 3");
  // Uptime is now 11_000 and the last replacement was at 0, so the ten seconds are over and a
  // refusal counts again.
  world.time += 10_000;
  expect(await session.getToken(own, "token 3")).toBe("token 4");
});

test("a start doesn't wait for the network, and the first page joins the renewal", async () => {
  const { world, rest, session, binding, hold } = setUp(STORED);
  const refresh = hold("refresh");
  const ahead = session.renewAhead();
  const token = session.getToken(await binding());
  refresh.answer({ idToken: "fresh", refreshToken: "rotated" });
  // The store is read after the token has arrived, which shows that a rotated refresh token is
  // saved before anyone gets the ID token.
  expect([await token, world.stored?.refreshToken]).toEqual(["fresh", "rotated"]);
  await ahead;
  expect(rest.refresh).toHaveBeenCalledOnce();
});

test("being offline signs nobody out, and the next request tries again", async () => {
  const { world, rest, session, binding } = setUp(STORED);
  rest.refresh.mockRejectedValueOnce(new FirebaseRestError("network-unavailable"));
  await expect(session.getToken(await binding())).rejects.toMatchObject({ failure: "network-unavailable" });
  // A failed renewal is dropped as it settles, so this call starts a new one.
  expect(await session.getToken(await binding())).toBe("renewed at 0");
  expect(world).toMatchObject({ stored: STORED, published: ["ada"] });
});

test.each(["is rejected", "answers for somebody else"])(
  "a renewal that %s signs the person out",
  async (kind) => {
    const { world, session, binding, hold } = setUp(STORED);
    const refresh = hold("refresh");
    const token = session.getToken(await binding());
    if (kind === "is rejected") refresh.reject();
    else refresh.answer({ uid: "grace" });
    await expect(token).rejects.toMatchObject(REJECTED);
    // No polling is needed: the credential is removed before the caller's rejection is passed on.
    expect(world).toMatchObject({ stored: undefined, published: ["ada", "ended"] });
  },
);

test("whoever hears that the account is gone tells whose it was", async () => {
  const { rest, session, binding } = setUp(STORED);
  rest.refresh.mockRejectedValueOnce(new FirebaseRestError("credentials-rejected", {}, true));
  await expect(session.getToken(await binding())).rejects.toMatchObject(REJECTED);
  expect(session.getSnapshot()).toEqual({ kind: "signed-out", deletedUid: "ada" });
});

test("another project's credential is removed without being sent anywhere", async () => {
  const { world, rest, session } = setUp({ ...STORED, projectId: "other" });
  // A foreign credential isn't restored, so there is nothing to renew. Removing it is left to
  // `prepare`.
  await session.renewAhead();
  expect(await session.prepare()).toEqual({ kind: "signed-out" });
  expect(world.stored).toBeUndefined();
  expect(rest.refresh).not.toHaveBeenCalled();
});

test("only the current binding gets a token, and another one signs nobody out", async () => {
  const { world, session, binding } = setUp(STORED);
  const earlier = await binding();
  // The same person signing in again gets a new generation, which alone makes the earlier binding
  // a stranger.
  await session.signInWithCustomToken("ada");
  const own = await binding();
  for (const stranger of [
    earlier,
    { ...own, identity: { ...own.identity, uid: "grace" } },
    { ...own, identity: { ...own.identity, projectId: "other" } },
  ]) {
    await expect(session.getToken(stranger)).rejects.toMatchObject(REJECTED);
  }
  expect(world.published).toEqual(["ada", "ada"]);
});

test("a renewal that a sign-out overtook writes nothing back", async () => {
  const { world, session, binding, hold } = setUp(STORED);
  const refresh = hold("refresh");
  const token = session.getToken(await binding());
  await session.signOut();
  refresh.answer({ refreshToken: "rotated" });
  // The renewal finds its generation gone, so it neither saves "rotated" nor publishes a second
  // ending.
  await expect(token).rejects.toMatchObject(REJECTED);
  expect(world).toMatchObject({ stored: undefined, published: ["ada", "signed-out"] });
});

test("whoever signs out gives up what lies here, once their turn has come and before the credential goes", async () => {
  const { world, session, hold } = setUp();
  const exchange = hold("exchangeCustomToken");
  const signIn = session.signInWithCustomToken("grace");
  // Queued behind the held sign-in. That it sees grace's credential proves both that it waited and
  // that the store wasn't cleared yet.
  const signOut = session.signOut(() => {
    world.published.push(`${world.stored?.uid} gives up`);
    return () => world.published.push("taken back");
  });
  exchange.answer({ uid: "grace" });
  await Promise.all([signIn, signOut]);
  expect(world).toMatchObject({
    stored: undefined,
    published: ["grace", "grace gives up", "signed-out"],
  });
});

test("the old credential's rejection doesn't end a sign-in that is under way", async () => {
  const { world, session, binding, hold } = setUp(STORED);
  const [refresh, exchange] = [hold("refresh"), hold("exchangeCustomToken")];
  const token = session.getToken(await binding());
  const signIn = session.signInWithCustomToken("grace");
  refresh.reject();
  // Gives the rejection time to queue its removal behind the sign-in. When its turn comes, grace's
  // generation is live and the removal is skipped.
  await new Promise(setImmediate);
  exchange.answer({ uid: "grace" });
  await Promise.all([signIn, expect(token).rejects.toMatchObject(REJECTED)]);
  expect(world).toMatchObject({ stored: { uid: "grace" }, published: ["ada", "grace"] });
});

test("a new sign-in doesn't join the old credential's renewal", async () => {
  const { world, rest, session, binding, hold, issue } = setUp(STORED);
  // Never answered, so joining this renewal would hang the test.
  hold("refresh");
  void session.getToken(await binding());
  await session.signInWithCustomToken("grace");
  world.time = HOUR_MS;
  rest.refresh.mockResolvedValueOnce(issue({ uid: "grace", idToken: "hers" }));
  expect(await session.getToken(await binding())).toBe("hers");
});

test("when the file can't be removed the person stays signed in, with a credential that works", async () => {
  const { world, store, session, binding } = setUp(STORED);
  const own = await binding();
  // The store is cleared before anything in memory changes, so this failure leaves the credential
  // live and nothing published.
  store.clear.mockRejectedValueOnce(new CredentialStoreError());
  const takeBack = vi.fn();
  await expect(session.signOut(() => takeBack)).rejects.toBeInstanceOf(CredentialStoreError);
  expect(takeBack).toHaveBeenCalledOnce();
  expect(await session.getToken(own)).toBe("renewed at 0");

  await session.signOut();
  expect(world.published).toEqual(["ada", "signed-out"]);
  await expect(session.getToken(own)).rejects.toMatchObject(REJECTED);
});

test("a store that fails leaves the state as it was, and the next try succeeds", async () => {
  const { world, store, session, binding } = setUp(STORED);
  store.read.mockRejectedValueOnce(new CredentialStoreError());
  // The snapshot is still "restoring" after the failed read, so the next `binding()` reads the
  // store again.
  await expect(session.prepare()).rejects.toBeInstanceOf(CredentialStoreError);
  const own = await binding();

  store.write.mockRejectedValueOnce(new CredentialStoreError());
  // Saving comes before publishing, so grace never becomes current and ada's binding still gets a
  // token.
  await expect(session.signInWithCustomToken("grace")).rejects.toBeInstanceOf(CredentialStoreError);
  expect(await session.getToken(own)).toBe("renewed at 0");
  expect(world.published).toEqual(["ada"]);
});
