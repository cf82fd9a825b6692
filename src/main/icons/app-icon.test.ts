/*
 * Tests the choice of an icon against a small object that plays the system: it holds the saved
 * default and what the Dock shows. Starting again on the same object acts as the client's next
 * run, so a test can see what outlasts one.
 */
import { expect, test, vi } from "vitest";
import { appIconSchema } from "@/packages/desktop-contract/window";
import { createAppIcon } from "./app-icon";

/** The defaults that the system keeps between runs, and what the Dock shows. */
function startWith(saved: unknown, hasOwnIcon = true) {
  // The Dock begins with a value that no case expects, so even an expected undefined proves that
  // it was set.
  const system = { saved, dock: "the last run's" as string | undefined };
  const makePreview = vi.fn((file: string): string | undefined => `data:${file}`);
  const start = () =>
    createAppIcon(
      { fileOf: (icon) => `${icon}.png`, hasOwnIcon },
      {
        readDefault: () => system.saved,
        writeDefault: (icon) => {
          system.saved = icon;
        },
        announceChange: () => {},
        showInDock: (file) => {
          system.dock = file;
        },
        makePreview,
      },
    );
  return { system, makePreview, start };
}

// A saved value that isn't a known icon counts as the default, which needs a file only when the
// application has no icon of its own.
test.each([
  ["footbridge", true, "footbridge.png"],
  ["", true, undefined],
  ["sunflowers", true, undefined],
  ["default", false, "default.png"],
])("With %j saved, and its own icon %j, the Dock shows %j", (saved, hasOwnIcon, expected) => {
  const { start, system } = startWith(saved, hasOwnIcon);
  start().apply();
  expect(system.dock).toBe(expected);
});

test("A choice shows at once and at the next start", () => {
  const { start, system } = startWith("");
  start().set("haystacks");
  expect(system.dock).toBe("haystacks.png");
  expect(start().get().selected).toBe("haystacks");
});

test("Every icon has a preview, which is made once, but again after a failure", () => {
  const { makePreview, start } = startWith("");
  const icon = start();
  // Fails the default icon, the first to be made. Previews are kept only once all are there, so
  // the next get makes every one again.
  makePreview.mockReturnValueOnce(undefined);
  expect(icon.get).toThrow("The app icon at default.png cannot be read");
  const { previews } = icon.get();
  expect(Object.keys(previews)).toEqual(appIconSchema.options);
  makePreview.mockClear();
  expect(icon.get().previews).toBe(previews);
  expect(makePreview).not.toHaveBeenCalled();
});
