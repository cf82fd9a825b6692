/*
 * Checks a menu from its template to the chosen item: one menu, built when the module loads, is
 * searched by label or by keys, clicked and popped up. The tests share that menu and its click
 * mock, so a click in an earlier test would upset the count in the first. Role behaviour is called
 * directly, with a made-up window.
 */
import { expect, test, vi } from "vitest";
import { Menu } from "./menu";
import { findByKeys, findByLabels, pictureOf } from "./menu-choice";
import { behaviourOf, type RoleTarget } from "./menu-roles";

const find = vi.fn();
const menu = Menu.buildFromTemplate([
  {
    label: "&Edit",
    submenu: [
      { label: "Find…", accelerator: "CommandOrControl+F", registerAccelerator: false, click: find },
      { type: "separator" },
      { label: "Replace", accelerator: "CommandOrControl+F", enabled: false },
      { label: "Secret", visible: false },
    ],
  },
  { label: "Settings…", accelerator: "CommandOrControl+," },
]);

test("an item is chosen by what the person reads, and only when it can be", () => {
  findByLabels(menu, ["Edit", "Find…"]).click();
  expect(find).toHaveBeenCalledOnce();
  expect(() => findByLabels(menu, ["Edit", "Replace"])).toThrow("“Replace” is disabled");
  // The separator has an empty label, which leaves the gap between the two commas, while the
  // hidden item isn't offered at all.
  expect(() => findByLabels(menu, ["Edit", "Secret"])).toThrow("only: Find…, , Replace");
  expect(() => findByLabels(menu, ["Settings…", "More"])).toThrow("opens no menu");
});

test("keys that an item only shows work on a Mac alone", () => {
  expect(findByKeys(menu, "CmdOrCtrl+F", "darwin").label).toBe("Find…");
  // Neither item with these keys answers here: the first merely shows them, and the second is
  // disabled.
  expect(() => findByKeys(menu, "CmdOrCtrl+F", "win32")).toThrow("No menu item answers");
  expect(findByKeys(menu, "CmdOrCtrl+,", "win32").label).toBe("Settings…");
});

test("a menu that names unknown keys or roles is refused when it is built", () => {
  expect(() => Menu.buildFromTemplate([{ label: "Find", accelerator: "Mod+F" }])).toThrow(TypeError);
  expect(() => Menu.buildFromTemplate([{ role: "toggleTabBar" }])).toThrow("no menu role");
});

test("a menu that pops up closes again when nobody is there to choose", async () => {
  // Settles because popup closes the menu by itself on a later turn, which it does only while
  // isControlled() is false.
  await new Promise<void>((callback) => menu.popup({ callback }));
  expect(pictureOf(menu)).toHaveLength(2);
});

test("roles act on the window in front, if there is one", () => {
  const webContents = { getZoomLevel: () => 1, setZoomLevel: vi.fn(), paste: vi.fn() };
  const target = { app: {}, window: { webContents } } as unknown as RoleTarget;
  behaviourOf("zoomOut").act?.(target);
  behaviourOf("paste").act?.(target);
  // From level 1, one step out leads to 0.5.
  expect(webContents.setZoomLevel).toHaveBeenCalledExactlyOnceWith(0.5);
  expect(webContents.paste).toHaveBeenCalledOnce();
  expect(() => behaviourOf("paste").act?.({ app: target.app })).not.toThrow();
});
