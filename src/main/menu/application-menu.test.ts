/*
 * Checks which ways of choosing a menu item carry out its command, and which leave it to a page
 * that has heard the keys itself. The replaced Electron module keeps the installed template in
 * `runtime` and reads the focused window from there. Each row sets that window, builds the menu,
 * calls the click handler of one item with a made-up event and looks at what reached `pick`.
 */
import type { KeyboardEvent, MenuItemConstructorOptions } from "electron";
import { expect, test, vi } from "vitest";
import type { AuthSnapshot } from "@/packages/desktop-contract/shared-records";
import type { MenuCommand } from "@/packages/desktop-contract/window";
import { showApplicationMenu } from "./application-menu";

/**
 * Mock factories are lifted above the imports, so what they share with the test has to be hoisted
 * with them.
 */
const runtime = vi.hoisted(() => ({
  installedMenu: [] as MenuItemConstructorOptions[],
  focusedWindow: null as object | null,
}));
vi.mock("electron", () => ({
  Menu: {
    // Hands the template back as it came, so that the test can find an item by its id and call its
    // `click` directly.
    buildFromTemplate: (template: MenuItemConstructorOptions[]) => template,
    setApplicationMenu(menu: MenuItemConstructorOptions[]) {
      runtime.installedMenu = menu;
    },
  },
  BrowserWindow: { getFocusedWindow: () => runtime.focusedWindow },
  app: { isPackaged: true },
  shell: {},
}));

/**
 * A modifier held during a click doesn't make it a choice by keys: that takes both the accelerator
 * flag and a modifier.
 */
const click: KeyboardEvent = { triggeredByAccelerator: false, metaKey: true };
/** The runtime's word for every choice without the mouse. */
const returnKey: KeyboardEvent = { triggeredByAccelerator: true };
const keys: KeyboardEvent = { triggeredByAccelerator: true, metaKey: true };

const onChanged = () => {};
const focused = { isFocused: () => true, focus: () => {} };
/**
 * A focused frame without a parent is the page's own main frame, which hears the keys.
 */
const page = { webContents: { ...focused, focusedFrame: { parent: null } } };
const pageWithPlayer = { webContents: { ...focused, focusedFrame: { parent: {} } } };
/**
 * Still the main window, but its page lacks the focus, so the keys can't have reached it.
 */
const pageUnderApp = { webContents: { ...page.webContents, isFocused: () => false } };
/**
 * Can stay empty, because a window other than the main one is only compared and its contents are
 * never read.
 */
const otherWindow = {};

// Rows without a command use "pin", which works only from the main window. "new-chat" leads to
// that window, so its keys also count from another one.
test.each<[string, boolean, KeyboardEvent, object | null, MenuCommand?]>([
  ["a click", true, click, page],
  ["Return in the open menu", true, returnKey, page],
  ["keys that the page heard", false, keys, page],
  ["keys that something embedded in the page got", true, keys, pageWithPlayer],
  ["keys that an app over the page got", true, keys, pageUnderApp],
  ["keys for another window", false, keys, otherWindow],
  ["keys for another window, when it leads here,", true, keys, otherWindow, "new-chat"],
  ["keys while no window is open", true, keys, null],
])("whether an item answers to %s: %s", (_, runs, event, focused, command = "pin") => {
  const pick = vi.fn<(command: MenuCommand) => void>();
  // With another window focused, the main window still holds `page`. In the other rows the focused
  // window is itself the main one, or both are missing.
  const mainWindow = { window: () => (focused === otherWindow ? page : focused), showApplication: () => {} };
  runtime.focusedWindow = focused;
  showApplicationMenu({
    displayName: "Vesk",
    menuCommands: { item: () => ({ label: "Pin", chord: "Mod+P", enabled: true }), pick, onChanged },
    account: { snapshot: () => ({ kind: "authenticated" }) as AuthSnapshot },
    mainWindow: mainWindow as never,
    mayLeavePage: async () => true,
    unsavedWork: { endChanges: () => {} },
    capture: { hide: () => {}, toggle: () => {} },
    captureShortcut: { accelerator: () => undefined, onChanged },
    logFile: { file: "vesk.log" },
    updating: { updates: undefined, restartWhenAsked: async () => false, onUpdatesChanged: onChanged },
    isDevelopment: false,
  });

  // The menu is built before `showApplicationMenu` returns, so its items can be read at once.
  const items = runtime.installedMenu.flatMap(({ submenu }) => submenu as MenuItemConstructorOptions[]);
  items.find(({ id }) => id === command)?.click?.({} as never, undefined, event);
  expect(pick.mock.calls).toEqual(runs ? [[command]] : []);
});
