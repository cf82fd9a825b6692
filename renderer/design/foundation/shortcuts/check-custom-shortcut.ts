import { type Chord, NAMED_KEY, parseChord, writeChord } from "@/packages/shortcuts/chord";
import { currentPlatform, type OperatingSystem } from "@/renderer/design/foundation/current-platform";
import { isInBrowser } from "@/renderer/platform/in-browser";
import { normalizeShortcut, type ShortcutString } from "./chord";

export type ShortcutProblem = "needs-modifier" | "reserved";

/** Why a person can't have this chord, or nothing. A `global` chord works while another app is in front. */
export function checkCustomShortcut(
  shortcut: ShortcutString,
  { global = false }: Readonly<{ global?: boolean }> = {},
  platform: OperatingSystem = currentPlatform(),
): ShortcutProblem | undefined {
  const chord = parseChord(shortcut, platform);
  if (!chord || !leavesTypingAlone(chord, global, platform)) return "needs-modifier";
  return reservedShortcuts(global, platform).has(writeChord(chord, platform)) ? "reserved" : undefined;
}

function leavesTypingAlone(
  { control, alt, meta, key }: Chord,
  global: boolean,
  platform: OperatingSystem,
): boolean {
  if (/^F\d+$/.test(key) || meta) return true;
  // On a Mac, Control with a letter moves the caret or edits in every text field.
  if (control) return alt || platform !== "mac" || !/^[A-Z]$/.test(key);
  return alt && (global || NAMED_KEY.test(key));
}

const knownReserved = new Map<string, ReadonlySet<ShortcutString | undefined>>();

/** Normalised once, since a start checks the chords of all commands. */
function reservedShortcuts(
  global: boolean,
  platform: OperatingSystem,
): ReadonlySet<ShortcutString | undefined> {
  const key = `${platform} ${global}`;
  const reserved =
    knownReserved.get(key) ??
    new Set(listReserved(global, platform).map((each) => normalizeShortcut(each, platform)));
  knownReserved.set(key, reserved);
  return reserved;
}

function listReserved(global: boolean, platform: OperatingSystem): readonly ShortcutString[] {
  const arrows = "ArrowUp ArrowDown ArrowLeft ArrowRight";
  const everywhere = [
    ...chords("Mod", `A C V X Z Q W R 0 = - Space Backspace ${arrows}`),
    ...chords("Mod+Shift", `Z R = ${arrows}`),
    ...chords("Alt", "Backspace ArrowLeft ArrowRight"),
    ...chords("Alt+Shift", "ArrowLeft ArrowRight"),
    "Control+Space",
    // Every program has these for itself, such as for saving.
    ...(global ? chords("Mod", "B D E F G H I J K L M N O P S T U Y") : []),
    // They are for its windows and tabs.
    ...(isInBrowser()
      ? [
          ...chords("Mod", "N T 1 2 3 4 5 6 7 8 9"),
          ...chords("Mod+Shift", "N T W"),
          ...chords("Control", "Tab Shift+Tab"),
        ]
      : []),
  ];
  if (platform !== "mac") return [...everywhere, "Mod+Y", "Mod+Shift+I", "Alt+F4", "Alt+Tab", "F11"];
  return [
    ...everywhere,
    ...chords("Mod", global ? "Tab H M `" : "Tab H M"),
    ...chords("Mod+Shift", "Tab 3 4 5"),
    ...chords("Mod+Alt", "H I"),
    ...chords("Control+Meta", "F Q Space"),
    "Mod+Alt+Shift+V",
  ];
}

function chords(modifiers: string, keys: string): ShortcutString[] {
  return keys.split(" ").map((key) => `${modifiers}+${key}`);
}
