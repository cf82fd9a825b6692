import { parseChord, writeChord } from "@/packages/shortcuts/chord";
import { currentPlatform, type OperatingSystem } from "@/renderer/design/foundation/current-platform";

/** Modifiers and one key, as `parseChord` reads them. */
export type ShortcutString = string;

/** The one spelling in which chords are compared and stored. Nothing for a text that is no chord. */
export function normalizeShortcut(
  shortcut: ShortcutString,
  platform: OperatingSystem = currentPlatform(),
): ShortcutString | undefined {
  const chord = parseChord(shortcut, platform);
  return chord && writeChord(chord, platform);
}

export function shortcutsEqual(
  one: ShortcutString,
  other: ShortcutString,
  platform: OperatingSystem = currentPlatform(),
): boolean {
  const normalized = normalizeShortcut(one, platform);
  return normalized !== undefined && normalized === normalizeShortcut(other, platform);
}

/** A chord on one of the digits 1 to 9 stands for all nine. */
export function expandDigitShortcut(
  shortcut: ShortcutString,
  platform: OperatingSystem = currentPlatform(),
): readonly ShortcutString[] | undefined {
  const chord = parseChord(shortcut, platform);
  if (!chord || !/^[1-9]$/.test(chord.key)) return undefined;
  return [..."123456789"].map((key) => writeChord({ ...chord, key }, platform));
}
