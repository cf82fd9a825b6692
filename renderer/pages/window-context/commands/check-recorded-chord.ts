/*
 * Judges a pressed chord for one shortcut row and answers with the chord to store or the message
 * to show. The chord is first expanded to all that the row would occupy, then each is held against
 * the platform's rules, and only then are the other rows searched for a conflict. The first
 * problem found decides the message.
 */
import { currentPlatform, type OperatingSystem } from "@/renderer/design/foundation/current-platform";
import { checkCustomShortcut } from "@/renderer/design/foundation/shortcuts/check-custom-shortcut";
import type { ShortcutString } from "@/renderer/design/foundation/shortcuts/chord";
import { formatShortcut, shortcutParts } from "@/renderer/design/foundation/shortcuts/format-shortcut";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { commandShortcuts, findChordConflict } from "./command-chords";
import type { ShortcutRow } from "./shortcut-groups";

export type RecordedChord =
  Readonly<{ kind: "accepted"; chord: ShortcutString }> | Readonly<{ kind: "refused"; message: string }>;

/** Whether a row can have the chord that the person pressed. What passes here, the keymap runs. */
export function checkRecordedChord(
  { id, digits, global }: ShortcutRow,
  rows: readonly ShortcutRow[],
  pressed: ShortcutString,
  platform: OperatingSystem = currentPlatform(),
): RecordedChord {
  // Takes the first part of a sample chord, so that messages name the modifier as this platform
  // writes it, such as ⌘ on a Mac.
  const [modifier = ""] = shortcutParts("Mod+A", platform);
  const claimed = commandShortcuts({ chord: pressed, digits }, platform);
  // For a digits row this is the first of nine: pressing Mod+5 is stored as Mod+1.
  const [chord] = claimed;
  const needsModifier = rendererCopy["settings.shortcuts.error.needs_modifier"]({ modifier });
  if (!chord) {
    return refused(digits ? rendererCopy["settings.shortcuts.error.digits"]({ modifier }) : needsModifier);
  }

  // Every digit has to pass: Mod+Shift+1 is refused on a Mac because of ⇧⌘3.
  for (const each of claimed) {
    const problem = checkCustomShortcut(each, { global }, platform);
    if (problem === "needs-modifier") return refused(needsModifier);
    if (problem === "reserved") {
      return refused(
        rendererCopy["settings.shortcuts.error.reserved"]({ keys: formatShortcut(each, platform) }),
      );
    }
  }

  // The row's own id goes along, so pressing its present chord again is no conflict.
  const holder = findChordConflict(rows, { id, chord, digits }, platform);
  if (!holder) return { kind: "accepted", chord };
  const keys = formatShortcut(chord, platform);
  return refused(rendererCopy["settings.shortcuts.error.conflict"]({ keys, command: holder.label }));
}

function refused(message: string): RecordedChord {
  return { kind: "refused", message };
}
