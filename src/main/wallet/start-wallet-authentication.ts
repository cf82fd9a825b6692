import type { BrowserWindow } from "electron";
import type { AuthSnapshot } from "@/packages/desktop-contract/shared-records";
import { sendEvent } from "@/src/main/bridge/send-event";
import type { ApplicationActivity } from "./application-activity";
import {
  createWalletAuthentication,
  type PasskeyProvider,
  type WalletAuthentication,
} from "./wallet-authentication";

type Needs = Readonly<{
  /** Missing where the run has none. */
  passkeys: PasskeyProvider | undefined;
  /** Missing where the run can't tell. */
  activity: ApplicationActivity | undefined;
  getSnapshot(): AuthSnapshot;
  mainWindow(): BrowserWindow | undefined;
}>;

/** Shows the system's sheets to the person, and locks the vault as soon as they are away from the client. */
export function startWalletAuthentication({ passkeys, activity, getSnapshot, mainWindow }: Needs): Readonly<{
  walletAuthentication: WalletAuthentication;
  /** The person is away, or the page that they unlocked the vault for is. */
  lockWallet(): void;
  /** The person may have left the client while the system's sheet showed. */
  lockWalletIfInactive(): void;
}> {
  const walletAuthentication = createWalletAuthentication({
    provider: passkeys,
    getSnapshot,
    onDeactivated: lockWallet,
    waitForUnlockFocus: activity?.waitForUnlockFocus,
  });
  activity?.onDeactivated(walletAuthentication.applicationDeactivated);

  return {
    walletAuthentication,
    lockWallet,
    lockWalletIfInactive() {
      if (activity?.isActive() === false) walletAuthentication.applicationDeactivated();
    },
  };

  function lockWallet(): void {
    walletAuthentication.cancel();
    sendEvent(mainWindow()?.webContents, "onWalletLocked");
  }
}
