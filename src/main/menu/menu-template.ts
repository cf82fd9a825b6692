/*
 * Builds the application menu as plain Electron items, in one layout for the Mac and another for
 * the other platforms. Entries that don't apply stand in the lists as undefined or false, so the
 * layout reads as one piece without branches around it. Inner lists are cleaned before the outer
 * ones: `tidy` drops the absent entries and stray separators, and `submenu` turns a menu that ends
 * up empty into an absent entry, which the next `tidy` drops in turn.
 */
import type { BaseWindow, MenuItemConstructorOptions as Item } from "electron";
import type { MenuCommand } from "@/packages/desktop-contract/window";
import { copy } from "@/src/main/localization/copy";

type Needs = Readonly<{
  /**
   * Anything but "darwin" gets the layout without an application menu. Among those, "win32"
   * differs only in the label for quitting.
   */
  platform: NodeJS.Platform;
  /**
   * It shows only on a Mac, as the name of the application menu and within some of its labels.
   */
  displayName: string;
  /** A command that gets no item is left out of the menu. */
  commandItem(command: MenuCommand): Item | undefined;
  captureItem: Item;
  /** Only a client that can update itself has it. */
  updateItem?: Item | undefined;
  reload(window: BaseWindow | undefined): void;
  showLogs(): void;
  /** Only a development run has it. */
  openPlayground?(): void;
}>;

/**
 * False comes from conditions such as `isMac && …`, undefined from a command, an optional need or
 * a `submenu` without items.
 */
type Entry = Item | undefined | false;

/**
 * This one object has to be used for every separator, because `tidy` recognizes it by identity. A
 * second `{ type: "separator" }` would count as an ordinary item and could end up doubled or at an
 * edge.
 */
const SEPARATOR: Item = { type: "separator" };

/** Which item stands where in the application menu. */
export function menuTemplate(needs: Needs): Item[] {
  const { platform, displayName: app, updateItem, openPlayground } = needs;
  // The Mac's application menu takes updates, settings and quitting. Elsewhere, updates go to the
  // Help menu and the other two to the File menu.
  const isMac = platform === "darwin";
  // Keeps the order of the ids and passes on undefined for a command without an item. `map` calls
  // `commandItem` without `needs` as its `this` and adds the index as a second argument, so an
  // implementation must not depend on either.
  const commands = (...ids: MenuCommand[]) => ids.map(needs.commandItem);

  return tidy([
    isMac &&
      submenu({ label: app }, [
        { role: "about", label: copy["menu.app.about"]({ app }) },
        updateItem,
        SEPARATOR,
        ...commands("open-settings"),
        SEPARATOR,
        { role: "services", label: copy["menu.app.services"] },
        SEPARATOR,
        { role: "hide", label: copy["menu.app.hide"]({ app }) },
        { role: "hideOthers", label: copy["menu.app.hide_others"] },
        { role: "unhide", label: copy["menu.app.show_all"] },
        SEPARATOR,
        { role: "quit", label: copy["menu.app.quit"]({ app }) },
      ]),
    submenu({ label: copy["menu.file"] }, [
      ...commands("new-chat"),
      needs.captureItem,
      SEPARATOR,
      ...commands("mark-all-read"),
      SEPARATOR,
      ...(isMac ? [] : commands("open-settings")),
      SEPARATOR,
      isMac
        ? { role: "close", label: copy["menu.file.close_window"] }
        : { role: "quit", label: copy[platform === "win32" ? "menu.file.exit" : "menu.file.quit"] },
    ]),
    submenu({ label: copy["menu.edit"] }, [
      { role: "undo", label: copy["menu.edit.undo"] },
      { role: "redo", label: copy["menu.edit.redo"] },
      SEPARATOR,
      { role: "cut", label: copy["menu.edit.cut"] },
      { role: "copy", label: copy["menu.edit.copy"] },
      { role: "paste", label: copy["menu.edit.paste"] },
      isMac && { role: "pasteAndMatchStyle", label: copy["menu.edit.paste_and_match_style"] },
      { role: "delete", label: copy["menu.edit.delete"] },
      !isMac && SEPARATOR,
      { role: "selectAll", label: copy["menu.edit.select_all"] },
      SEPARATOR,
      submenu({ label: copy["menu.find"] }, commands("find", "find-next", "find-previous")),
      isMac &&
        submenu({ label: copy["menu.edit.speech"] }, [
          { role: "startSpeaking", label: copy["menu.edit.speech.start"] },
          { role: "stopSpeaking", label: copy["menu.edit.speech.stop"] },
        ]),
    ]),
    submenu({ label: copy["menu.view"] }, [
      ...commands("sidebar", "widgets"),
      SEPARATOR,
      {
        label: copy["menu.view.reload"],
        accelerator: "CommandOrControl+R",
        // On a Mac the menu works without an open window, so `reload` has to accept undefined.
        click: (_item, window) => needs.reload(window),
      },
      { role: "toggleDevTools", label: copy["menu.view.developer_tools"] },
      SEPARATOR,
      { role: "resetZoom", label: copy["menu.view.actual_size"] },
      { role: "zoomIn", label: copy["menu.view.zoom_in"] },
      // Its own key wants Shift where the plus stands over another sign.
      { role: "zoomIn", accelerator: "CommandOrControl+=", visible: false },
      { role: "zoomOut", label: copy["menu.view.zoom_out"] },
      SEPARATOR,
      { role: "togglefullscreen", label: copy["menu.view.full_screen"] },
    ]),
    submenu({ label: copy["menu.go"] }, [
      ...commands("command-menu"),
      SEPARATOR,
      ...commands("back", "forward"),
      SEPARATOR,
      ...commands("next-chat", "previous-chat", "next-unread", "previous-unread"),
    ]),
    submenu({ label: copy["menu.chat"] }, [
      ...commands("details"),
      SEPARATOR,
      ...commands("mark-unread", "pin", "mute", "archive"),
      SEPARATOR,
      ...commands("attach"),
    ]),
    submenu({ role: "window", label: copy["menu.window"] }, [
      { role: "minimize", label: copy["menu.window.minimize"] },
      // Windows has no such role.
      isMac
        ? { role: "zoom", label: copy["menu.window.zoom"] }
        : { label: copy["menu.window.zoom"], click: (_item, window) => zoom(window) },
      isMac && SEPARATOR,
      isMac
        ? { role: "front", label: copy["menu.window.front"] }
        : { role: "close", label: copy["menu.window.close"] },
    ]),
    submenu({ role: "help", label: copy["menu.help"] }, [
      !isMac && updateItem,
      ...commands("show-shortcuts"),
      { label: copy["menu.help.show_logs"], click: needs.showLogs },
    ]),
    openPlayground &&
      submenu({ label: "Develop" }, [
        {
          id: "open-playground",
          label: "Playground",
          accelerator: isMac ? "Command+Alt+P" : "Control+Alt+P",
          click: openPlayground,
        },
      ]),
  ]);
}

/**
 * Switches between maximized and normal size. Without a window, the condition is undefined and the
 * else branch does nothing.
 */
function zoom(window: BaseWindow | undefined): void {
  if (window?.isMaximized()) window.unmaximize();
  else window?.maximize();
}

/** Nothing when none of its items is there. */
function submenu(head: Item, entries: readonly Entry[]): Item | undefined {
  // The count has to come after the cleaning: a list of nothing but separators and absent entries
  // has a length, but would open as an empty menu.
  const items = tidy(entries);
  return items.length > 0 ? { ...head, submenu: items } : undefined;
}

/** The entries that are there, with a separator only between two items. */
function tidy(entries: readonly Entry[]): Item[] {
  const items: Item[] = [];
  for (const entry of entries) {
    // While nothing is kept yet, the start counts as a separator, so one test drops both a leading
    // separator and a doubled one. From absent, separator, A, separator, absent, separator, B this
    // keeps A, separator, B.
    if (entry && (entry !== SEPARATOR || (items.at(-1) ?? SEPARATOR) !== SEPARATOR)) items.push(entry);
  }
  // The loop never keeps two separators in a row, so at most one is left at the end. An empty list
  // passes through as it is.
  return items.at(-1) === SEPARATOR ? items.slice(0, -1) : items;
}
