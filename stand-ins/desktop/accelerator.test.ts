/*
 * Compares normalized spellings with each other rather than with fixed text, so the tests don't
 * depend on the form that normalizeAccelerator picks.
 */
import { expect, test } from "vitest";
import { normalizeAccelerator } from "./accelerator";

test.each([
  ["CommandOrControl+Shift+K", "Shift+Cmd+k", "darwin"],
  ["CmdOrCtrl+Enter", "Control+Return", "win32"],
  ["Meta+Option+P", "Command+Alt+P", "darwin"],
  ["Super+Esc", "Meta+Escape", "win32"],
  ["Alt+[", "Option+[", "darwin"],
] as const)("%s presses the same keys as %s on %s", (one, other, platform) => {
  expect(normalizeAccelerator(one, platform)).toBe(normalizeAccelerator(other, platform));
});

test("on Windows the Windows key is not Control", () => {
  expect(normalizeAccelerator("Super+K", "win32")).not.toBe(normalizeAccelerator("Control+K", "win32"));
});

// “K+Control” fails because the key must come last, “Control+” because nothing follows the plus,
// and F25 because function keys end at F24.
test.each(["", "Mod+K", "Control+ArrowUp", "Control+", "K+Control", "F25"])("“%s” names no keys", (text) => {
  expect(() => normalizeAccelerator(text)).toThrow(TypeError);
});
