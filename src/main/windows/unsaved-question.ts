import type { UnsavedWork } from "@/src/main/lifecycle/unsaved-work";
import { copy } from "@/src/main/localization/copy";
import type { MainWindow } from "./main-window";
import { showMessage } from "./show-message";

type Needs = Readonly<{
  mainWindow: Pick<MainWindow, "window" | "showApplication">;
  unsavedWork: Pick<UnsavedWork, "isHalfFilled" | "giveUp">;
}>;

/** Gives nothing when no form would be lost with the main window's page, and otherwise asks whether it may be. */
export type AskAboutUnsaved = () => Promise<boolean> | undefined;

const KEEP = 1;

/** Whoever asks again before there is an answer gets the same one. */
export function createUnsavedQuestion({ mainWindow, unsavedWork }: Needs): AskAboutUnsaved {
  let asked: Promise<boolean> | undefined;

  async function ask(): Promise<boolean> {
    // The form may lie in a window that is hidden.
    mainWindow.showApplication();
    const { response } = await showMessage(mainWindow.window(), {
      message: copy["unsaved.title"],
      detail: copy["unsaved.detail"],
      buttons: [copy["unsaved.discard"], copy["unsaved.keep"]],
      defaultId: KEEP,
      cancelId: KEEP,
      noLink: true,
    });
    if (response === KEEP) return false;
    unsavedWork.giveUp();
    return true;
  }

  return () => {
    if (!asked && !unsavedWork.isHalfFilled()) return undefined;
    asked ??= ask().finally(() => {
      asked = undefined;
    });
    return asked;
  };
}
