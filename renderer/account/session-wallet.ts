/*
 * Puts off both loading the wallet store's code and creating the store until it is asked for. The
 * caller gets a handle at once, and the store is later built on the session's credentials and
 * signal.
 */
import type { ApiClient } from "@/renderer/platform/api/api-client";
import type { WalletDevice } from "@/renderer/platform/host/wallet-device";
import { type OnDemand, onDemand } from "@/renderer/platform/on-demand";
import type { AskToConfirm } from "@/renderer/platform/security/confirmation";
import type { SessionCore } from "@/renderer/platform/session/start-account";
import type { UnsavedForms } from "@/renderer/platform/state/unsaved-forms";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";

/** The account's vault, from when it is first wanted. */
export function createSessionWallet(
  api: ApiClient,
  device: WalletDevice,
  { credentials, signal }: SessionCore,
  confirmations: AskToConfirm,
  forms: UnsavedForms,
): OnDemand<WalletStore> {
  return onDemand(async () => {
    // The import at the top brings in a type alone and is gone at run time, so this one is what
    // loads the module.
    const { createWalletStore } = await import("@/renderer/vault/store/wallet-store");
    return createWalletStore(api, credentials, device, signal, confirmations, forms);
  });
}
