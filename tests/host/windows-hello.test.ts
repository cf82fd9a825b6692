import { once } from "node:events";
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { beforeEach, expect, onTestFinished, test } from "vitest";
import { WEB_DOMAIN } from "@/packages/app-config/service-addresses";
import type { WalletOperation } from "@/packages/desktop-contract/wallet";
import { configureLogging, consoleSink } from "@/packages/log/logger";
import { loadWindowsHello } from "@/src/main/vault/windows-hello/load-windows-hello";
import { createAuthenticator } from "@/stand-ins/desktop/authenticator";
import type { SheetAnswer } from "@/stand-ins/desktop/system-sheet";
import { type Koffi, loadForeignFunctions } from "@/stand-ins/desktop/windows-libraries/foreign-functions";
import { createWindowsLibraries } from "@/stand-ins/desktop/windows-libraries/windows-libraries";
import { acceptPasskey, assertion, registration, USER_ID } from "@/tests/harness/relying-party";

const UNLOCK: WalletOperation = { kind: "unlock", reason: "open the vault" };
/**
 * Has to stand above the tests, because the table of test.each calls it while the file loads.
 * WINDOWS_11 and WINDOW can stand below them, as they are first read when a test runs.
 */
const failed = (reason: string) => ({ kind: "failed", reason });
const UNKNOWN = "dW5rbm93bg";

let folder: string;
let logged: string[];
beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), "vesk-hello-"));
  logged = [];
  configureLogging({ sinks: [{ write: ({ message }) => logged.push(message) }], minimumLevel: "info" });
  // Vitest runs the returned function after each test. The logger's configuration outlasts a test,
  // so the console sink is put back here.
  return async () => {
    configureLogging({ sinks: [consoleSink], minimumLevel: "debug" });
    await rm(folder, { recursive: true });
  };
});

test("a service trusts a passkey that was made here and what it signs", async () => {
  const { ask, dialogs } = startHello();
  const { id, isProof } = await acceptPasskey(await ask(registration()));
  // A list that names the passkey behind an unknown one, no list at all, and no list but the limit
  // to this device must all find the same passkey.
  for (const operation of [assertion([UNKNOWN, id]), assertion(), assertion([], "this-device")]) {
    const asserted = await ask(operation);
    expect(asserted.credential.response.userHandle).toBe(USER_ID);
    expect(await isProof(asserted)).toBe(true);
  }
  // One dialog for the registration and one for each of the three assertions, 1 + 3 = 4.
  expect(dialogs).toHaveLength(4);
  expect(logged).toEqual([]);

  expect(await ask(registration([id]))).toEqual(failed("failed"));
  expect(logged).toEqual(["Windows Hello refused a passkey request"]);
});

test("a sign-in that is limited to this computer asks only for a passkey that it holds", async () => {
  const { ask, dialogs } = startHello();
  expect(await ask(assertion([], "this-device"))).toEqual(failed("cancelled"));
  await ask(registration());
  expect(await ask(assertion([UNKNOWN], "this-device"))).toEqual(failed("cancelled"));
  // The one dialog is the registration's. Both cancelled sign-ins were answered without asking the
  // person.
  expect(dialogs).toHaveLength(1);
  // A system that can't tell what it holds.
  const older = startHello({ apiVersion: 3 });
  // The passkey registered above is in the shared file, and still the limited sign-in is
  // cancelled. Without the limit the same system finds it and signs.
  expect(await older.ask(assertion([], "this-device"))).toEqual(failed("cancelled"));
  expect(await older.ask(assertion())).toMatchObject({ kind: "asserted" });
});

test("one dialog shows at a time, until the person or the client closes it", async () => {
  const dismissed = startHello({ answer: "cancel" });
  expect(await dismissed.ask(registration())).toEqual(failed("cancelled"));

  const { ask, authenticator } = startHello({ answer: undefined });
  for (const operation of [registration(), assertion(), UNLOCK]) {
    // Not awaited, so that its dialog is still open when the second request arrives.
    const result = ask(operation);
    expect(await ask(operation, "second")).toEqual(failed("busy"));
    authenticator.cancelWalletAuthentication("second");
    // The waiting request was asked under the default id, "first", so this is the cancel that
    // names it. It reaches askPerson as the abort of its signal.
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
  // One authenticator serves all three in turn. If a failure left it occupied, the next request
  // would hear "busy" instead of "failed".
  for (const operation of [registration(), assertion(), UNLOCK]) {
    expect(await ask(operation)).toEqual(failed("failed"));
  }
  expect(logged).toEqual(Array(3).fill("Windows Hello failed"));
});

test("a forgotten passkey goes only where no other server can know it", async () => {
  const hello = startHello();
  const { credential } = await hello.ask(registration());
  // A second system over the same passkeys, which only differs in that it may not delete. It logs
  // that it kept the passkey, and the first system can still sign with it.
  startHello({ deletesForgotten: false }).authenticator.forgetPasskey(credential.id);
  expect(logged).toEqual(["Kept a passkey another server does not know"]);
  expect(await hello.ask(assertion([credential.id], "this-device"))).toMatchObject({ kind: "asserted" });

  hello.authenticator.forgetPasskey(UNKNOWN);
  hello.authenticator.forgetPasskey(credential.id);
  // forgetPasskey isn't awaited, so the test polls until the passkey is gone.
  await expect.poll(() => hello.passkeys()).toEqual([]);
  // Still the message from the system that kept its passkey: neither the unknown id nor the
  // deletion adds one.
  expect(logged).toHaveLength(1);
});

test("what can't be done is answered without a dialog", async () => {
  const { ask, dialogs } = startHello();
  const copy = { title: "Import", description: "Import", action: "Import", cancel: "Cancel" };
  expect(await ask({ kind: "import-chrome", copy })).toEqual(failed("unavailable"));
  expect(await ask({ kind: "unlock", reason: "" })).toEqual(failed("failed"));
  expect(await startHello({ window: undefined }).ask(assertion())).toEqual(failed("unavailable"));
  expect(dialogs).toEqual([]);
});

test("a run without Windows Hello knows why", () => {
  const missing = () => {
    throw new Error("webauthn.dll is missing");
  };
  const reasonOf = (platform: NodeJS.Platform, release: string) =>
    loadOver(missing, { platform, release, window: () => WINDOW, deletesForgotten: false });
  const unavailable = (reason: string) => ({ kind: "unavailable", reason });
  // The loader given here throws in all three cases, but its message shows only in the last. The
  // platform is judged first, then the release, and a failed load counts only after both.
  expect(reasonOf("darwin", "26.1.0")).toEqual(unavailable("only Windows has it"));
  expect(reasonOf("win32", "10.0.19045")).toEqual(unavailable("Windows 11 has it; this is 10.0.19045"));
  expect(reasonOf("win32", WINDOWS_11)).toEqual(unavailable("it did not load: webauthn.dll is missing"));
});

const WINDOWS_11 = "10.0.22000";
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
  // The options are spread last, so an explicit undefined replaces a default. With answer:
  // undefined the dialog waits, while leaving answer out confirms it.
  const { answer, window, deletesForgotten, apiVersion } = {
    answer: "confirm" as const,
    window: WINDOW,
    deletesForgotten: true,
    apiVersion: 7,
    ...options,
  };
  const dialogs: string[] = [];
  const passkeys = createAuthenticator(() => join(folder, "passkeys.json"));
  const { load, memory } = createWindowsLibraries({
    koffi: loadForeignFunctions(),
    authenticator: passkeys,
    async askPerson({ title }, signal) {
      dialogs.push(title);
      // Without an answer only the abort ends the wait, and the last line then returns "cancel".
      if (!answer) await once(signal, "abort");
      if (answer instanceof Error) throw answer;
      return answer ?? "cancel";
    },
    isWindow: (handle) => handle === WINDOW,
    focusedWindow: () => WINDOW,
    apiVersion,
  });
  const loaded = loadOver(load, {
    platform: "win32",
    release: WINDOWS_11,
    window: () => window,
    deletesForgotten,
  });
  // Registered before the throw below, so that memory is checked after a failed load too.
  onTestFinished(() => expect(memory.reserved()).toEqual([]));
  if (loaded.kind === "unavailable") throw new Error(loaded.reason);
  const { authenticator } = loaded;
  return {
    authenticator,
    dialogs,
    passkeys: () => passkeys.list(WEB_DOMAIN),
    // A request that overlaps another needs an id of its own, since a cancel names its request by
    // id.
    ask: async (operation: WalletOperation, id = "first") =>
      JSON.parse(await authenticator.walletAuthentication(JSON.stringify({ id, ...operation }))),
  };
}

/** Loads Windows Hello where this is how libraries load. */
function loadOver(load: Koffi["load"], run: Parameters<typeof loadWindowsHello>[0]) {
  const koffi = loadForeignFunctions();
  const { load: usual } = koffi;
  // The swap works because loadWindowsHello gets its libraries from this same koffi object. It has
  // to load them before it returns, as the usual function is back right after.
  koffi.load = load;
  try {
    return loadWindowsHello(run);
  } finally {
    koffi.load = usual;
  }
}
