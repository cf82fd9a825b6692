import type { WalletDevice } from "@/renderer/platform/host/wallet-device";
import type { PasskeyManager } from "@/renderer/platform/security/passkey-manager";

type SignOptions = Parameters<WalletDevice["assert"]>[0];

/** The passkeys that open the vault and sign for its secrets, as far as this computer knows of them. */
export function createWalletPasskeys(
  manager: Pick<PasskeyManager, "add">,
  device: Pick<WalletDevice, "made" | "assert">,
) {
  /** Whether the account still had the passkey that was made here, when the vault was last opened. */
  let hasMadeOne = false;
  /** The credential id of the passkey that last signed. */
  let signer: string | undefined;

  return {
    /** Says whether it had to make the account's first one. */
    async ensureOne(known: readonly Readonly<{ id: string }>[], signal: AbortSignal): Promise<boolean> {
      hasMadeOne = known.some(({ id }) => id === device.made?.getSnapshot());
      const isNew = known.length === 0 && (await manager.add(signal)) === "registered";
      hasMadeOne ||= isNew;
      return isNew;
    },
    async add(signal: AbortSignal): Promise<void> {
      if ((await manager.add(signal)) === "existing") throw new Error("existing");
      hasMadeOne = true;
      signer = undefined;
    },
    async sign(options: SignOptions, signal: AbortSignal) {
      const credential = await device.assert(options, signal);
      signer = credential.id;
      return credential;
    },
    /** Without a signature so far, the one that was made here counts. */
    canSign: ({ allowCredentials }: SignOptions): boolean =>
      signer ? allowCredentials.some(({ id }) => id === signer) : hasMadeOne,
  };
}
