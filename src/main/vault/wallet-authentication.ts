import {
  type AuthBinding,
  type AuthSnapshot,
  isSameBinding,
} from "@/packages/desktop-contract/shared-records";
import {
  type PasskeyAssertionOptions,
  type PasskeySignInScope,
  type WalletAuthenticationResult,
  type WalletOperation,
  walletAuthenticationResultSchema,
} from "@/packages/desktop-contract/wallet";
import { createLogger } from "@/packages/log/logger";
import { parseJson } from "@/src/main/files/parse-json";

/** Shows the system's sheets: the native module on a Mac, Windows Hello on Windows. */
export type PasskeyProvider = Readonly<{
  /** Takes a request and answers its result once the sheet has ended. Both are JSON texts. */
  walletAuthentication(request: string): Promise<string>;
  /** Closes the sheet of this request, which then ends. */
  cancelWalletAuthentication(id: string): void;
  /** Deletes a passkey from the platform's store. */
  forgetPasskey?(credentialId: string): void;
}>;

/** The person's own authentication on this computer. One sheet shows at a time, whoever asks. */
export type WalletAuthentication = Readonly<{
  run(binding: AuthBinding, id: string, operation: WalletOperation): Promise<WalletAuthenticationResult>;
  /** Proves the person to the service before anybody is signed in. */
  signIn(
    id: string,
    options: PasskeyAssertionOptions,
    scope: PasskeySignInScope,
  ): Promise<WalletAuthenticationResult>;
  cancelRequest(binding: AuthBinding, id: string): void;
  cancelSignIn(id: string): void;
  forget(credentialId: string): void;
  /** For every change of who is signed in: a sheet never outlives the account that asked for it. */
  follow(): void;
  cancel(): void;
  applicationDeactivated(): void;
}>;

type Needs = Readonly<{
  /** Missing where the run has none. */
  provider: PasskeyProvider | undefined;
  getSnapshot(): AuthSnapshot;
  /** The person has turned to another application, so the vault must not stay open. */
  onDeactivated(): void;
  /** Whether the client is in front again after an unlock. Missing where the system gives the focus back itself. */
  waitForUnlockFocus?: ((signal: AbortSignal) => Promise<boolean>) | undefined;
}>;

type Sheet = {
  readonly id: string;
  /** Missing for a sign-in, which belongs to nobody yet. */
  readonly binding: AuthBinding | undefined;
  /** Ends the wait for the focus. */
  readonly revocation: AbortController;
  wasDeactivated: boolean;
};

type FailureReason = Extract<WalletAuthenticationResult, { kind: "failed" }>["reason"];

const log = createLogger("wallet");

export function createWalletAuthentication({
  provider,
  getSnapshot,
  onDeactivated,
  waitForUnlockFocus,
}: Needs): WalletAuthentication {
  let running: Sheet | undefined;

  return {
    run: show,
    signIn: (id, options, scope) =>
      show(undefined, id, { kind: "assert", options, ...(scope === "this-device" && { immediate: true }) }),
    cancelRequest(binding, id) {
      if (running?.id === id && running.binding && isCurrent(binding)) cancel();
    },
    cancelSignIn(id) {
      if (running?.id === id && !running.binding && isCurrent(undefined)) cancel();
    },
    forget: (credentialId) => provider?.forgetPasskey?.(credentialId),
    follow() {
      if (running && !isCurrent(running.binding)) cancel();
    },
    cancel,
    applicationDeactivated() {
      // The system's own dialog takes the focus too. What came of it tells whether the person was away.
      if (running) running.wasDeactivated = true;
      else onDeactivated();
    },
  };

  async function show(
    binding: AuthBinding | undefined,
    id: string,
    operation: WalletOperation,
  ): Promise<WalletAuthenticationResult> {
    if (!provider || !isCurrent(binding)) return failed("unavailable");
    if (running) return failed("busy");
    const sheet: Sheet = { id, binding, revocation: new AbortController(), wasDeactivated: false };
    running = sheet;
    const result = await ask(provider, sheet, operation);
    const isRevoked = running !== sheet || !isCurrent(binding);
    if (running === sheet) running = undefined;
    const cameToNothing = isRevoked || result.kind === "failed";
    // An account or a sheet that came since has its own say.
    if (cameToNothing && sheet.wasDeactivated && !running && isCurrent(binding)) onDeactivated();
    return isRevoked ? failed("cancelled") : result;
  }

  async function ask(
    from: PasskeyProvider,
    sheet: Sheet,
    operation: WalletOperation,
  ): Promise<WalletAuthenticationResult> {
    const { signal } = sheet.revocation;
    const request = JSON.stringify({ id: sheet.id, ...operation });
    try {
      const result = readResult(await from.walletAuthentication(request));
      if (result.kind !== "unlocked" || !waitForUnlockFocus || signal.aborted) return result;
      if ((await waitForUnlockFocus(signal)) || signal.aborted) return result;
      // An unlock that leaves the client in the background doesn't count.
      sheet.wasDeactivated = true;
      return failed("cancelled");
    } catch (error) {
      if (!signal.aborted) {
        log.error("The system's authentication failed", { error, metadata: { operation: operation.kind } });
      }
      return failed("failed");
    }
  }

  function cancel(): void {
    if (!running) return;
    const { id, revocation } = running;
    running = undefined;
    revocation.abort();
    provider?.cancelWalletAuthentication(id);
  }

  function isCurrent(binding: AuthBinding | undefined): boolean {
    const snapshot = getSnapshot();
    if (!binding) return snapshot.kind === "signed-out";
    return snapshot.kind === "authenticated" && isSameBinding(snapshot.binding, binding);
  }
}

const failed = (reason: FailureReason): WalletAuthenticationResult => ({ kind: "failed", reason });

/** What can't be read may hold a password or a proof, which the errors of a parser would quote. */
function readResult(text: string): WalletAuthenticationResult {
  const result = walletAuthenticationResultSchema.safeParse(parseJson(text));
  if (!result.success) throw new Error("The answer is unreadable");
  return result.data;
}
