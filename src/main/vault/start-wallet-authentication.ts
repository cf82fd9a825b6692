import { sendEvent } from "@/src/main/bridge/send-event";
import type { CurrentAccount } from "@/src/main/lifecycle/current-account";
import type { Sleep } from "@/src/main/lifecycle/sleep";
import type { MainWindow } from "@/src/main/windows/main-window";
import type { ApplicationActivity } from "./application-activity";
import {
  createWalletAuthentication,
  type PasskeyProvider,
  type WalletAuthentication,
} from "./wallet-authentication";

type Needs = Readonly<{
  /** Missing where the run has none. */
  passkeys?: PasskeyProvider;
  /** Missing where the run can't tell. */
  activity?: ApplicationActivity;
  account: Pick<CurrentAccount, "snapshot" | "onChanged">;
  mainWindow: Pick<MainWindow, "window" | "onPageEnded">;
  sleep: Pick<Sleep, "onAway">;
}>;

/** Shows the system's sheets to the person, and locks the vault as soon as they are away from the client. */
export function startWalletAuthentication(needs: Needs): Readonly<{
  walletAuthentication: WalletAuthentication;
  /** The person may have left the client while the system's sheet showed. */
  lockWalletIfInactive(): void;
}> {
  const { passkeys, activity, account, mainWindow, sleep } = needs;
  const lock = () => sendEvent(mainWindow.window()?.webContents, "onWalletLocked");
  const walletAuthentication = createWalletAuthentication({
    provider: passkeys,
    getSnapshot: account.snapshot,
    onDeactivated: lock,
    waitForUnlockFocus: activity?.waitForUnlockFocus,
  });
  const cancelAndLock = () => {
    walletAuthentication.cancel();
    lock();
  };
  activity?.onDeactivated(walletAuthentication.applicationDeactivated);
  sleep.onAway(cancelAndLock);
  // The vault was unlocked for this page.
  mainWindow.onPageEnded(cancelAndLock);
  account.onChanged(walletAuthentication.follow);

  return {
    walletAuthentication,
    lockWalletIfInactive() {
      if (activity?.isActive() === false) walletAuthentication.applicationDeactivated();
    },
  };
}
