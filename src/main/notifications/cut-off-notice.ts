import { readFileSync, writeFileSync } from "node:fs";
import { app } from "electron";
import { createLogger } from "@/packages/log/logger";
import type { CurrentAccount } from "@/src/main/lifecycle/current-account";
import { copy } from "@/src/main/localization/copy";
import type { MainWindow } from "@/src/main/windows/main-window";
import type { Notifications } from "./notifications";

/**
 * Says that no more messages arrive until the person does something. The window says it too, but whoever has none in
 * front would go on waiting. They are told once, also if the client starts anew meanwhile.
 */
export type CutOffNotice = Readonly<{
  begin(cause: Cause, texts: Readonly<{ title: string; body: string }>): void;
  end(cause: Cause): void;
}>;

type Cause = "signed-out" | "outdated";

type Needs = Readonly<{
  /** Holds what the person was last told of. */
  file: string;
  account: Pick<CurrentAccount, "onChanged">;
  notifications: Pick<Notifications, "tell" | "remove">;
  mainWindow: Pick<MainWindow, "window">;
}>;

const NOTICE_ID = "cut-off";
/** Whoever has just opened the client is about to get its window. */
const PATIENCE_MS = 5000;

const log = createLogger("notifications");

export function createCutOffNotice({ file, account, notifications, mainWindow }: Needs): CutOffNotice {
  let current = readCause(file);
  /** An earlier run may have left it with the system. */
  let isListed = current !== "";

  app.on("browser-window-focus", (_event, window) => {
    if (window === mainWindow.window()) takeBack();
  });
  account.onChanged((snapshot, wasEnded) => {
    if (snapshot.kind === "authenticated") end("signed-out");
    if (!wasEnded) return;
    const isAccountGone = snapshot.kind === "signed-out" && snapshot.deletedUid !== undefined;
    const body = isAccountGone ? "" : copy["account.signed_out.detail"];
    begin("signed-out", { title: copy["account.signed_out.title"], body });
  });

  return { begin, end };

  function begin(cause: Cause, texts: Parameters<CutOffNotice["begin"]>[1]): void {
    if (current === cause) return;
    current = cause;
    const isInFront = () => mainWindow.window()?.isFocused();
    const wasInFront = isInFront();
    setTimeout(() => {
      if (current !== cause) return;
      saveCause(file, cause);
      if (wasInFront || isInFront()) return;
      isListed = true;
      void notifications.tell({ id: NOTICE_ID, ...texts });
    }, PATIENCE_MS);
  }

  function end(cause: Cause): void {
    if (current !== cause) return;
    current = "";
    saveCause(file, current);
    takeBack();
  }

  function takeBack(): void {
    if (isListed) notifications.remove([NOTICE_ID]);
    isListed = false;
  }
}

function readCause(file: string): string {
  try {
    return readFileSync(file, "utf8");
  } catch {
    // Most people never meet one.
    return "";
  }
}

function saveCause(file: string, cause: string): void {
  try {
    writeFileSync(file, cause);
  } catch (error) {
    log.warning("Could not keep what the person was told", { error });
  }
}
