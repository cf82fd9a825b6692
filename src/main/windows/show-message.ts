import { type BrowserWindow, dialog, type MessageBoxOptions, type MessageBoxReturnValue } from "electron";

/** Over the window, if that shows. On a Mac, a message without one stops the whole host until it is answered. */
export function showMessage(
  window: BrowserWindow | undefined,
  message: MessageBoxOptions,
): Promise<MessageBoxReturnValue> {
  return window?.isVisible() ? dialog.showMessageBox(window, message) : dialog.showMessageBox(message);
}
