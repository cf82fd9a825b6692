/*
 * Offers the chat three passkey actions, each of which first loads the passkey manager's module
 * and then passes its arguments on.
 */
import type { PurchasePasskeys } from "@/renderer/chat/api/approvals-api";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import { onDemand } from "@/renderer/platform/on-demand";
import type { AskToConfirm } from "@/renderer/platform/security/confirmation";
import type { PasskeyAuthenticator } from "@/renderer/platform/security/passkey-manager";

/**
 * The import sits in a function, so the module isn't fetched until an action asks for it.
 */
const passkeyManager = onDemand(() => import("@/renderer/platform/security/passkey-manager"));

/** The account's passkeys, for the purchases that people confirm in their chats. */
export function createPurchasePasskeys(
  api: ApiClient,
  authenticator: PasskeyAuthenticator,
  broker: AskToConfirm,
): PurchasePasskeys {
  // Makes a new manager for each action, so nothing held in one manager object reaches the next
  // action.
  const passkeys = async () => (await passkeyManager.load()).createPasskeyManager(api, authenticator, broker);
  return {
    list: async (signal) => (await passkeys()).list(signal),
    add: async (signal) => (await passkeys()).add(signal),
    assert: async (options, signal) => (await passkeys()).sign(options, signal),
  };
}
