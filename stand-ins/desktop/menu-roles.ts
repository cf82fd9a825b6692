/*
 * Gives menu roles their usual keys and their effect on the application or the window in front.
 * One table holds them all, with editing and zooming building the entries that are alike, and
 * behaviourOf looks a role up in it. Roles that act on a window do nothing when there is none.
 */
import type { App, BrowserWindow, MenuItemConstructorOptions, WebContents } from "electron";

export type MenuRole = NonNullable<MenuItemConstructorOptions["role"]>;

type EditingStep = "undo" | "redo" | "cut" | "copy" | "paste" | "pasteAndMatchStyle" | "delete" | "selectAll";

/** What the roles need of the application and of the window in front. */
export type RoleTarget = Readonly<{
  app: Pick<App, "quit" | "hide" | "show" | "showAboutPanel">;
  window?: Pick<
    BrowserWindow,
    "close" | "minimize" | "maximize" | "unmaximize" | "isMaximized" | "isFullScreen" | "setFullScreen"
  > & {
    webContents: Pick<
      WebContents,
      EditingStep | "reload" | "toggleDevTools" | "getZoomLevel" | "setZoomLevel"
    >;
  };
}>;

/**
 * Either part may be missing: “delete” acts but has no keys, “hideOthers” has keys but no act, and
 * “services” has neither.
 */
type RoleBehaviour = Readonly<{
  accelerator?: string;
  /** Absent where only the system could act. */
  act?(target: RoleTarget): void;
}>;

/**
 * Without keys the property is left out, not set to undefined. The name of the step is also that
 * of the method on webContents, which EditingStep ties together.
 */
const editing = (step: EditingStep, accelerator?: string): RoleBehaviour => ({
  ...(accelerator && { accelerator }),
  act: ({ window }) => window?.webContents[step](),
});

const ZOOM_STEP = 0.5;

/**
 * The new level is worked out from the current one: at level 1, zoomIn sets 1.5, zoomOut 0.5 and
 * resetZoom 0. No limit is applied here.
 */
const zooming = (accelerator: string, next: (level: number) => number): RoleBehaviour => ({
  accelerator,
  act({ window }) {
    const page = window?.webContents;
    // Without a page, the optional call skips its arguments too, so getZoomLevel isn't reached on
    // undefined.
    page?.setZoomLevel(next(page.getZoomLevel()));
  },
});

/**
 * An empty entry means that the role is known but does nothing here. A role that isn't listed
 * makes behaviourOf throw, so leaving one out is not the same as giving it no effect.
 */
const BEHAVIOURS: Partial<Record<MenuRole, RoleBehaviour>> = {
  about: { act: ({ app }) => app.showAboutPanel() },
  services: {},
  hide: { accelerator: "Command+H", act: ({ app }) => app.hide() },
  hideOthers: { accelerator: "Command+Alt+H" },
  unhide: { act: ({ app }) => app.show() },
  quit: { accelerator: "CommandOrControl+Q", act: ({ app }) => app.quit() },

  undo: editing("undo", "CommandOrControl+Z"),
  redo: editing("redo", "Shift+CommandOrControl+Z"),
  cut: editing("cut", "CommandOrControl+X"),
  copy: editing("copy", "CommandOrControl+C"),
  paste: editing("paste", "CommandOrControl+V"),
  pasteAndMatchStyle: editing("pasteAndMatchStyle", "Shift+CommandOrControl+V"),
  delete: editing("delete"),
  selectAll: editing("selectAll", "CommandOrControl+A"),
  startSpeaking: {},
  stopSpeaking: {},

  reload: { accelerator: "CommandOrControl+R", act: ({ window }) => window?.webContents.reload() },
  toggleDevTools: {
    accelerator: "Alt+CommandOrControl+I",
    act: ({ window }) => window?.webContents.toggleDevTools(),
  },
  resetZoom: zooming("CommandOrControl+0", () => 0),
  zoomIn: zooming("CommandOrControl+Plus", (level) => level + ZOOM_STEP),
  zoomOut: zooming("CommandOrControl+-", (level) => level - ZOOM_STEP),
  togglefullscreen: {
    accelerator: "Control+Command+F",
    act: ({ window }) => window?.setFullScreen(!window.isFullScreen()),
  },

  window: {},
  help: {},
  minimize: { accelerator: "CommandOrControl+M", act: ({ window }) => window?.minimize() },
  zoom: {
    act({ window }) {
      // The platform is read at each choice, not when the table is built. Elsewhere than on a Mac
      // the item has no effect.
      if (process.platform !== "darwin") return;
      if (window?.isMaximized()) window.unmaximize();
      else window?.maximize();
    },
  },
  close: { accelerator: "CommandOrControl+W", act: ({ window }) => window?.close() },
  front: {},
};

export function behaviourOf(role: MenuRole): RoleBehaviour {
  const behaviour = BEHAVIOURS[role];
  if (!behaviour) throw new Error(`The desktop stand-in has no menu role “${role}”`);
  return behaviour;
}
