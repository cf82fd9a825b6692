import type { WindowStatus } from "@/src/main/icons/window-status";
import { copy } from "@/src/main/localization/copy";
import type { MainWindow } from "./main-window";
import { showMessage } from "./show-message";
import type { AskAboutUnsaved } from "./unsaved-question";

type Needs = Readonly<{
  mainWindow: Pick<MainWindow, "window">;
  windowStatus: Pick<WindowStatus, "inCall">;
  askAboutUnsaved: AskAboutUnsaved;
}>;

/**
 * Answers whether the main window's page may go, with which a call and half-filled forms end. `action` is the button that
 * agrees to leave the call.
 */
export type MayLeavePage = (action: string) => Promise<boolean>;

const LATER = 1;

/** Asks whoever would lose something by it, one question at a time. */
export function createLeavePageQuestion({ mainWindow, windowStatus, askAboutUnsaved }: Needs): MayLeavePage {
  let isAsking = false;
  return async (action) => {
    if (!windowStatus.inCall()) return (await askAboutUnsaved()) ?? true;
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
      return response !== LATER && ((await askAboutUnsaved()) ?? true);
    } finally {
      isAsking = false;
    }
  };
}
