/*
 * Keeps each tray icon in a set from its construction until it is destroyed. The set holds them in
 * the order they were made, so once the newest is destroyed, the one before it counts as shown.
 */
import { EventEmitter } from "node:events";
import type { Tray as DesktopTray } from "electron";
import type { Menu } from "./menu";
import { requirePicture } from "./native-image";

const trays = new Set<Tray>();

export class Tray
  extends EventEmitter
  implements Pick<DesktopTray, "setToolTip" | "destroy" | "isDestroyed">
{
  toolTip = "";
  menu: Menu | null = null;

  constructor(readonly image: ConstructorParameters<typeof DesktopTray>[0]) {
    super();
    if (typeof image === "string") requirePicture(image);
    trays.add(this);
  }

  setToolTip(toolTip: string): void {
    this.toolTip = toolTip;
  }

  setContextMenu(menu: Menu | null): void {
    this.menu = menu;
  }

  isDestroyed = (): boolean => !trays.has(this);

  /**
   * A second call finds nothing to delete and changes nothing.
   */
  destroy(): void {
    trays.delete(this);
  }
}

/** The client shows one icon at most. */
export const shownTray = (): Tray | undefined => [...trays].at(-1);
