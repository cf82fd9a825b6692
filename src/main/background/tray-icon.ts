import { join } from "node:path";
import { app, Menu, type MenuItemConstructorOptions, Tray } from "electron";
import { copy } from "@/src/main/localization/copy";

export type TrayIcon = Readonly<{
  setShown(isShown: boolean): void;
  /** What its menu shows has changed. */
  refresh(): void;
}>;

type Needs = Readonly<{
  /** The folder with the icon's pictures. */
  pictures: string;
  displayName: string;
  showApplication(): void;
  captureItem(): MenuItemConstructorOptions;
}>;

/** The client's icon in a Mac's menu bar, or in the notification area of Windows. */
export function createTrayIcon({ pictures, displayName, showApplication, captureItem }: Needs): TrayIcon {
  const isMac = process.platform === "darwin";
  let icon: Tray | undefined;

  function create(): Tray {
    // A Mac colours a template to match its menu bar.
    const tray = new Tray(join(pictures, isMac ? "trayTemplate.png" : "tray.png"));
    tray.setToolTip(displayName);
    tray.setContextMenu(menu());
    // On a Mac a click opens the menu.
    if (!isMac) tray.on("click", showApplication);
    return tray;
  }

  function menu(): Menu {
    return Menu.buildFromTemplate([
      { label: copy["tray.open"]({ app: displayName }), click: showApplication },
      captureItem(),
      { type: "separator" },
      { label: copy["menu.app.quit"]({ app: displayName }), click: () => app.quit() },
    ]);
  }

  return {
    refresh: () => icon?.setContextMenu(menu()),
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
