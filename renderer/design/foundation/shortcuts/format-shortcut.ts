/*
 * Turns the stored text of a chord into key caps for people and into the value that assistive
 * technology reads. Both ways parse the text first, so one that is no chord gives an empty text,
 * an empty list or undefined rather than an error. Caps are looked up in the platform's table,
 * then in the shared one, and a key found in neither shows its own name.
 */
import { parseChord, physicalCodeOf, US_PUNCTUATION } from "@/packages/shortcuts/chord";
import { currentPlatform, type OperatingSystem } from "@/renderer/design/foundation/current-platform";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ShortcutString } from "./chord";

/** "⇧⌘W" on a Mac, "Ctrl+Shift+W" elsewhere. */
export function formatShortcut(
  shortcut: ShortcutString,
  platform: OperatingSystem = currentPlatform(),
): string {
  return shortcutParts(shortcut, platform).join(platform === "mac" ? "" : "+");
}

/** The key caps of a chord, in the order in which the system writes them. None for a text that is no chord. */
export function shortcutParts(
  shortcut: ShortcutString,
  platform: OperatingSystem = currentPlatform(),
): readonly string[] {
  const chord = parseChord(shortcut, platform);
  if (!chord) return [];
  const caps = platform === "mac" ? MAC_CAPS : PC_CAPS;
  // Filtering the fixed list, not the chord, sets the order: "Mod+Shift+W" on a Mac gives shift,
  // meta, W and so "⇧⌘W".
  const modifiers = MODIFIERS.filter((modifier) => chord[modifier]);
  return [...modifiers, keyNameOf(chord.key)].map((name) => caps[name] ?? SHARED_CAPS[name] ?? name);
}

/** The value of `aria-keyshortcuts`. */
export function ariaKeyShortcuts(
  shortcut: ShortcutString,
  platform: OperatingSystem = currentPlatform(),
): string | undefined {
  const chord = parseChord(shortcut, platform);
  if (!chord) return undefined;
  const { control, alt, shift, meta, key } = chord;
  // Modifiers that aren't held are false here and drop out in the filter.
  return [control && "Control", meta && "Meta", alt && "Alt", shift && "Shift", keyNameOf(key)]
    .filter(Boolean)
    .join("+");
}

/**
 * These are both fields of `Chord` and keys of the cap tables, so the spelling must match in all
 * three.
 */
const MODIFIERS = ["control", "alt", "shift", "meta"] as const;

type Caps = Readonly<Record<string, string>>;

const MAC_CAPS: Caps = {
  control: "⌃",
  alt: "⌥",
  shift: "⇧",
  meta: "⌘",
  Enter: "↩",
  Tab: "⇥",
  Backspace: "⌫",
  Delete: "⌦",
  Home: "↖",
  End: "↘",
  PageUp: "⇞",
  PageDown: "⇟",
  Escape: "⎋",
};

const PC_CAPS: Caps = {
  control: rendererCopy["keyboard.control"],
  alt: rendererCopy["keyboard.alt"],
  shift: rendererCopy["keyboard.shift"],
  meta: rendererCopy["keyboard.meta"],
  Enter: rendererCopy["keyboard.enter"],
  Tab: rendererCopy["keyboard.tab"],
  Backspace: rendererCopy["keyboard.backspace"],
  Delete: rendererCopy["keyboard.delete"],
  Home: rendererCopy["keyboard.home"],
  End: rendererCopy["keyboard.end"],
  PageUp: rendererCopy["keyboard.page_up"],
  PageDown: rendererCopy["keyboard.page_down"],
  Escape: rendererCopy["keyboard.escape"],
};

const SHARED_CAPS: Caps = {
  ArrowUp: "↑",
  ArrowDown: "↓",
  ArrowLeft: "←",
  ArrowRight: "→",
  Space: rendererCopy["keyboard.space"],
};

function keyNameOf(key: string): string {
  const code = physicalCodeOf(key);
  // A prefix goes only if exactly one character follows it: "KeyQ" becomes "Q", while
  // "IntlBackslash" stays whole.
  return code ? (US_PUNCTUATION.get(code) ?? code.replace(/^(?:Key|Digit)(?=.$)/, "")) : key;
}
