import { join } from "node:path";
import { app, Menu, Tray } from "electron";
import { copy } from "@/src/main/localization/copy";

export type TrayIcon = Readonly<{ setShown(isShown: boolean): void }>;

type Needs = Readonly<{
  /** The folder with the icon's pictures. */
  pictures: string;
  displayName: string;
  showApplication(): void;
}>;

/** The client's icon in a Mac's menu bar, or in the notification area of Windows. */
export function createTrayIcon({ pictures, displayName, showApplication }: Needs): TrayIcon {
  const isMac = process.platform === "darwin";
  let icon: Tray | undefined;

  function create(): Tray {
    // A Mac colours a template to match its menu bar.
    const tray = new Tray(join(pictures, isMac ? "trayTemplate.png" : "tray.png"));
    tray.setToolTip(displayName);
    tray.setContextMenu(
      Menu.buildFromTemplate([
        { label: copy["tray.open"]({ app: displayName }), click: showApplication },
        { type: "separator" },
        { label: copy["menu.app.quit"]({ app: displayName }), click: () => app.quit() },
      ]),
    );
    // On a Mac a click opens the menu.
    if (!isMac) tray.on("click", showApplication);
    return tray;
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
