import type { OperatingSystem } from "@/renderer/design/foundation/current-platform";
import { checkCustomShortcut } from "@/renderer/design/foundation/shortcuts/check-custom-shortcut";
import {
  expandDigitShortcut,
  normalizeShortcut,
  type ShortcutString,
  shortcutsEqual,
} from "@/renderer/design/foundation/shortcuts/chord";
import type { ShortcutSettings } from "@/renderer/platform/settings/shortcut-settings";
import type { Keymap } from "./keymap";
import type { CommandId, WorkspaceCommand } from "./workspace-commands";

type ChordHolder = Readonly<{ chord?: ShortcutString | null; digits?: boolean }>;
type NamedChordHolder = ChordHolder & Readonly<{ id: string }>;

/** The person's choices claim their keys before any default does, so no two commands ever share a chord. */
export function effectiveCommandChords(
  commands: readonly WorkspaceCommand[],
  overrides: ShortcutSettings["overrides"],
  platform?: OperatingSystem,
): Keymap {
  const keymap = new Map<CommandId, ShortcutString | null>();
  const taken = new Set<ShortcutString>();

  function assign({ id, digits }: WorkspaceCommand, chord: ShortcutString | null): void {
    const claimed = commandShortcuts({ chord, digits }, platform);
    const isFree = claimed.length > 0 && !claimed.some((each) => taken.has(each));
    keymap.set(id, isFree ? chord : null);
    if (isFree) for (const each of claimed) taken.add(each);
  }

  for (const command of commands) {
    const override = overrides[command.id];
    const chord = typeof override === "string" ? storableChord(command, override, platform) : override;
    // A choice that today's rules refuse leaves the command to its default.
    if (chord !== undefined) assign(command, chord);
  }
  for (const command of commands) {
    if (keymap.has(command.id)) continue;
    const { defaultChord } = command;
    assign(command, (defaultChord && storableChord(command, defaultChord, platform)) ?? null);
  }
  return keymap;
}

/** Every chord that a command occupies, normalised. */
export function commandShortcuts(
  { chord, digits }: ChordHolder,
  platform?: OperatingSystem,
): readonly ShortcutString[] {
  if (!chord) return [];
  if (digits) return expandDigitShortcut(chord, platform) ?? [];
  const normalized = normalizeShortcut(chord, platform);
  return normalized ? [normalized] : [];
}

/** The first other command that occupies one of this command's chords. */
export function findChordConflict<Holder extends NamedChordHolder>(
  commands: readonly Holder[],
  command: NamedChordHolder,
  platform?: OperatingSystem,
): Holder | undefined {
  const claimed = commandShortcuts(command, platform);
  return commands.find(
    (other) =>
      other.id !== command.id && commandShortcuts(other, platform).some((each) => claimed.includes(each)),
  );
}

/** The form in which a command keeps this chord, or nothing when it can't have it. */
function storableChord(
  { digits }: Pick<ChordHolder, "digits">,
  chord: ShortcutString,
  platform?: OperatingSystem,
): ShortcutString | undefined {
  const claimed = commandShortcuts({ chord, digits }, platform);
  // All nine of a digits chord: a Mac takes screenshots on Command and Shift with 3 to 5, though not with 1.
  return claimed.some((each) => checkCustomShortcut(each, {}, platform)) ? undefined : claimed[0];
}

/** Having no chord is the same as having none. */
export function isSameChord(one: ShortcutString | null, other: ShortcutString | null): boolean {
  return one === null || other === null ? one === other : shortcutsEqual(one, other);
}
