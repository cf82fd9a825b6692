import type { End, UnsavedWork } from "@/src/main/lifecycle/unsaved-work";
import { copy } from "@/src/main/localization/copy";
import type { MainWindow } from "./main-window";
import { showMessage } from "./show-message";

type Needs = Readonly<{
  mainWindow: Pick<MainWindow, "window" | "showApplication">;
  unsavedWork: Pick<UnsavedWork, "isHalfFilled" | "giveUp">;
}>;

/** Gives nothing when nothing half-filled would be lost, and otherwise asks whether it may be. */
export type AskAboutUnsaved = (end?: End) => Promise<boolean> | undefined;

const KEEP = 1;
/** An app that saves by itself does so within this time after the last key. */
const SAVING_MS = 1500;

/** Whoever asks again before there is an answer gets the same one. */
export function createUnsavedQuestion({ mainWindow, unsavedWork }: Needs): AskAboutUnsaved {
  let asked: Promise<boolean> | undefined;

  async function ask(): Promise<boolean> {
    if (!unsavedWork.isHalfFilled("page")) await new Promise((done) => setTimeout(done, SAVING_MS));
    if (!unsavedWork.isHalfFilled()) return true;
    // The form may lie in a window that is hidden.
    mainWindow.showApplication();
    const { response } = await showMessage(mainWindow.window(), {
      message: copy["unsaved.title"],
      detail: copy[unsavedWork.isHalfFilled("page") ? "unsaved.detail" : "unsaved.detail_app"],
      buttons: [copy["unsaved.discard"], copy["unsaved.keep"]],
      defaultId: KEEP,
      cancelId: KEEP,
      noLink: true,
    });
    if (response === KEEP) return false;
    unsavedWork.giveUp();
    return true;
  }

  return (end) => {
    if (!asked && !unsavedWork.isHalfFilled(end)) return undefined;
    asked ??= ask().finally(() => {
      asked = undefined;
    });
    return asked;
  };
}
