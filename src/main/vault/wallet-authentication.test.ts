/*
 * Drives createWalletAuthentication with a provider whose sheet is a promise that the test
 * settles. A run puts the sheet into `sheet` synchronously; the test then answers it, cancels it,
 * changes the account or takes the focus away, and awaits the result. `snapshot`, `sheet` and
 * `wallet` are shared by the tests and set anew before each one. The calls of `lock` tell whether
 * the vault was locked.
 */
import { randomUUID } from "node:crypto";
import { beforeEach, expect, test, vi } from "vitest";
import type { AuthBinding, AuthSnapshot } from "@/packages/desktop-contract/shared-records";
import { createWalletAuthentication, type PasskeyProvider } from "./wallet-authentication";

const ADA: AuthBinding = {
  identity: { uid: "ada", projectId: "vesk", tenantId: null },
  generation: randomUUID(),
};
/**
 * The same person after another sign-in: only the generation differs, and that is enough to make
 * it a different binding.
 */
const ADA_AGAIN = { ...ADA, generation: randomUUID() };
const ID = randomUUID();
const UNLOCK = { kind: "unlock", reason: "unlock your vault" } as const;
const PASSKEY = { challenge: "YWJj", rpId: "vesk.example", allowCredentials: [] } as const;

const UNLOCKED = { kind: "unlocked" };
const failed = (reason: string) => ({ kind: "failed", reason });

const SIGNED_OUT: AuthSnapshot = { kind: "signed-out" };
const signedIn = (binding: AuthBinding): AuthSnapshot => ({ kind: "authenticated", binding });

let snapshot: AuthSnapshot;
/** The sheet that the platform shows. */
let sheet: Readonly<{ request: object; end(answer: string): void; fail(): void }> | undefined;

const provider: PasskeyProvider = {
  walletAuthentication: (request) =>
    new Promise((resolve, reject) => {
      // Assigned while `run` is still executing, since nothing is awaited before the provider is
      // called. Tests can therefore use the sheet without waiting.
      sheet = { request: JSON.parse(request), end: resolve, fail: () => reject(new Error("No sheet")) };
    }),
  // A sheet may have been confirmed right before it closes.
  cancelWalletAuthentication: () => sheet?.end(JSON.stringify(UNLOCKED)),
};

const lock = vi.fn();
/**
 * The snapshot is read through a function, so a wallet sees each later change of the variable.
 */
const create = (needs: Partial<Parameters<typeof createWalletAuthentication>[0]> = {}) =>
  createWalletAuthentication({ provider, getSnapshot: () => snapshot, onDeactivated: lock, ...needs });
let wallet = create();

beforeEach(() => {
  snapshot = signedIn(ADA);
  sheet = undefined;
  lock.mockClear();
  wallet = create();
});

function become(next: AuthSnapshot): void {
  // The snapshot has to change first, because follow compares the running sheet with what it reads
  // there.
  snapshot = next;
  wallet.follow();
}

const leave = () => wallet.applicationDeactivated();
const end = (answer: object) => sheet?.end(JSON.stringify(answer));

// The last number counts the locks. Leaving during a sheet locks nothing yet; the vault locks
// afterwards only if the sheet came to nothing and the same account is still signed in. That is
// why a denied dialog locks once, and a confirmed one or one whose account has gone does not.
test.each<[string, () => void, answer: object, locks: number]>([
  ["the person confirms", () => end(UNLOCKED), UNLOCKED, 0],
  ["the system denies it", () => end(failed("denied")), failed("denied"), 0],
  ["the answer is no JSON", () => sheet?.end("{"), failed("failed"), 0],
  ["the answer is another", () => end({ kind: "opened" }), failed("failed"), 0],
  ["there is no sheet", () => sheet?.fail(), failed("failed"), 0],
  ["the page cancels it", () => wallet.cancelRequest(ADA, ID), failed("cancelled"), 0],
  ["the account signs out", () => become(SIGNED_OUT), failed("cancelled"), 0],
  ["the account signs in anew", () => become(signedIn(ADA_AGAIN)), failed("cancelled"), 0],
  // The system's dialog takes the focus from the client.
  ["the person confirms in a dialog", () => [leave(), end(UNLOCKED)], UNLOCKED, 0],
  ["the person fails in a dialog", () => [leave(), end(failed("denied"))], failed("denied"), 1],
  ["the page cancels a dialog", () => [leave(), wallet.cancelRequest(ADA, ID)], failed("cancelled"), 1],
  ["the account goes during a dialog", () => [leave(), become(SIGNED_OUT)], failed("cancelled"), 0],
])("a sheet of an account when %s", async (_case, happen, answer, locks) => {
  const result = wallet.run(ADA, ID, UNLOCK);
  expect(sheet?.request).toEqual({ id: ID, ...UNLOCK });
  happen();
  expect(await result).toEqual(answer);
  expect(lock).toHaveBeenCalledTimes(locks);
});

test("only whoever asked for a sheet cancels it", async () => {
  const unlock = wallet.run(ADA, ID, UNLOCK);
  // None of these three matches the sheet: the first has another generation, the second another
  // id, and the third is for sign-ins, which have no binding.
  wallet.cancelRequest(ADA_AGAIN, ID);
  wallet.cancelRequest(ADA, randomUUID());
  wallet.cancelSignIn(ID);
  end(UNLOCKED);
  expect(await unlock).toEqual(UNLOCKED);

  become(SIGNED_OUT);
  const signIn = wallet.signIn(ID, PASSKEY, "this-device");
  expect(sheet?.request).toEqual({ id: ID, kind: "assert", options: PASSKEY, immediate: true });
  // The id matches, but a sheet without a binding can't be cancelled in the name of an account.
  wallet.cancelRequest(ADA, ID);
  end(failed("denied"));
  expect(await signIn).toEqual(failed("denied"));
});

test("a passkey signs nobody in who has signed in otherwise meanwhile, or cancelled", async () => {
  become(SIGNED_OUT);
  const overtaken = wallet.signIn(ID, PASSKEY, "any");
  // A sign-in's sheet is current only while nobody is signed in, so this change cancels it.
  become(signedIn(ADA));
  expect(await overtaken).toEqual(failed("cancelled"));

  become(SIGNED_OUT);
  const cancelled = wallet.signIn(ID, PASSKEY, "any");
  wallet.cancelSignIn(ID);
  expect(await cancelled).toEqual(failed("cancelled"));
});

test("one sheet shows at a time, and none for somebody else than is signed in", async () => {
  const first = wallet.run(ADA, ID, UNLOCK);
  expect(await wallet.run(ADA, randomUUID(), UNLOCK)).toEqual(failed("busy"));
  // Kept because the second run overwrites `sheet`.
  const firstSheet = sheet;
  // Cancelling frees the place at once, so the next run isn't busy although the first result is
  // still pending.
  wallet.cancel();
  const second = wallet.run(ADA, randomUUID(), UNLOCK);
  // Cancelling has already settled this promise, so the late text changes nothing.
  firstSheet?.end("late");
  end(UNLOCKED);
  // The first sheet answered "unlocked" as it closed, but it was no longer the running one by
  // then, so its result is replaced by "cancelled".
  expect(await Promise.all([first, second])).toEqual([failed("cancelled"), UNLOCKED]);

  expect(await wallet.run(ADA_AGAIN, ID, UNLOCK)).toEqual(failed("unavailable"));
  expect(await wallet.signIn(ID, PASSKEY, "any")).toEqual(failed("unavailable"));
  expect(await create({ provider: undefined }).run(ADA, ID, UNLOCK)).toEqual(failed("unavailable"));
});

test("without a sheet the vault locks as soon as the person leaves", () => {
  leave();
  expect(lock).toHaveBeenCalledOnce();
});

test.each<[string, isActive: boolean, answer: object, locks: number]>([
  ["brings the client back to the front", true, UNLOCKED, 0],
  ["leaves it in the background", false, failed("cancelled"), 1],
])("an unlock that %s", async (_case, isActive, answer, locks) => {
  wallet = create({ waitForUnlockFocus: async () => isActive });
  const result = wallet.run(ADA, ID, UNLOCK);
  end(UNLOCKED);
  expect(await result).toEqual(answer);
  // Nobody called `leave` here. An unlock that ends in the background marks its own sheet as left,
  // and that causes the one lock.
  expect(lock).toHaveBeenCalledTimes(locks);
});
