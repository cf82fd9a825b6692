import type { WindowStatus } from "@/src/main/icons/window-status";
import { copy } from "@/src/main/localization/copy";
import type { MainWindow } from "./main-window";
import { showMessage } from "./show-message";

type Needs = Readonly<{
  mainWindow: Pick<MainWindow, "window">;
  windowStatus: Pick<WindowStatus, "inCall">;
}>;

/** Answers whether the main window's page may go, with which a call ends. `action` is the button that agrees. */
export type MayLeaveCall = (action: string) => Promise<boolean>;

const LATER = 1;

/** Asks whoever is in a call, one question at a time. */
export function createLeaveCallQuestion({ mainWindow, windowStatus }: Needs): MayLeaveCall {
  let isAsking = false;
  return async (action) => {
    if (!windowStatus.inCall()) return true;
    if (isAsking) return false;
    isAsking = true;
    const question = {
      message: copy["call.will_leave"],
      buttons: [action, copy["update.later"]],
      defaultId: LATER,
      cancelId: LATER,
      noLink: true,
    };
    try {
      const { response } = await showMessage(mainWindow.window(), question);
      return response !== LATER;
    } finally {
      isAsking = false;
    }
  };
}
