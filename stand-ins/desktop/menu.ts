/*
 * Turns menu templates into trees of items that can be searched, chosen and popped up.
 * buildFromTemplate and the MenuItem constructor call each other for nested submenus, so a bad
 * role or key string at any depth throws during the build. A choice runs through click, either to
 * the role's behaviour or to the template's callback. Module variables hold the application menu
 * and the one open popup, so opening a popup first closes the one before it.
 */
import { EventEmitter } from "node:events";
import type { MenuItem as DesktopMenuItem, KeyboardEvent, MenuItemConstructorOptions } from "electron";
import { normalizeAccelerator } from "./accelerator";
import { app } from "./app";
import { BrowserWindow } from "./browser-window";
import { behaviourOf, type MenuRole } from "./menu-roles";
import { isControlled, recordRequest } from "./system-record";

type MenuItemTemplate = Pick<
  MenuItemConstructorOptions,
  "id" | "type" | "role" | "label" | "accelerator" | "registerAccelerator" | "enabled" | "visible"
> &
  Readonly<{
    click?: (item: MenuItem, window: BrowserWindow | undefined, event: KeyboardEvent) => void;
    submenu?: Menu | readonly MenuItemTemplate[];
  }>;

export class MenuItem {
  readonly id: string;
  readonly type: DesktopMenuItem["type"];
  readonly role: MenuRole | undefined;
  readonly accelerator: string | null;
  readonly registerAccelerator: boolean;
  readonly submenu: Menu | undefined;
  readonly #choose: MenuItemTemplate["click"];
  label: string;
  enabled: boolean;
  visible: boolean;

  constructor({ role, submenu, ...template }: MenuItemTemplate) {
    const behaviour = role && behaviourOf(role);
    this.role = role;
    // A finished Menu is taken as it is and stays shared with whoever passed it; a plain template
    // is built here, level by level.
    this.submenu = submenu && (submenu instanceof Menu ? submenu : Menu.buildFromTemplate(submenu));
    this.id = template.id ?? "";
    this.type = template.type ?? (submenu ? "submenu" : "normal");
    this.label = template.label ?? role ?? "";
    // The template's keys win over those that the role brings along.
    this.accelerator = template.accelerator ?? behaviour?.accelerator ?? null;
    this.registerAccelerator = template.registerAccelerator ?? true;
    this.enabled = template.enabled ?? true;
    this.visible = template.visible ?? true;
    this.#choose = template.click;
    // Fails at once on keys that the system wouldn't know, not when somebody presses them.
    if (this.accelerator) normalizeAccelerator(this.accelerator);
  }

  /** What the person's choice does. A role acts by itself, whatever the template says. */
  click(event: KeyboardEvent = {}): void {
    const window = BrowserWindow.getFocusedWindow() ?? undefined;
    if (this.role) {
      recordRequest({ kind: "menu-role", role: this.role });
      // Without a focused window the key is left out altogether, so a role has to cope with its
      // absence.
      behaviourOf(this.role).act?.({ app, ...(window && { window }) });
    } else {
      this.#choose?.(this, window, event);
    }
  }
}

/** A popped-up menu that waits for the person. */
let openMenu: Readonly<{ menu: Menu; closed?: () => void }> | undefined;
let applicationMenu: Menu | null = null;

export class Menu extends EventEmitter {
  readonly items: MenuItem[] = [];

  static buildFromTemplate(template: readonly (MenuItemTemplate | MenuItem)[]): Menu {
    const menu = new Menu();
    for (const entry of template) menu.append(entry instanceof MenuItem ? entry : new MenuItem(entry));
    return menu;
  }

  static getApplicationMenu = () => applicationMenu;
  static setApplicationMenu(menu: Menu | null) {
    applicationMenu = menu;
  }

  append(item: MenuItem): void {
    this.items.push(item);
  }

  getMenuItemById(id: string): MenuItem | null {
    for (const item of this.items) {
      // Depth first: an item's submenu is searched before its next sibling, and with duplicate ids
      // the first in that order wins.
      const found = item.id === id ? item : item.submenu?.getMenuItemById(id);
      if (found) return found;
    }
    return null;
  }

  popup({ callback }: Readonly<{ callback?: () => void }> = {}): void {
    closeOpenMenu();
    // Set before the event, so that a listener already gets this menu from frontMenu.
    openMenu = { menu: this, ...(callback && { closed: callback }) };
    recordRequest({ kind: "menu", labels: this.items.map(({ label }) => label) });
    this.emit("menu-will-show", {});
    if (!isControlled()) setImmediate(() => this.closePopup());
  }

  closePopup(): void {
    // The delayed close from popup may come after another menu took over, and that one must stay
    // open.
    if (openMenu?.menu === this) closeOpenMenu();
  }
}

export const frontMenu = (): Menu | undefined => openMenu?.menu;

function closeOpenMenu(): void {
  const closing = openMenu;
  // Cleared before the event and the callback, so that closing again from inside them finds
  // nothing and neither runs twice.
  openMenu = undefined;
  closing?.menu.emit("menu-will-close", {});
  closing?.closed?.();
}
