import { app } from "electron";
import type { MainWindow } from "@/src/main/windows/main-window";

export type IsMeant = (id: string, groupId: string) => boolean;

/** The button flashes until the person comes to the window, or nothing is left of what it flashes for. */
export type TaskbarFlash = Readonly<{
  /** A silent notification only keeps it flashing. */
  begin(notification: Readonly<{ id: string; groupId: string; silent: boolean }>): void;
  end(isMeant: IsMeant): void;
}>;

export function createTaskbarFlash(mainWindow: Pick<MainWindow, "window">): TaskbarFlash {
  /** The notifications that it flashes for, with their groups. */
  const causes = new Map<string, string>();

  function end(isMeant: IsMeant): void {
    if (causes.size === 0) return;
    for (const [id, groupId] of causes) if (isMeant(id, groupId)) causes.delete(id);
    if (causes.size === 0) mainWindow.window()?.flashFrame(false);
  }

  app.on("browser-window-focus", (_event, window) => {
    if (window === mainWindow.window()) end(() => true);
  });

  return {
    begin({ id, groupId, silent }) {
      const window = mainWindow.window();
      if (!window || window.isFocused() || !(window.isVisible() || window.isMinimized())) return;
      if (silent && causes.size === 0) return;
      causes.set(id, groupId);
      if (!silent) window.flashFrame(true);
    },
    end,
  };
}
