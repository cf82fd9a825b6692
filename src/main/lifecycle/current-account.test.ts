/*
 * Plays short histories of sign-ins and sign-outs against the current account and compares what
 * its listeners heard, in order. `step` turns a word of a history into calls, and the listeners
 * and the mocked sessions all add to the one list `done`. The owner file lies in a folder that
 * lasts for one test, so calling `startRun` again within a test plays the next start of the client
 * on what the last one left.
 */
import { createHash, randomUUID } from "node:crypto";
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { AuthSnapshot } from "@/packages/desktop-contract/shared-records";
import { configureLogging } from "@/packages/log/logger";
import { forgetWebData } from "@/src/main/account/forget-web-data";
import { createWindowStatus } from "@/src/main/icons/window-status";
import { createCurrentAccount } from "./current-account";

/**
 * The mocks and the listeners hold on to this very array, so it is emptied through its length and
 * never replaced.
 */
const done = vi.hoisted((): string[] => []);
vi.mock("electron", () => ({
  app: { isReady: () => false, setBadgeCount: () => done.push("badge") },
  session: {
    defaultSession: { clearCache: async () => done.push("persist:cache") },
    fromPartition: (name: string) => ({
      clearStorageData: async () => done.push(name),
      clearCache: async () => done.push(`${name}:cache`),
    }),
  },
}));
let folder: string;
beforeEach(() => {
  done.length = 0;
  folder = mkdtempSync(join(tmpdir(), "vesk-account-"));
});
afterEach(() => rmSync(folder, { recursive: true }));

/**
 * The generation is new each time, so signing in twice as "ada" gives two different snapshots.
 * Only the uid decides whether it is the same account.
 */
const signedIn = (uid: string): AuthSnapshot => ({
  kind: "authenticated",
  binding: { identity: { uid, projectId: "vesk", tenantId: null }, generation: randomUUID() },
});
const note = (step: string) => () => void done.push(step);
const mainWindow = { window: () => undefined, onPageEnded: () => {} };
/**
 * The capitals in the host are deliberate input: the account's key has to come out the same as for
 * the lower-case address.
 */
const startRun = () => createCurrentAccount("https://API.vesk.example", join(folder, "owner.json"));

/** Somebody signs in, fails to sign out, or is gone: by their own wish, or since their credential is. */
function step(account: ReturnType<typeof startRun>, name: string) {
  // Clears the owner before the sign-out below is followed. That alone sets "out" apart from
  // "gone", where the owner is still known and may return.
  if (name === "out") account.giveUp();
  // A sign-out that is taken back at once: the owner is restored, and no snapshot follows.
  if (name === "stays") return account.giveUp()();
  // With this uid the sign-out is final, although nobody has given up and the owner is still
  // known.
  const deletedUid = name === "deleted" ? "ada" : undefined;
  account.follow(
    ["out", "gone", "deleted"].includes(name) ? { kind: "signed-out", deletedUid } : signedIn(name),
  );
}

// Coming back restores only while `canResume` holds. It is true at the start, used up by the first
// sign-in, and set anew by each ending to whether the person may return. In "ada gone grace", the
// "gone" sets it to true, but grace is another uid, so a second ending clears it before she is let
// in, and nothing is restored.
test.each([
  ["the first account reopens its widgets, once", false, ["ada", "ada"], ["restore"]],
  ["coming back after a sign-out does nothing more", false, ["ada", "out", "ada"], ["restore", "forget"]],
  [
    "whoever hasn't signed out finds them again",
    false,
    ["ada", "gone", "ada"],
    ["restore", "forget", "restore"],
  ],
  ["but nobody else does", false, ["ada", "gone", "grace"], ["restore", "forget", "forget"]],
  ["another account ends the first", false, ["ada", "grace", "grace"], ["restore", "forget"]],
  ["a signed-out start reopens nothing", false, ["gone", "ada"], ["forget"]],
  ["another backend's widgets stay closed", true, ["ada"], []],
])("%s", (_name, switched, people, expected) => {
  // The listeners are added after `end()`, so its own forgetting doesn't show in the list, only
  // its effect: nothing can resume.
  const scope = startRun();
  // The start has all forgotten that is left of the other backend's account.
  if (switched) scope.end();
  scope.onEnding(note("forget"));
  scope.onResumed(note("restore"));
  // Has no uid and isn't a sign-out, so it must neither end anything nor use up the one restore.
  scope.follow({ kind: "restoring" });
  for (const each of people) step(scope, each);
  expect(done.filter((step) => !step.startsWith("persist:"))).toEqual(expected);
});

// Each string is one run, and its words are the steps. With "ada gone" and then "gone grace", the
// second run reads ada from the file: "gone" lets her things wait again, and grace, being somebody
// else, makes them go. Without a known owner, as in the last row, the first sign-out is already
// final.
test.each([
  ["the service ended their sign-in, and they are back", ["ada gone ada"], "waits"],
  ["the same over a quit, until they sign out", ["ada gone", "gone ada", "ada out"], "waits waits goes"],
  ["it ended, or couldn't be opened, after a quit", ["ada", "gone ada"], "waits"],
  ["somebody else comes", ["ada gone grace"], "waits goes"],
  ["somebody else comes after a quit", ["ada gone", "gone grace"], "waits waits goes"],
  ["the run ended as somebody else came", ["ada gone", "grace"], "waits goes"],
  ["it ended just before a sign-out everywhere did", ["ada gone out", "gone"], "waits goes goes"],
  ["a sign-out where the keychain refused", ["ada", "out"], "goes"],
  ["a sign-out failed, and then the service ended their sign-in", ["ada stays gone", "gone"], "waits waits"],
  ["the account is deleted", ["ada", "deleted"], "goes"],
  ["an earlier version left it, and nobody knows whose it is", ["gone grace"], "goes"],
])("what only lies here waits for whoever hasn't signed out: %s", (_name, runs, expected) => {
  for (const steps of runs) {
    // Nothing is awaited between the runs, so the owner has to be in the file as soon as a step
    // returns.
    const account = startRun();
    account.onEnding((_uid, mayReturn) => done.push(mayReturn ? "waits" : "goes"));
    for (const each of steps.split(" ")) step(account, each);
  }
  expect(done.join(" ")).toBe(expected);
});

test("it is the ended account's web sessions that are erased, and what the browser has cached", () => {
  const scope = startRun();
  forgetWebData({ account: scope, mainWindow });
  scope.follow(signedIn("ada"));
  scope.follow(signedIn("grace"));
  // The sessions carry the hash of ada's uid, not grace's: the ending is told while the old uid is
  // still the last one known.
  const owner = createHash("sha256").update("ada").digest("hex");
  const previews = ["notion", "google"].map((family) => `persist:vesk-${family}-${owner}`);
  expect(done).toEqual([...previews.flatMap((name) => [name, `${name}:cache`]), "persist:cache"]);
});

test("a failure holds up nothing, and the badge waits for the runtime", async () => {
  const write = vi.fn();
  configureLogging({ sinks: [{ write }], minimumLevel: "error" });
  const account = startRun();
  // One listener throws and the next rejects. Both come before "capture", which has to run all the
  // same.
  account.onEnding(() => {
    throw new Error("already gone");
  });
  account.onEnding(() => Promise.reject(new Error("busy")), "Could not forget the apps' storage");
  createWindowStatus({ account, mainWindow, pictures: "tray" });
  account.onEnding(note("capture"));
  account.end();
  // The window status listens too, but the mocked runtime isn't ready, so no "badge" is noted.
  expect(done).toEqual(["capture"]);
  // The rejection is caught only after an await, so its message arrives later than `end()`
  // returns.
  await expect.poll(() => write.mock.lastCall?.[0].message).toBe("Could not forget the apps' storage");
});

test("the gate owns only who is signed in now, under the key that extensions know", () => {
  const gate = startRun();
  const state = () => [gate.settled, gate.owns("ada"), gate.owns("grace"), gate.key];
  expect(state()).toEqual([false, false, false, undefined]);

  gate.follow(signedIn("ada"));
  // Spelled out by hand, to pin what the key is made of: the address as `URL` normalizes it, in
  // lower case and with a slash at its end, then project, tenant and uid in this order. A change
  // to any of it would give the same account another key.
  const digest = createHash("sha256")
    .update('["https://api.vesk.example/","vesk",null,"ada"]')
    .digest("base64url");
  expect(state()).toEqual([true, true, false, digest.slice(0, 22)]);

  // Still settled afterwards: that nobody is signed in is an answer too.
  gate.follow({ kind: "signed-out" });
  expect(state()).toEqual([true, false, false, undefined]);
});
