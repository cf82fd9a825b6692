/*
 * Checks the menu in three steps: how a chord becomes an accelerator, how the commands behave
 * while a workspace comes and goes, and which items the template holds on each platform. The
 * template tests use made-up items that carry little more than an id, so that they can be found
 * again in the nested menus.
 */
import type { MenuItemConstructorOptions } from "electron";
import { describe, expect, test, vi } from "vitest";
import { type MenuCommand, type MenuState, menuCommandSchema } from "@/packages/desktop-contract/window";
import { playRun } from "@/src/main/lifecycle/testing/play-run";
import { acceleratorFor } from "./accelerator-for";
import { createMenuCommands } from "./menu-commands";
import { menuTemplate } from "./menu-template";

// Vitest moves this call above the imports, so the modules under test already load with this
// `electron`.
vi.mock("electron", () => ({ app: { isPackaged: true } }));

// "Mod" is Command on a Mac and Control on Windows. In the second row it therefore falls together
// with the Control that is already there, which must appear only once.
test.each([
  ["Mod+Shift+P", "Command+Shift+P", "Control+Shift+P"],
  ["Mod+Control+K", "Command+Control+K", "Control+K"],
  ["Mod+Meta+Enter", "Command+Return", "Control+Super+Return"],
  ["Alt+Shift+ArrowDown", "Alt+Shift+Down", "Alt+Shift+Down"],
])("the chord %s is %s on a Mac and %s on Windows", (chord, mac, windows) => {
  expect([acceleratorFor(chord, "darwin"), acceleratorFor(chord, "win32")]).toEqual([mac, windows]);
});

describe("the menu's commands", () => {
  const pinned = {
    keys: { pin: "Mod+P" },
    enabled: ["pin"],
    on: ["pin"],
    title: null,
  } as unknown as MenuState;

  function start() {
    const run = playRun();
    return { ...createMenuCommands({ ...run, unsavedWork: { set: () => {} } }), drop: run.endAccount };
  }

  test("keep their keys when the workspace goes, and nothing else of it", () => {
    const commands = start();
    const run = vi.fn();
    commands.attach(run, pinned);
    expect(commands.item("pin")).toEqual({ label: "Unpin", chord: "Mod+P", enabled: true });
    commands.detach();
    // A pick without a workspace must not reach the `run` of the one that left.
    commands.pick("pin");
    expect(commands.item("pin")).toEqual({ label: "Pin", chord: "Mod+P", enabled: false });
    expect(commands.item("new-chat").enabled).toBe(true);
    expect(run).not.toHaveBeenCalled();
  });

  test("wait for a workspace, the latest of those that may, once, and not past a drop", () => {
    const commands = start();
    const run = vi.fn();
    // "back" may not wait, so it is lost although it comes last. Of the other two, "mark-all-read"
    // replaces "new-chat".
    for (const command of ["new-chat", "mark-all-read", "back"] as const) commands.pick(command);
    commands.attach(run, pinned);
    // Attaching again must not run the command that waited a second time.
    commands.attach(run, pinned);
    commands.detach();
    commands.pick("new-chat");
    commands.drop();
    commands.attach(run, pinned);
    expect(run.mock.calls).toEqual([["mark-all-read"]]);
  });
});

describe.each(["darwin", "win32", "linux"] as const)("the menu on %s", (platform) => {
  const templateWith = (isThere: (command: MenuCommand) => boolean) =>
    menuTemplate({
      platform,
      displayName: "Vesk",
      commandItem: (id) => (isThere(id) ? { id } : undefined),
      captureItem: { id: "quick-capture" },
      updateItem: { id: "update" },
      reload() {},
      showLogs: () => {},
    });
  // Gives the list itself and then every list nested in it, at any depth, so the checks reach
  // submenus such as the one for finding.
  const menusIn = (items: MenuItemConstructorOptions[]): MenuItemConstructorOptions[][] => [
    items,
    ...items.flatMap(({ submenu }) => (Array.isArray(submenu) ? menusIn(submenu) : [])),
  ];

  test("has one place for every command, and for updates", () => {
    // Items without an id fall out here. Since the ids are compared as sorted lists, a command
    // that stands in two places fails as well as a missing one.
    const ids = menusIn(templateWith(() => true)).flatMap((items) => items.flatMap(({ id }) => id ?? []));
    const others = ["quick-capture", "update"];
    expect(ids.toSorted()).toEqual([...menuCommandSchema.options, ...others].toSorted());
  });

  test("has no empty menu and no stray separator, whichever command is the only one", () => {
    for (const only of menuCommandSchema.options) {
      for (const items of menusIn(templateWith((command) => command === only))) {
        const outline = items.map(({ type }) => (type === "separator" ? "-" : "x")).join("");
        // Each menu must start and end with an item and have at most one separator between two:
        // "x-xx" passes, while "", "-x" and "x--x" fail.
        expect(outline).toMatch(/^x(?:-?x)*$/);
      }
    }
  });
});
