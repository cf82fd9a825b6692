import { BrowserWindow, type KeyboardEvent, Menu, type MenuItemConstructorOptions, shell } from "electron";
import type { AuthSnapshot } from "@/packages/desktop-contract/shared-records";
import type { MenuCommand } from "@/packages/desktop-contract/window";
import { sendEvent } from "@/src/main/bridge/send-event";
import type { Capture } from "@/src/main/capture/capture";
import type { LogFile } from "@/src/main/logs/log-file";
import type { MainWindow } from "@/src/main/windows/main-window";
import { acceleratorFor } from "./accelerator-for";
import type { MenuCommands } from "./menu-commands";
import { menuTemplate } from "./menu-template";

export type ApplicationMenu = Readonly<{
  /** Makes the whole menu anew from the present state, and installs it. */
  build(): void;
}>;

type Needs = Readonly<{
  displayName: string;
  menuCommands: Pick<MenuCommands, "item" | "pick">;
  auth: Readonly<{ getSnapshot(): Pick<AuthSnapshot, "kind"> }>;
  mainWindow: Pick<MainWindow, "window" | "showApplication">;
  capture: Pick<Capture, "hide">;
  logFile: Pick<LogFile, "file">;
  captureItem(): MenuItemConstructorOptions;
  /** Offers a newer version, where there can be one. */
  updateItem(): MenuItemConstructorOptions | undefined;
  isDevelopment: boolean;
}>;

export function createApplicationMenu(needs: Needs): ApplicationMenu {
  const { displayName, menuCommands, auth, mainWindow, logFile, isDevelopment } = needs;
  const { platform } = process;

  return {
    build() {
      const template = menuTemplate({
        platform,
        displayName,
        commandItem,
        captureItem: needs.captureItem(),
        updateItem: needs.updateItem(),
        showLogs: () => shell.showItemInFolder(logFile.file),
        openPlayground: isDevelopment ? openPlayground : undefined,
      });
      Menu.setApplicationMenu(Menu.buildFromTemplate(template));
    },
  };

  function commandItem(command: MenuCommand): MenuItemConstructorOptions {
    const { label, chord, enabled } = menuCommands.item(command);
    // The page hears the keys itself. Only the command menu's also work from the client's other windows.
    const worksEverywhere = command === "command-menu";
    return {
      id: command,
      label,
      enabled,
      accelerator: chord === null ? undefined : acceleratorFor(chord, platform),
      registerAccelerator: worksEverywhere,
      click(_item, _window, event) {
        // A Mac's menu answers to every key that it shows, registered or not.
        if (isByKeys(event) && wereKeysHeard(worksEverywhere)) return;
        needs.capture.hide();
        mainWindow.showApplication();
        // One of the assistant's apps, which lie over the page, may have the focus.
        mainWindow.window()?.webContents.focus();
        if (auth.getSnapshot().kind === "authenticated") menuCommands.pick(command);
      },
    };
  }

  /** Whether the keys went to a page that answers to them itself. */
  function wereKeysHeard(worksEverywhere: boolean): boolean {
    const focused = BrowserWindow.getFocusedWindow();
    if (!focused) return false;
    if (focused !== mainWindow.window()) return !worksEverywhere;
    // What is embedded in the page or lies over it keeps its keys to itself.
    return focused.webContents.isFocused() && !focused.webContents.focusedFrame?.parent;
  }

  function openPlayground(): void {
    const window = mainWindow.window();
    if (!window) return;
    mainWindow.showApplication();
    sendEvent(window.webContents, "onOpenPlayground");
  }
}

/** The runtime also calls it an accelerator when Return picks an item in the open menu, where no modifier is held. */
function isByKeys({ triggeredByAccelerator, ctrlKey, altKey, shiftKey, metaKey }: KeyboardEvent): boolean {
  return !!triggeredByAccelerator && !!(ctrlKey || altKey || shiftKey || metaKey);
}
