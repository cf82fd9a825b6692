import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import type { AuthBinding } from "@/packages/desktop-contract/shared-records";
import type { WalletOperation } from "@/packages/desktop-contract/wallet";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { pageHide } from "@/renderer/platform/page-events";
import type { PasskeyAuthenticator } from "@/renderer/platform/security/passkey-manager";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import type { PasskeyDevice } from "@/renderer/platform/sign-in/passkey-device";
import { anyOf } from "@/renderer/platform/state/emitter";
import { runBridgeRequest, type SheetResult } from "./bridge-request";
import { offers } from "./offers";

/** The computer's own authentication, for one signed-in account. A person who closes its sheet aborts the request. */
export type WalletDevice = PasskeyAuthenticator &
  Readonly<{
    /** Without it, everything that would show a sheet fails. */
    available: boolean;
    /** Whether a login was ever imported into the vault. */
    imported: LocalSetting<boolean>;
    /** How many logins an import has left out of the vault when it was stopped or failed. Their names aren't kept. */
    missingLogins: LocalSetting<number>;
    /** Only on a Mac. */
    importChrome?(signal: AbortSignal): Promise<Pick<SheetResult<"passwords">, "logins" | "skipped">>;
    authenticate(signal: AbortSignal): Promise<void>;
    /** Hears that the vault must lock: nobody sees the page any longer, or the person left the computer. */
    observeLock(listener: () => void): () => void;
  }>;

/** The binding keeps its sheets from serving an account that is no longer signed in. */
export function createWalletDevice(
  binding: AuthBinding,
  bridge: DesktopBridge | undefined,
  remembered: Pick<WalletDevice, "imported" | "missingLogins" | "made">,
  canImportChrome: boolean,
): WalletDevice {
  const sheets =
    bridge && offers(bridge, "walletAuthentication", "cancelWalletAuthentication") ? bridge : undefined;

  return {
    available: sheets !== undefined,
    ...remembered,
    importChrome:
      sheets && canImportChrome
        ? async (signal) => {
            const copy = {
              title: rendererCopy["wallet.import.chrome_direct"],
              description: rendererCopy["wallet.import.chrome_permission"],
              action: rendererCopy["common.action.continue"],
              cancel: rendererCopy["common.action.cancel"],
            };
            const { logins, skipped } = await show("passwords", { kind: "import-chrome", copy }, signal);
            return { logins, skipped };
          }
        : undefined,
    async authenticate(signal) {
      await show("unlocked", { kind: "unlock", reason: rendererCopy["wallet.lock.reason"] }, signal);
    },
    register: async (options, signal) =>
      (await show("registered", { kind: "register", options }, signal)).credential,
    assert: async (options, signal) =>
      (await show("asserted", { kind: "assert", options }, signal)).credential,
    forget: forgetPasskeyOver(bridge),
    observeLock: anyOf(pageHide, bridge?.onWalletLocked && { subscribe: bridge.onWalletLocked }).subscribe,
  };

  async function show<Kind extends "passwords" | "unlocked" | "registered" | "asserted">(
    expected: Kind,
    operation: WalletOperation,
    signal: AbortSignal,
  ): Promise<SheetResult<Kind>> {
    if (!sheets) throw new Error("unavailable");
    return runBridgeRequest(
      expected,
      (id) => sheets.walletAuthentication(binding, id, operation),
      (id) => sheets.cancelWalletAuthentication(binding, id),
      signal,
    );
  }
}

/** For the sign-in page, before there is an account. */
export function createPasskeyDevice(bridge: DesktopBridge): PasskeyDevice | undefined {
  if (!offers(bridge, "passkeySignIn", "cancelPasskeySignIn")) return undefined;
  return {
    async assert(options, signal, scope) {
      const result = await runBridgeRequest(
        "asserted",
        (id) => bridge.passkeySignIn(id, options, scope),
        (id) => bridge.cancelPasskeySignIn(id),
        signal,
      );
      return result.credential;
    },
    forget: forgetPasskeyOver(bridge),
  };
}

/** Nobody waits for it: a passkey that stays is refused again, and forgotten then. */
function forgetPasskeyOver(bridge: DesktopBridge | undefined) {
  return (credentialId: string) => void bridge?.forgetPasskey?.(credentialId).catch(() => {});
}
