/*
 * Runs the chord functions over tables of input and expected output: spelling, equality, digit
 * expansion, display text, the ARIA value, reading a key press and judging a custom chord. Each
 * call names its platform, so the results don't depend on the machine that runs them. None of the
 * custom chords is one that is reserved only in a browser, so that difference doesn't matter here
 * either.
 */
import { expect, test } from "vitest";
import { checkCustomShortcut } from "./check-custom-shortcut";
import { expandDigitShortcut, normalizeShortcut, shortcutsEqual } from "./chord";
import { ariaKeyShortcuts, formatShortcut } from "./format-shortcut";
import { shortcutFromEvent } from "./shortcut-from-event";

// On Windows `Control` and `Mod` are one modifier, so "Control+Mod+Tab" shrinks to "Mod+Tab"; on a
// Mac `Mod` is Meta, so "Control+Tab" stays. The undefined rows are texts that don't parse, among
// them a lower-case letter and a modifier without a key.
test.each([
  ["Shift+Meta+Shift+K", "mac", "Mod+Shift+K"],
  ["Shift+Meta+K", "windows", "Shift+Meta+K"],
  ["Control+Tab", "mac", "Control+Tab"],
  ["Control+Mod+Tab", "windows", "Mod+Tab"],
  ["Mod+[", "mac", "Mod+["],
  ["Alt+Mod+[IntlBackslash]", "linux", "Mod+Alt+[IntlBackslash]"],
  ["Mod+k", "mac", undefined],
  ["Mod++", "mac", undefined],
  ["Cmd+K", "mac", undefined],
  ["F25", "mac", undefined],
  ["Shift", "mac", undefined],
] as const)("%s on %s is spelled %s", (chord, platform, normalized) => {
  expect(normalizeShortcut(chord, platform)).toBe(normalized);
});

// Both sides normalise to undefined here, which a bare comparison would call equal.
test("two texts that are no chords aren't equal", () => {
  expect(shortcutsEqual("Mod+K", "Meta+K", "mac")).toBe(true);
  expect(shortcutsEqual("nothing", "nothing", "mac")).toBe(false);
});

test("a digit other than zero stands for all nine", () => {
  expect(expandDigitShortcut("Control+5", "windows")).toEqual(
    [..."123456789"].map((digit) => `Mod+${digit}`),
  );
  expect(expandDigitShortcut("Mod+0", "windows")).toBeUndefined();
});

// The second row is written in another order than it is shown in: the caps follow the system's
// order, not the text's.
test.each([
  ["Mod+Shift+W", "⇧⌘W", "Ctrl+Shift+W"],
  ["Meta+Alt+Control+Delete", "⌃⌥⌘⌦", "Ctrl+Alt+Win+Del"],
  ["Alt+ArrowUp", "⌥↑", "Alt+↑"],
  ["Mod+[Semicolon]", "⌘;", "Ctrl+;"],
])("%s reads %s on a Mac and %s on Windows", (chord, onMac, onWindows) => {
  expect([formatShortcut(chord, "mac"), formatShortcut(chord, "windows")]).toEqual([onMac, onWindows]);
});

test("assistive technology is told the real modifier", () => {
  expect([ariaKeyShortcuts("Mod+K", "mac"), ariaKeyShortcuts("Mod+K", "linux")]).toEqual([
    "Meta+K",
    "Control+K",
  ]);
});

// The third column lists what is held, but also carries the markers "composing" and "229" for
// presses that belong to an input method.
test.each([
  ["Option types a symbol", "mac", "alt", "∑", "KeyW", "Alt+W"],
  ["Option types a no-break space", "mac", "alt", "\u00a0", "Space", "Alt+Space"],
  ["French digits", "mac", "meta", "&", "Digit1", "Mod+1"],
  ["French letters follow their caps", "windows", "ctrl", "a", "KeyQ", "Mod+A"],
  ["Russian letters follow their place", "windows", "ctrl", "л", "KeyK", "Mod+K"],
  ["German punctuation follows its cap", "windows", "ctrl", "-", "Slash", "Mod+-"],
  ["shifted punctuation", "windows", "ctrl shift", "+", "Equal", "Mod+Shift+="],
  ["a key without a name", "windows", "ctrl", "<", "IntlBackslash", "Mod+[IntlBackslash]"],
  ["AltGr is no modifier", "windows", "ctrl alt AltGraph", "@", "KeyQ", "Q"],
  ["a modifier alone", "windows", "ctrl", "Control", "ControlLeft", undefined],
  ["a dead key", "mac", "alt", "Dead", "KeyE", undefined],
  ["a composition", "mac", "composing", "Enter", "Enter", undefined],
  ["a key for the input method", "mac", "229", "Enter", "Enter", undefined],
] as const)("a key press as a chord: %s", (_, platform, held, key, code, chord) => {
  // It also serves as `getModifierState`, where "AltGraph" is the name that the platform uses. In
  // that row Control and Alt are down too, yet the chord is a plain "Q".
  const has = (name: string) => held.split(" ").includes(name);
  const modifiers = {
    ctrlKey: has("ctrl"),
    altKey: has("alt"),
    shiftKey: has("shift"),
    metaKey: has("meta"),
  };
  const press = {
    key,
    code,
    ...modifiers,
    isComposing: has("composing"),
    keyCode: has("229") ? 229 : 0,
    getModifierState: has,
  };
  expect(shortcutFromEvent(press, platform)).toBe(chord);
});

// "Control+Shift+K" fails on a Mac because Control with a letter edits text; Alt beside it or a
// digit instead passes. "Alt+W" types a symbol, so it is accepted only as a global chord.
test.each([
  ["K", "mac", false, "needs-modifier"],
  ["nonsense", "mac", false, "needs-modifier"],
  ["Control+Shift+K", "mac", false, "needs-modifier"],
  ["Control+Alt+K", "mac", false, undefined],
  ["Control+1", "mac", false, undefined],
  ["Control+K", "windows", false, undefined],
  ["F5", "mac", false, undefined],
  ["Alt+W", "mac", false, "needs-modifier"],
  ["Alt+W", "mac", true, undefined],
  ["Alt+ArrowUp", "mac", false, undefined],
  ["Meta+C", "mac", false, "reserved"],
  ["Mod+Control+F", "mac", false, "reserved"],
  ["Mod+`", "mac", false, undefined],
  ["Mod+`", "mac", true, "reserved"],
  ["F11", "windows", false, "reserved"],
  ["F11", "mac", false, undefined],
] as const)("%s as a custom chord on %s, global %s: %s", (chord, platform, global, problem) => {
  expect(checkCustomShortcut(chord, { global }, platform)).toBe(problem);
});
