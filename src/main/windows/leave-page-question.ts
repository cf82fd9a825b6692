import type { WindowStatus } from "@/src/main/icons/window-status";
import type { End } from "@/src/main/lifecycle/unsaved-work";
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
 * Answers whether the main window's page may go, alone or with the client. A call and whatever is half-filled end with it.
 * `action` is the button that agrees to leave the call.
 */
export type MayLeavePage = (action: string, end: End) => Promise<boolean>;

const LATER = 1;

/** Asks whoever would lose something by it, one question at a time. */
export function createLeavePageQuestion({ mainWindow, windowStatus, askAboutUnsaved }: Needs): MayLeavePage {
  let isAsking = false;
  return async (action, end) => {
    if (!windowStatus.inCall()) return (await askAboutUnsaved(end)) ?? true;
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
      return response !== LATER && ((await askAboutUnsaved(end)) ?? true);
    } finally {
      isAsking = false;
    }
  };
}
