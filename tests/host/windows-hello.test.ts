import { once } from "node:events";
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { verifyAuthenticationResponse, verifyRegistrationResponse } from "@simplewebauthn/server";
import { beforeEach, expect, onTestFinished, test } from "vitest";
import type { WalletOperation } from "@/packages/desktop-contract/wallet";
import { configureLogging, consoleSink } from "@/packages/log/logger";
import { loadWindowsHello } from "@/src/main/wallet/windows-hello/load-windows-hello";
import { createAuthenticator } from "@/stand-ins/desktop/authenticator";
import type { SheetAnswer } from "@/stand-ins/desktop/system-sheet";
import { loadForeignFunctions } from "@/stand-ins/desktop/windows-libraries/foreign-functions";
import { createWindowsLibraries } from "@/stand-ins/desktop/windows-libraries/windows-libraries";

const rpId = "vesk.example";
const challenge = "Y2hhbGxlbmdl";
const expected = { expectedChallenge: challenge, expectedOrigin: `https://${rpId}`, expectedRPID: rpId };

const register = (excluded: readonly string[] = []): WalletOperation => ({
  kind: "register",
  options: {
    challenge,
    rp: { id: rpId, name: "Vesk" },
    user: { id: "dXNlcg", name: "Ada", displayName: "Ada Lovelace" },
    excludeCredentials: descriptors(excluded),
  },
});
const assert = (allowed: readonly string[] = [], scope?: "this-device"): WalletOperation => ({
  kind: "assert",
  options: { challenge, rpId, allowCredentials: descriptors(allowed) },
  ...(scope && { immediate: true }),
});
const UNLOCK: WalletOperation = { kind: "unlock", reason: "open the vault" };
const descriptors = (ids: readonly string[]) => ids.map((id) => ({ id, type: "public-key" as const }));
const failed = (reason: string) => ({ kind: "failed", reason });
const UNKNOWN = "dW5rbm93bg";

let folder: string;
let logged: string[];
beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), "vesk-hello-"));
  logged = [];
  configureLogging({ sinks: [{ write: ({ message }) => logged.push(message) }], minimumLevel: "info" });
  return async () => {
    configureLogging({ sinks: [consoleSink], minimumLevel: "debug" });
    await rm(folder, { recursive: true });
  };
});

test("a service trusts a passkey that was made here and what it signs", async () => {
  const { ask, dialogs } = startHello();
  const { credential } = await ask(register());
  const response = { ...credential, clientExtensionResults: {} };
  const { registrationInfo } = await verifyRegistrationResponse({ ...expected, response });
  if (!registrationInfo) throw new Error("The service refused the passkey");

  for (const operation of [assert([UNKNOWN, credential.id]), assert(), assert([], "this-device")]) {
    const asserted = await ask(operation);
    expect(asserted.credential.response.userHandle).toBe("dXNlcg");
    const { verified } = await verifyAuthenticationResponse({
      ...expected,
      credential: registrationInfo.credential,
      response: { ...asserted.credential, clientExtensionResults: {} },
    });
    expect(verified).toBe(true);
  }
  expect(dialogs).toHaveLength(4);
  expect(logged).toEqual([]);

  expect(await ask(register([credential.id]))).toEqual(failed("failed"));
  expect(logged).toEqual(["Windows Hello refused a passkey request"]);
});

test("a sign-in that is limited to this computer asks only for a passkey that it holds", async () => {
  const { ask, dialogs } = startHello();
  expect(await ask(assert([], "this-device"))).toEqual(failed("cancelled"));
  await ask(register());
  expect(await ask(assert([UNKNOWN], "this-device"))).toEqual(failed("cancelled"));
  expect(dialogs).toHaveLength(1);
  // A system that can't tell what it holds.
  const older = startHello({ apiVersion: 3 });
  expect(await older.ask(assert([], "this-device"))).toEqual(failed("cancelled"));
  expect(await older.ask(assert())).toMatchObject({ kind: "asserted" });
});

test("one dialog shows at a time, until the person or the client closes it", async () => {
  const dismissed = startHello({ answer: "cancel" });
  expect(await dismissed.ask(register())).toEqual(failed("cancelled"));

  const { ask, authenticator } = startHello({ answer: undefined });
  for (const operation of [register(), assert(), UNLOCK]) {
    const result = ask(operation);
    expect(await ask(operation, "second")).toEqual(failed("busy"));
    authenticator.cancelWalletAuthentication("second");
    authenticator.cancelWalletAuthentication("first");
    expect(await result).toEqual(failed("cancelled"));
  }
  expect(logged).toEqual([]);
});

test.each([
  ["confirm", { kind: "unlocked" }],
  ["cancel", failed("cancelled")],
  ["deny", failed("denied")],
] as const)("after “%s” the vault hears %o", async (answer, result) => {
  expect(await startHello({ answer }).ask(UNLOCK)).toEqual(result);
});

test("a system that fails is heard as a failure, and serves the next request", async () => {
  const { ask } = startHello({ answer: new Error("The reader is broken") });
  for (const operation of [register(), assert(), UNLOCK]) {
    expect(await ask(operation)).toEqual(failed("failed"));
  }
  expect(logged).toEqual(Array(3).fill("Windows Hello failed"));
});

test("a forgotten passkey goes only where no other server can know it", async () => {
  const hello = startHello();
  const { credential } = await hello.ask(register());
  startHello({ deletesForgotten: false }).authenticator.forgetPasskey(credential.id);
  expect(logged).toEqual(["Kept a passkey another server does not know"]);
  expect(await hello.ask(assert([credential.id], "this-device"))).toMatchObject({ kind: "asserted" });

  hello.authenticator.forgetPasskey(UNKNOWN);
  hello.authenticator.forgetPasskey(credential.id);
  await expect.poll(() => hello.passkeys()).toEqual([]);
  expect(logged).toHaveLength(1);
});

test("what can't be done is answered without a dialog", async () => {
  const { ask, dialogs } = startHello();
  const copy = { title: "Import", description: "Import", action: "Import", cancel: "Cancel" };
  expect(await ask({ kind: "import-chrome", copy })).toEqual(failed("unavailable"));
  expect(await ask({ kind: "unlock", reason: "" })).toEqual(failed("failed"));
  expect(await startHello({ window: undefined }).ask(assert())).toEqual(failed("unavailable"));
  expect(dialogs).toEqual([]);
});

test("a run without Windows Hello knows why", () => {
  const load = (platform: NodeJS.Platform, release: string) =>
    loadWindowsHello({ platform, release, window: () => WINDOW, deletesForgotten: false });
  expect(load("darwin", "26.1.0")).toEqual({ kind: "unavailable", reason: "only Windows has it" });
  expect(load("win32", "10.0.19045")).toEqual({
    kind: "unavailable",
    reason: "Windows 11 has it; this is 10.0.19045",
  });
  // This machine has none of the libraries.
  expect(load("win32", "10.0.22000")).toEqual({
    kind: "unavailable",
    reason: expect.stringMatching(/^it did not load: ./),
  });
});

const WINDOW = 7n;

type Options = Readonly<{
  /** Without one, the person lets every dialog wait. */
  answer?: SheetAnswer | Error | undefined;
  window?: bigint | undefined;
  deletesForgotten?: boolean;
  apiVersion?: number;
}>;

/** Loads Windows Hello for a test, which fails when some of the system's memory isn't free at its end. */
function startHello(options: Options = {}) {
  const { answer, window, deletesForgotten, apiVersion } = {
    answer: "confirm" as const,
    window: WINDOW,
    deletesForgotten: true,
    apiVersion: 7,
    ...options,
  };
  const koffi = loadForeignFunctions();
  const dialogs: string[] = [];
  const passkeys = createAuthenticator(() => join(folder, "passkeys.json"));
  const { load, memory } = createWindowsLibraries({
    koffi,
    authenticator: passkeys,
    async askPerson({ title }, signal) {
      dialogs.push(title);
      if (!answer) await once(signal, "abort");
      if (answer instanceof Error) throw answer;
      return answer ?? "cancel";
    },
    isWindow: (handle) => handle === WINDOW,
    focusedWindow: () => WINDOW,
    apiVersion,
  });
  const usualLoad = koffi.load;
  koffi.load = load;
  const loaded = loadWindowsHello({
    platform: "win32",
    release: "10.0.22000",
    window: () => window,
    deletesForgotten,
  });
  koffi.load = usualLoad;
  onTestFinished(() => expect(memory.reserved()).toEqual([]));
  if (loaded.kind === "unavailable") throw new Error(loaded.reason);
  const { authenticator } = loaded;
  return {
    authenticator,
    dialogs,
    passkeys: () => passkeys.list(rpId),
    ask: async (operation: WalletOperation, id = "first") =>
      JSON.parse(await authenticator.walletAuthentication(JSON.stringify({ id, ...operation }))),
  };
}
