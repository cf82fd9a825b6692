import { createHash, randomUUID } from "node:crypto";
import { beforeEach, expect, test, vi } from "vitest";
import type { AuthSnapshot } from "@/packages/desktop-contract/shared-records";
import { configureLogging } from "@/packages/log/logger";
import { forgetWebData } from "@/src/main/account/forget-web-data";
import { createWindowStatus } from "@/src/main/icons/window-status";
import { createCurrentAccount } from "./current-account";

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
beforeEach(() => {
  done.length = 0;
});

const signedIn = (uid: string): AuthSnapshot => ({
  kind: "authenticated",
  binding: { identity: { uid, projectId: "vesk", tenantId: null }, generation: randomUUID() },
});
const note = (step: string) => () => void done.push(step);
const mainWindow = { window: () => undefined, onPageEnded: () => {} };
const BACKEND = "https://API.vesk.example";

test.each([
  ["the first account reopens its widgets, once", false, ["ada", "ada"], ["restore"]],
  ["coming back after a sign-out does nothing more", false, ["ada", "", "ada"], ["restore", "forget"]],
  ["another account ends the first", false, ["ada", "grace", "grace"], ["restore", "forget"]],
  ["a signed-out start reopens nothing", false, ["", "ada"], ["forget"]],
  ["another backend's widgets stay closed", true, ["ada"], []],
])("%s", (_name, switched, people, expected) => {
  const scope = createCurrentAccount(BACKEND);
  // The start has all forgotten that is left of the other backend's account.
  if (switched) scope.end();
  scope.onEnding(note("forget"));
  scope.onResumed(note("restore"));
  scope.follow({ kind: "restoring" });
  for (const uid of people) scope.follow(uid ? signedIn(uid) : { kind: "signed-out" });
  expect(done.filter((step) => !step.startsWith("persist:"))).toEqual(expected);
});

test("it is the ended account's web sessions that are erased, and what the browser has cached", () => {
  const scope = createCurrentAccount(BACKEND);
  forgetWebData({ account: scope, mainWindow });
  scope.follow(signedIn("ada"));
  scope.follow(signedIn("grace"));
  const owner = createHash("sha256").update("ada").digest("hex");
  const previews = ["notion", "google"].map((family) => `persist:vesk-${family}-${owner}`);
  expect(done).toEqual([...previews.flatMap((name) => [name, `${name}:cache`]), "persist:cache"]);
});

test("a failure holds up nothing, and the badge waits for the runtime", async () => {
  const write = vi.fn();
  configureLogging({ sinks: [{ write }], minimumLevel: "error" });
  const account = createCurrentAccount(BACKEND);
  account.onEnding(() => {
    throw new Error("already gone");
  });
  account.onEnding(() => Promise.reject(new Error("busy")), "Could not forget the apps' storage");
  createWindowStatus({ account, mainWindow, pictures: "tray" });
  account.onEnding(note("capture"));
  account.end();
  expect(done).toEqual(["capture"]);
  await expect.poll(() => write.mock.lastCall?.[0].message).toBe("Could not forget the apps' storage");
});

test("the gate owns only who is signed in now, under the key that extensions know", () => {
  const gate = createCurrentAccount(BACKEND);
  const state = () => [gate.settled, gate.owns("ada"), gate.owns("grace"), gate.key];
  expect(state()).toEqual([false, false, false, undefined]);

  gate.follow(signedIn("ada"));
  const digest = createHash("sha256")
    .update('["https://api.vesk.example/","vesk",null,"ada"]')
    .digest("base64url");
  expect(state()).toEqual([true, true, false, digest.slice(0, 22)]);

  gate.follow({ kind: "signed-out" });
  expect(state()).toEqual([true, false, false, undefined]);
});
