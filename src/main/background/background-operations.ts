/*
 * Answers the pages' two requests about the client's life in the background. One reads the state;
 * the other saves a change and then shows or removes the tray icon to match.
 */
import { shell } from "electron";
import { createOperationRegistrar } from "@/src/main/bridge/operation-registrar";
import type { PageAccess } from "@/src/main/bridge/page-access";
import type { Background } from "./background";
import type { TrayIcon } from "./tray-icon";

const LOGIN_ITEMS_PAGE = "x-apple.systempreferences:com.apple.LoginItems-Settings.extension";

type Needs = Readonly<{ background: Background; trayIcon: TrayIcon }>;

/** Lets the settings decide how the client lives on without its window. */
export function registerBackgroundOperations(access: PageAccess, { background, trayIcon }: Needs): void {
  const handle = createOperationRegistrar(access);

  handle("getBackground", background.get);
  handle("setBackground", async (change) => {
    const state = await background.set(change);
    trayIcon.setShown(state.trayIcon);
    // Asking again can't lift the person's own ban, so macOS's settings open instead.
    if (change.openAtLogin && background.isForbiddenAtLogin()) await shell.openExternal(LOGIN_ITEMS_PAGE);
    return state;
  });
}
