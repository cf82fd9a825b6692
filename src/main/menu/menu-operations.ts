/*
 * Registers two operations for the pages. One connects the calling page to the menu commands, or
 * disconnects it, and sets the title of its window. The other opens the application menu at a
 * point in the page and stays pending until that menu closes.
 */
import { BrowserWindow, Menu } from "electron";
import { createOperationRegistrar } from "@/src/main/bridge/operation-registrar";
import type { PageAccess } from "@/src/main/bridge/page-access";
import { sendEvent } from "@/src/main/bridge/send-event";
import type { MenuCommands } from "./menu-commands";

type Needs = Readonly<{
  menuCommands: Pick<MenuCommands, "attach" | "detach">;
  displayName: string;
}>;

/** Lets the workspace join its commands to the application menu, and open that menu where it has no bar. */
export function registerMenuOperations(access: PageAccess, { menuCommands, displayName }: Needs): void {
  const handle = createOperationRegistrar(access);

  handle("setMenuState", (state, { sender }) => {
    if (state) menuCommands.attach((command) => sendEvent(sender, "onMenuCommand", command), state);
    else menuCommands.detach();
    // An empty title falls back to the display name too, just as a null title or a missing state
    // does.
    BrowserWindow.fromWebContents(sender)?.setTitle(state?.title || displayName);
  });

  handle("popUpApplicationMenu", async ({ x, y }, { sender }) => {
    const window = BrowserWindow.fromWebContents(sender);
    const menu = Menu.getApplicationMenu();
    if (!window || !menu) return;
    const zoom = sender.getZoomFactor();
    await new Promise<void>((callback) => {
      // The page's coordinates leave out its zoom, but the window's don't. At a zoom of 1.5, the
      // point 101, 20 becomes 152, 30.
      menu.popup({ window, x: Math.round(x * zoom), y: Math.round(y * zoom), callback });
    });
  });
}
