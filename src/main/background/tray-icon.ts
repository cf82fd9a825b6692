import { join } from "node:path";
import { app, Menu, Tray } from "electron";
import type { Capture } from "@/src/main/capture/capture";
import type { CaptureShortcut } from "@/src/main/capture/capture-shortcut";
import type { WindowStatus } from "@/src/main/icons/window-status";
import { copy } from "@/src/main/localization/copy";
import { captureItem } from "@/src/main/menu/capture-item";
import type { MainWindow } from "@/src/main/windows/main-window";

export type TrayIcon = Readonly<{
  setShown(isShown: boolean): void;
}>;

type Needs = Readonly<{
  /** The folder with the icon's pictures. */
  pictures: string;
  displayName: string;
  mainWindow: Pick<MainWindow, "showApplication">;
  capture: Pick<Capture, "toggle">;
  captureShortcut: Pick<CaptureShortcut, "accelerator" | "onChanged">;
  windowStatus: Pick<WindowStatus, "unreadText" | "onUnread">;
}>;

/** The client's icon in a Mac's menu bar, or in the notification area of Windows. */
export function createTrayIcon(needs: Needs): TrayIcon {
  const { pictures, displayName, mainWindow, capture, captureShortcut, windowStatus } = needs;
  const isMac = process.platform === "darwin";
  let icon: Tray | undefined;
  captureShortcut.onChanged(() => icon?.setContextMenu(menu()));
  windowStatus.onUnread(() => icon?.setToolTip(toolTip()));

  function create(): Tray {
    // A Mac colours a template to match its menu bar.
    const tray = new Tray(join(pictures, isMac ? "trayTemplate.png" : "tray.png"));
    tray.setToolTip(toolTip());
    tray.setContextMenu(menu());
    // On a Mac a click opens the menu.
    if (!isMac) tray.on("click", mainWindow.showApplication);
    return tray;
  }

  /** Without a window, Windows counts the unread nowhere else. */
  const toolTip = () => [displayName, windowStatus.unreadText()].filter(Boolean).join(" · ");

  function menu(): Menu {
    return Menu.buildFromTemplate([
      { label: copy["tray.open"]({ app: displayName }), click: mainWindow.showApplication },
      captureItem(captureShortcut, capture),
      { type: "separator" },
      { label: copy["menu.app.quit"]({ app: displayName }), click: () => app.quit() },
    ]);
  }

  return {
    setShown(isShown) {
      if (isShown) {
        icon ??= create();
      } else {
        icon?.destroy();
        icon = undefined;
      }
    },
  };
}
