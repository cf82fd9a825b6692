import { existsSync, rmSync, writeFileSync } from "node:fs";
import { app } from "electron";
import { createLogger } from "@/packages/log/logger";
import type { CurrentAccount } from "@/src/main/lifecycle/current-account";
import { copy } from "@/src/main/localization/copy";
import type { MainWindow } from "@/src/main/windows/main-window";
import type { Notifications } from "./notifications";

type Notice = Readonly<{ title: string; body: string }>;

/** Takes what keeps messages from whoever is signed in, and `undefined` once nothing does. */
export type TellOfCutOff = (notice: Notice | undefined) => void;

type Needs = Readonly<{
  /** Stands while the system lists the notice, which outlives a run. */
  file: string;
  account: Pick<CurrentAccount, "key" | "onChanged">;
  notifications: Pick<Notifications, "tell" | "remove">;
  mainWindow: Pick<MainWindow, "window" | "isShown">;
}>;

const NOTICE_ID = "cut-off";

const log = createLogger("notifications");

/**
 * Says that no more messages arrive until the person does something. The window says it too, but whoever has none in
 * front would go on waiting.
 */
export function createCutOffNotice({ file, account, notifications, mainWindow }: Needs): TellOfCutOff {
  let cause: Notice | undefined;
  let isListed = existsSync(file);
  let hasBeenAtWindow = false;

  app.on("browser-window-focus", (_event, window) => {
    if (window !== mainWindow.window()) return;
    hasBeenAtWindow = true;
    cause = undefined;
    say(undefined);
  });
  account.onChanged((snapshot, wasEnded) => {
    if (snapshot.kind !== "signed-out") return say(cause);
    // One from an earlier run has just gone with everything else of the account, and nobody has seen it yet.
    const isNews = snapshot.deletedUid === undefined && (wasEnded || isListed);
    const notice = { title: copy["account.signed_out.title"], body: copy["account.signed_out.detail"] };
    say(isNews ? notice : undefined);
  });

  return (notice) => {
    cause = notice;
    if (account.key !== undefined) say(notice);
  };

  function say(notice: Notice | undefined): void {
    const window = mainWindow.window();
    // Whoever has just opened the client is about to get its window.
    const isOpening = !hasBeenAtWindow && mainWindow.isShown() && !window?.isVisible();
    const isWanted = notice !== undefined && !isOpening && !window?.isFocused();
    if (isWanted) void notifications.tell({ id: NOTICE_ID, ...notice });
    else if (isListed) notifications.remove([NOTICE_ID]);
    if (isWanted === isListed) return;
    isListed = isWanted;
    try {
      if (isListed) writeFileSync(file, "");
      else rmSync(file, { force: true });
    } catch (error) {
      log.warning("Could not keep whether a notice is listed", { error });
    }
  }
}
