/*
 * Feeds snapshots to an account scope and reads from one list which holders and browser sessions
 * it touched, in order. The mocks add their entries as soon as they are called, so only the
 * failure's log entry needs waiting for.
 */
import { createHash, randomUUID } from "node:crypto";
import { beforeEach, expect, test, vi } from "vitest";
import type { AuthSnapshot } from "@/packages/desktop-contract/shared-records";
import { configureLogging } from "@/packages/log/logger";
import { createAccountScope } from "./account-scope";

const done = vi.hoisted((): string[] => []);
vi.mock("electron", () => ({
  session: {
    defaultSession: { clearCache: async () => done.push("persist:cache") },
    fromPartition: (name: string) => ({ clearStorageData: async () => done.push(name) }),
  },
}));
beforeEach(() => {
  done.length = 0;
});

/**
 * Each snapshot has a new generation. The scope compares the uid alone, so the same person again
 * isn't another account.
 */
const signedIn = (uid: string): AuthSnapshot => ({
  kind: "authenticated",
  binding: { identity: { uid, projectId: "vesk", tenantId: null }, generation: randomUUID() },
});
const note = (step: string) => () => void done.push(step);
const appWindows = { closeAll: note("forget"), restore: note("restore") };

// In the second row the sign-out leaves lastUid and widgetsRestored set, so the return neither
// restores nor forgets.
test.each([
  ["the first account reopens its widgets, once", false, ["ada", "ada"], ["restore"]],
  ["coming back after a sign-out does nothing more", false, ["ada", "", "ada"], ["restore", "forget"]],
  ["another account ends the first", false, ["ada", "grace", "grace"], ["restore", "forget"]],
  ["a signed-out start reopens nothing", false, ["", "ada"], ["forget"]],
  ["another backend's widgets stay closed", true, ["ada"], []],
])("%s", (_name, switched, people, expected) => {
  const scope = createAccountScope({ switched, isReady: () => true, appWindows });
  scope.follow({ kind: "restoring" });
  for (const uid of people) scope.follow(uid ? signedIn(uid) : { kind: "signed-out" });
  expect(done.filter((step) => !step.startsWith("persist:"))).toEqual(expected);
});

test("it is the ended account's web sessions that are erased, and what the browser has cached", () => {
  const scope = createAccountScope({ switched: false, isReady: () => true });
  scope.follow(signedIn("ada"));
  scope.follow(signedIn("grace"));
  // The scope moves lastUid to the new account only after forget has run, so the hash is the first
  // account's.
  const owner = createHash("sha256").update("ada").digest("hex");
  expect(done).toEqual([`persist:vesk-notion-${owner}`, `persist:vesk-google-${owner}`, "persist:cache"]);
});

test("a failure in the background holds up nothing, and the badge waits for the runtime", async () => {
  const write = vi.fn();
  configureLogging({ sinks: [{ write }], minimumLevel: "error" });
  createAccountScope({
    switched: false,
    // This also skips the browser's cache, and with no account followed yet there are no web
    // sessions to erase, so capture is the only entry.
    isReady: () => false,
    appViews: { forget: () => Promise.reject(new Error("busy")) },
    setBadge: note("badge"),
    capture: { close: note("capture") },
  }).forget();
  expect(done).toEqual(["capture"]);
  await expect.poll(() => write.mock.lastCall?.[0].message).toBe("Could not forget the apps' storage");
});
