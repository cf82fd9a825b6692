/*
 * Stands in for the system's message boxes and file dialogs. Each request is recorded first.
 * Without control it is then answered as cancelled; under control it joins a set of open dialogs,
 * borrows the focus, and waits until someone takes the front one and calls its `answer`.
 */
import type {
  BaseWindow,
  Dialog,
  MessageBoxOptions,
  MessageBoxReturnValue,
  OpenDialogOptions,
  OpenDialogReturnValue,
  SaveDialogOptions,
  SaveDialogReturnValue,
} from "electron";
import { isControlled, recordRequest } from "./system-record";
import { lendFocus } from "./window-focus";

/** A message box that waits for the person. */
export type OpenMessageBox = Readonly<{ buttons: readonly string[]; answer(button: number): void }>;

/** A file dialog that waits for the person, who picks files or cancels it with none. */
export type OpenFileDialog = Readonly<{ answer(paths: readonly string[]): void }>;

/**
 * Sets keep the order of insertion, so the last entry is the one opened last.
 */
const messageBoxes = new Set<OpenMessageBox>();
const fileDialogs = new Set<OpenFileDialog>();

/** The one in front: a person can reach only that. */
export const frontMessageBox = (): OpenMessageBox | undefined => [...messageBoxes].at(-1);
export const frontFileDialog = (): OpenFileDialog | undefined => [...fileDialogs].at(-1);

type Arguments<Options> = [BaseWindow, Options] | [Options];

function showMessageBox(...given: Arguments<MessageBoxOptions>): Promise<MessageBoxReturnValue> {
  const options = optionsOf(given);
  const { message, detail = "", signal, checkboxChecked = false } = options;
  const buttons = options.buttons?.length ? options.buttons : ["OK"];
  // `??` keeps an explicit 0, which names the first button.
  const cancelId = options.cancelId ?? cancelButton(buttons);
  recordRequest({
    kind: "message-box",
    message,
    detail,
    buttons,
    cancelButton: buttons[cancelId] ?? "",
  });
  return new Promise((resolve) => {
    let returnFocus = () => {};
    const box: OpenMessageBox = {
      buttons,
      answer(response) {
        // Focus goes back only if the box was really open. A box cancelled before it was shown
        // never borrowed it, and a second answer finds the box gone, while the promise keeps its
        // first result.
        if (messageBoxes.delete(box)) returnFocus();
        signal?.removeEventListener("abort", cancel);
        resolve({ response, checkboxChecked });
      },
    };
    const cancel = () => box.answer(cancelId);
    // An abort listener would never fire for a signal that has already aborted, hence the check up
    // front.
    if (!isControlled() || signal?.aborted) return cancel();
    messageBoxes.add(box);
    returnFocus = lendFocus(true);
    signal?.addEventListener("abort", cancel);
  });
}

/**
 * Finds the first button labelled just “cancel” or “no”, in any case: `["Delete", "Cancel"]` gives
 * 1. With no such button `findIndex` gives -1, which `Math.max` turns into 0, the first button.
 */
function cancelButton(buttons: readonly string[]): number {
  return Math.max(
    0,
    buttons.findIndex((button) => /^(?:cancel|no)$/i.test(button)),
  );
}

async function showOpenDialog(...given: Arguments<OpenDialogOptions>): Promise<OpenDialogReturnValue> {
  const filePaths = await askForFiles("open", optionsOf(given));
  return { canceled: filePaths.length === 0, filePaths: [...filePaths] };
}

async function showSaveDialog(...given: Arguments<SaveDialogOptions>): Promise<SaveDialogReturnValue> {
  // Only the first path counts, and no path at all becomes `""`, which reads as cancelled.
  const [filePath = ""] = await askForFiles("save", optionsOf(given));
  return { canceled: filePath === "", filePath };
}

/**
 * Both file dialogs wait here. An empty list stands for cancelling, and it is also the immediate
 * result when nobody controls the system.
 */
function askForFiles(
  purpose: "open" | "save",
  { title = "", defaultPath = "" }: OpenDialogOptions | SaveDialogOptions,
): Promise<readonly string[]> {
  recordRequest({ kind: "file-dialog", purpose, title, defaultPath });
  if (!isControlled()) return Promise.resolve([]);
  return new Promise((resolve) => {
    const dialog: OpenFileDialog = {
      answer(paths) {
        fileDialogs.delete(dialog);
        returnFocus();
        resolve(paths);
      },
    };
    fileDialogs.add(dialog);
    const returnFocus = lendFocus(true);
  });
}

/** The window that a dialog belongs to is left out by dialogs that stand alone. */
function optionsOf<Options>(given: Arguments<Options>): Options {
  // The options come last, so the number of arguments tells whether a window precedes them.
  return given.length === 2 ? given[1] : given[0];
}

export const dialog = {
  showMessageBox,
  showOpenDialog,
  showSaveDialog,
  // Recorded only: it opens nothing and borrows no focus.
  showErrorBox: (title, content) => recordRequest({ kind: "error-box", title, content }),
} satisfies Partial<Dialog>;
