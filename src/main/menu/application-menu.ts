import {
  type BaseWindow,
  BrowserWindow,
  type KeyboardEvent,
  Menu,
  type MenuItemConstructorOptions,
  shell,
} from "electron";
import type { MenuCommand } from "@/packages/desktop-contract/window";
import { sendEvent } from "@/src/main/bridge/send-event";
import type { Capture } from "@/src/main/capture/capture";
import type { CaptureShortcut } from "@/src/main/capture/capture-shortcut";
import type { CurrentAccount } from "@/src/main/lifecycle/current-account";
import type { UnsavedWork } from "@/src/main/lifecycle/unsaved-work";
import { copy } from "@/src/main/localization/copy";
import type { LogFile } from "@/src/main/logs/log-file";
import { finishPageWork, savePageWork } from "@/src/main/pages/page-work";
import type { Updating } from "@/src/main/updates/start-updates";
import { createUpdateItem } from "@/src/main/updates/update-item";
import type { MayLeavePage } from "@/src/main/windows/leave-page-question";
import type { MainWindow } from "@/src/main/windows/main-window";
import { acceleratorFor } from "./accelerator-for";
import { captureItem } from "./capture-item";
import type { MenuCommands } from "./menu-commands";
import { menuTemplate } from "./menu-template";

type Needs = Readonly<{
  displayName: string;
  menuCommands: Pick<MenuCommands, "item" | "pick" | "onChanged">;
  account: Pick<CurrentAccount, "snapshot">;
  mainWindow: Pick<MainWindow, "window" | "showApplication">;
  mayLeavePage: MayLeavePage;
  unsavedWork: Pick<UnsavedWork, "endChanges">;
  capture: Pick<Capture, "hide" | "toggle">;
  captureShortcut: Pick<CaptureShortcut, "accelerator" | "onChanged">;
  logFile: Pick<LogFile, "file">;
  updating: Pick<Updating, "updates" | "restartWhenAsked" | "onUpdatesChanged">;
  isDevelopment: boolean;
}>;

const LEADS_TO_WINDOW: ReadonlySet<MenuCommand> = new Set(["command-menu", "new-chat", "open-settings"]);

/** Shows the application menu, and makes it anew whenever something in it changes. */
export function showApplicationMenu(needs: Needs): void {
  const { displayName, menuCommands, account, mainWindow, mayLeavePage, capture, captureShortcut } = needs;
  const { unsavedWork, updating, logFile, isDevelopment } = needs;
  const { updates, restartWhenAsked } = updating;
  const { platform } = process;
  const updateItem =
    updates && createUpdateItem({ displayName, updates, restartToUpdate: restartWhenAsked, mainWindow });

  build();
  menuCommands.onChanged(build);
  captureShortcut.onChanged(build);
  updating.onUpdatesChanged(build);

  function build(): void {
    const template = menuTemplate({
      platform,
      displayName,
      commandItem,
      captureItem: captureItem(captureShortcut, capture),
      updateItem: updateItem?.(),
      reload,
      showLogs: () => shell.showItemInFolder(logFile.file),
      openPlayground: isDevelopment ? openPlayground : undefined,
    });
    Menu.setApplicationMenu(Menu.buildFromTemplate(template));
  }

  function commandItem(command: MenuCommand): MenuItemConstructorOptions {
    const { label, chord, enabled } = menuCommands.item(command);
    // The page hears the keys itself. Only these also work from the client's other windows.
    const worksEverywhere = LEADS_TO_WINDOW.has(command);
    return {
      id: command,
      label,
      enabled,
      accelerator: chord === null ? undefined : acceleratorFor(chord, platform),
      registerAccelerator: worksEverywhere,
      click(_item, _window, event) {
        // A Mac's menu answers to every key that it shows, registered or not.
        if (isByKeys(event) && wereKeysHeard(worksEverywhere)) return;
        capture.hide();
        mainWindow.showApplication();
        // One of the assistant's apps, which lie over the page, may have the focus.
        mainWindow.window()?.webContents.focus();
        if (account.snapshot().kind === "authenticated") menuCommands.pick(command);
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

  async function reload(window: BaseWindow | undefined): Promise<void> {
    if (!(window instanceof BrowserWindow)) return;
    if (window === mainWindow.window() && !(await mayLeavePage(copy["menu.view.reload"], "page"))) return;
    await savePageWork([window]);
    if (window.isDestroyed()) return;
    // The service gets only a moment. What it hasn't heard by then ends with the page, and the next one tells.
    unsavedWork.endChanges((await finishPageWork([window], Date.now())) ?? false);
    if (!window.isDestroyed()) window.webContents.reload();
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
