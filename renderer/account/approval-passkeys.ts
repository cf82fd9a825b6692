/*
 * Lists, adds and signs with passkeys through a manager whose code loads on first use, and turns
 * some cancelled signatures into an offer to add a passkey. `list` notes whether this device may
 * lack one and `assert` reads that note, so `list` has to finish first on the same object. Without
 * an authenticator each method rejects with `PasskeyNeededError`.
 */
import { PasskeyNeededError } from "@/renderer/cards/approval/passkey-needed";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import { isAbortError } from "@/renderer/platform/async/abort";
import { onDemand } from "@/renderer/platform/on-demand";
import type { AskToConfirm } from "@/renderer/platform/security/confirmation";
import type { PasskeyAuthenticator, PasskeyManager } from "@/renderer/platform/security/passkey-manager";

const passkeyManager = onDemand(() => import("@/renderer/platform/security/passkey-manager"));

/** The account's passkeys, for what people sign with one. Whoever can't sign here fails with what this device lacks. */
export function createApprovalPasskeys(
  api: ApiClient,
  authenticator: PasskeyAuthenticator | undefined,
  broker: AskToConfirm,
): Pick<PasskeyManager, "list" | "add"> & Readonly<{ assert: PasskeyManager["sign"] }> {
  let mayLackOne = false;

  return {
    async list(signal) {
      const known = await (await passkeys()).list(signal);
      const hasOne = authenticator?.hasSigned?.getSnapshot() || known.some(({ isOwn }) => isOwn);
      // One known passkey that is not own, with no signature remembered, gives true. An empty list
      // gives false.
      mayLackOne = known.length > 0 && !hasOne;
      return known;
    },
    add: async (signal) => (await passkeys()).add(signal),
    async assert(options, signal) {
      const { sign, add } = await passkeys();
      return sign(options, signal).catch((error: unknown) => {
        // An abort that came from `signal` says nothing about the person, so it must not clear
        // `hasSigned`.
        if (!isAbortError(error) || signal.aborted) throw error;
        // The system says no more than that nobody signed. Whoever can't will meet this again.
        authenticator?.hasSigned?.set(false);
        // Still holds what `list` found before `hasSigned` was cleared. The first cancel after a
        // remembered signature therefore stays an abort, and only a later `list` can change that.
        if (!mayLackOne) throw error;
        throw new PasskeyNeededError(async () => {
          if ((await add(signal)) === "existing") throw new Error("existing");
        });
      });
    },
  };

  async function passkeys(): Promise<PasskeyManager> {
    if (!authenticator) throw new PasskeyNeededError();
    return (await passkeyManager.load()).createPasskeyManager(api, authenticator, broker);
  }
}
